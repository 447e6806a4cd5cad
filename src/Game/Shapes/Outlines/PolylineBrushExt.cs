using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Outlines as solids: split into convex pieces, each raised to a prism.</summary>
public static class PolylineBrushExt
{
    extension(Brush)
    {
        public static Brush fromPathConvex(Polyline p, double posHeight, double negHeight) =>
            Brush.fromPathConvex(p.getWorldNodes(), posHeight, negHeight);
    }

    extension(Polyline line)
    {
        /// <summary>Flat pieces, at height 0 of the outline's plane.</summary>
        public List<List<Vector3>> toConvexPolysLocalSpace()
        {
            line.determineAxes(out int axis0, out int axis1);
            return BayazitDecomposer.ConvexPartition2DSkipAxis(line.nodes, 3 - axis0 - axis1);
        }

        public List<List<Vector3>> toConvexPolysWorldSpace() =>
            line.toConvexPolysLocalSpace().ConvertAll(piece => piece.ConvertAll(line.Object.Point));

        /// <summary>In the world.</summary>
        public List<Brush> convertToBrushes(double posHeight, double negHeight) =>
            line.convertToBrushes(posHeight, negHeight, line.Object.LocalToWorld);

        /// <summary>
        /// Prisms above and below the outline's own plane, however the object is turned. A convex outline keeps the heights of
        /// its nodes. Pieces that enclose nothing are left out.
        /// </summary>
        public List<Brush> convertToBrushes(double posHeight, double negHeight, Matrix4x4 place)
        {
            var brushes = new List<Brush>();
            foreach (var piece in line.isConvex() ? [line.nodes] : line.toConvexPolysLocalSpace())
            {
                var brush = Brush.fromPathConvex(piece, posHeight, negHeight);
                if (!brush.isValidBrush())
                {
                    Log.Warning($"{line.Object.Path}: a piece of this outline is no solid and was left out");
                    continue;
                }
                brush.transformBrush(place);
                brush.tryToApplyMaterialsFrom(line);
                brushes.Add(brush);
            }
            return brushes;
        }
    }

    extension(SceneObject o)
    {
        /// <summary>
        /// From this object's space to that of one above it. Does not pass through the world, where a place far from the origin
        /// would cost precision.
        /// </summary>
        public Matrix4x4 matrixTo(SceneObject above)
        {
            var way = Matrix4x4.Identity;
            for (; o && o != above; o = o.Parent)
                way *= Matrix4x4.CreateScale(o.LocalScale)
                    * Matrix4x4.CreateFromQuaternion(o.LocalRotation)
                    * Matrix4x4.CreateTranslation(o.LocalPosition);
            return way;
        }
    }
}
