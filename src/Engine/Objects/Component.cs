using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// A piece of behaviour or appearance on a scene object. Derived classes override the life-cycle methods that they need;
/// only those are called.
/// </summary>
public abstract class Component : EngineObject
{
    // Inside OnCreate; OnCreate begun; between OnEnable and OnDisable; waits for OnFirstFrame; had it; OnDestroy begun.
    internal bool creating, created, running, waiting, started, ended;
    bool enabled = true;

    /// <summary>The scene object that this component belongs to.</summary>
    public SceneObject Object { get; internal set; }

    public sealed override string Name
    {
        get => (object)Object == null ? GetType().Name : Object.Name;
        set => Object.Name = value;
    }

    [Stored]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (created) LifeCycle.Refresh(this);
        }
    }

    /// <summary>Enabled, on an active object and not removed.</summary>
    public bool IsRunning => running;

    /// <summary>After the authored fields were set from data, also on templates.</summary>
    public virtual void OnDataApplied() { }
    /// <summary>Once, inside the call that first makes this part of an active object.</summary>
    public virtual void OnCreate() { }
    public virtual void OnEnable() { }
    /// <summary>Once, at the start of the next frame, before its physics steps.</summary>
    public virtual void OnFirstFrame() { }
    public virtual void OnPhysicsStep() { }
    public virtual void OnFrame() { }
    public virtual void OnLateFrame() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }

    /// <summary>From the animator beside it: how its clips would move and turn the object in the world. Nobody else applies that.</summary>
    public virtual void OnRootMotion(Vector3 move, Quaternion turn) { }

    // From the physics, after each step: to all components of the body's object, or of the collider's when it has no body.
    // An end always follows a begin.
    public virtual void OnContactBegin(Contact contact) { }
    public virtual void OnContactStay(Contact contact) { }
    public virtual void OnContactEnd(Contact contact) { }

    // To all components of the collider's object and, when it is another one, of its body's. Both sides are told.
    public virtual void OnTriggerBegin(Collider other) { }
    public virtual void OnTriggerStay(Collider other) { }
    public virtual void OnTriggerEnd(Collider other) { }

    // For the engine's own components, whose inner state hangs on the place, the layer or the ancestors of their object.
    internal virtual void Attached() { }
    internal virtual bool WatchesPose => false;
    internal virtual void PoseChanged() { }
    internal virtual void LayerChanged() { }
    internal virtual void AncestorsChanged() { }
    /// <summary>Its scene has closed, and somebody's scratch list may still hold it: what was made for that scene must go.</summary>
    internal virtual void Unload() { }

    public T Get<T>() where T : class => Object.Get<T>();
    public T Add<T>() where T : Component, new() => Object.Add<T>();

    /// <summary>
    /// A copy below this object, for what fills a scene with them. Null when that would have no end or fill the memory, which is
    /// reported once.
    /// </summary>
    public SceneObject PutCopy(SceneObject template, Vector3 position, Quaternion rotation)
    {
        if (!ObjectLimits.AllowCopy(this, template)) return null;
        var copy = template.Clone(position, rotation, Object);
        copy.Maker = this;
        return copy;
    }

    /// <summary>
    /// Calls the action in the first frame at or after so many seconds of game time, never in this one. Dropped when this
    /// component is destroyed.
    /// </summary>
    public void After(float seconds, Action action) => DelayedCalls.Add(this, seconds, action);

    /// <summary>Takes back all delayed calls of this action.</summary>
    public void Cancel(Action action) => DelayedCalls.Cancel(this, action);

    /// <summary>Runs steps: the first at once, the next after each wait. Ends with this component.</summary>
    public Routine Run(IEnumerator<Wait> steps, bool onlyWhileActive = false) => Routines.Start(this, steps, onlyWhileActive);

    internal override void Remove()
    {
        if (gone) return;
        LifeCycle.End(this);
        gone = true;
        if ((object)Object != null) Object.Detach(this);
    }
}
