/*
 * Describes one weather and keeps the static list of those that can be chosen. Each one shows its
 * object on creation, joins the list on its first frame and hides again shortly after. A change by
 * name or by nextWeather goes through setupWeather to the single ActiveWeather, which calls show
 * on the old and the new.
 */
namespace Pellan.Game;

/// <summary>A weather that the scene can have, with the rain or snow that belongs to it.</summary>
public class WeatherDef : Component
{
    // Every weather is shown for a moment at the start, so that the first change does not stutter.
    const float HidesAfter = 0.15f;

    public static readonly List<WeatherDef> availableWeathers = [];

    public string weatherName = "UnnamedWeather";
    /// <summary>The rain or snow itself.</summary>
    public SceneObject weatherObject;
    /// <summary>Metres.</summary>
    public float fogStart = 400;
    /// <summary>Metres.</summary>
    public float fogEnd = 500;
    public bool bHasSkyColor;
    public bool bHasCloudsColor;
    public Color skyColor;
    public Color cloudsColor;

    public override void OnCreate() => show(true);

    public override void OnFirstFrame()
    {
        // Before this frame getWeatherByName and nextWeather cannot find this weather.
        availableWeathers.Add(this);
        After(HidesAfter, hideWeatherObject);
    }

    /// <summary>
    /// The list is static, so a destroyed weather would otherwise still be found.
    /// </summary>
    public override void OnDestroy() => availableWeathers.Remove(this);

    public static void setWeather(string name)
    {
        Log.Info($"setWeather:: requested change to {name}");
        var weather = getWeatherByName(name);
        if (weather) setupWeather(weather);
        else Log.Info($"setWeather: NOT FOUND FOR {name}!");
    }

    public static void setupWeather(WeatherDef wd)
    {
        if (!wd) return;
        // Created on first need, so a scene need not contain one.
        var active = ActiveWeather.Singleton ? ActiveWeather.Singleton : new SceneObject("ActiveWeather").Add<ActiveWeather>();
        active.setupNewWeather(wd);
    }

    public static void nextWeather()
    {
        // With three weathers index 2 leads back to 0; with none active, -1 leads to 0 as well.
        if (availableWeathers.Count > 0) setupWeather(availableWeathers[(getActiveWeatherIndex() + 1) % availableWeathers.Count]);
    }

    public static WeatherDef getWeatherByName(string s) => availableWeathers.Find(x => x.weatherName == s);
    public static WeatherDef getWeatherByIndex(int i) => i >= 0 && i < availableWeathers.Count ? availableWeathers[i] : null;
    public static int findWeatherIndex(WeatherDef wd) => availableWeathers.IndexOf(wd);
    public static int getActiveWeatherIndex() => ActiveWeather.Singleton ? findWeatherIndex(ActiveWeather.Singleton.weatherDef) : -1;

    internal void show(bool on)
    {
        if (weatherObject) weatherObject.SetActive(on);
    }

    void hideWeatherObject() => show(false);
}
