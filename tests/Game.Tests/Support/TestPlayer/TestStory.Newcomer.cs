using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

// One who sees the level for the first time, and trusts the arrow.
public partial class TestStory
{
    /// <summary>Metres: from so near he does what there is to do.</summary>
    const int AtHand = 2;

    /// <summary>Metres: an enemy who is so near falls without a shot.</summary>
    const float Meets = 40;

    /// <summary>Metres: the number has grown so much only when the arrow leads to another place.</summary>
    const int OtherPlace = 3;

    int nearest;
    float stop;

    /// <summary>On, he goes straight where the arrow points.</summary>
    public bool IsNewcomer { get; set; }

    /// <summary>The most seconds of walking in which the number at the arrow has not fallen.</summary>
    public float LongestStop { get; private set; }

    /// <summary>For goals that ask him to stay where he is.</summary>
    protected virtual bool StandsStill => false;

    /// <summary>False when there is something else to do than to walk.</summary>
    bool FollowsArrow()
    {
        if (!IsNewcomer) return false;
        Tester.FightsBack = false;
        foreach (var enemy in AITargetBase.ai_targets.FindAll(x => Eyes.IsEnemy(x) && Vector3.Distance(x.Object.Position, Tester.Feet) < Meets))
            if (!StandsStill) enemy.applyDamage(1_000_000, null, null, DamageType.Impact);
        int left = MetresShown;
        bool vehicle = ThingAtArrow() is var thing && thing && thing.Get<BaseVehicle>();
        bool walks = UITargetArrow.bVisible && !Player.curVeh && !StandsStill && left > (vehicle ? 5 : AtHand);
        if (!walks || left < nearest || left > nearest + OtherPlace) (nearest, stop) = (left, 0);
        if (!walks) return false;
        float began = Time.Now;
        stop = Tester.GoStraight(UITargetArrow.target, 0.1f) ? stop + Time.Now - began : 0;
        LongestStop = Math.Max(LongestStop, stop);
        return true;
    }

    static int MetresShown => int.TryParse(UITargetArrow.Singleton.arrowText.Value.TrimEnd('m'), out int metres) ? metres : 0;
}
