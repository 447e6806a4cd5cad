namespace Pellan.Game;

/// <summary>Makes walkers go round a thing for a while, such as the car that they have just left.</summary>
public class ExtraNavObstaclesCarveManager : Published<ExtraNavObstaclesCarveManager>
{
    public static void ensureAllocated()
    {
        if (!Singleton) new SceneObject(nameof(ExtraNavObstaclesCarveManager)).Add<ExtraNavObstaclesCarveManager>();
    }

    /// <summary>A copy of the object's obstacle that cuts into the mesh at once, and is gone after so many seconds.</summary>
    public static void cloneObstacleFor(SceneObject obj, float time)
    {
        var source = obj ? obj.Get<NavObstacle>() : null;
        if (!source) return;
        var o = new SceneObject("TempObstacle") { Position = obj.Position, Rotation = obj.Rotation, LocalScale = obj.WorldScale };
        o.Attach(new NavObstacle
        {
            Shape = source.Shape, Size = source.Size, Center = source.Center,
            Carving = true, TimeToStationary = 0, CarveOnlyStationary = false,
        });
        Destroy(o, time);
    }
}
