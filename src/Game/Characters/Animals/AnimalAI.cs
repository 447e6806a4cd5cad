namespace Pellan.Game;

/// <summary>An animal controlled by the computer. Some can be ridden.</summary>
public class AnimalAI : AITargetBaseExt
{
    /// <summary>The saddle.</summary>
    public SceneObject tag_rider;
}
