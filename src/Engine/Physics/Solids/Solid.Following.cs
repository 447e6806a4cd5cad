using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

// A solid that is led by its object: it arrives there with the step, pushes what stands in its way and carries what stands on it.
sealed partial class Solid
{
    const float Jump = 1;                       // metres that nothing moves within a step
    const int RestingSteps = 25;                // after these it counts as part of the ground again

    Pose stepped, goal;                         // after the last step and after this one
    int stillSteps, movedIn = -2;               // the frame that moved it, unless a step did
    bool underway;

    /// <summary>Its object was moved, or may have been. A query must see it there at once; a step starts from where it was.</summary>
    public void Follow(bool byFrame, bool atOnce)
    {
        var pose = Pose.Of(Object);
        if (pose == known) return;
        if (Free)
        {
            // Placed anew it would forget what it touches, and who turned on the spot in each frame would never stand on the floor.
            bool turnsOnSpot = Body.FreezeRotation && pose.Position == known.Position;
            known = pose;
            if (turnsOnSpot) Put(pose);
            else
            {
                Rigid.Data.Orientation = pose.Rotation;
                Rigid.Position = pose.Point(center);
            }
            Stir();
            return;
        }
        if (atOnce) Put(known = pose);
        stillSteps = 0;
        movedIn = byFrame ? Time.FrameCount : -2;
        if (underway) return;
        underway = true;
        Physics.Followers.Add(this);
        if (Mobile) return;
        Colliders[0].HasMoved = true;
        Put(known, anew: true);                             // triggers take notice of it from now on
    }

    /// <summary>
    /// Sends a follower on its way: it pushes what stands there and carries what stands on it. False when it has come to rest.
    /// </summary>
    public bool Depart()
    {
        var target = Pose.Of(Object);
        if (known != stepped) Put(known = stepped);         // queries have seen it further on already
        if (target == stepped)
        {
            if (stillSteps == 0) Stop();
            if (++stillSteps < RestingSteps) return true;
            Rigid.MotionType = MotionType.Static;
            return underway = false;
        }
        stillSteps = 0;
        // What a frame moves is spread over time, or lifts would jerk whenever frames and steps do not fall together.
        goal = Time.FrameCount - movedIn <= 1 ? Pose.Lerp(stepped, target, Time.StepShare) : target;
        if ((goal.Position - stepped.Position).LengthSquared() > Jump * Jump)
        {
            Stop();
            known = stepped = goal = target;
            Put(target);
            Rigid.Position = Rigid.Position;                // wakes what stood on it
            return true;
        }
        if (Rigid.MotionType == MotionType.Static) Rigid.MotionType = MotionType.Kinematic;
        Rigid.Velocity = SpeedBefore = (goal.Point(center) - (Vector3)Rigid.Position) / Time.Step;
        Rigid.AngularVelocity = SpinBefore = Pose.Spin(stepped.Rotation, goal.Rotation, Time.Step);
        return true;
    }

    void StopFollowing()
    {
        if (underway) Physics.Followers.RemoveQuickly(this);
        underway = false;
    }

    void Stop()
    {
        SpeedBefore = SpinBefore = Vector3.Zero;
        if (Rigid.MotionType == MotionType.Kinematic) Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
    }

    public void Arrive()
    {
        if (stillSteps > 0) return;
        known = stepped = goal;
        ref var data = ref Rigid.Data;
        data.Position = known.Point(center);
        data.Orientation = known.Rotation;
        PlaceMeshes();
    }
}
