/*
 * Holds a bumper on by a fixed joint that is made only when damage calls for it; fj is both that
 * joint and the sign that the bumper can still come off.
 */
namespace Pellan.Game;

/// <summary>A bumper: crashes and bullets loosen it, and the next hard knock takes it off.</summary>
public class CarBumper : CarPart
{
    const float LevelFloor = 0.98f;         // upward share of a contact's normal

    [NotStored] public FixedJoint fj;
    [NotStored] public int bulletHits;

    public override void OnCreate()
    {
        base.OnCreate();
        fj = Get<FixedJoint>();
    }

    public override void OnContactBegin(Contact contact)
    {
        if (isPlayer(contact) || contact.Impulse.Length() <= HardKnock) return;
        // Normals within about 11 degrees of straight up are passed over. Further points do
        // nothing once fj is gone.
        foreach (var point in contact.Points)
            if (point.Normal.Y < LevelFloor) detachBumper();
    }

    public override void onBulletHit(BulletScript bullet, AITargetBase attacker)
    {
        bulletHits++;
        initRigidbodyAndJointIfRequired();
        // The sixth bullet is the first that can take it off, as 5 < 6.
        if (Rng.Range(5, 10) < bulletHits) detachBumper();
    }

    public void initRigidbodyAndJointIfRequired()
    {
        if (!rb) fj = joinToCar<FixedJoint>();
    }

    public void initRigidbodyAndJointIfRequired_chance(int ch)
    {
        // A higher ch loosens it less often: 30 needs a draw above 30, and 100 never does it.
        if (!bDetachedFromVehicle && ch < Rng.Range(0, 100)) initRigidbodyAndJointIfRequired();
    }

    public void detachBumper()
    {
        if (fj) leaveCar(fj);
    }

    /// <summary>It stays loose.</summary>
    public override void restoreOnCar()
    {
        if (bDetachedFromVehicle)
        {
            returnToCar();
            // The body outlived the fall, so initRigidbodyAndJointIfRequired would make no joint
            // here.
            fj = joinToCar<FixedJoint>();
        }
        Object.SetActive(true);
        bulletHits = 0;
    }
}
