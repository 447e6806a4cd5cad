namespace Pellan.Game;

/// <summary>What the menu calls the kinds of characters.</summary>
public static class CharTypeStrings
{
    public static string getNameSafe(CharType t) => t switch
    {
        CharType.BartenderWoman => "Woman",
        CharType.PeasantMudeater => "Peasant",
        CharType.OldLady => "Grandma",
        _ => t.ToString(),
    };
}
