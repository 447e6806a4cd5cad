/*
 * Checks the content as a whole: ContentCheck must report nothing, and each map must load and pass
 * PlacementCheck without an error in the log. Both tests first register the component types of
 * MapDef's assembly.
 */
using System.Text.RegularExpressions;
using Pellan.Engine;

namespace Pellan.Game.Tests;

public class ContentTests : GameTest
{
    [Fact]
    public void All_content_can_be_read_and_names_only_what_exists()
    {
        ComponentTypes.Register(typeof(MapDef).Assembly);
        Assert.Equal([], ContentCheck.Run());
    }

    /// <summary>
    /// A scene counts as a map by its folder or by a name that begins with Land_ or Additive_.
    /// </summary>
    public static TheoryData<string> Maps =>
        [.. Content.Names("scenes").Where(x => Content.Find("scenes", x).Path.StartsWith("scenes/maps/") || Regex.IsMatch(x, "^(Land|Additive)_"))];

    [Theory, MemberData(nameof(Maps))]
    public void A_map_builds_without_fault_and_no_prop_floats_or_is_buried(string map)
    {
        ComponentTypes.Register(typeof(MapDef).Assembly);
        Scenes.Load(map);
        Frames(2);          // houses are built in their first frame
        PlacementCheck.run(Scenes.Find(map));
        Assert.Equal([], log.Where(x => x.StartsWith("Error")));
    }
}
