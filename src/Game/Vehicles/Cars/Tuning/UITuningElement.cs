namespace Pellan.Game;

/// <summary>A button of the tuning menu.</summary>
[Needs<Image>]
public class UITuningElement : Component
{
    public UITuning owner;
    public Text txt;
    public Image img;

    [NotStored] public UITuningCode code;
    /// <summary>Of the roof, spoiler or wheels that it stands for.</summary>
    [NotStored] public int index;

    Image background => Get<Image>();

    [Operation] public void onClicked() => owner.onElementClicked(this);

    public void setText(string text) => txt.Value = text;
    public void setSprite(Sprite sprite) => img.Sprite = sprite;
    public void setBackColor(Color color) => background.Color = color;
    public void setColor(Color color) => img.Color = color;
}
