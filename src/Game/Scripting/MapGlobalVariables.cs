namespace Pellan.Game;

/// <summary>Script variables that last until the scene changes. Two of them are also kept as switches.</summary>
public sealed class MapGlobalVariables : GlobalVariables
{
    /// <summary>Keeps the store as long as its scene.</summary>
    sealed class Holder : Component
    {
        public readonly MapGlobalVariables store = new();
    }

    static Holder prv_singleton;

    public bool bDisableFriendlyFire_WithinSelfTeam { get; private set; }
    public bool bDisableFriendlyFire_ForFriendlyTeam { get; private set; }

    public static MapGlobalVariables Singleton
    {
        get
        {
            if (!prv_singleton) prv_singleton = new SceneObject("SVMGlobalMapVariables_RemovedOnSceneChange").Add<Holder>();
            return prv_singleton.store;
        }
    }

    public override void setVariable(string name, ScriptValue value)
    {
        base.setVariable(name, value);
        bool on = value?.isTrue() ?? false;
        if (isName(nameof(bDisableFriendlyFire_WithinSelfTeam))) bDisableFriendlyFire_WithinSelfTeam = on;
        if (isName(nameof(bDisableFriendlyFire_ForFriendlyTeam))) bDisableFriendlyFire_ForFriendlyTeam = on;

        bool isName(string known) => name.Equals(known, StringComparison.OrdinalIgnoreCase);
    }
}
