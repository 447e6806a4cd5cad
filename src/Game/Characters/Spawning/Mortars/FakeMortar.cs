using System.Numerics;

namespace Pellan.Game;

/// <summary>Far-off guns: every few seconds a shell drops out of the sky somewhere round the player.</summary>
public class FakeMortar : Component
{
    const float Spread = 50, Height = 200;          // metres

    public Body mortarTemplate;
    /// <summary>Seconds until the first shell.</summary>
    public float delayNextShot = 2;
    /// <summary>Shells fall only over these, however high they are; anywhere when there are none.</summary>
    public BoxCollider[] allowedAreas = [];

    public override void OnFrame()
    {
        if (PauseState.bPaused) return;
        if (delayNextShot > 0) delayNextShot -= Time.Delta;
        else if (MovementControllerTarnwick.Singleton) tryToDrop();
    }

    public static bool PointInOABB(Vector3 p, BoxCollider box) => box && box.ContainsPoint(p);

    public static bool PointInOABBXZ(Vector3 p, BoxCollider box)
    {
        if (!box) return false;
        var off = Vector3.Abs(box.Object.InversePoint(p) - box.Center);
        return off.X < box.Size.X / 2 && off.Z < box.Size.Z / 2;
    }

    void tryToDrop()
    {
        var point = MovementControllerTarnwick.getPositionSafe();
        point += new Vector3(Rng.Range(-Spread, Spread), Height, Rng.Range(-Spread, Spread));
        if (!isAllowed(point)) return;
        delayNextShot = Rng.Range(4f, 6f);
        if (mortarTemplate) mortarTemplate.Object.Clone(point, Maths.Euler(90, 0, 0)).SetActive(true);
    }

    bool isAllowed(Vector3 point)
    {
        foreach (var area in allowedAreas)
            if (PointInOABBXZ(point, area)) return true;
        return allowedAreas.Length == 0;
    }
}
