using System.Numerics;

namespace Pellan.Game;

/// <summary>Everything in the scene that the player can use. In each of his steps it picks the one thing that the use button will act on.</summary>
public class Interactionables : Component
{
    const float ViewCone = 0.7f;            // cosine: things farther off the middle of the view do not count
    const float ReachSquared = 4;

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
    public static int updateInteractionablesSafe(MovementControllerTarnwick player) => Singleton ? Singleton.updateInteractionables(player) : 0;

    public void registerInteractionable(Interactionable obj)
    {
        if (layer_hitiBox < 0) cacheLayerIndices();
        active.AddUnique(obj);
    }

    public void removeInteractionable(Interactionable obj) => active.Remove(obj);

    public int updateInteractionables(MovementControllerTarnwick player)
    {
        var camera = player.mainCamera ? player.mainCamera : player.gunCamera;
        if (!camera) return 0;
        var (eye, ahead) = (camera.Object.Position, camera.Object.Forward);
        float bestScore = ReachSquared;
        best = null;
        foreach (var x in active)
        {
            if (!x.isInteractionableActive()) continue;
            var way = x.getInteractionablePosition() - eye;
            if (Vector3.Dot(way.Normalized(), ahead) < ViewCone) continue;
            float score = way.LengthSquared() * x.getInteractionableUseDistanceHackMult();
            if (score < bestScore) (best, bestScore) = (x, score);
        }
        return best == null ? 0 : 1;
    }
}
