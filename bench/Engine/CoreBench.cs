/*
 * Times the engine's basic operations on objects and components, mostly beside a plain C#
 * counterpart that serves as the yardstick. Run goes through the groups in turn, and each builds
 * its own objects, hands the rivals to Contest and destroys what it has put into the world. That
 * cleaning up matters, because the world is shared and leftovers would slow the frames and
 * searches of the next group.
 */
using System.Numerics;
using Pellan.Engine;
using static Pellan.Engine.Lifetime;

/// <summary>Existence tests, life cycle, copies, searches and switching.</summary>
public static class CoreBench
{
    /// <summary>
    /// A load for copying: its fields mix numbers, text, structs, a reference to an object and a
    /// list.
    /// </summary>
    public class Part : Component
    {
        public float size = 1, weight = 2;
        public string label = "part";
        public Vector3 offset;
        public Color color;
        public bool open, locked;
        public int count;
        public SceneObject target;
        public List<SceneObject> neighbours = [];
    }

    /// <summary>
    /// The empty body leaves only the cost of the call itself to be measured.
    /// </summary>
    public class Mover : Component
    {
        public override void OnFrame() { }
    }

    /// <summary>
    /// Not a Component, so that reading its flag shows what the loop costs without any existence
    /// test.
    /// </summary>
    sealed class Plain
    {
        public bool Flag = true;
    }

    public static void Run()
    {
        Existence();
        LifeCycle();
        Copies();
        Shots();
        Searches();
        Switching();
    }

    static void Existence()
    {
        var plain = new Plain[64];
        var parts = new Part[64];
        for (int i = 0; i < 64; i++) (plain[i], parts[i]) = (new Plain(), new Part());
        Contest.Run("10 million tests", ("field read", () => Read(plain)), ("if (x)", () => If(parts)),
            ("x == null", () => Equal(parts)), ("Exists(x)", () => Known(parts)));
    }

    /// <summary>
    /// The four loops differ only in their test, so their times can be compared. With 64 entries, i
    /// &amp; 63 runs from 0 to 63 and starts again, without a division. Counting into n gives each
    /// test a result that is used.
    /// </summary>
    static int Read(Plain[] all)
    {
        int n = 0;
        for (int i = 0; i < 10_000_000; i++)
            if (all[i & 63].Flag) n++;
        return n;
    }

    static int If(Part[] all)
    {
        int n = 0;
        for (int i = 0; i < 10_000_000; i++)
            if (all[i & 63]) n++;
        return n;
    }

    static int Equal(Part[] all)
    {
        int n = 0;
        for (int i = 0; i < 10_000_000; i++)
            if (all[i & 63] == null) n++;
        return n;
    }

    static int Known(Part[] all)
    {
        int n = 0;
        for (int i = 0; i < 10_000_000; i++)
            if (Exists(all[i & 63])) n++;
        return n;
    }

    static void LifeCycle()
    {
        var root = new SceneObject("Root");
        for (int i = 0; i < 5000; i++) new SceneObject("Mover", root).Add<Mover>();
        var movers = root.GetAllBelow<Mover>(true);
        // One frame beforehand, so that what new components need in their first frame is not
        // timed.
        Loop.Frame(0.001);
        Contest.Run("5,000 components with an empty OnFrame",
            ("only the calls", () => { foreach (var mover in movers) mover.OnFrame(); }), ("a frame", () => Loop.Frame(0.001)));
        DestroyNow(root);
    }

    static void Copies()
    {
        var template = Make();
        template.SetActive(false);
        // Both rivals also destroy what they make, so the difference between them is that between
        // building and cloning.
        Contest.Run("100 x 40 objects with 80 components",
            ("made by hand and removed", () => { for (int i = 0; i < 100; i++) DestroyNow(Make()); }),
            ("copied and removed", () => { for (int i = 0; i < 100; i++) DestroyNow(template.Clone()); }));
        DestroyNow(template);

        static SceneObject Make()
        {
            var root = new SceneObject("Character");
            for (int i = 0; i < 39; i++)
            {
                var child = new SceneObject("Limb", root);
                // One part points up to the root and the other lists its own limb, so the tree to
                // be cloned has references within itself.
                child.Add<Part>().target = root;
                child.Add<Part>().neighbours.Add(child);
            }
            return root;
        }
    }

    static void Shots()
    {
        var bullet = new SceneObject("Bullet");
        bullet.Add<Part>();
        bullet.SetActive(false);
        int before = World.ObjectCount;
        // Shots due but not yet fired. 200 / 60 is 3.33, so the first frame fires 3 and carries
        // 0.33 over; without this a second would give 180 shots and not 200. It lives outside the
        // action, so the rest also passes from one run to the next.
        double owed = 0;
        Contest.Run("one second of 200 shots, bullets live for 3 s", ("60 frames", () =>
        {
            for (int frame = 0; frame < 60; frame++)
            {
                for (owed += 200 / 60.0; owed >= 1; owed--)
                {
                    var shot = bullet.Clone(Vector3.Zero, Quaternion.Identity);
                    shot.SetActive(true);
                    // At 200 shots a second and 3 s of life about 600 bullets are alive at a time.
                    // Contest's three unmeasured runs are 3 s of game time, just enough to reach
                    // that number.
                    Destroy(shot, 3);
                }
                Loop.Frame(1 / 60.0);
            }
        }));
        // The count before was taken with the template in place, so only clones show here: about
        // 600 if they are removed on time.
        Console.WriteLine($"  bullets alive at the end: {World.ObjectCount - before}");
        foreach (var shot in World.AllNamed("Bullet")) DestroyNow(shot);
    }

    static void Searches()
    {
        var all = new List<SceneObject>();
        for (int i = 0; i < 10_000; i++) all.Add(new SceneObject($"Object {i}"));
        // Only the last object gets a Mover, which makes it the worst case for a search that goes
        // through them in order.
        all[^1].Add<Mover>();
        Contest.Run("100 searches among 10,000 objects",
            ("walk through all", () => { for (int i = 0; i < 100; i++) all.Find(x => x.Name == "Object 9999"); }),
            ("by name, the last", () => { for (int i = 0; i < 100; i++) World.Find("Object 9999"); }),
            ("by name, none", () => { for (int i = 0; i < 100; i++) World.Find("Nobody"); }),
            ("by type, the last", () => { for (int i = 0; i < 100; i++) World.First<Mover>(); }),
            ("by type, none", () => { for (int i = 0; i < 100; i++) World.First<IDisposable>(); }));
        // Now each object has a Part, so the first search can end at once while the other must
        // gather 10,000.
        foreach (var o in all) o.Add<Part>();
        Contest.Run("10 searches for what all 10,000 have", ("the first", () => { for (int i = 0; i < 10; i++) World.First<Part>(); }),
            ("all in order", () => { for (int i = 0; i < 10; i++) World.All<Part>(); }));
        foreach (var o in all) DestroyNow(o);
    }

    static void Switching()
    {
        var pieces = new SceneObject[5000];
        for (int i = 0; i < pieces.Length; i++) pieces[i] = new SceneObject("Piece");
        var flags = new bool[pieces.Length];
        // The pieces are active already, so SetActive has nothing to change and the contest shows
        // what a needless call costs beside a plain write.
        Contest.Run("5,000 objects set to the state they have",
            ("field write", () => { for (int i = 0; i < flags.Length; i++) flags[i] = true; }),
            ("SetActive", () => { foreach (var piece in pieces) piece.SetActive(true); }));
        foreach (var piece in pieces) DestroyNow(piece);
    }
}
