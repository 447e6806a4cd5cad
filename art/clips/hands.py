"""Clips of the player's hands.  Each group of weapons has its own, which fit all weapons of the group."""
from dataclasses import replace
from functools import partial

from kit.figures.clips import ClipFile, from_keys, mix, sample
from kit.figures.hands import Hands, facing, left_grip, right_grip, standing
from kit.figures.mounts import AIM_TIME, ENERGY_TURN, WEAPON_MOUNTS, view_height
from kit.figures.skeleton import ARM, PALM, PLAYER_BONES, hand_turn, hold
from kit.maths import Quaternion, smoothstep, turn, xyzw
from kit.shapes import box, lathe, loft

# ---------------------------------------------------------------- how the hands hold things
PISTOL_GRIP = loft([((0, .035, -.002), .0155, .020), ((0, .008, -.010), .0150, .019), ((0, -.030, -.022), .0165, .021),
                    ((0, -.066, -.036), .0175, .023)], 8, squareness=2.8)
ON_TRIGGER = right_grip(PISTOL_GRIP).with_finger('Index', 8, 38, 74, 40).with_finger('Thumb', 60, -10, 0, 0)


# ---------------------------------------------------------------- what all groups do
def idle(stance):
    """Breathes once and ends as it began."""
    return from_keys([(0, stance), (.5, stance.moved(-.0010, .0022, 0).turned(.4, .1, -.3)),
                      (1, stance.moved(-.0016, .0004, 0).turned(.1, .3, -.4)),
                      (1.5, stance.moved(-.0006, -.0018, 0).turned(-.4, .1, -.1))], 2, loop=True)


def aim(stance, sights):
    """From the hip to the eye, where it stays.

    The gun camera's angle narrows meanwhile: the weapon moves away as fast, so that it grows evenly in the picture.
    """
    def hands(time):
        share = smoothstep(0, AIM_TIME, time)
        moving = mix((0, 1 - share, share, 0), (stance, stance, sights, sights))
        x, y, _ = moving.gun
        seen = (1 - share) * stance.gun[2] * view_height(0) + share * sights.gun[2] * view_height(AIM_TIME)
        return replace(moving, gun=(x, y, seen / view_height(time)), aiming=time / AIM_TIME).pose()

    return sample(hands, AIM_TIME)


def shot(stance, back, pitch):
    """The weapon jumps back and up, and is nearly there again when the next shot of a fast gun follows."""
    kicked = stance.moved(.002, back * .15, -back).turned(-pitch, pitch * .2, pitch * .5)

    def hands(time):
        kick = smoothstep(0, .03, time) - smoothstep(.03, .13, time)
        return mix((0, 1 - kick, kick, 0), (stance, stance, kicked, kicked)).pose()

    return sample(hands, .15)


def raised(stance, lowered):
    """Swings a little past its place."""
    past = stance.moved(0, .008, .004).turned(-3, 0, 0)
    return from_keys([(0, lowered), (.28, past), (.4, stance)], .4)


def lower(stance, lowered):
    return from_keys([(0, stance), (.25, lowered)], .25)


def gun_clips(group, stance, sights, carried, reload, back, pitch):
    lowered = stance.moved(.04, -.40, -.06).turned(38, -26, 12)
    return {group + '_Start': lambda: raised(stance, lowered), group + '_Idle': lambda: idle(stance),
            group + '_Run': lambda: idle(carried), group + '_Aim': lambda: aim(stance, sights),
            group + '_Primary': lambda: shot(stance, back, pitch), group + '_Reload': reload,
            group + '_Stop': lambda: lower(stance, lowered)}


