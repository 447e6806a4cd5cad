/*
 * Runs a fuse whose one state is curFireScale. A use with the lighter in hand calls startFire,
 * which lifts it from -1 to a small size; physics steps then let it grow and scale the flames to
 * match. Once it passes the limit, doExplosion clears the listed objects and then the barrel
 * itself.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A barrel that is lit with a lighter, burns for some seconds, and blows away what is in the player's way.</summary>
public class InteractionableBarrelExploderRequiringMatches : PuzzlePart
{
    /// <summary>
    /// The fuse takes (7 - 0.01) / 1.2, about 5.8 seconds outside pauses.
    /// </summary>
    const float FirstScale = 0.01f, GrowthASecond = 1.2f, ExplodesAbove = 7;

    /// <summary>Grows to seven times its size before the blast.</summary>
    public ParticleSystem psFire;
    public SceneObject explosionTemplate;
    public List<SceneObject> destroyAlongWithMe = [];

    /// <summary>Below 0 while it is not lit.</summary>
    [NotStored] public float curFireScale = -1;

    public override void OnCreate() => psFire.setVisibleSafe(false);

    public override void OnPhysicsStep()
    {
        if (curFireScale <= 0 || PauseState.bPaused) return;
        curFireScale += GrowthASecond * Time.Delta;
        setFireScale();
        if (curFireScale > ExplodesAbove) doExplosion();
    }

    public override void OnTriggerBegin(Collider other)
    {
        if (other.Object.Layer == MovementControllerTarnwick.layer_player)
            AddNotification("[Hint] This barrel around here looks explosive.", Color.White, FontStyle.Italic);
    }

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        // Already lit: starting again would set the flames back to 0.01 and put off the blast.
        if (curFireScale > 0) return;
        if (player.getActiveWeapon() != ItemType.Lighter)
        {
            AddNotification("You need to equip a lighter.", Color.White, FontStyle.Italic);
            return;
        }
        startFire();
        AddNotification("The barrel will explode soon. Take cover!", Color.Red);
    }

    public void startFire()
    {
        // Has to be above 0, as OnPhysicsStep takes anything else for an unlit barrel.
        curFireScale = FirstScale;
        setFireScale();
        psFire.setVisibleSafe(true);
    }

    public void setFireScale()
    {
        if (psFire) psFire.Object.LocalScale = new(curFireScale);
    }

    public void doExplosion()
    {
        if (explosionTemplate) explosionTemplate.Clone(Object.Position, Maths.LookRotation(Vector3.UnitY)).SetActive(true);
        // Stops the physics steps, so that the scale, still above the limit, cannot set off a
        // second blast.
        Enabled = false;
        psFire.setVisibleSafe(false);
        foreach (var o in destroyAlongWithMe) destroyWithFX(o);
        destroyWithFX(Object);
    }

    /// <summary>
    /// Skips an object that is already gone. Debris is made before Destroy because it is spawned
    /// from the object; if the effect is missing, that is logged and the object still goes, so the
    /// way opens regardless.
    /// </summary>
    public void destroyWithFX(SceneObject o)
    {
        if (!o) return;
        var debris = AssetRef_RockDebrisEmitter.getRefSafe();
        if (debris) DestroyableBase.spawnFXDebrisFor(o, debris, 1, -1);
        else Log.Error("InteractionableBarrelExploderRequiringMatches::destroyWithFX: fx is NULL");
        Destroy(o);
    }
}
