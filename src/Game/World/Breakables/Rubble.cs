using System.Numerics;

namespace Pellan.Game;

/// <summary>The pieces of something broken: whatever is drawn below it falls apart, lies about for a while, and is gone.</summary>
public class Rubble : Component
{
    const float ShrinksFor = 0.5f;

    /// <summary>Kilograms.</summary>
    public float pieceMass = 1;
    /// <summary>Metres a second away from the middle.</summary>
    public float burstSpeed = 1.5f;
    /// <summary>Until the pieces vanish.</summary>
    public float seconds = 15;
    /// <summary>In place of what the model brings.</summary>
    public Material material;

    static readonly List<Collider> near = [];

    readonly List<MeshRenderer> pieces = [];
    float left;

    public override void OnCreate()
    {
        left = seconds;
        Object.GetAllBelow(pieces, inactive: true);
        var around = BoundsHelper.GetBounds(Object);
        Physics.OverlapSphere(around.Center, around.Size.Length() / 2, near);
        foreach (var piece in pieces) letGo(piece, around.Center);
    }

    public override void OnFrame()
    {
        if (PauseState.bPaused) return;
        left -= Time.Delta;
        if (left > ShrinksFor) return;
        foreach (var piece in pieces) piece.Object.LocalScale = new Vector3(Math.Max(0.01f, left / ShrinksFor));
        if (left <= 0) Destroy(Object);
    }

    void letGo(MeshRenderer piece, Vector3 middle)
    {
        var o = piece.Object;
        if (material) piece.SharedMaterial = material;
        o.Layer = Layers.Number("LooseParts");
        o.Add<BoxCollider>();
        var body = o.Add<Body>();
        body.Mass = pieceMass;
        body.Velocity = ((piece.Bounds.Center - middle).Normalized() + Rng.InUnitSphere) * burstSpeed;
        body.AngularVelocity = Rng.InUnitSphere * burstSpeed;
        foreach (var collider in near)
            if (collider.Body) body.Ignore(collider.Body.Object);           // what lay on top comes down and does not ride on the pieces
    }
}
