namespace Pellan.Game;

/// <summary>The player's interface scale: a larger one shows more of everything, smaller.</summary>
public static class UIScaler
{
    /// <summary>As it was applied last.</summary>
    public static float uiScale = 1;

    public static void applyUIScale(SceneObject o) => applyUIScale(o ? o.Get<Canvas>() : null);

    public static void applyUIScale(Canvas canvas)
    {
        if (!canvas) return;
        uiScale = Settings.getGUIScale();
        var scaler = canvas.Get<CanvasScaler>();
        if (!scaler) return;
        var authored = canvas.Get<DefaultCanvasScale>();
        if (!authored)
        {
            authored = canvas.Add<DefaultCanvasScale>();
            authored.defaultReferenceResolution = scaler.ReferenceResolution;
        }
        authored.appliedScale = uiScale;
        scaler.ReferenceResolution = uiScale * authored.defaultReferenceResolution;
    }

    /// <summary>Reaches every canvas, hidden ones and templates too. The scale must have been stored before.</summary>
    public static void setUIScale(float scale)
    {
        uiScale = scale;
        foreach (var canvas in World.AllLoaded<Canvas>()) applyUIScale(canvas);
    }

    public static void resetUIScale() => setUIScale(Settings.getGUIScale());
}
