namespace Pellan.Game;

/// <summary>An arena that the menu offers.</summary>
public class ArenaDef
{
    /// <summary>Without one it is called by its number.</summary>
    public string labelName = "";
    public string sceneName = "";
    /// <summary>A small model of it.</summary>
    public SceneObject visualTemplate;
    /// <summary>Where the middle of that model is put.</summary>
    public SceneObject targetScenePos;

    [NotStored] public SceneObject visualInstance;

    public void showModel()
    {
        if (!visualInstance) return;
        visualInstance.SetActive(true);
        var origin = visualInstance.Position;
        var shown = BoundsHelper.GetBounds(visualInstance);
        var box = shown == default ? new(origin, origin) : shown.With(origin);
        var local = Bounds.FromCenter(box.Center - origin, box.Size);
        Log.Info($"The local bounds of this model is {local}");
        if (targetScenePos) visualInstance.Position = targetScenePos.Position - local.Center;
    }
}
