/*
 * Turns a file of nested entries into an AnimatorController, with the names of states and
 * parameters resolved to hashes, numbers and references. The static Read picks the file and its
 * clips, then a new instance fills the controller: parameters first, then layers with their states
 * and motions, and exits last, as each step looks up what earlier ones entered. A faulty motion
 * leaves its state empty and an exit to an unknown state is dropped, but without clips there is no
 * controller.
 */
namespace Pellan.Engine;

/// <summary>Reads the state machines of content/animators. What is wrong is reported with its line and left out.</summary>
sealed class AnimatorFile
{
    /// <summary>
    /// Keeps the rate of a clip above 0, as PlayingState.KeepStep divides by the mean rate of a
    /// mix.
    /// </summary>
    const float SlowestPace = 0.01f;
    const float ExitSeconds = 0.1f;

    readonly AnimatorController made = new();
    /// <summary>Clips whose names begin with it come before those without.</summary>
    string prefix;

    public static AnimatorController Read(string name) => Load(name) is { } file ? Read(file) : null;

    public static AnimatorController Read(DataNode file)
    {
        Allow(file, "like", "prefix", "clips", "bones", "parameters", "layers");
        // Taken before "like" swaps the file: this file keeps its own prefix and has all else from
        // the other, whose prefix and "like" are not followed.
        string prefix = file["prefix"]?.Text;
        if (file["like"] is { } other) file = Load(other.Text) ?? file;
        var clips = ValueReader.Read<ClipSet>(file["clips"], null);
        if (clips) return new AnimatorFile { prefix = prefix }.Read(file, clips);
        file.Report("an animator needs its \"clips\"");
        return null;
    }

    static DataNode Load(string name) => DataNode.Load(Content.Find("animators", name));

    AnimatorController Read(DataNode file, ClipSet clips)
    {
        made.Clips = clips;
        foreach (var (role, bone) in file["bones"]?.Fields ?? [])
        {
            if (Enum.TryParse(role, out HumanBone known)) made.Roles[known] = bone.Text;
            else bone.Report($"people have no bone \"{role}\"");
        }
        var parameters = file["parameters"]?.Fields ?? [];
        made.Defaults = [.. parameters.Select(x => x.Value.Text switch { "true" => 1, "false" => 0, _ => ValueReader.Read(x.Value, 0f) })];
        for (int i = 0; i < parameters.Count; i++) made.Parameters[Animator.Hash(parameters[i].Name)] = i;

        // Layers without states go before numbering, as PlayingLayer starts in States[0]. The list
        // then matches made.Layers entry for entry, as the Zip below needs.
        var layers = Items(file["layers"]).FindAll(x => Items(x["states"]).Count > 0);
        made.Layers = [.. layers.Select(ReadLayer)];
        // Exits may lead to states further down or in later layers, so they wait until all states
        // are entered. ReadState returns a state even for a duplicate, which keeps states and
        // entries in pairs.
        foreach (var (layer, node) in made.Layers.Zip(layers))
        {
            layer.Exits = ReadExits(node);
            foreach (var (state, entry) in layer.States.Zip(Items(node["states"]))) state.Exits = ReadExits(entry);
        }
        return made;
    }

    LayerPlan ReadLayer(DataNode node, int number)
    {
        Allow(node, "name", "weight", "mask", "steady", "exits", "states");
        var layer = new LayerPlan
        {
            Name = node["name"]?.Text, Mask = node["mask"]?.Text,
            Weight = ValueReader.Read(node["weight"], 1f), Steady = ValueReader.Read(node["steady"], 0),
        };
        if (layer.Mask != null && !made.Clips.Bones.ContainsKey(layer.Mask)) node["mask"].Report($"no clip moves \"{layer.Mask}\"");
        foreach (var entry in Items(node["states"])) layer.States.Add(ReadState(entry, layer.Name, number));
        return layer;
    }

    State ReadState(DataNode node, string layerName, int layer)
    {
        string path = node["name"]?.Text ?? "";
        var state = new State
        {
            Layer = layer, ShortHash = Animator.Hash(path[(path.LastIndexOf('.') + 1)..]), PathHash = Animator.Hash(path),
            FullHash = Animator.Hash($"{layerName}.{path}"),
            Motion = ReadMotion(node, "name", "loop", "wholeBody", "exits", "events"),
            Loops = ValueReader.Read(node["loop"], false), WholeBody = ValueReader.Read(node["wholeBody"], false),
            Events = [.. (node["events"]?.Fields ?? []).Select(x => new StateEvent(ValueReader.Read(x.Value, 0f), x.Name))],
        };
        // After "A.Idle", a "B.Idle" is reported and the short name "Idle" stays with the first,
        // but the second is still found by its path.
        if (!made.States.TryAdd(state.ShortHash, state)) node.Report($"there is already a state called like \"{path}\"");
        made.States[state.PathHash] = made.States[state.FullHash] = state;
        return state;
    }

