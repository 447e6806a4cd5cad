using System.Numerics;

namespace Pellan.Engine;

/// <summary>Keeps copies of templates for another use. Its copies are ordinary objects of the scene: anybody may destroy them.</summary>
public sealed class ObjectPool(SceneObject home)
{
    readonly Dictionary<SceneObject, List<SceneObject>> idle = [];          // by template

    /// <summary>Makes copies until so many lie ready.</summary>
    public void Preload(SceneObject template, int count)
    {
        var ready = IdleOf(template);
        while (ready.Count < count) ready.Add(Copy(template, ready));
    }

    /// <summary>An inactive copy, as its last user left it: set it up, then activate it.</summary>
    public SceneObject Take(SceneObject template, Vector3 position, Quaternion rotation)
    {
        var ready = IdleOf(template);
        SceneObject taken = null;
        while (!taken && ready.Count > 0)
        {
            taken = ready[^1];
            ready.RemoveAt(ready.Count - 1);
        }
        if (!taken) taken = Copy(template, ready);
        taken.SetPose(position, rotation);
        return taken;
    }

    /// <summary>Deactivates a copy and keeps it. Giving it back twice does no harm; what came from no pool is destroyed.</summary>
    public void GiveBack(SceneObject copy)
    {
        if (!copy) return;
        var mark = copy.Get<Pooled>();
        if (!mark) Destroy(copy);
        else if (!mark.Idle.Contains(copy)) mark.Idle.Add(copy);
        copy.SetActive(false);
    }

    List<SceneObject> IdleOf(SceneObject template) => idle.GetValueOrDefault(template) ?? (idle[template] = []);

    SceneObject Copy(SceneObject template, List<SceneObject> ready)
    {
        var copy = template.Clone(home);
        copy.SetActive(false);
        copy.Add<Pooled>().Idle = ready;
        return copy;
    }

    sealed class Pooled : Component
    {
        internal List<SceneObject> Idle;
    }
}
