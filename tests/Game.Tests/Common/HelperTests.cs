/*
 * Pins down the small helpers the game leans on: finding objects by name, reaching assets through
 * references placed in scenes, resizing and shuffling lists, and laying out rectangles. Most tests
 * build a few objects in code and compare results exactly, including for missing names, empty
 * lists and indices out of range. The asset tests load scenes instead, because a reference is only
 * on offer while the scene that holds it is loaded.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class HelperTests : GameTest
{
    /// <summary>
    /// Pivots are fractions of the rectangle measured from its lower left corner, so the top left
    /// is (0, 1).
    /// </summary>
    [Theory]
    [InlineData(PivotPresets.TopLeft, 0, 1)]
    [InlineData(PivotPresets.MiddleRight, 1, 0.5f)]
    [InlineData(PivotPresets.BottomCenter, 0.5f, 0)]
    public void A_pivot_is_set_by_its_name(PivotPresets preset, float x, float y)
    {
        var rect = new SceneObject("Label").Add<UiRect>();
        rect.SetPivot(preset);
        Assert.Equal(new(x, y), rect.Pivot);
    }

    [Fact]
    public void Objects_are_found_by_name_anywhere_below()
    {
        var house = new SceneObject("House");
        var hall = new SceneObject("Hall", house);
        new SceneObject("Door", hall).SetActive(false);
        var yard = new SceneObject("Yard", house);
        var gate = new SceneObject("Door", new SceneObject("Fence", yard));
        new SceneObject("DoorBell", yard);

        // A path narrows the search to the door below the fence, although another door comes
        // first.
        Assert.Same(gate, house.FindDeepChild("Fence/Door"));
        // Inactive objects are found too; the door in the hall is switched off.
        Assert.Same(hall.Children[0], house.FindDeepChild("Door"));
        // A search for the exact name looks only below the start, whereas the search for part of a
        // name also tries the start itself and ignores case.
        Assert.Null(house.FindDeepChild("House"));
        Assert.Equal(2, house.FindDeepChildren("Door").Count);
        Assert.Same(house, house.FindDeepChildNameContaining("OUS"));
        Assert.Same(gate.Parent, house.FindDeepChildNameContaining("FENC"));
        Assert.Null(house.FindDeepChildNameContaining("Cellar"));
        // The search for several leaves out the start, and gives null rather than an empty list
        // when nothing matches.
        Assert.Null(house.FindDeepChildrenNameContaining("OUS"));
        // Goes depth first: the door below the fence comes before the bell, though the bell lies
        // one level higher.
        Assert.Equal("Door Door DoorBell", string.Join(' ', house.FindDeepChildrenNameContaining("Door").Select(x => x.Name)));
    }

    [Fact]
    public void A_scene_hides_its_helpers_and_offers_its_assets_until_it_goes()
    {
        SceneFiles.Add("Offering", """
            objects:
            - {name: Border, components: [MeshRenderer: {mesh: Cube}, HideMeshRendererOnAwake]}
            - components: [AssetRef_ArrowMesh: {pfb: Crate}, AssetRefGlassDebrisEmitter, AudioRef_DoorOpen: {clip: UI_Click}]
            - components: [TestDummySceneObjectRef: {refff: Crate}, TestDummyTextureRef: {texRef: Coin}, MyCustomVexaComponent]
            """);
        SceneFiles.Add("Bare", "objects: []");
        Scenes.Load("Offering");
        Frames();
        Assert.False(World.Find("Border").Get<MeshRenderer>().Enabled);
        Assert.True(AssetRef_ArrowMesh.safeInstantiate().Active && AudioRef_DoorOpen.getClipSafe() && AssetRefGlassDebrisEmitter.Singleton);
        var border = World.Find("Border").Get<MeshRenderer>();
        // The array is built before the loop runs, so the border already carries its audio source
        // when it is passed as a renderer. Neither null nor a component of another kind may lead
        // to a logged error.
        foreach (var near in (Component[])[null, border, border.Add<AudioSource>()]) AudioRef_DoorOpen.playSafeWith(near);
        Scenes.Load("Bare");
        Frames();
        // With the scene gone, the same calls must yield nothing instead of a stale object.
        Assert.False(AssetRef_ArrowMesh.safeInstantiate() || AudioRef_DoorOpen.getClipSafe() || AssetRefGlassDebrisEmitter.Singleton);
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    [Fact]
    public void The_modules_offer_templates_by_kind_and_marks_of_blows_that_stand_in_for_each_other()
    {
        Scenes.Load("BaseGame");
        Scenes.Add("Module_Vehicle_OpelTruck");
        Scenes.Add("Module_HealthBar3DAsset");
        Frames(3);
        // No animal is on offer for a monk, so the answer is null and not some other template.
        Assert.Equal(("PoliceCar", "Tiger", null), (AssetRef_Vehicle.instantiateByType(VehicleKind.Car_Police).Object.Name,
            AssetRefAnimalAI.instantiateByType(CharType.Animal_Tiger).Object.Name, AssetRefAnimalAI.instantiateByType(CharType.Monk)));
        AssetRef_Vehicle.printList();
        Assert.Contains($"Information: [3/{AssetRef_Vehicle.allRefs.Count}] - Ambulance", log);
        Assert.True(AssetRef_Canvas3DArrow.getRefSafe() && AssetRef_Canvas3DIcon.getRefSafe());

        // Runs the blow and names the root objects it added to the active scene.
        string marks(Action strike)
        {
            var before = Scenes.Active.Roots.ToArray();
            strike();
            return string.Join(' ', Scenes.Active.Roots.Except(before).Select(x => x.Name));
        }
        var hit = new Hit { Point = new(0, 1, 0), Normal = Vector3.UnitX };
        Assert.Equal(("Impact_Metal", "Impact_Wood", "Impact_Glass"), (marks(() => AssetRef_BulletImpact.instantiateMetalOrWood(hit)),
            marks(() => AssetRef_BulletImpact.instantiateWoodOrMetal(hit)), marks(() => AssetRef_BulletImpact.instantiateGlass(hit))));
        // Without the metal mark, the call that prefers metal has to fall back on wood.
        DestroyNow(AssetRef_BulletImpactEffectMetal.Singleton);
        Assert.Equal("Impact_Wood", marks(() => AssetRef_BulletImpact.instantiateMetalOrWood(hit)));
    }

    [Fact]
    public void Lists_grow_shrink_and_are_shuffled()
    {
        List<int> numbers = [1, 2, 3, 4, 5];
        // Shrinks to 1, 2 and then grows to four entries, filling up with 7.
        numbers.Resize(2);
        numbers.Resize(4, 7);
        Assert.Equal([1, 2, 7, 7], numbers);
        var lists = new List<List<int>>();
        // Without a fill value each new place gets an object of its own, so changing one list
        // leaves the other alone.
        lists.Resize(2);
        Assert.NotSame(lists[0], lists[1]);
        // Clamps to the nearest valid index of four entries; an empty list has none and gives -1.
        Assert.Equal((0, 3, -1), (numbers.ClampIndex(-5), numbers.ClampIndex(9), new List<int>().ClampIndex(-5)));
        // 2 is already there and 9 goes in once, leaving 1, 2, 7, 7, 9; the slice then takes four
        // entries from index 1.
        numbers.AddUnique([2, 9, 9]);
        Assert.Equal([2, 7, 7, 9], numbers.ToArray().SubArray(1, 4));
        numbers.Resize(4, 0);
        // Again four entries: -5 wraps round to 3, 4 to 0, and 2 stays.
        Assert.Equal((3, 0, 2), (numbers.ClampIndex_Wrap(-5), numbers.ClampIndex_Wrap(4), numbers.ClampIndex_Wrap(2)));

        // Every order must be possible, and as likely as any other.
        var seen = new Dictionary<string, int>();
        for (int i = 0; i < 6000; i++)
        {
            int[] cards = [1, 2, 3];
            cards.Shuffle();
            string order = string.Concat(cards);
            seen[order] = seen.GetValueOrDefault(order) + 1;
        }
        Assert.Equal(6, seen.Count);
        // Each of the six orders is expected 1000 times with a standard deviation of about 29, so
        // a fair shuffle hardly ever leaves this range.
        Assert.All(seen.Values, x => Assert.InRange(x, 850, 1150));
    }

    /// <summary>Lower left corner and size in a window of 400 x 200, of a sign of 40 x 20 whose pivot is its middle.</summary>
    [Theory]
    [InlineData("topleft", -20, 190, 40, 20)]
    [InlineData("MiddleRight", 380, 90, 40, 20)]
    [InlineData("BottonCenter", 180, -10, 40, 20)]
    [InlineData("BottomCenter", -20, 190, 40, 20)]          // no such preset: the first one
    [InlineData("HorStretchTop", -20, 190, 440, 20)]
    [InlineData("VertStretchLeft", -20, -10, 40, 220)]
    [InlineData("StretchAll", -20, -10, 440, 220)]
    [InlineData("BottomStretch", 180, 90, 40, 20)]          // stays where it is held
    public void Rectangles_are_held_by_named_places(string preset, float x, float y, float width, float height)
    {
        // Example for the first row: the sign's middle sits on the window's top left corner (0,
        // 200), so its own lower left corner is at (-20, 190). A stretched side adds the window's
        // length to the sign's, as in 400 + 40 = 440.
        var window = new SceneObject("Window", new SceneObject("Canvas").Add<Canvas>().Object).Add<UiRect>();
        window.SizeDelta = new(400, 200);
        var sign = new SceneObject("Sign", window.Object).Add<UiRect>();
        sign.SizeDelta = new(40, 20);
        sign.SetAnchor(EnumHelpers<AnchorPresets>.Convert(preset), 3, 4);
        var corners = new Vector3[4];
        sign.Corners(corners);
        var origin = window.Object.Point(new(window.Area.Position, 0));
        // The offsets 3 and 4 given to the anchor shift the corner but leave the size alone.
        Assert.Equal((x + 3, y + 4, width, height), (corners[0].X - origin.X, corners[0].Y - origin.Y, sign.Size.X, sign.Size.Y));

        sign.SetAnchor(AnchorPresets.StretchAll, 0, 0);
        // Once stretched, the sign is sized by its margins: 400 - 10 - 10 = 380 and 200 - 5 - 5 =
        // 190.
        sign.SetTop(5);
        sign.SetBottom(5);
        sign.SetRight(10);
        sign.SetLeft(10);
        Assert.Equal(new(380, 190), sign.Size);
    }

    [Fact]
    public void Rectangles_grow_around_points_and_know_their_size_before_they_have_one()
    {
        var v = new Vector3(1, 2, 3);
        Assert.Equal([new(1, 2), new(1, 3), new(2, 3), new(2, 1), new(3, 1), new(3, 2)],
            new[] { v.xy(), v.xz(), v.yz(), v.yx(), v.zx(), v.zy() });
        // Indices 0 to 2 give the components; -1 and 3 give 0 instead of failing.
        Assert.Equal([0, 1, 2, 3, 0], Enumerable.Range(-1, 5).Select(i => v.get(i)));
        // Grows just far enough to take in the point: x now runs from -1 to 2 and y from 0 to 5.
        Assert.Equal(new Rect(-1, 0, 3, 5), new Rect(0, 0, 2, 2).GetExtended(new(-1, 5)));
        var element = new SceneObject("Element").Add<LayoutElement>();
        (element.PreferredWidth, element.PreferredHeight, element.UiRect.SizeDelta) = (30, 20, Vector2.Zero);
        // The rectangle itself still measures zero, so the size has to come from the preferred
        // width and height.
        Assert.Equal(new Vector2(30, 20), element.UiRect.GetProperSize());
    }
}
