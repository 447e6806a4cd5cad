"""The walls of buildings that nobody enters, and what is let into them or hangs on them.

A wall lies at z = 0 and faces +z; x counts from its middle.  Things are placed by their middle in x and their lower edge in y.
There are hundreds of them in a town, so they consist of single faces with given shades.  From afar nothing is let in: it lies flat.
"""
import math
import random
from dataclasses import dataclass

from kit.lettering import strokes
from kit.maths import Vector, turn
from kit.model import Face, Model
from kit.shapes import Detail, box, plate
from kit.struts import strut
from kit.timber import standing

FOOTING = -2            # walls go on below the ground, for slopes
FLOOR = .26             # of doors: a step above the pavement
PANES = 'town_pane', 'town_pane', 'town_pane_pale', 'town_pane_dark'
READABLE = .45          # letters of this height can be read from where a house becomes plainer, however large it is
BLOOMS = 'apple', 'rose', 'blossom', 'petal'


def near():
    return Detail.bevels


def layer(number):
    """How far before a wall flat things lie; from afar further, or they would flicker."""
    return number * (.014 if near() else .035)


def spread(count, every, middle=0):
    return [middle + (i - (count - 1) / 2) * every for i in range(count)]


def oblong(x, y, width, height):
    return [(x - width / 2, y), (x + width / 2, y), (x + width / 2, y + height), (x - width / 2, y + height)]


def bar(start, end, width, beyond=0):
    """A straight band.  beyond: by how many half widths it passes its ends."""
    (x, y), (x2, y2) = start, end
    share = width / 2 / math.dist(start, end)
    dx, dy = (x2 - x) * share, (y2 - y) * share
    x, y, x2, y2 = x - dx * beyond, y - dy * beyond, x2 + dx * beyond, y2 + dy * beyond
    return [(x + dy, y - dx), (x2 + dy, y2 - dx), (x2 - dy, y2 + dx), (x - dy, y + dx)]


def arc(x, y, radius, start=0, end=180, steps=6):
    angles = (math.radians(start + (end - start) * i / steps) for i in range(steps + 1))
    return [(x + radius * math.cos(a), y + radius * math.sin(a)) for a in angles]


def disc(x, y, radius, sides=12):
    return arc(x, y, radius, 0, 360, sides)[:-1]


def arched(x, y, width, height):
    return oblong(x, y, width, height)[:2] + arc(x, y + height - width / 2, width / 2)


def in_patches(piece):
    """What one sees of a shop's wares from across the street: the main colour of each shelf."""
    patches = Sheets()
    for low in (0, .5, 1):
        areas, sides = {}, []
        for face in piece.faces:
            corners = [piece.points[corner] for corner in face.corners]
            area = sum(a.x * b.y - b.x * a.y for a, b in zip(corners, corners[1:] + corners[:1])) / 2
            if area > 0 and low <= sum(corner.y for corner in corners) / len(corners) < low + .5:
                areas[face.paint] = areas.get(face.paint, 0) + area
                sides += [corner.x for corner in corners]
        if areas:
            width = max(sides) - min(sides)
            patches.panel((max(sides) + min(sides)) / 2, low, width, min(.45, sum(areas.values()) / width), 0, max(areas, key=areas.get))
    return patches


@dataclass
class Window:
    width: float = 1.05
    height: float = 1.55
    frame: str = 'wood_white'
    trim: str = 'travertine'            # of sill and lintel
    panes: tuple = (2, 2)               # across and up
    shutters: str = None
    head: str = 'lintel'                # or 'hood', 'pediment', 'arch', None
    flowers: float = 0                  # the share of them that have a box
    curtains: float = .6


