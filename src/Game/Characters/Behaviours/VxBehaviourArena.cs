namespace Pellan.Game;

/// <summary>
/// A fighter of the arena never stands still: he runs from bonus to bonus and shoots on the way.
/// A bonus does him no good; he only takes it from the player.
/// </summary>
public class VxBehaviourArena : VxBehaviourBase
{
    public Pickup pui;
    /// <summary>Where he runs while there is no bonus anywhere.</summary>
    public SceneObject otherDest;

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override bool isArena() => true;

    public override bool updateBehaviour()
    {
        if (!ai.nma.Enabled) return false;
        ai.bRunning = true;
        ai.keepApart();
        if (!pui) pui = Pickup.getRandomPickupInstance();
        if (pui) fetchBonus();
        else roam();
        if (ai.myEnemy) doSimpleAimAndShoot();
        return false;
    }

    void fetchBonus()
    {
        if (!runTo(pui.Object)) return;
        Destroy(pui.Object);
        (pui, otherDest) = (null, null);
    }

    void roam()
    {
        if (!otherDest) otherDest = ItemPickupRandomSpawner.getRandomSpawnGO();
        if (otherDest && runTo(otherDest)) otherDest = null;
    }

    /// <summary>True once he is there.</summary>
    bool runTo(SceneObject goal)
    {
        ai.SetDestinationSafe(goal.Position);
        return ai.hasAgentReachedTarget();
    }
}
