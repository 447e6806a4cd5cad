namespace Pellan.Game;

/// <summary>Where characters and vehicles get their health bars.</summary>
public class HealthBar3DAsset : Published<HealthBar3DAsset>
{
    public HealthBar3DCanvas pfb;

    /// <summary>Null until the scene with the bars is open.</summary>
    public static HealthBar3DCanvas getInstance() => Singleton && Singleton.pfb ? Singleton.pfb.Clone() : null;
}
