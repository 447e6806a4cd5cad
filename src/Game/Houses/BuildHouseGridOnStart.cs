namespace Pellan.Game;

/// <summary>Builds the house on this object in its first frame.</summary>
public class BuildHouseGridOnStart : Component
{
    bool bStarted;

    public override void OnEnable()
    {
        if (!bStarted) HouseWorkshop.expect(Get<HouseGrid>());
    }

    public override void OnFirstFrame()
    {
        bStarted = true;
        var house = Get<HouseGrid>();
        if (house) house.createHouse();
    }

    public override void OnDisable() => HouseWorkshop.forget(Get<HouseGrid>());
}
