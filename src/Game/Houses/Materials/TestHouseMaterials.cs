namespace Pellan.Game;

/// <summary>On a map's object of this name: the materials of all houses that bring none of their own. Lists are drawn from.</summary>
public class TestHouseMaterials : Component, IChecksItsData
{
    public Material woodenFloor;
    /// <summary>Outer walls.</summary>
    public Material bricks1;
    public Material ceiling;
    /// <summary>Inner walls.</summary>
    public Material tapestry;
    /// <summary>Flat roofs.</summary>
    public Material concreteBareDirty;
    /// <summary>The front of a wall socket.</summary>
    public Material socket;
    /// <summary>Its sides.</summary>
    public Material white;
    /// <summary>Its wire.</summary>
    public Material black;
    public Material[] entranceDoorMaterials = [];
    public Material[] glassMaterials = [];
    public Material[] concreteMats = [];
    public Material[] roofMaterials = [];
    public Material[] underRoofMaterials = [];

    public void Check(DataNode written)
    {
        (string name, Material[] list)[] lists =
        [
            (nameof(entranceDoorMaterials), entranceDoorMaterials), (nameof(glassMaterials), glassMaterials),
            (nameof(concreteMats), concreteMats), (nameof(roofMaterials), roofMaterials), (nameof(underRoofMaterials), underRoofMaterials),
        ];
        string missing = string.Join(", ", lists.Where(x => x.list.Length == 0).Select(x => x.name));
        if (missing != "") written.Report($"houses draw their materials from lists that are missing here: {missing}");
    }
}
