using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Questions to the solid of a house, in its own space.</summary>
public static class HouseQueries
{
    extension(HouseGeometry house)
    {
        /// <summary>Rooms count as open.</summary>
        public bool isOutside(dVec3 p, double margin) =>
            house.isInOpenAirOrStairwell(p, margin) || !Brush.isInsideAnyOf(house.walls, p, margin);

        /// <summary>Rooms count as closed.</summary>
        public bool isOutside_includeRoomEmptinesss(dVec3 p, double margin) => house.isInOpenAirOrStairwell(p, margin) ||
            !Brush.isInsideAnyOf(house.walls, p, margin) && !Brush.isInsideAnyOf(house.rooms, p, margin);

        public bool isInsideAnyWall(dVec3 p) => Brush.listContainsPoint(house.walls, p);

        public bool isInAnyStairExit(dVec3 p) => house.stairExits.Exists(exit => exit.isInside(p));

        /// <summary>Whether the surface of a wall crosses the direction n at this point.</summary>
        public bool isPointOnWall(dVec3 p, dVec3 n) => house.isInsideAnyWall(p + n * 0.1) != house.isInsideAnyWall(p - n * 0.1);

        /// <summary>Up to a little above the hole.</summary>
        public bool isPointInsideAnyStairsBounds(Vector3 p) =>
            house.stairsUps.Exists(stairs => new dBounds(stairs.myBB.mins, stairs.myBB.maxs + dVec3.up * 0.25).isInside(p));

        public bool isPointIntersectingAnyCSGHole(dVec3 point) => Brush.listContainsPoint(house.cutterBrushes, point);

        public bool isAnyPointIntersectingAnyCSGHole(Vector3[,] points) => isAnyPointInAnyBrush(points, house.cutterBrushes, Vector3.Zero);

        public bool isBBIntersectingAnyCSGHole(dBounds bb) => Brush.listContainsAnyBBCorner(house.cutterBrushes, bb);

        /// <summary>Ends the cast where it first comes above a slope of the roof.</summary>
        public bool raycastRoofCutters(dRaycastHit hit)
        {
            bool any = false;
            foreach (var cutter in house.roofCutters) any |= cutter.internalCast(hit);
            return any;
        }

        bool isInOpenAirOrStairwell(dVec3 p, double margin) =>
            Brush.isInsideAnyOf(house.outsides, p, margin) || Brush.isInsideAnyOf(house.stairsUps, p, margin);
    }

    public static bool isAnyPointInAnyBrush(Vector3[,] points, List<Brush> brushes, Vector3 offset)
    {
        foreach (var p in points)
            if (Brush.listContainsPoint(brushes, p + offset)) return true;
        return false;
    }

    /// <summary>Where a box ends along an axis.</summary>
    public static float findOfs(Bounds bounds, int axis, bool negative) => (negative ? bounds.Min : bounds.Max)[axis];

    /// <summary>The level axis that a unit vector follows, or else the upright one.</summary>
    public static void determineAxisAndDirection(Vector3 vector, out int axis, out bool negative)
    {
        axis = Math.Abs(vector.X) > 0.9f ? 0 : Math.Abs(vector.Z) > 0.9f ? 2 : 1;
        negative = vector[axis] < 0;
    }

    /// <summary>Twice the area of a level outline: above 0 when it runs clockwise, with x to the right and z upwards.</summary>
    public static double calculateOrderSum(List<dVec3> points) =>
        points.Select((p, i) => (points[(i + 1) % points.Count].x - p.x) * (points[(i + 1) % points.Count].z + p.z)).Sum();

    public static float calculateOrderSum(List<Vector3> points) => (float)calculateOrderSum(points.ConvertAll(p => new dVec3(p)));
}
