"""What the desert town's courts get for a contest, and what stands on their horizon.  Origin on the ground under the middle."""
import math
from functools import partial

from kit.asset import Asset
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, box
from kit.sheets import both_sides, cloth, painted, sag
from models.desert.bazaar import AIRY, pole, standing

FOLDER = 'desert'


def diamond(size):
    return [(-size, 0), (0, size * 1.3), (size, 0), (0, -size * 1.3)]


def chevron(size):
    return [(-size, -size), (0, size * 1.3), (size, -size), (0, -size * .2)]


def banner(paint, sign, sign_paint):
    """6.4 m high, seen from +z and -z.  The teams differ in their signs too, for those who do not tell red from green."""
    model = Model()
    model.add(standing([(0, .36), (.3, .3), (.42, .12)], 6), 'ashlar', smooth=1)
    pole(model, 0, 0, 6.1, .06)
    model.add(standing([(6.05, .02), (6.17, .1), (6.45, 0)], 6, caps=OPEN), 'brass', smooth=60)
    model.add(box((1.7, .07, .07), (0, 5.8, .09)), 'wood_dark')
    stripes = [paint, sign_paint, *[paint] * 10, sign_paint, paint]
    cloth(model, lambda across, along: ((across - .5) * 1.5, 5.78 - along * 2.8, .1), stripes, 1)
    for side in (-1, 1):
        both_sides(model, [(0, 2.98, .1), (side * .75, 2.98, .1), (side * .7, 2.3, .16)], paint)
    for yaw, z in ((0, .11), (180, -.09)):
        for y, size in ((4.85, .42), (3.75, .26)):
            face = Model()
            face.add(painted(sign(size), z, y=y), sign_paint)
            model.add_model(face, turn=turn(yaw=yaw))
    return model


def gun_rug():
    """1.7 x 3.2 m on low boards; pale and plain in the middle, so that guns show on it."""
    model = Model()
    model.add(box((1.7, .1, 3.2), (0, .05, 0)), 'planks')
    for layer, (inset, paint) in enumerate(((.05, 'indigo'), (.16, 'saffron'), (.2, 'cotton'))):
        model.add(box((1.7 - 2 * inset, .01, 3.2 - 2 * inset), (0, .1 + .005 * layer, 0)), paint)
    return model


def burning_lantern(model, at, size):
    """It hangs from `at`."""
    profile = [(-1, 0), (-.84, .2), (-.44, .28), (-.2, .08), (0, .02)]
    model.add(standing([(y * size, radius * size) for y, radius in profile], 6, at, OPEN),
              lambda middle, _: 'lantern_flame' if -.84 < (middle.y - at[1]) / size < -.44 else 'brass', smooth=1)


def lantern_line():
    """Between two poles 10 m apart along x."""
    model = Model()
    for x in (-5, 5):
        pole(model, x, 0, 4.6, .07)
    cloth(model, lambda across, along: ((along - .5) * 10, 4.5 - .7 * sag(along) + .03 * across, 0), ['strap'], 8)
    for i in range(1, 8):
        burning_lantern(model, (i * 1.25 - 5, 4.5 - .7 * sag(i / 8), 0), .75 if i % 2 == 0 else .5)
    return model


def pyramid():
    """80 m wide and 52 m high, in courses of stone; its casing is left at the top."""
    model = Model()
    courses, corner = 14, 40 * math.sqrt(2)
    for i in range(courses):
        low, radius = i * 2.8, corner * (1 - i * 2.8 / 52)
        model.add(standing([(low - (6 if i == 0 else 0), radius), (low + 2.8, radius - 1.2)], 4), ('ashlar', 'clay')[i % 3 == 2], smooth=1)
    model.add(standing([(39.2, corner * .26), (48, corner * .08)], 4, caps=OPEN), 'limewash', smooth=1)
    model.add(standing([(48, corner * .08), (52, 0)], 4, caps=OPEN), 'gold', smooth=1)
    return model


ASSETS = {
    'Banner_Red': Asset(partial(banner, 'madder', diamond, 'cotton'), AIRY),
    'Banner_Blue': Asset(partial(banner, 'banner_blue', chevron, 'saffron'), AIRY),
    'Gun_Rug': Asset(gun_rug, AIRY),
    'Lantern_Line': Asset(lantern_line, AIRY),
    'Pyramid': Asset(pyramid, AIRY),
}
