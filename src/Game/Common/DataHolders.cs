using System.Numerics;

namespace Pellan.Game;

/// <summary>Holds a few values for authors' tools.</summary>
public class MyCustomVexaComponent : Component
{
    public string myLabelName = "";
    public Vector3 myVec3Name;
    public SceneObject mySceneObjectField;
    public MeshRenderer myMeshFilterField;
}

/// <summary>Names an object or template, so that it is read with the scene.</summary>
public class TestDummySceneObjectRef : Component
{
    public SceneObject refff;
}

/// <summary>Names a texture, so that it is read with the scene.</summary>
public class TestDummyTextureRef : Component
{
    public Texture texRef;
}
