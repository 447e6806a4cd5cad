/*
 * Plays level 2 in three ways: unseen through the thickets, fighting at the ford, and through the
 * gap in the wire without the gun. For the unseen way IsUnwatched judges beforehand, by where the
 * guards stand and look, whether to set off, and IsUnseen tells afterwards whether it went well.
 */
using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Mill road.</summary>
public class Level2Tests : StoryTest
{
    /// <summary>
    /// Holds while at least one TriggerPlayerNoTarget is left in the world.
    /// </summary>
    static bool IsUnseen => World.All<TriggerPlayerNoTarget>().Any();

    [Fact]
    public void Who_waits_in_the_reeds_gets_to_the_mill_unseen_and_leaves_on_the_horse()
    {
        Begin(2);
        PlayTo("Fetch the gun");
        DieAndTryAgain();
        PlayTo("Sneak");

        foreach (var stop in (SceneObject[])[.. World.Find("Thickets").Children, World.Find("MillDoor")])
        {
            // The result is dropped, as a way that stays free for the whole 60 will do too; the
            // next wait then ends at once.
            Tester.WaitUntil(() => !IsUnwatched(stop.Position), 60);        // who has just turned away stays so the longest
            // Four points are tried, at 1/5 to 4/5 of the straight line from his feet to the stop.
            // Each guard must be more than 25 from a point or look at least some 78 degrees away
            // from it (a cosine below 0.2), so one standing 10 away and side-on, with a cosine of
            // 0, does not hinder him.
            Assert.True(Tester.WaitUntil(() => IsUnwatched(stop.Position), 300), $"The way to {stop.Position} is never free");
            Assert.True(Tester.WalkTo(stop.Position, 1));
            Assert.True(IsUnseen, $"Seen on the way to {stop.Position}");
        }
        PlayToTheEnd();

        Assert.True(Player.isRidingAnimal());
    }

    [Fact]
    public void Who_fights_at_the_ford_and_loses_the_horse_comes_to_the_end_on_foot()
    {
        Begin(2);
        PlayTo("Sneak");
        var way = new NavPath();
        Navigation.FindPath(World.Find("Start").Position, World.Find("MillDoor").Position, way);
        Assert.Contains(way.Corners.ToArray(), x => Vector3.Distance(x, World.Find("Gap").Position) < 5);      // the wire has no hole
        Assert.Equal(8, World.All<VxThirdPersonAI>().Count(x => x.hasGun()));
        var workshop = World.Find("Chapters").Children[2].Position;
        // The path is used again here, and its last corner is measured because a path can be found
        // that ends short of its target.
        Navigation.FindPath(World.Find("MillDoor").Position, workshop, way);
        Assert.InRange(Vector3.Distance(way.Corners.ToArray()[^1], workshop), 0, 2);        // nobody is safe from the searchers up there

        Tester.FightsBack = true;
        Assert.True(Tester.WalkTo(new(97, 3.2f, -36), 2, seconds: 200));

        PlayTo("Mount");
        // Harm of 10,000 takes the horse just when he is told to mount, so the level has to be won
        // without it.
        World.Find("Horse").Get<AnimalAI>().onBulletHit(Player, null, null, 10_000);
        PlayToTheEnd();
    }

    [Fact]
    public void Who_leaves_the_gun_and_runs_through_the_wire_is_led_on_to_the_mill()
    {
        Begin(2);
        SkipFilm();
        Tester.FightsBack = false;
        // The aim lies 4 beyond the gap with a leeway of 1, so he cannot stop in the hole itself.
        Assert.True(Tester.WalkTo(World.Find("Gap").Position + new Vector3(0, 0, 4), 1));
        PlayTo("Get to the mill", 5);
    }

    /// <summary>Whether every guard is far from the way to a place, or has turned his back on it.</summary>
    bool IsUnwatched(Vector3 place) => AITargetBase.ai_targets.Where(x => x != Player).All(guard => Enumerable.Range(1, 4)
        .Select(i => Vector3.Lerp(Tester.Feet, place, i / 5f) - guard.Object.Position)
        .All(way => way.Length() > 25 || Vector3.Dot(way.Normalized(), guard.Object.Forward) < 0.2f));
}
