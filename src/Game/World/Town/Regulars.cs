using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// People the town besides the few walkers who come out of the fog, and whom a player on the move leaves behind: one at each hint below
/// it, and one who strolls from each node. They are there when he nears their places, and go in the fog.
/// </summary>
public class Regulars : Component
{
    const float Pause = 0.1f, Stay = 3600;              // seconds
    const float Leap = 15;                              // metres
    const int FirstGoal = 7;                            // nodes away

    readonly List<Place> places = [];
    Vector3 wasAt;
    float pauseLeft;

    public override void OnFirstFrame()
    {
        places.AddRange(Object.GetAllBelow<Hint_Base>(inactive: false).Select(x => new Place(x)));
        places.AddRange(Object.GetAllBelow<PedNode>(inactive: false).Select(x => new Place(x)));
    }

    /// <summary>They come one at a time, so that no frame is long. After a leap of the player all places are filled anew.</summary>
    public override void OnFrame()
    {
        if (!MovementControllerTarnwick.Singleton || MapDef.isPlayerUnplacedSafe()) return;
        var here = MovementControllerTarnwick.getPositionSafe();
        bool leapt = Vector3.Distance(here, wasAt) > Leap;
        wasAt = here;
        Place next = null;
        foreach (var place in places)
        {
            bool isBeyond = (place.mark.Object.Position - here).Flat().Length() > Fog.End;
            place.isDue |= leapt || isBeyond;
            if (place.isDue && !isBeyond) next = place;
        }
        if ((pauseLeft -= Time.Delta) > 0 || next == null) return;
        (pauseLeft, next.isDue) = (Pause, false);
        if (!next.person) next.person = call(next.mark);
    }

    static VxThirdPersonAI call(Component mark)
    {
        if (mark is Hint_Base { user: var other } && other) return null;
        var person = PedsManager.spawnPedAt(mark.Object.Position, mark.Object.Rotation);
        if (!person) return null;
        if (mark is Hint_Base hint) hint.setupSittingPedNow(person, -Stay);
        else person.addBehaviourPed(false).setPedTarget(furtherOn((PedNode)mark).Object);
        return person;
    }

    /// <summary>A way across the town would take long to find, and the player is gone before he has walked it.</summary>
    static PedNode furtherOn(PedNode from)
    {
        var (before, node) = (from, from);
        for (int i = 0; i < FirstGoal && node.connectedTo.FindAll(x => x != before) is { Count: > 0 } ways; i++)
            (before, node) = (node, ways[Rng.Range(0, ways.Count)]);
        return node;
    }

    sealed class Place(Component mark)
    {
        public readonly Component mark = mark;
        public VxThirdPersonAI person;
        /// <summary>Somebody comes as soon as the player does. Who was chased away is not replaced before his eyes.</summary>
        public bool isDue = true;
    }
}
