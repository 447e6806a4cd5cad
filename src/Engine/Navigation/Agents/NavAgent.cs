using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Walks its object over the navigation mesh to a destination, with the object's origin on the ground. Off the mesh it does nothing,
/// and neither do calls to it. How it walks is in NavAgent.Walking.cs.
/// </summary>
public sealed partial class NavAgent : Component
{
    /// <summary>A destination is looked for on the mesh within so many metres.</summary>
    const float GoalReach = 50;

    /// <summary>An end that has moved less, in metres, is shifted and needs no search.</summary>
    const float SmallMove = 2;

    /// <summary>Seconds between searches that may only improve a way, and between looks for the mesh by one who is off it.</summary>
    const float SearchPause = 0.5f;

    /// <summary>Metres a second. At 0 it stands at once.</summary>
    public float Speed = 3;
    /// <summary>Metres a second, each second; also for braking.</summary>
    public float Acceleration = 10;
    /// <summary>Degrees a second.</summary>
    public float TurnSpeed = 120;
    /// <summary>Turns its object the way it walks.</summary>
    public bool AutoRotate = true;
    /// <summary>It comes to a stand within so many metres of the end of its path.</summary>
    public float StoppingDistance;
    /// <summary>What other agents keep clear of. The distance from walls is that of the mesh.</summary>
    public float Radius = NavGrid.Radius;
    public float Height = NavGrid.Height;
    /// <summary>Metres, middle to middle, to others who keep apart too. For a fight, not for the way there: doors would jam.</summary>
    public float KeepsApart;
    /// <summary>Metres, middle to middle, to those on foot who are no agents: loose obstacles in the shape of a capsule.</summary>
    public float StaysOff;
    /// <summary>The mask of the areas that it may enter.</summary>
    public int Areas = Navigation.AllAreas;
    /// <summary>Those among them that its next ways keep to, where the detour is not too long.</summary>
    public int PreferredAreas { get => route.Preferred; set => route.Preferred = value; }

    readonly Route route = new();
    NavPlace goal;
    Vector3 destination;
    Vector3 placed;                 // where the object was when the agent last saw it
    bool hasGoal, goalMoved, needsSearch, worthAnotherLook, stopped;
    bool stepsBack;                 // it was on the mesh until it was switched off, and is not to be seen jumping there
    bool toldOfMesh, toldOfGoal;    // the log hears of each trouble once
    int meshVersion, routeAreas;
    float nextSearch;

    public bool OnMesh => IsRunning && CatchUp();

    /// <summary>As it was given; without one, where the agent stands. It may be set in every frame.</summary>
    public Vector3 Destination
    {
        get => hasGoal ? destination : Object.Position;
        set
        {
            if (!OnMesh || hasGoal && value == destination) return;
            (destination, hasGoal, goalMoved) = (value, true, true);
        }
    }

    /// <summary>A stopped agent brakes and keeps its path.</summary>
    public bool Stopped
    {
        get => stopped;
        set { if (OnMesh) stopped = value; }
    }

    /// <summary>The destination has not been worked in yet. The agent walks its old path meanwhile.</summary>
    public bool PathPending => OnMesh && (goalMoved || needsSearch);

    /// <summary>False again at the very end of the path.</summary>
    public bool HasPath => RemainingDistance > 0;

    /// <summary>Along the path to its end, which for a partial path is not the destination.</summary>
    public float RemainingDistance => OnMesh ? route.Length : 0;

    public NavPathStatus PathStatus { get; private set; }

    public void Stop() => Stopped = true;
    public void Resume() => Stopped = false;

    /// <summary>Forgets the destination.</summary>
    public void ResetPath()
    {
        hasGoal = goalMoved = needsSearch = false;
        PathStatus = NavPathStatus.Complete;
        route.StandAt(route.Start);
    }

    /// <summary>Puts it somewhere else, standing and without a destination. False when the mesh is not near there.</summary>
    public bool Warp(Vector3 position)
    {
        if (!IsRunning || !float.IsFinite(position.LengthSquared())) return false;
        Forget();
        stepsBack = false;
        Object.Position = position;
        return OnMesh;
    }

    public override void OnEnable() => Crowd.Agents.Add(this);

    public override void OnDisable()
    {
        Crowd.Agents.Remove(this);
        stepsBack = route.Start.Exists;
        Forget();
    }

