/*
 * Builds the table of script functions that spawn characters, arm them, give them orders and alert
 * them to the player. A typical call passes the argument checks on its row, then fetches the
 * VxThirdPersonAI or AITargetBase of argument 0 and calls one method on it. OfCharacter,
 * TwoArguments, Order and ObjectAndMore add groups of checks that several rows share. Rows made
 * with Inert have a name and checks but no action. Spawning is also open to other classes through
 * spawn, which needs a template that exists.
 */
using System.Numerics;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Characters put into the scene, armed, and given their orders.</summary>
static class CharacterBuiltIns
{
    /// <summary>
    /// These texts are shared by rows of different families, so a change to one is seen in the
    /// messages of several functions.
    /// </summary>
    const string NoThing = "NULL object given!", Two = "requires two arguments!";
    const string FirstIsNull = "[first argument] requires sceneobject, given NULL !";
    const string SecondIsNull = "[second argument] requires sceneobject, given NULL !";

    /// <summary>
    /// Order of wrapping sets the order of the checks: OfCharacter stands outermost, so its demand
    /// for a character in play is added after the checks on count and type inside it.
    /// spawnCharacterAt looks its template up twice, once in Needs to refuse an unknown name and
    /// again in the action, which relies on the first having succeeded. disableAI and enableAI
    /// write the same flag on AITargetBase with opposite values, so repeating either changes
    /// nothing further.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Finds("spawnCharacterAt(template, place?)", a => spawn(AssetRefVxAI.findTemplateByName(a.text(0)), a))
            .Also("createElement", "spawnItemAt").Warns(NoList, "arguments given NULL !").Warns(EmptyList, "requires 1 argument !")
            .Warns(Absent(0), "[first argument] requires string, given NULL !")
            .Needs(new(a => !AssetRefVxAI.findTemplateByName(a.text(0))), "no character has such a name").Makes(),
        Does("setNickName(object, name)", a => character(a).setNickName(a.text(1)))
            .Warns(FewerThan(2), Two).Warns(NoObject(0), NoThing).NeedsPart<VxThirdPersonAI>(0),
        OfCharacter(TwoArguments(Does("setWeapon(object, weapon)", setWeapon))).Makes(),
        Does("setFOV(object, degrees)", a => a.withPart<VxThirdPersonAI>(0, x => x.setFOV(a.finite(1)))).WantsNonNullObject(),
        OfCharacter(Does("setupBehaviourAttackLocalPlayer(object)", a => character(a).setMyEnemy(MovementControllerTarnwick.Singleton))
            .Warns(FewerThan(1), "requires one argument (sceneObject)!").Warns(NoObject(0), Given("requires sceneobject", 0))),
        OfCharacter(Order(Does("setupBehaviourStayHere(object)", a => character(a).registerBehaviourStayHere())
            .Warns(FewerThan(1), "requires one argument (sceneObject)!"))),
        OfCharacter(Order(Does("setupBehaviourSitting(object, bench)", a => character(a).setupSittingNow(a.part<Hint_Bench>(1), 0))
            .Warns(FewerThan(2), "requires two arguments (sceneObject, sceneObject)!")).Warns(Absent(1), SecondIsNull))
            .NeedsPart<Hint_Bench>(1),
        Does("disableAI(object)", a => a.part<AITargetBase>(0).bDisabledAI = true).WantsNonNullObject().NeedsPart<AITargetBase>(0),
        Does("enableAI(object)", a => a.part<AITargetBase>(0).bDisabledAI = false).WantsNonNullObject().NeedsPart<AITargetBase>(0),
        Does("alertAboutPlayer(object)", a => helper_alertAboutPlayer(a[0])).Errs(FewerThan(1), "requires one argument")
            .Errs(Absent(0), "first argument is NULL").Errs(NoObject(0), "first argument should be an go"),
        Does("alertAllArrayMembersAboutPlayer(array)", a => ArrayBuiltIns.walk(a).ForEach(helper_alertAboutPlayer))
            .Errs(Absent(0), "first argument is NULL").Errs(NoArray(0), "first argument should be an array"),

