using System.Numerics;

namespace Pellan.Game;

/// <summary>Which of a house's rooms the camera sees: a walk from room to room, with a cone that narrows at each opening.</summary>
public partial class HouseGrid
{
    const int DeepestWalk = 6, MostSamples = 16;
    /// <summary>Cells around the camera in which its rooms are looked for.</summary>
    const int SampleReach = 3;
    /// <summary>Cells: nearer to the open air the camera is not quite indoors.</summary>
    const float Threshold = 1.5f;
    /// <summary>Degrees up to which a door counts as shut.</summary>
    const float Ajar = 3;

    [NotStored] public bool bVisible = true;
    /// <summary>Counts the frames. Rooms and holes that were seen in this one carry the same number.</summary>
    [NotStored] public int visFlood;
    /// <summary>Equals the manager's count when the house is seen out of another one.</summary>
    [NotStored] public int externalWorldMarkIndex;
    [NotStored] public Vector3 cameraLocal;
    [NotStored] public int camLevel;
    /// <summary>Cells from the camera to the edge of the grid or to the open air, which counts as negative on the low side.</summary>
    [NotStored] public float lastMinDistToBorder;
    [NotStored] public FrustumAllocator fa;

    readonly Vector3[] cornersLocalSpace = new Vector3[4];
    /// <summary>The floods around the camera, and the rooms among them.</summary>
    readonly int[] arr5 = new int[MostSamples];
    readonly HouseGridRoom[] curCamVisRooms = new HouseGridRoom[MostSamples];
    int ar5Size, numCurCamVisRooms;
    Frustum2 wholeView;
    CulledTogether shell = new();

    /// <summary>As of the last <see cref="prepareVis"/>.</summary>
    public bool isCameraIndoors => numCurCamVisRooms > 0 && lastMinDistToBorder > Threshold;

    public bool isVisDisabledForThisHouse() => stat_createdCSGHoles > 0 || bHasOpenRoom || bDisableVis;

    public void setFrustumAllocator(FrustumAllocator allocator) => fa = allocator;

    /// <summary>Only for the picture. Its furniture comes back as it was.</summary>
    public void setVisible(bool v)
    {
        if (v == bVisible) return;
        bVisible = v;
        shell.show(v);
        foreach (var room in hRooms) room.drawn.show(v && room.bFurnitureVisible);
    }

    public void setAllFurnitureVisible(bool visible)
    {
        foreach (var room in hRooms) room.setFurnitureVisibility(visible);
    }

    /// <summary>Takes the camera into the space of the house. True when there are rooms around it.</summary>
    public bool prepareVis(Camera camera, Vector3[] cornersWorldSpace)
    {
        visFlood++;
        numCurCamVisRooms = 0;
        if (geometry == null) return false;
        var toLocal = Object.WorldToLocal;
        cameraLocal = Vector3.Transform(camera.Object.Position, toLocal);
        for (int k = 0; k < 4; k++) cornersLocalSpace[k] = Vector3.Transform(cornersWorldSpace[k], toLocal);
        int x = (int)MathF.Round(cameraLocal.X / step), y = (int)MathF.Round(cameraLocal.Z / step);
        camLevel = (int)Math.Floor(cameraLocal.Y / FloorHeight);

        lastMinDistToBorder = Math.Min(Math.Min(x, gridFloods.w - 1 - x), Math.Min(y, gridFloods.h - 1 - y));
        if (lastMinDistToBorder < -SampleReach) return false;
        foreach (int g in (ReadOnlySpan<int>)[-1, 1, -2, 2])
            if (isAtSafe(x + g, y, camLevel, GridCellType.Outside) || isAtSafe(x, y + g, camLevel, GridCellType.Outside))
                lastMinDistToBorder = Math.Min(lastMinDistToBorder, g);

        sampleFloods(x, y, camLevel);
        for (int i = 0; i < ar5Size; i++)
            if (this.findHouseGridRoomForFlood(arr5[i]) is { } room) curCamVisRooms[numCurCamVisRooms++] = room;
        return numCurCamVisRooms > 0;
    }

    /// <summary>Stairs count as what they stand in: who climbs them along an outer wall is in the open.</summary>
    public bool isAtSafe(int x, int y, int fl, GridCellType type) =>
        geometry.gridWithStairsReplaced.contains(x, y, fl) && geometry.gridWithStairsReplaced[x, y, fl] == type;

    public void sampleFloods(int x, int y, int fl)
    {
        ar5Size = 0;
        for (int a = 1; a <= SampleReach; a++)
        {
            sampleFloods2(x + a, y, fl);
            sampleFloods2(x - a, y, fl);
            sampleFloods2(x, y - a, fl);
            sampleFloods2(x, y + a, fl);
        }
    }

