/*
 * Lays a road as two parallel lists of edge points, which the track generator later joins into
 * faces. Everything is laid through saveStep, which records the current place and height and then
 * moves on. The other methods only change the height or direction between such steps, so a change
 * shows from the next step on. The examples string these moves together, partly by chance.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Tracks that belong together.</summary>
public class CMultiTrack
{
    public readonly List<SingleTrack> tracks = [];
}

/// <summary>The two edges of a road, laid step by step. Turns shear it: the edges keep their distance along z.</summary>
public class SingleTrack
{
    public readonly List<Vector3> verticesA = [], verticesB = [];
    /// <summary>Where the next step is laid.</summary>
    public Vector3 atA = new(0, 0, -10), atB = new(0, 0, 10);
    /// <summary>
    /// Must have length 1 for stepSize to be the true distance. It stays level, as turns only add
    /// to z.
    /// </summary>
    public Vector3 stepVec = Vector3.UnitX;
    public float stepSize = 10;
    /// <summary>Height of the next step, whatever that of the base point was.</summary>
    public float curH;

    public SingleTrack() { }
    public SingleTrack(Vector3 basePoint, float span) => setupSpan(span, basePoint);

    /// <summary>
    /// Call it before the first step, or the road jumps to the new base.
    /// </summary>
    public void setupSpan(float span, Vector3 basePoint) =>
        (atA, atB) = (basePoint - Vector3.UnitZ * span / 2, basePoint + Vector3.UnitZ * span / 2);

    public void saveStep()
    {
        // Both edges get the same height, so the road never tilts sideways.
        atA.Y = atB.Y = curH;
        verticesA.Add(atA);
        verticesB.Add(atB);
        atA += stepVec * stepSize;
        atB += stepVec * stepSize;
    }

    /// <summary>
    /// At least two steps, even for a negative count.
    /// </summary>
    public void addStraight(int extraSteps) => addMultiUp(Math.Max(0, extraSteps) + 2, 0);

    public void addChangeZ(float delta, int steps)
    {
        for (int i = 0; i < steps; i++)
        {
            // Turns a little, then lays two steps, so 10 turns take 20 steps. Normalizing weakens
            // each further turn: from +x, a delta of 0.5 in 10 steps ends about 27 degrees towards
            // +z.
            stepVec = (stepVec + Vector3.UnitZ * delta / steps).Normalized();
            addStraight(0);
        }
    }

    /// <summary>
    /// Two steps: one at the old height, one at the new.
    /// </summary>
    public void addUp(float deltaH)
    {
        addMultiUp(1, deltaH);
        saveStep();
    }

    public void addMultiUp(int steps, float stepDeta)
    {
        for (int i = 0; i < steps; i++)
        {
            // Saved before the rise: 4 steps of 1 from height 0 lay 0, 1, 2, 3 and leave 4 for
            // whatever follows.
            saveStep();
            curH += stepDeta;
        }
    }

    /// <summary>Up, along and down again.</summary>
    public void addJaw(float h, int midExtraSteps)
    {
        // A jaw of 2 without extra steps lays heights 0, 2, 2, 0 and leaves the height as it found
        // it.
        addMultiUp(1, h);
        addStraight(midExtraSteps);
        curH -= h;
        saveStep();
    }

    /// <summary>Lays nothing.</summary>
    public void addJaw(float h, int stepsUp, int stepsMid, int stepsDown) { }

    public void createExampleTrack()
    {
        addStraight(30);
        addChangeZ(0.5f, 10);
        addJaw(2, 0);
        addStraight(0);
        addJaw(1, 5);
        addStraight(2);
        for (int i = 0; i < 3; i++) addUp(-1);
        addUp(1);
        addStraight(3);
        for (int i = 0; i < 50; i++)
            switch (Rng.Range(0, 100))
            {
                case < 10: addChangeZ(1, 10); break;
                case < 20: addChangeZ(-1, 10); break;
                case < 30: addStraight(5); break;
                case < 40: addJaw(1, 5); break;
                case >= 50 and < 70: addUp(5); break;
                // Also takes 40 to 49, so long straights are the likeliest.
                default: addStraight(10); break;
            }
    }

    public void createExampleTrackRandomJaws()
    {
        addStraight(10);
        for (int i = 0; i < 100; i++)
            switch (Rng.Range(0, 100))
            {
                // Up and down are equally likely, and the direction is never touched.
                case < 20: addMultiUp(4, 1); break;
                case < 40: addMultiUp(4, -1); break;
                default: addStraight(10); break;
            }
    }
}
