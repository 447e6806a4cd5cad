namespace Pellan.Game;

/// <summary>An obstacle that goes in a shower of its own pieces.</summary>
public abstract class CrumblingObstacle : ToolObstacle
{
    const int Bursts = 3;

    /// <summary>Particles that burst from its shape.</summary>
    public SceneObject pfbDebrixMeshFx;

    public override void OnFirstFrame() => NavObstacle.PutOn(Object);

    protected void burst() => DestroyableBase.spawnFXDebrisFor(Object, pfbDebrixMeshFx, Bursts, -1);
}
