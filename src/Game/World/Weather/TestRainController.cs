/*
 * Puts its object upOfs above the main camera, and moves it again only when the camera has gone
 * far enough or the component was switched on.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Keeps a cloud above the camera.</summary>
public class TestRainController : Component
{
    /// <summary>
    /// Compared with a squared distance, so the camera must move about 0.71 metres.
    /// </summary>
    const float MovedSquared = 0.5f;

    /// <summary>Metres above whom it follows.</summary>
    public float upOfs = 10;

    Camera cam;
    Vector3 lp;
    bool bForceRefresh;

    /// <summary>
    /// Makes the next frame ignore lp, which may be out of date.
    /// </summary>
    public override void OnEnable() => bForceRefresh = true;
    public override void OnDisable() => bForceRefresh = true;

    public override void OnFrame()
    {
        if (!cam) cam = Camera.Main;
        if (!cam) return;
        var eye = cam.Object.Position;
        if (!bForceRefresh && Vector3.DistanceSquared(eye, lp) <= MovedSquared) return;
        bForceRefresh = false;
        lp = eye;
        Object.Position = eye + new Vector3(0, upOfs, 0);
    }

    public static void deleteRain()
    {
        foreach (var rain in World.All<TestRainController>()) Destroy(rain.Object);
    }
}
