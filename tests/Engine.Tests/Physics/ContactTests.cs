/*
 * Checks which contact and trigger events are told, to whom, in what order and with what values.
 * Listeners write each event to a list as text, and Story shows a run of equal entries once, so
 * tests can compare whole sequences. Between the checks the scenes are changed by moving,
 * disabling or destroying things, as each of these can begin or end a contact. Some ends must be
 * heard at once and others only after a step, so the places of the Steps calls matter.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class ContactTests : PhysicsTest
{
    [Fact]
    public void A_bullet_hits_the_thinnest_wall_tells_both_sides_and_spares_its_owner()
    {
        var wall = Box("Wall", new(0, 1, 30), new(4, 4, 0.001f)).Add<Listener>();
        var zone = Box("Zone", new(0, 1, 10), Vector3.One);
        zone.Trigger = true;
        zone.Add<Listener>();
        var owner = Box("Owner", new(0, 1, 0.5f), new(0.5f));
        var bullet = Ball("Bullet", new(0, 1, 0), 0.01f);
        var heard = bullet.Add<Listener>();
        bullet.Gravity = false;
        // 300 m/s is 6 m a step: the bullet is at 6 and then at 12, never inside the zone around
        // 10 at the end of a step, and must be noticed on the way.
        bullet.Velocity = new(0, 0, 300);
        bullet.Ignore(owner.Object);
        Steps(8);
        // Only the first three, as further entries may follow while the bullet lies against the
        // wall.
        Assert.Equal("enter Zone, leave Zone, touch Wall", string.Join(", ", heard.heard.Take(3)));
        Assert.Equal("enter Bullet, leave Bullet", zone.Get<Listener>().Story);
        Assert.StartsWith("touch Bullet", wall.Story);
        // The normal points from the wall to the bullet, and the speed is that of the wall as seen
        // from the bullet, hence both are negative.
        Assert.Equal(new Vector3(0, 0, -1), heard.normal);
        Assert.Equal(-300, heard.speed.Z, 1);
        Assert.InRange(bullet.Object.Position.Z, 29.9f, 30.01f);
        bullet.Gravity = true;
        Steps(20);
        Assert.True(bullet.Object.Position.Y < 0.9f);           // it falls like anything else now
    }

    /// <summary>
    /// Hears begins and ends but does not override the stay event, unlike Listener. The number of
    /// points is part of the text, so a begin with other points counts as a difference.
    /// </summary>
    class Doorbell : Component
    {
        public readonly List<string> heard = [];

        public override void OnContactBegin(Contact c) => heard.Add($"touch {c.Object.Name} at {c.Points.Length} points");
        public override void OnContactEnd(Contact c) => heard.Add("off " + c.Object.Name);
    }

    [Theory]
    [InlineData("nothing"), InlineData("kicked"), InlineData("moved"), InlineData("hit"), InlineData("blinks")]
    [InlineData("floor off"), InlineData("floor blinks"), InlineData("floor sinks"), InlineData("floor listens")]
    [InlineData("floor gets a body"), InlineData("floor grows")]
    public void A_sleeper_hears_the_same_begins_and_ends_whether_or_not_it_wants_stays(string change)
    {
        // Two equal scenes 16 m apart, with equal names so that the texts can be compared. Only
        // the second crate gets a Listener and with it wants stays.
        var floors = new[] { Box("Floor", new(0, -0.5f, 0), new(8, 1, 8)), Box("Floor", new(16, -0.5f, 0), new(8, 1, 8)) };
        var bells = floors.Select(x => Box("Crate", x.Object.Position + Vector3.UnitY, Vector3.One).Add<Body>().Add<Doorbell>()).ToArray();
        bells[1].Add<Listener>();
        Steps(200);
        Assert.All(bells, x => Assert.True(x.Get<Body>().Sleeping));
        // Both scenes get the same change while their crates sleep; "nothing" has no case and
        // leaves them alone.
        foreach (var (floor, bell) in floors.Zip(bells))
            switch (change)
            {
                case "kicked": bell.Get<Body>().Velocity = new(0, 3, 0); break;
                case "moved": bell.Object.Position += Vector3.UnitY; break;
                case "hit": Ball("Ball", bell.Object.Position + Vector3.UnitY * 1.2f); break;
                case "blinks": bell.Object.SetActive(false); bell.Object.SetActive(true); break;
                case "floor off": floor.Enabled = false; break;
                case "floor blinks": floor.Enabled = false; floor.Enabled = true; break;
                case "floor sinks": floor.Object.Position -= Vector3.UnitY; break;
                case "floor listens": floor.Add<Listener>(); break;
                case "floor gets a body": floor.Add<Body>().Kinematic = true; break;
                case "floor grows": floor.Size = new(9, 1, 9); break;
            }
        for (int i = 0; i < 60; i++)
        {
            Steps(1);
            // Compared after each step, so an event that comes a step late fails as well.
            Assert.Equal(bells[1].heard, bells[0].heard);
        }
        // This listener came after the touch had begun, so it hears no begin, only one stay for
        // each step, though the crate sleeps.
        if (change == "floor listens") Assert.Equal(Enumerable.Repeat("on Crate", 60), floors[0].Get<Listener>().heard);
    }

    [Fact]
    public void Contacts_begin_stay_and_end_whatever_ends_them()
    {
        var floor = Floor().Add<Listener>();
        var crate = Box("Crate", new(0.2f, 0.7f, 0.1f), Vector3.One).Add<Body>();
        crate.Mass = 10;
        var heard = crate.Add<Listener>();
        Steps(200);
        Assert.True(crate.Sleeping);
        Assert.Equal("touch Floor, on Floor", heard.Story);
        Assert.Equal("touch Crate, on Crate", floor.Story);
        Assert.InRange(heard.normal.Y, 0.99f, 1);
        // A fall of 0.2 m ends at about 2 m/s. The crate has long been at rest, so the value is
        // that of the first touch.
        Assert.InRange(heard.speed.Y, 1.5f, 2.5f);              // the floor comes towards it
        // 10 kg * 2 m/s = 20, and the weight adds 10 * 9.81 * 0.02, about 2.
        Assert.InRange(heard.impulse.Y, 12, 30);                // stopping 10 kg at 2 m/s, and its weight

        int count = heard.heard.Count;
        Steps(10);
        Assert.Equal(count + 10, heard.heard.Count);            // asleep, and still touching

        crate.Object.Position += new Vector3(0, 3, 0);
        Steps(2);
        Assert.Equal("off Floor", heard.heard[^1]);
        // Time to land again, so that the clearing below drops the new touch and its stays.
        Steps(100);
        heard.heard.Clear();
        floor.Get<MeshCollider>().Enabled = false;
        // No step lies between: switching off the collider has to tell the end at once.
        Assert.Equal("off Floor", heard.Story);
        floor.Get<MeshCollider>().Enabled = true;
        crate.Object.Position = new(0, 0.5f, 0);
        Steps(50);
        floor.heard.Clear();
        DestroyNow(crate.Object);
        // Destroying the crate must tell the floor at once, too.
        Assert.Equal("off Crate", floor.Story);
        Assert.Equal(0, Exceptions);
    }

    [Fact]
    public void A_trigger_notices_all_that_moves_and_nothing_else()
    {
        Floor();
        // The pillar stands in the zone from the start and never moves, so it must not be heard,
        // and neither must the other zone.
        Box("Pillar", new(0, 1, 0), Vector3.One);
        var zone = Box("Zone", new(0, 1, 0), new(4, 2, 4));
        zone.Trigger = true;
        Box("Other zone", new(0, 1, 0), new(4, 2, 4)).Trigger = true;
        var heard = zone.Add<Listener>();
        var crate = Box("Crate", new(1.2f, 0.6f, 0), new(0.4f)).Add<Body>();
        Steps(200);
        Assert.True(crate.Sleeping);
        // The crate is asleep by now, which must not count as leaving.
        Assert.Equal("enter Crate, in Crate", heard.Story);
        crate.Object.Position = new(10, 0.5f, 0);
        Steps(1);
        Assert.Equal("leave Crate", heard.heard[^1]);

        heard.heard.Clear();
        var figure = Box("Figure", new(5, 1, 0), new(0.2f));    // no body: its object is moved
        // 50 steps of 0.08 m lead from 5 to 1, past the zone's edge at 2.
        for (int i = 0; i < 50; i++)
        {
            figure.Object.Position -= new Vector3(0.08f, 0, 0);
            Steps(1);
        }
        Assert.Equal("enter Figure, in Figure", heard.Story);
        figure.Object.SetActive(false);
        Assert.Equal("leave Figure", heard.heard[^1]);
        figure.Object.SetActive(true);
        // Leaving is told at once, but coming back is noticed only by a step.
        Steps(1);
        Assert.Equal("enter Figure", heard.heard[^1]);
    }

    [Fact]
    public void Triggers_take_any_shape_and_may_move_themselves()
    {
        var car = Box("Car", new(-3, 0, 0), Vector3.One).Add<Body>();
        car.Kinematic = true;
        var bumper = Make<MeshCollider>("Bumper", new(-3, 0, 0), car.Object);
        (bumper.Mesh, bumper.Trigger) = (Resources.Get<Mesh>("Cube"), true);
        var heard = (bumper.Add<Listener>(), car.Add<Listener>());
        // Wall and house have no body and stand still; here it is the trigger that moves. The 2 m
        // between them let the one be left before the other is entered.
        Box("Wall", Vector3.Zero, new(1, 2, 1));
        Make<MeshCollider>("House", new(4, 0, 0)).Mesh = Resources.Get<Mesh>("Cube");
        for (int i = 0; i < 100; i++)
        {
            car.Object.Position += new Vector3(0.1f, 0, 0);
            Steps(1);
        }
        Assert.Equal("enter Wall, in Wall, leave Wall, enter House, in House, leave House", heard.Item1.Story);
        Assert.Equal(heard.Item1.Story, heard.Item2.Story);         // the carrier hears of them, too
    }

    [Fact]
    public void Whoever_is_touched_may_remove_anything_at_once()
    {
        Floor();
        var crates = Enumerable.Range(0, 10).Select(i => Box("Crate", new(0, 1 + i * 1.2f, 0), Vector3.One).Add<Body>()).ToList();
        // The crate is destroyed inside the event, while the step's other contacts may still have
        // to be told.
        foreach (var crate in crates) crate.Add<Listener>().act = other => DestroyNow(other.Name == "Crate" ? other.Object : null);
        Steps(200);
        Assert.Equal(0, Exceptions);
        // At least one crate must have been removed, and the last one has no other crate left to
        // touch.
        Assert.InRange(crates.Count(x => x), 1, 9);
        var last = crates.Find(x => x);
        // After all these removals the world must still withstand a bad number.
        last.Velocity = new(float.NaN, 0, 0);
        Steps(2);
        Assert.True(float.IsFinite(last.Object.Position.X));
    }
}