        Inert("getItemTypeForGodName", () => new("None")).Errs(Absent(0), "requires one argument"),
        .. Each("beginPatrol aimAndFireAt setLegsBehaviour", name => Inert(name).Warns(FewerThan(2), Two).Warns(NoObject(0), NoThing)),
        .. Each("registerAI registerAIStateMachine", name =>
            Inert(name).Warns(FewerThan(1), "requires 1 argument!").Warns(NoObject(0), NoThing)),
        Order(Inert("setupBehaviourPickupItem").Warns(FewerThan(2), "requires two arguments (sceneObject,sceneObject)!"))
            .Warns(Absent(1), SecondIsNull).Warns(NoObject(1), Given("requires target wpn/item", 1)),
        Inert("getAvailableShoeCount").WantsList().Warns(EmptyList, "requires an argument").WantsObject(),
        .. Each("getAvailableTorsoCount getAvailableLegsCount", name => Inert(name).Warns(NoList, Named(": NULL args given"))
            .Warns(EmptyList, Named(": requires an argument")).Warns(NoObject(0), Named(": NULL object given"))),
        .. Each("setStateMachine setAIStateMachine", name => Inert(name).Warns(NoList, "arguments given NULL !")
            .Warns(FewerThan(2), "requires two arguments !").Warns(Absent(0), "[first argument] requires string, given NULL !")
            .Warns(Absent(1), SecondIsNull).Warns(NoObject(0), "given sceneobject is null!")),
        Inert("setupTurretAI").Warns(NoList, "arguments given NULL !").Warns(EmptyList, "requires 1 arguments !")
            .Warns(Absent(0), FirstIsNull).Warns(NoObject(0), "given sceneobject is null!"),
        .. Each("setCanTakeOrdersFromPlayer setOnPathDone", name => Inert(name).WantsObject()),
        .. Each("startSpecialAction setCharacterWeaponDamageMult", name => TwoArguments(Inert(name))),
        Inert("startWalkPath"),
        .. Each("setAILeader setAILongTermGoal", name => ObjectAndMore(name, 2)),
        ObjectAndMore("forceAIAwareAboutEnemy", 2).Warns(NoObject(1), "requires NON-null arg [1]"),
        ObjectAndMore("setAIEventHandler", 3).Warns(NoText(1), "requires NON-null object"),
    ];

    /// <summary>A copy where the second argument stands and facing as that does, or at its vector.</summary>
    public static SceneObject spawn(Component template, Arguments a)
    {
        // With an object as argument 1 the copy takes both its place and its rotation. With a bare
        // vector there is no rotation to take, so the copy gets the identity.
        var made = template.Object.Clone(a.place(1), a.sceneObject(1) ? a.sceneObject(1).Rotation : Quaternion.Identity);
        // The copy has to be switched on here, or a later setWeapon or order would be refused by
        // OfCharacter, which wants a character who has found his body.
        made.SetActive(true);
        return made;
    }

    /// <summary>
    /// Gives no character when argument 0 lacks the component, so rows that use it directly carry
    /// NeedsPart or OfCharacter, and OfCharacter itself tests the result.
    /// </summary>
    static VxThirdPersonAI character(Arguments a) => a.part<VxThirdPersonAI>(0);

    /// <summary>Mostly he has just been spawned, and would take up his template's weapon in the next frame.</summary>
    static void setWeapon(Arguments a)
    {
        // Takes away the component that would set the template's weapon next frame; left in place,
        // it would replace the weapon given below.
        character(a).removeComponentSetWeapon();
        character(a).setWeaponFromTemplate(ItemDef.findTemplateWeaponForNameIncluding(a.text(1)));
    }

    /// <summary>
    /// Takes a single value rather than the arguments, so that alertAboutPlayer can pass argument 0
    /// and alertAllArrayMembersAboutPlayer can pass each member of its array.
    /// </summary>
    static void helper_alertAboutPlayer(ScriptValue value)
    {
        // helper_isAlive is false for null, for values without an object and for objects without
        // AITargetBase, so the chain after it finds all it needs. An array of null, a dead man and
        // a living one alerts just the last, without an error.
        if (HealthBuiltIns.helper_isAlive(value)) value.getSceneObject().Get<AITargetBase>().alertAboutPlayer();
    }

    /// <summary>A template, or one who was never switched on, has not found his body yet.</summary>
    static BuiltIn OfCharacter(BuiltIn row) =>
        row.Needs(new(a => !character(a) || !character(a)._tps), "argument 1 is no character in play");

    /// <summary>
    /// Suits rows whose first argument is an object and whose second may be of different kinds;
    /// what the second must be is left to the row.
    /// </summary>
    static BuiltIn TwoArguments(BuiltIn row) => row.WantsList().Warns(FewerThan(2), "at least 2 args needed").WantsObject();
    /// <summary>
    /// Tells a null argument from one of the wrong type: the first gets a fixed text, the second a
    /// text that names the type received.
    /// </summary>
    static BuiltIn Order(BuiltIn row) => row.Warns(Absent(0), FirstIsNull).Warns(NoObject(0), Given("requires sceneobject", 0));
    /// <summary>
    /// The ending is worked out from the arguments of the failing call, and a missing value is
    /// reported as ValueType.Null.
    /// </summary>
    static Words Given(string wanted, int i) => Ending($"{wanted}, given ", a => $"{a[i]?.type ?? ValueType.Null}!");

    /// <summary>
    /// The count serves twice, as the least number of arguments and as the range in which none may
    /// be absent. With 2, a call with one argument fails the first check, and a call with a null
    /// second argument fails the other.
    /// </summary>
    static BuiltIn ObjectAndMore(string name, int count) => Inert(name).Warns(FewerThan(count), "requires NON-null arg").WantsArgument(0)
        .Warns(AnyAbsent(count), "requires NON-null arg [1]").Warns(NoObject(0), "requires NON-null arg [0]");
}
