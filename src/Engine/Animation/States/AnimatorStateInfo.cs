namespace Pellan.Engine;

/// <summary>A state and how far it has got. Where there is none, all is 0.</summary>
public readonly struct AnimatorStateInfo
{
    readonly State state;

    internal AnimatorStateInfo(State state, float time) => (this.state, NormalizedTime) = (state, time);

    /// <summary>Of "GetUpFromBack".</summary>
    public int ShortHash => state?.ShortHash ?? 0;
    /// <summary>Of "Base Layer.GetUp.GetUpFromBack".</summary>
    public int FullHash => state?.FullHash ?? 0;
    /// <summary>1 at the end of the first run; it goes on counting whether or not the state loops.</summary>
    public float NormalizedTime { get; }

    /// <summary>By short name, path or full path.</summary>
    public bool Is(string name) => Is(Animator.Hash(name));
    public bool Is(int hash) => state != null && (hash == state.ShortHash || hash == state.PathHash || hash == state.FullHash);
}
