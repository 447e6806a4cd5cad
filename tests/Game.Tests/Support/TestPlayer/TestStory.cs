using System.Numerics;
using Pellan.Engine;
using Pellan.Script;

namespace Pellan.Game.Tests;

/// <summary>
/// A level of the story, and a test player who knows nothing but the screen: he skips films, goes where the arrow points, fights
/// whom he meets and uses what he finds there. Where a level asks more of him, a class TestStoryN says how.
/// </summary>
public partial class TestStory
{
    public TestPlayer Tester { get; private set; }

    /// <summary>On, nothing kills him or what he drives.</summary>
    public bool IsSpared { get; set; }

    /// <summary>All the health that he has lost.</summary>
    public int Harm { get; private set; }

    /// <summary>And all that his vehicles have lost.</summary>
    public int VehicleHarm { get; private set; }

    /// <summary>The health of his vehicle when he last sat in it.</summary>
    public int VehicleLeft { get; private set; }

    public static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    /// <summary>Shown during the first shot of the opening film.</summary>
    public static string Title => TextOf("StoryTitle");
    public static string Goal => TextOf("StoryLines/StoryTask/StoryGoal");
    public static bool IsFilm => UICanvasCinematicBotBar.Singleton && UICanvasCinematicBotBar.Singleton.Object.Active;
    public static bool IsWon => TestMatch.IsAsked(MsgBoxType.LevelCompleteGoodJob);
    public static bool IsLost => TestMatch.IsAsked(MsgBoxType.MissionFailedWannaRestart);

    public static string SceneOf(int level) => $"Map_PellanStory_Level{level}";

    /// <summary>The level of this title goes on in that chapter when it begins the next time, as if he had died there.</summary>
    public static void FallIn(string title, int chapter) =>
        SessionGlobalVariables.Singleton.setVariable($"fell in {title}", new ScriptValue(chapter));

    /// <summary>It begins with its opening film.</summary>
    public static void Forget(string title) => FallIn(title, -1);

    /// <param name="frame">Runs in place of a bare frame.</param>
    public static TestStory Of(int level, int seed = 1, Action<double> frame = null, double frameSeconds = 0.02)
    {
        var story = (TestStory)Activator.CreateInstance(Type.GetType($"Pellan.Game.Tests.TestStory{level}") ?? typeof(TestStory));
        story.Tester = new(seed) { FrameSeconds = frameSeconds, Frame = seconds => story.Pass(frame ?? Loop.Frame, seconds) };
        return story;
    }

    /// <summary>False when the seconds are over first, or a window stops the game.</summary>
    public bool Play(Func<bool> until, float seconds)
    {
        for (float end = Time.Now + seconds; !until() && Time.Now < end && !PauseState.isAnyWindowVisible();)
        {
            if (IsFilm) PressNext();
            else if (!FollowsArrow()) Act();
            Tester.WaitUntil(until, 0.02f);
        }
        return until();
    }

    /// <summary>About a second of working for the present goal.</summary>
    protected virtual void Act()
    {
        var thing = ThingAtArrow();
        if (thing && thing.Get<BaseVehicle>() is var vehicle && vehicle) Tester.GetIn(vehicle, seconds: 1);
        else if (Player.curVeh) Tester.GetOut();
        else if (thing) Tester.Use(thing, seconds: 1);
        else if (UITargetArrow.bVisible) Tester.WalkTo(UITargetArrow.target, 0.3f, seconds: 0.5f);
    }

    void PressNext()
    {
        foreach (var key in (InputEvent[])[InputEvent.Down("Space"), InputEvent.Up("Space")])
        {
            Input.Post(key);
            Tester.Frame(Tester.FrameSeconds);
        }
    }

    void Pass(Action<double> frame, double seconds)
    {
        if (IsSpared && Player && Player.bIsAlive) Player.curHealth = Math.Max(Player.curHealth, 1000);
        var vehicle = Player ? Player.curVeh : null;
        if (IsSpared && vehicle) vehicle.healVehicle(1000);
        int health = Player ? Player.curHealth : 0, armour = vehicle ? vehicle.health.health : 0;
        frame(seconds);
        if (vehicle) VehicleHarm += Math.Max(0, armour - vehicle.health.health);
        if (vehicle) VehicleLeft = vehicle.health.health;
        if (Player) Harm += Math.Max(0, health - Player.curHealth);
    }

    static string TextOf(string label) =>
        World.Find("Story") is var story && story ? story.Child($"Texts/{label}").Get<Text>().Value ?? "" : "";

    protected static SceneObject ThingAtArrow() => Interactionables.Singleton.active
        .Find(x => x.isInteractionableActive() && x.getSceneObject().Active && x is not Weapon
            && Vector3.Distance(x.getSceneObject().Position, UITargetArrow.target) < 0.05f)?.getSceneObject();
}
