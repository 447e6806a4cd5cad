using System.Numerics;

namespace Pellan.Game;

/// <summary>A contact as a script keeps it: the engine's own record is valid only during the call.</summary>
public sealed class ContactRecord(Contact contact)
{
    public readonly Collider collider = contact.Other;
    public readonly Body rigidBody = contact.Body;
    public readonly Vector3 relativeVelocity = contact.RelativeVelocity;
    public readonly Vector3 impulse = contact.Impulse;
}
