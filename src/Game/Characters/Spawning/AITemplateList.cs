namespace Pellan.Game;

/// <summary>The kinds of characters that a part of a level makes.</summary>
public class AITemplateList : Component
{
    public static readonly List<AITemplateList> allLists = [];

    static int globalInstanceCounter = 1;

    public List<VxThirdPersonAI> templates = [];
    /// <summary>Each gets one of these; his template's own when there are none.</summary>
    public List<ItemType> weaponsToUse = [];
    /// <summary>Field of view in degrees; the template's own at -100 and below.</summary>
    public float fovToSet = -999;
    /// <summary>They do not notice open doors.</summary>
    public bool bMakeBlindOnStart;
    /// <summary>The level's hiding places are gone once one of them has seen the player.</summary>
    public bool bRemoveAllNotargetTriggersOnFirstPlayerSeen;
    /// <summary>The same once one of them goes after a noise.</summary>
    public bool bRemoveAllNotargetTriggersOnFirstInspectSound;

    public override void OnCreate() => allLists.Add(this);
    public override void OnDestroy() => allLists.Remove(this);

    public VxThirdPersonAI getRandomTemplate() => Rng.Pick(templates);
    public bool hasTeam(AI_Team t) => templates.Exists(x => x.team == t);

    public VxThirdPersonAI getRandomInstance() => make(null);

    /// <summary>Null without a place or without templates.</summary>
    public VxThirdPersonAI getRandomInstanceAt(SceneObject place)
    {
        var made = place ? make(place) : null;
        if (!made) return null;
        if (!made.nma) Log.Info($"getRandomInstance: nma is null of {made.Name}");
        made.setPosition(place.Position, false);
        if (fovToSet > -100) made.setFOV(fovToSet);
        made.bBlind |= bMakeBlindOnStart;
        return made;
    }

    public VxThirdPersonAI spawnWaitAndChargeAtPlayerAt(SceneObject place)
    {
        var made = getRandomInstanceAt(place);
        if (made) made.alertAboutPlayer();
        return made;
    }

    public static AITemplateList findFirstPlayerEnemiesList() => allLists.Find(x => !x.hasTeam(AI_Team.Player));

    VxThirdPersonAI make(SceneObject place)
    {
        var template = getRandomTemplate();
        if (!template) return null;
        var made = template.Clone();
        made.Object.Name += $"_inst{globalInstanceCounter++}";
        if (place) made.Object.SetPose(place.Position, place.Rotation);         // before his agent looks for the mesh
        made.Object.SetActive(true);
        made.bRemoveAllNotargetTriggersOnFirstPlayerSeen = bRemoveAllNotargetTriggersOnFirstPlayerSeen;
        made.bRemoveAllNotargetTriggersOnFirstInspectSound = bRemoveAllNotargetTriggersOnFirstInspectSound;
        if (weaponsToUse is not { Count: > 0 }) return made;
        made.removeComponentSetWeapon();
        made.Run(arm(made, Rng.Pick(weaponsToUse)));
        return made;
    }

    /// <summary>A map's first guards come one frame before its items.</summary>
    static IEnumerator<Wait> arm(VxThirdPersonAI made, ItemType weapon)
    {
        if (ItemDef.itemDefs.Count == 0) yield return Wait.Until(static () => ItemDef.itemDefs.Count > 0);
        made.setWeapon(weapon);
    }
}
