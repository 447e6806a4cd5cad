/*
 * Turns brushes, their sides, windings and planes into meshes and scene objects, and draws their
 * edges as debug lines. For a brush the path runs from its sides through convertBrushSidesToMesh,
 * which yields a mesh and a material list in submesh order, to getSceneObject, which puts both on
 * a renderer. Windings and planes make a mesh of their own and join at that last step. Materials
 * come back from the geometry as plain objects, which is why nameOf and a cast stand between it
 * and the game.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Brushes and their faces as the game knows them: with materials, meshes and scene objects.</summary>
public static class BrushExt
{
    extension(Brush brush)
    {
        public static Brush brushFromBounds(Bounds bb) => Brush.brushFromBounds((dVec3)bb.Min, (dVec3)bb.Max);

        public static Brush brushPyramidFromBounds(Bounds bb) => Brush.brushPyramidFromBounds(bb.Min, bb.Max);

        /// <summary>One mesh with a submesh for each material. Sorts the list by the names of the materials.</summary>
        public static Mesh convertBrushSidesToMesh(List<BrushSide> sides, ref List<Material> matsFromSides)
        {
            var faces = Brush.convertBrushSidesToMesh(sides, nameOf);
            var mesh = new Mesh("BrushMesh") { Positions = [.. faces.points], Normals = [.. faces.normals], UV = [.. faces.texCoords] };
            // With no sides the mesh goes back before any submesh is set, and matsFromSides stays
            // as the caller passed it; pass a list, not null, if it is read afterwards.
            if (sides.Count == 0) return mesh;
            mesh.SubmeshCount = faces.submeshes.Count;
            for (int i = 0; i < faces.submeshes.Count; i++) mesh.SetTriangles(i, [.. faces.submeshes[i]]);
            // Entry i belongs to submesh i, and the renderer gets the list in this order. A null
            // stays null, and anything else that is not a Material throws here.
            matsFromSides = faces.materials.ConvertAll(m => (Material)m);
            return mesh;
        }

        public static SceneObject convertBrushSidesToSceneObject(List<BrushSide> sides, string newName, bool bCollision)
        {
            List<Material> materials = [];
            var mesh = Brush.convertBrushSidesToMesh(sides, ref materials);
            return Brush.getSceneObject(mesh, materials, newName, bCollision);
        }

        public static SceneObject getSceneObject(Mesh mesh, List<Material> mats, string name, bool bCollision)
        {
            var made = new SceneObject(name);
            var renderer = made.Add<MeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Materials = [.. mats];
            if (bCollision) made.Add<MeshCollider>().Mesh = mesh;
            return made;
        }

        public static SceneObject getSceneObject(Mesh mesh, Material mat, string name) => Brush.getSceneObject(mesh, [mat], name, true);

        public static SceneObject getSceneObject(Mesh mesh, Color c, string name) =>
            Brush.getSceneObject(mesh, dWinding.getMatforColor(c), name);

        // Hands over brush.sides itself, so the sort reorders the brush's own sides; an index into
        // them taken earlier may no longer fit.
        public Mesh getMesh(ref List<Material> matsFromSides) => Brush.convertBrushSidesToMesh(brush.sides, ref matsFromSides);

        /// <summary>Shows the brush; with one material all over when there is one.</summary>
        public SceneObject getSceneObject(Material mat, string objName, bool bCollision)
        {
            List<Material> materials = [];
            var mesh = brush.getMesh(ref materials);
            // Replaces each entry instead of shortening the list, so that its length still equals
            // the number of submeshes: three materials become mat three times.
            if (mat) materials = materials.ConvertAll(_ => mat);
            var made = Brush.getSceneObject(mesh, materials, objName, bCollision);
            made.Add<DebugBrushInfo>().brush = brush;
            return made;
        }

        public void applyMaterialsFrom(BrushMaterials mats)
        {
            if (!mats) return;
            // The default goes to all sides first, and is passed on even when it is missing. The
            // more special materials then overwrite their own sides; in the reverse order the
            // default would wipe them out.
            brush.setAllSidesMaterial(mats.defaultMaterial);
            if (mats.topMaterial) brush.setUpFacingSidesMat(mats.topMaterial);
            if (mats.bottomMaterial) brush.setDownFacingSidesMat(mats.bottomMaterial);
            if (mats.wallsMaterial) brush.setWallSidesMaterial(mats.wallsMaterial);
        }

        public void debugDrawEdges(Color c, float time) => brush.debugDrawEdges(Matrix4x4.Identity, c, time);

        /// <summary>Seen through a transform from the brush's space to the world.</summary>
        public void debugDrawEdges(Matrix4x4 place, Color c, float time)
        {
            // A side may have no winding and is then skipped.
            foreach (var side in brush.sides) side.winding?.debugDrawEdges(place, c, time);
        }

        /// <summary>Its edges in red, for one frame.</summary>
        public void drawWindingsGizmos(Matrix4x4 place)
        {
            foreach (var side in brush.sides) side.winding?.drawGizmoLines(place);
        }

        /// <summary>Brushes have no handles to drag, and their points are not rounded to a grid.</summary>
        public void drawWindingsHandles() { }
        public static double Rad_rint(double d) => d;

        /// <summary>From the materials beside a component, if there are any.</summary>
        public void tryToApplyMaterialsFrom(Component b)
        {
            // A component without BrushMaterials leaves the brush as it is, since
            // applyMaterialsFrom returns at once on an absent set.
            if (b) brush.applyMaterialsFrom(b.Get<BrushMaterials>());
        }
    }

    extension(BrushSide side)
    {
        public string getMatName() => nameOf(side.material);
        public Bounds calcBounds() => side.winding?.calcBounds() ?? default;
        public void debugDrawEdges(Color c, float time) => side.winding?.debugDrawEdges(c, time);
    }

    extension(dWinding winding)
    {
        // Makes a new material on each call, so showGeometry creates one for each face.
        public static Material getMatforColor(Color c) => new(Shader.Standard, "Debug") { Color = c };

        public Bounds calcBounds()
        {
            var bounds = Bounds.Empty;
            foreach (var p in winding.p) bounds = bounds.With(p);
            // The points are added to Bounds.Empty, which must not get out as a result; an empty
            // winding gives default instead.
            return winding.isEmpty() ? default : bounds;
        }

        /// <summary>Seen from both sides.</summary>
        public Mesh getMesh()
        {
            int n = winding.p.Count;
            var triangles = new List<int>();
            // A fan from point 0, with each triangle in both directions: four points give 0 1 2, 2
            // 1 0, 0 2 3, 3 2 0. It fills the outline correctly only if that is convex; fewer than
            // three points give no triangles.
            for (int i = 2; i < n; i++) triangles.AddRange([0, i - 1, i, i, i - 1, 0]);
            // One normal serves all points, so the reversed triangles carry the front's normal
            // too.
            Vector3 normal = winding.getPlane().normal;
            return new("BrushMesh")
            {
                Positions = [.. winding.getPointsAsVector3()],
                Normals = [.. Enumerable.Repeat(normal, n)],
                Triangles = [.. triangles],
            };
        }

        public void debugDrawEdges(Color c, float time) => winding.debugDrawEdges(Matrix4x4.Identity, c, time);

        public void debugDrawEdges(Matrix4x4 place, Color c, float time)
        {
            if (!DebugLines.On) return;
            for (int i = 0; i < winding.p.Count; i++)
                DebugLines.Show(winding.p[i].transform(place), winding.p[(i + 1) % winding.p.Count].transform(place), c, time);
        }

        public void drawGizmoLines(Matrix4x4 place) => winding.debugDrawEdges(place, Color.Red, 0);

        /// <summary>A line between every two of its points.</summary>
        public void drawFilledTransformed(Matrix4x4 place, Color col, float time)
        {
            if (!DebugLines.On) return;
            // With j below i each pair comes once: four points give six lines, the four edges and
            // both diagonals.
            for (int i = 0; i < winding.p.Count; i++)
                for (int j = 0; j < i; j++) DebugLines.Show(winding.p[i].transform(place), winding.p[j].transform(place), col, time);
        }

        public SceneObject getSceneObject(Material mat) => Brush.getSceneObject(winding.getMesh(), mat, "DebugWinding");
        public SceneObject getSceneObject(Color c) => winding.getSceneObject(dWinding.getMatforColor(c));
    }

    extension(dBSPSimple tree)
    {
        /// <summary>Each face of the surface as a red object of its own.</summary>
        public void showGeometry()
        {
            foreach (var face in tree.getAllGeometry())
            {
                if (face.winding.hasColinearVertex()) Log.Info("Col vertex!");
                face.winding.getSceneObject(Color.Red);
            }
        }
    }

    extension(dPlane plane)
    {
        // A plane has no outline of its own, so what is shown is the winding that
        // baseWindingForPlane makes for it.
        public SceneObject getSceneObject(Material material) =>
            Brush.getSceneObject(dWinding.baseWindingForPlane(plane).getMesh(), material, "DebugPlane");
    }

    extension(dBounds bounds)
    {
        public static dBounds from(Bounds box) => new(box.Min, box.Max);
        public Bounds toVexaBounds() => new(bounds.mins, bounds.maxs);
    }

    /// <summary>
    /// Null, an object that is not a Material and a Material for which Exists is false all give the
    /// empty name, so their sides sort together.
    /// </summary>
    static string nameOf(object material) => material is Material known && Exists(known) ? known.Name : "";
}
