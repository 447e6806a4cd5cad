/*
 * Feeds soldiers into one trench of the front line. It lists itself with FrontlineGameManager for
 * as long as it exists, gathers its camps, spawn points and triggers in its first frame, and then
 * idles until bStarted is set. From then on OnFrame counts down to the next tick, which may send a
 * wave of chargers, tries to fill one camp and sets the following delay. Both kinds of soldier
 * come from makeSoldier, whose running total slows the ticks down. disableByTrigger ends all this
 * for good.
 */
namespace Pellan.Game;

/// <summary>
/// A trench that the player has to take. Once he is near, it sends defenders to its empty camps and chargers at him, until he stands
/// in it. Its camps, spawn points and two triggers are below it.
/// </summary>
public class FrontLineArea : Component
{
    /// <summary>
    /// The first wave is due after 5 seconds of ticks, the second 10 after that, the third 15 after
    /// that.
    /// </summary>
    const float ChargerInterval = 5;            // seconds; each wave waits so much longer than the last
    const int MostAliveForChargers = 7;

    public AITemplateList pfbList;
    /// <summary>Defenders who are there from the beginning.</summary>
    public int prespawnCount;

    [NotStored] public bool bStarted, disabledByTrigger;
    [NotStored] public List<FrontLineCamp> camps = [];
    [NotStored] public List<FrontLineSpawn> spawns = [];
    /// <summary>
    /// Defenders and chargers together, the early ones included; deaths do not lower it. With 6
    /// camps the ticks are 1 second apart up to 5 soldiers, 5 seconds from 6 to 23 and 10 from 24
    /// on, plus 5 with more than 10 alive or 10 with more than 15.
    /// </summary>
    [NotStored] public int totalSpawnedSoldiers;

    /// <summary>
    /// timeSinceTick gathers the real time between two ticks, so that the chargers' countdown loses
    /// just as much however long the delay was.
    /// </summary>
    float delayUntilNextUpdate = 1, timeSinceTick;
    float curChargersDelay = ChargerInterval, remChargersDelay = ChargerInterval;
    bool bWasStarted;

    public override void OnCreate() => FrontlineGameManager.frontlines.Add(this);
    public override void OnDestroy() => FrontlineGameManager.frontlines.Remove(this);

    public override void OnFirstFrame()
    {
        // Has to come before the early defenders: without the two lists there is neither a camp
        // nor a spawn point for them.
        cacheCampsAndSpawns();
        // A trigger that is already tied to an area keeps it.
        foreach (var trigger in Object.GetAllBelow<TriggerFrontlineReached>(inactive: false))
            if (!trigger.fla) trigger.fla = this;
        foreach (var trigger in Object.GetAllBelow<TriggerFrontlineSpawn>(inactive: false))
            if (!trigger.fla) trigger.fla = this;
        // The player's view does not matter for these. Once the camps are full, the remaining
        // calls do nothing.
        for (int i = 0; i < prespawnCount; i++) spawnNextDefender(false);
    }

    public override void OnFrame()
    {
        // All countdowns stand still here, so a pause does not bring the next wave nearer.
        if (disabledByTrigger || !bStarted || PauseState.bPaused) return;
        timeSinceTick += Time.Delta;
        if (delayUntilNextUpdate > 0) delayUntilNextUpdate -= Time.Delta;
        else tick();
    }

    public void cacheCampsAndSpawns()
    {
        camps = Object.GetAllBelow<FrontLineCamp>(inactive: false);
        spawns = Object.GetAllBelow<FrontLineSpawn>(inactive: false);
    }

    public FrontLineCamp findEmptyCamp() => camps.Find(static camp => !camp.user);

    public FrontLineCamp findEmptyCamp_withinPlayerLook() =>
        camps.Find(static camp => !camp.user && MovementControllerTarnwick.isWithinPlayerZFarSafe(camp.Object.Position));

    public FrontLineSpawn findRandomSpawn() => Rng.Pick(HiddenPlaces.among(spawns));

    public void spawnNextDefender(bool mustRequirePlayerZFar)
    {
        var camp = mustRequirePlayerZFar ? findEmptyCamp_withinPlayerLook() : findEmptyCamp();
        // The camp is sought first, so that no soldier is made, or counted, without a place to go.
        var defender = camp ? makeSoldier() : null;
        if (!defender) return;
        defender.addBehaviour(new VxBehaviourFrontline { target = camp });
        // Taken at once, while he is still on his way; otherwise the next defender would be sent
        // to the same camp.
        camp.user = defender;
    }

    public void spawnChargerAtPlayer()
    {
        var charger = makeSoldier();
        if (charger) charger.alertAboutPlayer();
    }

    public void onStartDetected() => sendChargers(2);

    /// <summary>The trench is taken. Those who are in it stay.</summary>
    public void disableByTrigger(TriggerFrontlineReached trg, MovementControllerTarnwick pl)
    {
        if (disabledByTrigger) return;
        Log.Info($"FrontLineArea::disableByTrigger: disabled by player at {pl.Object.Position}");
        // Set before the manager hears of it, so a further call ends at the check above and the
        // manager is told once.
        disabledByTrigger = true;
        FrontlineGameManager.onFrontlineDisabled(this);
    }

    void tick()
    {
        if (!bWasStarted) onStartDetected();
        bWasStarted = true;
        int alive = AITargetBase.countAlive();
        // With more than 7 alive the subtraction is skipped, and the time of that tick is lost to
        // the countdown: a crowded field holds the next wave back.
        if (alive <= MostAliveForChargers && (remChargersDelay -= timeSinceTick) < 0)
        {
            remChargersDelay = curChargersDelay += ChargerInterval;
            // From none to three, so a wave that is due may stay away and still lengthen the wait
            // for the next.
            sendChargers(Rng.Range(0, 4));
        }
        (delayUntilNextUpdate, timeSinceTick) = (nextDelay(alive), 0);
        spawnNextDefender(true);
    }

    /// <summary>The reserves run low, and a crowded field gets them later still.</summary>
    float nextDelay(int alive) => (totalSpawnedSoldiers < camps.Count ? 1 : totalSpawnedSoldiers < 4 * camps.Count ? 5 : 10)
        + (alive > 15 ? 10 : alive > 10 ? 5 : 0);

    void sendChargers(int count)
    {
        for (int i = 0; i < count; i++) spawnChargerAtPlayer();
    }

    VxThirdPersonAI makeSoldier()
    {
        // Gives null when there is no spawn point, no list or no soldier from it; both callers
        // check for that.
        var point = findRandomSpawn();
        var made = point && pfbList ? pfbList.getRandomInstanceAt(point.Object) : null;
        if (made) totalSpawnedSoldiers++;
        return made;
    }
}
