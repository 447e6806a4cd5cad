using System.Numerics;

namespace Pellan.Game;

/// <summary>How much is hidden. Each mode does what the one before it does, too.</summary>
public enum VisType
{
    None = 0,
    /// <summary>Rooms of the house that the camera is in, and all other houses while no way out is in view.</summary>
    OnlyCurrentHouse = 1,
    /// <summary>Other houses that are not behind a window or door in view.</summary>
    OnlyCurrentHouseAndOthersWhileInside = 2,
    /// <summary>From the open air, the rooms of all houses.</summary>
    AllHousesButOnlyBounds = 3,
    MaxVisTypes = 4,
}

/// <summary>Keeps the houses and rooms out of the picture that the main camera cannot see. One in each map; V changes the mode.</summary>
public class HouseVisManager : Component
{
    /// <summary>A share of the view's height, a little less than that at which a house changes to its far model.</summary>
    const float SurelyFar = HouseFinishing.WithoutTrim * 0.95f;

    static readonly string[] labels = Array.ConvertAll(Enum.GetNames<VisType>(), name => "Vis mode: " + name);

    public VisType visType;
    /// <summary>Null while the camera is in the open.</summary>
    [NotStored] public HouseGrid camHouse;

    /// <summary>The cones of the camera's house are still needed when other houses are looked at.</summary>
    readonly FrustumAllocator allocatorShared = new(), allocatorCamHouse = new();
    readonly Vector3[] farCorners = new Vector3[4];
    int markCount;

    static List<HouseGrid> houses => HouseGrid.allHouseGrids;

    public override void OnEnable() => Graphics.Culling += update;

    public override void OnFrame()
    {
        if (Input.Down("V") && !InputField.Focused) visType = (VisType)(((int)visType + 1) % (int)VisType.MaxVisTypes);
        if (DebugLines.On) DebugText.Show(0, 0, 300, 20, labels[(int)visType]);
    }

    public override void OnDisable()
    {
        Graphics.Culling -= update;
        camHouse = null;
        showAllHousesExceptCamHouse();
    }

    public void update()
    {
        var camera = Camera.Main;
        if (!camera) return;
        // A plan has no eye for cones to start from.
        bool bHides = visType != VisType.None && camera.ParallelHeight <= 0;
        camHouse = bHides ? prepareHouses(camera) : null;
        if (camHouse) lookFromIndoors();
        else if (bHides && visType == VisType.AllHousesButOnlyBounds) callRunVis_outsideAllHouses();
        else showAllHousesExceptCamHouse();
    }

    public void showAllHousesExceptCamHouse()
    {
        foreach (var house in houses)
        {
            if (house == camHouse) continue;
            house.setVisible(true);
            house.setAllFurnitureVisible(true);
        }
    }

    public void hideEverythingOutside()
    {
        foreach (var house in houses)
            if (house != camHouse) house.setVisible(false);
    }

    /// <summary>Shows the houses behind the openings that are in view, with their furniture as it last was.</summary>
    public void callRunVis_seeThroughHousePortals()
    {
        camHouse.externalWorldMarkIndex = ++markCount;
        foreach (int index in camHouse.outsidePortals)
            if (camHouse.doorInfos[index] is var hole && hole.visFlood == camHouse.visFlood) markHousesBehind(hole);
        foreach (var house in houses) house.setVisible(house.externalWorldMarkIndex == markCount);
    }

    /// <summary>Houses that take no part show whole. The far model is a closed block: there is nothing to walk through.</summary>
    public void callRunVis_outsideAllHouses()
    {
        var (eye, scale) = (Camera.Main.Object.Position, LevelOfDetail.HeightAtOneMetre(Camera.Main));
        foreach (var house in houses)
        {
            if (house == camHouse) continue;
            house.setVisible(true);
            if (house.isVisDisabledForThisHouse()) house.setAllFurnitureVisible(true);
            else if (LevelOfDetail.HeightOf(house.worldBounds, eye, scale) < SurelyFar) house.setAllFurnitureVisible(false);
            else walkThrough(house, allocatorShared);
        }
    }

    public void debugDrawBounds(Bounds bounds, Color colour, float t) => DebugLines.ShowBox(bounds, Matrix4x4.Identity, colour, t);

    /// <summary>Answers the one that the camera is in.</summary>
    HouseGrid prepareHouses(Camera camera)
    {
        camera.FarCorners(farCorners);
        foreach (var corner in farCorners) DebugLines.Show(camera.Object.Position, corner, Color.Blue);
        HouseGrid around = null;
        foreach (var house in houses)
            if (!house.isVisDisabledForThisHouse() && house.prepareVis(camera, farCorners) && house.isCameraIndoors && house.Object.Active)
                around = house;
        return around;
    }

    void lookFromIndoors()
    {
        walkThrough(camHouse, allocatorCamHouse);
        if (camHouse.countOutsidePortalsVisible() == 0) hideEverythingOutside();
        else if (visType == VisType.OnlyCurrentHouse) showAllHousesExceptCamHouse();
        else callRunVis_seeThroughHousePortals();
    }

    static void walkThrough(HouseGrid house, FrustumAllocator allocator)
    {
        house.setFrustumAllocator(allocator);
        house.setVisible(true);
        house.runVis();
    }

    void markHousesBehind(HouseHoleInfo hole)
    {
        hole.lastFrustum.transformFrustum(camHouse.Object);
        foreach (var house in houses)
        {
            if (house == camHouse) continue;
            bool bSeen = hole.lastFrustum.canSeeBounds(house.worldBounds);
            if (bSeen) house.externalWorldMarkIndex = markCount;
            if (DebugLines.On) debugDrawBounds(house.worldBounds, bSeen ? Color.Green : Color.Red, 0.1f);
        }
    }
}
