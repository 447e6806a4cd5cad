"""How horse and tiger stand, go, threaten and call.  Walk and trot share their beats as far as they can: the game mixes them."""
from kit.figures.quadruped import Bearing, FrameClips, Gait, looped, wave
from models.people.animals import HORSE, TIGER

WALK, TROT, GALLOP = (.375, .875, .125, .625), (.5, 0, 0, .5), (.42, .56, 0, .13)


def walk(gait, nod, neck=0, tail=0):
    """Hips and shoulders roll against each other, and the head nods with each front foot."""
    return lambda: gait.clip(lambda at: Bearing(
        shift=(0, -.03 + .012 * wave(at, 2, .4), 0), hips=(0, 2.5 * wave(at, 1, .125), 2.5 * wave(at, 1, .9)),
        chest=(0, -5 * wave(at, 1, .125), -4 * wave(at, 1, .9)), neck=(neck + nod * wave(at, 2, .55), 3 * wave(at, 1, .125), 0),
        head=(-neck * .7, 0, 0), tail=(tail, 0, 7 * wave(at, 1, .3))))


def trot(gait, neck, tail, ears=0):
    """The body is lowest in the middle of each step."""
    return lambda: gait.clip(lambda at: Bearing(
        shift=(0, -.035 - .028 * wave(at, 2, gait.contact / 2), 0), hips=(0, 1.5 * wave(at), 2 * wave(at, 1, .7)),
        chest=(0, -2.5 * wave(at), -3 * wave(at, 1, .7)), neck=(neck + 3 * wave(at, 2, .3), 0, 0),
        head=(-neck * .8 - 2 * wave(at, 2, .35), 0, 0), ears=ears, tail=(tail + 4 * wave(at, 2, .4), 0, 4 * wave(at, 1, .3))))


def gallop(gait, flex, neck, tail):
    """It rocks from the hind legs onto the front ones; the back rounds as the legs gather."""
    return lambda: gait.clip(lambda at: Bearing(
        shift=(0, -.06 + .05 * wave(at, 1, .85), 0), hips=(6 * wave(at, 1, .6) - flex * wave(at, 1, .9), 0, 0),
        chest=(1.6 * flex * wave(at, 1, .9), 0, 0), neck=(neck + 7 * wave(at, 1, .55), 0, 0), head=(-neck, 0, 0), ears=35,
        tail=(tail + 7 * wave(at, 1, .8), 0, 0)))


def horse_idle():
    """It looks about, swishes its tail, rests a hind foot, and sniffs at the grass."""
    resting = (0, .04, .08, -6, 35)
    return looped([
        (0, Bearing()), (1, Bearing(neck=(-4, 20, 0), head=(-4, 12, 0), tail=(0, 0, 4))),
        (1.5, Bearing(neck=(-3, 22, 0), head=(-2, 14, 0), tail=(6, 0, -20), ears=25)),
        (2, Bearing(neck=(0, 14, 0), head=(0, 6, 0), tail=(6, 0, 20), hind_l=resting, hips=(0, 0, 2))),
        (2.6, Bearing(neck=(16, 0, 0), tail=(0, 0, -8), hind_l=resting, hips=(0, 0, 2))),
        (4, Bearing(neck=(84, -6, 0), chest=(4, 0, 0), head=(-50, 0, 0), hind_l=resting, hips=(0, 0, 2))),
        (4.5, Bearing(neck=(88, -2, 0), chest=(4, 0, 0), head=(-54, 0, 0), jaw=10, hind_l=resting, tail=(4, 0, 14), ears=20)),
        (5, Bearing(neck=(86, 4, 0), chest=(4, 0, 0), head=(-50, 0, 0), hind_l=resting, tail=(4, 0, -14))),
        (6.2, Bearing(neck=(6, -14, 0), head=(0, -8, 0), jaw=8)), (7, Bearing(neck=(0, -16, 0), head=(2, -10, 0), shift=(0, -.008, 0)))], 8)


def horse_attack():
    """It rears and strikes out with both front hooves."""
    def up(pitch, left, right):
        return Bearing(shift=(0, -.16, -.1), hips=(pitch, 0, 0), neck=(16, 0, 0), head=(14, 0, 0), jaw=14, ears=55, tail=(16, 0, 0),
                       fore_l=left, fore_r=right)
    return looped([
        (0, Bearing(ears=40)), (.25, Bearing(shift=(0, -.1, -.1), hips=(-3, 0, 0), neck=(14, 0, 0), ears=55)),
        (.55, up(-28, (0, .62, -.05, 80, 100), (0, .7, .05, 60, 80))), (.8, up(-42, (0, 1.2, .3, -10, 20), (0, .9, -.15, 80, 110))),
        (1.05, up(-42, (0, .9, -.15, 80, 110), (0, 1.2, .3, -10, 20))), (1.3, up(-26, (0, .7, .25, 10, 30), (0, .6, .1, 50, 60))),
        (1.55, Bearing(shift=(0, -.04, 0), hips=(3, 0, 0), neck=(20, 0, 0), ears=50)), (1.8, Bearing(neck=(-4, 0, 0), ears=40))], 2)


