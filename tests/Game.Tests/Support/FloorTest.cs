/*
 * Sets up the player on an empty floor before each test, using the game's own scenes for the
 * player, the base game and the items. The constructor leaves him respawned, unturned and with two
 * seconds of frames behind him. Tests then press buttons on him directly or put boxes with
 * components in his way.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The player on a bare floor at the origin, looking along z, with a pistol in his hands.</summary>
public abstract class FloorTest : GameTest
{
    protected readonly MovementControllerTarnwick player;

    protected FloorTest()
    {
        // The floor is 1 high and centred at -0.5, so its top lies at y = 0.
        SceneFiles.Add("Range", """
            objects:
            - name: Floor
              position: [0, -0.5, 0]
              scale: [200, 1, 200]
              static: true
              components: [{MeshRenderer: {mesh: Cube, materials: Plaster}}, BoxCollider]
            """);
        Scenes.Load("Range");
        Scenes.Add("Module_Player");
        Scenes.Add("BaseGame");
        Scenes.Add("Module_ItemDefs_Pellan");
        Frames(2);
        // These flags are static and would otherwise carry a button press over from an earlier
        // test.
        PlayerInputListener.bFireHeld = PlayerInputListener.bAim = false;
        PlayerInputListener.bGrenadeOnceFlag = PlayerInputListener.bReloadOnceFlag = false;
        player = MovementControllerTarnwick.Singleton;
        player.respawnPlayer();
        player.rotation = Vector2.Zero;
        Frames(100);
    }

    protected void press(ButtonAction button, float seconds = 0.02f)
    {
        player.onKeyDown(button);
        // A frame lasts 0.02 seconds, so the default holds the button for one frame and 0.5 for
        // 25.
        Frames((int)MathF.Round(seconds * 50));
        player.onKeyUp(button);
    }

    /// <summary>A box with a component.</summary>
    protected static T put<T>(Vector3 at, Vector3 size) where T : Component, new()
    {
        var o = new SceneObject(typeof(T).Name) { Position = at };
        o.Add<BoxCollider>().Size = size;
        return o.Add<T>();
    }
}
