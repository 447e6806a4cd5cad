namespace Pellan.Game;

/// <summary>Stands behind his counter.</summary>
public class VxBehaviourSeller : VxBehaviourBase;
