using System.Numerics;

namespace Pellan.Game;

/// <summary>Plants trees at random places inside its outline, as its children.</summary>
[Needs<Polyline>]
public class PolylineForestGen : Component
{
    const int Tries = 100, FarTries = 15;
    const float DroppedFrom = 10_000, LineSeconds = 60;

    /// <summary>Whether a tree can stand below or above a spot, and where.</summary>
    public delegate bool GroundFinder(Vector3 spot, out Vector3 ground);

    public List<SceneObject> templates = [];
    public int treesCount;
    /// <summary>When set, its templates are planted.</summary>
    public PolylineForestGen useTemplatesFrom;
    /// <summary>Each spot is chosen far from the trees that are there.</summary>
    public bool useFarFromOthers;
    /// <summary>Metres above the ground, times the tree's scale.</summary>
    public float yOfsBase;
    public float scaleMax = 1;
    public float scaleMin = 1;
    /// <summary>Metres between two trees at least; 0 or less lets them touch.</summary>
    public float minDistBetweenTreesXZ = -1;

    /// <summary>The templates that it plants.</summary>
    public List<SceneObject> kinds => (useTemplatesFrom ? useTemplatesFrom : this).templates ?? [];

    [EditorAction]
    public void plantTrees()
    {
        clearChildren();
        plant(_ => true, dropToGround, turned: false);
    }

    [EditorAction]
    public void plantTreesForAllForests()
    {
        foreach (var forest in World.All<PolylineForestGen>())
            if (forest) forest.plantTrees();
    }

    [EditorAction]
    public void clearChildren() => Object.DestroyChildrenNow();

    public SceneObject selectRandomTemplate() => Rng.Pick(templates);

    public bool isTreeWithin(float d, Vector3 pos) => findDistXZToClosestChild(pos) < d;

    public float findDistXZToClosestChild(Vector3 p)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < Object.Children.Count; i++) nearest = Math.Min(nearest, (Object.Children[i].Position - p).Flat().Length());
        return nearest;
    }

    public Vector3 getRandomPointFarFromOthers(int maxAttempts)
    {
        var (best, farthest) = (Vector3.Zero, 0f);
        for (int i = 0; i < maxAttempts; i++)
        {
            var point = Get<Polyline>().getRandomWorldPointInsideXZ();
            float distance = findDistXZToClosestChild(point);
            if (distance > farthest) (best, farthest) = (point, distance);
        }
        return best;
    }

    /// <summary>Adds the trees to the children that are there. Spots that do not suit, or are taken, cost no search for ground.</summary>
    public void plant(Predicate<Vector3> suits, GroundFinder findGround, bool turned)
    {
        var taken = new Spacing(minDistBetweenTreesXZ);
        for (int i = 0; i < treesCount; i++)
        {
            var template = (useTemplatesFrom ? useTemplatesFrom : this).selectRandomTemplate();
            if (!template || !findSpot(suits, findGround, taken, out var ground)) continue;
            float scale = Rng.Range(scaleMin, scaleMax);
            var rotation = turned ? Maths.Euler(0, Rng.Range(0f, 360), 0) : template.Rotation;
            var tree = PutCopy(template, ground + Vector3.UnitY * scale * yOfsBase, rotation);
            if (!tree) return;
            tree.LocalScale = new Vector3(scale) / Object.WorldScale;
            taken.add(ground);
        }
    }

    bool findSpot(Predicate<Vector3> suits, GroundFinder findGround, Spacing taken, out Vector3 ground)
    {
        var outline = Get<Polyline>();
        for (int i = 0; i < Tries; i++)
        {
            var spot = useFarFromOthers ? getRandomPointFarFromOthers(FarTries) : outline.getRandomWorldPointInsideXZ();
            if (suits(spot) && !taken.isTooNear(spot) && findGround(spot, out ground)) return true;
        }
        ground = default;
        return false;
    }

    static bool dropToGround(Vector3 spot, out Vector3 ground)
    {
        DebugLines.Show(spot with { Y = DroppedFrom }, spot with { Y = -DroppedFrom }, Color.Red, LineSeconds);
        bool found = Physics.Ray(spot with { Y = DroppedFrom }, -Vector3.UnitY, out var hit, 2 * DroppedFrom, Layers.Default);
        ground = hit.Point;
        return found;
    }

    /// <summary>The trees so far in squares as wide as their least distance: only nine of those can hold one that is too near.</summary>
    sealed class Spacing(float least)
    {
        readonly Dictionary<(int x, int z), List<Vector3>> squares = [];

        public void add(Vector3 tree)
        {
            if (least > 0 && !squares.TryAdd(squareOf(tree), [tree])) squares[squareOf(tree)].Add(tree);
        }

        public bool isTooNear(Vector3 spot)
        {
            if (least <= 0) return false;
            var (x, z) = squareOf(spot);
            for (int i = 0; i < 9; i++)
                if (squares.TryGetValue((x + i % 3 - 1, z + i / 3 - 1), out var trees))
                    foreach (var tree in trees)
                        if ((tree - spot).Flat().Length() < least) return true;
            return false;
        }

        (int x, int z) squareOf(Vector3 p) => ((int)MathF.Floor(p.X / least), (int)MathF.Floor(p.Z / least));
    }
}
