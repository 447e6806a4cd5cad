namespace Pellan.Game;

/// <summary>A place in a trench that one defender holds. He looks along its forward.</summary>
public class FrontLineCamp : Component
{
    [NotStored] public VxThirdPersonAI user;
}
