using System.Numerics;

namespace Pellan.Engine;

/// <summary>A place and a turn for each bone of a set of clips: here clips are mixed before any bone moves.</summary>
sealed class BonePoses(int count)
{
    public readonly Vector3[] Places = new Vector3[count];
    public readonly Quaternion[] Turns = new Quaternion[count];

    /// <summary>Of all clips that were added since the last <see cref="Clear"/>.</summary>
    public float Weight { get; private set; }

    public void Clear() => Weight = 0;

    /// <summary>Mixes in a moment of a clip, 0 to 1. Weights count against each other; they need not add up to 1.</summary>
    public void Add(AnimationClip clip, float part, float weight, BonePoses rest, ReadOnlySpan<int> bones)
    {
        if (weight <= 0) return;
        Weight += weight;
        float share = weight / Weight;
        foreach (int bone in bones)
        {
            var track = clip.Tracks[bone];
            var place = track.Places == null ? rest.Places[bone] : AnimationClip.Sample(track.Places, part);
            var turn = track.Turns == null ? rest.Turns[bone] : AnimationClip.Sample(track.Turns, part);
            Blend(bone, place, turn, share);
        }
    }

    /// <summary>Takes one bone a share of the way to another pose.</summary>
    public void Blend(int bone, Vector3 place, Quaternion turn, float share)
    {
        // A bone that both leave in the same place must stay exactly there: only then is it not written again.
        Places[bone] = share >= 1 ? place : Places[bone] + (place - Places[bone]) * share;
        Turns[bone] = share >= 1 ? turn : Mix(Turns[bone], turn, share);
    }

    /// <summary>Along the shorter way. Between near poses it looks like a spherical blend, and costs far less.</summary>
    public static Quaternion Mix(Quaternion a, Quaternion b, float share)
    {
        var (from, to) = (a.AsVector4(), b.AsVector4());
        var sum = from * (1 - share) + to * MathF.CopySign(share, Vector4.Dot(from, to));
        return Vector4.Normalize(sum).AsQuaternion();
    }
}
