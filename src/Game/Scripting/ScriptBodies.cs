using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The bodies that scripts have made. Some hundred in one place would take the physics seconds, so those that are put into too many others
/// stay where they are. Scripts often make things first and place them afterwards: it is the next step that counts.
/// </summary>
sealed class ScriptBodies
{
    /// <summary>A body, and how the last step has found it.</summary>
    sealed class Known(Body body)
    {
        /// <summary>Metres by which a push may take it further than its speed.</summary>
        const float Push = 0.02f;

        public readonly Body body = body;
        Vector3 at, scale;
        float speed;

        /// <summary>Whether somebody has put it where it stands: it has just been made, has grown, or did not get there by itself.</summary>
        public bool hasBeenPut()
        {
            var o = body.Object;
            var (from, size, before) = (at, scale, speed);
            (at, scale, speed) = (o.Position, o.WorldScale, body.Velocity.Length());
            return !body.Kinematic && (scale != size || (at - from).Length() > (before + speed) * Time.Step + Push);
        }
    }

    readonly List<Body> added = [];
    readonly List<Known> known = [], put = [];
    readonly HashSet<Body> seen = [];
    readonly List<Collider> colliders = [], solids = [];
    readonly Dictionary<Vector3, List<Collider>> heaps = [];
    bool hasTold, hasToldOfHeap;

    public void add(SceneObject made)
    {
        made.GetAllBelow(added, inactive: true);
        made.GetAllBelow(solids, inactive: true);
    }

    /// <summary>What has no body stays solid only if few stand in its place: each new one is compared with them all.</summary>
    public void thinHeaps()
    {
        foreach (var solid in solids)
        {
            if (!solid || !solid.IsRunning || solid.Body) continue;
            var place = placeOf(solid);
            if (!heaps.TryGetValue(place, out var heap)) heaps[place] = heap = [];
            if (heap.Count >= ScriptLimits.SolidsInOnePlace) heap.RemoveAll(x => !x || placeOf(x) != place);
            if (heap.Count < ScriptLimits.SolidsInOnePlace) heap.Add(solid);
            else leaveOut(solid);
        }
        solids.Clear();
    }

    static Vector3 placeOf(Collider solid) => Vector3.Round(solid.Bounds.Center);

    void leaveOut(Collider solid)
    {
        solid.Enabled = false;
        if (!hasToldOfHeap) Log.Error($"Script: only {ScriptLimits.SolidsInOnePlace} things in one place are solid: {solid.Object.Name}");
        hasToldOfHeap = true;
    }

    public void stopCrowds()
    {
        known.RemoveAll(static x => !x.body);
        if (added.Count > 0) seen.RemoveWhere(static x => !x);
        foreach (var body in added)
            if (body && !body.Kinematic && seen.Add(body)) known.Add(new(body));
        added.Clear();
        put.Clear();
        foreach (var x in known)
            if (x.hasBeenPut()) put.Add(x);
        if (put.Count == 0 || known.Count <= ScriptLimits.BodiesInOnePlace) return;

        var boxes = known.ConvertAll(x => boxOf(x.body));
        foreach (var x in put)
            if (isCrowded(boxes, boxOf(x.body))) hold(x.body);
    }

    void hold(Body body)
    {
        body.Kinematic = true;
        if (!hasTold) Log.Error($"Script: bodies that stand in more than {ScriptLimits.BodiesInOnePlace} others do not move: {body.Name}");
        hasTold = true;
    }

    Bounds boxOf(Body body)
    {
        colliders.Clear();
        body.Object.GetAllBelow(colliders, inactive: false);
        var all = new Bounds(body.Object.Position, body.Object.Position);
        foreach (var x in colliders) all = all.With(x.Bounds);
        return all;
    }

    static bool isCrowded(List<Bounds> boxes, Bounds own)
    {
        int neighbours = -1;            // it meets itself, too
        for (int i = 0; i < boxes.Count && neighbours <= ScriptLimits.BodiesInOnePlace; i++)
            if (own.Touches(boxes[i])) neighbours++;
        return neighbours > ScriptLimits.BodiesInOnePlace;
    }
}
