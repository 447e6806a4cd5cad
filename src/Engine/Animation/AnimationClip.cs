using System.Numerics;

namespace Pellan.Engine;

/// <summary>A movement: for each bone its turns and places at a steady rate.</summary>
public sealed class AnimationClip : EngineObject
{
    /// <summary>The keys of one bone: null where the clip leaves the rest pose, one entry where the bone keeps still.</summary>
    internal struct Track
    {
        public Quaternion[] Turns;
        public Vector3[] Places;
    }

    /// <summary>One for each bone of the clip's set.</summary>
    internal Track[] Tracks = [];
    /// <summary>The way that the whole figure takes meanwhile. It moves no bone.</summary>
    internal Track Way;

    /// <summary>Seconds.</summary>
    public float Length { get; internal set; }

    /// <summary>Metres a second of the whole figure from the first frame to the last, in its own axes.</summary>
    public Vector3 Velocity => Way.Places == null || Length == 0 ? Vector3.Zero : (Way.Places[^1] - Way.Places[0]) / Length;

    /// <summary>How the figure moves and turns between two moments, 0 to 1, seen from where it is at the first.</summary>
    internal (Vector3 move, Quaternion turn) Travel(float from, float to)
    {
        var move = Way.Places == null ? Vector3.Zero : Sample(Way.Places, to) - Sample(Way.Places, from);
        if (Way.Turns == null) return (move, Quaternion.Identity);
        var back = Quaternion.Conjugate(Sample(Way.Turns, from));
        return (Vector3.Transform(move, back), back * Sample(Way.Turns, to));
    }

    internal static Quaternion Sample(Quaternion[] keys, float part)
    {
        if (keys.Length == 1) return keys[0];
        float at = part * (keys.Length - 1);
        int i = Math.Min((int)at, keys.Length - 2);
        return BonePoses.Mix(keys[i], keys[i + 1], at - i);
    }

    internal static Vector3 Sample(Vector3[] keys, float part)
    {
        if (keys.Length == 1) return keys[0];
        float at = part * (keys.Length - 1);
        int i = Math.Min((int)at, keys.Length - 2);
        return Vector3.Lerp(keys[i], keys[i + 1], at - i);
    }
}
