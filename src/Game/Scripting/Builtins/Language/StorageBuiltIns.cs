/*
 * Gives scripts places to keep values beyond their own run: Preferences for numbers and texts
 * under a key, and two singletons for the variables of the session and of the map. It also reads
 * whole text files through readFile. Nothing is held in this class; the rows only pass arguments
 * on. The small helpers below wrap a row in the checks that fit its shape, so rows of the same
 * shape complain in the same words.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>What outlives a script: stored settings, files, and the variables of the session and of the map.</summary>
static class StorageBuiltIns
{
    /// <summary>
    /// Costs given to the rows that store a preference and to fileReadAllText; one file read weighs
    /// as much as ten stored settings.
    /// </summary>
    const int WorkOfStoring = 500, WorkOfReading = 5_000;

    /// <summary>
    /// The getters of globals fall back to their second argument through ??, so a variable that is
    /// missing gives the script's own default. takePlayerPrefsInt answers with the whole amount or
    /// with 0, and no part of it: with 7 stored, an amount of 5 gives 5 and an amount of 10 gives
    /// 0.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Store("setPlayerPrefsInt(key, number)", a => Preferences.Set(a.text(0), a.whole(1))),
        Store("setPlayerPrefsFloat(key, number)", a => Preferences.Set(a.text(0), a.number(1))),
        Store("setPlayerPrefsString(key, text)", a => Preferences.Set(a.text(0), a.text(1))),
        Recall("getPlayerPrefsInt(key, otherwise?)", a => new((float)Preferences.Get(a.text(0), a.whole(1)))),
        Recall("getPlayerPrefsFloat(key, otherwise?)", a => new(Preferences.Get(a.text(0), a.number(1)))),
        Recall("getPlayerPrefsString(key, otherwise?)", a => new(Preferences.Get(a.text(0), a.text(1)))),
        Tells("hasPlayerPrefSet(key)", a => Preferences.Has(a.text(0)))
            .Informs(NotExactly(1), "requires 1 arguments").Informs(Absent(0), "first argument is NULL"),
        KeyAndValue(Gives("takePlayerPrefsInt(key, amount)", a => Preferences.Get(a.text(0), 0) >= a.whole(1) ? a.whole(1) : 0)),
        Gives("fileReadAllText(path)", a => readFile(a.text(0))).Costs(WorkOfReading),

        Does("setSessionGlobal(name, value)", a => SessionGlobalVariables.Singleton.setVariable(a.text(0), a[1]))
            .Warns(FewerThan(2), InThread("requires 2 args")).Warns(Absent(0), InThread("requires NON-null arg [0]"))
            .Warns(Absent(1), InThread("requires NON-null arg [1]")).Warns(NoText(0), InThread("requires NON-null object")),
        Gives("getSessionGlobal(name, otherwise?)", a => SessionGlobalVariables.Singleton.getVariable(a.text(0)) ?? a[1])
            .Warns(FewerThan(1), InThread("requires 1 arg")).Warns(Absent(0), InThread("requires NON-null arg [0]"))
            .Warns(NoText(0), InThread("requires NON-null object")),
        NameAndValue(Gives("isSessionGlobal(name, value)",
            a => ScriptValue.myEquals(SessionGlobalVariables.Singleton.getVariable(a.text(0)), a[1]))),
        NameAndValue(Does("setMapGlobal(name, value)", a => MapGlobalVariables.Singleton.setVariable(a.text(0), a[1]))),
        Gives("getMapGlobal(name, otherwise?)", a => MapGlobalVariables.Singleton.getVariable(a.text(0)) ?? a[1])
            .Warns(FewerThan(1), "requires 1 arg").WantsArgument(0).Warns(NoText(0), "requires NON-null object"),

        KeyAndValue(Inert("addPlayerPrefsInt")),
        .. Each("getDataTableRowsCount getDataTableColumnsCount", name => Inert(name, Zero)
            .Warns(NoList, "requires 1 arguments - object").Warns(EmptyList, "requires 1 arguments - object ").WantsObject()),
        Inert("findDataTableColumnIndexByName", Zero).Warns(FewerThan(2), "requires 2 arguments - object name").WantsObject(),
        .. Each("getCellValueByXY getCellValueByRowIndexAndColumnName", name => Inert(name, EmptyText)
            .Warns(NoList, "requires 3 arguments - object x y").Warns(FewerThan(3), "requires 3 arguments - object,x y ").WantsObject()),
        Inert("setCellValueByXY").Warns(NoList, "requires 3 arguments - object x y v")
            .Warns(FewerThan(4), "requires 3 arguments - object x y v ").WantsObject(),
    ];

    static BuiltIn Store(string signature, Action<Arguments> store) => KeyAndValue(Does(signature, store).Costs(WorkOfStoring));

    /// <summary>
    /// Checks only the key, because the signatures mark the second argument as optional.
    /// </summary>
    static BuiltIn Recall(string signature, Func<Arguments, ScriptValue> recall) =>
        Gives(signature, recall).Informs(FewerThan(1), "requires at least 1 argument").Informs(Absent(0), "first argument is NULL");

    /// <summary>
    /// Demands exactly two arguments, so a third one is reported too, and neither may be null.
    /// </summary>
    static BuiltIn KeyAndValue(BuiltIn row) => row.Informs(NotExactly(2), "requires two arguments")
        .Informs(Absent(0), "first argument is NULL").Informs(Absent(1), "second argument is NULL");

    /// <summary>
    /// Looser on the count than KeyAndValue, as extra arguments pass, but stricter on the first
    /// one, which must also be usable as text.
    /// </summary>
    static BuiltIn NameAndValue(BuiltIn row) =>
        row.Warns(FewerThan(2), "requires 2 args").WantsArgument(0).WantsArgument(1).Warns(NoText(0), "requires NON-null object");

    static Words InThread(string problem) => WithStack($"{problem}, check thread ");

    /// <summary>Scripts come from anywhere and can send away what they read, so they see only the game's own two folders.</summary>
    static string readFile(string name)
    {
        // Array.Find takes the first path that exists, so a file in storage hides one of the same
        // name in the content folder. File.Exists answers false for null, and path stays null if
        // neither is there.
        string path = Array.Find([Storage.PathOf(name), SafePath.Below(Content.Folder, name)], File.Exists);
        // The size is tested before reading, so an overlong file is not loaded. Length counts
        // bytes while the limit counts characters; in UTF-8 a character takes at least one byte,
        // so the text cannot exceed the limit, but one full of two-byte letters is refused at
        // about half of it.
        if (path != null && new FileInfo(path).Length <= ScriptLimits.TextCharacters) return File.ReadAllText(path);
        // A null path tells "not found" from "too long" in the log. The script gets an empty text
        // for both, just as for an empty file.
        Log.Error($"Function_fileReadAllText: {name} is {(path == null ? "no file of the game's data or content" : "too long")}");
        return "";
    }
}