class Sheets(Model):
    """A model of single faces.  Their corners run from +x to +y for one that faces +z."""

    def sheet(self, points, paint, shades=1):
        first = len(self.points)
        self.points += [Vector(point) for point in points]
        self.weights += [None] * len(points)
        shades = list(shades) if isinstance(shades, (tuple, list)) else [shades] * len(points)
        is_small = max(max(side) - min(side) for side in zip(*points)) < Detail.smallest
        self.faces.append(Face(list(range(first, len(self.points))), paint, 1, False, '', shades, is_small))

    def both_sides(self, points, paint):
        self.sheet(points, paint)
        self.sheet(points[::-1], paint, .8)

    def flat(self, outline, z, paint, shades=1):
        self.sheet([(x, y, z) for x, y in outline], paint, shades)

    def panel(self, x, y, width, height, z, paint, shades=1):
        self.flat(oblong(x, y, width, height), z, paint, shades)

    def rim(self, outline, back, front, paint, shades=(.6, .6, 1, 1), skip=()):
        """The sides of an outline between two depths: seen from outside, or from within where `front` lies behind `back`."""
        for i, ((x, y), (x2, y2)) in enumerate(zip(outline, outline[1:] + outline[:1])):
            if i not in skip:
                self.sheet([(x, y, back), (x2, y2, back), (x2, y2, front), (x, y, front)], paint, shades)

    def relief(self, outline, out, paint, back=0, skip=()):
        """An outline that stands out.  From afar a low one is only its face."""
        self.flat(outline, out if near() else max(out, layer(1)), paint)
        if near() or out - back > .25:
            self.rim(outline, back, out, paint, skip=skip)

    def ledge(self, x, y, width, height, out, paint, back=0):
        """Nobody sees the top of a thin one high up, nor the underside of one on the ground."""
        self.relief(oblong(x, y, width, height), out, paint, back, (0,) if y <= FLOOR else (2,) if y > 4 and out < .2 else ())

    def mass(self, shape, paint, **more):
        """A large shape, on which baked occlusion would make patches."""
        first = len(self.faces)
        self.add(shape, paint, **more)
        for face in self.faces[first:]:
            face.shades = [1] * len(face.corners)

    def write(self, text, x, y, height, z, paint='town_letters'):
        """Round the middle (x, y).  Letters that are too small to be read are a bar each."""
        first = len(self.faces)
        if height < min(4.5 * Detail.pixel, READABLE):
            for at, letter in zip(spread(len(text), -height, x), text):
                if letter != ' ':
                    self.panel(at, y - height / 2, height * .36, height, z, paint)
        else:
            for start, end in strokes(text, height, (x, y)):
                self.flat(bar(start, end, height * .17, .7), z, paint)
        for face in self.faces[first:]:
            face.small = False


