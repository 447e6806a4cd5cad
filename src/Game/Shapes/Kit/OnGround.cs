namespace Pellan.Game;

/// <summary>The y of this object's children counts from the terrain below each of them.</summary>
public class OnGround : Component
{
    readonly HashSet<SceneObject> settled = [];

    public override void OnCreate()
    {
        var terrain = Terrain.Around(Object);
        if (!terrain) return;
        foreach (var child in Object.Children) settle(child, terrain);
    }

    /// <summary>Puts down ahead of time what carries an object, for those that shape the ground by where they stand.</summary>
    public static void settleEarly(SceneObject o, Terrain terrain)
    {
        if (!o.Parent) return;
        settleEarly(o.Parent, terrain);
        if (o.Parent.Get<OnGround>() is var group && group) group.settle(o, terrain);
    }

    void settle(SceneObject child, Terrain terrain)
    {
        if (settled.Add(child)) child.Position = child.Position with { Y = terrain.HeightAt(child.Position) + child.LocalPosition.Y };
    }
}
