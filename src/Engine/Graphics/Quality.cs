namespace Pellan.Engine;

/// <summary>How much work goes into the picture.</summary>
/// <param name="Scale">Pixels of the world's picture for one of the window, in each direction.</param>
/// <param name="Samples">Samples a pixel for smooth edges; 0 smooths the finished picture, which is cheaper and a little softer.</param>
/// <param name="ShadowSize">Pixels along each shadow map.</param>
/// <param name="ShadowMaps">Each covers three and a half times the width of the one before.</param>
/// <param name="ShadowSoftness">How far a shadow's edge is blurred, 0 to 2.</param>
/// <param name="Sight">Metres at which the fog ends at the latest, as the naked eye sees it. The game's rules know nothing of it.</param>
/// <param name="Detail">Above 1, finer models and small things are kept for longer.</param>
/// <param name="Plain">
/// Surfaces leave out what one may not miss: gloss, single leaves, the shadows of clouds. Edges are not smoothed.
/// </param>
public sealed record Quality(
    string Name, float Scale, int Samples, int ShadowSize, int ShadowMaps, int ShadowSoftness, float Sight, float Detail,
    bool Plain = false)
{
    public static readonly IReadOnlyList<Quality> Levels =
    [
        new("Low", 0.62f, 0, 1024, 1, 0, 150, 0.5f, Plain: true),
        new("Medium", 1, 0, 1536, 2, 1, 300, 0.75f),
        new("High", 1, 4, 2048, 2, 1, float.MaxValue, 0.85f),
        new("Ultra", 1, 8, 3072, 3, 2, float.MaxValue, 1.6f),
    ];

    public static Quality Current { get; set; } = Levels[2];
}
