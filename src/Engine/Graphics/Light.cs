namespace Pellan.Engine;

public enum LightKind { Sun, Point, Spot }

/// <summary>
/// A source of light. The sun shines along its object's forward axis and throws shadows; the others reach as far as their range.
/// </summary>
public sealed class Light : Component
{
    internal static readonly List<Light> Running = [];

    [Stored] public LightKind Kind { get; set; } = LightKind.Point;
    [Stored] public Color Color { get; set; } = Color.White;
    [Stored] public float Strength { get; set; } = 1;
    [Stored] public float Range { get; set; } = 10;
    /// <summary>Width of a spot light's cone in degrees.</summary>
    [Stored] public float Angle { get; set; } = 50;
    /// <summary>Metres across the glow in the air around it; 0 for none.</summary>
    [Stored] public float Halo { get; set; }
    /// <summary>Street lamps: only at dusk, at night and in fog.</summary>
    [Stored] public bool OnlyAtNight { get; set; }
    /// <summary>
    /// Lamps throw no shadows, so one indoors would shine through the walls: this keeps it within a box in an upright object's space.
    /// </summary>
    public (SceneObject Space, Bounds Box) Room { get; set; }
    /// <summary>Set by whoever knows that nothing in its reach can be seen. It leaves Enabled to the light's owner.</summary>
    public bool Culled { get; set; }

    /// <summary>The sun of the open scenes, which turns and tints that of the sky; or null.</summary>
    public static Light Sun => Running.Find(static x => x.Kind == LightKind.Sun);

    public override void OnEnable() => Running.Add(this);
    public override void OnDisable() => Running.Remove(this);
}
