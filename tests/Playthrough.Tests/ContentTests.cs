/*
 * Checks the game's content without playing it: that all files can be read, that each map builds
 * without an error, and that the checks themselves notice a fault. Both map tests go through
 * faultsOf, which loads a map together with the interiors behind its doors, runs the placement and
 * door checks, and returns the error lines from the log. An empty list means a sound map.
 */
using Pellan.Engine;

namespace Pellan.Game.Tests;

public class ContentTests : GameTest
{
    [Fact]
    public void All_content_can_be_read_and_names_only_what_exists()
    {
        Assert.Equal([], ContentCheck.Run());
    }

    /// <summary>
    /// Scenes under scenes/maps/ and those whose names begin with Land_. A new map there is tested
    /// without being listed.
    /// </summary>
    public static TheoryData<string> Maps =>
        [.. Content.Names("scenes").Where(x => Content.Find("scenes", x).Path.StartsWith("scenes/maps/") || x.StartsWith("Land_"))];

    [Theory, MemberData(nameof(Maps))]
    public void A_map_builds_without_fault_and_no_prop_floats_or_is_buried(string map) => Assert.Equal([], faultsOf(map));

    [Theory]
    [InlineData("components: [TriggerInteriorEntrance: {targetInterior: Laundry, bEntrance: true}]", "Laundry needs one door")]
    [InlineData("components: [TriggerInteriorEntrance: {targetInterior: Laundry}]", "Laundry needs one door")]
    [InlineData("template: Entrance_Shop, set: {Door/TriggerInteriorEntrance.targetInterior: Gaming}", "Gaming needs one door")]
    [InlineData("children: [{template: Entrance_Shop}, {template: Entrance_Shop}]", "ShopSmall1 needs one door")]
    [InlineData("components: [RoadsManager], children: [{name: A, components: [Polyline]}]", "[A] ends at no junction")]
    public void A_door_without_its_partner_and_a_lane_without_a_link_are_faults(string entry, string fault)
    {
        // The three braces leave one literal pair around the entry, so the text becomes a scene
        // with a single object.
        SceneFiles.Add("Faulty", $"objects: [{{{entry}}}]");
        Assert.Contains(faultsOf("Faulty"), x => x.Contains(fault));
    }

    /// <summary>With the interiors that its doors lead to.</summary>
    List<string> faultsOf(string map)
    {
        Scenes.Load(map);
        Frames();
        // Empty names are dropped and doubles joined, so that an interior with several doors is
        // added once.
        var interiors = TriggerInteriorEntrance.entrances.Select(x => x.targetSceneName).Where(x => x != "").Distinct().ToList();
        interiors.ForEach(x => Scenes.Add(x));
        Frames();           // houses are built in their first frame
        foreach (var scene in Scenes.Open.Where(x => x.Name == map || interiors.Contains(x.Name))) PlacementCheck.run(scene);
        // Comes last, when both sides of each door are loaded; before that, every door to an
        // interior would lack its partner.
        TriggerInteriorEntrance.reportUnpaired();
        return log.FindAll(x => x.StartsWith("Error"));
    }
}
