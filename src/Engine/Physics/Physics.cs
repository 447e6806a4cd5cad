using System.Numerics;
using Jitter2;
using PhysicsWorld = Jitter2.World;

namespace Pellan.Engine;

/// <summary>
/// The physical world: one fixed step at a time, queries at any moment. Places and turns pass to the library unchanged; it only
/// calls right-handed what is left-handed here.
/// </summary>
public static partial class Physics
{
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    internal const int Substeps = 2;
    const int LevelSize = 500;          // so many colliders at once are a level that has been loaded

    internal static readonly PhysicsWorld Library = NewWorld();
    internal static readonly Dictionary<ulong, Collider> ByShape = [];
    internal static readonly List<Solid> Free = [], Followers = [], Reweighed = [], Dragged = [];

    static readonly List<PhysicalPart>[] changed = [[], [], []];        // by rank
    static readonly List<PhysicalPart> movedByAnimation = [], below = [];

    /// <summary>How many rigid things there are, colliders without a body included.</summary>
    public static int Solids { get; internal set; }

    /// <summary>
    /// Set while navigation and animation move hundreds of bones: their colliders arrive with the next step, not the next query.
    /// </summary>
    internal static bool Animating;

    /// <summary>While changes are worked in for a step, not for a query.</summary>
    internal static bool Stepping { get; private set; }
    /// <summary>While bodies give their poses to their objects.</summary>
    internal static bool Writing { get; private set; }

    static PhysicsWorld NewWorld()
    {
        var world = new PhysicsWorld { SubstepCount = Substeps, SolveMode = SolveMode.Deterministic, BroadPhaseFilter = new PairRules() };
        world.DynamicTree.Filter = PairRules.MayMeet;
        world.DynamicTree.EnableAutomaticOptimization = false;          // or overlaps come in another order in each run
        world.PostSubStep += Reports.AfterSubstep;
        world.PostSubStep += Joint.AfterSubstep;
        return world;
    }

    internal static void Step()
    {
        Stepping = true;
        foreach (var part in movedByAnimation)
        {
            part.notedForStep = false;
            Changed(part);
        }
        movedByAnimation.Clear();
        BringUpToDate();
        Stepping = false;

        for (int i = Followers.Count - 1; i >= 0; i--)
            if (!Followers[i].Depart()) Followers.RemoveAt(i);
        foreach (var solid in Free) solid.Prepare();
        Reports.Prepare();

        try { Library.Step(Time.Step, multiThread: false); }
        catch (Exception e) { Log.Exception(e, null); }

        foreach (var solid in Followers) solid.Arrive();
        Joint.AfterStep();
        Writing = true;
        foreach (var solid in Free) solid.Finish();
        for (int i = 0; i < Dragged.Count; i++) Dragged[i].Write();
        Dragged.Clear();
        Writing = false;

        Bullets.Step();
        Reports.Tell();
    }

    /// <summary>Notes that something must be looked at before the next query or step.</summary>
    internal static void Changed(PhysicalPart part)
    {
        if (part.noted) return;
        part.noted = true;
        changed[part.Rank].Add(part);
    }

    internal static void Moved(PhysicalPart part)
    {
        if (Smoothing.Shows) return;
        part.movedByStep = Time.InPhysicsStep;
        if (!part.IsRunning || part.noted) return;
        if (!Animating) { Changed(part); return; }
        if (part.notedForStep) return;
        part.notedForStep = true;
        movedByAnimation.Add(part);
    }

    /// <summary>A body came or went: what stands on its object and below may belong elsewhere now.</summary>
    internal static void ChangedBelow(SceneObject top)
    {
        below.Clear();
        top.GetAllBelow(below, false);
        foreach (var part in below) Changed(part);
    }

    internal static int CollidersBelow(SceneObject top)
    {
        below.Clear();
        top.GetAllBelow(below, false);
        int count = 0;
        foreach (var part in below)
            if (part is Collider) count++;
        return count;
    }

    internal static void BringUpToDate()
    {
        if (changed[0].Count + changed[1].Count + changed[2].Count + Reweighed.Count == 0) return;
        bool isLevel = changed[1].Count > LevelSize;
        MeshCollider.BuildTrees(changed[1]);
        for (int rank = 0; rank < changed.Length; rank++)
        {
            var parts = changed[rank];
            for (int i = 0; i < parts.Count; i++)
            {
                parts[i].noted = false;
                try { parts[i].Refresh(); }
                catch (Exception e) { Log.Exception(e, parts[i]); }
            }
            parts.Clear();
            if (rank != 1) continue;
            foreach (var solid in Reweighed) solid.UpdateMass();
            Reweighed.Clear();
        }
        if (isLevel) Library.DynamicTree.Optimize(1, 0);                // makes rays up to twice as fast
    }
}
