using System.Numerics;

namespace Pellan.Engine;

/// <summary>All clips of one file: the hands', the people's, or those that came with a model.</summary>
public sealed class ClipSet : EngineObject
{
    readonly Dictionary<string, AnimationClip> clips = [];

    public IReadOnlyDictionary<string, AnimationClip> Clips => clips;
    public AnimationClip Find(string name) => clips.GetValueOrDefault(name);

    internal static ClipSet Read(string name)
    {
        if ((Content.Find("clips", name) ?? Content.Find("models", name)) is not { } file) return null;
        var set = new ClipSet { Name = name };
        foreach (var animation in ModelFile.Open(file).LogicalAnimations) set.clips[animation.Name] = Read(animation);
        return set;
    }

    // Files are right-handed: x is negated, as for models.
    static AnimationClip Read(SharpGLTF.Schema2.Animation animation)
    {
        var tracks = new Dictionary<string, AnimationClip.Track>();
        foreach (var channel in animation.Channels)
        {
            string bone = channel.TargetNode.Name;
            if (!tracks.TryGetValue(bone, out var track)) tracks[bone] = track = new() { Bone = bone };
            if (channel.GetRotationSampler() is { } turns)
                track.Turns = [.. turns.GetLinearKeys().Select(k => new Quaternion(k.Value.X, -k.Value.Y, -k.Value.Z, k.Value.W))];
            if (channel.GetTranslationSampler() is { } places)
                track.Places = [.. places.GetLinearKeys().Select(k => new Vector3(-k.Value.X, k.Value.Y, k.Value.Z))];
        }
        return new AnimationClip { Name = animation.Name, Length = animation.Duration, Tracks = [.. tracks.Values] };
    }
}
