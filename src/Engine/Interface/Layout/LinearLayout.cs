using System.Numerics;

namespace Pellan.Engine;

/// <summary>One child after the other. Each gets the size it asks for; what is left over goes to flexible ones.</summary>
public abstract class LinearLayout : LayoutGroup
{
    float spacing;
    bool stretch = true;
    TextAlignment alignment;

    [Stored] public float Spacing { get => spacing; set => Set(ref spacing, value); }
    /// <summary>Across the row, children fill the whole space. Otherwise they keep their size.</summary>
    [Stored] public bool Stretch { get => stretch; set => Set(ref stretch, value); }
    /// <summary>Where the children stand when they do not fill the space.</summary>
    [Stored] public TextAlignment Alignment { get => alignment; set => Set(ref alignment, value); }

    private protected abstract bool Vertical { get; }

    private protected override float WidthOfChildren()
    {
        float sum = 0, widest = 0, gap = 0;
        foreach (var child in Members)
        {
            sum += gap + child.PreferredWidth;
            widest = Math.Max(widest, child.PreferredWidth);
            gap = spacing;
        }
        return Vertical ? widest : sum;
    }

    private protected override float HeightOfChildren(float width)
    {
        var row = Vertical ? default : Measure(width, width);
        float sum = 0, highest = 0, gap = 0;
        foreach (var child in Members)
        {
            float height = child.PreferredHeight(Vertical ? WidthAcross(child, width) : row.LengthOf(child, false, 0));
            sum += gap + height;
            highest = Math.Max(highest, height);
            gap = spacing;
        }
        return Vertical ? sum : highest;
    }

    private protected override void Arrange(Rect inner, Vector2 whole)
    {
        var row = Measure(Vertical ? inner.Height : inner.Width, inner.Width);
        float free = Math.Max(0, (Vertical ? inner.Height : inner.Width) - row.Length);
        var (shareX, shareY) = Text.Shares(alignment);
        float at = Vertical ? inner.Top - free * (1 - shareY) : inner.X + free * shareX;
        foreach (var child in Members)
        {
            float width = Vertical ? WidthAcross(child, inner.Width) : row.LengthOf(child, false, 0);
            float height = Vertical ? row.LengthOf(child, true, width)
                : stretch ? inner.Height : Math.Min(inner.Height, child.PreferredHeight(width));
            if (Vertical)
            {
                at -= height;
                child.PutAt(new(inner.X + (inner.Width - width) * shareX, at, width, height), whole);
                at -= spacing;
            }
            else
            {
                child.PutAt(new(at, inner.Y + (inner.Height - height) * shareY, width, height), whole);
                at += width + spacing;
            }
        }
    }

    float WidthAcross(UiRect child, float width) => stretch ? width : Math.Min(width, child.PreferredWidth);

    /// <summary>How the space along the row is shared out.</summary>
    Row Measure(float space, float width)
    {
        float wanted = 0, least = 0, flexible = 0, room = space + spacing;
        foreach (var child in Members)
        {
            room -= spacing;
            var element = child.Element;
            wanted += Vertical ? child.PreferredHeight(WidthAcross(child, width)) : child.PreferredWidth;
            if (!element) continue;
            least += Vertical ? element.MinHeight : element.MinWidth;
            flexible += Vertical ? element.FlexibleHeight : element.FlexibleWidth;
        }
        // Lines of text stay as high as they are: what does not fit sticks out below, for a list to scroll or to drop.
        float squeeze = Vertical || wanted <= room || wanted <= least ? 1 : Math.Max(0, (room - least) / (wanted - least));
        float extra = flexible > 0 ? Math.Max(0, room - wanted) / flexible : 0;
        return new(squeeze, extra, space - room + (extra > 0 ? room : least + (wanted - least) * squeeze));
    }

    readonly record struct Row(float Squeeze, float Extra, float Length)
    {
        /// <summary>Between the least and the wanted size when space is short, above it when there is some to share.</summary>
        public float LengthOf(UiRect child, bool vertical, float width)
        {
            float wanted = vertical ? child.PreferredHeight(width) : child.PreferredWidth;
            if (!child.Element) return wanted * Squeeze;
            float least = vertical ? child.Element.MinHeight : child.Element.MinWidth;
            return least + (wanted - least) * Squeeze + Extra * (vertical ? child.Element.FlexibleHeight : child.Element.FlexibleWidth);
        }
    }
}

/// <summary>From top to bottom.</summary>
public sealed class VerticalLayout : LinearLayout
{
    private protected override bool Vertical => true;
}

/// <summary>From left to right.</summary>
public sealed class HorizontalLayout : LinearLayout
{
    private protected override bool Vertical => false;
}
