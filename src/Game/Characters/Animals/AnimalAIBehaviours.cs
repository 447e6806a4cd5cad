using System.Numerics;

namespace Pellan.Game;

/// <summary>One thing that an animal is busy with. It acts while it is on top of the animal's stack.</summary>
public class AnimalAIBehaviourBase
{
    const float Standing = 0.1f;            // metres a second

    public AnimalAI ai;
    public bool bWantsAttack;

    /// <summary>One frame. True takes it off the stack.</summary>
    public virtual bool updateBehaviour() => false;

    public void autoAnimateAnimal() => autoAnimateAnimalForVel(ai.nma.Velocity);

    public void autoAnimateAnimalForVel(Vector3 v)
    {
        bool stands = v.Length() < Standing;
        if (stands && bWantsAttack) ai.rotateTowards(ai.myEnemy.Object.Position, 1);
        ai.setAnim(!stands ? AnimalAnimation.Walk : bWantsAttack ? AnimalAnimation.Attack : AnimalAnimation.Idle);
    }
}

/// <summary>Runs up to the enemy and strikes at him. It is a threat only: the blows do no harm.</summary>
public class AnimalAIBehaviour_AttackSimple : AnimalAIBehaviourBase
{
    const float Reach = 2.5f;

    public override bool updateBehaviour()
    {
        if (!ai.myEnemy) return false;
        var enemy = ai.myEnemy.Object.Position;
        ai.SetDestinationSafe(enemy);
        bWantsAttack = Vector3.Distance(enemy, ai.Object.Position) < Reach;
        autoAnimateAnimal();
        return false;
    }
}

/// <summary>Stays with somebody, whatever happens.</summary>
public class AnimalAIBehaviour_FollowSimple : AnimalAIBehaviourBase
{
    public AITargetBase targetToFollow;

    public override bool updateBehaviour()
    {
        if (targetToFollow) ai.SetDestinationSafe(targetToFollow.Object.Position);
        autoAnimateAnimal();
        return false;
    }
}

/// <summary>Moves its legs as the player steers it.</summary>
public class AnimalAIBehaviour_RidingByPlayer : AnimalAIBehaviourBase
{
    public override bool updateBehaviour()
    {
        autoAnimateAnimalForVel(ai.lastMove);
        return false;
    }
}
