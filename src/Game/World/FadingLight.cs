namespace Pellan.Game;

/// <summary>Lets the light beside it go out.</summary>
[Needs<Light>]
public class FadingLight : Component
{
    /// <summary>From full strength to dark.</summary>
    public float seconds = 0.3f;

    Light light;
    float full, left;

    public override void OnCreate()
    {
        light = Get<Light>();
        (full, left) = (light.Strength, seconds);
    }

    public override void OnFrame()
    {
        left -= Time.Delta;
        light.Strength = full * Math.Max(0, left / seconds);
        if (left <= 0) light.Enabled = Enabled = false;
    }
}
