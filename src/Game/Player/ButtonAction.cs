namespace Pellan.Game;

/// <summary>What a button of the play interface does.</summary>
public enum ButtonAction
{
    None, Attack, Jump, Aim, Reload, WeaponStats, Crouch, NextWeapon, PrevWeapon, Use, Pause, Grenade, Knife0, Knife1, Sprint, Inventory,
    ZoomPlus, ZoomMinus, Order, OrderAccept, OrderDeny, Brake, Heal, Map, Mission, Fly,
}
