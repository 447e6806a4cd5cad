/*
 * Plays through the life of animals: spawning, hunting, being hit, being ridden and dying under a
 * rider. Each test builds its own field from scene text or cloned templates, drives the player
 * through key calls or posted input, and lets simulated time pass before it looks at the result.
 * Where a state is checked with no wait after the call, the change has to happen within that call.
 * The two helpers at the end clone a horse and hold a key until a condition is met.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class AnimalTests : SoldierTest
{
    [Fact]
    public void ASpawnedTigerRunsUpAndStrikesWithoutHarmUntilThePistolFellsIt()
    {
        openField("- {position: [0, 0, -12], components: [SpawnAIHereOnStart: {preferredType: Animal_Tiger}]}");
        until(() => World.First<AnimalAI>(), 1);
        var tiger = World.First<AnimalAI>();
        until(() => tiger.an.Current(0).Is("Walk"), 2);
        until(() => tiger.an.Current(0).Is("Attack"), 6);
        // Three seconds of striking must leave the player's health untouched at 100,000.
        wait(3);
        Assert.True(player.curHealth == 100_000 && !tiger.isInteractionableActive() && tiger.behs.Count == 1);
        // rotateTowards gives a small number while the tiger faces its prey; a dead one gives
        // 9999, as checked at the end.
        Assert.True(tiger.rotateTowards(player.Object.Position, 1) < 2);

        // An explosion of 1000 takes nothing off its 100 health, so the pistol has to do the work.
        tiger.applyDamage(1000, null, player, DamageType.Explosion);
        Assert.Equal(100, tiger.health);
        // The tiger keeps moving, so each try aims afresh, and pressing and releasing in one go
        // makes each try a new shot.
        until(() =>
        {
            player.aimTowards(tiger.tag_chest.Position, 1000);
            player.onKeyDown(ButtonAction.Attack);
            player.onKeyUp(ButtonAction.Attack);
            return !tiger.bIsAlive;
        }, 10);
        wait(3);
        Assert.True(tiger.tag_chest.Position.Y is > 0 and < 0.45f, $"It lies at {tiger.tag_chest.Position}");
        Assert.True(!tiger.nma.Enabled && tiger.rotateTowards(Vector3.Zero, 1) == 9999 && player.kills == 0);
    }

    /// <summary>
    /// Judges the walk by one foot bone, so a foot that slides over the ground or never leaves it
    /// fails.
    /// </summary>
    [Theory]
    [InlineData("Horse")]
    [InlineData("Tiger")]
    public void AFootStandsStillWhileItIsDownAndIsLiftedInBetween(string kind)
    {
        openField($"- {{template: {kind}, position: [0, 0, -30], components: [AnimalStartFollowingPlayer]}}");
        var foot = World.First<AnimalAI>().an.Bone("Bip01 R Fingers");
        wait(1);
        List<Vector3> track = [];
        // The position is noted before each frame, because Frames runs in the loop's step part.
        for (int i = 0; i < 60; i++, Frames()) track.Add(foot.Position);
        // Sixty samples make 59 neighbouring pairs. With 15 to 28 of them nearly still, the foot
        // is down for roughly a quarter to a half of the time.
        Assert.InRange(track.Zip(track.Skip(1)).Count(x => (x.First - x.Second).Flat().Length() < 0.01f), 15, 28);
        Assert.True(track.Max(x => x.Y) - track.Min(x => x.Y) > 0.12f);
    }

    [Fact]
    public void AHitInTheBackThrowsTheHeadRoundForAMoment()
    {
        openField();
        // The second horse is never hit and serves as the measure: comparing bones between the two
        // cancels out the animation they share.
        var (hit, spared) = (horse(new(5, 0, 0)), horse(new(10, 0, 0)));
        wait(0.1f);
        // With 99 it just survives, which lets the flinch be seen; the single point at the end of
        // the test then kills it.
        hit.onBulletHit(player, hit.tag_chest, null, 99);
        wait(0.12f);
        Assert.InRange(Maths.Angle(hit.tag_head.Rotation, spared.tag_head.Rotation), 40, 46);
        Assert.InRange(Maths.Angle(hit.tag_chest.Rotation, spared.tag_chest.Rotation), 0, 0.5f);
        // About a third of a second after the hit the head must be back in line with the other
        // horse's.
        wait(0.2f);
        Assert.InRange(Maths.Angle(hit.tag_head.Rotation, spared.tag_head.Rotation), 0, 0.5f);
        hit.onBulletHit(player, hit.tag_chest, null, 1);
        Assert.False(hit.bIsAlive || hit.isInteractionableActive());
    }

    [Fact]
    public void HeMountsRidesCrouchesAndGetsOffAndItFollowsHimAgain()
    {
        openField("- {template: Horse, position: [0, 0, 1.6], rotation: [0, 90, 0], components: [AnimalStartFollowingPlayer]}");
        var mount = World.First<AnimalAI>();
        player.rotation.X = 35;
        hold("W", () => Interactionables.best is AnimalAI);
        player.onKeyDown(ButtonAction.Use);
        Assert.True(MovementControllerTarnwick.isRidingAnimalSafe());
        wait(0.5f);
        // The horse stands at a yaw of 90, and mounting swings the rider's view round to match.
        Assert.Equal(90, player.rotation.Y, 1f);

        // Steering goes by the rider's view, not the horse's heading: looking along +Z, A leads
        // towards -X. Twelve metres in three seconds is 4 m/s, and the rider still faces +Z while
        // his horse faces -X.
        player.rotation.Y = 0;
        var start = mount.Object.Position;
        Input.Post(InputEvent.Down("A"));
        wait(3);
        Assert.True(isAt(mount, start - Vector3.UnitX * 12, 0.3f), $"It is at {mount.Object.Position}");
        Assert.True(mount.Object.Forward.X < -0.99f && mount.an.Current(0).Is("Walk") && player.Object.Forward.Z > 0.999f);
        Input.Post(InputEvent.Up("A"));
        player.onKeyDown(ButtonAction.Crouch);
        wait(0.6f);
        Assert.True(isAt(player, mount.tag_rider.Position + Vector3.UnitY * 0.5f, 0.01f) && UICanvasMobile.Singleton.buttonUse.Active);

        player.onKeyDown(ButtonAction.Crouch);
        wait(0.6f);
        player.onKeyDown(ButtonAction.Use);
        wait(1);
        Assert.True(!player.Object.Parent && !player.rb.Kinematic && player.Object.Position.Y < 1.3f, $"{player.Object.Position}");
        hold("W", () => player.Object.Position.Z > 12);
        var enemy = soldier(new(-12, 0, 8));
        // The enemy's own mind is off, so what the horse does next comes from its behaviours
        // alone.
        enemy.bDisabledAI = true;
        mount.setMyEnemy(enemy);
        until(() => isAt(mount, player.Object.Position.Flat(), 2.2f), 6);
        mount.PrintAllBehsNames();
        mount.PrintTopBehName();
        // The three expected lines come from the two print calls just above; a frame run in
        // between could add others to the end of the log.
        Assert.Equal(["Information: [Horse] has 1 behs", "Information: Beh [0] is AnimalAIBehaviour_FollowSimple",
            "Information: Horse Top beh is AnimalAIBehaviour_FollowSimple"], log.TakeLast(3));
        Assert.Equal(100_000, player.curHealth);

        // Following came before fighting, although the enemy was already set. Once the behaviours
        // are removed, the same enemy draws an attack.
        mount.removeAllBehs();
        mount.setMyEnemy(enemy);
        until(() => mount.an.Current(0).Is("Attack"), 15);
    }

    [Fact]
    public void ASoldierShootsFromTheSaddleAndABlastThrowsHimOff()
    {
        openField("""
            - {name: Mount, template: Horse, position: [0, 0, 12], rotation: [0, 180, 0]}
            - template: SoldierDefender
              active: true
              components: [SetAIRidingAnimalImmediate: {targetAnimal: ../Mount, optionalBehaviour: AnimalRider}]
            """);
        var rider = World.First<VxThirdPersonAI>();
        until(() => rider.shotsFired > 5, 6);
        Assert.True(rider.ridingAnimal && rider.an.Current(0).Is("Sitting_Idle2") && !rider.canBeAutoAimTarget());
        // Going limp must free him from the saddle at once, so no frame runs before the check.
        rider.startRagdoll();
        Assert.False(rider.ridingAnimal || rider.Object.Parent);
    }

    [Fact]
    public void NobodyStaysInTheSaddleOfADeadHorseOrAfterARespawn()
    {
        openField();
        var (mine, his, soldierOnIt) = (horse(new(5, 0, 0)), horse(new(15, 0, 0)), soldier(new(20, 0, 0), template: "SoldierComrade"));
        wait(0.1f);
        player.warpToAnimalAndStartRiding(mine);
        player.respawnPlayer();
        Assert.True(!player.ridingAnimal && !player.Object.Parent && !mine.rider && mine.nma.Enabled && mine.behs.Count == 0);

        player.warpToAnimalAndStartRiding(mine);
        soldierOnIt.warpToAnimalAndStartRiding(his);
        wait(0.1f);
        // A deadly hit has to work without an attacker, a hit object or a bullet. The two riders
        // then fare differently: the player gets his moving body back, the soldier falls as a
        // ragdoll.
        foreach (var animal in new[] { mine, his }) animal.onBulletHit(null, null, null, 100);
        Assert.True(!player.ridingAnimal && !player.rb.Kinematic && !mine.nma.Enabled && !mine.ch.Enabled);
        Assert.True(soldierOnIt.isRagdolled() && !soldierOnIt.ridingAnimal);
        wait(4);
        Assert.True(isAt(player, new(5, 1.3f, 0), 3));
        Assert.InRange(mine.tag_chest.Position.Y, 0, 0.6f);
    }

    [Fact]
    public void AHorseThatIsTakenAwayLeavesItsRidersBehind()
    {
        openField();
        var (mine, his, soldierOnIt) = (horse(new(5, 0, 0)), horse(new(15, 0, 0)), soldier(new(20, 0, 0), template: "SoldierComrade"));
        wait(0.1f);
        player.warpToAnimalAndStartRiding(mine);
        soldierOnIt.warpToAnimalAndStartRiding(his);
        wait(0.1f);
        // One horse is killed before it is removed and the other is removed alive, which covers a
        // rider already thrown off and one still in the saddle.
        his.onBulletHit(null, null, null, 100);
        foreach (var animal in new[] { mine, his }) DestroyNow(animal.Object);
        // The soldier is tested for existence first, since he could have been destroyed along with
        // his horse.
        until(() => soldierOnIt && soldierOnIt.nma.OnMesh, 10);
        Assert.True(player && !player.isRidingAnimal() && isAt(player, new(5, 1.3f, 0), 1), $"{player.Object.Position}");
        hold("W", 1);
        Assert.True(player.Object.Position.Z > 2);
    }

    /// <summary>
    /// The trigger reaches from z = 8 to 12 and the wall's near face is at 11.5. The horse starts
    /// at 2, so it enters the volume before it is stopped.
    /// </summary>
    [Fact]
    public void ALevelsVolumesNoticeARiderAndItsWallsStopHim()
    {
        openField("""
            - {position: [0, 2, 12], layer: InvisibleWall, components: [BoxCollider: {size: [20, 4, 1]}]}
            - {position: [0, 2, 10], layer: Trigger, components: [BoxCollider: {size: [20, 4, 4], trigger: true}, TriggerPlayerNoTarget]}
            """);
        var mount = horse(new(0, 0, 2));
        wait(0.1f);
        player.warpToAnimalAndStartRiding(mount);
        hold("W", () => player.bNoTarget);
        // Hardly any speed with a move still wanted means it is pushing against the wall; z > 10
        // rules out the moment before it sets off.
        hold("W", () => mount.ch.Velocity.Length() < 0.1f && mount.lastMove != Vector3.Zero && mount.Object.Position.Z > 10);
        Assert.InRange(mount.Object.Position.Z, 10.5f, 11.2f);
    }

    /// <summary>
    /// The view starts at 0 and the horse faces 180. With a still mouse the view must come round to
    /// within 30 degrees of the horse's in one second; after a move of 30 pixels it must stay
    /// within 30 of where it was.
    /// </summary>
    [Theory]
    [InlineData(144, 0, 180)]
    [InlineData(50, 30, 0)]
    public void WhoeverMountsIsTurnedRoundUnlessHeLooksElsewhere(int framesASecond, int pixels, float yaw)
    {
        openField();
        var mount = Templates.Get("Horse").Clone(new(0, 0, 2), Maths.Euler(0, 180, 0)).Get<AnimalAI>();
        wait(0.1f);
        player.rotation = Vector2.Zero;
        player.warpToAnimalAndStartRiding(mount);
        Input.Post(InputEvent.Move(new(pixels, 0)));
        // Count times length is one second at either frame rate.
        Frames(framesASecond, 1.0 / framesASecond);
        Assert.InRange(Math.Abs(Maths.DeltaAngle(yaw, player.rotation.Y)), 0, 30);
    }

    static AnimalAI horse(Vector3 at) => Templates.Get("Horse").Clone(at, Quaternion.Identity).Get<AnimalAI>();

    static void hold(string key, Func<bool> reached)
    {
        Input.Post(InputEvent.Down(key));
        until(reached, 6);
        Input.Post(InputEvent.Up(key));
        // One more frame lets the release take effect before the caller goes on.
        Frames();
    }
}
