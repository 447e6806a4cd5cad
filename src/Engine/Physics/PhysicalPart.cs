namespace Pellan.Engine;

/// <summary>
/// What the physical world is made of: bodies, colliders, joints. Changes are only noted, and worked in together
/// before the next query or physics step looks at the world.
/// </summary>
public abstract class PhysicalPart : Component
{
    internal bool noted, notedForStep;
    internal bool movedByStep;              // and not by a frame

    /// <summary>Bodies come first, their colliders next, what joins bodies last.</summary>
    internal abstract int Rank { get; }

    /// <summary>Brings its side in the physical world in line with what it is now.</summary>
    internal abstract void Refresh();

    public override void OnEnable() => Physics.Changed(this);
    internal override void AncestorsChanged() => Physics.Changed(this);
}
