using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The player in the animals' arena: a block animal with a camera that circles it. Nothing hurts him; he can only fall.
/// He also counts down to the next match.
/// </summary>
public class PlayerAnimalController : PlayerInputListener
{
    const float OrbitSpeed = 3;                             // times the player's sensitivity
    const float Falling = -0.5f, LowestEye = 1;              // heights; the floor is at 0
    const float Countdown = 3, CountdownEnds = 0.25f, TextTime = 20;

    public static new PlayerAnimalController Singleton;
    public static bool bFallenOut;
    /// <summary>Seconds until the countdown begins, and those left of it. Below 0 neither runs.</summary>
    public static float nextMatchCountdownPreDelay = -1, nextMatchCountdown = -1;

    public Camera cam;
    /// <summary>Metres from the animal to the camera.</summary>
    public float useRad = 3;

    [NotStored] public AnimalMovement am;
    /// <summary>Where the camera stands, seen from the animal, in degrees.</summary>
    [NotStored] public float camPitch, camYaw;

    int priVal = -1;

    public override void OnCreate()
    {
        base.OnCreate();
        (nextMatchCountdownPreDelay, nextMatchCountdown, bFallenOut) = (-1, -1, false);
        am = Add<AnimalMovement>();
        Singleton = this;
    }

    public override void OnFrame()
    {
        var look = takeLookInput();
        if (PauseState.bPaused) bJumpOnceFlag = bSprintHeld = false;
        if (PauseState.bPaused || MapDef.isPlayerUnplacedSafe()) return;        // there is no floor yet
        countDown();
        bool jumps = bJumpOnceFlag;
        bJumpOnceFlag = false;
        if (!bIsAlive) return;
        look *= Settings.getSens() * OrbitSpeed;
        (camPitch, camYaw) = (camPitch - look.Y, camYaw + look.X);
        var (forwardMove, sideMove) = readMoveInput();
        var (sin, cos) = MathF.SinCos((camYaw + 180) * Maths.Radians);
        var forward = new Vector3(sin, 0, cos);
        am.runMovement(forwardMove, sideMove, jumps, forward, Vector3.Cross(forward, Vector3.UnitY));
        placeCamera();
        if (am.bHasMove) Object.Forward = am.md;
    }

    public void respawnPlayer(Vector3 sp)
    {
        (Object.Position, bFallenOut) = (sp, false);
        am.setModel(AnimalViewer.getSelectedAnimal());
        (camPitch, camYaw) = (45, 180);
    }

    public static void setupNextMatchCountdown(float preDelay) => (nextMatchCountdownPreDelay, nextMatchCountdown) = (preDelay, -1);

    void countDown()
    {
        if (nextMatchCountdownPreDelay > 0 && (nextMatchCountdownPreDelay -= Time.Delta) <= 0)
            (nextMatchCountdownPreDelay, nextMatchCountdown, priVal) = (-1, Countdown, -1);
        if (nextMatchCountdown < 0) return;
        nextMatchCountdown -= Time.Delta;
        int left = nextMatchCountdown <= CountdownEnds ? 0 : (int)MathF.Ceiling(nextMatchCountdown);
        if (left == priVal) return;
        priVal = left;
        UICanvasMobile.setCenterTextSafe($"NEXT GAME IN {left}...", TextTime);
        if (left == 0) MapDef.restartCurrentScene();
    }

    /// <summary>To the right and up. Taken in a pause too, or it would turn the view afterwards.</summary>
    static Vector2 takeLookInput()
    {
        if (Input.IsPhone)
        {
            // A joystick turns as long as it is held. A swipe is told once for each step, and counts no more often.
            float steps = Settings.CACHED_InputModeAim != 0 ? Time.Delta / Time.Step : MathF.Min(1, Time.Delta / Time.Step);
            return UICanvasMobile.Singleton ? UICanvasMobile.Singleton.getLookInput() * steps : default;
        }
        var moved = Input.TakeMovement() * DegreesPerPixel;
        return KeyBinding.Silenced ? Vector2.Zero : moved;
    }

    /// <summary>It stays above the floor. When he falls through, it leans over the hole and looks after him.</summary>
    void placeCamera()
    {
        var place = Object.Position;
        if (place.Y < MapDef_Kestrove.OUTSIDE_AREA_LEVEL) fallOut();
        var (sin, cos) = MathF.SinCos(camYaw * Maths.Radians);
        var arm = new Vector3(sin, MathF.Sin(camPitch * Maths.Radians), cos).Normalized() * useRad;
        float fallen = MathF.Max(0, Falling - place.Y), reach = 1 / (1 + 2 * fallen);
        cam.Object.Position = new(place.X + arm.X * reach, MathF.Max(place.Y + fallen + arm.Y, LowestEye), place.Z + arm.Z * reach);
        cam.Object.LookAt(place);
    }

    static void fallOut()
    {
        if (!bFallenOut && MapDef_Kestrove.Singleton && !MapDef_Kestrove.Singleton.bWon)
        {
            UICanvasMobile.setCenterTextSafe("YOU HAVE FALLEN DOWN!", TextTime);
            setupNextMatchCountdown(3);
        }
        bFallenOut = true;
    }
}
