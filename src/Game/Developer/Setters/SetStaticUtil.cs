namespace Pellan.Game;

/// <summary>Marks all that is drawn below it as static, but for what moves.</summary>
public class SetStaticUtil : Component
{
    [EditorAction]
    public void SetStaticFlags()
    {
        foreach (var shown in Object.GetAllBelow<MeshRenderer>(inactive: false))
        {
            bool swings = shown.Get<CryptPendulum>();
            shown.Object.IsStatic = !swings && !shown.Get<Mover>();
            if (!swings) continue;
            foreach (var part in shown.Object.GetAllBelow<MeshRenderer>(inactive: false)) part.CastsShadow = false;
        }
    }
}
