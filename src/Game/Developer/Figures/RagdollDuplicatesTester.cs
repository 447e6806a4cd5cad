using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes a row of copies of its object, each turned by chance, to watch them fall.</summary>
public class RagdollDuplicatesTester : Component
{
    const int Count = 5;
    const float Apart = 2;

    public override void OnFirstFrame()
    {
        Enabled = false;            // so are the copies
        for (int i = 0; i < Count; i++)
            Object.Clone(Object.Position + Vector3.UnitX * (i * Apart), Maths.Euler(anyAngle(), anyAngle(), anyAngle()));

        static float anyAngle() => Rng.Range(0f, 360f);
    }
}
