namespace Pellan.Game;

/// <summary>A sliding door.</summary>
public class FuncDoor : Mover
{
    public override void OnCreate()
    {
        base.OnCreate();
        NavIgnored.PutOn(Object);
    }
}
