using static Pellan.Game.ClassAccessor<Pellan.Engine.MeshRenderer>;

namespace Pellan.Game;

/// <summary>The one property of a renderer: a material that it shares with nobody.</summary>
public static class MeshRendererAccessors
{
    public static readonly ClassAccessorManager<MeshRenderer> api = new(
    [
        Value("material", x => ScriptValue.from(x.OwnMaterial),
            (x, value) => { if (value.getMaterial()) x.OwnMaterial = value.getMaterial(); }),
    ]);
}
