/*
 * Sends soldiers through a depot level and through the Battle scene, and checks what they notice,
 * where they walk and whom they shoot. The tests place the player, guards or doors, cause one
 * event such as a shot, a disappearance or an opened door, and wait with until for the behaviour
 * stack, position or shot count to show the reaction. Two tests watch a longer run and collect
 * evidence while it goes on: the patrols through the condition they wait on, the battle through a
 * Battle object that looks after each frame.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Soldiers find their way through the depot.</summary>
public class GuardTests : SoldierTest
{
    static readonly Vector3 outside = new(-12, 0, -37);

    [Fact]
    public void PatrolsGoRoundThroughDoorsPastOneAnotherAndUpTheStairs()
    {
        open("Test_Soldiers");
        var all = World.All<VxThirdPersonAI>();
        var patrols = all.Select(x => x.getTopBeh()).OfType<VxBehaviourPatrol>().ToList();
        Assert.Equal(4, patrols.Count);
        // Pairs each node after a patrol's first with its own guard, so a node reached by another
        // guard does not count.
        var toVisit = patrols.SelectMany(patrol => patrol.nodes.Skip(1).Select(node => (guard: patrol.ai, node.Position))).ToList();
        var swung = new HashSet<Door>();
        var hinged = World.AllLoaded<Door>();
        float closest = float.MaxValue;
        // The condition also gathers the evidence, so a brief meeting or a door that swings back
        // is still recorded when the walk is over.
        until(() =>
        {
            toVisit.RemoveAll(x => isAt(x.guard, x.Position, 0.8f));
            closest = Math.Min(closest, Vector3.Distance(patrols[1].ai.Object.Position, patrols[2].ai.Object.Position));
            // Eyes within 0.5 of a closed door would mean that a guard is walking through it.
            foreach (var door in InteractionableFurnitureDoor.doors.Where(x => x.isClosed()))
                Assert.DoesNotContain(all, x => Vector3.Distance(x.getEyes(), door.getInteractionablePosition()) < 0.5f);
            swung.UnionWith(hinged.Where(x => MathF.Abs(x.Get<HingeJoint>().Angle) > 45));
            return toVisit.Count == 0;
        }, 70);

        Assert.InRange(closest, 0.45f, 1.5f);           // they met in the corridor, and not inside each other
        // Other doors may be in either state; the intersection fails only if one of these three is
        // still closed.
        Assert.Equal(["East door", "Terrace door", "West door"], InteractionableFurnitureDoor.doors
            .Where(x => !x.isClosed()).Select(x => x.Object.Parent.Name).Intersect(["East door", "Terrace door", "West door"]).Order());
        Assert.True(swung.Count >= 2);                  // of the farmhouse: they are pushed, not opened
        Assert.All(all, x => Assert.Null(x.myEnemy));
        // && binds before ||, so an error always fails the test, and a warning only if it does not
        // mention MapWrapper.
        Assert.DoesNotContain(log, x => x.StartsWith("Error") || x.StartsWith("Warning") && !x.Contains("MapWrapper"));
    }

    [Fact]
    public void AShotBringsAGuardDownFromTheLoft()
    {
        openText(Battle.Scene);
        putPlayer(outside);
        var (guard, friend) = (soldier(new(-4, 3.3f, 9)), soldier(new(-2, 3.3f, 9)));
        friend.team = player.team;
        // The friend is on the player's side and stands 2 from the guard, so without this the two
        // could fight and hide the effect of the shot.
        friend.bNoTarget = guard.bNoTarget = true;
        wait(2);
        Assert.Empty(guard.behs);

        Input.Post(InputEvent.Down("MouseLeft"));
        until(() => stackOf(guard) == "InspectSound", 1);
        Input.Post(InputEvent.Up("MouseLeft"));
        Assert.Empty(friend.behs);
        until(() => guard.myEnemy == player, 30);
        // He started at z = 9 in the loft and the player is at z = -37, so he came down and most
        // of the way before this.
        Assert.True(guard.Object.Position.Z < -26);
        until(() => player.curHealth < 100_000, 15);
    }

    [Fact]
    public void WhoSlipsAwayBehindTheWallIsLookedForWhereHeWasLastSeen()
    {
        openText(Battle.Scene);
        var seenAt = new Vector3(-12, 0, -21);
        putPlayer(seenAt);
        var guard = soldier(new(-2, 0, -10), 220);
        guard.stat_timeToStartFollowingEscaper = 2;
        until(() => guard.shotsFired > 0, 3);

        putPlayer(outside);
        // Shots fired in the first 0.6 s after the player vanishes are let pass; from here on the
        // count must stand still until he is seen again.
        wait(0.6f);
        int shots = guard.shotsFired;
        until(() => stackOf(guard) == "InspectSound", 3);
        until(() => guard.hasAgentReachedTarget() && isAt(guard, seenAt), 10);
        wait(3);
        Assert.Equal((shots, "InspectSound"), (guard.shotsFired, stackOf(guard)));

        putPlayer(guard.Object.Position + guard.Object.Forward * 3);
        until(() => guard.shotsFired > shots, 3);
    }

    [Fact]
    public void AWatchedDoorThatStandsOpenIsLookedAtByThoseWhoSeeIt()
    {
        openText(Battle.Scene);
        var door = World.Find("Front door").GetBelow<InteractionableFurnitureDoor>(inactive: false);
        // The null entry checks that a gap in the list does no harm.
        new SceneObject("Watched").Add<AIAttentionObjects>().shouldBeClosed = [door, null];
        player.bNoTarget = true;
        // Only the first can see the door: the second is turned away, the third is far off at z =
        // 22 and the fourth is blind.
        VxThirdPersonAI[] guards =
            [soldier(new(0, 0, -5)), soldier(new(2, 0, -5), 180), soldier(new(0, 0, 22), 180), soldier(new(-2, 0, -5))];
        guards[3].setBlind(true);
        wait(2);
        Assert.All(guards, x => Assert.Empty(x.behs));

        door.onPlayerInteraction(player);
        // No frame runs in between, so the reaction has to come within the call that opens the
        // door.
        Assert.Equal(["InspectSound", "", "", ""], guards.Select(stackOf));
        until(() => isAt(guards[0], door.Object.Position), 5);
    }

    [Fact]
    public void InABattleNobodyGetsStuckOrLost()
    {
        openText(Battle.Scene);
        var battle = new Battle(14);
        for (int i = 0; i < 30 * 50; i++)
        {
            // One frame at a time, so that Look sees each of the 1500 states and not just the
            // last.
            Frames();
            battle.Look();
        }
        Assert.Empty(battle.faults);
        Assert.True(battle.Deaths >= 10, $"{battle.Deaths} died of {battle.Shots} shots");
    }
}
