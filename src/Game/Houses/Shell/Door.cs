namespace Pellan.Game;

/// <summary>Marks a door leaf of a built house. It swings on its hinge when it is pushed; nothing else moves it.</summary>
public class Door : Component
{
    /// <summary>Its place among the doors of its house.</summary>
    public int doorIndex;
    /// <summary>That of the cells of its hole.</summary>
    public int floodIndex;

    public override void OnContactStay(Contact contact)
    {
        var character = contact.Object.GetAbove<VxThirdPersonAI>();
        if (character && !character.bIsAlive) Run(passOver(character));
    }

    /// <summary>The dead do not hold it, or whoever has shot several in a doorway would be locked in.</summary>
    IEnumerator<Wait> passOver(VxThirdPersonAI dead)
    {
        var (body, figure) = (Get<Body>(), dead.Object);
        body.Ignore(figure);
        yield return Wait.Until(() => !dead || dead.bIsAlive);
        body.Ignore(figure, false);
    }
}
