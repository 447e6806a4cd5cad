/*
 * Defines the camera properties for scripts: three lens numbers that can be written and four
 * read-only parts of view rays.
 */
using System.Numerics;
using static Pellan.Game.ClassAccessor<Pellan.Engine.Camera>;

namespace Pellan.Game;

/// <summary>The properties of a camera, and the rays through its view.</summary>
public static class CameraAccessors
{
    static readonly Vector2 halves = new(0.5f);

    /// <summary>
    /// A write to a ray property is ignored without a message. Each read casts its ray anew, so
    /// direction and position agree only while pointer and camera stay still.
    /// </summary>
    public static readonly ClassAccessorManager<Camera> api = new(
    [
        Number("fov", x => x.FieldOfView, (x, degrees) => x.FieldOfView = degrees),
        Number("far", x => x.Far, (x, metres) => x.Far = metres),
        Number("near", x => x.Near, (x, metres) => x.Near = metres),
        Vector("cursorRayDirection", x => x.ScreenRay(Input.Pointer).Direction),
        Vector("cursorRayPosition", x => x.ScreenRay(Input.Pointer).Origin),
        Vector("centerRayDirection", x => x.ViewRay(halves).Direction),
        Vector("centerRayPosition", x => x.ViewRay(halves).Origin),
    ]);
}
