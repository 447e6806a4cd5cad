namespace Pellan.Game;

/// <summary>An author's mark for a place that shelters from fire. The characters do not look for it.</summary>
public class Cover : Component;
