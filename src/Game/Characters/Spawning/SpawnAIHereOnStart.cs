/*
 * Polls through After until the game is ready and a template is found, then clones it at this
 * place. finishSpawning copies the values of the set-up components beside it to the clone,
 * switches him on and destroys the marker, so it works only once.
 */
namespace Pellan.Game;

/// <summary>Makes one soldier here once the game is ready, and hands him the set-up components that stand beside it.</summary>
public class SpawnAIHereOnStart : Component
{
    const float TryEvery = 0.1f;

    /// <summary>Any kind when it is not set.</summary>
    public CharType preferredType;

    public override void OnFirstFrame() => After(TryEvery, doTheSpawn);

    void doTheSpawn()
    {
        var template = MapDef.bGameReady ? chooseTemplate() : null;
        if (template) finishSpawning(template.Object.Clone(Object.Position, template.Object.Rotation).Get<AITargetBase>());
        else After(TryEvery, doTheSpawn);
    }

    /// <summary>
    /// An unknown preferredType falls back to a random human template. The result can still be
    /// null, and then doTheSpawn tries again after TryEvery.
    /// </summary>
    AITargetBase chooseTemplate()
    {
        if (preferredType == CharType.NotSet) return AssetRefVxAI.getRandomTemplate();
        AITargetBase template = AssetRefVxAI.getTemplateByType(preferredType);
        if (!template) template = AssetRefAnimalAI.getTemplateByType(preferredType);
        if (template) return template;
        Log.Warning($"Failed to find {preferredType}");
        return AssetRefVxAI.getRandomTemplate();
    }

    void finishSpawning(AITargetBase made)
    {
        // Only a starting value: a SetAITeam handed on below replaces it on its own first frame.
        made.team = AI_Team.Military;
        handOn<SetAIWeapon>(made, static (from, to) => to.pfbWeapon = from.pfbWeapon);
        // It has no values to copy; being present on the clone is enough.
        handOn<RemoveAIWeapon>(made, static (_, _) => { });
        handOn<SetAIAimTarget>(made, static (from, to) => to.aimTarget = from.aimTarget);
        handOn<SetAIGrenadesCount>(made, static (from, to) => to.grenadesCountToSet = from.grenadesCountToSet);
        handOn<SetAITeam>(made, static (from, to) => to.desiredTeam = from.desiredTeam);
        handOn<SetAIRidingAnimalImmediate>(made,
            static (from, to) => (to.targetAnimal, to.optionalBehaviour) = (from.targetAnimal, from.optionalBehaviour));
        made.Object.SetActive(true);
        made.setPosition(Object.Position, false);
        // This takes the marker's own set-up components with it, so it must follow the copying.
        Destroy(Object);
    }

    /// <summary>It takes the place of one that the template brings.</summary>
    void handOn<T>(AITargetBase made, Action<T, T> copy) where T : Component, new()
    {
        var mine = Get<T>();
        if (mine) copy(mine, made.Object.GetOrAdd<T>());
    }
}
