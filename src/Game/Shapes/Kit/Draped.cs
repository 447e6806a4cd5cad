using System.Numerics;

namespace Pellan.Game;

/// <summary>Bends what is drawn of its object along the ground, which it lies on like a cloth.</summary>
public class Draped : Component
{
    /// <summary>By now it has been turned and scaled.</summary>
    public override void OnFirstFrame()
    {
        var terrain = Terrain.Around(Object);
        if (!terrain) return;
        float level = Object.Position.Y;
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>(inactive: true)) bend(renderer.OwnMesh, renderer.Object);

        void bend(Mesh mesh, SceneObject o)
        {
            var (points, normals) = (mesh.Positions, mesh.Normals);
            for (int i = 0; i < points.Length; i++)
            {
                var place = o.Point(points[i]);
                var slope = terrain.NormalAt(place);
                var normal = o.Direction(normals[i]);
                points[i] = o.InversePoint(place with { Y = place.Y - level + terrain.HeightAt(place) });
                normals[i] = o.InverseDirection(normal + (slope / slope.Y - Vector3.UnitY) * normal.Y).Normalized();
            }
            (mesh.Positions, mesh.Normals) = (points, normals);
        }
    }
}
