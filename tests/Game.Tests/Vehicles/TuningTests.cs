/*
 * Takes a car through the tuning garage and its menu. driveIntoGarage does the entry and returns
 * once the menu is open; click then presses buttons by name, in an order that must follow the
 * nesting of the pages, with Return leading one level up. The tests compare the car's fields with
 * what its meshes and materials show, and use a second parked car to prove that shared materials
 * are not changed. Leaving is tested with a free gate and with a blocked one.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class TuningTests : DrivingTest
{
    /// <summary>
    /// Must match the garage position written in the scene text below.
    /// </summary>
    static readonly Vector3 bay = new(20, 0, 20);

    /// <summary>
    /// Drives up from 12 units in front, then sets the car down inside, slightly off centre, and
    /// brakes, since the garage takes in a car that stands. The offset means a later check for the
    /// exact place also shows that the garage has moved the car there.
    /// </summary>
    static CarNew driveIntoGarage(string template = "PassengerCar")
    {
        openGround("- {template: TuningGarage, position: [20, 0, 20]}");
        var car = sitInCar(template, bay + new Vector3(0, 0, 12), 180);
        wait(2);
        drive("W", 0.1f);
        car.Object.Position = bay + new Vector3(0.5f, 0.6f, 1);
        drive("Space", 0.5f);
        until(() => UICanvasTuning.Singleton.Object.Active, 3);
        wait(1);
        return car;
    }

    static void click(params string[] buttons)
    {
        // The menu is looked up afresh for each button, so one click may change the page before
        // the next is searched.
        foreach (string button in buttons) Click(World.First<UITuning>().Object.FindDeepChild(button).Path);
    }

    [Theory, InlineData("PassengerCar"), InlineData("Ambulance")]
    public void The_garage_takes_a_standing_car_in_and_sends_it_out_again(string template)
    {
        var car = driveIntoGarage(template);
        for (int visit = 0; visit < 2; visit++)
        {
            Assert.Equal("Additive_Garage", Scenes.Active.Name);
            Assert.True(PauseState.bPaused && !UICanvasMobile.Singleton.Object.Active);
            car.glasses[0].destroyWithEffect();
            // The keys must have no effect in the garage; the position check below would notice
            // any drive.
            drive("W D", 3);
            click("Repair");
            wait(2);
            Assert.True(isAt(car, bay + new Vector3(0, -54.5f, 0), 0.2f), $"{car.Object.Position}");

            click("Return");
            Assert.True(Scenes.Active == car.Object.Scene && UICanvasMobile.Singleton.Object.Active && !World.Find("Lights"));
            wait(9);
            // The car is back at ground level with its usual camera and a view angle of 0,
            // whatever was set inside.
            Assert.True(isAt(car, bay + new Vector3(0, 0.6f, 0), 0.2f) && (car.cameraMode, car.yaw) == (VehicleCameraMode.Default, 0));
            drive("W", 2);
            Assert.True(car.Object.Position.Z > bay.Z + 6);

            drive("Space", 2);
            // Puts it back for the second round, which shows that the first left nothing behind
            // that prevents another visit.
            car.Object.Position = bay + new Vector3(0, 0.6f, 0);
            until(() => UICanvasTuning.Singleton.Object.Active, 3);
        }
        // The second visit has to reuse the garage scene and not load another copy.
        Assert.Single(Scenes.Open, x => x.Name == "Additive_Garage");
    }

    [Fact]
    public void The_garage_sends_a_car_out_in_front_of_one_that_stands_in_its_gate()
    {
        var car = driveIntoGarage();
        var other = park<CarNew>("PassengerCar", bay);
        click("Return");
        wait(6);
        // The blocked car comes out about 6 units further forward, and the one in the gate must
        // hardly move.
        Assert.True(isAt(other, bay, 1) && isAt(car, bay + new Vector3(0, 0, 6), 2), $"{other.Object.Position} {car.Object.Position}");
    }

    [Fact]
    public void The_menu_changes_paint_extras_wheels_and_plate_of_this_car_only()
    {
        var car = driveIntoGarage();
        var other = park<CarNew>("PassengerCar");
        var otherPaint = other.colorableMaterials[0].Color;

        click("Color", "Custom");
        Drag(World.First<UIColorPicker>().Object, -0.2f);
        Assert.True(car.body_color is { G: > 0.9f, R: < 0.3f, B: < 0.3f }, $"{car.body_color}");
        Assert.Equal(car.body_color, car.door_left.Get<MeshRenderer>().Materials.First(x => x.Name.Contains("color")).Color);
        Assert.Equal(otherPaint, other.colorableMaterials[0].Color);

        // Two Returns leave the colour picker and then its page. Choosing a second roof must hide
        // the first, and None must take off the spoiler just fitted, which is stored as -1.
        click("Return", "Return", "Roof", "Roof 1", "Roof 2", "Return", "Spoiler", "Spoiler 0", "None", "Return", "Wheels", "Wheels 3");
        Assert.Equal([false, false, true], car.roofs.Select(x => x.Active));
        Assert.Equal(car.body_color, car.roofs[2].Get<MeshRenderer>().SharedMaterial.Color);
        Assert.DoesNotContain(car.spoilers, x => x.Active);
        Assert.Equal((2, -1, 3), (car.current_roof, car.current_spoiler, car.current_wheels));
        // Inactive wheels are counted too, and exactly four must carry the mesh of the chosen
        // wheel.
        Assert.Equal(4, car.Object.GetAllBelow<CarWheel>(inactive: true).Count(x => x.mesh_dam_lod0 == car.pfb_wheel.mesh_dam_lod0));

        var sheet = car.plates[0].Get<MeshRenderer>().Mesh;
        // The topmost vertex needs a V of 1, the upper edge of the texture.
        Assert.Equal(1, sheet.UV[Array.IndexOf(sheet.Positions, sheet.Positions.MaxBy(x => x.Y))].Y, 0.01);         // not upside down
        var shared = car.platesMat;
        Assert.Matches("^[A-Y]{3}[0-9]{2}$", car.plateText);
        // The upper bound is exclusive: from 3 to 4 the length can only be 3.
        Assert.Matches("^[a-z0-9]{3}$", AddTextToTexture.randStr(3, 4));
        Assert.Equal(95, AddTextToTexture.DefaultCharacterKerning().Count);
        click("Return", "Text", "Custom");
        var field = World.First<UITuning>().field_plate;
        field.Value = "I";
        var first = car.platesMat.Texture;
        // Counted now because the next text destroys this texture, as checked further down.
        int inkOfOne = inkOf(first);
        field.Value = "IIII";
        Frames();
        Assert.All(car.plates, x => Assert.Same(car.platesMat, x.Get<MeshRenderer>().SharedMaterial));
        // Four equal letters need four times the ink of one, give or take five percent, so none
        // may overlap or be cut off.
        Assert.InRange(inkOf(car.platesMat.Texture), 3.8 * inkOfOne, 4.2 * inkOfOne);
        // The texture typed for this car is released when it is replaced, but the plate material
        // it had before, which others may use, must keep its own.
        Assert.True(!first && shared && shared.Texture);
        field.Value = "WWWWWWWWWWWW";
        // Characters without a glyph and line breaks must draw nothing and must not throw; the
        // overlong text before them only has to get through.
        field.Value = "é世\n\n\n";
        Assert.Equal(0, inkOf(car.platesMat.Texture));

        // Counts the pixels whose lowest byte is in the darker half.
        static int inkOf(Texture plate) => plate.Pixels.Count(x => (x & 255) < 128);
    }

    [Fact]
    public void Chance_chooses_among_what_the_car_can_have()
    {
        var car = driveIntoGarage();
        Assert.True(CarTuningManager.isTuningTarget(car));
        (car.body_color, car.plateText) = (default, "");
        car.setRoofVisible(-1);
        car.setSpoilerVisible(-1);
        // The choices were cleared just before, so whatever the checks find was set by Random. An
        // index still at -1 would throw, which means that chance may not pick None.
        foreach (string page in (string[])["Color", "Roof", "Spoiler", "Text", "Wheels"]) click(page, "Random", "Return");
        Assert.True(car.roofs[car.current_roof].Active && car.spoilers[car.current_spoiler].Active);
        Assert.Same(WheelsManager.Singleton.templates[car.current_wheels], car.pfb_wheel);
        Assert.Equal((1, car.body_color), (car.body_color.A, car.colorableMaterials[0].Color));
        // Text and material must come from the same entry of the prepared list, or the plate would
        // show something other than plateText.
        Assert.Contains(PlateTextPrecache.Singleton.list, x => x.txt == car.plateText && x.mat == car.platesMat);
    }

    [Fact]
    public void A_taxi_is_orange_with_its_sign_and_without_extras()
    {
        openGround();
        var car = Templates.Get("PassengerCar").Clone().Get<CarNew>();
        car.vehicleKind = VehicleKind.Car_Taxi;
        // The kind is set first because the initialisation picks colour, sign and extras by it.
        car.initCarNewIfNeeded();
        // ActiveSelf reads the sign's own switch, whatever the state of its parents.
        Assert.Equal(("#F78C03", true, -1, -1),
            (car.body_color.ToString(), car.taxiSign.ActiveSelf, car.current_roof, car.current_spoiler));
    }

    [Theory, InlineData("PassengerCar"), InlineData("Ambulance"), InlineData("DeliveryTruck"), InlineData("MilitaryTruck")]
    public void No_page_puts_the_camera_into_the_car(string template)
    {
        var car = driveIntoGarage(template);
        var found = new List<Collider>();
        foreach (string page in (string[])["Color", "Roof", "Spoiler", "Text", "Wheels"])
        {
            click(page);
            // Eight directions in steps of 45 degrees, with two frames each for the camera to
            // follow.
            for (int yaw = 0; yaw < 360; yaw += 45)
            {
                car.yaw = yaw;
                Frames(2);
                Physics.OverlapSphere(car.vehCamera.Object.Position, 0.3f, found, triggers: false);
                // Only colliders belonging to this car count; the camera may come close to other
                // things.
                Assert.False(found.Exists(x => x.Object.IsBelow(car.Object)), $"{page} at {yaw}");
            }
            click("Return");
        }
    }
}
