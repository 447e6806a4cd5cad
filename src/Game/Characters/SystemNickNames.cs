namespace Pellan.Game;

/// <summary>Names for everybody who was given none.</summary>
public static class SystemNickNames
{
    static readonly string[] names =
    [
        "Ada", "Albin", "Anders", "Asta", "Baker", "Bo", "Carlo", "Cora", "Dale", "Dorn",
        "Edda", "Egon", "Falk", "Finn", "Greta", "Hagen", "Hilde", "Ida", "Ivar", "Jonas",
        "Jule", "Kaspar", "Kemp", "Lars", "Lena", "Lotte", "Marek", "Mila", "Nadja", "Nils",
        "Olga", "Oskar", "Paula", "Pepper", "Quinn", "Ralf", "Rosa", "Sander", "Selma", "Stone",
        "Tamsin", "Theo", "Ulla", "Urban", "Vera", "Viktor", "Wanda", "Weston", "Yara", "Zoltan",
    ];

    public static string getRandomNickName()
    {
        string name = Rng.Pick(names);
        if (Rng.Percent(10)) name = name.Replace('a', '4').Replace('o', '0');
        if (Rng.Percent(10)) name = name.Replace('s', '$');
        if (Rng.Percent(20)) name += Rng.Range(1950, 2020);
        return name;
    }
}