def change_magazine(stance, tilted, magazine, away, pouch):
    """The magazine leaves the gun with the hand after 0.25 s and is back in after 2.05 s.

    magazine: the hand that holds it in the gun.  away: how it slides out.  pouch: where the hand fetches the next one.
    """
    out = magazine.moved(*away)
    near = magazine.opened(.45).moved(-.035, -.020, 0)
    fetch = magazine.moved(*pouch)
    return from_keys([
        (0, stance),
        (.14, replace(tilted, left=near)),
        (.23, replace(tilted, left=magazine)),
        (.28, replace(tilted.moved(0, .003, 0), left=magazine)),
        (.40, replace(tilted.moved(0, .006, 0).turned(-2, 0, -3), left=out)),
        (.75, replace(tilted.turned(2, 0, 2), left=fetch)),
        (1.25, replace(tilted.turned(0, 1, 0), left=fetch)),
        (1.75, replace(tilted.turned(-2, 0, -2), left=out)),
        (1.91, replace(tilted, left=magazine.moved(*(.25 * way for way in away)))),
        (2.02, replace(tilted.moved(0, .010, 0).turned(-3, 0, 2), left=magazine)),
        (2.08, replace(tilted.moved(0, .007, 0).turned(-1, 0, 1), left=magazine)),
        (2.15, replace(tilted.moved(0, .001, 0), left=near)),
        (2.30, stance),
    ], 2.3)


# ---------------------------------------------------------------- rifles
FORE_END = lathe([(.15, .029), (.40, .029)], 8, (0, .080, 0))
UNDER_BARREL = (left_grip(FORE_END, (0, .080, .265), (.86, .26, .44), (-.44, .10, .88), (.062, .054))
                .with_finger_at('L', 'Thumb', (-.046, .056, .303), (-.042, .083, .322), (-.034, .106, .335)))
RIFLE = Hands((.112, -.190, .350), facing(0, -3, 0), UNDER_BARREL, ON_TRIGGER)
RIFLE_AIMED = replace(RIFLE, gun=(0, -.152, .66), gun_turn=facing(), aiming=1)
RIFLE_CARRIED = RIFLE.moved(.035, -.060, .060).turned(-8, -48, 24)
MAGAZINE = (left_grip(box((.026, .14, .062), (0, -.070, .098)), (0, -.075, .098), (.45, .20, .87), (-.08, .97, -.20),
                      (.064, .041))
            .with_finger_at('L', 'Thumb', (-.033, -.033, .092), (-.0255, -.007, .108), (-.024, .016, .120)))


def rifle_reload():
    return change_magazine(RIFLE, RIFLE.moved(-.030, .075, .050).turned(-12, -17, -34), MAGAZINE, (-.01, -.10, .03),
                           (-.14, -.34, -.12))


# ---------------------------------------------------------------- energy guns
# Bulkier than rifles, and held a little lower.
ENERGY_GUN = RIFLE.moved(.008, -.008, .020)


def energy_gun_clips():
    """The game hangs these guns at an angle of their own: the mount turns back by as much."""
    back = turn(*WEAPON_MOUNTS['Bone49'].turn) @ turn(*ENERGY_TURN).inverted()

    def turned_back(make):
        poses = make()
        for pose in poses:
            x, y, z, w = pose.mounts[0].turn
            pose.mounts = [replace(pose.mounts[0], turn=xyzw(Quaternion((w, x, y, z)) @ back))]
        return poses

    def reload():
        return change_magazine(ENERGY_GUN, RIFLE.moved(-.020, .065, .080).turned(-14, -20, -30), MAGAZINE, (-.01, -.10, .03),
                               (-.14, -.34, -.12))

    clips = gun_clips('MGShort', ENERGY_GUN, RIFLE_AIMED, RIFLE_CARRIED, reload, .034, 1.8)
    return {name: partial(turned_back, make) for name, make in clips.items()}


# ---------------------------------------------------------------- submachine guns
BOX_FORE_END = box((.047, .052, .12), (0, .072, .235))
SMG_FORE_END = left_grip(BOX_FORE_END, (0, .072, .225), (.89, .06, .46), (-.45, .14, .88), (.074, .046))
SMG = Hands((.108, -.175, .340), facing(0, -4, 0), SMG_FORE_END, ON_TRIGGER)
SMG_AIMED = replace(SMG, gun=(0, -.130, .66), gun_turn=facing(), aiming=1)
SMG_CARRIED = SMG.moved(.035, -.055, .060).turned(-8, -48, 24)
LONG_MAGAZINE = (left_grip(box((.027, .19, .044), (0, -.090, .098)), (0, -.105, .098), (.45, .20, .87), (-.08, .97, -.20),
                           (.062, .037))
                 .with_finger_at('L', 'Thumb', (-.033, -.062, .092), (-.0255, -.034, .104), (-.024, -.010, .112)))
