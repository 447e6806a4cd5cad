using System.Numerics;

namespace Pellan.Game;

// Makes the people of a mode from the registered templates. Without a template nobody is made, and the answer is null.
public partial class MapDef
{
    /// <summary>Seconds at a camp spot: he never leaves it.</summary>
    const float CampsForGood = 999999;

    /// <summary>In the edition whose defenders start at their posts: those that are manned.</summary>
    readonly List<CampSpot> campSpotsSkipsForQuickSpawn = [];

    public VxThirdPersonAI instantiateEnemyMilitaryAt(SceneObject t) => instantiateRandomAIAt(t, AI_Team.Military);
    public VxThirdPersonAI instantiateEnemyMilitaryAt(Vector3 p, SceneObject t = null) => instantiateRandomAIAt(p, t, AI_Team.Military);
    public VxThirdPersonAI instantiateBystanderAt(Vector3 p, SceneObject t) => instantiateRandomAIAt(p, t, AI_Team.Peds);
    public VxThirdPersonAI instantiateFriendlyMilitaryAt(SceneObject t) => instantiateRandomAIAt(t, AI_Team.Player);
    public VxThirdPersonAI instantiateRandomAIAt(SceneObject t, AI_Team team) => instantiateRandomAIAt(t.Position, t, team);

    /// <summary>Armed, and with the behaviour of the mode. He remembers <paramref name="t"/> as where he came from.</summary>
    public VxThirdPersonAI instantiateRandomAIAt(Vector3 pos, SceneObject t, AI_Team team)
    {
        var made = instantiateRandomAIAt_internal(pos, t, team);
        bool startsAtPost = CurrentProjectName.defendersStartAtPosts() && team == AI_Team.Defenders;
        if (made) prepareAI_internal(made, pos, null, startsAtPost ? [] : null, 120 + Rng.Range(0, 120));
        return made;
    }

    public VxThirdPersonAI instantiateRandomAIAt_internal(Vector3 pos, SceneObject t, AI_Team team)
    {
        var template = chooseTemplate(team);
        if (template) return enlist(template, pos, t, team);
        Log.Info($"instantiateRandomAIAt: failed to spawn for {team}");
        return null;
    }

    public virtual void spawnExtraEnemyAtCampSpot(CampSpot cs, AI_Team team)
    {
        var made = instantiateRandomAIAt_internal(cs.Object.Position, cs.Object, team);
        if (made) prepareAI_internal(made, cs.Object.Position, cs, null, CampsForGood);
    }

    VxThirdPersonAI instantiateAtSpawn(Spawn point, AI_Team team) =>
        instantiateRandomAIAt(point.getTransform_DroppedToFloor(), point.Object, team);

    /// <summary>With a list for the spots that he is to ignore, he starts at the one nearest to the attackers.</summary>
    void prepareAI_internal(VxThirdPersonAI inst, Vector3 pos, CampSpot spot, List<CampSpot> ignored, float extraCampTime)
    {
        var post = ignored == null ? null
            : CampSpot.findQuickSpawnSpotFor(inst.team, AI_Team.Attackers, campSpotsSkipsForQuickSpawn, ignored);
        if (post) putAtPost(inst, spot = post);
        else inst.setPosition(pos, false);
        rules.giveRole?.Invoke(inst, spot, ignored, extraCampTime);
        arm(inst);
    }

    void putAtPost(VxThirdPersonAI inst, CampSpot post)
    {
        campSpotsSkipsForQuickSpawn.Add(post);
        inst.setPosition(post.Object.Position, false);
        inst.Object.Rotation = post.Object.Rotation;
        inst.alertAboutPlayer();
    }

    void arm(VxThirdPersonAI inst)
    {
        inst.removeComponentSetWeapon();
        if (isBystander(inst.team)) return;
        if (bHasWeaponsOnGround) inst.registerBehaviourPickupWeaponFromGround();
        else inst.setWeapon(CurrentProjectName.hasServiceRifle() ? ItemType.WP_Assault : ItemType.WP_MP5);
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
        if (!template && CurrentProjectName.prefersAlliedSoldiers())
            template = AssetRefVxAI.getTemplateByType(CharType.AlliedSoldier);
        return template ? template : AssetRefVxAI.getRandomTemplate();
    }

    /// <summary>The copy is made at its place, where its agent will look for the mesh.</summary>
    static VxThirdPersonAI enlist(VxThirdPersonAI template, Vector3 pos, SceneObject from, AI_Team team)
    {
        var made = template.Object.Clone(pos, template.Object.Rotation).Get<VxThirdPersonAI>();
        made.setTeam(team);
        made.rememberLastSpawnPos(from);
        made.Object.SetActive(true);
        return made;
    }

    /// <summary>A list of one's own, which is empty when the map has no such point.</summary>
    static List<Spawn> spawnsOf(SpawnType type) => [.. Spawn.getSpawnsByType(type) ?? []];
}
