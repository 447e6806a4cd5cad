namespace Pellan.Game;

/// <summary>A sliding door. Characters cannot open it, so their ways lead round it for as long as it is shut.</summary>
public class FuncDoor : UsableMover
{
    /// <summary>With one, the door cannot be moved by hand.</summary>
    public FuncButton button;
    /// <summary>These move it too.</summary>
    public List<FuncButton> otherButtons = [];

    public override void OnCreate()
    {
        base.OnCreate();
        foreach (var x in allButtons()) x.registerDoor(this);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        NavObstacle.PutOn(Object);
        foreach (var x in allButtons()) DebugLines.Show(Object.Position, x.Object.Position, Color.Green, float.MaxValue);
    }

    public override void onPlayerInteraction(MovementControllerTarnwick player) => onPlayerUse();

    public void onPlayerUse()
    {
        if (!button)
        {
            startMovement();
            return;
        }
        AddNotification("You must press the button somewhere in order to open this door.", Color.White, FontStyle.Italic);
        PlayerAudio.playLockedDoorSoundSafe();
    }

    IEnumerable<FuncButton> allButtons() => otherButtons.Prepend(button).Where(x => x);
}
