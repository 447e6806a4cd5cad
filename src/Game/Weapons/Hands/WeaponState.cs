namespace Pellan.Game;

/// <summary>What the hands do. Up to Aim they can fire.</summary>
public enum WeaponState
{
    Idle, Firing, Aim, Aim_Firing, Charging, Throwing, Stopping, Starting, Reloading, None, Showing, MeleePrimary, MeleeSecondary,
}
