/*
 * Titles a drop-down and copies its chosen index into value at every change, so that the window
 * owning the row can read a plain number.
 */
namespace Pellan.Game;

/// <summary>A row of settings: one of several choices.</summary>
public class UIGamePrefsSelect : Component
{
    public Text label;
    public DropDown dd;

    [NotStored] public int value;

    public override void OnCreate() => dd.Changed += _ => DropdownValueChanged();

    public void DropdownValueChanged() => value = dd.Value;
    public void setTitle(string text) => label.Value = text;
    public void setVals(IEnumerable<string> texts) => dd.SetOptions(texts);
}
