namespace Pellan.Game;

/// <summary>The kinds of component that scripts may name: all of the game's own, and a few of the engine's.</summary>
public static class GetTypeHelper
{
    static readonly Type[] ofTheEngine =
    [
        typeof(Collider), typeof(BoxCollider), typeof(SphereCollider), typeof(CapsuleCollider), typeof(MeshCollider),
        typeof(Renderer), typeof(MeshRenderer), typeof(SkinnedRenderer), typeof(ParticleSystem),
        typeof(Light), typeof(Camera), typeof(AudioSource), typeof(Animator),
        typeof(Image), typeof(RawImage), typeof(Text), typeof(Button), typeof(DropDown), typeof(LayoutElement),
    ];

    static readonly Dictionary<string, Type> byName = makeTable();

    /// <summary>Null for every other name. Classes such as TriggerBase stand for all that derive from them.</summary>
    public static Type GetType(string name) =>
        byName.GetValueOrDefault(name) ?? (ComponentTypes.Find(name) is { } known && isOwn(known) ? known : null);

    public static bool isOwn(Type type) => type.Assembly != typeof(Component).Assembly;

    static Dictionary<string, Type> makeTable()
    {
        var own = typeof(GetTypeHelper).Assembly.GetExportedTypes().Where(x => x.IsSubclassOf(typeof(Component)) && !x.IsGenericType);
        var table = new Dictionary<string, Type> { ["Rigidbody"] = typeof(Body), ["GridLayoutGroup"] = typeof(GridLayout) };
        foreach (var type in ofTheEngine.Concat(own)) table[type.Name] = type;
        return table;
    }
}
