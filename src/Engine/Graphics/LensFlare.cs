using System.Numerics;

namespace Pellan.Engine;

/// <summary>The glare of a lamp that shines into the camera: a star that grows with its brightness. It lights nothing.</summary>
public sealed class LensFlare : Renderer
{
    const float Reach = 1.6f;           // metres from its middle, at full brightness
    const float Ahead = 0.5f;           // metres in front of the lamp, whose own housing would cut through it

    static readonly Material star = MakeStar();

    [Stored] public Color Color { get; set; } = Color.White;
    /// <summary>0 to 1.</summary>
    [Stored] public float Brightness { get; set; } = 1;

    public override Bounds Bounds => Bounds.FromCenter(Object.Position, new(2 * Reach));

    internal override void Draw(DrawList list)
    {
        if (list.View.IsShadow || Brightness <= 0) return;
        var (view, first) = (list.View, list.Dust.Count);
        var at = Maths.MoveTowards(Object.Position, view.Eye, Ahead);
        var (right, up) = (view.Right * Reach * Brightness, view.Up * Reach * Brightness);
        uint color = CanvasBatch.Pack(Color.WithAlpha(Math.Min(1, Brightness * 1.5f)));
        list.Dust.Add(at - right - up, at - right + up, at + right + up, at + right - up, Rect.One, color, color, 0);
        list.AddDust(star, first, at);
    }

    /// <summary>A soft spot with a long level streak and a short upright one.</summary>
    static Material MakeStar()
    {
        const int size = 96;
        var picture = new Texture(size, size, "Flare") { Repeat = false };
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            var at = new Vector2(i % size + 0.5f, i / size + 0.5f) * 2 / size - Vector2.One;
            float spot = 1.4f / (1 + 24 * at.LengthSquared());
            float streaks = 0.7f / (1 + 900 * at.Y * at.Y) + 0.3f / (1 + 1500 * at.X * at.X);
            picture.Pixels[i] = CanvasBatch.Pack(Color.White.WithAlpha(Math.Clamp((1 - at.Length()) * (spot + streaks), 0, 1)));
        }
        picture.Changed();
        return new(Shader.Particle) { Texture = picture, Adds = true };
    }
}
