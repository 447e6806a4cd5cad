/*
 * Builds the table of script functions that make, read, change and search arrays, along with a few
 * tests on single values. Rows that visit all elements get them through walk, which charges the
 * running script for the length first. Grow and Index add the checks that a group of rows has in
 * common. The actions rely on those checks and mostly use the array without testing it again.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Lists of values. An array and its elements are shared by all who hold them.</summary>
static class ArrayBuiltIns
{
    const string IsNull = "first argument is NULL", NotAnArray = "first argument should be an array";

    /// <summary>
    /// Several rows choose by what they are given. chooseRandomly picks among its arguments when
    /// there are several, among the elements when the only argument is an array, and otherwise
    /// returns that argument, so chooseRandomly(5) gives 5. findArrayElement gives a zero-based
    /// index, or -1 when nothing matches. clampArrayIndex turns a negative index into 0 itself and
    /// leaves the rest to ClampIndex. isNULL is also true for an object value whose scene object is
    /// gone.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Gives("makeArray(values...)", a => ScriptValue.from(new List<ScriptValue>(a.values ?? []))),
        Gives("getArraySize(arrayOrStream)", getSize).Also("getSize", "size").ReportsAs("getSize")
            .Warns(Absent(0), "requires one argument (stream )"),
        Gives("getArrayElement(array, index)", a => a[0].getArrayElement(a.whole(1))).Errs(Absent(0), IsNull).Errs(NoArray(0), NotAnArray),
        Does("setArrayElement(array, index, value?)", a => a.handle(0).setArrayElement(a.whole(1), a[2])).Errs(NoArray(0), NotAnArray),
        Grow("addToArrayEnd(array, value?)", a => a.handle(0).addToArrayEnd(a[1])).Also("addToArray"),
        Grow("addToArrayFront(array, value?)", a => a.handle(0).addToArrayFront(a[1])),
        Grow("insertToArray(array, index, value?)", a => a.handle(0).insertToArray(a.whole(1), a[2])),
        Does("removeFromArray(array, value)", a => a.handle(0).removeFromArray(a[1])).Errs(NoArray(0), NotAnArray),
        Does("removeDeadOrNullSceneObjectsFromArray(array)", a => walk(a).RemoveAll(x => !HealthBuiltIns.helper_isAlive(x)))
            .Errs(Absent(0), IsNull).Errs(NoArray(0), NotAnArray),
        Gives("findArrayElement(array, value?)", a => walk(a).FindIndex(x => ScriptValue.myEquals(x, a[1]).isTrue()))
            .Errs(NotExactly(2), "requirse two arguments").Errs(Absent(0), IsNull)
            .Errs(NoArray(0), Ending($"{NotAnArray}, it's ", a => $"{a[0]}!")),
        Index("clampArrayIndex(array, index)", a => a.whole(1) < 0 ? 0 : a.array(0).ClampIndex(a.whole(1))),
        Index("wrapArrayIndex(array, index)", a => a.array(0).ClampIndex_Wrap(a.whole(1))),
        Gives("randomizeArrayOrder(array)", shuffle).Also("shuffleArray").ReportsAs("radomizeArrayOrder")
            .Errs(FewerThan(1), Dashed("first argument is required")).Errs(Absent(0), Dashed(IsNull))
            .Errs(NoArray(0), Dashed("first argument is not an array")),
        Gives("chooseRandomly(values...)", a => a.count > 1 ? Rng.Pick(a.values) : a.array(0) is { } array ? Rng.Pick(array) : a[0]),
        Gives("arrayToStrings(array)", a => a.array(0) == null ? "" : join(walk(a))).Skips(Absent(0)),
        Tells("isNULL(value?)", a => ScriptValue.isNull(a[0]) || a[0].type == ValueType.SVMObject && !a.sceneObject(0)),
        Tells("isSceneObject(value?)", a => a.sceneObject(0)),
    ];

    /// <summary>The first argument's elements, for those who look at all of them.</summary>
    public static List<ScriptValue> walk(Arguments a)
    {
        // The charge comes before the elements are visited, so the work is booked before it is
        // done. The array must exist: the callers rule out a missing one by a NoArray check or, in
        // arrayToStrings, by their own test.
        ScriptThread.charge(a.array(0).Count);
        return a.array(0);
    }

    /// <summary>
    /// The size is tested before the element is added, hence &gt;= and not &gt;: an array one short
    /// of the limit may still grow to exactly the limit, and a full one is refused. The test reads
    /// Count, so the NoArray check stands before it.
    /// </summary>
    static BuiltIn Grow(string signature, Action<Arguments> grow) => Does(signature, grow).Errs(NoArray(0), NotAnArray)
        .Needs(new(a => a.array(0).Count >= ScriptLimits.ArrayElements), $"an array may have {ScriptLimits.ArrayElements} elements");

    /// <summary>
    /// For rows that turn an array and an index into another index. Both arguments must be there,
    /// since the actions read them without a fallback.
    /// </summary>
    static BuiltIn Index(string signature, Func<Arguments, float> index) => Gives(signature, index)
        .Errs(NotExactly(2), "requirse two arguments").Errs(Absent(0), IsNull).Errs(Absent(1), "2nd argument is NULL")
        .Errs(NoArray(0), NotAnArray);

    /// <summary>
    /// Sizes are cast to float because script numbers are floats. A value that is neither an array
    /// nor a stream gives null.
    /// </summary>
    static ScriptValue getSize(Arguments a) =>
        a[0].isArray() ? new((float)a[0].getArraySize()) : a[0].isBinaryStream() ? new((float)a[0].getStreamSize()) : null;

    static ScriptValue shuffle(Arguments a)
    {
        // Reorders the list in place. The script gets back the value it passed in, so the old
        // variable and the result show the same new order.
        walk(a).Shuffle();
        return a[0];
    }

    /// <summary>Stops where the text is too long for a script anyway.</summary>
    static string join(List<ScriptValue> array)
    {
        var text = new System.Text.StringBuilder();
        // The length is tested before each element, not after, so the last one is added whole. A
        // text that was cut short is therefore longer than the limit and can't pass for a complete
        // one.
        for (int i = 0; i < array.Count && text.Length <= ScriptLimits.TextCharacters; i++)
            text.Append(i > 0 ? ", " : "").Append(ScriptValue.getStringSafe(array[i], "NULL"));
        return text.ToString();
    }
}
