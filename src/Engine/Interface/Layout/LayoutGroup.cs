using System.Numerics;

namespace Pellan.Engine;

/// <summary>Arranges the children of its element. Inactive ones take no place.</summary>
public abstract class LayoutGroup : UiComponent, IHasContentSize
{
    Vector4 padding;
    bool arranged;

    /// <summary>Space along the rims: left, bottom, right, top.</summary>
    [Stored] public Vector4 Padding { get => padding; set => Set(ref padding, value); }

    float IHasContentSize.ContentWidth => WidthOfChildren() + padding.X + padding.Z;
    float IHasContentSize.ContentHeight(float width) => HeightOfChildren(width - padding.X - padding.Z) + padding.Y + padding.W;

    public override void OnEnable()
    {
        if (arranged) return;
        arranged = true;            // the children may have settled without it
        Invalidate();
    }

    /// <summary>Children have come, gone or changed their wishes.</summary>
    internal void Invalidate()
    {
        if (arranged)
        {
            arranged = false;
            var children = Object.Children;
            for (int i = 0; i < children.Count; i++)
                if (children[i].UiRect) children[i].UiRect.Unsettle();
        }
        UiRect.ContentChanged();
    }

    /// <summary>The own size has changed; the children are unsettled already.</summary>
    internal void Forget() => arranged = false;

    internal void Arrange()
    {
        if (arranged || !Enabled) return;
        arranged = true;
        var size = UiRect.Size;
        Arrange(new Rect(padding.X, padding.Y, size.X - padding.X - padding.Z, size.Y - padding.Y - padding.W), size);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Invalidate();
        UiRect.Redraw();
    }

    /// <summary>The children that are switched on, for foreach.</summary>
    private protected Walk Members => new(Object.Children);

    private protected abstract float WidthOfChildren();
    private protected abstract float HeightOfChildren(float width);
    /// <summary>Puts the children into the inner area; the whole size is what their anchors refer to.</summary>
    private protected abstract void Arrange(Rect inner, Vector2 whole);

    private protected struct Walk(IReadOnlyList<SceneObject> children)
    {
        int next;

        public UiRect Current { get; private set; }
        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            while (next < children.Count)
            {
                var child = children[next++];
                if (!child.ActiveSelf || !child.UiRect) continue;
                Current = child.UiRect;
                return true;
            }
            return false;
        }
    }
}
