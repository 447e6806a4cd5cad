namespace Pellan.Game;

/// <summary>In a scene with this, cars have no windows.</summary>
public class RemoveCarGlassesEveryFrame : Component
{
    const float Interval = 0.5f;

    /// <summary>Seconds until it looks for them next.</summary>
    public float del = Interval;

    public override void OnFrame()
    {
        del -= Time.Delta;
        if (del >= 0) return;
        foreach (var glass in World.All<CarGlass>()) Destroy(glass.Object);
        del = Interval;
    }
}
