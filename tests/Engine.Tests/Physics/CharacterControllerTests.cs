/*
 * Drives a character controller over slopes, stairs, ledges, walls and through a trigger, and
 * checks where it ends up. Animal builds the walker and Go alternates one physics step with one
 * SimpleMove, counting how often it ends up off the ground. Since the capsule begins 0.1 m above
 * the origin, an animal standing at height h has its origin at h - 0.1.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class CharacterControllerTests : PhysicsTest
{
    /// <summary>Its capsule begins 0.1 m above its origin, and a limb of its own sticks out in front.</summary>
    static CharacterController Animal(Vector3 at)
    {
        var animal = Make<CharacterController>("Animal", at);
        (animal.Radius, animal.Height, animal.Center) = (0.4f, 0.9f, new(0, 0.55f, 0));
        // The snout lies beyond the capsule's radius of 0.4, so the animal would be stopped by its
        // own limb if that counted as an obstacle.
        Make<SphereCollider>("Snout", at + new Vector3(0, 0.6f, 1), animal.Object).Radius = 0.1f;
        return animal;
    }

    static int Go(CharacterController animal, Vector3 velocity, int steps)
    {
        int inAir = 0;
        for (int i = 0; i < steps; i++)
        {
            Steps(1);
            animal.SimpleMove(velocity);
            if (!animal.Grounded) inAir++;
        }
        return inAir;
    }

    [Theory]
    [InlineData("slope", true), InlineData("stairs", true), InlineData("cliff", false), InlineData("ledge", false)]
    public void It_walks_up_and_down_what_is_not_too_steep_without_leaving_the_ground(string ground, bool passes)
    {
        // Slope and cliff rise by 0.5 and 1.5 per metre, about 27 and 56 degrees, up to 2 m; for
        // the other two the floor is flat.
        Floor((_, z) => Math.Clamp(z * (ground == "slope" ? 0.5f : ground == "cliff" ? 1.5f : 0), 0, 2), cells: 30);
        // The ledge is centred on height 0, so 0.45 m stand out, against 0.2 m for a stair.
        if (ground == "ledge") Box("Ledge", new(0, 0, 5), new(4, 0.9f, 10));
        if (ground == "stairs")
            for (int i = 0; i < 10; i++) Box("Step", new(0, 0.1f + i * 0.2f, 5 + i * 0.3f), new(4, 0.2f, 10));
        var animal = Animal(new(0.3f, 1, -2));
        Go(animal, Vector3.Zero, 40);
        Assert.True(animal.Grounded);
        Assert.Equal(-0.1f, animal.Object.Position.Y, 0.02f);
        int inAir = Go(animal, new(0, 0, 4), 120);
        // Slope and stairs both end at 2 m, so the origin is at 1.9.
        Assert.Equal(passes ? 1.9f : -0.1f, animal.Object.Position.Y, 0.1f);
        if (!passes) return;
        Assert.Equal(4, animal.Velocity.Z, 0.01f);
        // Ten steps more than on the way up, to be surely back on the flat part.
        inAir += Go(animal, new(0, 0, -4), 130);
        Assert.Equal(-0.1f, animal.Object.Position.Y, 0.02f);
        Assert.InRange(inAir, 0, 2);
    }

    [Fact]
    public void It_slides_along_a_thin_wall_jumps_under_a_ceiling_and_is_noticed_by_zones()
    {
        Floor(cells: 40);
        Box("Wall", new(1, 1, 0), new(0.02f, 2, 40));
        Box("Ceiling", new(0, 2, 8), new(4, 1, 8));
        var zone = Box("Zone", new(0, 0.2f, 3), new(4, 0.4f, 1));
        zone.Trigger = true;
        var heard = zone.Add<Listener>();
        var animal = Animal(new(0, -0.3f, 0));          // stuck in the floor at first
        Go(animal, new(3, 0, 2), 200);
        // The wall's face at 0.99 less the radius of 0.4 gives 0.59, and 200 steps at 2 m/s give 8
        // m along it.
        Assert.InRange((animal.Object.Position - new Vector3(0.59f, -0.1f, 8)).Length(), 0, 0.1f);
        Assert.Equal("enter Animal, in Animal, leave Animal", heard.Story);
        animal.Move(new(0, 5, 0));
        Assert.False(animal.Grounded);
        // The ceiling's underside is at 1.5 and the capsule's top 1 m above the origin, so a move
        // of 5 m ends at 0.5.
        Assert.Equal(0.5f, animal.Object.Position.Y, 0.02f);
    }
}
