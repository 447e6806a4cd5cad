namespace Pellan.Game;

/// <summary>A row of settings: a whole number to be typed, or stepped up and down.</summary>
public class UIGamePrefsInteger : Component
{
    public Text label;
    public InputField field;

    [NotStored] public int val, min, step = 1;

    public void setTitle(string text) => label.Value = text;
    public void setStep(int v) => step = v;

    public void setValue(int v)
    {
        val = v;
        field.Value = v.ToString();
    }

    /// <summary>To what stands in the field. What is no number counts as 0.</summary>
    public void addDelta(int d)
    {
        long typed = int.TryParse(field.Value, out int number) ? number : 0;
        setValue((int)Math.Clamp(typed + d, min, int.MaxValue));
    }

    [Operation] public void onClickedPlus() => addDelta(step);
    [Operation] public void onClickedMinus() => addDelta(-step);
}
