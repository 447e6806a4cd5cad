/*
 * Lets 25 random things collide for 400 steps while they are moved, hidden, reparented, destroyed
 * and given other bodies. Each thing carries a Book that pairs begins with ends and notes a fault
 * when a stay or an end has no begin. Changes come from the loop between steps and, through the
 * static Book.change, from within the callbacks. At the end all colliders are switched off, and
 * each Book has to be empty without another step.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>
/// Things touch each other while all kinds of changes are made to them, in the middle of being told, too.
/// Whatever happens: a stay and an end only follow a begin, and an end always comes.
/// </summary>
public class TouchOrderTests : PhysicsTest
{
    /// <summary>Keeps a list of what touches it, as a zone does that counts its visitors.</summary>
    class Book : Component
    {
        /// <summary>
        /// Shared by all books and kept between the cases of the theory, so each case clears it
        /// first.
        /// </summary>
        public static readonly List<string> faults = [];
        public static Action change;

        /// <summary>
        /// Lists and not sets: a begin that comes twice leaves an entry over after one end, and
        /// Left shows it.
        /// </summary>
        readonly List<(Collider, Collider)> touching = [], inside = [];

        public int Left => touching.Count + inside.Count;

        public override void OnContactBegin(Contact c) => Begin(touching, (c.Own, c.Other));
        public override void OnContactStay(Contact c) => Check(touching.Contains((c.Own, c.Other)), "on", c.Other);
        public override void OnContactEnd(Contact c) => End(touching, (c.Own, c.Other));
        public override void OnTriggerBegin(Collider other) => Begin(inside, (null, other));
        public override void OnTriggerStay(Collider other) => Check(inside.Contains((null, other)), "in", other);
        public override void OnTriggerEnd(Collider other) => End(inside, (null, other));

        void Begin(List<(Collider, Collider)> list, (Collider, Collider) pair)
        {
            // Entered before the change runs, because the change may end this very contact within
            // the call.
            list.Add(pair);
            change?.Invoke();
        }

        void End(List<(Collider, Collider)> list, (Collider, Collider other) pair)
        {
            Check(list.Remove(pair), "off", pair.other);
            change?.Invoke();
        }

        void Check(bool known, string what, Collider other)
        {
            if (!known) faults.Add($"{Name} {what} {other.Name} without a begin");
        }
    }

    readonly List<SceneObject> things = [];
    /// <summary>
    /// The only source of chance, so a seed gives the same run as long as the draws keep their
    /// number and order.
    /// </summary>
    Random random;

    /// <summary>
    /// May give a thing that has been destroyed since the list was last cleaned. The list must not
    /// be empty.
    /// </summary>
    SceneObject Any => things[random.Next(things.Count)];
    float Some(float most) => random.NextSingle() * most;

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Begins_stays_and_ends_keep_their_order(int seed)
    {
        random = new Random(seed);
        Book.faults.Clear();
        int calls = 0;
        // Acts on every fifth begin or end. The change can itself cause begins and ends, which
        // come back here and are counted too.
        Book.change = () => { if (++calls % 5 == 0) Change(Any); };
        var floor = Floor();
        for (int i = 0; i < 400; i++)
        {
            things.RemoveAll(static x => !x);
            while (things.Count < 25) Make();
            if (i % 2 == 0) Change(Any);
            Steps(1);
        }
        Assert.Equal([], Book.faults);
        Assert.Equal(0, Exceptions);

        // Has to go before the colliders are switched off, or their ends would set off changes
        // that start new contacts.
        Book.change = null;
        things.RemoveAll(static x => !x);
        floor.Enabled = false;
        foreach (var thing in things) thing.Get<Collider>().Enabled = false;
        Assert.All(things, x => Assert.Equal(0, x.Get<Book>().Left));
        foreach (var thing in things) DestroyNow(thing);
        Steps(1);
        Assert.Equal(0, Physics.Solids);
    }

    /// <summary>
    /// A quarter of the things are triggers. Two thirds get a body, and a third of those are
    /// kinematic.
    /// </summary>
    void Make()
    {
        var thing = new SceneObject($"Thing {things.Count}") { Position = new(Some(6) - 3, Some(4), Some(6) - 3) };
        Collider shape = random.Next(4) switch
        {
            0 => new BoxCollider(),
            1 => new SphereCollider(),
            2 => new CapsuleCollider(),
            _ => new MeshCollider { Mesh = Resources.Get<Mesh>("Cube") },
        };
        shape.Trigger = random.Next(4) == 0;
        thing.Attach(shape);
        if (random.Next(3) > 0) thing.Add<Body>().Kinematic = random.Next(3) == 0;
        thing.Add<Book>();
        things.Add(thing);
    }

    void Change(SceneObject o)
    {
        // A destroyed thing converts to false, and its components are not to be touched.
        if (!o) return;
        var (body, shape) = (o.Get<Body>(), o.Get<Collider>());
        // Cases 10 to 13 do nothing for a thing without a body. Case 9 adds a body where there is
        // none and otherwise destroys it.
        switch (random.Next(14))
        {
            case 0: o.SetActive(!o.ActiveSelf); break;
            case 1: shape.Enabled = !shape.Enabled; break;
            case 2: shape.Trigger = !shape.Trigger; break;
            case 3: o.Position += new Vector3(Some(1) - 0.5f, Some(1), Some(1) - 0.5f); break;
            case 4: o.SetParent(random.Next(2) == 0 ? null : Any); break;
            case 5: o.LocalScale = new(0.3f + Some(1)); break;
            case 6: o.Layer = random.Next(3) * 10; break;
            case 7: Destroy(o); break;
            case 8: DestroyNow(o); break;
            case 9 when !body: o.Add<Body>(); break;
            case 9: Destroy(body); break;
            case 10 when body: body.Kinematic = !body.Kinematic; break;
            case 11 when body: body.Ignore(Any, random.Next(2) == 0); break;
            case 12 when body: body.AddForce(new(Some(1000) - 500, Some(500), 0)); break;
            // The pattern names the drawn thing, so that the one tested is also the one used. A
            // second Any would draw another.
            case 13 when body: o.Add<FixedJoint>().Connected = Any is var other && other ? other.Get<Body>() : null; break;
        }
    }
}
