"""Buildings that nobody enters: four walls (see walls.py) and a roof.  The origin is under the middle of the front, which faces +z."""
from dataclasses import replace

from kit.asset import Asset
from kit.maths import turn
from kit.shapes import box, plate
from kit.struts import strut
from kit.timber import standing
from kit.walls import FOOTING, Sheets, Wall, Window, near, spread

SHADE = {'reach': .25, 'rays': 16}


def shells(makers):
    """The assets of {name: function}, each with its level for afar."""
    return {name + ending: Asset(make, SHADE, smallest_part=smallest)
            for name, make in makers.items() for ending, smallest in (('', 0), ('_LOD1', .7))}


def on_top(roof, rest):
    return lambda _, normal: roof if normal.y > .05 else rest


class Shell(Sheets):
    """Hang things on its walls, give it a roof, and take `done()`."""

    def __init__(self, width, depth, eaves, paint, seed=0, foot=FOOTING):
        super().__init__()
        self.width, self.depth, self.eaves, self.paint = width, depth, eaves, paint
        self.walls = [Wall(length, eaves, paint, seed * 4 + i, foot) for i, length in enumerate((width, depth, width, depth))]
        self.front, self.right, self.rear, self.left = self.walls           # the right one is at +x

    def done(self):
        half, middle = self.width / 2, -self.depth / 2
        for i, at in enumerate(((0, 0, 0), (half, 0, middle), (0, 0, -self.depth), (-half, 0, middle))):
            self.add_model(self.walls[i].close(), at, turn(yaw=i * 90))
        return self

    def others(self, *fronts):
        return [wall for wall in self.walls if not any(wall is front for front in fronts or (self.front,))]

    def plain_sides(self, heights, look, every=3, fronts=(), plinth='concrete_dark'):
        for wall in self.others(*fronts):
            wall.windows(spread(int(wall.width / every), every), heights, replace(look, panes=(2, 1)), plain=True)
            wall.base = .6, plinth

    def crown(self, shape, paint, yaw=0):
        """Adds a shape that is given from the middle of the eaves."""
        piece = Sheets()
        piece.mass(shape, paint, smooth=1)
        self.add_model(piece, (0, self.eaves, -self.depth / 2), turn(yaw=yaw))

    def gable_roof(self, rise, paint, across=False, eaves_out=.3, gable_out=.3, edge='wood_white'):
        """The ridge runs from front to back, or across."""
        span, length = (self.depth, self.width) if across else (self.width, self.depth)
        for wall in self.walls[across::2]:
            wall.outline.append((self.eaves + rise, 0))
        half, end = span / 2 + eaves_out, length / 2 + gable_out
        drop = rise / (span / 2) * eaves_out
        for side in (-1, 1):
            slope = [(0, rise), (side * half, -drop), (side * half, .22 - drop), (0, rise + .22)]
            self.crown(plate(slope, -end, end), on_top(paint, edge), across * 90)

    def hip_roof(self, rise, paint, out=.4, inset=None, top=None, edge='wood_white'):
        """inset: metres by which its top is smaller on each side; less than half the depth leaves a flat top, as on a mansard."""
        width, depth = self.width + 2 * out, self.depth + 2 * out
        inset = inset or min(width, depth) / 2 - .01
        self.crown(box((width, .16, depth), (0, .08, 0)), edge)
        self.crown(box((width, rise, depth), (0, .16 + rise / 2, 0), taper=(1 - 2 * inset / width, 1 - 2 * inset / depth)),
                   lambda _, normal: top if top and normal.y > .99 else paint)

    def flat_roof(self, coping='concrete', parapet=.6):
        """The walls end in a parapet."""
        self.crown(box((self.width - .1, .1, self.depth - .1), (0, -parapet, 0)), 'city_roof')
        for wall in self.walls:
            wall.mass(box((wall.width - .3, parapet + .12, .3), (.149, self.eaves - parapet / 2 + .06, -.155)), coping)

    def shaped_gable(self, steps, coping='travertine'):
        """The front rises above its roof.  steps: (height above the eaves, half the width), upwards."""
        front = self.front
        front.outline[2:] = [(self.eaves + y, half) for y, half in steps]
        side = [(half, y) for y, half in front.outline[1:]]
        outline = side + [(-x, y) for x, y in reversed(side) if x]
        front.flat(outline[::-1], -.4, self.paint)
        front.rim(outline, -.4, 0, self.paint, 1, skip=(len(outline) - 1,))
        for (x, y), (x2, y2) in zip(outline, outline[1:]):
            if x != x2:
                front.mass(plate([(x + .05, y), (x + .05, y + .16), (x2 - .05, y2 + .16), (x2 - .05, y2)], -.46, .09), coping)

    def chimney(self, x, z, top, paint='bricks'):
        self.mass(box((.6, top - self.eaves, 1), (x, (top + self.eaves) / 2, z)), paint)
        self.mass(box((.76, .14, 1.16), (x, top, z)), 'concrete_dark')
        for at in spread(2 if near() else 0, .5, z):
            self.mass(standing([(0, .14), (.5, .11)], 5, (x, top, at), caps=(False, True)), 'pot', smooth=80)

    def aerial(self, x, y, z):
        if near():
            self.mass(strut((x, y, z), (x, y + 2.4, z), .09, 3), 'iron')
            for i in range(3):
                self.mass(strut((x - .6 + i * .12, y + 1.6 + i * .3, z), (x + .6 - i * .12, y + 1.6 + i * .3, z), .07, 3), 'iron')


def dormer(wall, x, y, z, paint, roof, width=1.4, depth=2.2):
    """Stands on the roof above a wall, its front at z."""
    house = Shell(width, depth, 1.45, paint, round(x * 9), foot=-.3)
    house.front.window(0, .25, Window(width - .5, 1.05, panes=(2, 1)), plain=True)
    house.gable_roof(width * .36, roof, eaves_out=.14, gable_out=.16)
    wall.add_model(house.done(), (x, y, z))


def bay(wall, x, y, width, heights, look, roof, paint=None, out=.8):
    """A bay window from y up; heights: those of its sills above that."""
    top = heights[-1] + look.height + .5
    house = Shell(width, out, top, paint or wall.paint, round(x * 9), foot=0 if y > 1 else FOOTING)
    look = replace(look, shutters=None, head=None, flowers=0)
    house.front.windows([0], heights, replace(look, width=width - .6, panes=(3, 2)))
    for side in (house.left, house.right):
        side.windows([0], heights, replace(look, width=out - .35, panes=(1, 2)), plain=True)
    house.mass(box((width + .3, .16, out * 2 + .3), (0, top + .08, -out)), look.trim)
    house.mass(box((width + .24, .55, out * 2 + .24), (0, top + .43, -out), taper=(.55, .02)), roof)
    if y > 1:
        house.mass(box((width * .6, .5, .1), (0, -.25, -out), taper=(1 / .6, out * 20)), look.trim)
    wall.add_model(house.done(), (x, y, out))
