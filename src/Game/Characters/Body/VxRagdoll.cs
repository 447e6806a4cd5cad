using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Game;

/// <summary>
/// Switches a person between being animated and falling as jointed limbs. Falling begins at once. Getting up waits until the hips lie
/// still, puts the object under the body, and blends from how it lies into the clip for the back or for the belly.
/// </summary>
[Needs<Animator>]
public class VxRagdoll : Component
{
    public enum RagdollState { Animated, WaitStablePosition, Ragdolled, BlendToAnim }

    const string _animationGetUpFromBelly = "GetUp.GetUpFromBelly", _animationGetUpFromBack = "GetUp.GetUpFromBack";
    const float BlendSeconds = 0.5f, RiseSeconds = 1.7f, TightenSeconds = 0.3f;
    const float AirSpeed = 5;
    const float LimbMass = 3;
    const float StillSpeed = 0.1f, FallSpeed = 10;

    static readonly Hit[] hits = new Hit[64];

    [NotStored] public RagdollState _state;
    /// <summary>The layer of all his colliders; below 0 it is Hitbox.</summary>
    public int curHitboxLayer = -1;
    /// <summary>0 while it gets up.</summary>
    [NotStored] public float timeSinceLastGetUp;

    readonly List<RigidComponent> _rigids = [];
    readonly List<TransformComponent> _transforms = [];
    NavAgent nma;
    VxThirdPersonAI ai;
    VxThirdPersonControl control;
    Animator _anim;
    IVxRagdollCharacter _vxRagdollCharacter;
    SceneObject _hipsTransform;
    Body _hipsTransformRigid;
    Vector3 _storedHipsPosition, _storedHipsPositionPrivAnim, _storedHipsPositionPrivBlend;
    float _ragdollingEndTime, extraWaitGettingUp = -1;
    float tightness = 1;            // of the joints
    bool liesStill;

    /// <summary>Setting it to false lets a lying body get up as soon as it is still.</summary>
    public bool IsRagdolled
    {
        get => _state is RagdollState.WaitStablePosition or RagdollState.Ragdolled;
        set
        {
            if (value) RagdollIn();
            else RagdollOut();
        }
    }

    /// <summary>Neither lying nor getting up.</summary>
    public bool isOnFeet => _state == RagdollState.Animated && extraWaitGettingUp < 0;

    bool crawls => ai && ai.bHasLegsDamage;
    Span<RigidComponent> limbs => CollectionsMarshal.AsSpan(_rigids);
    Span<TransformComponent> parts => CollectionsMarshal.AsSpan(_transforms);
    Vector3 moverVelocity => Exists(_vxRagdollCharacter) ? _vxRagdollCharacter.CharacterVelocity : Vector3.Zero;

    public override void OnCreate()
    {
        if (curHitboxLayer < 0) curHitboxLayer = Layers.Number("Hitbox");
    }

    public override void OnFirstFrame()
    {
        if (!_anim) setUp();            // unless it was struck down in the frame that made it
    }

    public override void OnPhysicsStep()
    {
        liesStill = _state == RagdollState.WaitStablePosition && _hipsTransformRigid && _hipsTransformRigid.Velocity.Length() < StillSpeed;
        if (_state != RagdollState.Animated || moverVelocity.Y >= -FallSpeed) return;
        RagdollIn();
        RagdollOut();
    }

    /// <summary>He does not get up inside the step: that would draw the object on its way under the body, and the body with it.</summary>
    public override void OnFrame()
    {
        if (tightness < 1) tightenJoints(tightness + Time.Delta / TightenSeconds);
        if (liesStill && _state == RagdollState.WaitStablePosition) GetUp();
    }

    public override void OnLateFrame()
    {
        if (_state == RagdollState.BlendToAnim) blendToAnim();
        else if (_state == RagdollState.Animated && extraWaitGettingUp < 0) timeSinceLastGetUp += Time.Delta;
        else if (_state == RagdollState.Animated) rise();
    }

