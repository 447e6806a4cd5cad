namespace Pellan.Game;

/// <summary>Walks about town.</summary>
public class VxBehaviourPed : VxBehaviourBase;
