/*
 * Plays two bursts of glass particles over the mesh of a pane, each passed to Destroy with a delay
 * of 15. Without a manager, an emitter or a renderer nothing happens.
 */
namespace Pellan.Game;

/// <summary>Panes that go to pieces, anywhere in the game.</summary>
public class GlassEffectManager : Published<GlassEffectManager>
{
    const int Bursts = 2;
    const float Life = 15;

    public SceneObject meshEmitter_glass;

    public static void doGlassMeshEffect_safe(SceneObject pane)
    {
        if (Singleton) Singleton.doGlassMeshEffect(pane);
    }

    void doGlassMeshEffect(SceneObject pane)
    {
        var renderer = pane.Get<MeshRenderer>();
        if (!meshEmitter_glass || !renderer) return;
        // The -1 is below makeBurst's limit of -0.5, so particles keep their own size.
        for (int i = 0; i < Bursts; i++)
            Destroy(DestroyableBase.makeBurst(meshEmitter_glass, pane, renderer.Mesh, pane.WorldScale, -1), Life);
    }
}
