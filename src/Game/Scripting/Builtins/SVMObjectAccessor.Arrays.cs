using System.Runtime.CompilerServices;

namespace Pellan.Game;

// What can be done with a handle that holds an array. Elements may be absent.
public sealed partial class SVMObjectAccessor
{
    const int ElementsMovedPerWork = 256;

    public SceneObject getArraySceneObject(int i)
    {
        var element = array != null && (uint)i < (uint)array.Count ? array[i] : null;
        return element?.getSceneObject();
    }

    public void setArrayElement(int i, ScriptValue v)
    {
        if (array == null) return;
        if ((uint)i < (uint)array.Count) array[i] = v;
        else Log.Error($"setArrayElement: SVM array index out of range ({i}) while size is {array.Count}");
    }

    public void addToArrayEnd(ScriptValue v) { if (demandArray()) insert(array.Count, v); }
    public void addToArrayFront(ScriptValue v) { if (demandArray()) insert(0, v); }

    /// <summary>Does nothing for a place before the first element or beyond the end.</summary>
    public void insertToArray(int i, ScriptValue v) { if (demandArray() && (uint)i <= (uint)array.Count) insert(i, v); }

    /// <summary>Takes out all that mean the same scene object. For a value that means none, that is all others that mean none.</summary>
    public void removeFromArray(ScriptValue v)
    {
        if (!demandArray() || v == null) return;
        ScriptThread.charge(array.Count);
        var unwanted = v.getSceneObject();
        array.RemoveAll(x => x?.getSceneObject() == unwanted);
    }

    void insert(int i, ScriptValue v)
    {
        ScriptThread.charge((array.Count - i) / ElementsMovedPerWork);
        array.Insert(i, v);
    }

    bool demandArray([CallerMemberName] string operation = "")
    {
        if (array == null) Log.Error($"{operation}: this is not an array");
        return array != null;
    }
}
