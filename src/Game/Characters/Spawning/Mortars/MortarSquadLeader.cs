namespace Pellan.Game;

/// <summary>Watches the front, and now and then has his mortars fire a salvo. His animation calls all of this.</summary>
[Needs<Animator>]
public class MortarSquadLeader : Component
{
    public MortarCrewLoader[] myLoader = [];
    /// <summary>So many times in five he decides to fire.</summary>
    public float fireChance3outof5 = 2;
    /// <summary>Rounds in a salvo.</summary>
    public int salvoCount = 5;

    [NotStored] public int roundsFired;
    [NotStored] public float chanceResult;

    Animator myAnim;

    public override void OnFirstFrame() => myAnim = Get<Animator>();

    [Operation] public void FireMortar()
    {
        foreach (var loader in myLoader) loader.EnableFireMortar();
    }

    [Operation] public void DecidetoFire()
    {
        chanceResult = Rng.Range(0, 5);
        if (fireChance3outof5 > chanceResult) myAnim.SetTrigger("fire");
    }

    [Operation] public void UpdateSalvoCount()
    {
        if (++roundsFired < salvoCount) myAnim.SetTrigger("fire");
        else
        {
            roundsFired = 0;
            myAnim.SetBool("fire", false);
        }
    }
}
