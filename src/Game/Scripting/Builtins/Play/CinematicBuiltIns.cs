/*
 * Builds the table of script functions that steer a cinematic: its camera, caption, skip button
 * and end, all passed on to one shared CinematicManager.
 */
using static Pellan.Game.BuiltIn;

namespace Pellan.Game;

/// <summary>Short films: another camera, a caption, and a button to go on.</summary>
static class CinematicBuiltIns
{
    public static BuiltIn[] rows =>
    [
        Does("activateCinematicCamera(object)", a => manager().activateCamera(a.sceneObject(0))).WantsObject(),
        Does("setCinematicText(text)", a => manager().setCinematicText(a.text(0))),
        Does("setCinematicSkipButtonDelay(seconds)", a => manager().setCinematicSkipButtonDelay(a.finite(0))),
        Does("disableCinematic()", _ => manager().disableCinematic()),

        MenuBuiltIns.ObjectAndSecond(Inert("setCameraMode")),
    ];

    static CinematicManager manager()
    {
        // Has to run before Singleton is read, so that whichever cinematic function a script calls
        // first finds a manager.
        CinematicManager.ensureAllocated();
        return CinematicManager.Singleton;
    }
}
