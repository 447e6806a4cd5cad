/*
 * Passes the engine's collision and trigger events on to script functions, with one component for
 * each kind of event. SVMObject adds a relay when a function is set, and setSingle keeps that to
 * one function per relay. Collisions hand over a ContactRecord, triggers the other collider.
 */
namespace Pellan.Game;

// Added to an object when a script wants to hear of its contacts. Each starts its function with the object as self.

public sealed class SVMObject_OnCollisionEnter : Component
{
    readonly SVMCallbackList onCollisionEnter = new();

    public void setOnCollisionEnter(string name) => onCollisionEnter.setSingle(name);

    /// <summary>
    /// The started function may go on after this call returns, when the engine's contact is no
    /// longer valid, so it receives a record with the values read now.
    /// </summary>
    public override void OnContactBegin(Contact contact) =>
        onCollisionEnter.executeAll(Object, ScriptValue.from(new ContactRecord(contact)), null);
}

public sealed class SVMObject_OnCollisionExit : Component
{
    readonly SVMCallbackList onCollisionExit = new();

    public void setOnCollisionExit(string name) => onCollisionExit.setSingle(name);

    public override void OnContactEnd(Contact contact) =>
        onCollisionExit.executeAll(Object, ScriptValue.from(new ContactRecord(contact)), null);
}

public sealed class SVMObject_OnTriggerEnter : Component
{
    readonly SVMCallbackList onTriggerEnter = new();

    public void setOnTriggerEnter(string name) => onTriggerEnter.setSingle(name);
    /// <summary>
    /// There is no contact data to keep here, so the collider itself is the argument.
    /// </summary>
    public override void OnTriggerBegin(Collider other) => onTriggerEnter.executeAll(Object, ScriptValue.from(other), null);
}

public sealed class SVMObject_OnTriggerExit : Component
{
    readonly SVMCallbackList onTriggerExit = new();

    public void setOnTriggerExit(string name) => onTriggerExit.setSingle(name);
    public override void OnTriggerEnd(Collider other) => onTriggerExit.executeAll(Object, ScriptValue.from(other), null);
}
