/*
 * Lets scripts read, set and call members by name: those of components through reflection, and
 * properties through an object's handle. kindOf turns a name into a type, componentOf finds that
 * type on the object, and fieldOf and methodOf return a member only if isOffered accepts it. The
 * checks on a row run these same lookups, and the action then repeats them without testing for
 * null. sendMessage calls a method on the components of one object, and sendMessageUpwards does so
 * on its parents too.
 */
using System.Numerics;
using System.Reflection;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Properties, fields and methods by their names. Of a component scripts reach only what it marks as an operation.</summary>
static class MemberBuiltIns
{
    /// <summary>
    /// NonPublic lets a private member be reached once it is marked. Reflection on a derived type
    /// doesn't return private members of its base types, so those are not found.
    /// </summary>
    const BindingFlags OfInstances = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Charged once for a field access or callStrings, but once per component in send.
    /// </summary>
    const int WorkOfALookUp = 200;

    public static BuiltIn[] rows =>
    [
        Field(Gives("getFieldValue(object, kind, field)", a => toScript(fieldOf(a).GetValue(componentOf(a))))),
        Field(Does("setFieldValue(object, kind, field, value)", setFieldValue)),
        Does("callStrings(object, kind, method, arguments...)", callStrings).Costs(WorkOfALookUp)
            .Warns(FewerThan(3), "requires at least 3 argument").Warns(Absent(0), "first argument is NULL")
            .Warns(Absent(1), "second argument is NULL").WantsType(1)
            .Warns(new(a => methodOf(kindOf(a), a.text(2)) == null), Exactly("There is no method called ", a => a.text(2))).NeedsObject(0),
        Gives("getObjectProperty(object, name)", a => a.handle(0)?.getPropertyValue(a.text(1))),
        Gives("setObjectProperty(object, name, value?)", a => a.handle(0).setPropertyValue(a.text(1), a[2]))
            .Warns(FewerThan(3), "requires 3 arguments!").Warns(Absent(0), "NULL object given!").Warns(Absent(1), "NULL varName given!")
            .Warns(NoHandle(0), "NULL object given!"),
        Message("sendMessage(object, method)", a => send(a.sceneObject(0), a.text(1))),
        Message("sendMessageUpwards(object, method)", a =>
        {
            // Starts with the object itself and climbs until there is no parent. The parent is
            // read after the message has been sent.
            for (var o = a.sceneObject(0); o; o = o.Parent) send(o, a.text(1));
        }),
    ];

    /// <summary>
    /// The order of the checks matters: each uses what the one before has established. componentOf
    /// needs the object and the type, and fieldOf needs the type.
    /// </summary>
    static BuiltIn Field(BuiltIn row) => row.Costs(WorkOfALookUp)
        .Warns(NoObject(0), "requires NON-null sceneobject")
        .Errs(NoType(1), Exactly("Type ", a => $"{a.text(1)} is not known."))
        .Errs(new(a => !componentOf(a)), Exactly("SceneObject has no compoent of class ", a => $"{a.text(1)}."))
        .Errs(new(a => fieldOf(a) == null), Exactly("Type ", a => $"{a.text(1)} dont have field {a.text(2)}."));

    static BuiltIn Message(string signature, Action<Arguments> send) =>
        Does(signature, send).Errs(FewerThan(2), "requires two arguments").NeedsObject(0);

    static Type kindOf(Arguments a) => GetTypeHelper.GetType(a.text(1));
    static Component componentOf(Arguments a) => a.sceneObject(0).Get(kindOf(a));
    /// <summary>
    /// An unmarked field gives null just like a missing one, so the script gets the same message
    /// for both.
    /// </summary>
    static FieldInfo fieldOf(Arguments a) => kindOf(a).GetField(a.text(2), OfInstances) is { } field && isOffered(field) ? field : null;
    /// <summary>
    /// Takes the first marked method of that name and ignores the parameters, so overloads can't be
    /// told apart here.
    /// </summary>
    static MethodInfo methodOf(Type kind, string name) => Array.Find(kind.GetMethods(OfInstances), x => x.Name == name && isOffered(x));
    /// <summary>
    /// The attribute must be present and its ByHand must be false. A member without the attribute
    /// gives null, which doesn't match the pattern.
    /// </summary>
    static bool isOffered(MemberInfo member) => member.GetCustomAttribute<OperationAttribute>() is { ByHand: false };

