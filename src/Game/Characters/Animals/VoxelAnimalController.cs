/*
 * Passes the walk and jump states that AnimalMovement works out to the animator, which OnCreate
 * must have fetched before either setter runs.
 */
namespace Pellan.Game;

/// <summary>The body of an animal built of blocks.</summary>
[Needs<Animator>]
public class VoxelAnimalController : Component
{
    static readonly int walk = Animator.Hash("Walk"), jump = Animator.Hash("jump");

    Animator an;

    public override void OnCreate()
    {
        an = Get<Animator>();
        Add<StillInPause>();
    }

    public void setWalk(bool b) => an.SetBool(walk, b);
    public void setJump(bool b) => an.SetBool(jump, b);
}
