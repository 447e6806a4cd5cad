namespace Pellan.Game;

/// <summary>Lies sick on the ground and waits for a medic.</summary>
public class VxBehaviourSick : VxBehaviourBase;
