/*
 * Feeds the script host with scripts that would run, allocate or multiply without end, and checks
 * that the game stays within bounds. Scripts start through Scripts.Start, a few frames pass, and
 * then the counts of objects, bodies, colliders, bytes and log lines are compared with fixed
 * limits. Where a limit is announced, its message is looked for in the log as well.
 */
namespace Pellan.Game.Tests;

/// <summary>No script keeps a frame from ending or fills the log.</summary>
public class ScriptLimitTests : GameTest
{
    /// <summary>
    /// Each case grows in its own way: handlers that call Main again, failing handlers that fill
    /// the log, streams, objects and copies.
    /// </summary>
    [Theory]
    [InlineData("addGenericEventHandler('e', 'Main'); postGenericEvent('e');")]
    [InlineData("addGenericEventHandler('e', 'Main'); processGenericEventNow('e');")]
    [InlineData("for (i = 0; i < 400; i += 1) { addGenericEventHandler('e', 'Missing'); } while (1) { postGenericEvent('e'); }")]
    [InlineData("startThread('Main'); delay_s(nope);")]
    [InlineData("startThread('Main'); while (1) { setMapGlobal(); }")]
    [InlineData("startThread('Main'); o = createSceneObject('o'); while (1) { o.layer = 99; }")]
    [InlineData("startThread('Main'); while (1) { s = createBinaryStream(); seek(s, 16000000); writeByte(s, 1); }")]
    [InlineData("startThread('Main'); while (1) { createSceneObject('o'); }")]
    [InlineData("createSceneObject('o'); while (1) { findTemplateByNameAndInstantiate('o'); }")]
    public void A_frame_has_its_end(string statements)
    {
        Scripts.Start(statements);
        // The counts are taken here so that what the field and the start have cost is left out.
        var (objects, bytes) = (World.ObjectCount, GC.GetAllocatedBytesForCurrentThread());
        Frames(3);
        Assert.InRange(log.Count, 0, 3000);
        Assert.InRange(World.ObjectCount - objects, 0, 20_000);
        // The counter includes memory already given back, so short-lived garbage counts too. The
        // bound is about 157 million bytes; ten streams written at position 16,000,000 would pass
        // it if each held its whole length.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - bytes, 0, 150 << 20);
    }

    /// <summary>Made in one place and moved apart at once they are as free as any.</summary>
    [Theory]
    [InlineData("makeVec3(0, 5, 0)", 200, 200)]
    [InlineData("makeVec3(0, 5, 0)", 30, 0)]
    [InlineData("makeVec3(i * 2, 5, 0)", 200, 0)]
    [InlineData("makeVec3(i * 2, 5, 0)", 200, 0, "setPosition(o, makeVec3(i * 3, 50, 0))")]
    [InlineData("makeVec3(i * 2, 5, 0)", 200, 200, "setPosition(o, makeVec3(0, 5, 0))")]
    [InlineData("makeVec3(i * 2, 5, 0)", 200, 200, "setScale(o, 500)")]
    public void Bodies_that_stand_in_too_many_others_do_not_move(string place, int count, int held, string later = "")
    {
        // With 200 cubes in one place each stands in 199 others and is held; with 30 each stands
        // in 29, which is still allowed. The pause lets the bodies be judged once before the
        // second loop moves or enlarges them, so they can also be held later.
        Scripts.Start($$"""
            all = makeArray();
            for (i = 0; i < {{count}}; i += 1) { o = createCube('Cube'); ensureHasRigidBody(o); setPosition(o, {{place}}); addToArray(all, o); }
            delay_s(0.1);
            for (i = 0; i < {{count}}; i += 1) { o = getArrayElement(all, i); {{later}}; }
            """);
        Frames(12);
        Assert.Equal((count, held), (World.All<Body>().Count, World.All<Body>().Count(x => x.Kinematic)));
        // However many bodies are held, the log says so once.
        Assert.Equal(held > 0 ? 1 : 0, log.Count(x => x.Contains("stand in more than 30 others")));
    }

    [Theory]
    [InlineData("createCube('Cube')", 200)]
    [InlineData("o = createCube('Cube'); setPosition(o, makeVec3(i * 2, 5, 0))", 300)]
    [InlineData("o = createCube('Cube'); destroySceneObject(o)", 0)]
    public void Of_the_things_made_in_one_place_only_so_many_are_solid(string statement, int solid)
    {
        Scripts.Start($"for (i = 0; i < 300; i += 1) {{ {statement}; }}");
        Frames(6);
        Assert.Equal(solid, World.All<Collider>().Count(x => x.Enabled));
        // Of 300 cubes in one place 200 stay solid, with one message; cubes set apart or destroyed
        // at once do not count against the place.
        Assert.Equal(solid == 200 ? 1 : 0, log.Count(x => x.Contains("in one place are solid")));
    }

    [Theory]
    [InlineData("a = makeArray(); while (1) { addToArray(a, 1); }", "an array may have 100000 elements")]
    [InlineData("i = 0; while (1) { i += 1; setMapGlobal('n' + i, 1); }", "10000 variables already")]
    [InlineData("i = 0; while (1) { i += 1; setGenericEventHandler('n' + i, 'Main'); }", "10000 events already")]
    [InlineData("o = createSceneObject('o'); while (1) { copy = instantiate(o); copy.parent = o; }", "ended: a copy may have 10000 objects")]
    [InlineData("o = createSceneObject('o'); while (1) { p = createSceneObject('o'); o.parent = p; o = p; }", "may stand 200 deep")]
    public void Nothing_grows_for_ever(string statements, string limit)
    {
        Scripts.Start(statements);
        // The scripts loop for ever and may need many frames to reach their limit, so this waits
        // for the message, but for 400 frames at most.
        for (int i = 0; i < 400 && !log.Exists(x => x.Contains(limit)); i++) Frames();
        Assert.Contains(log, x => x.Contains(limit));
    }
}
