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

    public virtual string Name { get; set; } = "";

    public static implicit operator bool(EngineObject x) => x is not null && !x.gone;

    public static bool operator ==(EngineObject a, EngineObject b) => ReferenceEquals(a, b) || !a && !b;

    public static bool operator !=(EngineObject a, EngineObject b) => !(a == b);

    // By identity, also after destruction: lists and dictionaries must be able to drop dead entries.
    public sealed override bool Equals(object other) => ReferenceEquals(this, other);
    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>Carries out the removal: callbacks, detaching, native resources. Runs once.</summary>
    internal virtual void Remove() => gone = true;
}
