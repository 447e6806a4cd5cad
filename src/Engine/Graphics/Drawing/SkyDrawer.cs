using System.Numerics;

namespace Pellan.Engine;

/// <summary>Fills what nothing stands in front of, and what the fog has swallowed.</summary>
sealed class SkyDrawer
{
    // Things turn clear from 85 % of the fog's end on, and in the picture's corners they are less far ahead than away.
    const float ShareOfFog = 0.4f;

    readonly Clouds clouds = new();
    readonly Program day = new(null), night = new("NIGHT");

    /// <summary>Before any camera draws.</summary>
    public void PaintClouds(Camera camera) => clouds.Paint(camera);

    public void Draw(View view, Camera camera)
    {
        var program = Sky.Current.IsNight ? night : day;
        program.Use(view);
        var turned = camera.View with { Translation = Vector3.Zero };       // far from the origin the stars would tremble
        Matrix4x4.Invert(turned * camera.Projection, out var inverse);
        GpuProgram.Set(program.InverseViewProjection, inverse);
        // Not Clamp: it would throw when a script has put the far end before the near one.
        float distance = Math.Min(Math.Max(view.FogEnd * ShareOfFog, camera.Near), camera.Far);
        var ahead = Vector4.Transform(new Vector3(0, 0, distance), camera.Projection);
        GpuProgram.Set(program.Nearer, Math.Max(0, 1 - ahead.Z / ahead.W));
        GpuProgram.Set(program.CloudTurn, Clouds.Turn);
        Gpu.BindTexture(0, clouds.Picture);
        Gpu.BindTexture(1, GpuTexture.Of(clouds.Sheet));            // the moon
        Gpu.SetState(false, false, Blending.Beneath, true, false, false);
        Gpu.DrawCorners(3);
    }

    sealed class Program
    {
        readonly GpuProgram program;
        readonly AirUniforms air;
        public readonly int InverseViewProjection, Nearer, CloudTurn;

        public Program(string word)
        {
            program = new("sky.vert", "sky.frag", word);
            air = new(program);
            (InverseViewProjection, Nearer, CloudTurn) = (program["inverseViewProjection"], program["nearer"], program["cloudTurn"]);
            program.SetUnit("clouds", 0);
            program.SetUnit("sheet", 1);
        }

        public void Use(View view)
        {
            program.Use();
            air.Set(view);
        }
    }
}
