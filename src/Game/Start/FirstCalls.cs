using System.Reflection;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>
/// A method is compiled when it is first called, and a first fight calls hundreds that nobody has called before: single frames would take
/// several times as long. So a thread of its own compiles what fights need while the menu shows.
/// </summary>
static class FirstCalls
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>With all that is derived from them or lies within them.</summary>
    static readonly Type[] fighting =
    [
        typeof(AITargetBase), typeof(VxBehaviourBase), typeof(VxThirdPersonBase), typeof(AimingBody), typeof(VxRagdoll), typeof(Footing),
        typeof(Weapon), typeof(WeaponShared), typeof(GunHandling), typeof(BulletScript), typeof(RayMeshFast),
        typeof(Decal), typeof(DecalBatch),
    ];

    public static void Begin() => new Thread(PrepareAll) { IsBackground = true, Name = nameof(FirstCalls) }.Start();

    static void PrepareAll()
    {
        foreach (var type in Physics.Code.Concat(typeof(FirstCalls).Assembly.GetTypes().Where(IsFighting)))
            if (!type.ContainsGenericParameters)
                foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
                    if (!method.IsAbstract && !method.ContainsGenericParameters) Prepare(method);
    }

    /// <summary>What cannot be compiled ahead, on this system or on any, waits for its first call.</summary>
    static void Prepare(MethodBase method)
    {
        try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
        catch (Exception) { }
    }

    static bool IsFighting(Type type) => Array.Exists(fighting, x => x.IsAssignableFrom(type.DeclaringType ?? type));
}
