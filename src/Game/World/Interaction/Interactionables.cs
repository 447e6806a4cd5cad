using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Everything in the scene that the player can use.
/// In each of his steps it picks the one thing that the use button will act on.
/// </summary>
public class Interactionables : Component
{
    const float ViewCone = 0.7f;            // cosine: things farther off the middle of the view do not count
    const float ReachSquared = 4, ReachOfRay = 1.5f;

    public static Interactionables Singleton;
    /// <summary>What the use button would act on now, or null.</summary>
    public static Interactionable best;
    public static int layer_hitiBox = -1, layer_hitiBoxOfVehiclePassenger = -1, raycastFlags_defaultHitbox;

    public readonly List<Interactionable> active = [];

    public static void cacheLayerIndices()
    {
        layer_hitiBox = Layers.Number("Hitbox");
        layer_hitiBoxOfVehiclePassenger = Layers.Number("HitboxOfVehiclePassenger");
        raycastFlags_defaultHitbox = Layers.Mask("Default", "Hitbox");
    }

    public static void registerInteractionableSafe(Interactionable obj)
    {
        if (!Singleton) Singleton = new SceneObject("InteractionablesManager").Add<Interactionables>();
        Singleton.registerInteractionable(obj);
    }

    public static void removeInteractionableSafe(Interactionable obj)
    {
        if (!Singleton) return;
        if (best == obj) best = null;
        Singleton.removeInteractionable(obj);
    }

    /// <summary>1 when there is something to use, else 0.</summary>
    public static int updateInteractionablesSafe(MovementControllerTarnwick player) =>
        Singleton ? Singleton.updateInteractionables(player) : 0;

    public void registerInteractionable(Interactionable obj)
    {
        if (layer_hitiBox < 0) cacheLayerIndices();
        active.AddUnique(obj);
    }

    public void removeInteractionable(Interactionable obj) => active.Remove(obj);

    public int updateInteractionables(MovementControllerTarnwick player) =>
        CurrentProjectName.usesOnlyWhatIsAimedAt() ? updateInteractionables_raycast(player) : updateInteractionables_noRay(player);

    /// <summary>The nearest thing that the player roughly looks at.</summary>
    public int updateInteractionables_noRay(MovementControllerTarnwick player)
    {
        if (!findEyes(player, out var eye, out var ahead)) return 0;
        float bestScore = ReachSquared;
        best = null;
        foreach (var x in active)
        {
            if (!x.isInteractionableActive() || !x.getSceneObject().Active) continue;
            var way = x.getInteractionablePosition() - eye;
            if (Vector3.Dot(way.Normalized(), ahead) < ViewCone) continue;
            float score = way.LengthSquared() * x.getInteractionableUseDistanceHackMult();
            if (score < bestScore) (best, bestScore) = (x, score);
        }
        return best == null ? 0 : 1;
    }

    /// <summary>The thing in the very middle of the view. From the dead he takes the weapon.</summary>
    public int updateInteractionables_raycast(MovementControllerTarnwick player)
    {
        if (!findEyes(player, out var eye, out var ahead)) return 0;
        best = null;
        if (!Physics.Ray(eye, ahead, out var hit, ReachOfRay, raycastFlags_defaultHitbox)) return 0;
        best = hit.Object.Get<Interactionable>();
        var owner = hit.Object.Layer == layer_hitiBox ? hit.Object.GetAbove<AITargetBase>() : null;
        if (best == null && owner && !owner.bIsAlive) best = owner.getWeapon();
        return best == null ? 0 : 1;
    }

    static bool findEyes(MovementControllerTarnwick player, out Vector3 eye, out Vector3 ahead)
    {
        var camera = player.eyes;
        (eye, ahead) = camera ? (camera.Object.Position, camera.Object.Forward) : default;
        return camera;
    }
}
