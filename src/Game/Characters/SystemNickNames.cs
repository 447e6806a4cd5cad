/*
 * Draws a name from a fixed list and sometimes distorts it. The three rolls are independent, so
 * one name may get several changes or none, and two characters can end up with the same name.
 */
namespace Pellan.Game;

/// <summary>Names for everybody who was given none. They fit men and women alike.</summary>
public static class SystemNickNames
{
    static readonly string[] names =
    [
        "Abbot", "Alex", "Archer", "Ash", "Baker", "Barnes", "Bell", "Blake", "Brook", "Carver",
        "Casey", "Chris", "Cooper", "Dale", "Dana", "Drew", "Ellis", "Fisher", "Fox", "Frost",
        "Gray", "Harper", "Hayes", "Hunter", "Jamie", "Jordan", "Kelly", "Kim", "Lane", "Lee",
        "Marsh", "Mason", "Miller", "Morgan", "Nicky", "Parker", "Pat", "Pepper", "Quinn", "Reed",
        "Robin", "Rowan", "Sam", "Shaw", "Stone", "Taylor", "Tracy", "Walker", "West", "Woods",
    ];

    public static string getRandomNickName()
    {
        string name = Rng.Pick(names);
        // Only small letters change: Mason becomes M4s0n, and M4$0n if the next roll succeeds too,
        // while Abbot keeps its A and becomes Abb0t.
        if (Rng.Percent(10)) name = name.Replace('a', '4').Replace('o', '0');
        if (Rng.Percent(10)) name = name.Replace('s', '$');
        if (Rng.Percent(20)) name += Rng.Range(1950, 2020);
        return name;
    }
}
