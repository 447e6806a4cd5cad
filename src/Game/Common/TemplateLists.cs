/*
 * Gathers templates from the loaded scenes into a static list for each kind: AI characters,
 * animals and vehicles. A component adds its refs in its first frame and takes them out when
 * destroyed, so lookups find nothing of a scene before that frame. The find and get methods return
 * the template itself, while the instantiate methods pass it through copy and return a clone.
 */
namespace Pellan.Game;

/// <summary>Templates that can be spawned, brought by any number of scenes and found in one list.</summary>
public abstract class TemplateListRef<TSelf, T> : Component where TSelf : TemplateListRef<TSelf, T> where T : Component
{
    /// <summary>
    /// Static in a generic type: each subclass names itself as TSelf and so gets a list of its own.
    /// </summary>
    public static readonly List<T> allRefs = [];

    public List<T> refs = [];

    // With the first frame only: the map's controller waits for it before it spawns anybody.
    public override void OnFirstFrame() => allRefs.AddRange(refs);

    public override void OnDestroy()
    {
        // Remove takes out one entry at a time, so a template brought by two scenes stays listed
        // until both are gone.
        foreach (var template in refs) allRefs.Remove(template);
    }

    public static bool hasAnyTemplate() => allRefs.Count > 0;
    public static T getRandomTemplate() => Rng.Pick(allRefs);
    /// <summary>
    /// An index past the end gives null; a negative one throws.
    /// </summary>
    public static T getTemplateByIndex(int i) => i < allRefs.Count ? allRefs[i] : null;
    public static T instantiateRandom() => copy(getRandomTemplate());

    public static T findTemplateByName(string text)
    {
        // Letter case counts, and the first match in the order of loading wins.
        foreach (var template in allRefs)
            if (template.Object.Name.Contains(text)) return template;
        return null;
    }

    /// <summary>
    /// Lets a failed lookup through as null, so instantiateByType gives null for a type that has no
    /// template.
    /// </summary>
    protected static T copy(T template) => template ? template.Clone() : null;

    protected static void print(string title)
    {
        Log.Info(title + allRefs.Count);
        for (int i = 0; i < allRefs.Count; i++) Log.Info($"[{i}/{allRefs.Count}] - {allRefs[i].Object.Name}");
    }
}

public class AssetRefVxAI : TemplateListRef<AssetRefVxAI, VxThirdPersonAI>
{
    public static VxThirdPersonAI getTemplateByType(CharType t) => allRefs.Find(x => x.charType == t);
    public static VxThirdPersonAI findTemplateByType(CharType t) => getTemplateByType(t);
    public static VxThirdPersonAI instantiateByType(CharType t) => copy(getTemplateByType(t));
    public static void printList() => print("Available AI models - ");
}

public class AssetRefAnimalAI : TemplateListRef<AssetRefAnimalAI, AnimalAI>
{
    public static AnimalAI getTemplateByType(CharType t) => allRefs.Find(x => x.charType == t);
    public static AnimalAI instantiateByType(CharType t) => copy(getTemplateByType(t));
}

public class AssetRef_Vehicle : TemplateListRef<AssetRef_Vehicle, BaseVehicle>
{
    public static BaseVehicle getTemplateByType(VehicleKind t) => allRefs.Find(x => x.vehicleKind == t);
    public static BaseVehicle instantiateByType(VehicleKind t) => copy(getTemplateByType(t));
    public static void printList() => print("Available veh models - ");
}
