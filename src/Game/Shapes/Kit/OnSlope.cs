using System.Numerics;

namespace Pellan.Game;

/// <summary>Lays its object on the ground as that slopes below it. How it is turned counts from there.</summary>
public class OnSlope : Component
{
    public override void OnCreate()
    {
        var terrain = Terrain.Around(Object);
        var box = Object.MeshBounds();
        if (!terrain || box.IsEmpty) return;
        OnGround.settleEarly(Object, terrain);
        // What sticks out to one side only, such as a gun, does not carry it.
        float x = Math.Min(box.Max.X, -box.Min.X), z = Math.Min(box.Max.Z, -box.Min.Z);
        Vector3 front = below(0, z), back = below(0, -z), right = below(x, 0), left = below(-x, 0);
        float rests = Math.Min((front + back).Y, (right + left).Y) / 2;         // on a hump it sinks in, or its ends would hang in the air
        Object.Position += Vector3.UnitY * (rests - terrain.HeightAt(Object.Position));
        Object.Rotation = Maths.LookRotation(front - back, Vector3.Cross(front - back, right - left));

        Vector3 below(float x, float z)
        {
            var place = Object.Point(new(x, 0, z));
            return place with { Y = terrain.HeightAt(place) };
        }
    }
}
