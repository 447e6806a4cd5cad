using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A room of a built house: the boxes of one flood, the faces around them, and what stands in it.</summary>
public class HouseGridRoom : IBrushRoom
{
    /// <summary>Squares of level distances.</summary>
    const double SameCorner = 0.1, SamePoint = 0.001;
    const int LongestWalk = 100;

    /// <summary>Its place in the house's list.</summary>
    public int roomIndex;
    /// <summary>The room's portal for each of its <see cref="holes"/>.</summary>
    public int[] portals;
    public List<Brush> brushes { get; } = [];
    /// <summary>The first one decides on materials and furniture.</summary>
    public List<RoomDef> roomDefs = [];
    public List<BrushSide> geometry { get; } = [];
    public List<BrushSide> gWalls = [], gFloor = [], gCeiling = [];
    /// <summary>At height 0, in the order of a walk round the room.</summary>
    public List<dVec3> corners = [];
    public List<SceneObject> furniture = [];
    /// <summary>The box around each piece, in the space of the house.</summary>
    public List<Bounds> furnitureBounds = [];
    public int floorIndex;
    /// <summary>The doors, windows and stairs that touch it, by their place in the house's list.</summary>
    public List<int> holes = [];
    /// <summary>Above or below, with no floor between.</summary>
    public List<HouseGridRoom> joined = [];
    /// <summary>Equals the house's while the room is seen.</summary>
    public int visFlood;
    public bool bFurnitureVisible = true;
    /// <summary>What the picture shows of its furniture.</summary>
    public CulledTogether drawn = new();

    public float floorHeight => (float)(floorIndex * HouseGrid.FloorHeight);

    /// <summary>The same room in a house of equal plan: it shares the shape, but has its own markers, holes and furniture.</summary>
    public HouseGridRoom copyWith(List<RoomDef> ownDefs)
    {
        var copy = (HouseGridRoom)MemberwiseClone();
        (copy.roomDefs, copy.furniture, copy.furnitureBounds, copy.holes, copy.joined, copy.drawn) = (ownDefs, [], [], [], [], new());
        return copy;
    }

    public void registerHole(int h) => holes.AddUnique(h);

    public void addToFurnitureList(SceneObject piece, Bounds around)
    {
        piece.Add<FurnitureRoomIndex>().hRoomIndex = roomIndex;
        furniture.Add(piece);
        furnitureBounds.Add(around);
        drawn.add(piece);
    }

    public void setFurnitureVisibility(bool visible)
    {
        if (visible != bFurnitureVisible) drawn.show(bFurnitureVisible = visible);
    }

    public RoomType getFirstRoomType() => roomDefs.Count > 0 ? roomDefs[0].type : RoomType.Default;

    public RoomDef getFirstRoomDef() => roomDefs.Count > 0 ? roomDefs[0] : null;

    public void detectWallsFloorAndCeiling()
    {
        gWalls = geometry.FindAll(face => face.plane.isWallPlane());
        gFloor = geometry.FindAll(face => face.plane.isUpFacing());
        gCeiling = geometry.FindAll(face => face.plane.isDownFacing());
        detectCorners();
    }

    public void detectCorners()
    {
        detectCornersForList(gWalls);
        foreach (var box in brushes) detectCornersForList(box.getWallSides());
        Log.Info($"Room {roomIndex} Found {corners.Count} corners!");
        for (int i = 0; i < corners.Count; i++) Log.Info($"[R{roomIndex}] Corner {i} of {corners.Count} {corners[i]}");
    }

    /// <summary>A corner is where faces of two planes share a point.</summary>
    public void detectCornersForList(List<BrushSide> faces)
    {
        for (int j = 0; j < faces.Count; j++)
        {
            var face = faces[j];
            if (face.winding == null)
            {
                Log.Info($"detectCornersForList: Side {j} has null winding.");
                continue;
            }
            foreach (var other in faces)
            {
                if (other.winding == null || face.plane.comparePlaneTo(other.plane)) continue;
                if (face.winding.findFirstCommonVertex(other.winding, out var common, 0.001)) registerCorner(common);
            }
        }
    }

    public void registerCorner(dVec3 c)
    {
        if (!corners.Exists(known => known.distanceXZSq(c) < SameCorner)) corners.Add(c with { y = 0 });
    }

    /// <summary>Puts the corners into the order of a walk round the room.</summary>
    public void sortCorners()
    {
        if (corners.Count < 5)
        {
            var center = dVec3.pointCenter(corners);
            corners = [.. corners.OrderByDescending(c => Math.Atan2(c.x - center.x, c.z - center.z))];
            return;
        }
        List<dVec3> chain = [corners[0]], left = corners[1..];
        while (findNextCorner(chain[^1], left) is >= 0 and int next)
        {
            chain.Add(left[next]);
            left.RemoveAt(next);
        }
        chain.Reverse();
        corners = chain;
    }

    public void setWallSidesMaterial(Material m) => gWalls.ForEach(face => face.material = m);

    public void setDownFacingSidesMat(Material m) => gFloor.ForEach(face => face.material = m);

    public void setUpFacingSidesMat(Material m) => gCeiling.ForEach(face => face.material = m);

    /// <summary>One step along the walls: from a point of a face to its neighbour in that direction.</summary>
    public bool findVertexAndMove(dVec3 pos, dVec3 dir, out dVec3 res)
    {
        foreach (var face in gWalls)
            if (face.winding.findVertexAndMove(pos, dir, out res)) return true;
        res = dVec3.zero;
        return false;
    }

    public bool isConnectedByStraightWall(dVec3 a, dVec3 b)
    {
        var dir = (b - a).setYTo0AndGetNormalized();
        for (int i = 0; i < LongestWalk && findVertexAndMove(a, dir, out a); i++)
            if (a.distanceXZSq(b) < SamePoint) return true;
        return false;
    }

    public void addBrushWindingPointsToBounds(ref dBounds bounds)
    {
        foreach (var box in brushes) box.addWindingPointsToBounds(ref bounds);
    }

    /// <summary>Of several along one wall the nearest. -1 when there is none.</summary>
    int findNextCorner(dVec3 from, List<dVec3> left)
    {
        int next = -1;
        for (int i = 0; i < left.Count; i++)
        {
            bool isNearer = next < 0 || from.distanceXZSq(left[i]) < from.distanceXZSq(left[next]);
            if (isNearer && isConnectedByStraightWall(from, left[i])) next = i;
        }
        return next;
    }
}
