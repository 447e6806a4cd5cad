using System.Globalization;
using System.Numerics;

namespace Pellan.Game;

/// <summary>The pose of an attachment point on its bone. As text: position, rotation and scale, ten numbers in one line.</summary>
public class OffsetData
{
    public Vector3 localPos;
    public Quaternion localRot = Quaternion.Identity;
    public Vector3 localScale = Vector3.One;

    public OffsetData() { }

    /// <summary>All zero without an object.</summary>
    public OffsetData(SceneObject obj) =>
        (localPos, localRot, localScale) = obj ? (obj.LocalPosition, obj.LocalRotation, obj.LocalScale) : default;

    /// <exception cref="FormatException">A number is missing or cannot be read.</exception>
    public OffsetData(string text)
    {
        string[] words = text.Split(' ');
        if (words.Length < 10) throw new FormatException($"\"{text}\" should be ten numbers");
        float[] x = Array.ConvertAll(words[..10], word => float.Parse(word.Replace(',', '.'), CultureInfo.InvariantCulture));
        (localPos, localRot, localScale) = (new(x[0], x[1], x[2]), new(x[3], x[4], x[5], x[6]), new(x[7], x[8], x[9]));
    }

    public void setTo(SceneObject obj)
    {
        if (obj) (obj.LocalRotation, obj.LocalPosition, obj.LocalScale) = (localRot, localPos, localScale);
    }

    public override string ToString() => string.Join(' ',
        localPos.X, localPos.Y, localPos.Z, localRot.X, localRot.Y, localRot.Z, localRot.W, localScale.X, localScale.Y, localScale.Z);
}
