namespace Pellan.Engine;

/// <summary>
/// How hard a tyre holds, in multiples of its load, over how much it slips: rising to a peak, then falling to what is left in a slide.
/// A slip of 1 is as fast over the ground as the wheel travels.
/// </summary>
public readonly record struct Grip(float PeakSlip, float Peak, float SlidingSlip, float Sliding)
{
    public static readonly Grip Default = new(0.2f, 1, 1, 0.75f);

    public float At(float slip) =>
        slip < PeakSlip ? Peak * slip / PeakSlip : Maths.Lerp(Peak, Sliding, Maths.InverseLerp(PeakSlip, SlidingSlip, slip));
}
