/*
 * Puts sockets on the walls of a room and runs a wire from each. spawnRoomSockets walks the
 * outline and tries spots along a wall; spawnSocket checks one spot, adds the plate and then a
 * wire up to the ceiling or, failing that, down to the floor. The outline must run
 * counter-clockwise, since its normals are turned round to look into the room. Furniture has to be
 * in place beforehand, as its boxes are what sockets avoid.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Wall sockets and their wires, in the space of the house. All share two meshes, so they are drawn together.</summary>
public static class HouseSockets
{
    /// <summary>Metres.</summary>
    const float AboveFloor = 0.45f, WireThickness = 0.01f, WireStep = 0.2f;
    const float Storey = (float)HouseGrid.FloorHeight;

    /// <summary>
    /// Width, height and depth. It must stand before the plate mesh: static fields are set in the
    /// order of the text, and makePlate reads this one.
    /// </summary>
    static readonly Vector3 plateSize = new(0.1f, 0.15f, 0.05f);
    static readonly Mesh plate = makePlate();

    extension(HouseGrid house)
    {
        /// <summary>At most one on each wall, from the given one on. Answers how many it placed.</summary>
        public int spawnRoomSockets(HouseGridRoom hr, List<Vector3> poly, int baseOfs, int wantedCount)
        {
            var normals = RoomOutlines.calcNormalsForPolyXZ(poly);
            int count = 0;
            for (int j = 0; j < poly.Count && count < wantedCount; j++)
            {
                int a = (baseOfs + j) % poly.Count;
                // Tries move on by a tenth of the wall from a random start: from 0.62 they are
                // 0.62, 0.72 and 0.82, and 0.92 is too near the end.
                for (float share = Rng.Range(0.05f, 0.8f); share < 0.91f; share += 0.1f)
                {
                    var place = Vector3.Lerp(poly[a], poly[(a + 1) % poly.Count], share) with { Y = hr.floorHeight + AboveFloor };
                    if (!house.spawnSocket(hr, place, -normals[a])) continue;
                    count++;
                    break;
                }
            }
            return count;
        }

        /// <summary>The normal looks into the room. Without the map's materials there are no sockets.</summary>
        public bool spawnSocket(HouseGridRoom hr, Vector3 wallPos, Vector3 wallNormal)
        {
            if (!house.isFreeForSocket(hr, wallPos, wallNormal)) return false;
            var mats = HouseGrid.tryToFindTestHouseMats();
            if (!mats) return false;
            house.addFitting("wallSocket", plate, [mats.socket, mats.white], wallPos, wallNormal);
            // The wire is optional: if both ways are blocked, the socket stays and still counts.
            if (!house.addWire(wallNormal, wallPos, moveToCeiling(wallPos))) house.addWire(wallNormal, wallPos, moveToFloor(wallPos));
            return true;
        }

        /// <summary>Straight up or down a wall, unless it would cross a hole. It ends at a sloping roof.</summary>
        public bool addWire(Vector3 wallNormal, Vector3 from, Vector3 to)
        {
            var mats = HouseGrid.tryToFindTestHouseMats();
            if (!mats || house.crossesHole(wallNormal, from, to)) return false;
            var hit = new dRaycastHit { from = from, to = to };
            // Only a rising wire can meet the roof. It is cut at the hit and then runs 5 cm
            // further, so that no gap shows.
            if (from.Y < to.Y && house.geometry.raycastRoofCutters(hit)) to = hit.calcHitPos() + Vector3.UnitY * 0.05f;
            // Half the thickness is added along the normal, which moves the middle 5 mm off the
            // wall and lays the wire's back against it.
            var middle = (from + to + wallNormal * WireThickness) / 2;
            house.addFitting("wallSocketWire", Resources.Get<Mesh>("Cube"), [mats.black], middle, wallNormal).LocalScale =
                new(WireThickness, Vector3.Distance(from, to), WireThickness);
            return true;
        }

        public bool isPointInsideAnyWindowBrush(dVec3 p, double margin) => Brush.isInsideAnyOf(house.geometry.windows, p, margin);

        public bool isPointInsideAnyDoorBrush(dVec3 p, double margin) => Brush.isInsideAnyOf(house.geometry.doors, p, margin);

        bool isFreeForSocket(HouseGridRoom room, Vector3 p, Vector3 n)
        {
            // The corners lie on and before the wall while doors and windows sit within it, so
            // those tests also get an offset of 10 cm into the wall.
            var (shape, corners, intoWall) = (house.geometry, plateCorners(p, n), -n * 0.1f);
            return !FurniturePlacing.collidesAnyFurnitureSimple(room, corners)
                && shape.isPointOnWall(p, n) && !shape.isAnyPointIntersectingAnyCSGHole(corners)
                && !HouseQueries.isAnyPointInAnyBrush(corners, shape.doors, intoWall)
                && !HouseQueries.isAnyPointInAnyBrush(corners, shape.windows, intoWall)
                && !HouseQueries.isAnyPointInAnyBrush(corners, shape.roofCutters, intoWall)
                && !Brush.listContainsPoint(shape.stairsUps, p - Vector3.UnitY * 0.5f);
        }

        // Probes the line at steps of at most 0.2 m, 10 cm behind the wall face, on it and 10 cm
        // before it. A wire of 1.5 m gives 8 steps, so 9 points and 27 probes.
        bool crossesHole(Vector3 n, Vector3 from, Vector3 to)
        {
            // The box reaches 0.105 m beyond the wire on all sides, just enough to hold the
            // probes, so a door or window that misses it can be dropped.
            var around = Bounds.FromCenter((from + to) / 2, Vector3.Abs(to - from) + new Vector3(WireStep + WireThickness));
            List<Brush> holes = [.. house.geometry.windows.FindAll(isNear), .. house.geometry.doors.FindAll(isNear)];
            holes.AddRange(house.geometry.cutterBrushes);
            // At least one step, or a wire of no length would divide zero by zero below.
            int count = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(from, to) / WireStep));
            for (int i = 0; i <= count && holes.Count > 0; i++)
                for (int side = -1; side <= 1; side++)
                    if (Brush.listContainsPoint(holes, Vector3.Lerp(from, to, (float)i / count) + n * (side * 0.1f))) return true;
            return false;

            bool isNear(Brush hole) => around.Touches(new(hole.myBB.mins, hole.myBB.maxs));
        }

        // Turns the mesh's +z towards the normal, which is why the plate is modelled facing +z.
        SceneObject addFitting(string name, Mesh mesh, Material[] materials, Vector3 place, Vector3 normal)
        {
            var made = new SceneObject(name, house.Object) { LocalPosition = place, LocalRotation = Maths.LookRotation(normal) };
            made.Attach(new MeshRenderer { Mesh = mesh, Materials = materials, CastsShadow = false });
            return made;
        }
    }

    /// <summary>
    /// Storeys are counted from height 0 of the house. If one were 3 m, a socket at 3.45 would get
    /// 6 here and 3 from moveToFloor; a height right on a boundary stays as it is.
    /// </summary>
    public static Vector3 moveToCeiling(Vector3 p) => p with { Y = MathF.Ceiling(p.Y / Storey) * Storey };

    public static Vector3 moveToFloor(Vector3 p) => p with { Y = MathF.Floor(p.Y / Storey) * Storey };

    /// <summary>Four on the wall, and four in front of those.</summary>
    static Vector3[,] plateCorners(Vector3 p, Vector3 n)
    {
        // The four points run round the plate, so neighbours share an edge and the last joins the
        // first; makePlate builds its sides on that.
        Vector3 side = Vector3.Cross(n, Vector3.UnitY) * plateSize.X / 2, up = Vector3.UnitY * plateSize.Y / 2;
        Vector3[] onWall = [p + side - up, p - side - up, p - side + up, p + side + up];
        var corners = new Vector3[2, 4];
        for (int k = 0; k < 4; k++) (corners[0, k], corners[1, k]) = (onWall[k], onWall[k] + n * plateSize.Z);
        return corners;
    }

    static Mesh makePlate()
    {
        var c = plateCorners(Vector3.Zero, Vector3.UnitZ);
        // Submesh 0 is the front and submesh 1 the four sides, in the order in which spawnSocket
        // lists its materials. The back has no face, as it lies on the wall.
        var mesh = new ProceduralGeneratorLibrary { curSubmesh = 0 };
        mesh.addQuadUVMirrorY(c[1, 3], c[1, 0], c[1, 1], c[1, 2]);
        mesh.curSubmesh = 1;
        for (int k = 0; k < 4; k++) mesh.addQuad(c[0, k], c[0, (k + 1) % 4], c[1, (k + 1) % 4], c[1, k]);
        return mesh.generateVexaMesh("wallSocket");
    }
}
