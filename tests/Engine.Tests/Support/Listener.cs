using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>Writes down what touches its object and what is inside it.</summary>
public class Listener : Component
{
    public readonly List<string> heard = [];
    public Vector3 normal, speed, impulse;
    public Action<Collider> act;

    public override void OnContactBegin(Contact c)
    {
        heard.Add("touch " + c.Object.Name);
        (normal, speed, impulse) = (c.Points[0].Normal, c.RelativeVelocity, c.Impulse);
        act?.Invoke(c.Other);
    }

    public override void OnContactStay(Contact c) => heard.Add("on " + c.Object.Name);
    public override void OnContactEnd(Contact c) => heard.Add("off " + c.Object.Name);
    public override void OnTriggerBegin(Collider other) => heard.Add("enter " + other.Name);
    public override void OnTriggerStay(Collider other) => heard.Add("in " + other.Name);
    public override void OnTriggerEnd(Collider other) => heard.Add("leave " + other.Name);

    /// <summary>What was heard, with repetitions in a row counted as one.</summary>
    public string Story => string.Join(", ", heard.Where((x, i) => i == 0 || heard[i - 1] != x));
}
