namespace Pellan.Game;

/// <summary>The kinds of characters that a part of a level makes.</summary>
public class AITemplateList : Component
{
    public static readonly List<AITemplateList> allLists = [];

    static int globalInstanceCounter = 1;

    public List<VxThirdPersonAI> templates = [];

    public override void OnCreate() => allLists.Add(this);
    public override void OnDestroy() => allLists.Remove(this);

    public VxThirdPersonAI getRandomTemplate() => templates.Count > 0 ? templates[Rng.Range(0, templates.Count)] : null;
    public bool hasTeam(AI_Team t) => templates.Exists(x => x.team == t);

    public VxThirdPersonAI getRandomInstance()
    {
        var template = getRandomTemplate();
        if (!template) return null;
        var made = template.Clone();
        made.Object.Name += $"_inst{globalInstanceCounter++}";
        made.Object.SetActive(true);
        return made;
    }

    /// <summary>Null without a place or without templates.</summary>
    public VxThirdPersonAI getRandomInstanceAt(SceneObject place)
    {
        var made = place ? getRandomInstance() : null;
        if (made) made.Object.SetPose(place.Position, place.Rotation);
        return made;
    }

    public VxThirdPersonAI spawnWaitAndChargeAtPlayerAt(SceneObject place)
    {
        var made = getRandomInstanceAt(place);
        if (made) made.alertAboutPlayer();
        return made;
    }

    public static AITemplateList findFirstPlayerEnemiesList() => allLists.Find(x => !x.hasTeam(AI_Team.Player));
}
