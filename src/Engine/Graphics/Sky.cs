/*
 * Keeps a fixed table of light settings, outdoor and indoor, and the one that is in force. Code
 * picks an entry by its plain name through Find, or by the name of a material through OfMaterial,
 * and puts it into Current; Material goes the other way, from an entry to the resource that stands
 * for it. The name is therefore the key for both directions, and changing one means changing the
 * material's name and whatever asks for it. Room builds the indoor entries from two colors. The
 * entries are shared by all who look them up, and their values are fixed once they are made.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>The light of a time of day: sky, clouds, ground and sun. Colors are linear and may be brighter than 1.</summary>
/// <param name="Halo">What the air adds towards the sun.</param>
/// <param name="Skylight">What lights the shadows from above; Ground does it from below.</param>
/// <param name="Heaps">How many heaped clouds there are, 0 to 1.</param>
/// <param name="Sheet">The clouds high above: from a few wisps to a closed cover at 1.</param>
/// <param name="LampsBurn">It is dark enough for street lamps.</param>
public sealed record Sky(
    string Name, Vector3 Zenith, Vector3 Horizon, Vector3 Halo, Vector3 Skylight, Vector3 Ground, Vector3 Sunlight, Vector3 ToSun,
    float Heaps, float Sheet, Vector3 CloudLight, Vector3 CloudShade, bool LampsBurn = false)
{
    /// <summary>
    /// Material puts this in front of the name and OfMaterial takes it off again, so both must use
    /// the same text. Only the leading prefix is cut: "Sky_Indoors_Dim" becomes "Indoors_Dim",
    /// underscore and all. The comparison is ordinal, so "sky_Evening" does not match and gives
    /// null, as does "Sky_" followed by a name that the table lacks.
    /// </summary>
    const string MaterialPrefix = "Sky_";

    /// <summary>
    /// The first entry is the one that Current starts with, so moving another to the front changes
    /// the default. Names must differ, since Find stops at the first match. Zenith.Y also decides
    /// IsNight, with its limit at 0.05: Night (0.014), Downpour (0.020) and Afterglow (0.018) fall
    /// below it, while Dusk (0.051) and Thunder (0.052) stay just above, so a slight change to
    /// their zenith swaps sun for moon. LampsBurn is set apart from that: Mist and Fog burn lamps
    /// without being night. ToSun is only roughly of length 1, about 1.03 for Noon and 0.94 for
    /// Dusk.
    /// </summary>
    static readonly Sky[] all =
    [
        new("Noon",
            Zenith: new(0.05f, 0.22f, 0.72f), Horizon: new(0.62f, 0.90f, 1.2f), Halo: new(0.35f, 0.30f, 0.20f),
            Skylight: new(0.32f, 0.50f, 0.80f), Ground: new(0.46f, 0.46f, 0.27f),
            Sunlight: new(2.15f, 1.89f, 1.5f), ToSun: new(0.50f, 0.72f, -0.55f),
            Heaps: 0.7f, Sheet: 0.2f, CloudLight: new(2.5f, 2.4f, 2.2f), CloudShade: new(0.42f, 0.56f, 0.85f)),
        new("Mist",
            Zenith: new(0.20f, 0.30f, 0.50f), Horizon: new(0.56f, 0.52f, 0.56f), Halo: new(1.9f, 0.95f, 0.32f),
            Skylight: new(0.36f, 0.42f, 0.62f), Ground: new(0.24f, 0.23f, 0.22f),
            Sunlight: new(1.7f, 1.0f, 0.58f), ToSun: new(0.93f, 0.20f, 0.30f),
            Heaps: 0, Sheet: 0.3f, CloudLight: new(1.7f, 1.0f, 0.78f), CloudShade: new(0.42f, 0.40f, 0.54f), LampsBurn: true),
        new("Morning",
            Zenith: new(0.09f, 0.25f, 0.62f), Horizon: new(0.88f, 0.76f, 0.74f), Halo: new(1.5f, 0.95f, 0.35f),
            Skylight: new(0.36f, 0.47f, 0.72f), Ground: new(0.34f, 0.31f, 0.22f),
            Sunlight: new(2.9f, 2.15f, 1.3f), ToSun: new(0.80f, 0.36f, 0.42f),
            Heaps: 0.45f, Sheet: 0.35f, CloudLight: new(2.4f, 1.75f, 1.25f), CloudShade: new(0.46f, 0.45f, 0.64f)),
        new("Evening",
            Zenith: new(0.035f, 0.11f, 0.32f), Horizon: new(0.74f, 0.40f, 0.26f), Halo: new(2.2f, 0.80f, 0.10f),
            Skylight: new(0.30f, 0.31f, 0.52f), Ground: new(0.27f, 0.18f, 0.13f),
            Sunlight: new(3.1f, 1.55f, 0.6f), ToSun: new(-0.80f, 0.25f, -0.45f),
            Heaps: 0.6f, Sheet: 0.35f, CloudLight: new(2.1f, 0.80f, 0.34f), CloudShade: new(0.19f, 0.14f, 0.28f), LampsBurn: true),
        new("Night",
            Zenith: new(0.007f, 0.014f, 0.045f), Horizon: new(0.028f, 0.052f, 0.11f), Halo: new(0.02f, 0.035f, 0.06f),
            Skylight: new(0.085f, 0.115f, 0.30f), Ground: new(0.07f, 0.09f, 0.19f),
            Sunlight: new(0.17f, 0.25f, 0.58f), ToSun: new(-0.30f, 0.42f, 0.85f),
            Heaps: 0.4f, Sheet: 0.1f, CloudLight: new(0.10f, 0.14f, 0.24f), CloudShade: new(0.016f, 0.028f, 0.06f), LampsBurn: true),
        new("Downpour",
            Zenith: new(0.012f, 0.020f, 0.042f), Horizon: new(0.036f, 0.058f, 0.098f), Halo: new(0.02f, 0.03f, 0.045f),
            Skylight: new(0.105f, 0.145f, 0.28f), Ground: new(0.07f, 0.09f, 0.16f),
            Sunlight: new(0.11f, 0.16f, 0.30f), ToSun: new(-0.30f, 0.60f, 0.75f),
            Heaps: 0, Sheet: 1, CloudLight: new(0.075f, 0.105f, 0.17f), CloudShade: new(0.012f, 0.02f, 0.04f), LampsBurn: true),
        new("Afterglow",
            Zenith: new(0.012f, 0.018f, 0.075f), Horizon: new(0.17f, 0.085f, 0.14f), Halo: new(0.55f, 0.17f, 0.03f),
            Skylight: new(0.115f, 0.115f, 0.25f), Ground: new(0.11f, 0.08f, 0.11f),
            Sunlight: new(0.44f, 0.33f, 0.46f), ToSun: new(-0.70f, 0.42f, -0.58f),
            Heaps: 0.15f, Sheet: 0.25f, CloudLight: new(0.36f, 0.15f, 0.16f), CloudShade: new(0.04f, 0.03f, 0.08f), LampsBurn: true),
        new("Overcast",
            Zenith: new(0.30f, 0.36f, 0.46f), Horizon: new(0.52f, 0.57f, 0.62f), Halo: new(0.15f, 0.14f, 0.11f),
            Skylight: new(0.62f, 0.68f, 0.80f), Ground: new(0.32f, 0.31f, 0.27f),
            Sunlight: new(0.50f, 0.48f, 0.44f), ToSun: new(0.30f, 0.80f, -0.40f),
            Heaps: 0, Sheet: 1, CloudLight: new(0.85f, 0.88f, 0.92f), CloudShade: new(0.17f, 0.21f, 0.28f)),
        new("Thunder",
            Zenith: new(0.035f, 0.052f, 0.07f), Horizon: new(0.15f, 0.15f, 0.13f), Halo: new(0.95f, 0.52f, 0.10f),
            Skylight: new(0.15f, 0.20f, 0.27f), Ground: new(0.11f, 0.11f, 0.11f),
            Sunlight: new(0.50f, 0.36f, 0.18f), ToSun: new(-0.85f, 0.24f, -0.45f),
            Heaps: 1, Sheet: 0.9f, CloudLight: new(0.30f, 0.24f, 0.16f), CloudShade: new(0.018f, 0.026f, 0.04f)),
        new("Smoke",
            Zenith: new(0.08f, 0.11f, 0.17f), Horizon: new(0.62f, 0.46f, 0.32f), Halo: new(1.7f, 0.85f, 0.25f),
            Skylight: new(0.42f, 0.50f, 0.66f), Ground: new(0.32f, 0.27f, 0.20f),
            Sunlight: new(2.2f, 1.6f, 1.05f), ToSun: new(-0.84f, 0.42f, -0.22f),
            Heaps: 0.9f, Sheet: 0.8f, CloudLight: new(0.95f, 0.62f, 0.38f), CloudShade: new(0.08f, 0.09f, 0.13f)),
        new("Fog",
            Zenith: new(0.36f, 0.44f, 0.50f), Horizon: new(0.36f, 0.44f, 0.47f), Halo: new(0.75f, 0.62f, 0.38f),
            Skylight: new(0.44f, 0.53f, 0.62f), Ground: new(0.24f, 0.26f, 0.24f),
            Sunlight: new(0.74f, 0.66f, 0.50f), ToSun: new(0.35f, 0.42f, 0.80f),
            Heaps: 0, Sheet: 0, CloudLight: default, CloudShade: default, LampsBurn: true),
        new("Dusk",
            Zenith: new(0.032f, 0.051f, 0.06f), Horizon: new(0.052f, 0.076f, 0.078f), Halo: new(0.075f, 0.014f, 0),
            Skylight: new(0.095f, 0.15f, 0.22f), Ground: new(0.06f, 0.08f, 0.10f),
            Sunlight: new(0.22f, 0.11f, 0.09f), ToSun: new(-0.85f, 0.2f, 0.35f),
            Heaps: 0, Sheet: 0, CloudLight: default, CloudShade: default, LampsBurn: true),
        new("Winter",
            Zenith: new(0.10f, 0.24f, 0.58f), Horizon: new(0.74f, 0.80f, 0.96f), Halo: new(0.9f, 0.62f, 0.32f),
            Skylight: new(0.28f, 0.42f, 0.76f), Ground: new(0.50f, 0.55f, 0.68f),
            Sunlight: new(2.1f, 1.65f, 1.15f), ToSun: new(0.72f, 0.40f, -0.42f),
            Heaps: 0.35f, Sheet: 0.45f, CloudLight: new(1.9f, 1.75f, 1.65f), CloudShade: new(0.45f, 0.52f, 0.75f)),
        new("Desert",
            Zenith: new(0.06f, 0.25f, 0.62f), Horizon: new(1.10f, 0.98f, 0.80f), Halo: new(0.55f, 0.38f, 0.18f),
            Skylight: new(0.30f, 0.40f, 0.62f), Ground: new(0.62f, 0.44f, 0.25f),
            Sunlight: new(2.15f, 1.72f, 1.2f), ToSun: new(0.55f, 0.66f, -0.50f),
            Heaps: 0.12f, Sheet: 0.22f, CloudLight: new(2.4f, 2.2f, 1.9f), CloudShade: new(0.62f, 0.62f, 0.76f)),
        Room("Indoors", above: new(0.50f, 0.47f, 0.43f), below: new(0.50f, 0.44f, 0.37f)),
        Room("Indoors_Dim", above: new(0.28f, 0.24f, 0.38f), below: new(0.28f, 0.20f, 0.34f)),
    ];

    /// <summary>There are stars, and the moon shines in place of the sun.</summary>
    public bool IsNight => Zenith.Y < 0.05f;

    /// <summary>
    /// Has to stand below the table, because static initializers run from top to bottom and all
    /// would still be null if this came first. One value serves the whole program, and setting it
    /// does nothing but replace the reference, so whoever reads it later sees the new sky. The
    /// setter checks nothing: Find and OfMaterial return null for unknown names, so test their
    /// result before assigning it. Setting an indoor sky takes away sunlight and clouds, but ToSun
    /// still points straight up instead of being zero, so it remains a usable direction.
    /// </summary>
    public static Sky Current { get; set; } = all[0];

    /// <summary>No sun, only the light that walls throw back: lamps do the rest.</summary>
    static Sky Room(string name, Vector3 above, Vector3 below) =>
        new(name, above, above, Halo: default, above, below, Sunlight: default, Vector3.UnitY, Heaps: 0, Sheet: 0, default, default);

    /// <summary>Null when there is none of that name.</summary>
    public static Sky Find(string name) => Array.Find(all, x => x.Name == name);

    /// <summary>What stands for this sky in lists of materials. Null when there is none.</summary>
    public Material Material => (Material)Resources.Find(typeof(Material), MaterialPrefix + Name);

    /// <summary>The sky of such a material, as "Sky_Evening". Null for other names.</summary>
    public static Sky OfMaterial(string name) =>
        name.StartsWith(MaterialPrefix, StringComparison.Ordinal) ? Find(name[MaterialPrefix.Length..]) : null;
}