    /// <summary>Finds the limbs and makes the body an animated one: at the start, and when the character respawns.</summary>
    public void setUp()
    {
        (_state, extraWaitGettingUp) = (RagdollState.Animated, -1);
        (nma, ai, control, _anim) = (Get<NavAgent>(), Get<VxThirdPersonAI>(), Get<VxThirdPersonControl>(), Get<Animator>());
        if (!_anim.Enabled) _anim.Rebind();         // he may have died halfway through a kick
        _anim.Enabled = true;
        _hipsTransform = _anim.Bone(HumanBone.Hips);
        if (_hipsTransform) _hipsTransformRigid = _hipsTransform.Get<Body>();
        else Log.Warning($"{Object.Name} has no Hips bone");
        _vxRagdollCharacter = Get<IVxRagdollCharacter>();
        Object.Layer = curHitboxLayer;
        tightenJoints(1);
        _rigids.Clear();
        _transforms.Clear();
        collect(Object);
        if (!_hipsTransformRigid && _rigids.Count > 0)          // any limb will do, or he would never get up
            (_hipsTransformRigid, _hipsTransform) = (_rigids[0].RigidBody, _rigids[0].RigidBody.Object);
        ActivateRagdollParts(false);
    }

    public void RagdollIn()
    {
        if (!_anim) setUp();
        ActivateRagdollParts(true);
        _anim.Enabled = false;
        _state = RagdollState.Ragdolled;
        ApplyVelocity(moverVelocity);
    }

    public void RagdollOut()
    {
        if (_state == RagdollState.Ragdolled) (_state, liesStill) = (RagdollState.WaitStablePosition, false);
    }

    public void setHitboxLayer(int layer)
    {
        Object.Layer = curHitboxLayer = layer;
        foreach (var limb in _rigids)
            if (limb.RigidBody) limb.RigidBody.Object.Layer = layer;
    }

    /// <summary>Newtons on every limb, for one physics step.</summary>
    public void applyForce(Vector3 v)
    {
        foreach (var limb in _rigids)
            if (limb.RigidBody) limb.RigidBody.AddForce(v);
    }

    public void ApplyVelocity(Vector3 v)
    {
        foreach (var limb in _rigids)
            if (limb.RigidBody) limb.RigidBody.Velocity = v;
    }

    /// <summary>Steers a falling body sideways.</summary>
    public void AddExtraMove(Vector3 m)
    {
        if (!IsRagdolled || m == Vector3.Zero) return;
        foreach (var limb in _rigids)
            if (limb.RigidBody) limb.RigidBody.AddVelocity(m.Flat() * AirSpeed / 100);
    }

    /// <summary>The first limb of this character on the ray, whatever stands before it.</summary>
    public bool Raycast(Ray ray, out Hit hit, float distance)
    {
        foreach (var each in hits.AsSpan(0, Physics.RayAll(ray.Origin, ray.Direction, hits, distance)))
        {
            if (each.Object == Object || !each.Object.IsBelow(Object)) continue;
            hit = each;
            return true;
        }
        hit = default;
        return false;
    }

    /// <summary>What he holds is no part of him.</summary>
    void collect(SceneObject part)
    {
        if (part.Get<Weapon>() || part.Get<Shield>()) return;
        _transforms.Add(new(part));
        for (int i = 0; i < part.Components.Count; i++) prepare(part.Components[i]);
        for (int i = 0; i < part.Children.Count; i++) collect(part.Children[i]);
    }

    void prepare(Component component)
    {
        if (component is Collider) component.Object.Layer = curHitboxLayer;
        if (component is CharacterJoint joint) joint.Projection = true;
        if (component is ConfigurableJoint configurable) configurable.ProjectionMode = JointProjection.PositionAndRotation;
        if (component is not Body body) return;
        body.Mass = LimbMass;
        if (body.Object != Object && !body.Get<PoppableHelmet>()) _rigids.Add(RigidComponent.Of(body));
    }

