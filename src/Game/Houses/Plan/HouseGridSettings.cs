namespace Pellan.Game;

/// <summary>The frame in a hole. All but the first have no beam at the bottom; the last two get a door leaf.</summary>
public enum WindowType
{
    SimplestFrame = 0,
    FrameExceptDown = 1,
    FrameExceptDownAndWindowsil = 2,
    FrameExceptDown_Door = 3,
    /// <summary>As deep as the wall.</summary>
    FrameExceptDown_Large_Door = 4,
}

/// <summary>The bars in a frame.</summary>
public enum WindowFillType { None = 0, Cross_Half = 1, Cross_UpperHalf = 2, OnlyHorizontalLine_Upper = 3, OnlyHorizontalLine = 4 }

/// <summary>How the doors or the windows of a house are framed.</summary>
public record class HouseGridHoleSettings
{
    public WindowType baseType;
    public WindowFillType fillType;
    /// <summary>Panes need bars: any fill type but None.</summary>
    public bool bAddGlass;
    /// <summary>Metres by which a large door's frame is deeper than the wall.</summary>
    public double extendFrameAfterWall;
    /// <summary>Metres of landing between a door and its outside steps.</summary>
    public double outsideDoorPostStairDistance;

    public void initDefaultDoorSettings() => baseType = WindowType.FrameExceptDown;
}

/// <summary>The frames of the house on this object.</summary>
[Needs<HouseGrid>]
public class HouseGridSettings : Component
{
    public HouseGridHoleSettings defaultStyleDoors;
    public HouseGridHoleSettings defaultStyleWindows;

    public override void OnCreate()
    {
        defaultStyleDoors ??= new();
        defaultStyleWindows ??= new();
    }
}
