using System.Numerics;

namespace Pellan.Game;

/// <summary>The root of a shop, a hospital or a garage: a scene of its own, joined to the town by pairs of doors.</summary>
public class Interior : Component
{
    const float StaysLongerBy = 30;         // seconds, each than the one before: they do not all leave at once

    /// <summary>So many of its <see cref="Hint_Action"/>s are in use when the player comes in.</summary>
    public int spawnActionPeds = 5;
    public int spawnWalkingPeds = 2;

    /// <summary>The doors on its inside.</summary>
    [NotStored] public List<TriggerInteriorEntrance> myPassages = [];
    [NotStored] public List<Hint_Base> hints = [];
    [NotStored] public List<Hint_Seller> sellers = [];
    [NotStored] public List<Hint_Action> actions = [];
    [NotStored] public List<Hint_Bench> allBenchs = [];
    [NotStored] public List<InteriorWanderNode> wanderNodes = [];
    /// <summary>Who is there for the time of the player's visit.</summary>
    [NotStored] public List<VxThirdPersonAI> peds = [];

    public virtual bool isFakeInteriorForOutside() => false;

    public void onPlayerEntered(MovementControllerTarnwick player)
    {
        foreach (var seller in sellers) seller.spawnSittingPedNow(0);
        actions.Shuffle();
        for (int i = 0; i < Math.Min(spawnActionPeds, actions.Count); i++) actions[i].spawnSittingPedNow(-StaysLongerBy * i);
        wanderNodes.Shuffle();
        foreach (var node in wanderNodes.Take(spawnWalkingPeds)) node.spawnWanderingPedNow();
    }

    public void onPlayerLeave(MovementControllerTarnwick player)
    {
        foreach (var ped in peds)
            if (ped) Destroy(ped.Object);
        peds.Clear();
    }

    public virtual void takeIn(VxThirdPersonAI ped)
    {
        peds.RemoveAll(static x => !x);
        peds.Add(ped);
        ped.currentInterior = this;
    }

    public void forget(Hint_Base hint)
    {
        hints.Remove(hint);
        sellers.Remove(hint as Hint_Seller);
        actions.Remove(hint as Hint_Action);
        allBenchs.Remove(hint as Hint_Bench);
    }

    public InteriorWanderNode getRandomWanderNode() => Rng.Pick(wanderNodes);

    /// <param name="bestDist">Metres; below 0 any distance will do.</param>
    public Hint_Base findNearestBench(Vector3 position, bool bSkipUsed, float bestDist, List<Hint_Base> ignoreList,
        ActionHintType requiredType)
    {
        float limit = bestDist < 0 ? float.MaxValue : bestDist * bestDist;
        Hint_Base nearest = null;
        foreach (var hint in hints)
        {
            if (requiredType != ActionHintType.NotSet && hint.actionType != requiredType) continue;
            if (ignoreList?.Contains(hint) == true || bSkipUsed && hint.user) continue;
            float distance = Vector3.DistanceSquared(hint.Object.Position, position);
            if (distance < limit) (limit, nearest) = (distance, hint);
        }
        return nearest;
    }
}

/// <summary>One of the places between which people walk indoors.</summary>
public class InteriorWanderNode : Component
{
    [NotStored] public Interior myInterior;

    public override void OnCreate()
    {
        myInterior = Object.GetAbove<Interior>();
        if (myInterior) myInterior.wanderNodes.Add(this);
    }

    public override void OnDestroy()
    {
        if (myInterior) myInterior.wanderNodes.Remove(this);
    }

    public void spawnWanderingPedNow()
    {
        var ped = PedsManager.spawnPedAt(Object.Position, Object.Rotation);
        if (!ped) return;
        if (myInterior) myInterior.takeIn(ped);
        ped.registerPedBeh();
    }
}
