namespace Pellan.Game;

/// <summary>A place where one of a team stops on his way, or stays.</summary>
public class CampSpot : Component
{
    public static readonly List<CampSpot> campSpots = [];

    public AI_Team team;
    public bool bDontWaitHere;
    [NotStored] public VxThirdPersonAI user;

    public override void OnCreate() => campSpots.Add(this);
    public override void OnDestroy() => campSpots.Remove(this);

    /// <summary>Taken or not.</summary>
    public static CampSpot getRandom_ignoreUsersField() => campSpots.Count > 0 ? campSpots[Rng.Range(0, campSpots.Count)] : null;
}
