using System.Numerics;

namespace Pellan.Engine;

/// <summary>Sky, sun and fog in a program that includes air.glsl or common.glsl.</summary>
sealed class AirUniforms(GpuProgram program)
{
    readonly int zenith = program["zenith"], horizon = program["horizon"], ground = program["ground"], sunlight = program["sunlight"],
        skylight = program["skylight"], halo = program["halo"], sun = program["sun"], eye = program["eye"],
        fog = program["fog"], time = program["time"];

    /// <summary>For the program in use.</summary>
    public void Set(View view)
    {
        var (sky, light) = (Sky.Current, Light.Sun);
        var rim = Fog.On && Fog.Color is { } color ? ShownAs(color) : sky.Horizon;
        bool plain = Fog.On && Fog.Color != null && view.IsPlainBehind;        // a sandstorm is of one color all around
        GpuProgram.Set(horizon, rim);
        GpuProgram.Set(zenith, plain ? rim : sky.Zenith);
        GpuProgram.Set(halo, plain ? Vector3.Zero : sky.Halo);
        GpuProgram.Set(skylight, sky.Skylight);
        GpuProgram.Set(ground, sky.Ground);
        GpuProgram.Set(sunlight, light ? light.Color.ToLight() * light.Strength * sky.Sunlight : sky.Sunlight);
        GpuProgram.Set(sun, ToSun);
        GpuProgram.Set(eye, view.Eye);
        GpuProgram.Set(time, Time.SinceSceneLoad);
        GpuProgram.Set(fog, new Vector2(view.FogStart, 1 / (view.FogEnd - view.FogStart)));
    }

    public static Vector3 ToSun => (Light.Sun ? -Light.Sun.Object.Forward : Sky.Current.ToSun).Normalized();

    /// <summary>The light that the filmic curve of common.glsl turns into this color.</summary>
    static Vector3 ShownAs(Color color)
    {
        static float Solve(float shown)
        {
            float a = 2.51f - 2.43f * shown, b = 0.03f - 0.59f * shown, c = 0.14f * shown;
            return (MathF.Sqrt(b * b + 4 * a * c) - b) / (2 * a) / 0.8f;
        }
        var light = color.ToLight();
        return new(Solve(light.X), Solve(light.Y), Solve(light.Z));
    }
}
