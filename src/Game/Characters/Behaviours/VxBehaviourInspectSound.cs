using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Runs to where he heard or last saw something, weapon ready, and stays there until there is news. Who was roaming soon goes on.
/// </summary>
public class VxBehaviourInspectSound : VxBehaviourBase
{
    const float RoamersStayFor = 15;        // seconds

    public Vector3 pos;
    public float timeSpent;
    float stoodFor;

    public override bool isInspect() => true;
    public override string ToString() => $"{base.ToString()} ({pos})";

    public override bool updateBehaviour()
    {
        timeSpent += Time.Delta;
        if (CurrentProjectName.soonForgetsSounds() && timeSpent > 10) ai.registerPedBeh();
        if (!ai.nma.Enabled) return false;
        ai.bRunning = true;
        ai.gatherAt(pos);
        var way = ai.nma.DesiredVelocity;
        if (way.LengthSquared() > 0.1f) turnAlong(way);
        stoodFor = ai.nma.Velocity == Vector3.Zero ? stoodFor + Time.Delta : 0;
        return stoodFor > RoamersStayFor && ai.isRoaming();
    }

    public override void debugDrawOnce()
    {
        Log.Info($"VxBehaviourInspectSound: target is at {pos}");
        for (int i = 0; i < 15; i++)
        {
            var up = Vector3.UnitY * (0.1f * i);
            DebugLines.Show(ai.Object.Position + up, pos + up, Color.Red, 120);
        }
    }
}
