/*
 * Lets scripts read the velocity, impulse, body and collider of a contact. No entry has a working
 * setter, so the table is read-only.
 */
using static Pellan.Game.ClassAccessor<Pellan.Game.ContactRecord>;

namespace Pellan.Game;

/// <summary>What a collision callback learns of the contact.</summary>
public static class CollisionAccessors
{
    public static readonly ClassAccessorManager<ContactRecord> api = new(
    [
        Vector("relativeVelocity", x => x.relativeVelocity),
        Vector("impulse", x => x.impulse),
        new("rigidBody", x => ScriptValue.from(x.rigidBody)),
        new("collider", x => ScriptValue.from(x.collider)),
    ]);
}
