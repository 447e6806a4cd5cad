namespace Pellan.Game;

/// <summary>A place in the menu that shows one thing of a list at a time.</summary>
public abstract class ShowcaseStand<T> : Component where T : struct, Enum
{
    /// <summary>What the player can browse through.</summary>
    public List<T> types = [];

    [NotStored] public T curDisplay;

    public void prevModel() => scrollModels(-1);
    public void nextModel() => scrollModels(1);

    public void scrollModels(int step)
    {
        if (types.Count == 0) return;
        curDisplay = types[types.ClampIndex_Wrap(types.IndexOf(curDisplay) + step)];
        respawn();
    }

    /// <summary>Chooses only: what stands there stays until the stand is filled anew.</summary>
    public virtual void setCurrentFromEnum(T type) => curDisplay = type;
    public void setCurrentFromEnumInt(int type) => setCurrentFromEnum((T)Enum.ToObject(typeof(T), type));

    protected abstract void respawn();

    protected static void remove(SceneObject shown)
    {
        shown.SetActive(false);
        Destroy(shown);
    }
}
