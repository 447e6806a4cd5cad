/*
 * In a physics step the wish to move, from the agent or from Move, becomes turn and forward
 * amounts for the animator. The movement of the clips comes back through OnRootMotion. Without an
 * agent it goes to the subclass as a displacement; with an agent that is off it moves the object
 * as the AI's mode asks; with one that is on it is dropped. _airVelocity carries a jump or fall
 * between the two callbacks, and _jumpPressed, set in the one, is cleared in the other.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The mover of a person: turns the wish to move, which is the navigation agent's velocity where there is one, into the animator's
/// parameters, and the movement in the clips into that of the body.
/// </summary>
[Needs<Animator>]
public abstract class VxThirdPersonBase : Component, IVxThirdPerson, IVxRagdollCharacter
{
    const float JumpPower = 5, AirSpeed = 5, AirControl = 2;
    const float StationaryTurnSpeed = 180, MovingTurnSpeed = 360;
    const float RunCycleLegOffset = 0.2f;
    const float Damping = 0.1f;                 // seconds
    const float GroundStick = 5;                // m/s downwards, to stay on slopes and stairs
    const float CarExitWidening = 1.55f;

    static readonly int _animatorForward = Animator.Hash("Forward"), _animatorTurn = Animator.Hash("Turn");
    static readonly int _animatorCrouch = Animator.Hash("Crouch"), _animatorOnGround = Animator.Hash("OnGround");
    static readonly int _animatorJump = Animator.Hash("Jump"), _animatorJumpLeg = Animator.Hash("JumpLeg");
    static readonly int _animatorGrounded = Animator.Hash("Base Layer.Grounded.Grounded");
    protected static readonly int _animatorCapsuleY = Animator.Hash("CapsuleY");

    protected NavAgent nma;
    protected Animator _animator;
    protected Vector3 _airVelocity;
    /// <summary>A jump has started in this step.</summary>
    protected bool _jumpPressed;

    VxThirdPersonAI ai;
    Vector3 _moveInput;
    bool _onGround, _crouch, _jump, _enabled = true, _firstAnimatorFrame = true;
    float _turnAmount, _forwardAmount, enabledMoveTowardsTargetTime;

    public Vector3 CharacterVelocity => _onGround ? PlayerVelocity : _airVelocity;

    protected abstract Vector3 PlayerVelocity { get; }
    protected abstract bool PlayerTouchGound();
    protected abstract void ApplyCapsuleHeight();
    protected abstract void UpdatePlayerPosition(Vector3 deltaPos);

    public override void OnCreate() => (ai, nma, _animator) = (Get<VxThirdPersonAI>(), Get<NavAgent>(), Get<Animator>());

    public override void OnPhysicsStep()
    {
        if (!_enabled) return;
        // Only the direction of the agent's velocity counts, not its speed: a runner heading
        // straight on gets a forward amount of 1, a walker 0.5.
        if (nma) _moveInput = nma.Velocity.Normalized() * (ai && ai.isRunning() ? 1 : 0.5f);
        // The feet may still touch the ground just after a jump starts. _jumpPressed hides that
        // contact until moveFreely has moved him once, or he would count as landed at once.
        _onGround = nma || !_jumpPressed && PlayerTouchGound();
        _animator.SetBool(_animatorCrouch, _crouch);
        bool grounded = _animator.Current(0).FullHash == _animatorGrounded;
        ApplyCapsuleHeight();
        // Uses the amounts of the step before, since convertMoveInput comes after and measures the
        // wish against the new facing. At a forward amount of 0.5 the rate is 270 degrees a second
        // for a turn amount of 1.
        if (!nma && grounded)
            Object.Turn(Object.Up, _turnAmount * Maths.Lerp(StationaryTurnSpeed, MovingTurnSpeed, _forwardAmount) * Time.Delta);
        convertMoveInput();
        if (!_onGround) steerInAir();
        else if (grounded && _jump && !_crouch) startJump();
        updateAnimator();
    }

    public override void OnRootMotion(Vector3 move, Quaternion turn)
    {
        if (!nma) moveFreely(move, turn);
        else if (nma.Enabled) return;
        else if (isRagdolled()) Log.Error("Animator move - disabled by ragdoll");
        else moveAsAsked(move);
    }

    public void Move(Vector3 move, bool crouch, bool jump) => (_moveInput, _crouch, _jump) = (move, crouch, jump);

    public virtual void CharacterEnable(bool enable)
    {
        _enabled = enable;
        if (enable) _firstAnimatorFrame = true;
    }

    public float getForwardAmount() => _forwardAmount;
    public RootMoveMode getRootMoveEnabled() => ai ? ai.getRootMoveEnabled() : RootMoveMode.Disabled;
    public bool isRagdolled() => ai && ai.isRagdolled();

    protected void warnAbout<T>() where T : Component
    {
        if (Get<T>()) Log.Warning($"{Object.Name}: a {typeof(T).Name} is not needed with {GetType().Name}");
    }

    void convertMoveInput()
    {
        var local = Object.InverseDirection(_moveInput);
        // In radians, positive to the right: a local wish of (1, 0, 1) gives about 0.79. Where
        // either part is exactly 0 there is no turn.
        _turnAmount = local.X != 0 && local.Z != 0 ? MathF.Atan2(local.X, local.Z) : 0;
        _forwardAmount = local.Z;
    }

    void startJump()
    {
        // Read while _onGround still holds, so that the speed of the run carries over into the
        // jump. Clearing _onGround afterwards lets updateAnimator show the jump in the same step.
        _airVelocity = CharacterVelocity + Vector3.UnitY * JumpPower;
        (_jump, _onGround, _jumpPressed) = (false, false, true);
    }

    /// <summary>
    /// Y is blended with itself and so stays as it is; only gravity and the jump change it.
    /// </summary>
    void steerInAir() =>
        _airVelocity = Maths.Lerp(_airVelocity, (_moveInput * AirSpeed) with { Y = _airVelocity.Y }, AirControl * Time.Delta);

    void updateAnimator()
    {
        // Zombies only have clips for standing and for walking straight on.
        bool zombie = ai && ai.charType == CharType.ZombieWithDetachableLimbs;
        // An agent's walking wish is 0.5 long, so it passes 0.25 while it points less than 60
        // degrees away from straight ahead or straight back.
        float forward = !zombie ? _forwardAmount : MathF.Abs(_forwardAmount) > 0.25f ? 1 : 0;
        _animator.SetFloat(_animatorForward, forward, zombie ? 0 : Damping, Time.Delta);
        _animator.SetFloat(_animatorTurn, zombie ? 0 : _turnAmount, zombie ? 0 : Damping, Time.Delta);
        _animator.SetBool(_animatorOnGround, _onGround);
        // NormalizedTime also counts finished loops, and the remainder leaves the place within the
        // loop: 2.9 + 0.2 gives 0.1, which is below 0.5 and keeps the sign of the forward amount.
        float runCycle = (_animator.Current(0).NormalizedTime + RunCycleLegOffset) % 1;
        if (_onGround) _animator.SetFloat(_animatorJumpLeg, (runCycle < 0.5f ? 1 : -1) * _forwardAmount);
        else _animator.SetFloat(_animatorJump, CharacterVelocity.Y);
    }

    /// <summary>The agent is off: the character sits down, gets out of a car or the like.</summary>
    void moveAsAsked(Vector3 move)
    {
        var mode = getRootMoveEnabled();
        if (mode == RootMoveMode.Disabled) return;
        bool pulled = mode == RootMoveMode.Enabled_MovingTowardsTarget;
        enabledMoveTowardsTargetTime = pulled ? enabledMoveTowardsTargetTime + Time.Delta : 0;
        var to = Object.Position + move;
        // Adds to the sideways part that the move already has: 0.1 to the right becomes 0.255.
        if (mode == RootMoveMode.Enabled_CarExit) to += Object.Right * (Vector3.Dot(move, Object.Right) * CarExitWidening);
        // The pull sets in gently. Its speed is half the seconds it has lasted, and stays at 0.25
        // m/s from half a second on.
        if (pulled) to = Maths.MoveTowards(to, ai.rootMoveTarget, Math.Min(enabledMoveTowardsTargetTime, 0.5f) * Time.Delta * 0.5f);
        Object.Position = to;
    }

    void moveFreely(Vector3 move, Quaternion turn)
    {
        enabledMoveTowardsTargetTime = 0;
        // Added on the ground too; there UpdatePlayerPosition sets it back to zero, so it only
        // builds up during a fall.
        _airVelocity += Physics.Gravity * Time.Delta;
        var step = _onGround ? move - Vector3.UnitY * (GroundStick * Time.Delta) : _airVelocity * Time.Delta;
        // The first movement after CharacterEnable(true) keeps only its height, so he does not
        // slide sideways on being switched on.
        if (_firstAnimatorFrame) (step.X, step.Z, _firstAnimatorFrame) = (0, 0, false);
        UpdatePlayerPosition(step);
        Object.Rotation *= turn;
        _jumpPressed = false;
    }
}