DRUM = left_grip(lathe([(.078, .072), (.120, .072)], 16, (0, -.042, 0)), (-.052, -.058, .099), (.42, .30, .86), (-.36, .92, -.15),
                 (.066, .040))
SMG_TILTED = SMG.moved(-.020, .095, .110).turned(-14, -17, -32)


def smg_reload():
    return change_magazine(SMG, SMG_TILTED, LONG_MAGAZINE, (-.01, -.085, .01), (-.14, -.36, -.12))


def drum_reload():
    """The hand spans the drum's rim and draws it out to the side."""
    return change_magazine(SMG, SMG_TILTED, DRUM, (-.11, -.025, 0), (-.22, -.36, -.12))


# ---------------------------------------------------------------- pistols
# No stock hides these hands: the right one lies high behind the grip, the left one round it, and both thumbs point ahead
# along the frame.  The heels of the hands meet and the forearms lie close behind them, or the grip would hang out between them.
BESIDE_GRIP = hold(hand_turn(ARM, (.34, -.06, .94), (.12, .99, .02)), ARM * .068 + PALM * .030, (0, -.005, -.014))
ON_PISTOL = (right_grip(PISTOL_GRIP, held=BESIDE_GRIP)
             .with_finger_at('R', 'Index', (.036, .026, .022), (.020, .016, .042), (.000, .008, .042))
             .with_finger_at('R', 'Thumb', (-.016, .025, -.030), (-.026, .027, .003), (-.026, .028, .031)))
RIGHT_FIST = loft([((.009, .000, .000), .031, .036), ((.009, -.075, -.018), .031, .036)], 8, squareness=3)
ROUND_FIST = (left_grip(RIGHT_FIST, (.009, -.025, -.008), (-.20, -.10, .97), (-.02, .99, .10), (.080, .046))
              .with_finger_at('L', 'Thumb', (-.029, .011, .000), (-.029, .011, .035), (-.027, .012, .063)))
PISTOL = Hands((.125, -.128, .430), facing(-1, -9, -2), ROUND_FIST, ON_PISTOL, elbow_r=(.10, -.52, -.85),
               elbow_l=(-.66, -.50, -.56), wrists=58)
PISTOL_AIMED = replace(PISTOL, gun=(0, -.079, .92), gun_turn=facing(), aiming=1, elbow_r=(.22, -.62, -.75),
                       elbow_l=(-.46, -.62, -.64), wrists=62)
PISTOL_CARRIED = PISTOL.moved(.020, -.035, .030).turned(-24, -26, 6)
UNDER_GRIP = (left_grip(box((.028, .05, .052), (0, -.054, -.029)), (0, -.056, -.031), (.80, .22, .55), (-.52, .20, .83),
                        (.064, .037), most={'Index': (80, 50, 20)})
              .with_finger_at('L', 'Thumb', (-.035, -.054, -.012), (-.028, -.027, .002), (-.024, -.004, .010)))


def pistol_reload():
    return change_magazine(PISTOL, PISTOL.moved(-.005, .035, .040).turned(-24, -14, -24), UNDER_GRIP,
                           (0, -.13, -.028), (-.14, -.30, -.10))


# ---------------------------------------------------------------- blades and tools
HANDLE = box((.030, .30, .030), (0, -.03, 0))
ROUND_HANDLE = hold(hand_turn(ARM, (.58, -.28, .74), (0, .95, .30)), ARM * .076 + PALM * .033, (0, -.010, 0))
UPPER_HAND = (right_grip(HANDLE, held=ROUND_HANDLE)
              .with_finger_at('R', 'Thumb', (-.029, .031, -.013), (-.036, .031, .020), (-.024, .023, .044)))
LOWER_HAND = (left_grip(HANDLE, (0, -.102, 0), (.66, -.12, .74), (.05, .98, .12), (.072, .034))
              .with_finger_at('L', 'Thumb', (-.026, -.049, -.024), (.006, -.041, -.028), (.030, -.046, -.015)))
