namespace Pellan.Game;

/// <summary>Carries the view; shaking moves it.</summary>
public class CameraAnimationContainer : Component;
