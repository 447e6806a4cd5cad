/*
 * Starts a game in a scene and gives tests the means to place soldiers, press keys and let frames
 * pass. A test opens its scene first: openField and openText register a text as "Soldiers" and
 * hand over to open, which loads it and runs frames until the map is ready. The player and his
 * health are touched only after that.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>A whole game in a map with soldiers in it.</summary>
public abstract class SoldierTest : GameTest
{
    /// <summary>
    /// The blank last line leaves a line break at the end, so that openField can append further
    /// items, each beginning with "- " at the margin.
    /// </summary>
    const string Field = """
        objects:
        - {name: Map, components: [MapDef: {forcedGameMode: CustomScriptableMode}]}
        - {name: Floor, position: [0, -0.5, 0], scale: [80, 1, 80], static: true, components: [BoxCollider]}
        - {name: Start, position: [0, 1.3, 0], components: [Spawn]}

        """;

    protected static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    /// <summary>A bare floor with the player at the origin, and these further objects.</summary>
    protected static void openField(string objects = "") => openText(Field + objects);

    protected static void openText(string scene)
    {
        SceneFiles.Add("Soldiers", scene);
        open("Soldiers");
    }

    /// <summary>The player stands almost any amount of harm.</summary>
    protected static void open(string scene)
    {
        // Seeded before the load, so that numbers drawn from Rng while the scene starts repeat
        // too.
        Rng.Seed(1);
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.chosenTeam) = (false, AI_Team.Player);
        Assert.True(Scenes.Load(scene));
        Frames();
        until(() => MapDef.bGameReady, 5);
        player.curHealth = 100_000;
    }

    protected static VxThirdPersonAI soldier(Vector3 at, float yaw = 0, string template = "SoldierDefender")
    {
        var o = Templates.Get(template).Clone(at, Maths.Euler(0, yaw, 0));
        o.SetActive(true);
        return o.Get<VxThirdPersonAI>();
    }

    /// <summary>
    /// The player's origin is set 1.3 m above his feet, the height at which Start stands over y =
    /// 0.
    /// </summary>
    protected static void putPlayer(Vector3 feet) => player.setPosition(feet + new Vector3(0, 1.3f, 0), false);

    /// <summary>
    /// Counts 50 frames to the second and drops the fraction: 0.5 s gives 25 frames, 0.03 s gives
    /// 1.
    /// </summary>
    protected static void wait(float seconds) => Frames((int)(seconds * 50));

    protected static void hold(string key, float seconds)
    {
        Input.Post(InputEvent.Down(key));
        wait(seconds);
        Input.Post(InputEvent.Up(key));
        Frames();
    }

    protected static void until(Func<bool> reached, float seconds,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(reached))] string what = null)
    {
        // Asks before each frame, so what already holds costs none; 5 s allow 250 frames. The
        // assertion asks once more, so the condition must bear repeated calls.
        for (int i = 0; i < seconds * 50 && !reached(); i++) Frames();
        Assert.True(reached(), $"Not within {seconds} s: {what}");
    }

    protected static bool isAt(Component somebody, Vector3 place, float within = 1.5f) =>
        Vector3.Distance(somebody.Object.Position, place) < within;

    /// <summary>
    /// Compares the lower hand with the head, so one raised hand is not enough.
    /// </summary>
    protected static bool hasHandsUp(VxThirdPersonAI ai) =>
        Math.Min(ai.an.Bone(HumanBone.LeftHand).Position.Y, ai.an.Bone(HumanBone.RightHand).Position.Y) > ai.tag_head.Position.Y;

    /// <summary>The stack from the bottom up, without the word that all names begin with.</summary>
    protected static string stackOf(VxThirdPersonAI ai) => string.Join(" ", ai.behs.Select(x => x.GetType().Name["VxBehaviour".Length..]));
}
