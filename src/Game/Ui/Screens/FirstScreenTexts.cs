namespace Pellan.Game;

public enum FirstErrorKind { Information, Warning, Error }

/// <summary>Texts on the first screen that tell of downloads while the game starts.</summary>
[Needs<Text>]
public abstract class FirstScreenText<T> : Published<T> where T : FirstScreenText<T>
{
    [NotStored] public Text txt;

    public override void OnDataApplied() => txt = Get<Text>();
}

public class UIFirstScreenProgressPercent : FirstScreenText<UIFirstScreenProgressPercent>
{
    public static void setProgressMessageSafe(string s)
    {
        if (Singleton) Singleton.txt.Value = s;
    }
}

public class UIFirstScreenErrorMessage : FirstScreenText<UIFirstScreenErrorMessage>
{
    static readonly Color yellow = new(1, 0.9215686f, 0.0156863f);

    public static void setErrorMessageSafe(string s, FirstErrorKind kind)
    {
        if (!Singleton) return;
        Singleton.txt.Value = s;
        Singleton.txt.Color = kind switch
        {
            FirstErrorKind.Information => Color.White,
            FirstErrorKind.Warning => yellow,
            FirstErrorKind.Error => Color.Red,
            _ => Singleton.txt.Color,
        };
    }
}
