namespace Pellan.Game;

// Closes holes one triangle at a time, always at the sharpest corner between two open edges.
public sealed partial class MeshGraph
{
    /// <summary>Cosine from which two directions count as one line.</summary>
    const double Straight = 0.99;
    const double LastResort = 10;

    /// <summary>False when no corner is left that can be closed.</summary>
    public bool addNextTri()
    {
        var open = oEdges;
        double best = -99999;
        (Edge ie, Edge je) chosen = default;
        for (int i = 0; i < open.Count; i++)
            for (int j = i + 1; j < open.Count; j++)
            {
                var (ie, je) = (open[i], open[j]);
                if (ie.findSharedVerex(je) is not { } va) continue;
                Vertex vb = ie.findOther(va), vc = je.findOther(va);
                if (scoreOf(va, vb, vc) is { } score && score > best && !isThereVertexBetween(vb, vc)) (best, chosen) = (score, (ie, je));
            }
        if (chosen.ie == null) return false;
        Log.Info($"Merging, best score {best}");
        return connectEdges(chosen.ie, chosen.je);
    }

    /// <summary>Takes two open edges and leaves at most one, so the filling always ends. False when they do not meet.</summary>
    public bool connectEdges(Edge ie, Edge je)
    {
        if (ie.findSharedVerex(je) is not { } va) return false;
        var tri = addTri(va, ie.findOther(va), je.findOther(va));
        if (tri.isIncreasingOrderEdge(ie) == ie.triA.isIncreasingOrderEdge(ie)) swapTri(tri);       // neighbours pass an edge opposite ways
        return true;
    }

    public bool isThereVertexBetween(Vertex a, Vertex b) =>
        wVerts.Exists(p => p != a && p != b && (p.pos - a.pos).getNormalized().dotProduct((b.pos - p.pos).getNormalized()) > Straight);

    /// <summary>The cosine of the corner at va; none when it cannot be closed.</summary>
    static double? scoreOf(Vertex va, Vertex vb, Vertex vc)
    {
        var across = vb.findEdgeTo(vc);
        double cosine = (vb.pos - va.pos).getNormalized().dotProduct((vc.pos - va.pos).getNormalized());
        if (across != null && across.triA.hasVertices(va, vb, vc) || Math.Abs(cosine) > Straight) return null;
        return across != null ? cosine - LastResort : cosine;
    }
}
