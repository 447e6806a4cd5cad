/*
 * Edits the nodes and the pose of the object, and builds scene objects from the line: offset
 * copies and box colliders. Nodes are local to the object, so steps that need world places go
 * through getWorldPoint or getWorldNodes. None of these edits refreshes edgeLens, edgeOfs or
 * lenSum, so calcEdgeLens has to run before distances along the path are used again.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

// Changing the nodes. The operations are for level authors.
public partial class Polyline
{
    public List<Vector3> clonePoints() => [.. nodes];
    /// <summary>
    /// Replaces the list itself, so a reference to nodes taken earlier no longer follows the line.
    /// </summary>
    public void setPoints(List<dVec3> mapPoly) => nodes = mapPoly.ConvertAll(p => (Vector3)p);

    /// <summary>Moves the object, then every node, to the nearest multiples of v.</summary>
    public void snapToGrid(float v)
    {
        // Nodes are snapped in the object's own space, so under a turned or scaled object they
        // need not land on the world grid.
        Object.Position = snapToGrid(Object.Position, v);
        for (int i = 0; i < nodes.Count; i++) nodes[i] = snapToGrid(nodes[i], v);
    }

    public static Vector3 snapToGrid(Vector3 p, float v) => new(snapToGrid(p.X, v), snapToGrid(p.Y, v), snapToGrid(p.Z, v));
    /// <summary>
    /// Halves go to the even multiple: with v = 0.5, 0.25 becomes 0 and 0.75 becomes 1. A v of 0
    /// gives NaN.
    /// </summary>
    public static float snapToGrid(float f, float v) => MathF.Round(f / v) * v;

    [EditorAction]
    public void testGettingForTraveled()
    {
        for (int i = 0; i < nodes.Count; i++)
        {
            Log.Info($"Testing point {i}");
            findTraveledForPointWorld(getWorldPoint(i));
        }
    }

    [EditorAction]
    public void generateInnerLineSceneObject_05u()
    {
        Log.Info("generateInnerLineSceneObject_05u");
        generateInnerLineSceneObject(0.5f, "InnerLine");
    }

    [EditorAction]
    public void generateInnerLineSceneObject_02u()
    {
        Log.Info("generateInnerLineSceneObject_02u");
        generateInnerLineSceneObject(0.2f, "InnerLine");
    }

    [EditorAction]
    public void GenerateOuterLine_05u()
    {
        Log.Info("GenerateOutLine_05u");
        // generateInnerLine subtracts the distance along the corner normals, so the minus moves
        // the corners to the other side.
        generateInnerLineSceneObject(-0.5f, "OuterLine");
    }

    public SceneObject generateInnerLineSceneObject(float ofs, string goName)
    {
        // With the same parent and pose as this object, the new one can take the local nodes
        // unchanged. ofs is local too, so it grows with the scale.
        var made = new SceneObject(goName, Object.Parent)
        {
            Position = Object.Position, Rotation = Object.Rotation, LocalScale = Object.LocalScale,
        };
        var line = made.Add<Polyline>();
        (line.nodes, line.bCloseLoop) = (generateInnerLine(ofs), bCloseLoop);
        return made;
    }

    /// <summary>Puts neighbours that are nearly level on an axis right in line.</summary>
    [EditorAction]
    public void AlignLines()
    {
        Log.Info("AlignLines");
        // The index wraps, so the last node is also aligned with the first, whatever bCloseLoop
        // says.
        for (int i = 0; i < nodes.Count; i++)
        {
            int j = (i + 1) % nodes.Count;
            Vector3 a = nodes[i], b = nodes[j];
            for (int axis = 0; axis < 3; axis++)
            {
                if (MathF.Abs(a[axis] - b[axis]) >= 0.01f) continue;
                // Both meet halfway: 1.000 and 1.008 become 1.004. The next pair starts from the
                // moved values.
                a[axis] = b[axis] = (a[axis] + b[axis]) / 2;
                Log.Info($"Aligning nodes {i} and {j} on {"XYZ"[axis]}");
            }
            (nodes[i], nodes[j]) = (a, b);
        }
    }

    /// <summary>
    /// Also swaps the side to which generateInnerLine moves the corners, and the start and end of
    /// the path.
    /// </summary>
    [EditorAction]
    public void ReverseWinding()
    {
        Log.Info("ReverseWinding");
        nodes.Reverse();
    }

    [EditorAction] public void Reverse() => nodes.Reverse();

    [EditorAction]
    public void ClearInstances()
    {
        Log.Info("ClearInstances");
        // Runs backwards so that removing a child does not shift those still to be visited.
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            if (Object.Children[i].Name == "SidesObject") DestroyNow(Object.Children[i]);
    }

    /// <summary>Puts the object's place into the nodes.</summary>
    [EditorAction]
    public void OnApplyTransforms()
    {
        Log.Info("OnApplyTransforms");
        // Has to come before the pose is reset, while the nodes still convert to their old world
        // places.
        nodes = getWorldNodes();
        Object.SetPose(Vector3.Zero, Quaternion.Identity);
        Object.LocalScale = Vector3.One;
    }

    [EditorAction]
    public void OnSetAllYToZero()
    {
        Log.Info("OnSetAllYToZero");
        for (int i = 0; i < nodes.Count; i++) nodes[i] = nodes[i].Flat();
    }

    [EditorAction]
    public void OnRemoveLastPoint()
    {
        if (nodes.Count > 0) nodes.RemoveAt(nodes.Count - 1);
    }

    [EditorAction]
    public void OnRemoveFirstPoint()
    {
        if (nodes.Count > 0) nodes.RemoveAt(0);
    }

    [EditorAction]
    public void AddToStart()
    {
        Log.Info("AddToStart");
        // Extends by half the first edge: nodes at 0 and 4 gain one at -2.
        if (hasTwoNodes("add")) nodes.Insert(0, nodes[0] - (nodes[1] - nodes[0]) * 0.5f);
    }

    [EditorAction]
    public void AddToEnd()
    {
        Log.Info("AddToEnd");
        if (hasTwoNodes("add")) nodes.Add(nodes[^1] + (nodes[^1] - nodes[^2]) * 0.5f);
    }

    /// <summary>Walls without a picture along the path.</summary>
    [EditorAction]
    public void SetupBoxColliders()
    {
        Log.Info("SetupBoxColliders");
        if (!hasTwoNodes("SetupBoxColliders")) return;
        Object.DestroyChildrenNow();
        // Four nodes give three walls; none closes the gap from last to first.
        for (int i = 1; i < nodes.Count; i++)
        {
            Vector3 a = getWorldPoint(i - 1), b = getWorldPoint(i);
            // Centred between the nodes and facing along the edge, so the edge's length goes into
            // the third component of Size.
            var edge = new SceneObject("Edge" + i) { Position = (a + b) / 2, Forward = (b - a).Normalized() };
            edge.Add<BoxCollider>().Size = new(1, 1000, Vector3.Distance(a, b));
            edge.SetParent(Object);
        }
    }

    bool hasTwoNodes(string whatFor)
    {
        if (nodes.Count >= 2) return true;
        Log.Info($"Can't {whatFor}, must have at least 2 nodes!");
        return false;
    }
}
