/*
 * Lists each bonus in a static list from creation to destruction, from which
 * getRandomPickupInstance draws, and turns a grandchild node of its object.
 */
using System.Numerics;

namespace Pellan.Game;

public enum BonusPickupType { None, Health, Coin, Rocket, Armor }

/// <summary>A spinning bonus: whoever walks into it takes it.</summary>
public class Pickup : Component
{
    const float DegreesPerSecond = 90;

    public static readonly List<Pickup> pickups = [];

    public BonusPickupType type;
    public ItemType itemType;

    SceneObject rotme;
    /// <summary>
    /// Running angles: OnFrame writes them all back, so a rotation set elsewhere is overwritten.
    /// </summary>
    Vector3 eu;

    public override void OnCreate() => pickups.Add(this);
    public override void OnDestroy() => pickups.Remove(this);

    public override void OnFirstFrame()
    {
        // Without such a node rotme stays null and OnFrame does nothing.
        if (Object.Children.Count > 0 && Object.Children[0].Children.Count > 0) rotme = Object.Children[0].Children[0];
        if (rotme) eu = rotme.LocalEulerAngles;
        else Report("what spins of a bonus is the first child of its first child, and it has none");
    }

    public override void OnFrame()
    {
        if (!rotme) return;
        // Scaled by frame time: a full turn takes 4 seconds.
        eu.Y += DegreesPerSecond * Time.Delta;
        rotme.LocalEulerAngles = eu;
    }

    public static Pickup getRandomPickupInstance() => Rng.Pick(pickups);
}
