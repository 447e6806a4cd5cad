/*
 * Plants countdown bombs and runs the game until they go off. plant makes the player the owner, so
 * kills count for him. One test watches the blasts and their victims, the other the clock on
 * screen and the end of the match.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class BombTests : MatchTest
{
    static T plant<T>(Vector3 at, float seconds) where T : SimpleBombCountdown, new()
    {
        var bomb = new SceneObject("Bomb") { Position = at }.Add<T>();
        (bomb.remSeconds, bomb.owner) = (seconds, player);
        return bomb;
    }

    [Theory]
    [InlineData(true, 7)]
    [InlineData(false, 0)]
    public void A_charge_bursts_seven_times_if_the_game_has_a_blast_and_goes_away_either_way(bool hasBlast, int blasts)
    {
        begin(GameMode.CustomScriptableMode);
        // Without this asset the bomb still disappears, but nothing explodes and nobody is hurt.
        if (!hasBlast) DestroyNow(AssetRef_BombExplosionLight.Singleton);
        var (near, far) = (soldier(new(3, 0, 10)), soldier(new(12, 0, 10)));
        int before = ExplosionHelper.explosionCounter;
        var bomb = plant<SimpleBombCountdown>(new(0, 0.2f, 10), 5);
        wait(3.9f);
        Assert.False(bomb.bExploded);
        until(() => !bomb, 6);
        // The soldier 3 m away dies only if there is a blast; the one at 12 m survives either way.
        Assert.Equal((blasts, !hasBlast, true), (ExplosionHelper.explosionCounter - before, near.bIsAlive, far.bIsAlive));
        Assert.Equal((hasBlast ? 1 : 0, BombFinishMode.NotSet), (player.kills, map.bombFinishIssued));
    }

    [Fact]
    public void The_bomb_on_the_site_shows_its_seconds_and_ends_the_game()
    {
        begin(GameMode.BombDisarm, AI_Team.Attackers);
        var bomb = plant<GlobalBombCountdown>(new(25, 0.2f, 5), 62);
        List<string> shown = [];
        until(() =>
        {
            shown.AddUnique(UIUnderTopBarDisplay.Singleton.txt.Value);
            // Skips most of the minute. The clock rounds down, so 2.5 s shows as 0:02 right after
            // 0:59.
            if (shown.Contains("0:59")) bomb.remSeconds = Math.Min(bomb.remSeconds, 2.5f);
            return bomb.bExploded;
        }, 10);
        Assert.Equal(["1:01", "1:00", "0:59", "0:02", "0:01", "BOOM!"], shown[1..]);
        Assert.Equal("Target blown up! Good job!", question);
    }
}
