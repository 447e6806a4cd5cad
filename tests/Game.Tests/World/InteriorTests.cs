/*
 * Checks the doors that lead from an open field into an interior scene and back. Tests call
 * goIntoHospital, which registers a scene named Ward, opens a street with a door to it and steps
 * the player in; stepInto then serves for each further crossing. assertIn compares the active
 * scene and which of the two lamps can be found, so a crossing has to show the new place and hide
 * the old one. The last test opens its own map, where the interior lies in the same scene as the
 * door.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class InteriorTests : SoldierTest
{
    /// <summary>
    /// Each is both the middle of a door's trigger and the spot where the player arrives through
    /// the other door, so he always lands inside a trigger.
    /// </summary>
    static readonly Vector3 street = new(10, 0, 0), ward = new(10, -30, 0);

    static void goIntoHospital()
    {
        // The floor box is 1 high with its centre 0.5 down, so its top lies at ward height, -30.
        // Way out has no position of its own and so sits at the ward's origin.
        SceneFiles.Add("Ward", """
            objects:
            - name: Ward
              position: [10, -30, 0]
              components: [Interior, BoxCollider: {center: [0, -0.5, 0], size: [20, 1, 20]}]
              children:
              - {name: Ward lamp, components: [WorldLight]}
              - name: Way out
                layer: Trigger
                components: [BoxCollider: {trigger: true, size: [2, 4, 2]}, TriggerInteriorEntrance: {targetInterior: Hospital}]
            """);
        openField("""
            - {name: Street lamp, components: [WorldLight]}
            - name: Way in
              position: [10, 0, 0]
              layer: Trigger
              components:
              - BoxCollider: {trigger: true, size: [2, 4, 2]}
              - TriggerInteriorEntrance: {targetInterior: Hospital, bEntrance: true, targetSceneName: Ward}
            """);
        stepInto(street);
        // After 0.8 seconds the ward must not be there yet: the door acts with a delay, and the 2
        // seconds below leave room for it.
        wait(0.8f);
        Assert.Null(Scenes.Find("Ward"));
        until(() => isAt(player, ward), 2);
    }

    /// <summary>Long after his last teleport, and without making it one.</summary>
    static void stepInto(Vector3 door)
    {
        // Five to the side is well outside a trigger that reaches 1 from its middle. The last step
        // changes the position directly, since putPlayer would count as a teleport.
        putPlayer(door + new Vector3(5, 0, 0));
        wait(3);
        player.Object.Position -= new Vector3(5, 0, 0);
    }

    static void assertIn(string scene, string lit, string dark)
    {
        Assert.Equal(scene, Scenes.Active.Name);
        Assert.True(World.Find(lit) && !World.Find(dark));
    }

    [Fact]
    public void A_door_loads_its_interior_and_leads_back_only_when_he_steps_into_it_anew()
    {
        goIntoHospital();
        assertIn("Ward", "Ward lamp", "Street lamp");
        // He stands in the trigger of Way out all this time, yet having arrived there by teleport
        // must not send him back.
        wait(5);
        Assert.True(isAt(player, ward));
        Assert.True(World.Find("Way in").GetBelow<Icon3DCanvas>(inactive: false) && World.All<Icon3DCanvas>().Count == 1);

        stepInto(ward);
        until(() => isAt(player, street), 2);
        assertIn("Soldiers", "Street lamp", "Ward lamp");
    }

    [Fact]
    public void A_door_moves_nobody_during_a_pause_and_no_dead()
    {
        goIntoHospital();
        stepInto(ward);
        UICanvasMobile.togglePauseMenu();
        wait(2);
        Assert.True(isAt(player, ward));
        // The blow lands during the pause, so once play goes on only his death keeps the door
        // shut. After fullHeal it works without a new step.
        player.applyDamage(200_000, null, null, DamageType.Melee);
        UICanvasMobile.togglePauseMenu();
        wait(2);
        Assert.True(isAt(player, ward));
        player.fullHeal();
        until(() => isAt(player, street), 2);
    }

    [Fact]
    public void After_a_death_indoors_he_stands_before_the_hospital_with_a_bat_and_looks_into_the_street()
    {
        goIntoHospital();
        var horse = Templates.Get("Horse").Clone(ward + new Vector3(5, 0, -5), Maths.Euler(0, 90, 0));
        horse.SetActive(true);
        wait(0.1f);
        player.warpToAnimalAndStartRiding(horse.Get<AnimalAI>());
        wait(1);
        var visitor = soldier(ward + new Vector3(5, 0, 5));
        // Listed in peds, the visitor belongs to the interior and must be gone once the player has
        // left it.
        World.First<Interior>().peds.Add(visitor);
        World.First<MapDef>().teleportPlayerToHospital();
        wait(4);
        assertIn("Soldiers", "Street lamp", "Ward lamp");
        Assert.True(isAt(player, street) && !visitor);
        Assert.Equal((ItemType.WP_BaseballBat, 0), (player.getActiveWeapon(), MathF.Round(player.getYaw())));
    }

    [Fact]
    public void A_developer_begins_the_map_indoors()
    {
        openField("""
            - name: Way in
              components: [TriggerInteriorEntrance: {targetInterior: Laundry, bEntrance: true}, Debug_TeleportPlayerToInteriorOnGameStart]
            - {name: Way out, position: [20, 0, 20], components: [Interior, TriggerInteriorEntrance: {targetInterior: Laundry}]}
            """);
        wait(1);
        // He arrives 1 above the origin of Way out, which lies at height 0.
        Assert.True(isAt(player, new(20, 1, 20)));
    }
}
