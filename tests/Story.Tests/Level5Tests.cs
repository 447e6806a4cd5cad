/*
 * Plays level 5 once with Tomas covered until the lamp burns and once with him left to die,
 * reading his state from TestStory5.Tomas.
 */
using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Ridge.</summary>
public class Level5Tests : StoryTest
{
    static SceneObject Mast => World.Find("Mast");

    [Fact]
    public void Covered_from_the_ridge_Tomas_climbs_the_mast_and_lights_its_lamp()
    {
        Begin(5);
        PlayTo("Shoot the sentries");
        DieAndTryAgain();

        PlayTo("Hold the ridge");
        DieAndTryAgain();
        // Without this check a lamp that burned from the start would pass at the end.
        Assert.False(Mast.Child("Lamp").Active);
        PlayToTheEnd();

        Assert.True(Mast.Child("Lamp").Active);
        Assert.InRange(Vector3.Distance(TestStory5.Tomas.Object.Position, Mast.Child("Platform").Position), 0, 1.5f);
    }

    [Fact]
    public void Left_alone_Tomas_is_killed_and_the_level_is_lost()
    {
        Begin(5);
        PlayTo("Cover Tomas at the garden");
        TestStory5.Tomas.curHealth = 100;
        Tester.FightsBack = false;

        // Nobody shoots for him now, so he has to fall within 90 for there to be a loss to try
        // again from.
        Tester.WaitUntil(() => !TestStory5.Tomas.bIsAlive, 90);
        TryAgain();
    }
}
