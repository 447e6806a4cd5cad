namespace Pellan.Game;

/// <summary>Lets the light beside it waver like that of a flame.</summary>
[Needs<Light>]
public class FlickeringLight : Component
{
    /// <summary>Share of its strength by which it rises and falls.</summary>
    public float depth = 0.18f;

    Light light;
    float steady, ahead;

    public override void OnCreate()
    {
        light = Get<Light>();
        (steady, ahead) = (light.Strength, Object.Position.X * 1.7f + Object.Position.Z);           // no two keep time
    }

    public override void OnFrame()
    {
        float t = Time.Now + ahead;
        light.Strength = steady * (1 + depth * (0.5f * MathF.Sin(t * 5.3f) + 0.3f * MathF.Sin(t * 11.7f) + 0.2f * MathF.Sin(t * 19.1f)));
    }
}
