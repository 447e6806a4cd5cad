"""What is on the heads of peaceful people: brows, haircuts, beards, hats.  Each function adds to a model."""
import math
import random

from kit.figures.people import SCALP
from kit.figures.skeleton import HEAD
from kit.figures.surface import cap
from kit.maths import Vector, smoothstep, turn
from kit.shapes import lathe, loft, pad

SHORT = [(0, 1.726), (38, 1.722), (64, 1.664), (76, 1.650), (90, 1.669), (116, 1.640), (142, 1.585), (180, 1.575)]     # round the ears
LONG = [(0, 1.722), (38, 1.716), (52, 1.660), (64, 1.545), (180, 1.535)]
FRINGE = [(0, 1.694), (38, 1.690), (52, 1.650), (64, 1.560), (180, 1.550)]


def wear(model, rim, lift, paint='hair', smooth=50, **options):
    model.add(cap(SCALP, rim, lift, **options), paint, HEAD, smooth=smooth)


def brows(model, paint='hair'):
    """Above the skull's corners: the game leaves out the skin between covered ones."""
    model.add(SCALP.stroke([(9, 1.6780, 1.6835), (22, 1.6830, 1.6895), (37, 1.6780, 1.6825)], .003), paint, HEAD, smooth=60, mirror=True)


def cropped(model):
    """It fits under a hat."""
    brows(model)
    wear(model, SHORT, .012)


def parted(model):
    """Combed over from the left."""
    def comb(point):
        rise = smoothstep(1.70, 1.79, point.y) * smoothstep(-.06, .08, point.z)
        return point + Vector((.010, .022 - .10 * max(0, -point.x), .012)) * rise

    brows(model)
    wear(model, SHORT, .012, swell=comb)


def curls(model):
    chance = random.Random(4)
    brows(model)
    wear(model, SHORT, .020, swell=lambda point: point + Vector([chance.uniform(-.007, .007) for _ in range(3)]), smooth=20)


def balding(model):
    """A wreath of grey, and a moustache."""
    brows(model)
    rows = [(1.585, 118, 242), (1.62, 100, 260), (1.685, 80, 280), (1.728, 92, 268)]
    model.add(SCALP.patch(rows, .010, 9), 'hair', HEAD, smooth=60)
    moustache(model)


def tonsure(model):
    """A monk's: shaven on top."""
    cropped(model)
    wear(model, [(0, 1.762), (180, 1.768)], .016, 'skin')


def moustache(model, paint='hair', size=1):
    model.add(pad((.030 * size, .013, .013), (.014 * size, 1.6035, .1000), .004, turn(yaw=14, roll=-16)), paint, HEAD, mirror=True)


def beard(model, paint='hair'):
    """Along the jaw, up to the ears."""
    rows = [(1.545, -66, 66), (1.560, -74, 74), (1.580, -80, 80)]
    model.add(SCALP.patch(rows, .010, 10), paint, HEAD, smooth=60)
    model.add(SCALP.patch([(1.578, 36, 80), (1.60, 50, 80), (1.665, 66, 80)], .008, 3), paint, HEAD, smooth=60, mirror=True)
    moustache(model, paint)


def over_ears(point):
    out = .016 * smoothstep(1.70, 1.67, point.y) * smoothstep(.05, .07, abs(point.x))
    return point + Vector((math.copysign(out, point.x), 0, 0))


def bob(model):
    brows(model)
    wear(model, FRINGE, .014, hangs=1.64, swell=over_ears)


def long_hair(model):
    brows(model)
    wear(model, [*LONG[:4], (100, 1.545), (130, 1.490), (180, 1.480)], .012, hangs=1.64, swell=over_ears)


def knot(model):
    """Drawn back into a knot."""
    brows(model)
    wear(model, SHORT, .012)
    model.add(lathe([(-.036, 0), (-.022, .029), (.004, .036), (.026, .025), (.034, 0)], 8, (0, 1.755, -.125)), 'hair', HEAD, smooth=60)


def tail(model):
    brows(model)
    wear(model, SHORT, .012)
    rings = [((0, 1.728, -.100), .020, .020), ((0, 1.735, -.140), .028, .026), ((0, 1.680, -.165), .032, .026),
             ((0, 1.590, -.160), .026, .020), ((0, 1.520, -.145), .004, .004)]
    model.add(loft(rings, 6, front=(0, .5, -1)), 'hair', HEAD, smooth=60)


# ---------------------------------------------------------------- hats, over hair that lies close
def press(model, rim):
    """Draws head and hair in under a hat: plainer models have long faces there, which would come through."""
    hair = {corner for face in model.faces if face.paint == 'hair' for corner in face.corners}
    for i, (x, y, z) in enumerate(model.points):
        if model.weights[i] == {HEAD: 1} and y > rim + (.008 if i in hair else .02):
            model.points[i] = Vector((x * .92, y - .012, z * .92))


def long_under_hat(model):
    brows(model)
    wear(model, LONG, .009, hangs=1.64, swell=over_ears)


def peaked_cap(model, paint='shirt_dark'):
    press(model, 1.716)
    wear(model, [(0, 1.716), (180, 1.700)], .017, paint)
    model.add(pad((.130, .010, .085), (0, 1.716, .140), .004, turn(pitch=10)), paint, HEAD)


def brimmed_hat(model, paint='shirt_dark'):
    press(model, 1.722)
    crown = [((0, 1.712, -.004), .098, .117, .122), ((0, 1.785, -.004), .088, .104, .110), ((0, 1.818, -.004), .076, .090, .096),
             ((0, 1.812, -.004), .030, .040, .040)]
    model.add(loft(crown, 14, squareness=2.4, caps=(False, True)), paint, HEAD, smooth=40)
    brim = [(-.002, .090), (-.014, .172), (-.008, .172), (.006, .092)]
    model.add(lathe(brim, 14, (0, 1.722, -.002), turn(pitch=-90), squash=(1, 1.14), caps=(False, False)), paint, HEAD, smooth=40)


def woolly_hat(model, paint='shirt_dark'):
    press(model, 1.698)
    wear(model, [(0, 1.698), (180, 1.686)], .019, paint)
    model.add(SCALP.patch([(1.684, -180, 180), (1.714, -180, 180)], .027, 14), paint, HEAD, smooth=40)
    model.add(lathe([(-.028, 0), (-.017, .022), (0, .028), (.017, .022), (.028, 0)], 8, (0, 1.850, -.006)), 'cotton', HEAD, smooth=60)