class Wall(Sheets):
    def __init__(self, width, height, paint, seed=0, foot=FOOTING):
        super().__init__()
        self.width, self.height, self.paint, self.chance = width, height, paint, random.Random(seed)
        self.outline = [(foot, width / 2), (height, width / 2)]         # (y, half the width), upwards; a gable adds to it
        self.base = foot, paint                                         # up to this height it is of another paint
        self.holes = []

    def close(self):
        """Lays the wall itself, in bands round its holes."""
        for (low, half_low), (high, half_high) in zip(self.outline, self.outline[1:]):
            edges = [self.base[0], *(y for hole in self.holes for y in hole[2:]), *((0, 1.2, self.height - 1) if near() else ())]
            levels = sorted({round(y, 3) for y in (low, high, *edges) if low <= y <= high})
            for y, y2 in zip(levels, levels[1:]):
                self.band(y, y2, *(half_low + (half_high - half_low) * (at - low) / (high - low) for at in (y, y2)))
        return self

    def band(self, low, high, half_low, half_high):
        middle = (low + high) / 2
        stops = [x for hole in sorted(self.holes) if hole[2] < middle < hole[3] for x in hole[:2]]
        below, above = [-half_low, *stops, half_low], [-half_high, *stops, half_high]
        shade_low, shade_high = (min(1, max(.7, .7 + y / 4)) for y in (low, high))
        for i in range(0, len(below), 2):
            corners = [(below[i], low), (below[i + 1], low), (above[i + 1], high), (above[i], high)]
            shades = [shade_low, shade_low, shade_high, shade_high]
            count = 4 if above[i + 1] - above[i] > .001 else 3
            self.flat(corners[:count], 0, self.base[1] if middle < self.base[0] else self.paint, shades[:count])

    def opening(self, x, y, width, height, depth, reveal, paint, arch=False):
        """A recess whose back has this paint; answers the z of that back."""
        if not near() or not depth:
            self.flat((arched if arch else oblong)(x, y, width, height), layer(2), paint)
            return layer(2)
        self.holes.append((x - width / 2, x + width / 2, y, y + height))
        self.rim(oblong(x, y, width, height), 0, -depth, reveal, (.85, .85, .4, .4))
        self.panel(x, y, width, height, -depth, paint, (.85, .85, .6, .6))
        if arch:
            bow, fill = arc(x, y + height - width / 2, width / 2), self.base[1] if y + height < self.base[0] else self.paint
            self.flat([(x + width / 2, y + height), *bow[3::-1]], 0, fill)
            self.flat([(x - width / 2, y + height), *bow[:2:-1]], 0, fill)
            self.rim(bow, 0, -depth, reveal, (.85, .85, .4, .4), skip=(6,))
        return -depth

    def arch_stones(self, x, spring, radius, paint, width=.2):
        inner, outer = arc(x, spring, radius), arc(x, spring, radius + width)
        for i in range(6):
            self.flat([inner[i], outer[i], outer[i + 1], inner[i + 1]], layer(1), paint)
        if near():
            self.ledge(x, spring + radius - .04, width, width + .12, .08, paint)

    # ------------------------------------------------------------ windows and doors
    def window(self, x, y, look, plain=False):
        """A plain one, for sides and backs, is not let in."""
        pane, has_curtains, has_flowers = self.chance.choice(PANES), self.chance.random() < look.curtains, self.chance.random()
        width, height, is_arch = look.width, look.height, look.head == 'arch'
        z = self.opening(x, y, width, height, 0 if plain else .17, look.trim, look.frame, is_arch) + layer(1)
        if is_arch:
            height -= width / 2
            self.flat(arc(x, y + height + .02, width / 2 - .07), z, pane, .6)
        self.panes(x, y, width, height, z, look.panes if near() else (min(look.panes[0], 2), 1), pane)
        if look.shutters and not plain:
            for side in (-1, 1):
                self.relief(oblong(x + side * (width * .72 + .03), y, width * .42, height), .05, look.shutters, skip=(0, 2))
        if plain or not near():
            self.panel(x, y - .1, width + .2, .1, layer(2), look.trim)
            return
        if has_curtains:
            for side in (-1, 1):
                edge, top = x + side * (width / 2 - .07), y + height - .07
                drape = [(edge, y + .07), (edge, top), (edge - side * width * .3, top), (edge - side * width * .1, y + height * .35)]
                self.flat(drape[::side], z + .006, 'town_curtain', .7)
        self.ledge(x, y - .1, width + .24, .1, .13, look.trim)
        self.window_head(x, y + look.height, look)
        if has_flowers < look.flowers:
            self.flower_box(x, y - .12, width)

    def panes(self, x, y, width, height, z, counts, paint):
        across, up = counts
        wide, high = (width - .08) / across, (height - .08) / up
        rows = [(0, 1.35), (1.35, 2)] if up == 2 else [(i, i + 1) for i in range(up)]
        for middle in spread(across, wide, x):
            for low, top in rows:
                shades = [1 - .5 * row / up for row in (low, low, top, top)]
                self.panel(middle, y + .065 + low * high, wide - .05, (top - low) * high - .05, z, paint, shades)

    def window_head(self, x, y, look):
        half = look.width / 2 + .2
        if look.head == 'arch':
            self.arch_stones(x, y - look.width / 2, look.width / 2, look.trim)
        elif look.head == 'pediment':
            self.relief([(x - half, y + .1), (x + half, y + .1), (x, y + .55)], .16, look.trim)
        elif look.head:
            self.ledge(x, y, look.width + .2, .2, .04, look.trim)
        if look.head == 'hood':
            self.ledge(x, y + .2, half * 2, .1, .19, look.trim)

    def windows(self, places, heights, look, plain=False):
        for y in heights:
            for x in places:
                self.window(x, y, look, plain)

    def flower_box(self, x, y, width, z=.13):
        self.ledge(x, y - .06, width, .2, z + .2, 'town_brown', z)
        self.mass(box((width, .16, .26), (x, y + .22, z + .1), taper=(.9, .5)), 'pot_plant')
        bloom = random.Random(round(x * 7 + y * 3)).choice(BLOOMS)
        for i, at in enumerate(spread(5, width / 5.4, x)):
            self.mass(standing([(-.05, .1), (.09, 0)], 4, (at, y + .22 + i % 2 * .08, z + .22 - i % 2 * .05), phase=i * .3), bloom)

    def door(self, x, paint, width=1.15, height=2.6, trim='travertine', arch=False, y=FLOOR):
        """With a light above it and a step before it.  From 1.6 m on it has two leaves."""
        z = self.opening(x, y, width, height, .26, trim, paint, arch) + layer(1)
        leaf = height - (width / 2 if arch else .45)
        self.flat(arc(x, y + leaf + .04, width / 2 - .1) if arch else oblong(x, y + leaf + .04, width - .2, .32), z, 'town_pane', .6)
        if arch:
            self.arch_stones(x, y + leaf, width / 2, trim, .24)
        else:
            self.ledge(x, y + height, width + .6, .22, .2, trim)
        if not near():
            return
        for side in (-1, 1):
            self.ledge(x + side * (width / 2 + .11), y, .22, leaf if arch else height, .07, trim)
        for middle in spread(2, width * .42, x):
            self.panel(middle, y + .2, width * .3, leaf * .3, z, paint, .25)
            self.panel(middle, y + leaf * .48, width * .3, leaf * .45, z, 'town_pane_dark')
        self.ledge(x + (width * .42 if width < 1.6 else 0), y + leaf * .42, .06, .14, z + .06, 'brass', z)
        self.ledge(x, y - 1, width + .6, 1, .36, 'concrete_dark')

    def gate(self, x, width, height, paint):
        """A roller door, down to the ground."""
        z = self.opening(x, 0, width, height, .25, 'concrete_dark', 'iron') + layer(1)
        slats = round(height / .45) if near() else 1
        for i in range(slats):
            self.panel(x, i * height / slats, width - .1, height / slats - .03, z, paint, (1, 1, .6, .6))
        self.ledge(x, height, width + .5, .4, .3, 'steel_blue_dark')

    def shop_window(self, x, width, frame, wares, y=.75, height=2):
        """wares: makes the model that stands in each 0.8 m of it, from its number."""
        count, places = max(1, round(width / 1.5)), round(width / .8)
        back = self.opening(x, y, width, height, .7, 'town_display', 'town_display')
        for i, at in enumerate(spread(places, width / places, x)):
            piece = wares(i + round(abs(x) * 3))
            self.add_model(piece if near() else in_patches(piece), (at, y, -.4 if near() else back + layer(1)))
        if not near():
            for at in spread(count + 1, (width - .07) / count, x):
                self.panel(at, y, .1, height, back + layer(2), frame)
            return
        self.panel(x, y, width, height, -.06, 'shop_glass')
        for at in spread(count + 1, (width - .07) / count, x):
            self.relief(oblong(at, y, .07, height), .02, frame, -.06, (0, 2))
        self.relief(oblong(x, y + height - .45, width, .05), .01, frame, -.06, (1, 3))
        self.ledge(x, y - .09, width + .1, .09, .14, frame)

    # ------------------------------------------------------------ what hangs on it
    def course(self, y, height, out, paint):
        """A band from corner to corner."""
        self.ledge(0, y, self.width, height, out, paint)

    def cornice(self, y, paint, out=.45, teeth=0):
        """Its top is at y."""
        self.course(y - .55, .35, out * .3, paint)
        self.course(y - .2, .2, out, paint)
        for x in spread(teeth if near() else 0, self.width / max(teeth, 1)):
            self.relief(oblong(x, y - .42, .2, .22), out * .8, paint, out * .3, (2,))

    def plinth(self, gaps=(), paint='concrete_dark', height=.6):
        """gaps: (x, width) of the doors."""
        stops = [-self.width / 2, *(x + side * width / 2 for x, width in sorted(gaps) for side in (-1, 1)), self.width / 2]
        for left, right in zip(stops[::2], stops[1::2]):
            self.ledge((left + right) / 2, FOOTING, right - left, height - FOOTING, .06, paint)

    def quoins(self, low, high, paint='travertine'):
        for i in range(int((high - low) / .6) if near() else 0):
            width = (.55, .32)[i % 2]
            for side in (-1, 1):
                self.panel(side * (self.width - width) / 2, low + i * .6, width, .56, .02, paint)

    def timber(self, start, end, width=.18, paint='town_brown'):
        """Slanting ones lie below the straight ones."""
        is_straight = start[0] == end[0] or start[1] == end[1]
        self.flat(bar(start, end, width), layer(1) + .008 * is_straight, paint)

    def drainpipe(self, x, top):
        if near():
            self.mass(strut((x, 0, .14), (x, top - .3, .14), .11, 5), 'zinc', smooth=80)
            self.mass(box((.14, .3, .14), (x, top - .15, .14), taper=(2, 2)), 'zinc')

    def sign(self, text, x, y, width, height, board, ink='town_letters', out=.16):
        self.ledge(x, y, width, height, out, board)
        self.write(text, x, y + height / 2, min(height * .52, (width - .4) / len(text)), out + layer(1), ink)

    def awning(self, x, y, width, paints, out=1.3):
        """Striped; it hangs from y and ends 0.7 m lower."""
        count = round(width / .8) * 2 + 1 if near() else 5
        wide, low = width / count, y - .5
        for i, at in enumerate(spread(count, wide, x)):
            left, right, paint = at - wide / 2, at + wide / 2, paints[i % len(paints)]
            for cloth in ([(left, low, out), (right, low, out), (right, y, 0), (left, y, 0)],
                          [(left, low - .2, out), (right, low - .2, out), (right, low, out), (left, low, out)]):
                self.both_sides(cloth, paint)
        for edge in (x - width / 2, x + width / 2):
            self.both_sides([(edge, low, out), (edge, y, 0), (edge, low, 0)], paints[0])

    def balcony(self, x, y, width, slab='travertine', front=None, out=.85):
        """front: the paint of a closed parapet, in place of bars."""
        self.ledge(x, y - .18, width, .18, out, slab)
        if front:
            self.ledge(x, y, width, .95, out, front)
        if front or not near():
            return
        left, right, z = x - width / 2 + .04, x + width / 2 - .04, out - .05
        for start, end in (((left, 0), (left, z)), ((left, z), (right, z)), ((right, z), (right, 0))):
            self.mass(strut((start[0], y + .95, start[1]), (end[0], y + .95, end[1]), .05), 'town_iron')
        count = round(width / .2)
        for at in spread(count + 1, (right - left) / count, x):
            self.both_sides([(dx, dy, z) for dx, dy in oblong(at, y, .035, .95)], 'town_iron')
        for edge in (left, right):
            for at in (z / 3, z * 2 / 3):
                self.both_sides([(edge, dy, dz) for dz, dy in oblong(at, y, .035, .95)], 'town_iron')

    def lantern(self, x, y):
        if near():
            self.mass(strut((x, y + .55, 0), (x, y + .55, .36), .04), 'town_iron')
            self.mass(standing([(0, .09), (.32, .15)], 4, (x, y, .32)), 'lamp')
            self.mass(standing([(.32, .2), (.54, 0)], 4, (x, y, .32)), 'town_iron')

    def emblem(self, x, y, outline, paint='town_gilt'):
        """A trade's sign on a bracket, seen along the street.  The outline is about 0.8 m wide, round its middle."""
        if not near():
            return
        top = max(height for _, height in outline)
        self.mass(strut((x, y, 0), (x, y, 1.35), .05), 'town_iron')
        self.mass(strut((x, y + .55, 0), (x, y, 1), .035), 'town_iron')
        self.mass(strut((x, y, .85), (x, y - .15 - top, .85), .03), 'town_iron')
        figure = Sheets()
        figure.mass(plate(outline, -.035, .035), paint)
        self.add_model(figure, (x, y - .15 - top, .85), turn(yaw=90))

    def blade(self, text, x, y, board, ink='town_letters', size=.62):
        """A sign that stands out, its letters one below the other; y is its lower end."""
        face, height = Sheets(), len(text) * size * 1.4 + .3
        for i, letter in enumerate(text):
            face.write(letter, 0, height - .15 - (i + .5) * size * 1.4, size, .1 + layer(1), ink)
        self.mass(box((.2, height, size * 1.7), (x, y + height / 2, size * .85 + .05)), board)
        for yaw in (90, -90):
            self.add_model(face, (x, y, size * .85 + .05), turn(yaw=yaw))

    def clock(self, x, y, radius, face='town_letters', marks='town_iron'):
        """y is its middle.  The game hangs its hands there."""
        self.relief(disc(x, y, radius * 1.14, 16), .1, 'town_gilt')
        self.flat(disc(x, y, radius, 16), .1 + layer(1), face)
        for start, end in zip(disc(x, y, radius * .72), disc(x, y, radius * .93)):
            self.flat(bar(start, end, radius * .08), .1 + layer(2), marks)
