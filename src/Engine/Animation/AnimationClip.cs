using System.Numerics;

namespace Pellan.Engine;

/// <summary>A movement: for each bone its turns and places at a steady rate.</summary>
public sealed class AnimationClip : EngineObject
{
    internal sealed class Track
    {
        public string Bone;
        public Quaternion[] Turns;          // null where the clip leaves the rest pose, one entry where it keeps still
        public Vector3[] Places;
    }

    internal Track[] Tracks = [];

    /// <summary>Seconds.</summary>
    public float Length { get; internal set; }

    internal static Quaternion Sample(Quaternion[] keys, float part)
    {
        if (keys.Length == 1) return keys[0];
        float at = part * (keys.Length - 1);
        int i = Math.Min((int)at, keys.Length - 2);
        return Quaternion.Slerp(keys[i], keys[i + 1], at - i);
    }

    internal static Vector3 Sample(Vector3[] keys, float part)
    {
        if (keys.Length == 1) return keys[0];
        float at = part * (keys.Length - 1);
        int i = Math.Min((int)at, keys.Length - 2);
        return Vector3.Lerp(keys[i], keys[i + 1], at - i);
    }
}
