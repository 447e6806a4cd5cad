using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>
/// The band along the edge of each slab. The house is cut just below the slab's top; where solid meets air in that cut, a
/// profile is drawn along.
/// </summary>
public static class HouseCornices
{
    /// <summary>Metres below the top of the slab, and from there up to the top of the band.</summary>
    const double CutDepth = 0.1, Lift = 0.2;
    /// <summary>How far from an edge air and solid are told apart. Less than any wall is thick.</summary>
    const double Beside = 0.05;
    /// <summary>A point on the seam between two pieces of wall counts as in the wall.</summary>
    const double Seam = -1e-4;

    /// <summary>Out from the wall, and down from the top of the band.</summary>
    static readonly (float outwards, double down)[] profile = [(0, 0), (0, 0.3), (0.05f, 0.3), (0.15f, 0.15), (0.15f, 0)];

    extension(HouseGeometry house)
    {
        public void processFloorOutlines()
        {
            for (int level = 1; level <= house.grid.floors; level++)
            {
                var open = house.openPartsAt(HouseGrid.FloorHeight * level - CutDepth);
                foreach (var poly in house.outlinesOf(open))
                {
                    if (HouseQueries.calculateOrderSum(poly) > 0) poly.Reverse();
                    if (house.determineOutlineSide(poly)) poly.Reverse();
                    Log.Info($"[{house.recipe.name}]: poly outline has {poly.Count} points for floor {level}");
                    house.processFloorOutlinePoly(poly.ConvertAll(p => p + dVec3.up * Lift));
                    if (house.settings.bShowDebugOutlinePolygons)
                        house.addPart([.. open], "DebugOutlinePoly", HousePartParent.House, isStatic: false);
                }
            }
        }

        /// <summary>Pieces that would lie mostly in a wall, or in the way at the top of stairs, are left out.</summary>
        public void processFloorOutlinePoly(List<dVec3> poly)
        {
            var outline = new Polyline();
            outline.setPoints(poly);
            var lines = Array.ConvertAll(profile,
                at => outline.generateInnerLine(-at.outwards).ConvertAll(p => new dVec3(p) - dVec3.up * at.down));
            for (int i = 0; i < poly.Count; i++)
            {
                dVec3[] from = Array.ConvertAll(lines, line => line[i]), to = Array.ConvertAll(lines, line => line[(i + 1) % poly.Count]);
                if (house.countBuried(from, to, 0.3333) + house.countBuried(from, to, 0.6666) > profile.Length) continue;
                var band = Brush.fromTwoFrames(from, to);
                if (!band.isValidBrush()) continue;
                band.setAllSidesMaterial(house.mats.add("cornice", own => own.tryToFindClearConcreteMat()));
                house.outlineBrushes.Add(band);
            }
        }

        /// <summary>Whether there is more air on the side of direction x up than on the other.</summary>
        public bool determineOutlineSide(List<dVec3> poly)
        {
            int balance = 0;
            for (int i = 0; i < poly.Count; i++)
            {
                dVec3 a = poly[i], b = poly[(i + 1) % poly.Count], middle = (a + b) / 2;
                if (Math.Abs(b.y - a.y) > 1e-6) Log.Error("determineOutlineSide: outline not fully on Y plane?");
                var aside = (b - a).setYTo0AndGetNormalized().crossProduct(dVec3.up) * Beside;
                if (house.isOutside(middle + aside, Seam)) balance++;
                if (house.isOutside(middle - aside, Seam)) balance--;
            }
            return balance > 0;
        }

        /// <summary>Whether there is air on both sides of the edge somewhere.</summary>
        public bool isEdgeOutside(SimpleEdgesMap.SEdge edge, dVec3 testOffset)
        {
            var aside = edge.getDirection().getPerpendicularXZ() * Beside;
            for (double along = 0.2; along < 0.81; along += 0.125)
            {
                var p = edge.sampleEdge(along) + testOffset;
                if (house.isOutside(p + aside, Seam) && house.isOutside(p - aside, Seam) && house.isOutside(p, Seam)) return true;
            }
            return false;
        }

        List<BrushSide> openPartsAt(double height)
        {
            var origin = dVec3.up * height;
            var plane = new dPlane(origin, origin + dVec3.const100 * 10, origin + dVec3.const001 * 10);
            var reaching = house.walls.FindAll(piece => piece.getBounds() is var bb && bb.mins.y <= height && bb.maxs.y >= height);
            return Brush.cutBrushesFromSide(new BrushSide(dWinding.baseWindingForPlane(plane)), reaching);
        }

        List<List<dVec3>> outlinesOf(List<BrushSide> open)
        {
            var map = new SimpleEdgesMap();
            map.addPointsFrom(open);
            map.removeTJunctions(1000, maxOffLine: 0.001);
            for (int i = map.edges.Count - 1; i >= 0; i--)
                if (house.isEdgeOutside(map.edges[i], dVec3.down * CutDepth)) map.removeEdge(map.edges[i]);
            map.removeNotNeededVertices();
            return map.getPolys();
        }

        int countBuried(dVec3[] from, dVec3[] to, double along) =>
            from.Zip(to, (a, b) => dVec3.lerp(a, b, along)).Count(p => house.isInsideAnyWall(p) || house.isInAnyStairExit(p));
    }
}
