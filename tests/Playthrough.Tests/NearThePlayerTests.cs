/*
 * Raises alarms beside townspeople and looks for faults in how they behave, and checks apart from
 * that that a player who stands still keeps his place. For an alarm, watch brings the player up to
 * somebody, runs one of the acts, samples the witnesses for ten seconds and looks again after a
 * long pause. Faults are gathered in a shared list and asserted at the end, so one run can report
 * several places. The helpers that look for a victim also move the player, so their order matters.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What people near the player do, as he sees it: where they go, and how they hold themselves.</summary>
public class NearThePlayerTests : TownTest
{
    const float AlarmReaches = 20, HasRun = 3;          // metres

    static readonly Vector3 farOff = new(205, 0, -20);
    static readonly Dictionary<string, Vector3> outdoors = new()
    {
        ["on the market"] = new(-66, 0, 47), ["in the cafe"] = new(-65, 0, 71), ["on the sea front"] = new(-119, 0, 163),
        ["in the street"] = new(-37, 0, 14),
    };
    /// <summary>Each act answers where it raises the alarm.</summary>
    static readonly (string what, float distance, Func<VxThirdPersonAI, Vector3> act)[] alarms =
        [("A shot", 4, shoot), ("A blow", 1.1f, strike), ("A grenade", 5, throwGrenade)];

    /// <summary>
    /// xUnit makes a new instance for each test case, so the list starts empty.
    /// </summary>
    readonly List<string> faults = [];

    /// <summary>
    /// Evaluated anew at each use: whoever has died or got into a vehicle since the last call is
    /// missing from the next list.
    /// </summary>
    static List<VxThirdPersonAI> people => World.All<VxThirdPersonAI>().FindAll(x => x.bIsAlive && !x.isInVehicle());

    [Fact]
    public void After_an_alarm_nobody_sits_on_gapes_or_is_cornered_and_the_sellers_come_back()
    {
        openTown("Map_Town1");
        var stalls = World.All<SetAISitting>().ConvertAll(x => x.place).FindAll(x => x is Hint_Seller);
        // TrueForAll is true for an empty list, so without this check the wait for the sellers
        // could pass with no stall on the map.
        Assert.True(stalls.Count > 6);
        foreach (var (what, distance, act) in alarms)
        {
            foreach (var (where, place) in outdoors)
            {
                putPlayer(place);
                PedsManager.Singleton.respawnPedsForPlayerPos();
                watch($"{what} {where}", distance, act);
                stayAwayUntilPeopled(stalls);
            }
            // FindAll copies the matching doors first, so an entrance that turns up while scenes
            // are added cannot disturb the loop.
            foreach (var door in TriggerInteriorEntrance.entrances.FindAll(x => x.bEntrance && x.bReactToPlayer))
            {
                // A door without a pair has nothing to lead to yet. Its scene is added and the
                // pair awaited, since the way back out goes through door.pair as well.
                if (!door.pair) Scenes.Add(door.targetSceneName);
                until(() => door.pair, 2);
                door.doPlayerWarp(player);
                watch($"{what} in {door.targetInterior}", distance, act);
                door.pair.doPlayerWarp(player);
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory, InlineData("Map_Town1", GameMode.NotSet, 2), InlineData("Map_MilitaryBase", GameMode.TeamDeathMatch_Endless, 1)]
    public void Nobody_pushes_him_away_while_he_stands_still(string map, GameMode mode, int seed)
    {
        TestMatch.Begin(map, mode, takesBonus: false);
        Rng.Seed(seed);
        wait(1);
        var place = player.Object.Position;
        for (int second = 0; second < 120; second++)
        {
            // Refilled each second so that he is not killed in the deathmatch, where a return to
            // life elsewhere would look like a push.
            player.curHealth = 100_000;
            // 25 frames of 0.04 s make one second, so the loop lasts two minutes. The distance is
            // taken from the first place, so that many small pushes add up.
            Frames(25, 0.04);
            Assert.InRange((player.Object.Position - place).Length(), 0, 0.5f);
        }
    }

    void watch(string alarm, float distance, Func<VxThirdPersonAI, Vector3> act)
    {
        wait(2);
        var victim = approach(distance);
        // Places are noted before the act, because running is measured from where each one stood
        // when the alarm came.
        var witnesses = people.ConvertAll(x => (x, at: x.Object.Position));
        var place = act(victim);
        // Done after the act, which may take seconds and leave some of them gone. Those kept are
        // near the place of the alarm: within 16 m for a shot, 18.9 m for a blow and 15 m for a
        // grenade.
        witnesses.RemoveAll(w => !w.x || !isAt(w.x, place, AlarmReaches - distance));           // whoever is hurt first may be farther off
        // Once in the set he stays a runner, even if he has come back by the tenth second.
        HashSet<VxThirdPersonAI> runners = [];
        List<VxThirdPersonAI> idle = [];                // each once for every second in which he does nothing
        for (int second = 0; second < 10; second++)
        {
            Frames(25, 0.04);
            runners.UnionWith(witnesses.Where(w => w.x && (w.x.Object.Position - w.at).Flat().Length() > HasRun).Select(w => w.x));
            idle.AddRange(witnesses.Where(w => w.x && gapes(w.x)).Select(w => w.x));
        }
        // The chain gives a person one fault at most. Low hips count against a runner too, while
        // standing on something or gaping is held only against those who did not run; gaping takes
        // at least four of the ten samples.
        foreach (var (x, at) in witnesses.Where(w => w.x && w.x.bIsAlive && w.x._ragdoll.isOnFeet))
        {
            bool ran = runners.Contains(x);
            if (x.an.Bone(HumanBone.Hips).Position.Y < x.Object.Position.Y + 0.75f) report(x, "sits");
            else if (!ran && x.Object.Position.Y > at.Y + 0.35f) report(x, "stands on something");
            else if (!ran && idle.Count(y => y == x) > 3) report(x, "gapes");
        }

        // Fifty seconds in coarse steps. Whoever of the witnesses then stands idle without talking
        // is a suspect, and the loop below tries each in turn.
        Frames(500, 0.1);
        foreach (var x in people.FindAll(x => witnesses.Exists(w => w.x == x) && gapes(x) && !chats(x)))
        {
            if (!x) continue;           // gone while the player stood beside another
            var corner = x.Object.Position;
            // The player is put 2 m from him, on the side where the player already was. One who is
            // free to go should have left within five seconds; one still idle within 1 m of his
            // corner is reported.
            putPlayer(corner + (player.Object.Position - corner).Flat().Normalized() * 2);
            wait(5);
            if (x && isAt(x, corner, 1) && gapes(x)) report(x, "is cornered");
        }

        void report(VxThirdPersonAI x, string fault) => faults.Add($"{alarm}: {x.Name} {fault} at {x.Object.Position:0.0} ({stackOf(x)})");
    }

    /// <summary>
    /// Looks at the last behaviour in the list alone; an empty list does not match, so he counts as
    /// not talking.
    /// </summary>
    static bool chats(VxThirdPersonAI x) => x.behs is [.., VxBehaviourPed { state: PedState.Talk_Talking }];

    /// <summary>He stands there with hanging arms.</summary>
    static bool gapes(VxThirdPersonAI x)
    {
        // The higher hand decides, so one raised hand is enough to clear him. With the head at 1.6
        // m the limit is 1.05 m: a hand at 1.0 m gapes, one at 1.1 m does not.
        float higherHand = Math.Max(x.an.Bone(HumanBone.LeftHand).Position.Y, x.an.Bone(HumanBone.RightHand).Position.Y);
        return x._ragdoll.isOnFeet && x.nma.Velocity.Length() < 1 && higherHand < x.getHeadPosOrOrigin().Y - 0.55f;
    }

    /// <summary>Puts the player so far before the nearest person between whom and him there is nothing.</summary>
    static VxThirdPersonAI approach(float distance) =>
        people.Where(x => !x.isPolice()).OrderBy(x => x.calcDistSquareToPlayer()).FirstOrDefault(x => comesUpTo(x, distance))
        ?? throw new InvalidOperationException("Nobody is about");

    /// <summary>
    /// Tries twelve directions, 30 degrees apart, and moves the player to the first one that works.
    /// A false result leaves him where he was, so approach can go on to the next nearest person.
    /// </summary>
    static bool comesUpTo(VxThirdPersonAI x, float distance)
    {
        for (int yaw = 0; yaw < 360; yaw += 30)
        {
            Vector3 feet = x.Object.Position, way = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, yaw, 0));
            // The ray runs at 1.2 m above the feet, so lower things such as a kerb do not count as
            // being in between.
            if (Physics.Ray(feet + Vector3.UnitY * 1.2f, way, out _, distance, Layers.Default)) continue;
            if (!Navigation.Nearest(feet + way * distance, 0.3f, out var place)) continue;
            putPlayer(place);
            lookAt(x);
            return true;
        }
        return false;
    }

    static void lookAt(VxThirdPersonAI x)
    {
        var way = (x.getChestPosOrOrigin() - player.mainCamera.Object.Position).Normalized();
        // Pitch is negative upwards: a direction with Y 0.5 gives -30 degrees. Yaw is 0 along Z
        // and 90 along X.
        player.rotation = new Vector2(-MathF.Asin(way.Y), MathF.Atan2(way.X, way.Z)) * Maths.Degrees;
        wait(0.2f);
    }

    static Vector3 shoot(VxThirdPersonAI _)
    {
        if (!player.hasAny(ItemType.WP_Pistol)) player.addWeaponWithFullClip(ItemType.WP_Pistol);
        player.activateWeapon(ItemType.WP_Pistol);
        wait(1.5f);
        // Aims steeply upwards, away from the people, so that the noise is the alarm and not a
        // wound.
        player.rotation.X = -80;
        wait(0.2f);
        Key("MouseLeft");
        return player.Object.Position;
    }

    static Vector3 strike(VxThirdPersonAI victim)
    {
        player.activateWeapon(ItemType.WP_BaseballBat);
        wait(1);
        int health = victim.curHealth;
        // The condition plays the game on by itself: each try turns to the victim, which takes 0.2
        // s, and clicks, until his health is below what it was before the first blow.
        until(() =>
        {
            if (!isAt(victim, player.Object.Position, 2)) comesUpTo(victim, 1.1f);         // he has walked on
            lookAt(victim);
            Key("MouseLeft");
            return victim.curHealth < health;
        }, 1);
        return player.Object.Position;
    }

    static Vector3 throwGrenade(VxThirdPersonAI _)
    {
        player.addItem(ItemType.Grenade, 1);
        Key("G");
        until(() => World.First<GrenadeScript>(), 3);
        var (grenade, place) = (World.First<GrenadeScript>(), Vector3.Zero);
        // Once the grenade is gone it can no longer be asked where it is, so its position is
        // copied at each look and the last copy is returned.
        until(() =>
        {
            if (grenade) place = grenade.Object.Position;
            return !grenade;
        }, 8);
        return place;
    }

    /// <summary>Nobody appears before his eyes meanwhile.</summary>
    static void stayAwayUntilPeopled(List<Hint_Base> stalls)
    {
        putPlayer(farOff);
        var known = World.All<SetAISitting>().ToHashSet();
        until(() =>
        {
            Frames(2, 0.05);
            // HashSet.Add is true only for a seat not seen before, so each new one is checked
            // once, when it first turns up, and must then lie beyond the end of the fog.
            Assert.All(World.All<SetAISitting>().Where(known.Add), x => Assert.False(isAt(x, player.Object.Position, Fog.End)));
            return stalls.TrueForAll(x => x.user && x.user.bIsAlive && isAt(x.user, x.getRealSitPos(), 0.5f));
        }, 10);
    }
}
