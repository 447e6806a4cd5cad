namespace Pellan.Game;

/// <summary>On the renderer of a zombie's part.</summary>
public class ZombieBodyPartMesh : Component
{
    /// <summary>For a coarse one: the same part in full detail.</summary>
    public SceneObject lod0ref;
    /// <summary>It has come off.</summary>
    public bool bRemoved;

    public static bool isRemoved(SceneObject part) =>
        part && part.Get<ZombieBodyPartMesh>() is var mark && mark && (mark.bRemoved || isRemoved(mark.lod0ref));
}

/// <summary>On a bone of a zombie that can come off.</summary>
public class ZombieMeshRef : Component
{
    /// <summary>The part that draws its limb.</summary>
    public SceneObject skinMeshObj;
}

/// <summary>On a severed limb.</summary>
public class ObjectTimer : Component
{
    /// <summary>Seconds since it came off.</summary>
    [NotStored] public float spentTime;
    /// <summary>Whose limb it is at the moment.</summary>
    [NotStored] public VxThirdPersonZombie owner;
}

/// <summary>On a severed head that may wear something.</summary>
public class BodyPartRemoveOnDespawn : Component
{
    /// <summary>Destroyed when the head goes back into the pool.</summary>
    public SceneObject helmetToRemove;
}
