namespace Pellan.Game;

/// <summary>A row of the location window's last step: a label beside a slider or a drop-down.</summary>
public class UIMap_OptionsRow : Component
{
    const int Least = 1, Most = 10, Usual = 5;

    public Text labelText;
    /// <summary>Shows the slider's number.</summary>
    public Text valueText;
    public Slider slider;
    public DropDown dropDown;

    /// <summary>The slider's number, or the index of what is chosen.</summary>
    [NotStored] public int value;

    public override void OnFirstFrame()
    {
        if (dropDown) dropDown.Changed += index => value = index;
        if (!slider) return;
        (slider.Min, slider.Max, slider.Value) = (Least, Most, Usual);
        slider.Changed += takeNumber;
        takeNumber(Usual);
    }

    public void setLabel(string label)
    {
        if (labelText) labelText.Value = label;
    }

    public void setupDropDown_2options(string a, string b) => dropDown.SetOptions([a, b]);

    public void updateValueText()
    {
        if (valueText) valueText.Value = value.ToString();
    }

    void takeNumber(float number)
    {
        value = (int)number;
        updateValueText();
    }
}
