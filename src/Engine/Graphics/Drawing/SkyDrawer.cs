using System.Numerics;

namespace Pellan.Engine;

/// <summary>Fills what nothing stands in front of, and what the fog has swallowed.</summary>
sealed class SkyDrawer
{
    const int HeapsUnit = 0, SheetUnit = 1;
    // Things turn clear from 85 % of the fog's end on, and in the picture's corners they are less far ahead than away.
    const float ShareOfFog = 0.4f;

    readonly GpuProgram program = new("sky.vert", "sky.frag");
    readonly AirUniforms air;
    readonly int inverseViewProjection, nearer, cover, cloudLight, cloudShade, night;
    readonly uint noVertices = Gpu.GL.GenVertexArray();
    readonly Texture heaps = (Texture)Resources.Find(typeof(Texture), "Sky_Heaps");
    readonly Texture sheet = (Texture)Resources.Find(typeof(Texture), "Sky_Sheet");

    public SkyDrawer()
    {
        air = new AirUniforms(program);
        (inverseViewProjection, nearer, night) = (program["inverseViewProjection"], program["nearer"], program["night"]);
        (cover, cloudLight, cloudShade) = (program["cover"], program["cloudLight"], program["cloudShade"]);
        program.SetUnit("heaps", HeapsUnit);
        program.SetUnit("sheet", SheetUnit);
    }

    public void Draw(View view, Camera camera)
    {
        program.Use();
        air.Set(view);
        SetClouds(Sky.Current);
        var turned = camera.View with { Translation = Vector3.Zero };       // far from the origin the stars would tremble
        Matrix4x4.Invert(turned * camera.Projection, out var inverse);
        GpuProgram.Set(inverseViewProjection, inverse);
        // Not Clamp: it would throw when a script has put the far end before the near one.
        float distance = Math.Min(Math.Max(view.FogEnd * ShareOfFog, camera.Near), camera.Far);
        var ahead = Vector4.Transform(new Vector3(0, 0, distance), camera.Projection);
        GpuProgram.Set(nearer, Math.Max(0, 1 - ahead.Z / ahead.W));
        Gpu.BindVertices(noVertices);
        Gpu.SetState(false, false, Blending.Beneath, true, false, false);
        Gpu.DrawTriangles(0, 3);
    }

    void SetClouds(Sky sky)
    {
        GpuProgram.Set(cover, heaps && sheet ? new(sky.Heaps, sky.Sheet) : Vector2.Zero);
        GpuProgram.Set(cloudLight, sky.CloudLight);
        GpuProgram.Set(cloudShade, sky.CloudShade);
        GpuProgram.Set(night, sky.IsNight ? 1f : 0f);
        uint first = GpuTexture.Of(heaps), second = GpuTexture.Of(sheet);       // making one disturbs the units
        Gpu.BindTexture(HeapsUnit, first);
        Gpu.BindTexture(SheetUnit, second);
    }
}
