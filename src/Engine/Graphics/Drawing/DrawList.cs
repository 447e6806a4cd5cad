using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// Everything that one view shows, in the order in which it is best drawn. Neighbours with the same mesh and the same look
/// go out in one call, whatever their materials are called.
/// </summary>
sealed class DrawList(BoneTable bones, Lamps lamps, ShadowMaps shadows, Dust dust, SightMap sight)
{
    struct Item
    {
        public GpuMesh Mesh;            // null for dust
        public Material Material;
        public int First, Count;
        public int Source;              // where its values for the shader begin
        public bool Mirrored, TwoSided;
        public Needs Needs;

        public readonly bool ComesAfterSky => Mesh == null || Material.RenderQueue >= FirstAfterSky;
        public readonly bool DrawsWith(in Item x) =>
            Mesh != null && ReferenceEquals(Mesh, x.Mesh) && First == x.First && Count == x.Count
            && Mirrored == x.Mirrored && Needs == x.Needs && Material.LooksLike(x.Material);
    }

    /// <summary>What tells each view whether it shows a renderer. Most say no, so it lies close together.</summary>
    readonly struct Candidate(Renderer renderer)
    {
        public readonly Renderer Renderer = renderer;
        public readonly Bounds Bounds = renderer.DrawnBounds;
        public readonly int Layer = 1 << renderer.Object.Layer;
        public readonly bool CastsShadow = renderer.CastsShadow, Culled = renderer.Culled;
        public readonly bool ShowsFromAfar = renderer is ParticleSystem;        // a flash gives a gun away
    }

    const int SourceRows = 4, FirstAfterSky = 2500;
    const int DrawsUntilSettled = 6;        // Mesa makes a program again for a mesh whose rows have moved often
    public const int RowsEach = SourceRows + 1;

    static readonly Material missing = new(Shader.Standard, "Missing");

    readonly GpuTable instances = new();
    readonly List<Candidate> candidates = [];
    Item[] items = new Item[256];
    ulong[] keys = new ulong[256];
    int[] order = new int[256];
    Vector4[] sources = new Vector4[256 * SourceRows], rows = new Vector4[256 * RowsEach];
    int count, sourceCount, firstRow;

    public View View { get; private set; }
    public Dust Dust => dust;

    /// <summary>Looks at all renderers, once for all views of the frame.</summary>
    public void BeginFrame()
    {
        foreach (ref readonly var x in CollectionsMarshal.AsSpan(candidates))
            if (!x.Renderer.IsRunning && !x.Culled && !x.ShowsFromAfar) sight.Forget(x.Bounds, x.Layer);
        candidates.Clear();
        var all = Renderer.Running;
        for (int i = 0; i < all.Count; i++)
            if (!all[i].HiddenByDetail && all[i].TryMeasure()) candidates.Add(new(all[i]));
    }

    /// <param name="asBefore">The last picture was taken by the same camera.</param>
    public void Collect(View view, bool asBefore = false)
    {
        View = view;
        count = sourceCount = 0;
        dust.Clear();
        if (!view.IsShadow) lamps.Collect(view);
        foreach (ref readonly var x in CollectionsMarshal.AsSpan(candidates))
        {
            if ((view.Layers & x.Layer) == 0 || (view.IsShadow ? !x.CastsShadow : x.Culled)) continue;
            if (view.IsTooSmall(x.Bounds) && !x.ShowsFromAfar) continue;
            if (view.Sees(x.Bounds) && !(asBefore && sight.Hides(x.Bounds))) x.Renderer.TryDraw(this);
        }
        if (!view.IsShadow && (view.Layers & Layers.Default) != 0) lamps.AddHalos(this);         // not again for the gun's camera
        Sort();
        firstRow = instances.Add(rows.AsSpan(0, count * RowsEach));
    }

    public void Add(Renderer renderer, Mesh mesh, in Matrix4x4 world) => Add(renderer, mesh, world, -1);

    public void AddSkinned(SkinnedRenderer renderer, Mesh mesh, SceneObject[] skeleton)
    {
        if (renderer.BonesOfFrame != bones.Frame) (renderer.BonesOfFrame, renderer.FirstBone) = (bones.Frame, bones.Add(mesh, skeleton));
        Add(renderer, mesh, Matrix4x4.Identity, renderer.FirstBone);
    }

