namespace Pellan.Engine;

/// <summary>The navigation mesh is made as if the colliders on and below this object were not there: for the leaves of doors.</summary>
public sealed class NavIgnored : Component;
