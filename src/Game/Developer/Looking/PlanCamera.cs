/*
 * Draws an annotated plan of the scene anew in each late frame. The base class first silences
 * other cameras and canvases; then the section, given or fitted to the solid colliders, sets
 * middle, width and ceiling, and hangCamera places the camera by them. Only after that can the
 * grid, outlines and marks be drawn, because they read the ceiling and the camera's height, and
 * labels are projected through its pose. All shapes end up in drawLine, which flattens them to one
 * level.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The map from above, north up, with a grid, the outlines, the triggers and the named places.</summary>
public sealed class PlanCamera : AuthorsCamera
{
    const float GridStep = 10, LabelHeight = 18, MarkSize = 0.004f;         // metres, pixels, share of the width

    static readonly Color grid = new(0, 0, 0, 0.35f), outlines = new(1, 0.9f, 0.1f), triggers = new(0, 0.9f, 1), places = new(1, 0, 0.8f);
    static readonly Color cyan = new(0, 1, 1), orangeRed = new(1, 0.125f, 0);

    /// <summary>x and z of the middle, the width, and the height above which nothing shows. Null takes in all that is solid.</summary>
    [NotStored] public float[] section;
    /// <summary>Off for the pictures of maps that players see.</summary>
    public bool annotated = true;

    Vector2 middle;
    float width, ceiling;

    public override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!Graphics.On) return;
        // Only an array of exactly four numbers matches; null or any other length falls through to
        // fitAll.
        if (section is [var x, var z, var across, var height]) (middle, width, ceiling) = (new(x, z), across, height);
        else fitAll();
        hangCamera();
        if (!annotated) return;
        // Components that draw only while these lines are on start to draw as well.
        DebugLines.On = true;
        drawGrid();
        foreach (var outline in World.All<Polyline>()) drawOutline(outline.getWorldNodes(), outline.bCloseLoop, outlines);
        foreach (var zone in World.All<Collider>())
            if (zone.Trigger && (zone.Get<TriggerBase>() || zone.Get<TriggerBaseExt>())) drawBox(zone.Bounds, triggers);
        drawMarks();
    }

    void drawMarks()
    {
        foreach (var spawn in World.All<Spawn>()) mark(spawn.Object, colorOf(spawn.spawnType));
        markAll<TriggerLevelFinish>(places);
        markAll<PlayerAttackGoal>(Color.Yellow);
        markAll<SpawnAIHereOnStart>(cyan);
        markAll<SpawnHereEnemyOnceWhenInPlayerZFar>(orangeRed);
        markAll<EnemySpawnSimple>(cyan);
        markAll<AIAlarmSpawn>(cyan);
        foreach (var place in RandomItemSpawn.spawns) mark(place.Object, Color.Yellow);
        markAll<Cover>(Color.Yellow);
        markAll<ScriptPosition>(places);
        foreach (var spot in CampSpot.campSpots) markFacing(spot.Object, colorOf(spot.team));
        markAllFacing<FrontLineCamp>(orangeRed);
        markAll<FrontLineSpawn>(orangeRed);
        markAllFacing<SpawnHostageSimulation>(Color.Yellow);
        markAll<AdvancerNode>(cyan);
        markAll<AdvancerSpawn>(places);
        markAllFacing<Hint_Base>(cyan);
        foreach (var door in TriggerInteriorEntrance.entrances) mark(door.Object, cyan);
        markAll<TeleportPlayerHereAfterDelay>(places);
        markAll<InteriorWanderNode>(Color.Red);
        markAll<PedNode>(places);
        // Stepping the hue by 0.618 sets paths with neighbouring ids well apart: ids 1, 2 and 3
        // get 0.618, 0.236 and 0.854.
        foreach (var path in World.All<PatrolPath>())
            drawOutline(path.getNodes().ConvertAll(static x => x.Position), true, Color.FromHsv(path.Object.Id * 0.618f % 1, 1, 1));
    }

    static Color colorOf(SpawnType type) => type switch
    {
        SpawnType.AttackerSpawn => Color.Red,
        SpawnType.DefenderSpawn => Color.Blue,
        SpawnType.DeathMatch => Color.Yellow,
        SpawnType.SnipeAttackersSpawns => cyan,
        _ => Color.Green,
    };

    static Color colorOf(AI_Team team) => team == AI_Team.Attackers ? Color.Red : team == AI_Team.Defenders ? Color.Blue : Color.Green;

    void fitAll()
    {
        // Starting from a unit box at the origin keeps the width above zero in a scene without
        // solids, and keeps the origin in the picture.
        var all = new Bounds(Vector3.Zero, Vector3.One);
        foreach (var solid in World.All<Collider>())
            if (!solid.Trigger) all = all.With(solid.Bounds);
        middle = new(all.Center.X, all.Center.Z);
        // The depth is turned into the width it needs. At an aspect of 1.5, solids 100 wide and
        // 200 deep need 300, or 315 with the margin, which shows a depth of 210.
        width = 1.05f * MathF.Max(all.Size.X, all.Size.Z * Camera.Aspect);
        ceiling = all.Max.Y + 20;
    }

    /// <summary>So high that its angle takes in the same as its parallel rays: things then show as fine as they are large.</summary>
    void hangCamera()
    {
        Fog.On = false;
        camera.Clear = CameraClear.Color;
        camera.ParallelHeight = width / Camera.Aspect;
        // The distance at which the viewing angle spans the parallel height: 200 m at 60 degrees
        // gives 100 / tan 30, about 173. The camera hangs this far above the ceiling, so its near
        // plane cuts off whatever is higher.
        camera.Near = camera.ParallelHeight / 2 / MathF.Tan(camera.FieldOfView / 2 * Maths.Radians);
        camera.Far = camera.Near + 1000;
        Object.SetPose(new(middle.X, ceiling + camera.Near, middle.Y), Maths.Euler(90, 0, 0));
    }

    void drawGrid()
    {
        Vector2 half = new Vector2(width, camera.ParallelHeight) / 2, from = middle - half, to = middle + half;
        // Numbers stand on every line up to a width of 300 m, on every second up to 600 and so on,
        // so that they don't crowd.
        float numbered = GridStep * MathF.Ceiling(width / 300);
        // Begins at the first multiple of ten inside the view, -50 for an edge at -57.5, so lines
        // keep to round world coordinates.
        for (float x = MathF.Ceiling(from.X / GridStep) * GridStep; x < to.X; x += GridStep)
        {
            drawLine(new(x, 0, from.Y), new(x, 0, to.Y), grid);
            // Adding 0 turns a negative zero, which rounding up from -0.5 yields, into a plain 0;
            // otherwise "-0" would be printed.
            if (x % numbered == 0) label(new(x, 0, to.Y), $"{x + 0}");
        }
        for (float z = MathF.Ceiling(from.Y / GridStep) * GridStep; z < to.Y; z += GridStep)
        {
            drawLine(new(from.X, 0, z), new(to.X, 0, z), grid);
            if (z % numbered == 0) label(new(from.X, 0, z), $"{z + 0}");
        }
    }

    void markAll<T>(Color color) where T : Component
    {
        foreach (var marker in World.All<T>()) mark(marker.Object, color);
    }

    void markAllFacing<T>(Color color) where T : Component
    {
        foreach (var marker in World.All<T>()) markFacing(marker.Object, color);
    }

    void mark(SceneObject place, Color color)
    {
        // Sized by the width of the plan, so marks look equally large at any scale: 1.2 m on a
        // plan of 300 m.
        drawBox(Bounds.FromCenter(place.Position, new(width * MarkSize)), color);
        label(place.Position, place.Name);
    }

    void markFacing(SceneObject place, Color color)
    {
        mark(place, color);
        drawLine(place.Position, place.Position + place.Forward * 2, color);
    }

    /// <summary>
    /// The corners run round the footprint. Their heights differ, which doesn't matter as drawLine
    /// replaces them.
    /// </summary>
    void drawBox(Bounds box, Color color) =>
        drawOutline([box.Min, box.Min with { X = box.Max.X }, box.Max, box.Min with { Z = box.Max.Z }], true, color);

    void drawOutline(List<Vector3> corners, bool closed, Color color)
    {
        // The remainder leads the last corner back to the first. Four corners give four lines when
        // closed, three when open.
        for (int i = 0; i < corners.Count - (closed ? 0 : 1); i++) drawLine(corners[i], corners[(i + 1) % corners.Count], color);
    }

    /// <summary>
    /// Half a metre under the ceiling is just inside the near plane; at their own heights, lines
    /// could be cut off or hidden.
    /// </summary>
    void drawLine(Vector3 a, Vector3 b, Color color) =>
        DebugLines.Show(a with { Y = ceiling - 0.5f }, b with { Y = ceiling - 0.5f }, color);

    void label(Vector3 at, string text)
    {
        var seen = camera.ToView(at);
        // The view counts upwards from the bottom and text is placed downwards from the top, hence
        // the reversed y.
        DebugText.Show(seen.X * Screen.Width + 3, (1 - seen.Y) * Screen.Height, 200, LabelHeight, text);
    }
}
