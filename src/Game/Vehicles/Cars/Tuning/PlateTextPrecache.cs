namespace Pellan.Game;

/// <summary>A plate's text, and the material that shows it.</summary>
public sealed record PlateTextCache(string txt, Material mat)
{
    /// <summary>It stays blank where nobody can write on it.</summary>
    public static PlateTextCache make(string s)
    {
        var mat = new Material(Shader.Standard, "Plate_metal");
        if (AddTextToTexture.Singleton) AddTextToTexture.Singleton.CreateAndAddTextToTexture(mat, s);
        else Log.Error($"addPlate[{s}] there is no AddTextToTexture Singleton ");
        return new(s, mat);
    }
}

/// <summary>The few number plates that all cars of a scene share.</summary>
public class PlateTextPrecache : Published<PlateTextPrecache>
{
    const int Plates = 10;

    [NotStored] public List<PlateTextCache> list = [];

    public override void OnCreate()
    {
        base.OnCreate();
        for (int i = 0; i < Plates; i++) addPlate_random();
    }

    public static void ensureExists()
    {
        if (!Singleton) new SceneObject("PlateTextPrecache").Add<PlateTextPrecache>();
    }

    public PlateTextCache getRandom() => Rng.Pick(list);
    public PlateTextCache addPlate_random() => addPlate(getRandomPlateStr());

    public PlateTextCache addPlate(string s)
    {
        list.Add(PlateTextCache.make(s));
        return list[^1];
    }

    /// <summary>Three letters, never a Z, and two digits.</summary>
    public static string getRandomPlateStr()
    {
        return $"{letter()}{letter()}{letter()}{Rng.Range(0, 10)}{Rng.Range(0, 10)}";

        static char letter() => (char)Rng.Range('A', 'Z');
    }
}
