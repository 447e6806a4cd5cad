/*
 * Turns the live particles, the first count entries of the array, into draw calls for one view.
 * Draw hands over either meshes or flat pictures, then trails on top of either. Pictures and
 * trails become four-cornered patches in the list's shared Dust. InWorld, SizeOf and ColorOf work
 * out each particle's state from its age, so drawing changes no particle.
 */
using System.Numerics;

namespace Pellan.Engine;

// What the particles look like.
public sealed partial class ParticleSystem
{
    internal override void Draw(DrawList list)
    {
        // Comes before the shadow test, so pieces reach shadow views while pictures and trails do
        // not.
        if (Piece) DrawPieces(list);
        if (list.View.IsShadow) return;
        int first = list.Dust.Count;
        if (!Piece)
        {
            for (int i = 0; i < count; i++) DrawPicture(list, particles[i]);
            list.AddDust(SharedMaterial, first, Bounds.Center);
        }
        if (TrailTime <= 0 || !TrailMaterial) return;
        // Taken again, because the pictures may have lengthened Dust since.
        first = list.Dust.Count;
        for (int i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            var (at, way) = InWorld(p);
            // Age caps the length: with TrailTime 0.5, a particle 0.2 seconds old trails only 0.2
            // seconds of flight.
            DrawAlong(list, at - way * MathF.Min(TrailTime, p.Age), at, p.Size / 4, Rect.One, 0, CanvasBatch.Pack(ColorOf(p)));
        }
        list.AddDust(TrailMaterial, first, Bounds.Center);
    }

    void DrawPieces(DrawList list)
    {
        for (int i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            var place = Matrix4x4.CreateScale(SizeOf(p)) * Matrix4x4.CreateFromAxisAngle(p.Axis, p.Turn * Maths.Radians);
            place.Translation = InWorld(p).at;
            list.Add(this, Piece, place);
        }
    }

    void DrawPicture(DrawList list, in Particle p)
    {
        var (at, way) = InWorld(p);
        uint color = CanvasBatch.Pack(ColorOf(p));
        float half = SizeOf(p) / 2, share = 1f / Frames;
        // With Frames 2, Frame 3 gives column 1, row 1: the part at (0.5, 0.5), 0.5 wide.
        var part = new Rect(p.Frame % Frames * share, p.Frame / Frames * share, share, share);
        if (Stretch > 0)
        {
            DrawAlong(list, at - way * Stretch, at, half, part, color, color);
            return;
        }
        var (sin, cos) = MathF.SinCos(p.Turn * Maths.Radians);
        var right = (list.View.Right * cos + list.View.Up * sin) * half;
        var up = (list.View.Up * cos - list.View.Right * sin) * half;
        list.Dust.Add(at - right - up, at - right + up, at + right + up, at + right - up, part, color, color, Shaded);
    }

    void DrawAlong(DrawList list, Vector3 from, Vector3 to, float half, Rect part, uint fromColor, uint toColor)
    {
        // At right angles to both the flight and the line to the eye, so the strip turns its
        // breadth to the viewer.
        var side = Vector3.Cross(to - from, list.View.Eye - to).Normalized() * half;
        list.Dust.Add(from - side, from + side, to + side, to - side, part, fromColor, toColor, Shaded);
    }

    float Shaded => SharedMaterial ? SharedMaterial.Shading : 1;
    float SizeOf(in Particle p) => p.Size * (1 + (Growth - 1) * p.Age / p.Life);

    Color ColorOf(in Particle p)
    {
        float part = p.Age / p.Life;
        var color = Color.Lerp(StartColor, EndColor, part);
        // With FadeIn 0.2, a tenth of the life gives half the alpha; FadeIn 0 never gets to the
        // division.
        return part < FadeIn ? color.WithAlpha(color.A * part / FadeIn) : color;
    }

    (Vector3 at, Vector3 way) InWorld(in Particle p) =>
        Local ? (Object.Point(p.Position), Object.Vector(p.Velocity)) : (p.Position, p.Velocity);
}
