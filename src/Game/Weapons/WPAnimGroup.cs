namespace Pellan.Game;

/// <summary>How a weapon is held. The name begins the names of the hands' clips for it.</summary>
public enum WPAnimGroup { SMG, MG, Pistol, Rifle, MGShort, Grenade, Axe }
