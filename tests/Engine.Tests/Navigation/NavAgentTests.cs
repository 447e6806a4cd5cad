/*
 * Tests how agents walk over the navigation mesh, alone, among each other and around obstacles.
 * Each test lays out ground with Block, TwoRooms or Tower, puts agents on it and lets time pass
 * with Steps, Frames or Arrive. Arrive gets a time allowance, the agents that have to get there
 * and, if wanted, a check that runs on the way. Several layouts are turned as a whole through
 * site, with places given through At, so that nothing depends on the axes of the world.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class NavAgentTests : NavigationTest
{
    [Theory]
    [InlineData(0, 4.5f, 0.1)]
    [InlineData(0, 1.25f, 0.004)]
    [InlineData(0.5f, 4.5f, 0.1)]
    [InlineData(2, 3, 0.02)]
    public void ItComesToAnExactStandInsideItsStoppingDistance(float stopping, float speed, double frame)
    {
        TwoRooms();
        var agent = Agent(new(-5, 0, -5), new(-5, 0, 5), speed);
        agent.StoppingDistance = stopping;
        Assert.True(agent.PathPending);
        // The allowance grows as the speed falls: about 4.5 for a speed of 4.5, and 13.2 for 1.25.
        Arrive(15 / speed + 1.2f, [agent], frame: frame);
        var stands = agent.Object.Position;
        // It halts a little inside the stopping distance; with a distance of 0 it must hit the
        // goal almost exactly.
        AssertNear(new(-5, 0, 5), stands, 0.9f * stopping + 1e-4f);
        Frames(20, frame);
        Assert.Equal(stands, agent.Object.Position);
        // At the goal itself the path is used up; an agent that stops short of it keeps the rest.
        Assert.Equal(stopping > 0, agent.HasPath);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(27)]
    [InlineData(131)]
    public void ItClimbsEightFloorsWithItsFeetOnTheSteps(float yaw)
    {
        Tower(8);
        site.Rotation = Maths.Euler(0, yaw, 0);
        var agent = Agent(At(3, 0, -2), At(2, 8 * Storey, 2));
        Arrive(50, [agent], () =>
        {
            // The ray starts one unit above the agent's position, so a distance near 1 means that
            // the feet are on the step, neither sunk in nor floating by more than 0.2.
            Assert.True(Physics.Ray(agent.Object.Position + Vector3.UnitY, -Vector3.UnitY, out var hit));
            Assert.InRange(hit.Distance, 0.8f, 1.2f);
        });
        AssertNear(At(2, 8 * Storey, 2), agent.Object.Position);
    }

    [Fact]
    public void TwoWhoMeetGoRoundEachOtherAndRoundOneWhoStands()
    {
        Block(-10, -1, -10, 10, 0, 10);
        NavAgent[] agents = [Agent(new(0, 0, -8), new(0, 0, 8)), Agent(new(0, 0, 8), new(0, 0, -8)), Agent(new(0, 0, 4))];
        Arrive(8, agents, () =>
        {
            // With three agents, each and its successor are all the pairs there are: 0-1, 1-2 and
            // 2-0.
            for (int i = 0; i < 3; i++)
                Assert.True(Vector3.Distance(agents[i].Object.Position, agents[(i + 1) % 3].Object.Position) > 0.6f);
        });
        // The third has no goal, and the others may not push it away.
        AssertNear(new(0, 0, 4), agents[2].Object.Position);
    }

    [Fact]
    public void ThoseWhoKeepApartNeitherRunIntoWhoeverStopsDeadNorStayInsideEachOther()
    {
        Block(-2, -1, -10, 2, 0, 10);
        var agents = Enumerable.Range(0, 4).Select(i => Agent(new(0, 0, -9 + i), new(0, 0, 9), speed: 4.5f)).ToArray();
        foreach (var agent in agents) agent.KeepsApart = 0.7f;
        // The smallest distance between any two agents.
        float Gap() => agents.Min(a => agents.Where(b => a != b).Min(b => Vector3.Distance(a.Object.Position, b.Object.Position)));
        for (int i = 0; i < 150; i++)
        {
            // The four walk in a file, one unit apart, and agents[3] is in front. When it stops
            // dead, those behind have to brake before they run into it.
            if (i == 50) agents[3].Speed = 0;
            Frames(1);
            Assert.True(Gap() > 0.6f, $"{Gap()} m after {i} frames");
        }

        // All four on the same point beside the edge: they have to spread out without a direction
        // to go by, and without leaving the ground.
        foreach (var agent in agents) agent.Warp(new(-1.65f, 0, 0));
        Frames(100);
        Assert.True(Gap() > 0.6f, $"{Gap()} m");
        Assert.All(agents, x => Assert.InRange(x.Object.Position.X, -1.66f, 1.66f));
    }

    [Theory]
    [InlineData(1.25f, 0)]
    [InlineData(4.5f, 40)]
    public void InACorridorEachKeepsToOneSide(float speed, float yaw)
    {
        TwoRooms(1.2f, wall: 12);
        site.Rotation = Maths.Euler(0, yaw, 0);
        NavAgent a = Agent(At(0, 0, -5), At(0, 0, 5), speed), b = Agent(At(0, 0, 5), At(0, 0, -5), speed);
        float nearest = float.MaxValue;
        Arrive(12, [a, b], () => nearest = Math.Min(nearest, Vector3.Distance(a.Object.Position, b.Object.Position)));
        // The lower bound shows that they do not walk through each other, the upper one that they
        // really met and passed inside the corridor.
        Assert.InRange(nearest, 0.4f, 1);
    }

    [Theory]
    [InlineData(1.06f, 0.2f)]
    [InlineData(1.2f, 8)]
    public void CrowdsPassEachOtherInDoorsAndCorridors(float width, float length)
    {
        TwoRooms(width, wall: length);
        site.Rotation = Maths.Euler(0, 33, 0);
        // Someone without a goal stands right in the opening, so the crowds also have to get past
        // him.
        Agent(At(0, 0, 0));
        // Even numbers start at z = -7 and odd ones at 7, eight on each side, and each has to
        // reach the other side. Number 3, for one, goes from (-3, 0, 7) to (0, 0, -7).
        var agents = Enumerable.Range(0, 16).Select(i => Agent(At(i / 2 - 4, 0, i % 2 * 14 - 7), At(0, 0, 7 - i % 2 * 14))).ToArray();
        Arrive(20, agents);
        Assert.All(agents, agent => AssertNear(agent.Destination, agent.Object.Position));
    }

    [Fact]
    public void AGoalThatRunsIsFollowedWithFewSearches()
    {
        TwoRooms();
        var agent = Agent(new(-8, 0, -8), speed: 4.5f);
        // The counter is static and keeps running, so only the difference belongs to this test.
        int searches = WaySearch.Count;
        for (float angle = 0; angle < 6; angle += 0.02f)
        {
            // The goal runs round a circle and changes in each of some 300 steps. Searching anew
            // each time would break the limit of 13, and the agent must never be left waiting for
            // a path.
            agent.Destination = new(3 * MathF.Sin(angle), 0.9f, 5 + 3 * MathF.Cos(angle));
            Steps(1);
            Assert.False(agent.PathPending);
        }
        AssertNear(agent.Destination.Flat(), agent.Object.Position, 1.5f);
        Assert.InRange(WaySearch.Count - searches, 1, 13);
    }

    [Fact]
    public void ItWaitsBeforeABlockedDoorAndGoesOnWhenThatIsFree()
    {
        TwoRooms();
        var agent = Agent(new(0, 0, -8), new(0, 0, 8));
        Steps(50);
        var crate = Block(-0.5f, 0, -0.5f, 0.5f, 1, 0.5f);
        NavObstacle.PutOn(crate);
        Arrive(5, [agent]);
        // With the door closed, the path leads only as far as one can get, and the agent arrives
        // at its end on the near side.
        Assert.Equal(NavPathStatus.Partial, agent.PathStatus);
        Assert.True(agent.Object.Position.Z < 0);

        // Nobody sets the destination again; the agent has to notice by itself that the way is
        // free.
        DestroyNow(crate);
        Steps(30);
        Arrive(5, [agent]);
        AssertNear(new(0, 0, 8), agent.Object.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ItGoesRoundACarWhetherThatCarvesOrNot(bool carving)
    {
        Block(-10, -1, -10, 10, 0, 10);
        var car = Make<NavObstacle>("Car", new(0.3f, 0.7f, 0));
        (car.Size, car.Carving) = (new(4.4f, 1.4f, 1.8f), carving);
        var agent = Agent(new(0, 0, -8), new(0, 0, 8));
        // The straight way leads through the car. The box is a tenth larger than the car, so that
        // brushing along its side fails too.
        Arrive(8, [agent], () => Assert.False(Bounds.FromCenter(car.Object.Position, car.Size * 1.1f).Contains(agent.Object.Position)));
    }

    [Fact]
    public void AlongAWallItGoesRoundWhoeverStandsThereOnTheFreeSide()
    {
        Block(-10, -1, -0.6f, 10, 0, 10);
        // It stands slightly inwards of the agent's line, so the shorter way round would be on the
        // side where the ground ends 0.6 from that line.
        var bystander = Make<NavObstacle>("Bystander", new(0, 0.9f, 0.1f));
        bystander.Size = new(0.6f, 1.8f, 0.6f);
        var agent = Agent(new(-5, 0, 0), new(5, 0, 0));
        Arrive(8, [agent], () => Assert.True(Vector3.Distance(agent.Object.Position, bystander.Object.Position.Flat()) > 0.6f));
    }

    [Theory]
    [InlineData(0.007), InlineData(0.033)]
    public void ItStopsBeforeWhoeverStandsInItsWayOnFoot(double frame)
    {
        TwoRooms(1.2f, wall: 12);
        var bystander = Make<NavObstacle>("Bystander", new(0, 0.9f, 0));
        (bystander.Shape, bystander.Size) = (NavObstacleShape.Capsule, new(0.6f, 1.8f, 0.6f));
        var agent = Agent(new(0, 0, -5), new(0, 0, 5), speed: 4.5f);
        agent.StaysOff = 0.5f;
        for (int i = 0; i < 3 / frame; i++)
        {
            Frames(1, frame);
            // The bystander stands at the origin, so the length of the position is the distance to
            // it. The agent may not come closer than its StaysOff of 0.5, give or take 0.01.
            Assert.InRange(agent.Object.Position.Flat().Length(), 0.49f, 6);
        }
        Assert.Equal(Vector3.Zero, agent.Velocity);
        // Once the way is free the agent walks on, without a new destination.
        bystander.Object.Position += new Vector3(5, 0, 0);
        Arrive(5, [agent], frame: frame);
    }

    [Fact]
    public void OffTheMeshItDoesNothingUntilItIsBroughtBack()
    {
        Block(-10, -1, -10, 10, 0, 10);
        var agent = Agent(new(0, 20, 0), new(5, 0, 5));
        Steps(60);
        Assert.False(agent.OnMesh);
        Assert.Equal(new(0, 20, 0), agent.Object.Position);
        // One message for the whole time off the mesh, not one for each of the 60 steps.
        Assert.Single(log);

        agent.Object.Position = new(0, 1, 0);
        agent.Destination = new(5, 0, 5);
        Steps(20);
        // Moved by hand on its way, it keeps its destination and walks there from the new place.
        agent.Object.Position = new(-5, 0, 5);
        Arrive(5, [agent]);
        AssertNear(new(5, 0, 5), agent.Object.Position);

        agent.Destination = default;
        // A disabled agent leaves the object's position alone, even above the ground and with a
        // destination set.
        agent.Enabled = false;
        agent.Object.Position = new(1, 1, 1);
        Steps(5);
        Assert.Equal(new(1, 1, 1), agent.Object.Position);

        // One unit beyond the edge at x = 10. When enabled, it returns to the mesh gradually:
        // hardly moved after one step, back on the ground after 50 more.
        agent.Object.Position = new(11, 0, 0);
        agent.Enabled = true;
        Steps(1);
        Assert.InRange(agent.Object.Position.X, 10.9f, 11);             // nobody sees it jump
        Steps(50);
        Assert.InRange(agent.Object.Position.X, 9, 10);
    }

    [Fact]
    public void StoppedItKeepsItsPathAndItTurnsNoFasterThanItMay()
    {
        Block(-10, -1, -10, 10, 0, 10);
        var agent = Agent(default, new(9, 0, 0));
        Steps(25);
        // The goal lies at 90 degrees, but the turning speed allows only about 60 in these 25
        // steps.
        Assert.Equal(60, agent.Object.EulerAngles.Y, 1f);
        agent.Stop();
        Steps(25);
        // Stop takes away the speed but not the path, so Resume can go on without a new
        // destination.
        Assert.True(agent.Velocity == Vector3.Zero && agent.RemainingDistance > 6);
        agent.Resume();
        Arrive(4, [agent]);
    }
}
