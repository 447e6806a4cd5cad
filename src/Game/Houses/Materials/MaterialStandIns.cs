namespace Pellan.Game;

/// <summary>
/// The faces of a house's geometry wear stand-ins, so that houses of one plan share it whatever they are made of. Each house
/// then looks up a material of its own for each stand-in.
/// </summary>
public sealed class MaterialStandIns
{
    readonly List<(Material standIn, Func<HouseGrid, Material> lookUp)> all = [];

    public readonly Material wall, foundation, woodenFloor, ceiling, tapestry, concrete, bareDirtyConcrete, wood;
    /// <summary>The far model has no rooms: these two show at the back of its holes.</summary>
    public readonly Material farWindow, farDoor;

    public MaterialStandIns()
    {
        wall = add("wall", house => house.tryToFindWallMat());
        foundation = add("foundation", house => house.tryToFindFoundationMat());
        woodenFloor = add("floor", house => house.tryToFindWoodenFloorMat());
        ceiling = add("ceiling", house => house.tryToFindCeilingMat());
        tapestry = add("tapestry", house => house.tryToFindTapestryMat());
        concrete = add("concrete", house => house.tryToFindConcreteMat());
        bareDirtyConcrete = add("flat roof", house => house.tryToFindConcreteBareDirtyMat());
        wood = add("wood", house => house.tryToFindWoodMat());
        farWindow = add("far window", _ => Resources.Get<Material>("House_FarWindow"));
        farDoor = add("far door", house => house.tryToFindDoorMat());
    }

    /// <summary>A new stand-in: where the look-up draws by chance, each gets a draw of its own.</summary>
    public Material add(string name, Func<HouseGrid, Material> lookUp)
    {
        all.Add((new Material(Shader.Standard, name), lookUp));
        return all[^1].standIn;
    }

    /// <summary>What a house wears in place of a material; those of room types and cutters stay.</summary>
    public Func<Material, Material> drawFor(HouseGrid house)
    {
        var drawn = all.ToDictionary(x => x.standIn, x => x.lookUp(house));
        return material => material ? drawn.GetValueOrDefault(material, material) : null;
    }
}
