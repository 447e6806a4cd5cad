namespace Pellan.Engine;

/// <summary>What an element asks of the layout above it, in place of what its content asks. -1 leaves a value to the content.</summary>
public sealed class LayoutElement : UiComponent
{
    float minWidth, minHeight, preferredWidth = -1, preferredHeight = -1, flexibleWidth, flexibleHeight;

    [Stored] public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    [Stored] public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }
    [Stored] public float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    [Stored] public float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }
    /// <summary>Its share of the space that is left over; 0 takes none.</summary>
    [Stored] public float FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }
    [Stored] public float FlexibleHeight { get => flexibleHeight; set => Set(ref flexibleHeight, value); }

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        UiRect.ContentChanged();
    }
}
