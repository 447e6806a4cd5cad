namespace Pellan.Game;

/// <summary>Opens a door once something has happened often enough.</summary>
public class TriggerCount : Component
{
    const string Remaining = "[$REM$]";

    public int requiredCount = 3;
    public FuncDoor targetDoor;
    public string triggerMessage = "";
    /// <summary>[$REM$] stands for how many are still missing.</summary>
    public string increaseMessage = "";

    [NotStored] public int currentCount;

    public void addOne()
    {
        currentCount++;
        if (currentCount == requiredCount)
        {
            targetDoor.startMovement();
            if (triggerMessage != "") AddNotification(triggerMessage, Color.Green);
        }
        else if (increaseMessage != "")
        {
            string message = increaseMessage.Replace(Remaining, $"{requiredCount - currentCount}");
            AddNotification(message, Color.Green, FontStyle.Normal);
        }
    }
}
