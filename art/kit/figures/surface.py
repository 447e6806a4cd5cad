"""Things that lie close on a body or a head: hair, hats, collars, belts, straps.

Places on it are an angle in degrees, 0 in front and 90 on the right, and a height.
"""
import math

import bmesh

from kit.maths import Vector
from kit.shapes import Detail, face_outwards, fewer, join_rings

SUNK = -.003                # metres by which rims lie below the surface, so that nobody looks under them
THICK = .008                # below the edge of what lies higher one sees from afar too


class Surface:
    """The skin of a loft over level rings: height, half width, depth to the front and to the back."""

    def __init__(self, rings, squareness=2.3, sunk=SUNK):
        self.rings, self.squareness, self.sunk = rings, squareness, sunk

    def ring(self, height):
        for (low, *lower), (high, *upper) in zip(self.rings, self.rings[1:]):
            if height <= high:
                share = max(0, (height - low) / (high - low))
                return [a + (b - a) * share for a, b in zip(lower, upper)]
        return self.rings[-1][1:]

    def reach(self, angle, height):
        """How far from the axis it is."""
        wide, front, back = self.ring(height)
        aside, ahead = math.sin(math.radians(angle)), math.cos(math.radians(angle))
        return ((abs(aside) / wide) ** self.squareness
                + (abs(ahead) / (front if ahead > 0 else back)) ** self.squareness) ** (-1 / self.squareness)

    def at(self, angle, height, lift=0):
        """A place on it, or so many metres above."""
        step = .004
        slope = (self.reach(angle, height + step) - self.reach(angle, height - step)) / step / 2
        out, up = lift / math.hypot(1, slope), -lift * slope / math.hypot(1, slope)
        reach = self.reach(angle, height) + out
        return Vector((math.sin(math.radians(angle)) * reach, height + up, math.cos(math.radians(angle)) * reach))

    def patch(self, rows, lift=.005, columns=3):
        """A piece of cloth or hair.  rows: (height, from angle, to angle), from below."""
        edge, columns = [(height, (start, end)) for height, start, end in rows], fewer(columns)
        heights = sorted({height for height, _ in edge} | {ring[0] for ring in self.rings if rows[0][0] < ring[0] < rows[-1][0]})
        ends = [[along([(height, pair[i]) for height, pair in edge], height) for i in (0, 1)] for height in heights]
        return self.cover([[(start + (end - start) * k / columns, height) for k in range(columns + 1)]
                           for height, (start, end) in zip(heights, ends)], lift)

    def stroke(self, columns, lift=.002):
        """A brow, a smile.  columns: (angle, from height, to height), from left to right.  From afar a thin one would break into dots."""
        more = .0022 * Detail.bold()
        edges = [(angle, low - more) for angle, low, _ in columns], [(angle, high + more) for angle, _, high in columns]
        return self.cover(edges, lift, 0)

    def cover(self, grid, lift, rim=None):
        """Rows of (angle, height), with a rim that goes down to the surface; from afar that of thin ones is not missed.

        Rows that go all the way round are closed: a seam would gape once the piece is made plainer.
        """
        shape, lift, rim = bmesh.new(), lift + .002 * Detail.bold(), self.sunk if rim is None else rim
        closed = all(row[-1][0] - row[0][0] > 359.9 for row in grid)
        skin = [[self.at(*place, lift) for place in row] for row in grid]
        if Detail.bevels or lift > THICK:
            rims = [[self.at(*place, rim) for place in row] for row in grid]
            if not closed:
                skin = [[below[0], *row, below[-1]] for row, below in zip(skin, rims)]
                rims = [[row[0], *row, row[-1]] for row in rims]
            skin = [rims[0], *skin, rims[-1]]
        skin = [[shape.verts.new(point) for point in (row[:-1] if closed else row)] for row in skin]
        for lower, upper in zip(skin, skin[1:]):
            for k in range(len(lower) - (not closed)):
                shape.faces.new((lower[k], lower[k + 1 - len(lower)], upper[k + 1 - len(lower)], upper[k]))
        face_outwards(shape)
        return shape

    def sash(self, middle, tilt, half_width, lift=.005, columns=24):
        """All the way round, from one shoulder to the other hip.  tilt: metres that it climbs for each metre to the right."""
        def height(angle, edge):
            low, high = self.rings[0][0], self.rings[-1][0]
            for _ in range(12):
                guess = (low + high) / 2
                below = guess < middle + edge + tilt * self.at(angle, guess).x
                low, high = (guess, high) if below else (low, guess)
            return low

        columns = fewer(columns)
        return self.cover([[(angle, height(angle, edge)) for angle in (k * 360 / columns for k in range(columns + 1))]
                           for edge in (-half_width, half_width)], lift)

    def strap(self, rows, lift=.005):
        """A band up the front, over the shoulder and down the back.  rows: height, distance from the middle, half width,
        side: 1 in front, -1 behind."""
        def beside(x, height, side, up):
            def depth(x, height):
                wide, front, back = self.ring(height)
                return side * max(0, 1 - (abs(x) / wide) ** self.squareness) ** (1 / self.squareness) * (front if side > 0 else back)

            step = .004
            slope = [(depth(x + dx, height + dy) - depth(x - dx, height - dy)) / step / 2 for dx, dy in ((step, 0), (0, step))]
            return Vector((x, height, depth(x, height))) + Vector((-slope[0], -slope[1], 1)).normalized() * side * up

        shape = bmesh.new()
        skin = [[shape.verts.new(beside(x + edge * width, height, side, up)) for edge, up in ((-1, SUNK), (-1, lift), (1, lift), (1, SUNK))]
                for height, x, width, side in rows]
        for lower, upper in zip(skin, skin[1:]):
            for k in range(3):
                shape.faces.new((lower[k], lower[k + 1], upper[k + 1], upper[k]))
        face_outwards(shape)
        return shape


def cap(surface, rim, lift, hangs=0, sides=14, swell=None):
    """Hair or a hat: from a rim up to the top, and closed by a cone inside the head, so that it covers nothing else.

    rim: (angle, height) from 0 in front to 180, the same on both sides.  hangs: below this height it falls straight down.
    swell: from a point to a point, applied at the end.
    """
    shape = bmesh.new()
    sides, top = sides if Detail.sides > .6 else fewer(sides), surface.rings[-1][0]       # a rim is known by its corners
    rings = []
    for i, share in enumerate((0, 0, .22, .45, .68, .85, .95) if Detail.bevels else (0, 0, .22, .55, .86)):
        ring = []
        for k in range(sides):
            angle = (k + .5) * 360 / sides
            angle -= 360 * (angle > 180)
            low = along(rim, abs(angle))
            height = low + (top - low) * share
            point = surface.at(angle, max(height, hangs), lift if i else surface.sunk)
            point.y += min(0, height - hangs)
            ring.append(shape.verts.new(swell(point) if swell and i else point))
        rings.append(ring)
    middle = sum(vertex.co.z for vertex in rings[-1]) / sides
    rings.append([shape.verts.new((0, top + lift, middle))])
    rings.insert(0, [shape.verts.new((0, top - .04, middle))])
    join_rings(shape, rings, (False, False))
    face_outwards(shape)
    return shape


def along(rows, at):
    """Between the rows of (place, value)."""
    for (start, low), (end, high) in zip(rows, rows[1:]):
        if at <= end:
            return low + (high - low) * max(0, (at - start) / (end - start))
    return rows[-1][1]
