using System.Numerics;

namespace Pellan.Game;

// What he sees, and the search for the nearest enemy in view.
public abstract partial class AITargetBaseExt
{
    const int MostRepeats = 4;                  // searches that may keep the enemy without looking at the others
    const float SeeLineTime = 0.25f;

    /// <summary>Metres; the weather may allow less.</summary>
    public float sightDistance = 200;
    /// <summary>Field of view, in degrees.</summary>
    public float fov = 180;
    /// <summary>Within so many metres he notices others even behind his back or a wall.</summary>
    public float enemySenseDistanceWithoutFOV;
    /// <summary>Does not notice things, such as open doors. He still sees enemies.</summary>
    public bool bBlind;
    /// <summary>The layers that block his view.</summary>
    public string[] maskStrings_canSeeRay = ["Default"];
    /// <summary>Logs every look at somebody.</summary>
    public bool bDebugSightPrint;
    /// <summary>Draws every look at somebody.</summary>
    public bool bShowSeeLine;

    float fieldOfViewDot, timeUntilNextFindEnemy;
    int mask_canSeeRay, enemyRepeats;

    static readonly Hit[] hitsOnTheWay = new Hit[32];

    // Of one search.
    Vector3 lookRayStartPos, thisForward, thisPosition;
    float lastSeeDistSquare, sightSquare, enemySenseDistanceWithoutFOVSquare, bestDistSquare;

    public void setFOV(float nf)
    {
        fov = nf;
        recalcFovDot();
    }

    public void recalcFovDot() => fieldOfViewDot = MathF.Cos(fov / 2 * Maths.Radians);
    public void setBlind(bool b) => bBlind = b;
    public void setSightDistance(float v) => sightDistance = v;
    public void setDebugSightPrint(bool b) => bDebugSightPrint = b;

    /// <summary>Comes before any <c>canSee</c>.</summary>
    public void setupVariablesForCanSee()
    {
        (thisForward, thisPosition) = (Object.Forward, Object.Position);
        lookRayStartPos = (tag_head ? tag_head.Position : thisPosition + Vector3.UnitY * 0.5f) + thisForward * 0.1f;
        enemySenseDistanceWithoutFOVSquare = enemySenseDistanceWithoutFOV * enemySenseDistanceWithoutFOV;
        float range = MapWeatherController.Singleton ? Math.Min(sightDistance, MapWeatherController.Singleton.far) : sightDistance;
        sightSquare = range * range;
        bestDistSquare = sightSquare + 10;
    }

    public bool canSee(AITargetBase ai)
    {
        if (ai.bNoTarget || !ai.Object.Active) return false;
        var head = ai.getHeadPosOrOrigin();
        if (!isInRange(head)) return false;
        if (isSensed()) return true;
        bShowSeeLine |= bDebugSightPrint;
        if (!isInFieldOfView(head))
        {
            if (bShowSeeLine) showLook(head, Color.Yellow, $"has view of {ai.Name} outside fov!");
            return false;
        }
        if (isViewBlocked(head, out var hit) && hit.Object != ai.Object)
        {
            var vehicle = hit.Object.GetAbove<BaseVehicle>();
            if (vehicle && (vehicle == ai.curVeh || vehicle.driver == ai)) return true;
            if (bShowSeeLine) showLook(head, Color.Red, $"has view of {ai.Name} blocked by {hit.Object.Name}!");
            return false;
        }
        if (bShowSeeLine) showLook(head, Color.Green, $"can see {ai.Name}!");
        return true;
    }

    /// <summary>A point of a thing.</summary>
    public bool canSee(SceneObject go, Vector3 aiPos)
    {
        if (bBlind || !isInRange(aiPos)) return false;
        if (isSensed()) return true;
        return isInFieldOfView(aiPos) && (!isViewBlocked(aiPos, out var hit) || hit.Object == go);
    }

    /// <summary>Its origin or its middle.</summary>
    public bool canSee(SceneObject go) => canSee(go, go.Position) || canSee(go, BoundsHelper.GetBounds(go).Center);

    /// <summary>The farther from the camera, the less often he looks. Chance keeps a crowd from looking in the same frame.</summary>
    public void doFindEnemyInFOVIfNeeded(float refreshDelayMult)
    {
        timeUntilNextFindEnemy -= Time.Delta;
        if (timeUntilNextFindEnemy > 0) return;
        var camera = Camera.Main;
        timeUntilNextFindEnemy = camera ? searchDelayAt(camera.Object.Position) * refreshDelayMult + Rng.Range(0, 0.25f) : 0.5f;
        findEnemyInFOV();
    }

    /// <summary>When he sees nobody he keeps the enemy that he has.</summary>
    public void findEnemyInFOV()
    {
        setupVariablesForCanSee();
        bool keep = myEnemy && timeSinceSeenEnemy < 1 && enemyRepeats <= MostRepeats && canSee(myEnemy);
        enemyRepeats = keep ? enemyRepeats + 1 : 0;
        var seen = keep ? myEnemy : findNearestVisibleEnemy();
        if (seen)
        {
            timeSinceSeenEnemy = 0;
            setMyEnemy(seen);
            if (myEnemy) rememberWhereEnemyIs(myEnemy);
        }
        updateCanSeeOpenDoorsInternal();
    }

    AITargetBase findNearestVisibleEnemy()
    {
        AITargetBase nearest = null;
        for (int i = 0; i < ai_targets.Count; i++)
        {
            var other = ai_targets[i];
            if (!other || other == this || !other.bIsAlive) continue;
            bool hostile = TeamRelations.isEnemy(team, other) || other == myEnemy && other.isPlayer();
            if (hostile && canSee(other) && lastSeeDistSquare < bestDistSquare) (nearest, bestDistSquare) = (other, lastSeeDistSquare);
        }
        return nearest;
    }

    float searchDelayAt(Vector3 camera) => Vector3.DistanceSquared(camera, Object.Position) switch
    {
        < 20 * 20 => 0.5f,
        < 50 * 50 => 1,
        < 100 * 100 => 1.5f,
        _ => 3,
    };

    bool isInRange(Vector3 point) => (lastSeeDistSquare = Vector3.DistanceSquared(point, thisPosition)) <= bestDistSquare;
    bool isSensed() => lastSeeDistSquare <= enemySenseDistanceWithoutFOVSquare;
    bool isInFieldOfView(Vector3 point) => Vector3.Dot((point - thisPosition).Normalized(), thisForward) >= fieldOfViewDot;

    /// <summary>He looks out of the vehicle in which he sits.</summary>
    bool isViewBlocked(Vector3 point, out Hit hit)
    {
        if (!Physics.Line(lookRayStartPos, point, out hit, mask_canSeeRay)) return false;
        if (!curVeh || !hit.Object.IsBelow(curVeh.Object)) return true;
        var way = point - lookRayStartPos;
        foreach (var each in hitsOnTheWay.AsSpan(0, Physics.RayAll(lookRayStartPos, way, hitsOnTheWay, way.Length(), mask_canSeeRay)))
            if (!(hit = each).Object.IsBelow(curVeh.Object)) return true;
        return false;
    }

    void showLook(Vector3 at, Color color, string result)
    {
        DebugLines.Show(lookRayStartPos, at, color, SeeLineTime);
        if (bDebugSightPrint) Log.Info($"[{Object.Id},{Name}] {result}");
    }
}
