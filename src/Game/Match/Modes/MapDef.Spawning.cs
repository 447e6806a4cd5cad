using System.Numerics;

namespace Pellan.Game;

// Makes the people of a mode from the registered templates. Without a template nobody is made, and the answer is null.
public partial class MapDef
{
    /// <summary>Metres within which the player counts as standing on a spawn point.</summary>
    const float SamePlace = 0.5f;

    public VxThirdPersonAI instantiateEnemyMilitaryAt(SceneObject t) => instantiateRandomAIAt(t, AI_Team.Military);
    public VxThirdPersonAI instantiateEnemyMilitaryAt(Vector3 p, SceneObject t = null) => instantiateRandomAIAt(p, t, AI_Team.Military);
    public VxThirdPersonAI instantiateBystanderAt(Vector3 p, SceneObject t) => instantiateRandomAIAt(p, t, AI_Team.Peds);
    public VxThirdPersonAI instantiateFriendlyMilitaryAt(SceneObject t) => instantiateRandomAIAt(t, AI_Team.Player);
    public VxThirdPersonAI instantiateRandomAIAt(SceneObject t, AI_Team team) => instantiateRandomAIAt(t.Position, t, team);

    /// <summary>Armed, and with the behaviour of the mode. He remembers <paramref name="t"/> as where he came from.</summary>
    public VxThirdPersonAI instantiateRandomAIAt(Vector3 pos, SceneObject t, AI_Team team)
    {
        var made = instantiateRandomAIAt_internal(pos, t, team);
        if (made) prepareAI_internal(made, pos);
        return made;
    }

    public VxThirdPersonAI instantiateRandomAIAt_internal(Vector3 pos, SceneObject t, AI_Team team)
    {
        var template = chooseTemplate(team);
        if (template) return enlist(template, pos, t, team);
        Log.Info($"instantiateRandomAIAt: failed to spawn for {team}");
        return null;
    }

    public virtual void spawnExtraEnemyAtCampSpot(CampSpot cs, AI_Team team) => instantiateRandomAIAt(cs.Object, team);

    VxThirdPersonAI instantiateAtSpawn(Spawn point, AI_Team team) =>
        instantiateRandomAIAt(point.getTransform_DroppedToFloor(), point.Object, team);

    void prepareAI_internal(VxThirdPersonAI inst, Vector3 pos)
    {
        inst.setPosition(pos, false);
        if (curMode == GameMode.SoloSurvivalPlayerVsAll_Rounds) inst.registerBehaviourAllVersusPlayer();
        if (curMode == GameMode.SniperGame) inst.sightDistance = SniperEnemySight;
        inst.removeComponentSetWeapon();
        if (bHasWeaponsOnGround || isBystander(inst.team)) return;
        bool hasServiceRifle = CurrentProjectName.current is ProjectName.ProjPellan or ProjectName.ProjBrennock;
        inst.setWeapon(hasServiceRifle ? ItemType.WP_Assault : ItemType.WP_MP5);
    }

    static VxThirdPersonAI chooseTemplate(AI_Team team)
    {
        var template = team switch
        {
            AI_Team.Attackers => AssetRefVxAI.getTemplateByIndex(1),
            AI_Team.Defenders => AssetRefVxAI.getTemplateByIndex(0),
            _ when isBystander(team) => AssetRefVxAI.getTemplateByType(Rng.Percent(50) ? CharType.BartenderWoman : CharType.OldLady),
            _ => null,
        };
        if (!template && CurrentProjectName.current == ProjectName.ProjPellan)
            template = AssetRefVxAI.getTemplateByType(CharType.AlliedSoldier);
        return template ? template : AssetRefVxAI.getRandomTemplate();
    }

    /// <summary>The copy is made at its place, where its agent will look for the mesh.</summary>
    static VxThirdPersonAI enlist(VxThirdPersonAI template, Vector3 pos, SceneObject from, AI_Team team)
    {
        var made = template.Object.Clone(pos, template.Object.Rotation).Get<VxThirdPersonAI>();
        (made.team, made.lastSpawnPos) = (team, from);
        made.Object.SetActive(true);
        return made;
    }

    /// <summary>A list of one's own, which is empty when the map has no such point.</summary>
    static List<Spawn> spawnsOf(SpawnType type) => [.. Spawn.getSpawnsByType(type) ?? []];

    static bool isPlayerAt(Spawn point) =>
        Vector3.Distance(point.Object.Position, MovementControllerTarnwick.getPositionSafe()) < SamePlace;
}
