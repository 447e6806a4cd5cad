using System.Numerics;

namespace Pellan.Game;

/// <summary>Lays the decal beside it on chosen objects. With the developers' lines on it shows its box and follows every change.</summary>
[Needs<Decal>]
public class MyDecalTester : Component
{
    public List<SceneObject> affected = [];

    Decal decal;

    public override void OnFirstFrame()
    {
        decal = Get<Decal>();
        decal.affectedObjects = [.. affected];
        decal.CalculateDecal();
        decal.HasChanged();
    }

    public override void OnFrame()
    {
        if (!DebugLines.On) return;
        if (decal.HasChanged()) decal.FullDecalUpdate();
        DebugLines.ShowBox(Bounds.FromCenter(Vector3.Zero, Vector3.One), Object.LocalToWorld, Color.White);
    }
}