    void ActivateRagdollParts(bool activate)
    {
        if (Exists(_vxRagdollCharacter)) _vxRagdollCharacter.CharacterEnable(!activate);
        if (control) control.setWeaponSolid(activate);
        foreach (ref var limb in limbs)
        {
            var collider = limb.RigidBody ? limb.findCollider() : null;
            if (!collider) continue;
            collider.Trigger = false;
            limb.RigidBody.Kinematic = !activate;
            if (activate) limb.loosenJoint();
        }
        if (activate && tightness >= 1) tightness = 0;
    }

    void tightenJoints(float share)
    {
        tightness = share;
        foreach (ref var limb in limbs) limb.tightenJoint(share);
    }

    void GetUp()
    {
        _transforms.RemoveAll(static x => !x.transform);
        (_state, _ragdollingEndTime, _anim.Enabled) = (RagdollState.BlendToAnim, Time.Now, true);
        _storedHipsPositionPrivAnim = _storedHipsPositionPrivBlend = Vector3.Zero;
        _storedHipsPosition = _hipsTransform.Position;
        var shift = _hipsTransform.Position - Object.Position;
        MoveNodeWithoutChildren(shift with { Y = GetDistanceToFloor(shift.Y) });
        foreach (ref var part in parts) part.store();
        if (crawls) _anim.Play(ai.getDefaultStateName(), 0);
        else _anim.Play(CheckIfLieOnBack() ? _animationGetUpFromBack : _animationGetUpFromBelly, 0);
        ActivateRagdollParts(false);
    }

    /// <summary>How far above the object the floor under the hips is.</summary>
    float GetDistanceToFloor(float currentY)
    {
        foreach (var hit in hits.AsSpan(0, Physics.RayAll(_hipsTransform.Position, -Vector3.UnitY, hits)))
            if (!hit.Object.IsBelow(Object)) return hit.Point.Y - Object.Position.Y;
        return currentY;
    }

    /// <summary>The body stays where it lies; the object comes to stand under it and faces the way he will when he is up.</summary>
    void MoveNodeWithoutChildren(Vector3 shift)
    {
        var (position, rotation) = (_hipsTransform.Position, _hipsTransform.Rotation);
        Object.Forward = GetRagdollDirection();
        Object.Position += shift;
        _hipsTransform.SetPose(position, rotation);
    }

    /// <summary>Seen from above, the legs of somebody on his back lie the other way round.</summary>
    bool CheckIfLieOnBack() => Vector3.Cross(fromHips(HumanBone.LeftUpperLeg), fromHips(HumanBone.RightUpperLeg)).Y > 0;

    /// <summary>From his back he gets up over his feet; who only crawls on rolls over.</summary>
    Vector3 GetRagdollDirection() => fromHips(HumanBone.Head).Normalized() * (CheckIfLieOnBack() && !crawls ? -1 : 1);

    Vector3 fromHips(HumanBone role) => _anim.Bone(role) ? (_anim.Bone(role).Position - _hipsTransform.Position).Flat() : Vector3.Zero;

    void blendToAnim()
    {
        timeSinceLastGetUp = 0;
        float lying = 1 - Maths.InverseLerp(_ragdollingEndTime, _ragdollingEndTime + BlendSeconds, Time.Now);
        if (_hipsTransform.Position != _storedHipsPositionPrivBlend) _storedHipsPositionPrivAnim = _hipsTransform.Position;
        _hipsTransform.Position = Vector3.Lerp(_storedHipsPositionPrivAnim, _storedHipsPosition, lying);
        foreach (ref var part in parts) part.blendBack(lying);
        _storedHipsPositionPrivBlend = _hipsTransform.Position;
        extraWaitGettingUp = RiseSeconds;
        if (lying == 0) _state = RagdollState.Animated;
    }

    void rise()
    {
        timeSinceLastGetUp = 0;
        extraWaitGettingUp -= Time.Delta;
        if (extraWaitGettingUp > 0) return;
        extraWaitGettingUp = -1;
        if (nma) nma.Enabled = true;
        if (ai) ai.onRagdollGetUpEntirelyFinished();
    }
}
