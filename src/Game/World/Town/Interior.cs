namespace Pellan.Game;

/// <summary>The root of a shop, a hospital or a garage: a scene of its own, joined to the town by pairs of doors.</summary>
public class Interior : Component
{
    /// <summary>The doors on its inside.</summary>
    [NotStored] public List<TriggerInteriorEntrance> myPassages = [];
    /// <summary>Who is there for the time of the player's visit.</summary>
    [NotStored] public List<VxThirdPersonAI> peds = [];

    public virtual bool isFakeInteriorForOutside() => false;

    public void onPlayerLeave(MovementControllerTarnwick player)
    {
        foreach (var ped in peds)
            if (ped) Destroy(ped.Object);
        peds.Clear();
    }
}