    /// <summary>
    /// The entries of a motion stand in the same node as those of its owner, which passes its own
    /// as others so that they are not reported.
    /// </summary>
    Motion ReadMotion(DataNode node, params string[] others)
    {
        Allow(node, [.. others, "clip", "free", "pace", "by", "mix", "travel", "clips", "standing"]);
        if (node["clip"] is { } name)
            return Clip(name) is var clip && clip
                ? new ClipMotion(clip, ValueReader.Read(node["free"], false), Math.Max(SlowestPace, ValueReader.Read(node["pace"], 1f)))
                : null;
        return node["mix"] != null ? ReadScale(node) : node["travel"] != null ? ReadTravel(node) : null;
    }

    ScaleMotion ReadScale(DataNode node)
    {
        (float At, Motion Motion)[] steps = [.. Items(node["mix"]).Select(x => (ValueReader.Read(x["at"], 0f), ReadMotion(x, "at")))];
        int parameter = Parameter(node["by"]);
        // ScaleMotion walks up the steps to find its two neighbours, hence the sorting. One entry
        // without a motion drops the whole mix.
        if (parameter >= 0 && steps.Length > 0 && steps.All(x => x.Motion != null)) return new(parameter, [.. steps.OrderBy(x => x.At)]);
        node.Report("a mix needs a parameter to go \"by\", and a clip for each entry");
        return null;
    }

    TravelMotion ReadTravel(DataNode node)
    {
        int[] parameters = [.. Items(node["travel"]).Select(Parameter)];
        var standing = node["standing"] == null ? null : ReadMotion(node["standing"]);
        var clips = Items(node["clips"]).ConvertAll(Clip);
        // TravelMotion groups clips by heading and divides by the speed of the fastest in each
        // group, so a clip that stands still is refused.
        if (parameters is [>= 0, >= 0] && standing != null && clips.TrueForAll(x => x && x.Velocity.Length() > 0))
            return new(parameters[0], parameters[1], standing, clips);
        node.Report("\"travel\" needs two parameters, a motion for \"standing\", and clips that travel");
        return null;
    }

    Exit[] ReadExits(DataNode node) => [.. Items(node["exits"]).Select(ReadExit).Where(x => x != null)];

    Exit ReadExit(DataNode node)
    {
        Allow(node, "to", "seconds", "when", "unless", "atEnd");
        if (!made.States.TryGetValue(Animator.Hash(node["to"]?.Text), out var to))
        {
            node.Report($"there is no state \"{node["to"]}\"");
            return null;
        }
        return new Exit
        {
            To = to, Seconds = ValueReader.Read(node["seconds"], ExitSeconds), AtEnd = ValueReader.Read(node["atEnd"], false),
            When = Parameter(node["when"]), Unless = Parameter(node["unless"]),
        };
    }

    AnimationClip Clip(DataNode name)
    {
        // With the prefix "Old", "Walk" is looked up as "OldWalk" first and then as "Walk".
        var clip = made.Clips.Find(prefix + name.Text);
        if (!clip) clip = made.Clips.Find(name.Text ?? "");
        if (!clip) name.Report($"{made.Clips.Name} has no clip \"{name}\"");
        return clip;
    }

    /// <summary>
    /// An entry left out and an unknown name both give -1, but the latter is reported. Exits take
    /// -1 as no condition; mixes and travel refuse it.
    /// </summary>
    int Parameter(DataNode name)
    {
        if (name == null) return -1;
        if (made.Parameters.TryGetValue(Animator.Hash(name.Text), out int number)) return number;
        name.Report($"there is no parameter \"{name}\"");
        return -1;
    }

    /// <summary>
    /// A single node counts as a list of one, so one exit needs no list around it.
    /// </summary>
    static List<DataNode> Items(DataNode node) => node == null ? [] : node.Items ?? [node];

    static void Allow(DataNode node, params string[] entries)
    {
        foreach (var (name, value) in node.Fields ?? [])
            if (!entries.Contains(name)) value.Report($"\"{name}\" means nothing here");
    }
}
