/*
 * Gives a scene object its script side: properties, a click function and intervals. Each of these
 * stores is made only when something is first put into it, so reading before that yields null,
 * false or the caller's default. Scripts refer to the component through its handle, which points
 * back to it from construction on, while registration with ScriptManager waits for the first
 * frame. Collision and trigger functions live in separate relay components on the same object.
 */
namespace Pellan.Game;

/// <summary>The script component of a scene object: its script properties, its callbacks and its intervals.</summary>
public sealed class SVMObject : Component
{
    ASTVariableList vars;
    SVMIntervalList intervals;
    SVMCallbackList onClickCalls;

    /// <summary>What scripts hold of this object.</summary>
    internal readonly SVMObjectAccessor handle = new();
    /// <summary>Place in the order of registration; 0 before that.</summary>
    internal int registration;

    public SVMObject() => handle.go = this;

    public override void OnFirstFrame() => ScriptManager.Singleton.register(this);

    public ScriptValue getPropertyValue(string name, ScriptThread thread = null) => vars?.getVariableInternal(name, thread);
    public string getPropertyString(string name) => ScriptValue.getStringSafe(getPropertyValue(name), "");
    public int getPropertyInt(string name, int otherwise) => ScriptValue.getIntSafe(getPropertyValue(name), otherwise);
    public float getPropertyFloat(string name, float otherwise) => ScriptValue.getFloatSafe(getPropertyValue(name), otherwise);

    public void setPropertyValue(string name, ScriptValue value)
    {
        // The store is made before the check, since it decides itself whether the name has room.
        // Without room the value is dropped and the caller is not told.
        if ((vars ??= new()).hasRoomFor(name)) vars.setVariableInternal(name, value);
    }

    public void setPropertyValue(string name, string text) => setPropertyValue(name, new ScriptValue(text));
    public void setPropertyValue(string name, float number) => setPropertyValue(name, new ScriptValue(number));

    internal ASTVariableValue findVariable(string name, bool make) =>
        make ? (vars ??= new()).registerVariable(name) : vars?.findVariable(name);

    /// <summary>Adds to a number, or appends the digits to a text.</summary>
    public void addPropertyValueInteger(string name, int n)
    {
        // A missing property counts as the number 0, so adding 5 to it stores 5. Writing the value
        // back is what creates the property in that case.
        var value = getPropertyValue(name) ?? new ScriptValue(0f);
        value.addToValue(n);
        setPropertyValue(name, value);
    }

    /// <summary>
    /// While there is no store, isVariableTrue and isVariableFalse both answer false, so neither
    /// can stand for the negation of the other.
    /// </summary>
    public bool isVariableTrue(string name) => vars?.isVariableTrue(name) ?? false;
    public bool isVariableFalse(string name) => vars?.isVariableFalse(name) ?? false;
    public bool isVariableSet(string name) => vars?.isVariableSet(name) ?? false;
    public bool isVariableIntegerValue(string name, int n) => vars?.isVariableIntegerValue(name, n) ?? false;

    public void setPosition(float x, float y, float z) => Object.Position = new(x, y, z);

    public void setOnClick(string name) => (onClickCalls ??= new()).setSingle(name);
    public void buttonClickHandler() => onClickCalls?.executeAll(Object, null, null);

    /// <summary>
    /// GetOrAdd keeps one relay of each kind on the object, so a second call replaces the function
    /// instead of adding another.
    /// </summary>
    public void setOnCollisionEnter(string name) => Object.GetOrAdd<SVMObject_OnCollisionEnter>().setOnCollisionEnter(name);
    public void setOnCollisionExit(string name) => Object.GetOrAdd<SVMObject_OnCollisionExit>().setOnCollisionExit(name);
    public void setOnTriggerEnter(string name) => Object.GetOrAdd<SVMObject_OnTriggerEnter>().setOnTriggerEnter(name);
    public void setOnTriggerExit(string name) => Object.GetOrAdd<SVMObject_OnTriggerExit>().setOnTriggerExit(name);

    public void setInterval(string fqfn, float delay)
    {
        (intervals ??= new()).setInterval(fqfn, delay);
        // The list exists by now, so a call of runIntervals from the manager finds the new entry.
        ScriptManager.Singleton.withIntervals(this);
    }

    /// <summary>
    /// With a delay of 0.5 and steps of 0.2 a function starts on the first call, then on the third
    /// one after it: 0.3, 0.1, -0.1. The overshoot is not carried over, as the wait begins again at
    /// 0.5.
    /// </summary>
    public void runIntervals(float dt) => intervals?.runIntervals(Object, dt);

    /// <summary>For authors: takes the script components out of a template's whole tree. What stands in a scene keeps them.</summary>
    [EditorAction]
    public void deleteAllSVMObjectBehavioursInThisSceneObjectTree()
    {
        if (Object.Scene != null)
        {
            Log.Warning("Cant do during runtime");
            return;
        }
        // Inactive objects count too. Only SVMObject components are collected; the relays for
        // collisions and triggers are not.
        var all = Object.Root.GetAllBelow<SVMObject>(inactive: true);
        foreach (var x in all) Destroy(x);
        Log.Info($"Removved {all.Count} svm objects");
    }
}
