using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// The objects whose pose was written, with something solid on or below them. To stand in this list is all that "has moved" means to
/// the physics. A step works off all of it; a query only what it could see, so that a ray at the ground moves nobody's hit boxes.
/// </summary>
static class Moves
{
    struct Move
    {
        public SceneObject Object;
        public int Unseen;          // the layers on which a query would still find it in its old place
        public bool ByFrame;        // and not by a step
    }

    static readonly List<Move> moves = [];
    static readonly List<int> waiting = [];         // the moves with unseen layers
    static int unseen;                              // those of all moves

    public static void Note(SceneObject o)
    {
        if (o.solidLayers == 0) return;
        if (o.move < 0)
        {
            o.move = moves.Count;
            moves.Add(new() { Object = o });
        }
        ref var move = ref CollectionsMarshal.AsSpan(moves)[o.move];
        move.ByFrame = !Time.InPhysicsStep;
        if (Physics.Animating) return;
        if (move.Unseen == 0) waiting.Add(o.move);
        move.Unseen = o.solidLayers;
        unseen |= o.solidLayers;
    }

    /// <summary>From now on the moves of this object and of those above it matter.</summary>
    public static void Watch(SceneObject o)
    {
        for (int layer = 1 << o.Layer; (object)o != null; o = o.Parent) o.solidLayers |= layer;
    }

    public static void ShowToQuery(int layers)
    {
        if ((unseen & layers) == 0) return;
        unseen &= ~layers;
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            ref var move = ref CollectionsMarshal.AsSpan(moves)[waiting[i]];
            if ((move.Unseen & layers) != 0) Tell(move.Object, move, layers, atOnce: true);
            move.Unseen &= ~layers;
            if (move.Unseen != 0) waiting[kept++] = waiting[i];
        }
        CollectionsMarshal.SetCount(waiting, kept);
    }

    public static void HandToStep()
    {
        foreach (var move in moves) Tell(move.Object, move, Layers.All, atOnce: false);
        foreach (var move in moves) move.Object.move = -1;
        moves.Clear();
        waiting.Clear();
        unseen = 0;
    }

    /// <summary>On its way down it also forgets the layers on which nothing stands any longer.</summary>
    static void Tell(SceneObject o, in Move move, int layers, bool atOnce)
    {
        if (!o.Active) return;
        int found = 0;
        for (int i = 0; i < o.Components.Count; i++)
        {
            if (o.Components[i] is not PhysicalPart { IsRunning: true } part) continue;
            found |= 1 << o.Layer;
            part.Moved(move.Object, move.ByFrame, atOnce);
        }
        for (int i = 0; i < o.Children.Count; i++)
        {
            var child = o.Children[i];
            bool hasItsTurn = !atOnce && child.move >= 0;
            if ((child.solidLayers & layers) != 0 && !hasItsTurn) Tell(child, move, layers, atOnce);
            found |= child.solidLayers;
        }
        o.solidLayers = found;
    }
}
