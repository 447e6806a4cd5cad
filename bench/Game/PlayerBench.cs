/*
 * Calls the player's physics step directly, a thousand times a run, so that the rest of a frame
 * stays out of the figures. The enemies are in the list of targets only while their own entry
 * runs, which keeps "alone" comparable. The usable things stay in the scene once made, so their
 * contest comes last.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>
/// The player's own work in a physics step: alone, among a hundred enemies that he could aim at, and among two thousand usable things.
/// </summary>
public static class PlayerBench
{
    const int Steps = 1000;

    public class Enemy : AITargetBaseExt
    {
        public override bool canBeAutoAimTarget() => true;
    }

    public static void Run()
    {
        Loop.Start("Map_Training");
        while (!MapDef.bGameReady || !MessageBoxYesNoAd.isVisible()) Loop.Frame(0.02);
        MessageBoxYesNoAd.Singleton.onClickedNo();
        Loop.Frame(0.02);
        Settings.CACHED_AutoAim = 1;
        Input.Post(InputEvent.Down("W"));
        var player = MovementControllerTarnwick.Singleton;
        var enemies = Enumerable.Range(0, 100).Select(Make<Enemy>).ToList();
        foreach (var enemy in enemies) enemy.team = AI_Team.Zombies;
        Loop.Frame(0.02);
        foreach (var enemy in enemies) AITargetBase.ai_targets.Remove(enemy);

        void step()
        {
            for (int i = 0; i < Steps; i++) player.OnPhysicsStep();
        }
        Contest.Run($"{Steps} steps of the player", ("alone", step), ("100 enemies", () =>
        {
            AITargetBase.ai_targets.AddRange(enemies);
            step();
            // Removes the enemies from the tail, where they were just added; this relies on the
            // steps not changing the list.
            AITargetBase.ai_targets.RemoveRange(AITargetBase.ai_targets.Count - enemies.Count, enemies.Count);
        }));
        for (int i = 0; i < 2000; i++) Make<TriggerUse>(i);
        Contest.Run($"{Steps} steps of the player", ("2,000 usable things", step));
    }

    /// <summary>
    /// Spreads the objects on a circle of radius 40 around (-50, 10), with i as an angle in
    /// radians.
    /// </summary>
    static T Make<T>(int i) where T : Component, new() =>
        new SceneObject("Other") { Position = new(-50 + 40 * MathF.Sin(i), 1.5f, 10 + 40 * MathF.Cos(i)) }.Add<T>();
}
