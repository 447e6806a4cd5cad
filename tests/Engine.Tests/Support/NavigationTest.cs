using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>Builds small levels of boxes, all on one site that may be turned, and sends agents through them.</summary>
public abstract class NavigationTest : PhysicsTest
{
    protected const float Storey = 2.8f;

    protected readonly SceneObject site = new("Site");
    protected readonly NavPath path = new();

    protected NavigationTest() => Navigation.Renew();

    /// <summary>A box between two corners of the site.</summary>
    protected SceneObject Block(float x, float y, float z, float toX, float toY, float toZ)
    {
        var bounds = new Bounds(new(x, y, z), new(toX, toY, toZ));
        var block = new SceneObject("Block", site) { LocalPosition = bounds.Center, LocalRotation = Quaternion.Identity };
        block.Add<BoxCollider>().Size = bounds.Size;
        return block;
    }

    /// <summary>A floor of 20 x 20 m that a wall along x parts in two, but for a door in its middle.</summary>
    protected void TwoRooms(float doorWidth = 1.06f, float doorHeight = 1.93f, float wall = 0.2f)
    {
        Block(-10, -1, -10, 10, 0, 10);
        Block(-10, 0, -wall / 2, -doorWidth / 2, 3, wall / 2);
        Block(doorWidth / 2, 0, -wall / 2, 10, 3, wall / 2);
        Block(-10, doorHeight, -wall / 2, 10, 3, wall / 2);
    }

    /// <summary>Landings at z below 0. From each a flight of 1.2 m leads up along z, and a gallery back to the next.</summary>
    protected void Tower(int storeys)
    {
        Block(-3, -1, -3, 5, 0, 6);
        for (int storey = 0; storey < storeys; storey++)
        {
            float y = storey * Storey, top = y + Storey;
            for (int step = 0; step < 14; step++)
                Block(0, y + step * 0.2f - 0.1f, step * 0.25f, 1.2f, y + (step + 1) * 0.2f, (step + 1) * 0.25f);
            Block(0, top - 0.2f, 3.5f, 2.6f, top, 4.7f);
            Block(1.4f, top - 0.2f, 0, 2.6f, top, 3.5f);
            Block(0, top - 0.2f, -1.2f, 2.6f, top, 0);
            Block(1.2f, y, 0, 1.4f, top + 1, 3.5f);
            Block(-0.2f, y, -1.2f, 0, top + 1, 4.7f);
        }
    }

    protected Vector3 At(float x, float y, float z) => site.Point(new(x, y, z));

    protected NavPathStatus Way(Vector3 from, Vector3 to, int areas = Navigation.AllAreas)
    {
        Navigation.FindPath(from, to, path, areas);
        return path.Status;
    }

    protected static NavAgent Agent(Vector3 at, Vector3? to = null, float speed = 3)
    {
        var agent = Make<NavAgent>("Agent", at);
        agent.Speed = speed;
        if (to != null) agent.Destination = to.Value;
        return agent;
    }

    protected static bool HasArrived(NavAgent agent) =>
        agent.OnMesh && !agent.PathPending && agent.RemainingDistance <= agent.StoppingDistance && agent.Velocity == Vector3.Zero;

    /// <summary>Runs frames until all have arrived, and fails when that takes longer than so many seconds.</summary>
    protected static void Arrive(float seconds, NavAgent[] agents, Action eachFrame = null, double frame = 0.02)
    {
        for (double time = 0; !agents.All(HasArrived); time += frame)
        {
            var late = agents.First(agent => !HasArrived(agent));
            Assert.True(time < seconds, $"still at {late.Object.Position}, {late.RemainingDistance} m from {late.Destination}");
            Frames(1, frame);
            eachFrame?.Invoke();
        }
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.02f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not at {expected}");
}
