using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>An officer tells a real soldier what to do, with the pie menu and the mouse.</summary>
public class OrderMenuTests : SoldierTest
{
    [Fact]
    public void Each_quarter_of_the_pie_gives_its_order()
    {
        MapDef.curRole = MissionRole.Officer;
        openField();
        player.onOrderKey();
        Assert.False(UICanvasOrderMenuRadial.isVisible());
        var mate = soldier(new(0, 0, 3), template: "SoldierComrade");
        wait(0.2f);

        order(-150, 20);
        Assert.Equal("StayHere", stackOf(mate));
        order(10, 10);
        Assert.True(UICanvasOrderMenuRadial.isVisible() && PauseState.bPaused);
        order(30, -300);
        Assert.Equal(("StayHere", false), (stackOf(mate), PauseState.bPaused));
        order(400, 100);
        Assert.Equal("FollowLeader", stackOf(mate));

        order(0, 120);
        player.rotation.X = 8;
        wait(0.2f);
        var goal = UIControllerFindTargetPosition.Singleton.targeter.Position;
        Assert.True(PauseState.bPaused && goal.Z > 8);
        Key("MouseRight");
        Frames(3);
        Assert.False(PlayerInputListener.bAim);                     // nor does the click aim
        until(() => isAt(mate, goal) && !PauseState.bPaused, 15);
    }

    /// <summary>Opens the menu, and clicks so many pixels to the right of and above its middle.</summary>
    static void order(float right, float up)
    {
        player.onOrderKey();
        Frames(2);
        Input.Post(InputEvent.Pointer(UICanvasOrderMenuRadial.Singleton.baseMenu.UiRect.Center + new Vector2(right, up)));
        Key("MouseLeft");
        Frames();
    }
}
