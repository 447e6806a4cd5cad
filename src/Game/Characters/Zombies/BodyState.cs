namespace Pellan.Game;

public enum HitZone
{
    None, Hand_R, ForeArm_R, UpperArm_R, Calf_R, Thigh_R, Hand_L, ForeArm_L, UpperArm_L, Calf_L, Thigh_L, Head, Torso, Max,
}

/// <summary>Which parts a zombie still has.</summary>
public class BodyState
{
    /// <summary>By <see cref="HitZone"/>: true while the part is there.</summary>
    public bool[] zones = new bool[(int)HitZone.Max];

    public BodyState() => Array.Fill(zones, true);
    public BodyState(BodyState other) => other.zones.CopyTo(zones, 0);

    public bool has(HitZone hz) => zones[(int)hz];
    public bool isTheSame(BodyState other) => zones.AsSpan().SequenceEqual(other.zones);

    /// <summary>A forearm takes the hand with it. Upper arms and thighs leave the flags below them as they are.</summary>
    public void onCutOff(HitZone hz)
    {
        zones[(int)hz] = false;
        if (hz == HitZone.ForeArm_R) zones[(int)HitZone.Hand_R] = false;
        if (hz == HitZone.ForeArm_L) zones[(int)HitZone.Hand_L] = false;
    }
}
