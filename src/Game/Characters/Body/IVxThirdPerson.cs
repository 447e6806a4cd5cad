using System.Numerics;

namespace Pellan.Game;

/// <summary>A mover as the keyboard sees it.</summary>
public interface IVxThirdPerson
{
    /// <summary>The wish to move is given in the world and is at most 1 long.</summary>
    void Move(Vector3 move, bool crouch, bool jump);
}

/// <summary>A mover as the ragdoll sees it.</summary>
public interface IVxRagdollCharacter
{
    Vector3 CharacterVelocity { get; }
    void CharacterEnable(bool enable);
}
