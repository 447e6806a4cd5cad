using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What the houses of a map are furnished from; the first one found serves them all. Pieces face +z, lamps hang from their origin.
/// </summary>
public class FurnitureList : Component
{
    public List<SceneObject> def_ceilingLamps;
    public List<SceneObject> bathroomToiletTemplates = [];
    public List<SceneObject> bathroomSinkTemplates = [];
    public List<SceneObject> tvSetupTemplates = [];
    /// <summary>For the middle of a living room.</summary>
    public List<SceneObject> centerTables = [];
    /// <summary>Whatever fills the walls of a living room.</summary>
    public List<SceneObject> cabinets = [];
    public List<SceneObject> fridges = [];
    public List<SceneObject> washingMachines = [];
    public SceneObject bed;
    public SceneObject sofa;
    /// <summary>For living rooms, kitchens and offices.</summary>
    public SceneObject desk;
    /// <summary>The sink of a kitchen.</summary>
    public SceneObject industrialSink;
    public SceneObject bathtub;
    public SceneObject simplestBookshelf;
    public List<SceneObject> lockers = [];
    /// <summary>No room gets it.</summary>
    public SceneObject officeDesk;
    public SceneObject fillingCabinet;
    public SceneObject vendingMachineSnacks;
    public SceneObject vendingMachineDrinks;
    /// <summary>No room gets them.</summary>
    public List<SceneObject> oldArmchairs = [];
    public List<SceneObject> officeDeskSetups = [];

    /// <summary>Null when there is none.</summary>
    public SceneObject getRandomTemplate(List<SceneObject> ar) => ar is { Count: > 0 } ? ar[Rng.Range(0, 100000) % ar.Count] : null;

    public SceneObject instantiateRandomTemplate(List<SceneObject> ar, Vector3 center)
    {
        var template = getRandomTemplate(ar);
        if (!template) return null;
        var copy = template.Clone(center, template.Rotation);
        copy.SetActive(true);
        return copy;
    }

    public SceneObject spawnRandomLampAt(Vector3 center) => instantiateRandomTemplate(def_ceilingLamps, center);

    public SceneObject getRandomOfficeDeskSetup() => getRandomTemplate(officeDeskSetups);
    public SceneObject getRandomWashingMachine() => getRandomTemplate(washingMachines);
    public SceneObject getRandomLockerTemplate() => getRandomTemplate(lockers);
    public SceneObject getRandomFridgeTemplate() => getRandomTemplate(fridges);
    public SceneObject getRandomSinkTemplate() => getRandomTemplate(bathroomSinkTemplates);
    public SceneObject getRandomTableSetupTemplate() => getRandomTemplate(centerTables);
    public SceneObject getRandomTVSetupTemplate() => getRandomTemplate(tvSetupTemplates);
    public SceneObject getRandomToiletTemplate() => getRandomTemplate(bathroomToiletTemplates);
    public SceneObject getRandomCabinetTemplate() => getRandomTemplate(cabinets);
}
