namespace Pellan.Game;

/// <summary>The window of a keypad: ten digits, green to try them, red to leave.</summary>
public class UIKeyboard : Published<UIKeyboard>
{
    /// <summary>The digits so far, or the verdict on them.</summary>
    public Text txtDigs;

    [NotStored] public KeyboardHandler h;
    /// <summary>A verdict is shown, good or bad: the next digit starts afresh.</summary>
    [NotStored] public bool bError;

    [Operation]
    public void onDigitPressed(int digit)
    {
        if (bError) (txtDigs.Value, bError) = ("", false);
        txtDigs.Value += digit;
    }

    [Operation]
    public void onButtonGreen()
    {
        bool correct = Exists(h) && h.isCombinationCorrect(txtDigs.Value);
        if (correct) h.onCombinationCorrect();
        (txtDigs.Value, bError) = (correct ? "OK" : "ERROR", true);
    }

    [Operation]
    public void onButtonRed() => Object.SetActive(false);
}
