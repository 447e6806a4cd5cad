namespace Pellan.Game;

/// <summary>Drops a shell into his mortar when he is told to. His animation says when it goes off.</summary>
[Needs<Animator>]
public class MortarCrewLoader : Component
{
    public MortarAction myMortar;
    /// <summary>Which of his two ways of waiting he shows. It changes with every shot.</summary>
    public bool flipIdle;

    Animator myAnim;

    public override void OnFirstFrame() => myAnim = Get<Animator>();

    [Operation] public void FIRE_Mortar() => myMortar.Fire();

    [Operation] public void EnableFireMortar()
    {
        myAnim.SetTrigger("fire");
        myAnim.SetBool(nameof(flipIdle), flipIdle = !flipIdle);
    }
}
