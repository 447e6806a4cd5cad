using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Aims and shoots for the test player as a fair human would, and keeps a loaded weapon in his hands.</summary>
sealed class GunHand(Controls controls, Random chance)
{
    /// <summary>Seconds until he reacts to a new target, at least and at most.</summary>
    const float Quickest = 0.2f, Slowest = 0.4f;

    /// <summary>Degrees by which his first turn misses, and by which his hand keeps wandering at the hip and over the sights.</summary>
    const float FirstError = 4, Tremor = 0.6f, TremorAiming = 0.2f;

    /// <summary>Seconds in which he corrects most of an error.</summary>
    const float SettlesIn = 0.2f;

    /// <summary>Metres: from here on he uses the sights; he fires when he believes to be so near the mark.</summary>
    const float SightsFrom = 10, NearEnough = 0.3f;

    SceneObject target;
    Vector2 error;
    float reactsAt;

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;
    static Weapon Held => Player.curGun ? Player.curGun.wpn : null;

    public static bool IsArmed => Player.activeWeapons.Exists(slot => Worth(slot) > 0);
    public static bool HasRounds => Player.activeWeapons.Exists(slot => Worth(slot) > 1);

    /// <summary>One frame of attacking a point of a thing.</summary>
    public void Attack(SceneObject thing, Vector3 point)
    {
        if (thing != target)
        {
            (target, error) = (thing, Scatter() * FirstError);
            reactsAt = Time.Now + Maths.Lerp(Quickest, Slowest, chance.NextSingle());
        }
        if (Time.Now < reactsAt) return;
        float settled = Math.Min(1, Time.Delta / SettlesIn);
        error += Scatter() * (Player.isAiming() ? TremorAiming : Tremor) * MathF.Sqrt(settled) - error * settled;

        float distance = Vector3.Distance(point, Eyes.Position), off = controls.TurnTo(point - Eyes.Position, error);
        if (!IsReady(calm: false)) return;
        UseSights(Held.isGun() && distance > SightsFrom && off < 15);
        if (off * Maths.Radians * distance > NearEnough || !Eyes.IsOnScreen(point) || Eyes.IsOnComrade) return;
        if (Held.bSemiAuto || Held.isMelee() || distance > 3 * SightsFrom) controls.Tap("MouseLeft");
        else controls.Hold("MouseLeft");
    }

    /// <summary>One frame without a target.</summary>
    public void Rest()
    {
        target = null;
        UseSights(false);
        IsReady(calm: true);
    }

    /// <summary>Changes or reloads the weapon where that is due. In a fight only an empty one is.</summary>
    bool IsReady(bool calm)
    {
        var slots = Player.activeWeapons;
        if (slots.Count == 0 || !Held) return false;
        int held = Math.Min(Player.curWeaponIndex, slots.Count - 1), best = held;
        for (int i = 0; i < slots.Count; i++)
            if (Worth(slots[i]) > Worth(slots[best])) best = i;
        if (best != held && Worth(slots[held]) <= 1)
        {
            controls.Tap(best < 9 ? $"{best + 1}" : "WheelDown", 0.5f);
            return false;
        }
        if (NewHandsTarnwick.Singleton && NewHandsTarnwick.Singleton.wpState == WeaponState.Stopping) return false;
        if (Held.isMelee()) return true;
        if (Held.curClipSize <= (calm ? Held.totalClipSize / 2 : 0) && Player.curGun.canReload()) controls.Tap("R", 0.5f);
        return Worth(slots[held]) > 0 && !Held.hasEmptyClip();
    }

    void UseSights(bool wanted)
    {
        if (wanted != PlayerInputListener.bAim) controls.Tap("MouseRight", 0.4f);
    }

    /// <summary>Above 1 for a gun with rounds, 1 for something to hit with, 0 for the rest.</summary>
    static float Worth(InventorySlot slot)
    {
        var weapon = ItemDef.findTemplateWeaponFor(slot.type);
        if (weapon && weapon.isMelee()) return 1;
        if (!IsFirearm(weapon) || slot.count == 0 && !Player.hasAmmo(weapon.ammoType, 1)) return 0;
        return 2 + weapon.damage / weapon.delayBetweenShots;
    }

    public static bool IsFirearm(Weapon weapon) =>
        weapon && weapon.isGun() && weapon.ammoType != ItemType.None && weapon.ammoType != weapon.itemType;

    Vector2 Scatter() => new(2 * chance.NextSingle() - 1, 2 * chance.NextSingle() - 1);
}