    /// <summary>
    /// Types without a case of their own reach the script as text, so an int field holding 5 is
    /// returned as "5".
    /// </summary>
    static ScriptValue toScript(object value) => !Exists(value) ? null : value switch
    {
        float number => new(number),
        SceneObject o => ScriptValue.from(o),
        MeshRenderer renderer => ScriptValue.from(renderer),
        Collider collider => ScriptValue.from(collider),
        Vector3 vector => new(vector),
        _ => new(value.ToString()),
    };

    /// <summary>What the field holds now decides how the value is read. So an empty one cannot be set.</summary>
    static void setFieldValue(Arguments a)
    {
        var (field, component, given) = (fieldOf(a), componentOf(a), a.sceneObject(3));
        object now = field.GetValue(component);
        if (!Exists(now)) return;
        switch (now)
        {
            case float: set(a.number(3)); break;
            case int: set(a.whole(3)); break;
            case string: set(a.text(3)); break;
            case SceneObject: set(given); break;
            case Vector3: set(a.vector(3)); break;
            case Image: set(a[3].getImage()); break;
            case Material: set(a[3].getMaterial()); break;
            case MeshRenderer: set(a[3].getMeshRenderer()); break;
            // The script passes a scene object, and the component is looked up on it by the type
            // of the present value, not by the type the field was declared with. If the object has
            // none, the field stays as it is.
            case Component:
                if (given && given.Get(now.GetType())) set(given.Get(now.GetType()));
                break;
            default: Log.Warning($"Unsupported field type: {now.GetType().Name} in {a.text(1)} at {a.text(2)}"); break;
        }

        void set(object value) => field.SetValue(component, value);
    }

    static void callStrings(Arguments a)
    {
        const int First = 3;
        var method = methodOf(kindOf(a), a.text(2));
        var parameters = method.GetParameters();
        // A method without parameters gets an empty array, and extra arguments are ignored.
        // Otherwise there is one value for each argument after the first three: five arguments
        // make two values. If that number differs from the parameters, Invoke throws and the
        // failure is logged below.
        var values = new object[parameters.Length == 0 ? 0 : a.count - First];
        // The second bound keeps the index inside parameters when the script passes too many
        // arguments.
        for (int i = 0; i < values.Length && i < parameters.Length; i++) values[i] = toGame(a, First + i, parameters[i].ParameterType);
        // Without DoNotWrapExceptions the log would show the message of reflection's wrapper and
        // not that of the method's own exception.
        try { method.Invoke(componentOf(a), BindingFlags.DoNotWrapExceptions, null, values, null); }
        catch (Exception e) { Log.Error($"Function_callStrings has failed with {e.Message}"); }
    }

    /// <summary>
    /// The parameter's type decides how the argument is read. Any type not named here gets text,
    /// which Invoke rejects unless the parameter can take a string.
    /// </summary>
    static object toGame(Arguments a, int i, Type wanted)
    {
        if (wanted == typeof(int)) return a.whole(i);
        if (wanted == typeof(float)) return a.number(i);
        return wanted == typeof(SceneObject) ? a.sceneObject(i) : a.text(i);
    }

    static void send(SceneObject o, string name)
    {
        // Each component costs one lookup, whether or not it has the method: five components cost
        // 1,000. The charge is made before the first call.
        ScriptThread.charge(o.Components.Count * WorkOfALookUp);
        // Works on a copy, because a called method may add or remove components and that would
        // break the loop over the live list. The test of the component then skips those that are
        // gone by their turn. Only a method without parameters is called.
        foreach (var component in o.Components.ToArray())
            if (component && methodOf(component.GetType(), name) is { } method && method.GetParameters() is [])
                method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
