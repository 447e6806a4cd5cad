/*
 * Holds an Update that returns at once and changes nothing.
 */
namespace Pellan.Engine;

static partial class Particles
{
    public static void Update() { }
}
