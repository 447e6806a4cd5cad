using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>
/// Whatever can cease to exist while somebody still holds a reference: scene objects, components, meshes, materials, sounds.
/// A destroyed one equals null. The analyzer of this repository reports the C# forms that would see the raw reference.
/// </summary>
public abstract class EngineObject
{
    internal bool gone;
    internal int indexPlace;            // where it stands in its list of the ObjectIndex
    internal EngineObject copy;         // its twin, while a tree that holds it is being copied
    internal DataNode source;           // where it, or what it is a copy of, was written

    public virtual string Name { get; set; } = "";

    public static implicit operator bool(EngineObject x) => x is not null && !x.gone;

    public static bool operator ==(EngineObject a, EngineObject b) => ReferenceEquals(a, b) || !a && !b;

    public static bool operator !=(EngineObject a, EngineObject b) => !(a == b);

    // By identity, also after destruction: lists and dictionaries must be able to drop dead entries.
    public sealed override bool Equals(object other) => ReferenceEquals(this, other);
    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>Says in the log what its author did wrong, with file and line when it comes from one.</summary>
    public void Report(string fault)
    {
        if (source != null) source.Report(fault);
        else Log.Error($"{this}: {fault}");
    }

    /// <summary>Whether its file names this field. If that is null all the same, the reader has reported why.</summary>
    public bool IsWritten(string field) => source?[field] is { IsNull: false };

    /// <summary>Carries out the removal: callbacks, detaching, native resources. Runs once.</summary>
    internal virtual void Remove() => gone = true;
}
