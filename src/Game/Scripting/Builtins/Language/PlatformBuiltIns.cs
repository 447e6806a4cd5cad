/*
 * Builds the table of script functions that answer questions about the program, its screen, clocks
 * and pointer, and a few that act on it: setting the time scale, opening an address, quitting. A
 * row pairs a signature with a lambda that reads or changes a static engine object when the script
 * calls it, so no answer is cached here. The chained calls add second names and the conditions
 * under which bad arguments are reported.
 */
using System.Numerics;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Facts about the build, the machine, the clocks and the pointer, and what a script may ask of the program as a whole.</summary>
static class PlatformBuiltIns
{
    /// <summary>
    /// Reading this property builds a new array with new rows, so a caller that looks functions up
    /// often should keep the result. Inert rows have a name and complaints about arguments but no
    /// action. The last complaint of setVoxel names the first null argument, counted from zero: for
    /// the values (x, null, z, null) Array.IndexOf gives 1.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        .. Each("isWindows() isDebugBuild() isVexaEditor()", signature => Tells(signature, _ => false)),
        Tells("isReleaseBuild()", _ => true),
        Gives("getBuildNumber()", _ => "5"),
        Tells("isProjectName(name)", a => a.text(0).Equals(CurrentProjectName.xmlName, StringComparison.InvariantCultureIgnoreCase))
            .Warns(Absent(0), "Requires one argument."),
        Gives("getPlatform()", _ => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux"),
        Gives("getSystemLanguage()", _ => App.Language),
        Gives("getProductName()", _ => App.Name),
        .. Each("getVersion() getVexaVersion()", signature => Gives(signature, _ => App.Version)),
        Gives("getStreamingAssetsPath()", _ => Content.Folder),
        Gives("getScreenWidth()", _ => Screen.Width).Also("getScreenW"),
        Gives("getScreenHeight()", _ => Screen.Height).Also("getScreenH"),
        Gives("getMainCamera()", _ => ScriptValue.from(Camera.Main)),
        Gives("getAvailableQualitySettings()", _ => ScriptValue.from(Quality.Levels.Select(x => new ScriptValue(x.Name)).ToList())),

        Gives("getTime()", _ => Time.Now),
        Gives("getRealTimeSinceStartup()", _ => (float)Time.Real),
        Gives("getDeltaTime()", _ => Time.Delta),
        Gives("getFixedDeltaTime()", _ => Time.Step),
        .. Each("getFrameCount() getFrameNumber()", signature => Gives(signature, _ => Time.FrameCount)),
        Gives("getMouseX()", _ => Input.Pointer.X),
        Gives("getMouseY()", _ => Input.Pointer.Y),
        Gives("getMousePosition()", _ => new Vector3(Input.Pointer, 0)),

        Does("setTimeScale(scale)", a => Time.Scale = a.number(0)).Warns(Absent(0), "requires 1 argument!"),
        Does("openURL(address)", a => App.OpenAddress(a.text(0))).Leaves()
            .WantsList().Warns(Absent(0), "NULL object given"),
        Does("closeApplication()", _ => Loop.Quit()),

        Inert("setVoxel").Warns(NoList, " requires argument").Warns(FewerThan(4), "requires at least 4 arguments")
            .Warns(AnyAbsent(4), Ending("argument ", a => $"{Array.IndexOf(a.values, null)} is NULL")),
        Inert("setCellsPreloadCount").Errs(NoHandle(0), Dashed("first argument should be an object")),
        Inert("applyProcGen").Warns(EmptyList, "requires 1 arg").WantsObject(),
        Inert("setCurrentlyPostProcessingPackageMaterialSorts").Warns(FewerThan(1), "requires 1 arg").WantsArgument(0),
        Inert("regenerateNetGrassZoneMeshes"),
        Inert("getLocalIPAddressesString"),
    ];
}
