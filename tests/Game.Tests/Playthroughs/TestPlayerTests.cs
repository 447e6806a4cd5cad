/*
 * Lets a TestPlayer walk, shoot and look about in the training map at 30 and at 144 frames a
 * second, so the outcome must not hang on the frame rate. The steps build on each other: the rifle
 * has to be in hand before the targets are shot.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class TestPlayerTests : GameTest
{
    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void In_the_yard_he_takes_a_gun_fells_every_target_and_goes_into_the_hut(int framesASecond)
    {
        Rng.Seed(1);
        Play("Map_Training");
        var tester = new TestPlayer { FrameSeconds = 1.0 / framesASecond };
        var rifle = Weapon.allWeaponInsts.Find(x => x.Object.Active && x.itemType == ItemType.WP_Assault);
        Assert.True(tester.Use(rifle.Object), $"at {tester.Feet}");
        Assert.Equal(ItemType.WP_Assault, Player.getActiveWeapon());

        foreach (var target in World.All<PracticeTarget>())
            Assert.True(tester.Shoot(target.Object, until: () => target.isHit), $"{target.Object.Position} from {tester.Feet}");

        var door = World.First<InteractionableFurnitureDoor>();
        Assert.True(tester.WalkTo(new(-25, 0.3f, -5.6f)), $"at {tester.Feet}");
        Assert.False(door.isClosed());
        // From where he now stands no target may be in sight.
        Assert.DoesNotContain(World.All<PracticeTarget>(), x => tester.Sees(x.Object));
        // A place out of reach: WalkTo has to give up and answer false.
        Assert.False(tester.WalkTo(new(-80, 0, 20)));
    }
}
