namespace Pellan.Game;

/// <summary>Simplifies the meshes below this object, when a level author asks for it.</summary>
public class FastFixMeshOnStart : Component
{
    [EditorAction] public void FixNextVertex() => fixVertices(1);
    [EditorAction] public void FixNextVertices10() => fixVertices(10);

    void fixVertices(int maxCnt)
    {
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>(inactive: false))
            if (renderer.Mesh) renderer.Mesh = FastMeshFixer.fastFixMesh(renderer.OwnMesh, maxCnt);
    }
}
