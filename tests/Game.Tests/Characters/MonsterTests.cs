/*
 * Sets spider-like monsters on the player and checks how they hunt, bite, pause, fall and die. The
 * helper monster clones a template and wakes it facing the player's side of the field; the tests
 * then run the game and read the monster's flags, clip and health or the player's health. A bite
 * costs the player 10, and several tests tell from that how many have landed.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class MonsterTests : SoldierTest
{
    /// <summary>
    /// The clone is switched on only after it is placed, and a yaw of 180 makes it look towards
    /// lower z.
    /// </summary>
    static AIMonster monster(string template, Vector3 at)
    {
        var o = Templates.Get(template).Clone(at, Maths.Euler(0, 180, 0));
        o.SetActive(true);
        return o.Get<AIMonster>();
    }

    [Theory, InlineData("Monster"), InlineData("Monster_Queen")]
    public void It_runs_up_bites_once_a_clip_and_follows_when_he_steps_away(string template)
    {
        openField();
        var spider = monster(template, new(3, 0, 12));
        until(() => spider.bDoingAttack, 6);
        int health = player.curHealth;
        wait(3);                                        // a clip lasts 1.1 or 1.2 s
        // In 3 s two clips end and a third is well under way, which makes three bites of 10;
        // damage on each frame would cost far more.
        Assert.Equal(health - 30, player.curHealth);

        putPlayer(new(-15, 0, 0));
        wait(2);
        Assert.Equal(("Run", false, ClipEnd.Loop), (spider.curAnim, spider.bDoingAttack, spider.an["Run"].End));
        until(() => player.curHealth < health - 30, 6);
    }

    [Theory]
    [InlineData(45, true)]
    [InlineData(75, false)]
    public void It_notices_only_whom_it_has_in_view(float turned, bool comes)
    {
        openField($"- {{template: Monster, active: true, position: [0, 0, 12], rotation: [0, {180 + turned}, 0], "
                  + "set: {AIMonster.fov: 120}}");
        wait(2);
        Assert.Equal(comes, World.First<AIMonster>().Object.Position.Z < 10);
    }

    [Fact]
    public void In_a_pause_it_neither_comes_nearer_nor_bites()
    {
        openField();
        var spider = monster("Monster", new(0, 0, 12));
        wait(1);
        float nearest = waitInPause();
        // It had a second to set off; the further 4 s of the pause must not have brought it to the
        // player.
        Assert.InRange(nearest, 4, 10);
        until(() => spider.bDoingAttack, 4);
        int health = player.curHealth;
        waitInPause();
        Assert.InRange(player.curHealth, health - 10, health);          // of the bite that had begun
        // A second bite is needed to get below health - 10, which shows that the hunt goes on
        // after the pause.
        until(() => player.curHealth < health - 10, 4);

        float waitInPause()
        {
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.GoToMenu, "?", null);
            wait(4);
            MessageBoxYesNoAd.Singleton.onClickedNo();
            return spider.Object.Position.Z;
        }
    }

    [Fact]
    public void Only_bullets_kill_it_and_only_below_no_health()
    {
        openField();
        var spider = monster("Monster", new(0, 0, 20));
        wait(1.5f);
        // The explosion takes nothing, and a bullet of 10 brings health to exactly 0, at which it
        // still lives: death needs a value below 0.
        spider.applyDamage(500, spider.Object, player, DamageType.Explosion);
        spider.onBulletHit(player, spider.Object, null, 10);
        Assert.Equal((true, 0), (spider.bIsAlive, spider.health));

        Assert.True(new TestPlayer().Shoot(spider.Object, () => !spider.bIsAlive, 5));
        var (fell, health) = (spider.Object.Position, spider.health);
        // Cleared because the shots that killed it may have added to it; the next hit must count 7
        // here and leave health alone.
        spider.damageAppliedToDeadBody = 0;
        spider.onBulletHit(player, spider.Object, null, 7);
        Assert.Equal((7, health, true), (spider.damageAppliedToDeadBody, spider.health, spider.Get<Collider>().Enabled));
        wait(2);
        // The body stays where it fell, but its collider, still on just after death, is off by
        // now.
        Assert.Equal(("Death", fell, false), (spider.curAnim, spider.Object.Position, spider.Get<Collider>().Enabled));
    }

    [Fact]
    public void Every_blow_hurts_one_that_survived_the_first()
    {
        openField();
        var queen = monster("Monster_Queen", new(0, 0, 2.5f));
        player.addItem(ItemType.WP_FireAxe, 1);
        player.activateWeapon(ItemType.WP_FireAxe);
        player.setAutoAimMode(AutoAimMode.Forced);
        for (int blow = 1; blow <= 2; blow++)
        {
            wait(2);
            PlayerInputListener.bFireOnceFlag = true;
            // The counter must reach 1 and then 2, so a second blow that passes through her is
            // noticed.
            until(() => player.stat_meleeHitsGiven == blow, 2);
        }
        Assert.True(queen.health <= 170);
    }

    [Fact]
    public void Dropped_from_above_it_lands_before_it_hunts()
    {
        openField();
        var spider = monster("Monster", new(0, 4, 8));
        spider.setupFallFromAbove();
        // The alarm comes while it is in the air; it must still land below its starting point
        // before it goes for the player.
        spider.alertAboutPlayer();
        until(() => !spider.bFallingFromAbove, 4);
        Assert.True(isAt(spider, new(0, 0, 8), 0.2f));
        until(() => spider.bDoingAttack, 4);
    }

    [Fact]
    public void One_that_is_shot_while_it_falls_dies_on_the_floor()
    {
        openField();
        var spider = monster("Monster", new(0, 4, 8));
        spider.setupFallFromAbove();
        // More than the 10 that take a Monster to zero health, so it dies in the air, and its body
        // must still come down.
        spider.onBulletHit(player, spider.Object, null, 25);
        wait(4);
        Assert.True(isAt(spider, new(0, 0, 8), 0.2f), $"it is at {spider.Object.Position}");
    }
}
