using System.Numerics;

namespace Pellan.Game;

/// <summary>Looks from a place in the world, from an object, or from a place that goes along with an object.</summary>
public sealed class ViewCamera : AuthorsCamera
{
    string anchor;
    Vector3 place;
    Quaternion turn;

    /// <summary>The named object was not there in the last frame.</summary>
    public bool IsLost { get; private set; }

    /// <summary>"x y z pitch yaw", "OBJECT", or "OBJECT x y z pitch yaw" in that object's axes.</summary>
    public void lookFrom(string view)
    {
        string[] words = view.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = words.Length >= 5 ? StartOptions.Numbers(words[^5..]) : null;
        anchor = string.Join(' ', numbers == null ? words : words[..^5]);
        numbers ??= new float[5];
        place = new(numbers);
        turn = Maths.Euler(numbers[3], numbers[4], 0);
    }

    public override void OnLateFrame()
    {
        base.OnLateFrame();
        var o = anchor == "" ? null : World.Find(anchor);
        IsLost = anchor != "" && !o;
        if (o) Object.SetPose(o.Position + o.Direction(place), o.Rotation * turn);
        else Object.SetPose(place, turn);
    }
}
