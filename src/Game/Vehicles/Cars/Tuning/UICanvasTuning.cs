namespace Pellan.Game;

/// <summary>The canvas of the tuning menu. While it shows, the game is paused and the car is held on its spot.</summary>
public class UICanvasTuning : Published<UICanvasTuning>
{
    public override void OnCreate()
    {
        base.OnCreate();
        hideTuning();
    }

    public override void OnFrame()
    {
        if (CarTuningManager.Singleton) CarTuningManager.Singleton.holdCar();
        DynamicCrosshairController.setCrosshairLinesVisible(false);         // the other windows cover it
    }

    public static void showTuning() => Singleton.setVisibleSafe(true);
    public static void hideTuning() => Singleton.setVisibleSafe(false);
}
