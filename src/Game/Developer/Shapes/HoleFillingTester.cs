/*
 * Makes two child copies of the mesh, one of which gets its holes filled, and shows them in turn
 * while the object's own renderer stays off.
 */
namespace Pellan.Game;

/// <summary>Shows this object's mesh with and without its holes, a second each.</summary>
[Needs<MeshRenderer>]
public class HoleFillingTester : Component
{
    [NotStored] public SceneObject filled, original;
    [NotStored] public float timeLeft;

    public override void OnFirstFrame()
    {
        (filled = cloneMeshObject("filled")).Add<FillMeshHolesOnStart>();
        original = cloneMeshObject("original");
    }

    public override void OnFrame()
    {
        // The time left starts at 0, so the first frame already switches, to the original.
        if ((timeLeft -= Time.Delta) > 0) return;
        timeLeft = 1;
        filled.SetActive(!filled.ActiveSelf);
        // Reads the state just flipped above, so exactly one copy shows from then on.
        original.SetActive(!filled.ActiveSelf);
    }

    public SceneObject cloneMeshObject(string s)
    {
        var own = Get<MeshRenderer>();
        var copy = new SceneObject(s, Object).Add<MeshRenderer>();
        (copy.Mesh, copy.Materials, own.Enabled) = (own.Mesh, own.Materials, false);
        return copy.Object;
    }
}
