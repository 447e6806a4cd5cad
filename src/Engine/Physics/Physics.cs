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
    const int LevelSize = 500;          // fewer colliders are found quickly in any order

    internal static readonly PhysicsWorld Library = NewWorld();
    internal static readonly Dictionary<ulong, Collider> ByShape = [];
    internal static readonly List<Solid> Followers = [], Reweighed = [];
    /// <summary>The free solids that are awake or were disturbed. No step looks at the others, so sleepers cost nothing here.</summary>
    internal static readonly List<Solid> Stirring = [];

    static readonly List<PhysicalPart>[] changed = [[], [], []];        // by rank
    static readonly List<PhysicalPart> below = [];
    static int sortedShapes;

    /// <summary>How many rigid things there are, colliders without a body included.</summary>
    public static int Solids { get; internal set; }

    /// <summary>
    /// Set while navigation and animation move hundreds of bones: their colliders arrive with the next step, not the next query.
    /// </summary>
    internal static bool Animating;

    static PhysicsWorld NewWorld()
    {
        var world = new PhysicsWorld { SubstepCount = Substeps, SolveMode = SolveMode.Deterministic, BroadPhaseFilter = new PairRules() };
        world.DynamicTree.Filter = NearPairs.MayMeet;
        world.DynamicTree.EnableAutomaticOptimization = false;          // or overlaps come in another order in each run
        world.PreSubStep += Chassis.BeforeSubstep;
        world.PostSubStep += Reports.AfterSubstep;
        world.PostSubStep += Joint.AfterSubstep;
        return world;
    }

    internal static void Step()
    {
        Bullets.ReleaseLanded();
        WorkInChanges();
        Moves.HandToStep();
        WorkInChanges();                // colliders that have begun to move within their bodies

        for (int i = Followers.Count - 1; i >= 0; i--)
            if (!Followers[i].Depart()) Followers.RemoveAt(i);
        FindAwake();
        Stirring.RemoveAll(static solid => !solid.Prepare());
        Chassis.FindGround();
        Reports.Prepare();

        try
        {
            NearPairs.Meet();
            Library.Step(Time.Step, multiThread: false);
        }
        catch (Exception e) { Log.Exception(e, null); }

        foreach (var solid in Followers) solid.Arrive();
        Joint.AfterStep();
        FindAwake();
        foreach (var solid in Stirring) solid.Finish();
        foreach (var solid in Stirring)
            if (solid.Rigid.IsActive) solid.Write();

        Bullets.Step();
        Reports.Tell();
    }

    static void FindAwake()
    {
        foreach (var rigid in Library.RigidBodies.Active) (rigid.Tag as Solid)?.Stir();
    }

    /// <summary>Notes that something must be looked at before the next query or step.</summary>
    internal static void Changed(PhysicalPart part)
    {
        if (part.noted) return;
        part.noted = true;
        changed[part.Rank].Add(part);
    }

    /// <summary>A body came or went, or a scale changed: what stands on this object and below may be another thing now.</summary>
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

    /// <summary>Before a query: all that it can see on these layers is where its object is.</summary>
    internal static void BringUpToDate(int layers = Layers.All)
    {
        WorkInChanges();
        Moves.ShowToQuery(layers);
        WorkInChanges();
    }

    static void WorkInChanges()
    {
        if (changed[0].Count + changed[1].Count + changed[2].Count + Reweighed.Count == 0) return;
        MeshCollider.BuildTrees(changed[1]);
        sortedShapes = Math.Min(sortedShapes, ByShape.Count);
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
        SortTreeIfGrown();
    }

    /// <summary>Makes rays up to twice as fast, and takes as long as adding all anew: only when the world has doubled.</summary>
    static void SortTreeIfGrown()
    {
        if (ByShape.Count - sortedShapes <= Math.Max(LevelSize, sortedShapes)) return;
        sortedShapes = ByShape.Count;
        Library.DynamicTree.Optimize(1, 0);
    }
}
