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
    Vector3 eu;

    public override void OnCreate() => pickups.Add(this);
    public override void OnDestroy() => pickups.Remove(this);

    public override void OnFirstFrame()
    {
        rotme = Object.Children[0].Children[0];
        eu = rotme.LocalEulerAngles;
    }

    public override void OnFrame()
    {
        eu.Y += DegreesPerSecond * Time.Delta;
        rotme.LocalEulerAngles = eu;
    }

    public static Pickup getRandomPickupInstance() => Rng.Pick(pickups);
}
