/*
 * Builds the table of script functions for trigonometry, vectors and random values. Each row reads
 * its arguments as numbers, whole numbers or places and returns a float or a Vector3, which Gives
 * passes on to the script. Draw adds the checks that both random ranges need.
 */
using System.Numerics;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Numbers, vectors and chance.</summary>
static class MathBuiltIns
{
    /// <summary>
    /// Angles are in radians, so a script converts degrees first: deg2rad(90) is about 1.5708. sqrt
    /// of a negative number, and asin or acos outside -1 to 1, give NaN and no error. The point in
    /// the unit circle comes as a vector whose z is 0.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Gives("sin(radians)", a => (float)Math.Sin(a.number(0))),
        Gives("cos(radians)", a => (float)Math.Cos(a.number(0))),
        Gives("asin(number)", a => (float)Math.Asin(a.number(0))),
        Gives("acos(number)", a => (float)Math.Acos(a.number(0))),
        Gives("atan(number)", a => (float)Math.Atan(a.number(0))),
        Gives("atan2(y, x)", a => (float)Math.Atan2(a.number(0), a.number(1))),
        Gives("abs(number)", a => MathF.Abs(a.number(0))),
        Gives("sqrt(number)", a => MathF.Sqrt(a.number(0))),
        Gives("rad2deg(radians)", a => a.number(0) * 57.29578f),
        Gives("deg2rad(degrees)", a => a.number(0) * 0.017453292f),
        Gives("makeVec3(x, y, z)", a => a.numbers(0)),
        Gives("distanceBetween(place, other)", a => Vector3.Distance(a.place(0), a.place(1)))
            .Warns(NotExactly(2), "requires two arguments").Warns(AnyAbsent(2), "argument is NULL"),
        Draw("randomRange(min, max)", a => Rng.Range(a.number(0), a.number(1))),
        Draw("randomRangeInteger(min, max)", a => Rng.Range(a.whole(0), a.whole(1))),
        Gives("randomVector3OnUnitSphere()", _ => Rng.OnUnitSphere),
        Gives("randomVector3InsideUnitSphere()", _ => Rng.InUnitSphere),
        Gives("randomVector2InsideUnitCircle()", _ => new Vector3(Rng.InUnitDisc, 0)),
    ];

    /// <summary>
    /// Both bounds must be given. The result is a float even for randomRangeInteger, as script
    /// numbers are floats.
    /// </summary>
    static BuiltIn Draw(string signature, Func<Arguments, float> draw) =>
        Gives(signature, draw).Warns(FewerThan(2), "requires two arguments").Warns(AnyAbsent(2), "requires two NON-null arguments");
}
