/*
 * Holds the wheel templates and hands them out by number or at random. The static methods answer 0
 * or null while there is no manager, so callers need not ask for one first.
 */
namespace Pellan.Game;

/// <summary>The wheels that cars can have.</summary>
public class WheelsManager : Published<WheelsManager>
{
    public List<CarWheel> templates = [];

    public static int getWheelTypesCountSafe() => Singleton ? Singleton.templates.Count : 0;
    public static CarWheel getWheelsByIndexSafe(int i) => Singleton ? Singleton.getWheelsByIndex(i) : null;
    public static CarWheel getRandomWheelTemplateSafe() => Singleton ? Singleton.getRandomWheelTemplate() : null;
    public static CarWheel getRandomWheelInstanceSafe() => Singleton ? Singleton.getRandomWheelInstance() : null;

    /// <summary>Null for a number that the list does not have.</summary>
    public CarWheel getWheelsByIndex(int i) => i >= 0 && i < templates.Count ? templates[i] : null;
    public CarWheel getRandomWheelTemplate() => getWheelsByIndex(Rng.Range(0, templates.Count));
    /// <summary>
    /// Gives the caller a copy of his own, so that changes to it leave the template alone.
    /// </summary>
    public CarWheel getRandomWheelInstance() => getRandomWheelTemplate() is var template && template ? template.Clone() : null;
}
