namespace Pellan.Game;

/// <summary>A mortar crew's leader who waits for the level: one round each time that he is asked.</summary>
[Needs<Animator>]
public class Squad_Leader_Mortar : Component
{
    public MortarCrewLoader[] myCrew = [];

    Animator myAnim;

    public override void OnFirstFrame() => myAnim = Get<Animator>();

    [Operation] public void FireMortar()
    {
        foreach (var loader in myCrew) loader.EnableFireMortar();
        myAnim.SetTrigger("fire");
    }
}