def horse_sound():
    """A whinny, with a shake of the head."""
    shakes = [(.5 + i * .15, Bearing(neck=(-16, 0, 0), head=(-28, 6 * (-1) ** i, 8 * (-1) ** i), jaw=16 - i, tail=(10, 0, 0)))
              for i in range(7)]
    return looped([(0, Bearing()), *shakes, (2, Bearing(neck=(8, 0, 0)))], 3)


def tiger_idle():
    """It pants a little and looks about; the tail is never still."""
    return looped([
        (0, Bearing(neck=(6, 0, 0), tail=(0, 10, 0))),
        (1, Bearing(shift=(0, -.012, 0), neck=(4, 24, 0), head=(0, 14, 0), tail=(5, -14, 0))),
        (2, Bearing(neck=(4, 26, 0), head=(-4, 16, 5), jaw=8, tail=(0, 16, 0), ears=20)),
        (3, Bearing(shift=(0, -.012, 0), neck=(16, 0, 0), head=(-8, 0, 0), jaw=4, tail=(8, -10, 0))),
        (4, Bearing(neck=(4, -24, 0), head=(0, -14, 0), jaw=9, tail=(0, 14, 0))),
        (5, Bearing(shift=(0, -.012, 0), neck=(2, -20, 0), head=(0, -12, -4), tail=(6, -16, 0)))], 6)


def tiger_attack():
    """It ducks, rises on its hind legs, and strikes with the right paw, then with the left."""
    def up(pitch, yaw, left, right):
        return Bearing(shift=(0, -.08, .14), hips=(pitch, 0, 0), chest=(-4, yaw, yaw), neck=(18, -yaw, 0), head=(-pitch * .3, 0, 0),
                       jaw=38, ears=60, tail=(18, -yaw, 0), fore_l=left, fore_r=right)
    low = Bearing(shift=(0, -.17, -.1), hips=(3, 0, 0), neck=(8, 0, 0), head=(-14, 0, 0), jaw=16, ears=60, tail=(12, 14, 0))
    return looped([
        (0, Bearing(shift=(0, -.08, 0), jaw=10, ears=50, tail=(10, -14, 0))), (.3, low),
        (.52, up(-32, 12, (0, .5, .25, 50, 60), (.2, 1.15, .3, -30, -50))),
        (.68, up(-30, -12, (-.16, .9, .2, 0, -20), (-.1, .7, .66, -30, -20))),
        (.84, up(-30, -8, (-.2, 1.12, .35, -30, -50), (0, .45, .35, 40, 60))),
        (1, up(-18, 12, (.1, .45, .66, -30, -20), (0, .25, .25, 40, 50))),
        (1.2, Bearing(shift=(0, -.12, .05), hips=(4, 0, 0), head=(-8, 0, 0), jaw=20, ears=60, tail=(14, 0, 0)))], 1.6)


def tiger_sound():
    """A roar."""
    def roar(yaw):
        return Bearing(shift=(0, -.03, .06), neck=(-8, yaw, 0), head=(-18, yaw, yaw), jaw=44, ears=60, tail=(16, yaw, 0))
    return looped([(0, Bearing()), (.3, Bearing(shift=(0, -.05, -.05), neck=(18, 0, 0), ears=30)), (.6, roar(-8)), (1.1, roar(2)),
                   (1.6, roar(9)), (2.2, Bearing(neck=(8, 0, 0), jaw=8))], 3)


ASSETS = {
    'Horse_Clips': FrameClips(HORSE, {
        'HorseIdle': horse_idle, 'HorseAttack': horse_attack, 'HorseSound': horse_sound,
        'HorseWalk': walk(Gait(1.4, 1, .62, WALK, .12, 50), nod=5, neck=10),
        'HorseTrot': trot(Gait(4, .6, .38, TROT, .26, 80), neck=4, tail=13),
        'HorseGallop': gallop(Gait(8, .5, .26, GALLOP, .34, 90), flex=3, neck=22, tail=22)}),
    'Tiger_Clips': FrameClips(TIGER, {
        'TigerIdle': tiger_idle, 'TigerAttack': tiger_attack, 'TigerSound': tiger_sound,
        'TigerWalk': walk(Gait(1.1, 1, .62, WALK, .09, 55), nod=2, neck=18),
        'TigerTrot': trot(Gait(3.5, 16 / 30, .38, TROT, .15, 70), neck=16, tail=8, ears=30),
        'TigerGallop': gallop(Gait(7.5, 14 / 30, .24, GALLOP, .24, 80), flex=11, neck=8, tail=16)}),
}
