namespace Pellan.Engine;

/// <summary>A component of the interface: it brings the rectangle that it lives in.</summary>
public abstract class UiComponent : Component
{
    public UiRect UiRect => Object.UiRect;

    internal override void Attached()
    {
        if (UiRect) UiRect.FindParts();
        else Object.AttachQuietly(new UiRect());
    }

    internal override void Remove()
    {
        if (!this) return;
        base.Remove();
        if (UiRect) UiRect.FindParts();
    }
}
