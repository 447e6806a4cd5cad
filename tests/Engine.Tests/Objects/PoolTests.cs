/*
 * Checks that a copy given back twice is handed out once, and that a destroyed copy, whether given
 * back before or after its end, is not handed out again.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class PoolTests : GameTest
{
    [Fact]
    public void NoCopyIsHandedOutTwiceOrAfterItWasDestroyed()
    {
        var (template, pool) = (new SceneObject("Stone"), new ObjectPool(new SceneObject("Heap")));
        SceneObject Take() => pool.Take(template, Vector3.One, Quaternion.Identity);
        var first = Take();
        pool.GiveBack(first);
        pool.GiveBack(first);
        Assert.Same(first, Take());
        Assert.NotSame(first, Take());

        pool.GiveBack(first);
        DestroyNow(first);
        pool.GiveBack(first);
        Assert.True(Take());
    }
}
