namespace Pellan.Game;

/// <summary>Once the game is ready, a man with a rifle stands here and holds a woman before him. Both look along its forward.</summary>
public class SpawnHostageSimulation : Component
{
    const float HostageAhead = 0.4f;            // metres

    public override void OnFrame()
    {
        if (!MapDef.bGameReady) return;
        Enabled = false;
        var villain = spawnChar(CharType.CombatCharacter);
        if (!villain)
        {
            Log.Warning($"{Name}: there are no characters to make");
            return;
        }
        villain.setWeapon(ItemType.WP_AWP_Sniper);
        var hostage = spawnChar(Rng.Range(0, 100) <= 50 ? CharType.OldLady : CharType.BartenderWoman);
        (villain.team, hostage.team) = (AI_Team.Military, AI_Team.Peds);
        hostage.Object.Position += Object.Forward * HostageAhead;
        villain.registerBehaviourHostageVillain().myVictim = hostage.registerBehaviourHostageVictim();
    }

    /// <summary>Unarmed, and rooted to the spot. Of any kind when there is none of this; null without any template.</summary>
    public VxThirdPersonAI spawnChar(CharType ct)
    {
        var template = AssetRefVxAI.getTemplateByType(ct);
        if (!template) template = AssetRefVxAI.getRandomTemplate();
        if (!template) return null;
        var made = template.Object.Clone(Object.Position, Maths.LookRotation(Object.Forward)).Get<VxThirdPersonAI>();
        made.Object.SetActive(true);
        made.nma.Enabled = false;
        made.Object.Position = Object.Position;         // the agent may have pulled him onto its mesh
        made.removeComponentSetWeapon();
        return made;
    }
}
