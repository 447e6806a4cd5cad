/*
 * Writes his state to the log on demand: his behaviours, his weapon and his navigation agent, with
 * switches for the sight messages and a drawing made by the top behaviour.
 */
namespace Pellan.Game;

// What a developer can ask of him.
public partial class VxThirdPersonAI
{
    [EditorAction] public void EnableThisAISightDebugPrint() => setDebugSightPrint(true);
    [EditorAction] public void DisableThisAISightDebugPrint() => setDebugSightPrint(false);
    [EditorAction] public void PrintGlobalAIStats() => printGlobalAIStats();

    [EditorAction] public void PrintWeaponName() =>
        Log.Info(hasWeapon() ? $"{Name} weapon is {getWeapon().Name} with itemtype {getWeapon().itemType}" : $"{Name} has no weapon");

    [EditorAction] public void PrintAllBehsNames()
    {
        Log.Info($"[{Name}] has {behs.Count} behs");
        for (int i = 0; i < behs.Count; i++) Log.Info($"Beh [{i}] is {behs[i]}");
    }

    [EditorAction] public void PrintTopBehName() =>
        Log.Info(behs.Count > 0 ? $"{Name} Top beh is {getTopBeh()}" : $"{Name} has no behaviours");

    [EditorAction] public void PrintTopBehNameAndPauseGame() => PrintTopBehName();

    [EditorAction] public void PrintIsOnNavmesh() =>
        Log.Info(nma ? $"{Name}: on the navigation mesh {nma.OnMesh}, agent enabled {nma.Enabled}" : $"{Name} has no navigation agent");

    /// <summary>
    /// This needs a navigation agent; PrintIsOnNavmesh tells whether he has one.
    /// </summary>
    [EditorAction] public void PrintPathPending() => Log.Info($"{Name}: path pending {nma.PathPending}, status {nma.PathStatus}");

    [EditorAction] public void DebugDrawLinesTopBeh()
    {
        // An empty stack has no behaviour that could draw, so the log says that instead.
        if (behs.Count > 0) getTopBeh().debugDrawOnce();
        else PrintTopBehName();
    }
}
