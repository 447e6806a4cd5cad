using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Poses the figure below it by a state machine of content/animators: layers of states that play and mix clips as parameters say.
/// A state is named "GetUpFromBack", "GetUp.GetUpFromBack" or "Base Layer.GetUp.GetUpFromBack", or by the hash of one of these.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    /// <summary>In place of a layer's number: the one that has the state.</summary>
    public const int AnyLayer = -1;

    readonly SceneObject[] roles = new SceneObject[Enum.GetValues<HumanBone>().Length];
    AnimatorController controller;
    PlayingLayer[] layers;
    Skeleton skeleton;
    BonePoses pose, layerPose;
    float[] parameters;
    bool[] triggered;

    /// <summary>Another one starts anew, with its own first states and parameters.</summary>
    [Stored]
    public AnimatorController Controller
    {
        get => controller;
        set
        {
            if (controller == value) return;
            skeleton?.Take(skeleton.Rest);
            (controller, layers, skeleton) = (value, null, null);
            Array.Clear(roles);
        }
    }

    /// <summary>The same number for the same name in every run.</summary>
    public static int Hash(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name ?? "") hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    public override void OnEnable() => Animation.Add(this);
    public override void OnDisable() => Animation.Remove(this);

    public bool Has(int state) => controller && controller.States.ContainsKey(state);

    /// <summary>Goes to a state at once, at a time from 0 to 1. The bones follow with the next update.</summary>
    public void Play(string state, int layer = AnyLayer, float time = 0) => Play(Find(Hash(state), layer, state), time);

    /// <summary>Changes nothing when the state is played or being entered; one that is being left starts anew.</summary>
    public void CrossFade(string state, float seconds = 0.1f, int layer = AnyLayer) => CrossFade(Find(Hash(state), layer, state), seconds);

    /// <summary>All layers go back to their first states. The figure stays where it is.</summary>
    public void Rebind()
    {
        foreach (var layer in Layers) layer.Reset();
    }

    /// <summary>During a transition, the state that is being left.</summary>
    public AnimatorStateInfo Current(int layer) => Layer(layer)?.Current ?? default;
    /// <summary>The state that is being entered, if any.</summary>
    public AnimatorStateInfo Next(int layer) => Layer(layer)?.Next ?? default;
    public bool IsInTransition(int layer) => Layer(layer)?.InTransition ?? false;
    /// <summary>A transition bears the name of the state that it leads to.</summary>
    public bool IsTransitionNamed(int layer, string name) => Next(layer).Is(name);

    public void SetLayerWeight(int layer, float weight) => Layer(layer)?.Weight = Math.Clamp(weight, 0, 1);

    /// <summary>How far, 0 to 1, the first layer keeps the whole body to itself at the moment.</summary>
    public float WholeBodyShare => Layer(0)?.WholeBodyShare ?? 0;

    public void SetFloat(string name, float value) => Set(Parameter(Hash(name), name), value);
    public void SetFloat(int hash, float value) => Set(Parameter(hash), value);
    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);
    public void SetBool(int hash, bool value) => SetFloat(hash, value ? 1 : 0);

    /// <summary>Goes towards the value, two thirds of the way in each damping time.</summary>
    public void SetFloat(int hash, float value, float damping, float seconds) =>
        SetFloat(hash, damping > 0 ? float.Lerp(value, GetFloat(hash), MathF.Exp(-seconds / damping)) : value);

    /// <summary>A flag that is cleared by the exit that it opens.</summary>
    public void SetTrigger(string name)
    {
        if (Parameter(Hash(name), name) is >= 0 and int number) (parameters[number], triggered[number]) = (1, true);
    }

    public float GetFloat(int hash) => Parameter(hash) is >= 0 and int number ? parameters[number] : 0;

    /// <summary>Null, without a word, when the figure has no such bone.</summary>
    public SceneObject Bone(HumanBone role)
    {
        ref var bone = ref roles[(int)role];
        if (!bone && controller && controller.Roles.TryGetValue(role, out string name)) bone = Bone(name);
        return bone;
    }

    /// <inheritdoc cref="Bone(HumanBone)"/>
    public SceneObject Bone(string name) => ScenePath.Below(Object.Children, name, anywhere: true);

    /// <summary>The engine does this in every frame; tools may do it in between.</summary>
    public void Advance(float seconds)
    {
        if (Layers.Length == 0) return;
        foreach (var layer in layers)
        {
            if (layer.TakeExit(parameters) is { When: >= 0 and int flag } && triggered[flag]) Set(flag, 0);
            layer.Advance(seconds, parameters);
        }
        Pose();
        if (seconds > 0) HandOverRootMotion();
        foreach (var layer in Layers) CallEvents(layer.Newest);
    }

    PlayingLayer[] Layers => layers ??= Bind();

    PlayingLayer Layer(int number) => (uint)number < Layers.Length ? layers[number] : null;

    PlayingLayer[] Bind()
    {
        if (!controller) return [];
        skeleton = new Skeleton(Object, controller.Clips);
        (pose, layerPose) = (new BonePoses(skeleton.Objects.Length), new BonePoses(skeleton.Objects.Length));
        (parameters, triggered) = ([.. controller.Defaults], new bool[controller.Defaults.Length]);
        float freeSeconds = MathF.Abs(Vector3.Dot(Object.Position, new(2.3f, 1, 3.7f))) % 60;       // by its place: the same in every run
        return Array.ConvertAll(controller.Layers, x => new PlayingLayer(x, skeleton, x.Mask == null ? null : Bone(x.Mask), freeSeconds));
    }

    void Pose()
    {
        skeleton.Rest.Places.CopyTo(pose.Places, 0);
        skeleton.Rest.Turns.CopyTo(pose.Turns, 0);
        float free = 1;
        foreach (var layer in layers)
        {
            layer.Cover(pose, layerPose, free);
            free *= 1 - layer.WholeBodyShare;
        }
        skeleton.Take(pose);
    }

    void HandOverRootMotion()
    {
        var (move, turn) = (Vector3.Zero, Quaternion.Identity);
        layers[0].AddTravel(ref move, ref turn);
        move = Object.Vector(move);
        var components = Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i].IsRunning) components[i].OnRootMotion(move, turn);
    }

    void CallEvents(PlayingState playing)
    {
        foreach (var each in playing.State.Events)
            if (playing.HasPassed(each.At))
                for (int i = 0; i < Object.Components.Count; i++) Call.Invoke(Object.Components[i], each.Operation);
    }

    void Play(State state, float time)
    {
        if (state != null) Layers[state.Layer].Play(state, time);
    }

    void CrossFade(State state, float seconds)
    {
        if (state != null && Layers[state.Layer].Newest.State != state) layers[state.Layer].FadeTo(state, seconds);
    }

    void Set(int number, float value)
    {
        if (number >= 0 && float.IsFinite(value)) (parameters[number], triggered[number]) = (value, false);
    }

    State Find(int hash, int layer, string name = null)
    {
        if (!controller) return null;
        if (controller.States.TryGetValue(hash, out var state) && (layer == AnyLayer || layer == state.Layer)) return state;
        Miss("state", hash, name);
        return null;
    }

    int Parameter(int hash, string name = null)
    {
        if (Layers.Length == 0) return -1;
        if (controller.Parameters.TryGetValue(hash, out int number)) return number;
        Miss("parameter", hash, name);
        return -1;
    }

    void Miss(string what, int hash, string name)
    {
        if (controller.Missed.Add(hash)) Log.Warning($"The animator of {Object.Path} has no {what} \"{name ?? hash.ToString()}\"");
    }
}
