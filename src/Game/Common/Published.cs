namespace Pellan.Game;

/// <summary>A thing of which a scene places one: whoever was created last is published. Callers ask whether it still exists.</summary>
public abstract class Published<T> : Component where T : Published<T>
{
    public static T Singleton;

    public override void OnCreate() => Singleton = (T)this;
}
