/*
 * Runs map triggers by moving the player, or a car with him in it, into one shared zone and
 * looking at what follows. Each test writes a small map around Zone and Box, opens it with
 * openGround, and crosses the zone with walkInAndOut or by shifting the car. The results are read
 * from the soldiers in the world, the screen texts and a script's session variable.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Triggers that need a whole game around them: soldiers, a car, the way back to the menu.</summary>
public class MapTriggerTests : DrivingTest
{
    /// <summary>
    /// Both are pieces of YAML spliced into the maps. The box is 4 wide around (0, 1, 10), so it
    /// spans z from 8 to 12 and y from -1 to 3.
    /// </summary>
    const string Zone = "layer: Trigger, position: [0, 1, 10]", Box = "BoxCollider: {trigger: true, size: [4, 4, 4]}";

    static void walkInAndOut()
    {
        putPlayer(new(0, 0, 10));
        // The frames between the moves let the trigger notice him inside; without them he would be
        // gone before it looked.
        Frames(3);
        putPlayer(new(-6, 0, 0));
        Frames(3);
    }

    [Fact]
    public void Enemies_of_the_level_come_down_the_stairs_and_a_patrol_sets_out_once()
    {
        openGround($$"""
            - {name: Guards, components: [AITemplateList: {templates: [SoldierDefender]}]}
            - name: Round
              components: [PatrolPath, PatrolAISpawnerOnce: {pfbList: /Guards}]
              children: [{name: A, position: [5, 0, -30]}, {name: B, position: [-5, 0, -30]}]
            - {name: Gate, {{Zone}}, components: [{{Box}}, TriggerSpawnPatrol: {tgSpawner: /Round}]}
            - {name: Stairs, {{Zone}}, components: [{{Box}}, StairsTrigger],
                children: [{name: Left, position: [-2, -1, 20]}, {name: Right, position: [2, -1, 20]}]}
            """);
        Assert.Empty(World.All<VxThirdPersonAI>());
        walkInAndOut();
        // The second crossing must add nobody, or the list below would hold more than three.
        walkInAndOut();
        // Places are rounded to tens, as in 28.6 to 30, so small steps after spawning don't
        // matter. The stairs' children lie 20 beyond a parent at z 10, which gives the two at 30;
        // the patrol starts at -30.
        Assert.Equal([-30, 30, 30], World.All<VxThirdPersonAI>().Select(x => MathF.Round(x.Object.Position.Z / 10) * 10).Order());
    }

    [Fact]
    public void The_ending_darkens_the_screen_and_leads_to_the_menu()
    {
        openGround($$"""- {name: End, {{Zone}}, components: [{{Box}}, TriggerShowEndingScreen]}""");
        walkInAndOut();
        wait(1);
        Assert.Equal("LEVEL COMPLETED!", UICanvasMobile.Singleton.centerText.txt.Value);
        Assert.InRange(UICanvasFadeOut.Singleton.img.Color.A, 0.4f, 0.7f);
        until(() => UIMainMenu.Singleton, 2);
    }

    [Fact]
    public void A_script_hears_of_the_players_car_but_not_of_the_player_or_an_empty_car()
    {
        openGround($$"""- {name: Line, {{Zone}}, components: [{{Box}}, TriggerVehicle]}""");
        Assert.NotNull(ScriptManager.Singleton.createFile("void Cross(var who) { setSessionGlobal(\"crossedLine\", 1); }", "finishLine"));
        // The handler is named by script file and function, joined by two colons, and has to match
        // the createFile call above.
        World.First<TriggerVehicle>().setOnPlayerTriggerEnter("finishLine::Cross");
        walkInAndOut();
        // An empty car in the zone must leave the variable unset, just as the player on foot did.
        Destroy(park<CarNew>("PassengerCar", new(0, 0, 10)).Object);
        var car = sitInCar();
        Assert.Null(SessionGlobalVariables.Singleton.getVariable("crossedLine"));
        car.setPosition(car.Object.Position + new Vector3(0, 0, 10));
        Frames(3);
        Assert.NotNull(SessionGlobalVariables.Singleton.getVariable("crossedLine"));
    }
}
