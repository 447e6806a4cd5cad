using System.Numerics;

namespace Pellan.Engine;

/// <summary>All clips of one file: the hands', the people's, or those that came with a model.</summary>
public sealed class ClipSet : EngineObject
{
    /// <summary>The node whose keys are the way of the whole figure.</summary>
    const string WayNode = "Way";

    readonly Dictionary<string, AnimationClip> clips = [];

    /// <summary>The place of each bone that any of the clips moves, in their lists of tracks.</summary>
    internal readonly Dictionary<string, int> Bones = [];

    public AnimationClip Find(string name) => clips.GetValueOrDefault(name);

    internal static ClipSet Read(string name)
    {
        if ((Content.Find("clips", name) ?? Content.Find("models", name)) is not { } file) return null;
        var set = new ClipSet { Name = name };
        var animations = ModelFile.Open(file).LogicalAnimations;
        foreach (var channel in animations.SelectMany(x => x.Channels))
            if (channel.TargetNode.Name != WayNode) set.Bones.TryAdd(channel.TargetNode.Name, set.Bones.Count);
        foreach (var animation in animations) set.clips[animation.Name] = set.Read(animation);
        return set;
    }

    // Files are right-handed: x is negated, as for models.
    AnimationClip Read(SharpGLTF.Schema2.Animation animation)
    {
        var clip = new AnimationClip { Name = animation.Name, Length = animation.Duration, Tracks = new AnimationClip.Track[Bones.Count] };
        foreach (var channel in animation.Channels)
        {
            ref var track = ref Bones.TryGetValue(channel.TargetNode.Name, out int bone) ? ref clip.Tracks[bone] : ref clip.Way;
            if (channel.GetRotationSampler()?.GetLinearKeys().ToArray() is { Length: > 0 } turns)
                track.Turns = Array.ConvertAll(turns, static k => new Quaternion(k.Value.X, -k.Value.Y, -k.Value.Z, k.Value.W));
            if (channel.GetTranslationSampler()?.GetLinearKeys().ToArray() is { Length: > 0 } places)
                track.Places = Array.ConvertAll(places, static k => new Vector3(-k.Value.X, k.Value.Y, k.Value.Z));
        }
        return clip;
    }
}
