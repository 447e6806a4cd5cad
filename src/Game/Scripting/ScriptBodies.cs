using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The bodies that scripts have made. Some hundred in one place would take the physics seconds, so those that stand in too many others
/// stay where they are. Scripts often make things first and place them afterwards: it is the next step that counts.
/// </summary>
sealed class ScriptBodies
{
    const int MostNeighbours = 30;

    /// <summary>How far it reaches to both sides of its origin, as it stood when it came.</summary>
    readonly record struct Known(Body body, Vector3 min, Vector3 max)
    {
        public Bounds box => new(body.Object.Position + min, body.Object.Position + max);
    }

    readonly List<Body> added = [];
    readonly List<Known> known = [];
    readonly HashSet<Body> seen = [];

    public void add(SceneObject made) => made.GetAllBelow(added, inactive: true);

    public void stopCrowds()
    {
        if (added.Count == 0) return;
        known.RemoveAll(static x => !x.body);
        seen.RemoveWhere(static x => !x);
        int first = known.Count;
        foreach (var body in added)
            if (body && !body.Kinematic && seen.Add(body)) known.Add(measure(body));
        added.Clear();
        if (known.Count <= MostNeighbours) return;

        var boxes = known.ConvertAll(static x => x.box);
        int held = 0;
        for (int i = first; i < known.Count; i++)
            if (isCrowded(boxes, i)) (known[i].body.Kinematic, held) = (true, held + 1);
        if (held > 0) Log.Error($"Script: {held} bodies stand in more than {MostNeighbours} others each, and do not move");
    }

    static Known measure(Body body)
    {
        var (all, at) = (Bounds.Empty, body.Object.Position);
        foreach (var x in body.Object.GetAllBelow<Collider>(inactive: false)) all = all.With(x.Bounds);
        return all.IsEmpty ? new(body, default, default) : new(body, all.Min - at, all.Max - at);
    }

    static bool isCrowded(List<Bounds> boxes, int own)
    {
        int neighbours = -1;            // it meets itself, too
        for (int i = 0; i < boxes.Count && neighbours <= MostNeighbours; i++)
            if (boxes[own].Touches(boxes[i])) neighbours++;
        return neighbours > MostNeighbours;
    }
}
