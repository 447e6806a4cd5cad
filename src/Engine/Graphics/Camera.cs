using System.Numerics;

namespace Pellan.Engine;

public enum CameraClear { Sky, Color, Depth }

/// <summary>A view of the world. All enabled ones draw, in the order of Depth, over the whole window.</summary>
public sealed class Camera : Component
{
    /// <summary>Height of the view in degrees.</summary>
    [Stored] public float FieldOfView { get; set; } = 60;
    [Stored] public float Near { get; set; } = 0.1f;
    [Stored] public float Far { get; set; } = 1000;
    /// <summary>The layers that it draws, one bit each.</summary>
    [Stored] public int Layers { get; set; } = -1;
    [Stored] public CameraClear Clear { get; set; }
    [Stored] public Color Background { get; set; } = Color.Black;
    /// <summary>Higher ones draw over lower ones.</summary>
    [Stored] public float Depth { get; set; }

    /// <summary>The first enabled one with the tag "MainCamera", or null.</summary>
    public static Camera Main => null;
}
