using System.Numerics;

namespace Pellan.Game;

/// <summary>The pieces of something broken: its children fall apart, lie about for a while, and are gone.</summary>
public class Rubble : Component
{
    const float ShrinksFor = 0.5f;

    public float pieceMass = 1;
    /// <summary>Metres a second away from the middle.</summary>
    public float burstSpeed = 1.5f;
    public float seconds = 15;

    float left;

    public override void OnCreate()
    {
        left = seconds;
        int layer = Layers.Number("LooseParts");
        var middle = BoundsHelper.GetBounds(Object).Center;
        foreach (var piece in Object.Children)
        {
            piece.Layer = layer;
            piece.Add<BoxCollider>();
            var body = piece.Add<Body>();
            body.Mass = pieceMass;
            var at = piece.Get<MeshRenderer>().Bounds.Center;
            body.Velocity = ((at - middle).Normalized() + Rng.InUnitSphere) * burstSpeed;
            body.AngularVelocity = Rng.InUnitSphere * burstSpeed;
        }
    }

    public override void OnFrame()
    {
        left -= Time.Delta;
        if (left > ShrinksFor) return;
        foreach (var piece in Object.Children) piece.LocalScale = new Vector3(Math.Max(0.01f, left / ShrinksFor));
        if (left <= 0) Destroy(Object);
    }
}
