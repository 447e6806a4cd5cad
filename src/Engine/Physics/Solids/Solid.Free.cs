using System.Numerics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

// A solid that moves by itself and takes its object along.
sealed partial class Solid
{
    const float MaxSpin = 30;                   // radians a second
    const float Longest = 1000;                 // metres in a step: nothing moves like that, and the next step could not be computed
    const float SmallestSpot = 0.03f, LargestSpot = 1;              // metres
    const float SpotGrowth = 0.07f;             // metres a second
    const float LimbDrag = 17;                  // share of its speed that a lying limb loses in a second, at a friction of 1
    const int Patience = 50;                    // steps

    Vector3 centerBefore, middleBefore;         // where the center of mass and the middle of its shape were before the step
    Vector3 spot;                               // and where it has been lately
    float spotSize = SmallestSpot;
    int stepsOnSpot, writtenIn = -1;
    bool stirring;

    /// <summary>The next step must look at it, even if it sleeps.</summary>
    public void Stir()
    {
        if (stirring || !Free) return;
        stirring = true;
        Physics.Stirring.Add(this);
    }

    /// <summary>Hands over what the game asked of it since the last step. False when there is nothing to do until it stirs again.</summary>
    public bool Prepare()
    {
        if (!Free) return stirring = false;
        Body.Prepare(Rigid);
        (centerBefore, middleBefore) = (Rigid.Position, Middle);
        NearMesh = false;
        bool awake = Rigid.IsActive;
        SpeedBefore = awake ? Rigid.Velocity : Vector3.Zero;
        SpinBefore = awake ? Rigid.AngularVelocity : Vector3.Zero;
        if (!awake)
        {
            (spotSize, stepsOnSpot) = (SmallestSpot, 0);
            return stirring = false;
        }
        Rigid.EnableCcd = Joined.Count == 0 && IsFar(SpeedBefore * Time.Step);
        if (!isLimb) return true;
        DragOnGround();
        if (GetsNowhere()) Rigid.DeactivationThreshold = (MaxSpin, Longest);
        if (stepsOnSpot > 2 * Patience && stepsOnSpot % Patience == 0) SleepIfAllAreStuck();
        return true;
    }

    /// <summary>
    /// Flesh gives way where it lies, and does not roll down stairs as boxes and capsules do. Other limbs do not count: a figure that
    /// flies may hold its arms against its chest.
    /// </summary>
    void DragOnGround()
    {
        foreach (var contact in Rigid.Contacts)
        {
            if ((contact.Body1 == Rigid ? contact.Body2 : contact.Body1).Tag is not Solid { isLimb: false } || !contact.Touches()) continue;
            float lost = Math.Min(0.9f, LimbDrag * contact.Handle.Data.Friction * Time.Step);
            Rigid.Damping = (lost, lost);
            return;
        }
    }

    /// <summary>
    /// A limb that is wedged in may tremble, one on a slope may creep. That must not keep its figure awake: the longer it goes on,
    /// the more counts as staying on the spot.
    /// </summary>
    bool GetsNowhere()
    {
        spotSize = Math.Min(LargestSpot, spotSize + SpotGrowth * Time.Step);
        if ((centerBefore - spot).LengthSquared() > spotSize * spotSize) (spot, stepsOnSpot) = (centerBefore, 0);
        return ++stepsOnSpot > Patience;
    }

    /// <summary>A figure that is caught in a door or behind a wall is pushed and pulled in every step, which wakes it each time.</summary>
    void SleepIfAllAreStuck()
    {
        foreach (var other in Rigid.Island.Bodies)
            if (other.Tag is Solid { IsStuck: false }) return;
        Physics.Library.ForceSleepIsland(Rigid.Island);
    }

    /// <summary>Where the middle of its shape is now. A vehicle's center of mass lies lower, and would meet what it drives over.</summary>
    Vector3 Middle => (Vector3)Rigid.Position + Vector3.Transform(middle - center, Rigid.Orientation);

    bool IsStuck => !Free ? !underway : isLimb ? stepsOnSpot > Patience : Rigid.Velocity.Length() < Body.SleepSpeed;

    /// <summary>Whether such a way in one step could take it through something.</summary>
    public bool IsFar(Vector3 way) => way.LengthSquared() > halfSize * halfSize;

    /// <summary>Sets right what the step has got wrong.</summary>
    public void Finish()
    {
        if (!Rigid.IsActive)
        {
            // It has just fallen asleep, a limb perhaps in mid-tremble. Whoever waits for it to stop would wait for ever.
            Rigid.Data.Velocity = Rigid.Data.AngularVelocity = JVector.Zero;
            return;
        }
        Vector3 way = (Vector3)Rigid.Position - centerBefore;
        if (!(way.LengthSquared() < Longest * Longest) || !float.IsFinite(((Vector3)Rigid.AngularVelocity).LengthSquared()))
        {
            Log.Error($"{Object.Path} was given a force or speed beyond all measure");
            Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
            Rigid.Data.Orientation = known.Rotation;
            Rigid.Position = known.Point(center);
            return;
        }
        if (isLimb || Joined.Count > 0) StayInFront(meshesOnly: false);
        else if (NearMesh) StayInFront(meshesOnly: true);
        float spin = ((Vector3)Rigid.AngularVelocity).Length();
        if (spin > MaxSpin) Rigid.AngularVelocity *= MaxSpin / spin;
    }

    /// <summary>
    /// Triangles are solid from the front only: what a heavy blow drives halfway through a floor would fall on below it. So no middle ever
    /// passes a triangle. Nor does that of a jointed body pass anything else: the library's sweeps would tear it from its joints.
    /// </summary>
    void StayInFront(bool meshesOnly)
    {
        var reached = Middle;
        if (!Crossing.Find(this, middleBefore, reached, meshesOnly, out var point, out var normal, out var met)) return;
        Rigid.Position += point + normal * Math.Min(halfSize / 2, 0.01f) - reached;
        Vector3 speed = Rigid.Velocity;
        Rigid.Velocity = speed - normal * Math.Min(0, Vector3.Dot(speed - met.VelocityAt(point), normal));
    }

    /// <summary>Moves it without a speed, as far as nothing is in the way.</summary>
    public void Shift(Vector3 way)
    {
        middleBefore = Middle;
        Rigid.Position += way;
        StayInFront(meshesOnly: false);
    }

    /// <summary>Gives the object the pose that the step led to, after the bodies above it.</summary>
    public void Write()
    {
        if (writtenIn == Time.StepCount) return;
        writtenIn = Time.StepCount;
        for (var o = Object.Parent; (object)o != null; o = o.Parent)
        {
            var above = o.Get<Body>();
            if (!above || above.solid is not { Free: true, Rigid.IsActive: true } solid) continue;
            solid.Write();
            break;
        }
        Quaternion turn = Body.FreezeRotation ? known.Rotation : Rigid.Orientation;
        var position = (Vector3)Rigid.Position - Vector3.Transform(center, turn);
        foreach (var joint in Body.Joints) position = joint.Project(this, position, turn);
        if (Body.FreezeRotation) Object.Position = position;
        else Object.SetPose(position, turn);
        known = Pose.Of(Object);
        WriteFreeBelow(Object);
    }

    /// <summary>Free bodies have just been dragged along with the object above them, also those that sleep.</summary>
    static void WriteFreeBelow(SceneObject o)
    {
        for (int i = 0; i < o.Children.Count; i++)
        {
            var child = o.Children[i];
            if (child.solidLayers == 0) continue;
            var body = child.Get<Body>();
            if (body && body.solid is { Free: true } solid) solid.Write();
            else WriteFreeBelow(child);
        }
    }
}
