using System.Numerics;

namespace Pellan.Engine;

/// <summary>The light of a time of day: sky, ground and sun. Colors are linear and may be brighter than 1.</summary>
public sealed record Sky(string Name, Vector3 Zenith, Vector3 Horizon, Vector3 Ground, Vector3 Sunlight, Vector3 ToSun)
{
    static readonly Sky[] all =
    [
        new("Noon",
            Zenith: new(0.07f, 0.29f, 0.80f), Horizon: new(1.08f, 1.27f, 1.36f), Ground: new(0.46f, 0.46f, 0.27f),
            Sunlight: new(2.15f, 1.89f, 1.5f), ToSun: new(0.50f, 0.72f, -0.55f)),
        new("Evening",
            Zenith: new(0.11f, 0.23f, 0.60f), Horizon: new(1.20f, 0.70f, 0.38f), Ground: new(0.22f, 0.16f, 0.12f),
            Sunlight: new(2.3f, 1.30f, 0.62f), ToSun: new(0.75f, 0.28f, -0.45f)),
        new("Overcast",
            Zenith: new(0.42f, 0.48f, 0.56f), Horizon: new(0.58f, 0.62f, 0.66f), Ground: new(0.22f, 0.21f, 0.19f),
            Sunlight: new(0.75f, 0.74f, 0.72f), ToSun: new(0.30f, 0.90f, -0.30f)),
        new("Night",
            Zenith: new(0.010f, 0.018f, 0.05f), Horizon: new(0.035f, 0.05f, 0.09f), Ground: new(0.012f, 0.013f, 0.016f),
            Sunlight: new(0.16f, 0.20f, 0.30f), ToSun: new(-0.45f, 0.70f, 0.40f)),
    ];

    public bool IsNight => Zenith.Y < 0.1f;

    public static Sky Current { get; set; } = all[0];

    /// <summary>Null when there is none of that name.</summary>
    public static Sky Find(string name) => Array.Find(all, x => x.Name == name);
}
