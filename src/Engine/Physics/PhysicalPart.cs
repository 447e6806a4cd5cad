using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// What the physical world is made of: bodies, colliders, joints. Changes are only noted, and worked in together
/// before the next query or physics step looks at the world.
/// </summary>
public abstract class PhysicalPart : Component
{
    internal bool noted;

    /// <summary>Bodies come first, their colliders next, what joins bodies last.</summary>
    internal abstract int Rank { get; }

    /// <summary>Brings its side in the physical world in line with what it is now.</summary>
    internal abstract void Refresh();

    /// <summary>Its object, or one above it, was moved. A query must find it there at once; a step takes it there.</summary>
    internal virtual void Moved(SceneObject moved, bool byFrame, bool atOnce) { }

    public override void OnEnable() => Physics.Changed(this);
    internal override void AncestorsChanged() => Physics.Changed(this);

    /// <summary>False, with an error, for a number that nothing could be computed with.</summary>
    private protected bool Takes(float value, string what) => Takes(new Vector3(value), what);
    private protected bool Takes(Vector3 value, string what) => Object ? Object.Takes(value, what) : SceneObject.IsMeasurable(value);

    /// <summary>Writes a field unless the value is the same or cannot be taken. True when it has changed.</summary>
    private protected bool Change<T>(ref T field, T value, string what)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        if (value is float number && !Takes(number, what) || value is Vector3 vector && !Takes(vector, what)) return false;
        field = value;
        return true;
    }
}
