using System.Numerics;

namespace Pellan.Engine;

/// <summary>One of a group's levels.</summary>
public sealed class DetailLevel
{
    /// <summary>Shown while the object is at least this large in the view, as a share of the view's height.</summary>
    public float Height;
    /// <summary>For tools that write levels; the picture changes at once.</summary>
    public float FadeWidth;
    public Renderer[] Renderers = [];
}

/// <summary>
/// Shows finer or coarser models by how large the object is in the view. Below the last level nothing shows; a height of 0
/// never drops out.
/// </summary>
public sealed class LevelOfDetail : Component
{
    const float FinerAgain = 1.1f;      // times the height at which it became coarse: nothing flickers at the border
    const int Free = -1;                // in place of a level: all renderers are left to themselves
    const int Turns = 4;                // frames in which each group gets its turn
    const float Step = 0.5f, Zoom = 0.02f;      // who moves by so many metres or changes his angle by so much sees all anew

    static readonly List<LevelOfDetail> groups = [];
    static Vector3 lastEye;
    static float lastHeight;
    static int turn;
    static bool hasNew;

    DetailLevel[] levels = [];
    int shown = Free;

    /// <summary>Metres that the object counts as; 0 takes its real size. For large things whose fine parts are small: houses.</summary>
    public float CountsAs;

    /// <summary>From the finest to the coarsest. Read and written as a whole.</summary>
    [Stored]
    public DetailLevel[] Levels
    {
        get => [.. levels];
        set
        {
            Show(Free);
            levels = [.. value];
            hasNew = true;
        }
    }

    public override void OnEnable()
    {
        groups.Add(this);
        hasNew = true;
    }

    public override void OnDisable()
    {
        groups.RemoveQuickly(this);
        Show(Free);
    }

    /// <summary>The share of the view's height that a metre counts for, one metre from the camera.</summary>
    public static float HeightAtOneMetre(Camera camera) => Quality.Current.Detail / (2 * MathF.Tan(camera.FieldOfView / 2 * Maths.Radians));

    /// <summary>What the heights of the levels are compared with.</summary>
    public static float HeightOf(in Bounds around, Vector3 eye, float heightAtOneMetre) =>
        LongestSide(around) * heightAtOneMetre / Math.Max(0.01f, Vector3.Distance(around.Center, eye));

    internal static float LongestSide(in Bounds around)
    {
        var size = around.Size;
        return Math.Max(size.X, Math.Max(size.Y, size.Z));
    }

    /// <summary>Each in its turn: nobody sees that a model changes a few frames late.</summary>
    internal static void ChooseAll(Camera camera)
    {
        var (eye, heightAtOneMetre) = (camera.Object.Position, HeightAtOneMetre(camera));
        bool all = hasNew || Vector3.Distance(eye, lastEye) > Step || MathF.Abs(heightAtOneMetre / lastHeight - 1) > Zoom;
        if (all) (lastEye, lastHeight, hasNew) = (eye, heightAtOneMetre, false);
        turn = (turn + 1) % Turns;
        var (first, step) = all ? (0, 1) : (turn, Turns);
        for (int i = first; i < groups.Count; i += step) groups[i].Choose(eye, heightAtOneMetre);
    }

    void Choose(Vector3 eye, float heightAtOneMetre)
    {
        if (levels.Length == 0) return;
        var around = Bounds.Empty;
        for (int i = 0; i < levels.Length && around.IsEmpty; i++)           // the finest may be empty or switched off
            foreach (var renderer in levels[i].Renderers)
                if (renderer && renderer.IsRunning && renderer.TryMeasure()) around = around.With(renderer.DrawnBounds);
        if (around.IsEmpty) return;
        if (CountsAs > 0) heightAtOneMetre *= CountsAs / LongestSide(around);
        float height = HeightOf(around, eye, heightAtOneMetre);
        int level = 0;
        while (level < levels.Length && height < levels[level].Height * (level < shown ? FinerAgain : 1)) level++;
        Show(level);
    }

    /// <summary>Beyond the last level nothing shows.</summary>
    void Show(int level)
    {
        if (shown == level) return;
        shown = level;
        for (int i = 0; i < levels.Length; i++)
            foreach (var renderer in levels[i].Renderers)
                if (renderer) renderer.HiddenByDetail = level != Free;
        if (level == Free || level == levels.Length) return;
        foreach (var renderer in levels[level].Renderers)
            if (renderer) renderer.HiddenByDetail = false;
    }
}
