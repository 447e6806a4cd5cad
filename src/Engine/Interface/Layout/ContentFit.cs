namespace Pellan.Engine;

/// <summary>Gives its element the size that the content needs: a text, or what a layout arranges.</summary>
public sealed class ContentFit : UiComponent
{
    bool width, height = true;

    [Stored] public bool Width { get => width; set => Set(ref width, value); }
    [Stored] public bool Height { get => height; set => Set(ref height, value); }

    void Set(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        UiRect.FitChanged();
    }
}
