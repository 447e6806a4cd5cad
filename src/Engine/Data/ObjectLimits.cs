namespace Pellan.Engine;

/// <summary>
/// How many objects may stand inside each other, and in a file altogether, both with all templates that it uses. Far more would overflow
/// the stack and fill the memory.
/// </summary>
static class ObjectLimits
{
    const int Deepest = 200, Most = 200_000;
    const int MostCopied = 50_000;              // by rows, frontages and woods; the fullest map has 13,000

    static int total, copied;

    /// <summary>How many are being read inside each other: a template may be read for the first time in the middle of a scene.</summary>
    public static int Depth { get; set; }

    /// <summary>Whatever is read now lacks something.</summary>
    public static bool AreReached => total > Most;

    public static void BeginFile()
    {
        if (Depth > 0) return;
        total = 0;
        Templates.ForgetCutShort();
    }

    /// <summary>Whether one more object may come below the parent.</summary>
    public static bool Allow(DataNode at, SceneObject parent) => HasRoomFor(at, 1) && !IsTooDeep(at, Math.Max(Depth, LevelOf(parent)) + 1);

    /// <summary>Whether a copy of a template may.</summary>
    public static bool AllowCopy(DataNode at, SceneObject parent, SceneObject template)
    {
        var (count, levels) = Measure(template);
        return HasRoomFor(at, count) && !IsTooDeep(at, LevelOf(parent) + levels);
    }

    /// <summary>
    /// The same for a component that fills its scene with copies, which may copy each other in turn. After the first refusal there are
    /// none until another map takes the place of this one.
    /// </summary>
    public static bool AllowCopy(Component maker, SceneObject template)
    {
        if (copied > MostCopied) return false;
        bool hasNoEnd = IsIn(maker.Object, template);
        copied = hasNoEnd ? MostCopied + 1 : copied + Measure(template).count;
        if (copied <= MostCopied) return true;
        string fault = hasNoEnd ? "it cannot copy what it stands in" : $"with this there are copies of more than {MostCopied} objects";
        maker.Report($"{fault}; all further copies are left out");
        return false;
    }

    public static void BeginMap() => copied = 0;

    /// <summary>Beyond the limit only the first object is reported, and all further ones are left out.</summary>
    public static bool HasRoomFor(DataNode at, int more)
    {
        if (AreReached) return false;
        total += more;
        if (!AreReached) return true;
        total = Most + 1;
        at.Report($"with this there are more than {Most} objects, templates counted in; the rest is left out");
        return false;
    }

    static bool IsTooDeep(DataNode at, int levels)
    {
        if (levels <= Deepest) return false;
        at.Report($"more than {Deepest} objects stand inside each other here, templates counted in; this one is left out");
        return true;
    }

    static bool IsIn(SceneObject o, SceneObject above)
    {
        while ((object)o != null && o != above) o = o.Parent;
        return (object)o != null;
    }

    static int LevelOf(SceneObject o)
    {
        int level = 0;
        for (; (object)o != null; o = o.Parent) level++;
        return level;
    }

    /// <summary>An object with all below it: how many they are, and how many stand inside each other.</summary>
    static (int count, int levels) Measure(SceneObject o)
    {
        var (count, levels) = (1, 0);
        foreach (var child in o.Children)
        {
            var below = Measure(child);
            (count, levels) = (count + below.count, Math.Max(levels, below.levels));
        }
        return (count, levels + 1);
    }
}
