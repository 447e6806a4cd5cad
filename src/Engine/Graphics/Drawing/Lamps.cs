using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// All local lights of a view. The box around them is cut into slices along each axis, and each slice has a bit for every lamp
/// that reaches into it: a pixel is lit by those that its three slices share, however many there are. See lamps.glsl.
/// </summary>
sealed class Lamps
{
    const int Slices = 128, RowsEach = 5;
    const float IntoWalls = 0.2f;           // metres beyond its room over which a light fades
    // A float holds 24 bits exactly, and a row has four.
    const int BitsANumber = 24, BitsARow = 4 * BitsANumber;

    readonly GpuTable table = new();
    readonly Material halo = MakeHalo();
    readonly List<Light> seen = [];
    readonly List<Bounds> reaches = [];
    Bounds around;              // all of them
    Vector4[] rows = [];
    int firstRow;

    /// <summary>The lowest corner of the box.</summary>
    public Vector3 Corner { get; private set; }
    public Vector3 SlicesAMetre { get; private set; }
    /// <summary>Rows of bits that each slice has. They come first in the table, then the lamps.</summary>
    public int RowsASlice => (seen.Count + BitsARow - 1) / BitsARow;

    public void Collect(View view)
    {
        seen.Clear();
        reaches.Clear();
        around = Bounds.Empty;
        bool dark = Sky.Current.LampsBurn;
        foreach (var light in Light.Running)
        {
            if (light.Kind == LightKind.Sun || light.Strength <= 0 || light.Range <= 0 || light.OnlyAtNight && !dark) continue;
            if (light.Culled) continue;
            var reach = ReachOf(light);
            if (!view.Sees(reach)) continue;
            seen.Add(light);
            reaches.Add(reach);
            around = around.With(reach);
        }
        if (seen.Count == 0) return;
        (Corner, SlicesAMetre) = (around.Min, new Vector3(Slices) / around.Size);
        Upload();
    }

    /// <summary>Whether one of them may light something in the box.</summary>
    public bool Reach(in Bounds box)
    {
        if (around.Touches(box))
            foreach (ref readonly var x in CollectionsMarshal.AsSpan(reaches))
                if (x.Touches(box)) return true;
        return false;
    }

    /// <summary>Answers where the table begins.</summary>
    public int Bind(int unit)
    {
        table.Bind(unit);
        return firstRow;
    }

    /// <summary>The glow around those that have one. It lies a little in front of the lamp, which would cut through it.</summary>
    public void AddHalos(DrawList list)
    {
        var (view, first) = (list.View, list.Dust.Count);
        foreach (var light in seen)
        {
            if (light.Halo <= 0) continue;
            var at = Maths.MoveTowards(light.Object.Position, view.Eye, light.Halo / 4);
            var (right, up, color) = (view.Right * light.Halo / 2, view.Up * light.Halo / 2, CanvasBatch.Pack(light.Color));
            list.Dust.Add(at - right - up, at - right + up, at + right + up, at + right - up, new(0, 0, 1, 1), color, color, 0);
        }
        list.AddDust(halo, first, view.Eye);
    }

    static Material MakeHalo()
    {
        const int size = 64;
        var spot = new Texture(size, size, "Halo") { Repeat = false };
        for (int i = 0; i < spot.Pixels.Length; i++)
        {
            float far = (new Vector2(i % size + 0.5f, i / size + 0.5f) * 2 / size - Vector2.One).Length();
            spot.Pixels[i] = CanvasBatch.Pack(Color.White.WithAlpha(Math.Max(0, 1 - far) * 0.9f / (1 + 22 * far * far)));
        }
        spot.Changed();
        return new(Shader.Particle) { Texture = spot, Adds = true };
    }

    static Bounds ReachOf(Light light) => light.Room is var (space, box) && space
        ? Bounds.FromCenter(box.Center, box.Size + new Vector3(2 * IntoWalls)).Transformed(space.LocalToWorld)
        : Bounds.FromCenter(light.Object.Position, new(light.Range * 2));

    static (Vector4, Vector4) RoomRows(Light light)
    {
        var (space, box) = light.Room;
        if (!space) return (new(light.Object.Position, 1), new(new Vector3(light.Range + 1), 0));
        return (new(space.Point(box.Center), space.Right.X), new(box.Size / 2 * space.WorldScale + new Vector3(IntoWalls), space.Right.Z));
    }

    void Upload()
    {
        int bitRows = 3 * Slices * RowsASlice, count = bitRows + seen.Count * RowsEach;
        if (rows.Length < count) rows = new Vector4[count * 2];
        Array.Clear(rows, 0, bitRows);
        for (int i = 0; i < seen.Count; i++)
        {
            var light = seen[i];
            Mark(i, reaches[i]);
            int row = bitRows + i * RowsEach;
            float edge = light.Kind == LightKind.Spot ? MathF.Cos(light.Angle / 2 * Maths.Radians) : -1;
            rows[row] = new(light.Object.Position, light.Range);
            rows[row + 1] = new(light.Color.ToLight() * light.Strength * 2, edge);
            rows[row + 2] = new(light.Object.Forward, 0);
            (rows[row + 3], rows[row + 4]) = RoomRows(light);
        }
        firstRow = table.Add(rows.AsSpan(0, count));
    }

    void Mark(int lamp, in Bounds reach)
    {
        var (from, to) = ((reach.Min - Corner) * SlicesAMetre, (reach.Max - Corner) * SlicesAMetre);
        var bit = Vector4.Zero;
        bit[lamp % BitsARow / BitsANumber] = 1 << lamp % BitsANumber;
        int row = lamp / BitsARow, rowsASlice = RowsASlice;
        for (int axis = 0; axis < 3; axis++)
            for (int slice = Math.Max(0, (int)from[axis]), last = Math.Min(Slices - 1, (int)to[axis]); slice <= last; slice++)
                rows[(axis * Slices + slice) * rowsASlice + row] += bit;
    }
}
