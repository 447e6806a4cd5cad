namespace Pellan.Game;

/// <summary>A street prop that stands until somebody knocks it over.</summary>
public class PropBreakForce : Component
{
    public void deleteJointIMMEDIATE() { }
}
