namespace Pellan.Game;

/// <summary>Gives a map its weather soon after the start.</summary>
public class SetWeatherAfterDelay : Component
{
    public string weatherName = "SnowFast";
    /// <summary>Seconds.</summary>
    public float del = 0.5f;

    public override void OnFirstFrame() => After(del, setWeather);

    void setWeather() => WeatherDef.setWeather(weatherName);
}
