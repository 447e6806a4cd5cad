namespace Pellan.Engine;

/// <summary>
/// The first thing of its kind can take a third of a second to draw, because only then does the driver make its program ready. So each
/// kind that the scenes hold, hidden things and templates included, is drawn where nobody sees it: one that is new in each frame.
/// </summary>
sealed class Rehearsal
{
    readonly Queue<(Material material, Needs needs)> waiting = [];

    public void Begin()
    {
        waiting.Clear();
        var always = Gpu.IsSoftware ? Needs.Nothing : Needs.Lamps;
        var kinds = new HashSet<(int, Needs, bool)>();          // software OpenGL has other code for textures that do not repeat
        foreach (var renderers in ObjectIndex.Matching(typeof(MeshRenderer)))
            foreach (MeshRenderer x in renderers) Add(x, x.Mesh && x.Mesh.Sway.Length > 0 ? Needs.Wind : Needs.Nothing);
        foreach (var renderers in ObjectIndex.Matching(typeof(SkinnedRenderer)))
            foreach (SkinnedRenderer x in renderers) Add(x, Needs.Bones);

        void Add(Renderer renderer, Needs needs)
        {
            foreach (var material in renderer.Slots)
                if (material && kinds.Add((material.Way, needs, material.Texture && material.Texture.Repeat)))
                    waiting.Enqueue((material, needs | always));
        }
    }

    public void GoOn(DrawList list, SurfacePrograms programs)
    {
        while (waiting.TryDequeue(out var next) && !list.DrawSpeck(programs, next.material, next.needs)) { }
    }
}
