/*
 * Builds the table of script functions that ask whether an object lives, is the player or belongs
 * to a team, and that set health, team and damage handlers. Combatants are reached through
 * AITargetBase or VxThirdPersonAI and vehicles through VehicleHealth, so the setters for health
 * and damage address both kinds. helper_isAlive is shared with the character functions, which use
 * it as their guard before alerting anyone. Inert rows have checks but no action.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Who lives, on whose side, and the functions that run when he is hurt.</summary>
static class HealthBuiltIns
{
    /// <summary>
    /// isPlayer tests that the Singleton exists before it reads its Object, so it is false while
    /// there is no player. getTeam gives empty text for an object without AITargetBase, whereas
    /// setTeam demands that part. setHealth is skipped when argument 0 is an array.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Tells("isAlive(object?)", a => helper_isAlive(a[0])).Warns(FewerThan(1), "requires one argument", Zero),
        Does("setHealth(object, health)", setHealth)
            .Warns(FewerThan(2), "requires 2 args").Warns(Absent(0), "requires NON-null object")
            .Warns(Absent(1), "requires NON-null heatlh value").Skips(new(a => a.array(0) != null)).WantsNonNullObject(),
        Tells("isPlayer(object)",
                a => MovementControllerTarnwick.Singleton && a.sceneObject(0) == MovementControllerTarnwick.Singleton.Object)
            .WantsNonNullObject(),
        Gives("getTeam(object)", a => a.part<AITargetBase>(0) is var x && x ? x.team.ToString() : "").NeedsObject(0),
        Does("setTeam(object, team)", a => a.part<AITargetBase>(0).setTeam(a.text(1)))
            .Warns(FewerThan(2), Exactly("setTeam require 2 arguments")).Warns(NoObject(0), Exactly("You can't set team on NULL obj"))
            .NeedsPart<AITargetBase>(0),
        Does("setOnDamageTaken(object, function)", setOnDamageTaken).WantsNonNullObject().NeedsFunction(1),
        ObjectAndFunction(Does("setOnDeath(object, function)", a => OnDeathListener.setOnDeathListener(a.sceneObject(0), a.function(1))))
            .NeedsFunction(1),

        .. Each("countFriendlies counEnemies", name => Inert(name, Zero).Warns(FewerThan(1), "requires at least 1 argument")
            .Warns(Absent(0), "first arg must be object").Warns(NoObject(0), " first arg must be object")),
        Inert("kill").Warns(Absent(0), "function requires one arugment, sceneobject")
            .Warns(NoObject(0), "function requires NON-null sceneobject"),
        Inert("createExplosion"),
        ObjectAndFunction(Inert("setOnBulletHit")),
        .. Each("isFriendlyToLocalPlayer isLocalPlayer", name =>
            Inert(name, Zero).Warns(FewerThan(1), "requires 1 arguments - object").WantsObject()),
        Inert("isLocalPlayerTeam", Zero).Warns(Absent(0), Spaced("require 1 arguments")),
        .. Each("getHarvestRatioMeat getHarvestRatioRock getHarvestRatioGrass getHarvestRatioTree addHealth", name =>
            Inert(name).WantsNonNullObject()),
        .. Each("countAliveCharactersFromTeam findRandomAliveCharacterFromTeam", name =>
            Inert(name).Warns(FewerThan(1), "requires 1 arg").WantsArgument(0)),
        Inert("killAllCharactersFromTeam").Warns(Absent(0), "Requires one argument."),
        Inert("setHealthForAllObjectsWithComponent").Warns(NotExactly(2), "requires 2 arguments")
            .Warns(Absent(0), "frst argument is NULL").Warns(Absent(1), "second argument is NULL").WantsType(0),
    ];

    /// <summary>Whether the value is a combatant that lives.</summary>
    public static bool helper_isAlive(ScriptValue value)
    {
        // Null is allowed at each step: no value, no object or no AITargetBase all end in false,
        // so callers need no tests of their own.
        var o = value?.getSceneObject();
        var combatant = o ? o.Get<AITargetBase>() : null;
        return combatant && combatant.bIsAlive;
    }

    /// <summary>
    /// Character and vehicle are handled one after the other with no else between them, because the
    /// script does not say which kind it passes. The amount is read as a whole number.
    /// </summary>
    static void setHealth(Arguments a)
    {
        a.withPart<VxThirdPersonAI>(0, x => x.setHealth(a.whole(1)));
        a.withPart<VehicleHealth>(0, x =>
        {
            // The maximum is set first. When a vehicle with a maximum of 100 is given 500, its
            // health then never stands above its maximum, as it would in the other order.
            x.setMaxHealth(a.whole(1));
            x.setHealth(a.whole(1));
        });
    }

    /// <summary>
    /// Gives the same function to the combatant part and to the vehicle part, so one script call
    /// works for either kind of object. The row's NeedsFunction(1) covers both uses of
    /// a.function(1).
    /// </summary>
    static void setOnDamageTaken(Arguments a)
    {
        a.withPart<AITargetBase>(0, x => x.setOnDamageTaken(a.function(1)));
        a.withPart<VehicleHealth>(0, x => x.setOnDamageTaken(a.function(1)));
    }

    /// <summary>
    /// Checks the count and the object only. A row that really uses the function adds
    /// NeedsFunction(1) itself, as setOnDeath does.
    /// </summary>
    static BuiltIn ObjectAndFunction(BuiltIn row) =>
        row.Warns(FewerThan(2), "requires two arguments - object and function name").WantsObject();
}