# It leans away and shows its cheek: an axe's head stays in the picture, and a blade is more than a line.
TOOL = Hands((.190, -.205, .500), standing((.34, .72, .60), (-.56, -.36, .75)), LOWER_HAND, UPPER_HAND,
             elbow_r=(.50, -.75, -.45), elbow_l=(-.45, -.80, -.40), wrists=70)
SHOULDERED = replace(TOOL, gun=(.190, -.200, .430), gun_turn=standing((.42, .80, -.42), (.10, .42, .90)))
GUARD = replace(TOOL, gun=(.100, -.190, 1.400), gun_turn=standing((.46, .66, .60), (-.58, -.28, .76)), aiming=1,
                elbow_r=(.30, -.95, -.10), wrists=105)


def swing(keys):
    """(seconds, place of the grip, direction of the tip, direction of the edge)

    The wrists give way more than real ones, or the elbows would rise into the picture when the blow lands.
    """
    middle = [(time, replace(TOOL, gun=gun, gun_turn=standing(tip, edge), wrists=125)) for time, gun, tip, edge in keys]
    return from_keys([(0, TOOL), *middle, (1.5, TOOL)], 1.5)


def chop():
    """From above, straight ahead: it lands after 1.1 s.  The hands fly up at once, so that the click is answered."""
    return swing([
        (.07, (.175, -.200, .510), (.28, .74, .61), (-.40, -.48, .78)),
        (.25, (.150, -.070, .500), (.22, .97, -.08), (0, .08, .99)),
        (.50, (.150, -.005, .480), (.30, .80, -.52), (0, .55, .84)),
        (.88, (.160, .030, .440), (.32, .58, -.75), (0, .79, .61)),
        (1.00, (.150, -.050, .520), (.08, .97, .22), (0, -.22, .97)),
        (1.10, (.130, -.220, .520), (-.22, .42, .88), (0, -.90, .42)),
        (1.20, (.130, -.330, .520), (-.30, .10, .95), (0, -.99, .10)),
    ])


def sweep():
    """From right to left: it lands after 1.1 s.  It is drawn back across the picture, where it stays in sight."""
    return swing([
        (.07, (.170, -.190, .505), (.22, .80, .56), (-.40, -.44, .80)),
        (.25, (.150, -.110, .520), (.52, .85, .06), (.05, -.10, .99)),
        (.52, (.150, -.070, .520), (.70, .66, -.26), (.35, 0, .94)),
        (.90, (.190, -.060, .480), (.72, .48, -.50), (.55, .05, .83)),
        (1.01, (.180, -.130, .520), (.80, .40, .44), (-.40, -.15, .90)),
        (1.10, (.100, -.190, .540), (-.14, .38, .91), (-.55, -.78, .28)),
        (1.18, (-.020, -.240, .500), (-.74, .38, .55), (-.35, -.85, .30)),
        (1.30, (.000, -.290, .480), (-.58, .70, .42), (-.25, -.62, .74)),
    ])


def tool_clips():
    lowered = TOOL.moved(.10, -.42, -.10).turned(-30, 0, -30)
    return {'Axe_Start': lambda: raised(TOOL, lowered), 'Axe_Idle': lambda: idle(TOOL),
            'Axe_Run': lambda: idle(SHOULDERED), 'Axe_Aim': lambda: aim(TOOL, GUARD), 'Axe_Primary': chop,
            'Axe_Secondary': sweep, 'Axe_Stop': lambda: lower(TOOL, lowered)}


# ---------------------------------------------------------------- what is thrown or used up
HELD_THING = lathe([(-.036, .020), (-.020, .030), (.020, .030), (.036, .020)], 10, (-.020, 0, 0), turn(pitch=-90))
ROUND_GRENADE = right_grip(HELD_THING).with_finger_at('R', 'Thumb', (-.036, .026, -.034), (-.054, .016, -.006), (-.042, .004, .020))
ON_CASE = (ROUND_GRENADE.with_finger('Little', 0, 70, 4, 36)
           .with_finger_at('R', 'Thumb', (-.042, .022, -.044), (-.073, .004, -.042), (-.096, -.011, -.040)))