    /// <summary>What was put into the dust since its count was `first`: drawn in turn with other transparent things.</summary>
    public void AddDust(Material material, int first, Vector3 center)
    {
        if (dust.Count <= first) return;
        AddItem(new Item { Material = material ? material : missing, First = first, Count = dust.Count - first }, center);
    }

    void Add(Renderer renderer, Mesh mesh, in Matrix4x4 m, int firstBone)
    {
        if (View.IsShadow && mesh.TwoSided) return;         // blades of grass
        var gpu = GpuMesh.Of(mesh);
        if (gpu.Count == 0) return;
        int source = sourceCount;
        if (source + SourceRows > sources.Length) Array.Resize(ref sources, sources.Length * 2);
        sources[source] = new(m.M11, m.M21, m.M31, m.M41);
        sources[source + 1] = new(m.M12, m.M22, m.M32, m.M42);
        sources[source + 2] = new(m.M13, m.M23, m.M33, m.M43);
        sources[source + 3] = new(firstBone, renderer.ReceivesShadow ? 1 : 0, 0, 0);
        sourceCount += SourceRows;

        var item = new Item
        {
            Mesh = gpu, Source = source, Mirrored = !View.IsShadow && m.GetDeterminant() < 0, TwoSided = mesh.TwoSided,
            Needs = (firstBone >= 0 ? Needs.Bones : 0) | (gpu.Sways ? Needs.Wind : 0) | (LampsReach(renderer) ? Needs.Lamps : 0),
        };
        var slots = renderer.Slots;
        var center = renderer.DrawnBounds.Center;
        int submeshes = gpu.Starts.Length - 1;
        for (int i = 0; i < submeshes;)
        {
            var material = MaterialOf(slots, i);
            int end = i + 1;
            while (end < submeshes && Together(material, MaterialOf(slots, end))) end++;
            (item.Material, item.First, item.Count) = (material, gpu.Starts[i], gpu.Starts[end] - gpu.Starts[i]);
            if (item.Count > 0 && (!View.IsShadow || ThrowsShadow(material))) AddItem(item, center);
            i = end;
        }
    }

    /// <summary>A graphics card finds that out by itself, and faster.</summary>
    bool LampsReach(Renderer renderer) => !View.IsShadow && (!Gpu.IsSoftware || lamps.Reach(renderer.DrawnBounds));

    static Material MaterialOf(Material[] slots, int submesh) => submesh < slots.Length && slots[submesh] ? slots[submesh] : missing;

    /// <summary>A shadow is the same whatever the surface looks like.</summary>
    bool Together(Material a, Material b) => View.IsShadow ? ThrowsShadow(a) == ThrowsShadow(b) : a.Light == b.Light && a.LooksLike(b);

    /// <summary>Water would only shade itself.</summary>
    static bool ThrowsShadow(Material material) =>
        material.RenderQueue < FirstAfterSky && material.TextureMode != TextureMode.Water;

