/*
 * Gives the whole game static access to assets placed in a scene: impact effects, debris, lights,
 * fire and smoke, 3D canvases, glass materials and a phone weapon. A concrete class names itself
 * as the type argument of its base, so each has a Singleton of its own and the static helpers of
 * the base reach the right one. The helpers test Singleton first and answer with null, false or no
 * action while it is absent. Some hand out the shared template itself and others a fresh copy, a
 * difference that callers must respect.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>An effect that the whole game can ask for, placed in a scene. Absent until that scene is open.</summary>
public abstract class BulletImpactEffect<T> : Published<T> where T : BulletImpactEffect<T>
{
    public ParticleSystem template;

    public static bool instantiateSafe(in Hit hit) => place(hit.Point, hit.Normal);
    public static bool instantiateSafe(in ContactPoint contact) => place(contact.Position, contact.Normal);

    /// <summary>
    /// The result tells whether the component is present, not whether anything was drawn: with an
    /// empty template it is still true.
    /// </summary>
    static bool place(Vector3 point, Vector3 normal)
    {
        if (!Singleton) return false;
        // The copy is switched on explicitly, so an inactive template works too.
        if (Singleton.template) Singleton.template.Object.Clone(point, Maths.LookRotation(normal)).SetActive(true);
        return true;
    }
}

public class AssetRef_BulletImpactEffectDefault : BulletImpactEffect<AssetRef_BulletImpactEffectDefault>;
public class AssetRef_BulletImpactEffectGlass : BulletImpactEffect<AssetRef_BulletImpactEffectGlass>;
public class AssetRef_BulletImpactEffectMetal : BulletImpactEffect<AssetRef_BulletImpactEffectMetal>;
public class AssetRef_BulletImpactEffectWood : BulletImpactEffect<AssetRef_BulletImpactEffectWood>;

/// <summary>The marks that blows leave.</summary>
public static class AssetRef_BulletImpact
{
    /// <summary>
    /// With both components present only metal is shown, with metal absent wood takes its place,
    /// and with neither nothing happens. A metal component without a template still counts as
    /// present and keeps wood from being tried.
    /// </summary>
    public static void instantiateMetalOrWood(in Hit hit)
    {
        if (!AssetRef_BulletImpactEffectMetal.instantiateSafe(hit)) AssetRef_BulletImpactEffectWood.instantiateSafe(hit);
    }

    public static void instantiateWoodOrMetal(in Hit hit)
    {
        if (!AssetRef_BulletImpactEffectWood.instantiateSafe(hit)) AssetRef_BulletImpactEffectMetal.instantiateSafe(hit);
    }

    /// <summary>
    /// The result is dropped: without the component there is no mark and no substitute.
    /// </summary>
    public static void instantiateDefault(in Hit hit) => AssetRef_BulletImpactEffectDefault.instantiateSafe(hit);
    public static void instantiateGlass(in Hit hit) => AssetRef_BulletImpactEffectGlass.instantiateSafe(hit);
}

/// <summary>What broken props throw about.</summary>
public abstract class DebrisEmitterRef<T> : Published<T> where T : DebrisEmitterRef<T>
{
    public SceneObject refObj;

    /// <summary>
    /// The shared object, not a copy: a change made to it would show in whatever is cloned from it
    /// later.
    /// </summary>
    public static SceneObject getRefSafe() => Singleton ? Singleton.refObj : null;
}

public class AssetRef_WoodDebrisEmitter : DebrisEmitterRef<AssetRef_WoodDebrisEmitter>;
public class AssetRef_MetalDebrisEmitter : DebrisEmitterRef<AssetRef_MetalDebrisEmitter>;
public class AssetRef_RockDebrisEmitter : DebrisEmitterRef<AssetRef_RockDebrisEmitter>;

public class AssetRefGlassDebrisEmitter : Published<AssetRefGlassDebrisEmitter>;

public class AssetRef_ArrowMesh : Published<AssetRef_ArrowMesh>
{
    public SceneObject pfb;

    /// <summary>
    /// A new copy at each call, or null if the component or its pfb is missing. Unlike the impact
    /// effects, it is not switched on here.
    /// </summary>
    public static SceneObject safeInstantiate() => Singleton && Singleton.pfb ? Singleton.pfb.Clone() : null;
}

public class AssetRef_BombExplosionLight : Published<AssetRef_BombExplosionLight>
{
    public SceneObject pfb;

    public static SceneObject getPFBSafe() => Singleton ? Singleton.pfb : null;
}

/// <summary>A template of which somebody wants a copy of his own.</summary>
public abstract class TemplateRef<T, TTemplate> : Published<T> where T : TemplateRef<T, TTemplate> where TTemplate : Component
{
    /// <summary>
    /// Lets each subclass keep its own field name, such as ps or myRef, while the base does the
    /// null checks.
    /// </summary>
    protected abstract TTemplate Template { get; }

    public static TTemplate getTemplateSafe() => Singleton ? Singleton.Template : null;

    /// <summary>
    /// Null if the component is absent or its field is empty; otherwise the caller gets a copy that
    /// he may change freely.
    /// </summary>
    public static TTemplate getInstanceSafe()
    {
        var template = getTemplateSafe();
        return template ? template.Clone() : null;
    }
}

public class AssetRef_CarFire : TemplateRef<AssetRef_CarFire, ParticleSystem>
{
    public ParticleSystem ps;
    protected override ParticleSystem Template => ps;
}

public class AssetRef_CarSmoke : TemplateRef<AssetRef_CarSmoke, ParticleSystem>
{
    public ParticleSystem ps;
    protected override ParticleSystem Template => ps;
}

public class AssetRef_Canvas3DArrow : TemplateRef<AssetRef_Canvas3DArrow, Arrow3DCanvas>
{
    public Arrow3DCanvas myRef;
    protected override Arrow3DCanvas Template => myRef;

    /// <summary>
    /// The same shared template under another name; for a copy, call getInstanceSafe.
    /// </summary>
    public static Arrow3DCanvas getRefSafe() => getTemplateSafe();
}

public class AssetRef_Canvas3DIcon : TemplateRef<AssetRef_Canvas3DIcon, Icon3DCanvas>
{
    public Icon3DCanvas myRef;
    protected override Icon3DCanvas Template => myRef;

    public static Icon3DCanvas getRefSafe() => getTemplateSafe();
}

public abstract class GlassMaterialRef<T> : Published<T> where T : GlassMaterialRef<T>
{
    public Material mat;

    public static Material getGlassMatSafe() => Singleton ? Singleton.mat : null;

    /// <summary>
    /// Without the component the renderer keeps the material it has. Otherwise it shares mat with
    /// the other renderers treated so, and a change to mat shows on them all.
    /// </summary>
    public static void applyMatTo(MeshRenderer renderer)
    {
        if (Singleton) renderer.SharedMaterial = Singleton.mat;
    }
}

public class AssetRef_GlassMat : GlassMaterialRef<AssetRef_GlassMat>;
public class AssetRef_GlassMatDam : GlassMaterialRef<AssetRef_GlassMatDam>;

public class AssetRef_MobilePhone : Published<AssetRef_MobilePhone>
{
    public Weapon mobilePhoneRef;

    public static Weapon getMobilePhoneWeaponSafe() => Singleton ? Singleton.mobilePhoneRef : null;
}
