using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Something that can be wrong with a call. What is not there at all has every fault: without a list there is no first
/// argument, and so no object.
/// </summary>
public sealed class Fault(Func<Arguments, bool> isFoundIn)
{
    public readonly Func<Arguments, bool> isFoundIn = isFoundIn;

    public static readonly Fault NoList = new(a => a.values == null);
    public static readonly Fault NoThread = new(a => a.caller == null);

    /// <summary>A list with nothing in it. Only the game can make one.</summary>
    public static readonly Fault EmptyList = new(a => a.values is []);

    public static Fault FewerThan(int count) => new(a => a.count < count);
    public static Fault NotExactly(int count) => new(a => a.count != count);
    public static Fault Absent(int i) => new(a => !a.has(i));
    public static Fault AnyAbsent(int count) => new(a => a.count < count || Array.IndexOf(a.values, null, 0, count) >= 0);
    public static Fault NoText(int i) => new(a => a[i] is null or { lacksText: true });
    public static Fault NoHandle(int i) => new(a => a.handle(i) == null);
    public static Fault NoArray(int i) => new(a => a.array(i) == null);
    public static Fault NoObject(int i) => new(a => !a.sceneObject(i));
    public static Fault NoPart<T>(int i) where T : Component => new(a => !a.part<T>(i));
    public static Fault NoType(int i) => new(a => GetTypeHelper.GetType(a.text(i)) == null);
    public static Fault NotFinite(int i) => new(a => !float.IsFinite(a.number(i) + Vector3.Dot(a.vector(i), Vector3.One)));

    public static Fault operator |(Fault one, Fault other) => new(a => one.isFoundIn(a) || other.isFoundIn(a));
}