    void AddItem(in Item item, Vector3 center)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref order, count * 2);
        }
        items[count] = item;
        order[count] = count;
        keys[count++] = KeyOf(item, center);
    }

    /// <summary>Opaque things by distance, program, look and mesh, the rest from far to near.</summary>
    ulong KeyOf(in Item item, Vector3 center)
    {
        if (View.IsShadow) return (ulong)item.Needs << 60 | (ulong)item.Mesh.Number << 16 | (uint)item.First & 0xffff;
        int queue = Math.Clamp(item.Material.RenderQueue, item.Mesh == null ? FirstAfterSky : 0, 4095);
        ulong key = (ulong)queue << 52;
        uint away = BitConverter.SingleToUInt32Bits((center - View.Eye).LengthSquared());       // grows with the distance
        if (item.ComesAfterSky) return key | (ulong)~away << 20;
        // What is cut out lies many layers deep, and the near ones hide most of the rest.
        if (queue == Shader.CutOut) return key | (ulong)away << 20;
        // The near ones first, roughly: each step is twice as far as the one before.
        ulong step = away >> 24;
        ulong look = (ulong)((item.Material.Way << 3 | (int)item.Needs) << 9 | item.Material.Look & 0x1ff);
        return key | step << 45 | look << 26 | (ulong)(item.Mesh.Number & 0x3ffff) << 8 | (uint)(item.First / 3) & 0xff;
    }

    /// <summary>Puts the items in order, and their values for the shader with them.</summary>
    void Sort()
    {
        Array.Sort(keys, order, 0, count);
        if (rows.Length < count * RowsEach) rows = new Vector4[items.Length * RowsEach];
        for (int i = 0; i < count; i++)
        {
            ref var item = ref items[order[i]];
            if (item.Mesh == null) continue;
            sources.AsSpan(item.Source, SourceRows).CopyTo(rows.AsSpan(i * RowsEach));
            rows[i * RowsEach + SourceRows] = item.Material.Light;
        }
    }

    public void DrawShadows(SurfacePrograms programs)
    {
        SurfaceProgram program = null;
        for (int i = 0; i < count;)
        {
            ref var item = ref items[order[i]];
            int end = i + 1;
            while (end < count && SameShadow(item, items[order[end]])) end++;
            if (programs.Shade(item.Needs) is var next && next != program) Begin(program = next);
            Gpu.SetState(false, false, Blending.None, true, true, false);
            program.DrawInstances(item.Mesh, item.First, item.Count, i, end - i);
            i = end;
        }
    }

    static bool SameShadow(in Item a, in Item b) =>
        ReferenceEquals(a.Mesh, b.Mesh) && a.First == b.First && a.Count == b.Count && a.Needs == b.Needs;

    /// <summary>What comes before the sky, or what comes after it.</summary>
    public void Draw(SurfacePrograms programs, bool afterSky)
    {
        SurfaceProgram program = null;
        for (int i = 0; i < count;)
        {
            ref var item = ref items[order[i]];
            int end = i + 1;
            if (item.ComesAfterSky != afterSky) { i = end; continue; }
            if (item.Mesh == null)
            {
                dust.Draw(item.Material, item.First, item.Count);
                (i, program) = (end, null);         // its texture has taken the place of the program's
                continue;
            }
            while (end < count && item.DrawsWith(items[order[end]])) end++;
            Draw(item, i, end, programs, ref program);
            i = end;
        }
    }

    /// <summary>Draws what nobody can see as such a thing is drawn. True when there has never been one.</summary>
    public bool DrawSpeck(SurfacePrograms programs, Material material, Needs needs)
    {
        var speck = new Mesh { Positions = new Vector3[3], Triangles = [0, 1, 2] };
        var item = new Item { Mesh = GpuMesh.Of(speck), Material = material, Needs = needs, Count = 3 };
        SurfaceProgram program = null;
        bool isNew = Draw(item, 0, 1, programs, ref program);
        for (int i = 1; i < DrawsUntilSettled; i++) Draw(item, i % 2, i % 2 + 1, programs, ref program);
        return isNew;
    }

    /// <param name="program">The one in use.</param>
    bool Draw(in Item item, int first, int end, SurfacePrograms programs, ref SurfaceProgram program)
    {
        bool afterSky = item.ComesAfterSky, decal = ReferenceEquals(item.Material.Shader, Shader.Decal);
        Gpu.SetState(!item.TwoSided, item.Mirrored, afterSky ? Blending.Alpha : Blending.None, true, !afterSky, decal);
        var next = programs.Of(item.Material, item.Needs, out bool isNew);
        // The flash of a first shot must not wait until its program is ready.
        if (isNew) Draw(item, first, end, programs.Of(item.Material, item.Needs | Needs.Lamps, out _), true);
        Draw(item, first, end, next, next != program || isNew);
        program = next;
        return isNew;
    }

    void Draw(in Item item, int first, int end, SurfaceProgram program, bool begin)
    {
        if (begin)
        {
            Begin(program);
            program.SetLight(lamps, shadows);
        }
        program.Use(item.Material);
        program.DrawInstances(item.Mesh, item.First, item.Count, first, end - first);
    }

    void Begin(SurfaceProgram program)
    {
        program.Use(View);
        program.SetTables(instances, firstRow, bones);
    }
}
