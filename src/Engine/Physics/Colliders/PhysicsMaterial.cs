using Jitter2.Dynamics;

namespace Pellan.Engine;

/// <summary>How a surface rubs and bounces. Its name also tells what the thing is made of. All stand in content/physics.yaml.</summary>
public sealed class PhysicsMaterial : EngineObject
{
    const float UsualFriction = 0.6f;

    static Dictionary<string, PhysicsMaterial> all;

    public float Friction = UsualFriction;
    /// <summary>0 to 1: the share of the speed that comes back.</summary>
    public float Bounce;

    internal static PhysicsMaterial Find(string name)
    {
        all ??= ReadAll();
        return all.GetValueOrDefault(name);
    }

    /// <summary>Two surfaces have just met: they rub like the middle of both, if both rub at all, and bounce like the livelier one.</summary>
    internal static void Meet(Arbiter arbiter)
    {
        ref var contact = ref arbiter.Handle.Data;
        PhysicsMaterial a = Physics.OwnerOf(contact.Key.Key1).Material, b = Physics.OwnerOf(contact.Key.Key2).Material;
        float first = a ? a.Friction : UsualFriction, second = b ? b.Friction : UsualFriction;
        contact.Friction = first == 0 || second == 0 ? 0 : (first + second) / 2;
        contact.Restitution = Math.Max(a ? a.Bounce : 0, b ? b.Bounce : 0);
    }

    static Dictionary<string, PhysicsMaterial> ReadAll()
    {
        var found = new Dictionary<string, PhysicsMaterial>();
        if (DataNode.Load(Content.Find("", "physics")) is not { Fields: { } materials }) return found;
        foreach (var (name, values) in materials)
        {
            var material = new PhysicsMaterial { Name = name };
            ValueReader.Fill(material, values, null);
            found[name] = material;
        }
        return found;
    }
}
