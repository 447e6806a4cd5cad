"""Small things that make furniture look used.  Each function adds to a model; `at` is the place that the thing stands on."""
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import box, lathe, move, pad, plate

UPRIGHT = turn(pitch=-90)       # for lathe: its axis points upwards
BELOW = (0, -1, 0)              # for pad: it stands on something
COVERS = ('fabric_red', 'fabric_blue', 'fabric', 'fabric_gold', 'card', 'paper', 'seat')


def block(model, size, at, paint, bevel=0, yaw=0):
    """A box that stands on `at`, without a bottom."""
    model.add(pad(size, Vector(at) + Vector((0, size[1] / 2, 0)), bevel, turn(yaw=yaw), hidden=BELOW), paint)


def panel(model, size, at, paint, bevel=0):
    """A door, a drawer or a label on a front; `at` is the middle of its back."""
    model.add(pad(size, Vector(at) + Vector((0, 0, size[2] / 2)), bevel), paint)


def turned(model, profile, at, paint, sides=8, squash=(1, 1), caps=(False, True)):
    """(height, radius) pairs round an upright axis."""
    model.add(lathe(profile, sides, at, UPRIGHT, squash=squash, caps=caps), paint, smooth=50)


def legs(model, width, depth, height, paint, thick=.05):
    for z in (-1, 1):
        model.add(box((thick * .7, height, thick * .7), (width / 2, height / 2, z * depth / 2), taper=(1.4, 1.4)), paint, mirror=True)


def drawers(model, width, heights, at, paint, handle='brass'):
    """Fronts one above the other, from `at` up."""
    x, y, z = at
    for height in heights:
        panel(model, (width, height - .025, .018), (x, y + height / 2, z), paint, .006)
        panel(model, (.11, .02, .025), (x, y + height / 2, z + .018), handle)
        y += height


def doors(model, width, height, at, paint, handle='brass'):
    """A pair; `at` is its middle."""
    x, y, z = at
    for side in (-1, 1):
        panel(model, (width / 2 - .02, height, .02), (x + side * width / 4, y, z), paint, .008)
        panel(model, (.02, .10, .025), (x + side * .05, y, z + .02), handle)


def books(model, rng, left, right, y, z):
    """A row with their backs to the front."""
    while left < right - .06:
        thick = min(rng.uniform(.06, .11), right - left)
        block(model, (thick - .004, rng.uniform(.19, .28), .17), (left + thick / 2, y, z + rng.uniform(0, .03)), rng.choice(COVERS))
        left += thick


def pile(model, at, paints, size=(.22, .035, .16)):
    """Books, papers or towels."""
    for i, paint in enumerate(paints):
        block(model, size, Vector(at) + Vector((0, i * size[1], 0)), paint, yaw=(i * 17 + 8) % 30 - 15)


def cup(model, at, paint='porcelain'):
    turned(model, [(0, .032), (.08, .04)], at, lambda _, normal: 'boot' if normal.y > .9 else paint, 6)


def dish(model, at):
    turned(model, [(0, .06), (.02, .115), (.008, .07)], at, 'porcelain')


def bottle(model, at, paint='fabric'):
    turned(model, [(0, .036), (.15, .036), (.20, .014), (.26, .014)], at, paint, 6)


def plant(model, at, scale=1):
    """In a pot; 0.45 m high at scale 1."""
    made = Model()
    turned(made, [(0, .06), (.14, .09)], (0, 0, 0), lambda _, normal: 'boot' if normal.y > .9 else 'pot', 7)
    for i in range(7):
        leaf = lathe([(0, 0), (.19, .045), (.33, 0)], 3, squash=(1, .3), turn=turn(pitch=-84 + i * 4))
        made.add(move(leaf, (0, .12, 0), turn(yaw=i * 137)), 'pot_plant', smooth=1)
    model.add_model(made, at, scale=scale)


def picture(model, width, height, at, sky='screen', land='fabric'):
    """Hills under a sun; `at` is the middle of its back."""
    panel(model, (width, height, .03), at, 'wood_dark', .008)
    w, h = width / 2 - .04, height / 2 - .04
    panel(model, (2 * w, 2 * h, .034), at, sky)
    model.add(plate([(-w, -h), (w, -h), (w, 0), (w * .5, h * .35), (0, -h * .25), (-w * .5, h * .1), (-w, -h * .3)], .03, .038, at), land)
    model.add(lathe([(.03, h * .22), (.037, h * .22)], 8, Vector(at) + Vector((-w * .35, h * .55, 0)), caps=(False, True)), 'flower_warm')


def rug(model, width, depth, paints, z=0, step=.003):
    """Bands from the rim inwards, flat enough to walk over."""
    for i, paint in enumerate(paints):
        block(model, (width - i * .16, .008 + i * step, depth - i * .16), (0, 0, z), paint)


def chair(model, at, yaw, paint='wood', seat='fabric_red'):
    """0.82 m high; at yaw 0 the sitter looks along +z."""
    made = Model()
    for z, height in ((.17, .42), (-.18, .82)):
        made.add(box((.04, height, .04), (.17, height / 2, z)), paint, mirror=True)
    made.add(box((.40, .05, .40), (0, .44, 0), .012), lambda _, normal: seat if normal.y > .9 else paint)
    for y, height in ((.76, .10), (.60, .05)):
        made.add(box((.32, height, .022), (0, y, -.18)), paint)
    model.add_model(made, at, turn(yaw=yaw))
