using Pellan.Engine;

namespace Pellan.Game.Tests;

public class ContentTests
{
    [Fact]
    public void All_content_can_be_read_and_names_only_what_exists()
    {
        ComponentTypes.Register(typeof(MapDef).Assembly);
        Assert.Equal([], ContentCheck.Run());
    }
}