    void Forget()
    {
        route.StandAt(default);
        ResetPath();
        (velocity, DesiredVelocity, nextSearch) = (default, default, 0);
    }

    /// <summary>Takes in what has happened to the mesh and to the object since the last look. False off the mesh.</summary>
    bool CatchUp()
    {
        var mesh = Navigation.Mesh;
        bool moved = Object.Position != placed, changed = meshVersion != mesh.Version || routeAreas != Areas;
        (meshVersion, routeAreas) = (mesh.Version, Areas);
        if (!route.Start.Exists) return (moved || changed || Time.Now >= nextSearch) && Land(mesh);
        worthAnotherLook |= changed;
        if (changed && !route.Holds(Areas) && !(moved ? Land(mesh) : Regain(mesh))) return false;
        return Object.Position == placed || Follow(mesh);
    }

    /// <summary>Steps onto the mesh where the object is.</summary>
    bool Land(NavMesh mesh)
    {
        placed = Object.Position;
        Restart(mesh.Under(placed, Navigation.Near, Areas));
        if (route.Start.Exists && stepsBack) (lag, ground) = (placed.XZ() - route.Start.At, TrueGround());
        else if (route.Start.Exists) Settle();
        else
        {
            if (!toldOfMesh) Log.Warning($"{Object.Path} is not on the navigation mesh at {placed}");
            (velocity, DesiredVelocity, nextSearch) = (default, default, Time.Now + SearchPause);
        }
        stepsBack = false;
        toldOfMesh = !route.Start.Exists;
        return route.Start.Exists;
    }

    /// <summary>The ground has changed below it or its way. Out of a new hole it steps over the next frames.</summary>
    bool Regain(NavMesh mesh)
    {
        var place = mesh.Under(route.Start.Point, 2 * Navigation.Near, Areas);
        if (!place.Exists) return Land(mesh);
        lag += route.Start.At - place.At;
        Restart(place);
        return true;
    }

    /// <summary>Somebody else has moved the object.</summary>
    bool Follow(NavMesh mesh)
    {
        var position = Object.Position;
        if (!(Vector3.Distance(position, placed) < NavGrid.Radius)) return Land(mesh);
        route.ShiftStart(position.XZ(), Areas);
        if (hasGoal) route.Measure(Areas);
        else route.StandAt(route.Start);
        Settle();
        return true;
    }

    void Restart(NavPlace place)
    {
        route.StandAt(place);
        needsSearch = hasGoal;
    }

    /// <summary>Works in the destination. True when that took a search.</summary>
    internal bool Plan()
    {
        if (!hasGoal || !route.Start.Exists) return false;
        if (goalMoved && !needsSearch) ShiftGoal();
        bool mayImprove = (route.HasGrown || worthAnotherLook) && (route.Length > 0 || PathStatus != NavPathStatus.Complete);
        if (!needsSearch && !(mayImprove && Time.Now >= nextSearch)) return false;

        goal = Navigation.Mesh.Under(destination, GoalReach, Areas);
        (goalMoved, needsSearch, worthAnotherLook, nextSearch) = (false, false, false, Time.Now + SearchPause);
        if (goal.Exists) route.Search(Navigation.Mesh, goal, Areas);
        else route.StandAt(route.Start);
        PathStatus = !goal.Exists ? NavPathStatus.Invalid : route.End == goal ? NavPathStatus.Complete : NavPathStatus.Partial;
        if (PathStatus == NavPathStatus.Complete || toldOfGoal) return true;
        Log.Info($"{Object.Path} cannot reach {destination}");
        toldOfGoal = true;
        return true;
    }

    void ShiftGoal()
    {
        var next = Navigation.Mesh.Under(destination, GoalReach, Areas);
        goalMoved = false;
        if (PathStatus == NavPathStatus.Complete)
        {
            needsSearch = !next.Exists || Vector3.Distance(next.Point, route.End.Point) > SmallMove || !route.ShiftEnd(next, Areas);
            return;
        }
        // A goal that stirs where nobody can get to is worth a search only now and then.
        needsSearch = !next.Exists || !goal.Exists || Vector3.Distance(next.Point, goal.Point) > SmallMove;
        worthAnotherLook = true;
    }
}
