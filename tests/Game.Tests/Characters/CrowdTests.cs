/*
 * Puts groups of characters into situations where they compete for the same spot and measures
 * whether they keep apart, come to rest and still reach their aim. A test calls crowd first, which
 * opens the field, hides the player and lines the group up; it then gives orders or makes the
 * player a target again. Spacing is judged by smallestGap against ArmsBreadth, at the end or over
 * many frames. Where brief contact is tolerated, the gaps are sorted and the lowest hundredth is
 * ignored.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Several who want to be in the same place.</summary>
public class CrowdTests : SoldierTest
{
    /// <summary>
    /// The distance in metres between two centres below which they count as standing in each other.
    /// </summary>
    const float ArmsBreadth = 0.6f;

    /// <summary>
    /// Lines them up four to a row, 1.2 m apart, facing the origin. The whole-number division
    /// starts a new row: the seventh, i = 6, stands at x = 0.4, z = 13. The player stays hidden so
    /// that no fight starts before the test wants one.
    /// </summary>
    static List<VxThirdPersonAI> crowd(string kind, int size, string objects = "")
    {
        openField(objects);
        player.bNoTarget = true;
        List<VxThirdPersonAI> made = [.. Enumerable.Range(0, size).Select(i => soldier(new(i % 4 * 1.2f - 2, 0, 12 + i / 4), 180, kind))];
        made.ForEach(x => x.team = AI_Team.Military);
        Frames(2);
        return made;
    }

    /// <summary>
    /// Measures on the ground plane and leaves out whoever lies down. It needs at least two who are
    /// standing, because Min throws on an empty sequence.
    /// </summary>
    static float smallestGap(List<VxThirdPersonAI> crowd) => crowd.SelectMany(a => crowd.Where(b => a != b && !a.isDown() && !b.isDown())
        .Select(b => (a.Object.Position - b.Object.Position).Flat().Length())).Min();

    [Theory]
    [InlineData(7, -8), InlineData(4, 0), InlineData(1, 0)]         // where the hidden player stands, too
    public void ThoseWhomOneNoiseCallsStopBehindWhoeverIsThere(int size, float z)
    {
        var guards = crowd("SoldierDefender", size);
        var noise = new Vector3(0, 0, z);
        guards.ForEach(x => x.addInspectBehaviourToTop(noise));
        wait(8);
        var poses = guards.ConvertAll(x => (x.Object.Position, x.Object.Rotation));
        wait(2);
        // Compared exactly: two seconds later nobody may have shifted or turned at all, so slow
        // jostling fails as well.
        Assert.Equal(poses, guards.ConvertAll(x => (x.Object.Position, x.Object.Rotation)));
        Assert.All(guards, x => Assert.True(isAt(x, noise, 4)));
        // The size is asked first because a lone guard has no gap to measure.
        Assert.True(size == 1 || smallestGap(guards) > ArmsBreadth);
    }

    [Theory]
    [InlineData("Knight", 15)]
    [InlineData("ZombieWalker", 28)]
    [InlineData("ZombieThin", 15)]
    public void ThoseWhoStrikeAtOneEnemySurroundHimAndNeverRunIntoEachOther(string kind, int seconds)
    {
        var fighters = crowd(kind, 7);
        player.bNoTarget = false;
        fighters.ForEach(x => x.alertAboutPlayer());
        var (gaps, struck) = (new List<float>(), new HashSet<VxThirdPersonAI>());
        for (int i = 0; i < seconds * 50; i++)
        {
            Frames();
            gaps.Add(smallestGap(fighters));
            // Gathers everyone seen in a one-off animation at any time, since the strikes do not
            // fall together.
            struck.UnionWith(fighters.Where(x => x.bPlayingOnce));
        }
        // With 750 frames this takes the eighth smallest gap, so up to seven frames may be closer
        // than allowed.
        Assert.True(gaps.Order().ElementAt(gaps.Count / 100) > ArmsBreadth, $"{gaps.Min()} m, {gaps.Count(x => x < ArmsBreadth)} frames");
        Assert.True(struck.Count >= 5, $"{struck.Count} strike");
        Assert.All(fighters, x => Assert.InRange(x.calcDistToMyEnemy(), 0.8f, 3));
    }

    [Theory]
    [InlineData("Knight", 5), InlineData("ZombieWalker", 5), InlineData("ZombieWalker", 12)]
    public void WhoeverTheySurroundMakesHisWayOut(string kind, int size)
    {
        var fighters = crowd(kind, size);
        // Spreads them evenly on a circle of 4 m round the origin; with five, they are 72 degrees
        // apart.
        for (int i = 0; i < size; i++)
            fighters[i].setPosition(Vector3.Transform(new(0, 0, 4), Maths.Euler(0, i * 360f / size, 0)), false);
        player.bNoTarget = false;
        fighters.ForEach(x => x.alertAboutPlayer());
        wait(6);
        player.rotation = new(0, 57);
        var from = player.Object.Position;
        // The key stays down until the end, so he has to press on through the ring and get more
        // than 5 m from where he stood.
        Input.Post(InputEvent.Down("W"));
        until(() => !isAt(player, from, 5), 30);
    }

    /// <summary>
    /// The player is put right on the fallen man, who must not remain inside him after rising, nor
    /// wander off further than a metre.
    /// </summary>
    [Fact]
    public void WhoeverGetsUpWhereThePlayerStandsStepsOutOfHim()
    {
        var fallen = crowd("SoldierDefender", 1)[0];
        fallen.startRagdoll();
        wait(1);
        putPlayer(fallen.tag_spine.Position.Flat());
        until(() => fallen.nma.OnMesh, 8);
        wait(1);
        Assert.InRange((fallen.Object.Position - player.Object.Position).Flat().Length(), 0.5f, 1);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(5)]
    public void WhoeverTheyFollowIntoADeadEndGetsOutAgain(int size)
    {
        // The walls' inner faces at x = -0.7 and 0.7 leave a lane 1.4 m wide, open at z = -3 and
        // closed at the far end.
        var comrades = crowd("SoldierComrade", size, """
            - {position: [-1.2, 1.5, -8], scale: [1, 3, 10], static: true, components: [BoxCollider]}
            - {position: [1.2, 1.5, -8], scale: [1, 3, 10], static: true, components: [BoxCollider]}
            - {position: [0, 1.5, -13], scale: [3, 3, 0.3], static: true, components: [BoxCollider]}
            """);
        comrades.ForEach(x => x.team = player.team);
        comrades.ForEach(x => x.addBehaviourFollowPlayer(false));
        until(() => comrades.TrueForAll(x => isAt(x, player.Object.Position, 4)), 10);
        player.rotation = new(0, 180);
        hold("W", 4);
        wait(3);
        // They must have followed him deep into the lane, or there would be nobody in his way when
        // he turns back.
        Assert.All(comrades, x => Assert.True(x.Object.Position.Z < -8));
        player.rotation = default;
        Input.Post(InputEvent.Down("W"));
        until(() => player.Object.Position.Z > 0, 10);
    }

    /// <summary>
    /// The player stands on top of a 6 m tower, out of reach. Attackers and searchers alike must
    /// settle near its foot instead of pushing on without end.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void ThoseWhoGetNoNearerToTheirGoalQueueBelowIt(bool fight)
    {
        var guards = crowd("SoldierDefender", 8, "- {name: Tower, position: [0, 3, 0], scale: [3, 6, 3], static: true, components: [BoxCollider]}");
        putPlayer(new(0, 6, 0));
        player.bNoTarget = !fight;
        foreach (var guard in guards)
            if (fight) guard.alertAboutPlayer();
            else guard.addInspectBehaviourToTop(player.Object.Position);
        // Measured from the tower's foot rather than from the player above, and met only when each
        // of them has a velocity of exactly zero.
        until(() => guards.TrueForAll(x => isAt(x, default, 7) && x.nma.Velocity == Vector3.Zero), 20);
        Assert.True(smallestGap(guards) > ArmsBreadth, $"{smallestGap(guards)} m");
    }

    [Theory]
    [InlineData(3, 1.9f), InlineData(8, -0.7f)]
    public void ThoseWhoAreCalledToSomebodyBesideADoorFindHim(int size, float x)
    {
        // The walls leave a doorway from x = 0 to 1.2. The player stands just beyond it, 0.7 m to
        // the side of one edge or the other.
        var guards = crowd("SoldierDefender", size, """
            - {name: Left, position: [-5, 1.5, 2], scale: [10, 3, 0.3], static: true, components: [BoxCollider]}
            - {name: Right, position: [6.2, 1.5, 2], scale: [10, 3, 0.3], static: true, components: [BoxCollider]}
            """);
        putPlayer(new(x, 0, 1.1f));
        player.bNoTarget = false;
        guards.ForEach(guard => guard.addInspectBehaviourToTop(player.Object.Position));
        int health = player.curHealth;
        // The guards were sent to a spot and not told of an enemy, so a loss of health shows that
        // one of them found him.
        until(() => player.curHealth < health, 20);
    }

    [Fact]
    public void ThoseWhoShootAtOneEnemyDoNotStandInEachOther()
    {
        var guards = crowd("SoldierDefender", 7);
        player.bNoTarget = false;
        // All seven start on the very same point, the worst case, and have three seconds to spread
        // out.
        guards.ForEach(x => x.setPosition(new(0, 0, 4), false));
        guards.ForEach(x => x.alertAboutPlayer());
        wait(3);
        Assert.True(smallestGap(guards) > ArmsBreadth, $"{smallestGap(guards)} m");
    }

    [Fact]
    public void ThoseWhoChaseSomebodyDoNotRunIntoWhoeverStopsForAKick()
    {
        var zombies = crowd("ZombieThin", 7);
        player.bNoTarget = false;
        zombies.ForEach(x => x.alertAboutPlayer());
        var gaps = new List<float>();
        for (int i = 0; i < 1000; i++)
        {
            // An arc of 2.5 m/s at 0.02 s a frame is 5 cm each time. A thousand frames make 50 m,
            // almost one full round of the circle with radius 8, which starts at the origin.
            const float Radius = 8, AngleEachFrame = 2.5f * 0.02f / Radius;
            putPlayer(Radius * new Vector3(MathF.Sin(i * AngleEachFrame), 0, 1 - MathF.Cos(i * AngleEachFrame)));
            Frames();
            gaps.Add(smallestGap(zombies));
        }
        Assert.True(gaps.Order().ElementAt(gaps.Count / 100) > ArmsBreadth, $"{gaps.Min()} m, {gaps.Count(x => x < ArmsBreadth)} frames");
        // Keeping apart must not be bought by giving up the chase: somebody has to be close to him
        // at the end.
        Assert.Contains(zombies, x => x.calcDistToMyEnemy() < 2.5f);
    }

    [Fact]
    public void WhoeverIsHeldUpInACorridorDoesNotRunOnTheSpot()
    {
        // A lane 1.6 m wide and closed behind the player, so the knights can come at him from one
        // side and most have to wait.
        var knights = crowd("Knight", 7, """
            - {name: Left, position: [-1, 1.5, 2], scale: [0.4, 3, 10], static: true, components: [BoxCollider]}
            - {name: Right, position: [1, 1.5, 2], scale: [0.4, 3, 10], static: true, components: [BoxCollider]}
            - {name: End, position: [0, 1.5, -3], scale: [2, 3, 0.4], static: true, components: [BoxCollider]}

            """);
        player.bNoTarget = false;
        knights.ForEach(x => x.alertAboutPlayer());
        wait(3);
        int onTheSpot = 0;
        for (int i = 0; i < 500; i++)
        {
            var places = knights.ConvertAll(x => x.Object.Position);
            Frames();
            // Counts those whose agent reports speed while they moved no more than 4 mm in the
            // frame. Seven knights over 500 frames give 3500 chances, of which 20 are tolerated.
            onTheSpot += knights.Where((x, k) => x.nma.Velocity != Vector3.Zero && isAt(x, places[k], 0.004f)).Count();
        }
        Assert.InRange(onTheSpot, 0, 20);
    }

    [Fact]
    public void AfterTheFightHeStopsAsFarFromAGoalAsBeforeAndHisPlaceIsFree()
    {
        var knight = crowd("Knight", 1)[0];
        float before = knight.nma.StoppingDistance;
        player.bNoTarget = false;
        knight.alertAboutPlayer();
        wait(8);
        // Makes sure the fight did change the stopping distance; otherwise finding the old value
        // again would prove nothing.
        Assert.NotEqual(before, knight.nma.StoppingDistance);
        knight.removeBehavioursOfType(typeof(VxBehaviourAttack));
        player.bNoTarget = true;
        wait(0.1f);
        Assert.Equal(before, knight.nma.StoppingDistance);

        var place = knight.Object.Position;
        // Turns him a quarter of the way round the origin, which leaves his former place empty.
        // The newcomer starts ten times as far out on the same line and should take it.
        knight.setPosition(Vector3.Transform(place, Maths.Euler(0, 90, 0)), false);
        player.bNoTarget = false;
        knight.addBehaviourStayHere(false);
        var next = soldier(place * 10, 180, "Knight");
        next.team = AI_Team.Military;
        next.alertAboutPlayer();
        until(() => isAt(next, place, 0.3f), 8);
    }

    [Fact]
    public void NobodyTakesAPlaceWhereAnotherStandsForAKick()
    {
        var zombies = crowd("ZombieThin", 7);
        player.bNoTarget = false;
        zombies[0].Object.Position = new(0, 0, 1.5f);
        zombies.ForEach(x => x.alertAboutPlayer());
        // An endless kick holds this one in place, so the others have to arrange themselves round
        // him.
        zombies[0].playFullBody("StandingKick2", bForever: true);
        for (int i = 0; i < 250; i++)
        {
            Frames();
            // Checked in each frame with no allowance, unlike the tests that forgive a hundredth.
            Assert.True(smallestGap(zombies) > ArmsBreadth, $"{smallestGap(zombies)} m after {i} frames");
        }
    }

    [Fact]
    public void TheySurroundWhoeverHasClimbedOntoSomethingToo()
    {
        var knights = crowd("Knight", 7, """
            - {name: Bale, position: [0, 0.7, 0], scale: [1.4, 1.4, 1.4], static: true, components: [BoxCollider]}

            """);
        player.bNoTarget = false;
        // The bale is 1.4 m high, so this sets him on its top.
        putPlayer(new(0, 1.4f, 0));
        knights.ForEach(x => x.alertAboutPlayer());
        wait(10);
        // The bale's sides are 0.7 m from its centre; the range asks for places close around it,
        // not beneath him and not far off.
        Assert.All(knights, x => Assert.InRange(x.Object.Position.Flat().Length(), 0.9f, 2.5f));
    }
}