    /// <summary>Adds the flood of one cell.</summary>
    public void sampleFloods2(int x, int y, int fl)
    {
        int flood = gridFloods[x, y, fl];
        if (flood != -1 && Array.IndexOf(arr5, flood, 0, ar5Size) < 0) arr5[ar5Size++] = flood;
    }

    /// <summary>Shows the furniture of the rooms that can be seen, and hides all other.</summary>
    public void runVis()
    {
        fa.RESET_ALLOCATOR();
        wholeView = fa.ALLOC_NEXT_FR();
        wholeView.setupFor4Points(cameraLocal, cornersLocalSpace);
        for (int i = 0; i < numCurCamVisRooms; i++) viewRoom_r(null, curCamVisRooms[i], wholeView, 0);
        // Who looks out of a window may look into another wing.
        if (!isCameraIndoors || countOutsidePortalsVisible() > 0) updateSimpleVis_outside(cameraLocal, wholeView);
        foreach (var room in hRooms) room.setFurnitureVisibility(room.visFlood == visFlood);
    }

    public void updateSimpleVis_outside(Vector3 cameraLocal, Frustum2 nf)
    {
        foreach (int index in outsidePortals)
        {
            var h = doorInfos[index];
            if (h.hasTwoRooms()) Log.Error("External portal should have null roomB");
            if (h.portalB != -1) Log.Error("External portal should have null roomB");
            if (h.portalA != -1) lookThrough(h, portals[h.portalA], h.roomA, cameraLocal, nf, 0);
        }
    }

    public void viewRoom_r(HouseHoleInfo sourceH, HouseGridRoom r, Frustum2 f, int depth, HouseGridRoom from = null)
    {
        if (depth > DeepestWalk) return;
        r.visFlood = visFlood;
        foreach (int index in r.holes)
        {
            var h = doorInfos[index];
            if (h == sourceH) continue;
            int other = h.getOtherRoom(r.roomIndex);
            if (other != -1) lookThrough(h, portals[r.roomIndex == h.roomA ? h.portalB : h.portalA], other, f.eye, f, depth + 1);
            else if (numCurCamVisRooms > 0) lookOutThrough(h, f);           // ways out only matter to somebody inside
        }
        foreach (var other in r.joined)
            if (other != from) viewRoom_r(sourceH, other, f, depth + 1, r);
    }

    public bool isPortalClosed(HouseHoleInfo h)
    {
        if (h.doorIndex == -1 || !h.doorRef) return false;
        var ahead = Vector3.Transform(Vector3.UnitZ, h.doorRef.Object.LocalRotation);
        return Math.Abs(ahead.Yaw()) < Ajar;
    }

    public int countOutsidePortalsVisible()
    {
        int count = 0;
        foreach (int index in outsidePortals)
            if (doorInfos[index].visFlood == visFlood) count++;
        return count;
    }

    /// <summary>A rough way without cones: a room is furnished while the camera is in front of any of its portals.</summary>
    public void updateSimpleVis()
    {
        var camera = Camera.Main;
        if (!camera) return;
        foreach (var room in hRooms) updateRoomSimpleVis(room, camera, Object.InversePoint(camera.Object.Position));
    }

    public void updateRoomSimpleVis(HouseGridRoom room, Camera camera, Vector3 cameraLocal) =>
        room.setFurnitureVisibility(Array.Exists(room.portals, index => portals[index].bs.plane.distanceTo(cameraLocal) < 0));

    /// <summary>At the end of a build, when all of it shows.</summary>
    void gatherShell()
    {
        (shell, bVisible) = (new(), true);
        shell.add(Object);
    }

    /// <summary>The cheap tests come first.</summary>
    void lookThrough(HouseHoleInfo h, HouseGridPortal portal, int room, Vector3 eye, Frustum2 f, int depth)
    {
        if (portal.bs.plane.distanceTo(eye) > 0 || !f.canSeeBounds(portal.bb) || isPortalClosed(h)) return;
        var next = fa.ALLOC_NEXT_FR();
        next.setupClipped(f, portal.bsWindingAsArray, false);
        if (next.numPoints > 0) viewRoom_r(h, hRooms[room], next, depth);
    }

    void lookOutThrough(HouseHoleInfo h, Frustum2 f)
    {
        var portal = portals[h.portalA];
        if (!f.canSeeBounds(portal.bb) || isPortalClosed(h)) return;
        var next = fa.ALLOC_NEXT_FR();
        next.setupClipped(f, portal.bsWindingAsArray, true);
        if (next.numPoints == 0) return;
        // A hole keeps one cone: when it is seen along two ways, that must hold both.
        if (h.visFlood == visFlood) next.setupClipped(wholeView, portal.bsWindingAsArray, true);
        (h.lastFrustum, h.visFlood) = (next, visFlood);
    }
}
