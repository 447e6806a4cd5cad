namespace Pellan.Engine;

/// <summary>The navigation mesh is made as if the colliders on and below this object were not there: for the leaves of doors.</summary>
public sealed class NavIgnored : Component
{
    public static void PutOn(SceneObject o)
    {
        if (!o.Get<NavIgnored>()) o.Add<NavIgnored>();
    }
}