AT_PIN = left_grip(lathe([(-.02, .012), (.02, .012)], 8, (-.055, .045, 0)), (-.055, .040, 0), (.80, .20, .56),
                   (-.30, .92, .10), (.097, .025))
THING = Hands((.150, -.170, .430), facing(-6, -14, -6), AT_PIN.opened(.4), ON_CASE, elbow_r=(.35, -.75, -.55))
THING = THING.left_free((-.230, -.420, .260), (.20, .40, .90), (.50, .75, -.40))
THING_AIMED = replace(THING, gun=(.060, -.130, 1.300), gun_turn=facing(0, -4, 0), aiming=1, elbow_r=(.30, -.95, -.10),
                      wrists=105)
GRENADE = replace(THING, right=ROUND_GRENADE)
COCKED = replace(GRENADE, gun=(.290, .010, .230), gun_turn=facing(-60, 0, 40), elbow_r=(.50, -.85, .05))
COCKED = COCKED.left_free((-.200, -.230, .400), (.25, .25, .94), (.70, .70, -.10))


def pull_pin():
    """The hands go down with the weapon and after 0.12 s come up with the grenade.  The left one takes the pin along."""
    below = GRENADE.moved(.05, -.35, -.05).turned(30, 0, 0)
    return from_keys([
        (0, below),
        (.12, below),
        (.23, replace(GRENADE.moved(-.030, .010, .020), left=AT_PIN)),
        (.30, replace(GRENADE.moved(-.025, .020, .020), left=AT_PIN.moved(-.050, -.015, 0))),
        (.43, COCKED),
    ], .43)


def throw():
    """The hand opens after 0.2 s and leaves the picture: it is empty until the next weapon is raised."""
    released = replace(GRENADE, gun=(.110, .040, .520), gun_turn=facing(-38, -14, 72), right=ROUND_GRENADE.opened(.75),
                       elbow_r=(.30, -.70, -.65))
    return from_keys([
        (0, COCKED),
        (.12, replace(released, gun=(.210, .110, .380), gun_turn=facing(-80, 0, 62), right=ROUND_GRENADE)
         .left_free((-.230, -.330, .330), (.20, .30, .93), (.65, .72, -.20))),
        (.20, released.left_free((-.230, -.400, .280), (.20, .40, .90), (.50, .75, -.40))),
        (.30, released.moved(-.060, -.260, -.040).turned(45, 0, 0)),
        (.35, released.moved(-.060, -.450, -.080).turned(55, 0, 0)),
    ], .35)


def hand_over():
    """Held out to him who lies there."""
    offered = THING.moved(-.050, -.010, .190).turned(24, 8, 0)
    return from_keys([(0, THING), (.18, offered), (.28, offered.moved(0, -.008, .006)), (.5, THING)], .5)


def thing_clips():
    lowered = THING.moved(.05, -.35, -.05).turned(30, 0, 0)
    return {'Grenade_Start': lambda: raised(THING, lowered), 'Grenade_Idle': lambda: idle(THING),
            'Grenade_Aim': lambda: aim(THING, THING_AIMED), 'Grenade_Primary': hand_over, 'Grenade_Prethrow': pull_pin,
            'Grenade_Throw': throw, 'Grenade_Stop': lambda: lower(THING, lowered)}


ASSETS = {
    'FP_Arms_Clips': ClipFile({
        **gun_clips('Rifle', RIFLE, RIFLE_AIMED, RIFLE_CARRIED, rifle_reload, .045, 3.2),
        **gun_clips('SMG', SMG, SMG_AIMED, SMG_CARRIED, smg_reload, .032, 2.4), 'SMG_ReloadDrum': drum_reload,
        **gun_clips('Pistol', PISTOL, PISTOL_AIMED, PISTOL_CARRIED, pistol_reload, .035, 9),
        **energy_gun_clips(), **tool_clips(), **thing_clips(),
    }, PLAYER_BONES),
}
