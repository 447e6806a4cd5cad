/*
 * Holds the weather in force and keeps its rain or snow at the main camera.
 * WeatherDef.setupWeather hands a new one to setupNewWeather, which hides the old, shows the new
 * and starts a countdown that OnFrame runs down. The static getters read the same weatherDef and
 * give false or white without one.
 */
namespace Pellan.Game;

/// <summary>The weather of the moment: its rain or snow goes along with the camera.</summary>
public class ActiveWeather : Published<ActiveWeather>
{
    public static float PARTICLES_SLOWSTART = 10;

    [NotStored] public WeatherDef weatherDef;
    [NotStored] public SceneObject playerOrCamera;
    /// <summary>
    /// Seconds left; below zero no countdown runs.
    /// </summary>
    [NotStored] public float remainingSlowStartTime = -1;

    public override void OnFrame()
    {
        if (Camera.Main) playerOrCamera = Camera.Main.Object;           // another one in a vehicle or a film
        if (!playerOrCamera || !weatherDef || !weatherDef.weatherObject) return;
        weatherDef.weatherObject.Position = playerOrCamera.Position;
        if (remainingSlowStartTime < 0) return;
        remainingSlowStartTime -= Time.Delta;
        // Brings back an object that WeatherDef.hideWeatherObject switched off during the
        // countdown.
        if (remainingSlowStartTime <= 0) weatherDef.show(true);
    }

    public void setupNewWeather(WeatherDef wd)
    {
        if (wd == weatherDef) return;
        if (weatherDef) weatherDef.show(false);
        weatherDef = wd;
        if (!wd || !wd.weatherObject) return;
        wd.show(true);
        remainingSlowStartTime = PARTICLES_SLOWSTART;
    }

    public static bool hasSkyColor() => current() && current().bHasSkyColor;
    public static bool hasCloudsColor() => current() && current().bHasCloudsColor;
    public static Color getSkyColor() => current() ? current().skyColor : Color.White;
    public static Color getCloudsColor() => current() ? current().cloudsColor : Color.White;

    static WeatherDef current() => Singleton ? Singleton.weatherDef : null;
}
