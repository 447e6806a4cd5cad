"""Flat shapes for icons and panels, drawn with smooth edges at any size.

A shape is a function that gives for all points of a picture the distance from its edge, negative inside.  Shapes are
put together with | (both), - (without) and & (common part).  Places are in units from the middle of the picture, x to
the right and y upwards; an icon is 24 units wide.
"""
from math import cos, radians, sin

import numpy as np


class Shape:
    def __init__(self, distance):
        self.distance = distance

    def __or__(self, other):
        return Shape(lambda x, y: np.minimum(self.distance(x, y), other.distance(x, y)))

    def __and__(self, other):
        return Shape(lambda x, y: np.maximum(self.distance(x, y), other.distance(x, y)))

    def __sub__(self, other):
        return Shape(lambda x, y: np.maximum(self.distance(x, y), -other.distance(x, y)))

    def grown(self, width):
        """Wider by so much all round, with round corners; thinner if negative."""
        return Shape(lambda x, y: self.distance(x, y) - width)

    def line(self, width):
        """Only a line along the edge, half of it on each side."""
        return Shape(lambda x, y: np.abs(self.distance(x, y)) - width / 2)

    def over(self, below, gap=1.3):
        """This shape in front of another one, with a gap between them."""
        return self | (below - self.grown(gap))

    def at(self, right, up):
        return Shape(lambda x, y: self.distance(x - right, y - up))

    def turned(self, degrees):
        """Counter-clockwise about the middle."""
        c, s = cos(radians(degrees)), sin(radians(degrees))
        return Shape(lambda x, y: self.distance(x * c + y * s, y * c - x * s))

    def scaled(self, factor):
        return Shape(lambda x, y: self.distance(x / factor, y / factor) * factor)

    def both_sides(self):
        """The right half, and its mirror image on the left."""
        return Shape(lambda x, y: self.distance(np.abs(x), y))

    def mirrored(self):
        return Shape(lambda x, y: self.distance(-x, y))

    def draw(self, width, height=None, units=24):
        """How much of each pixel the shape covers, 0 to 1, for a picture so many units wide."""
        height = height or width
        pixel = units / width
        y, x = np.mgrid[0:height, 0:width] + .5
        return np.clip(.5 - self.distance((x - width / 2) * pixel, (height / 2 - y) * pixel) / pixel, 0, 1)


def joined(*shapes):
    result = shapes[0]
    for shape in shapes[1:]:
        result |= shape
    return result


def disc(radius, at=(0, 0)):
    return Shape(lambda x, y: np.hypot(x - at[0], y - at[1]) - radius)


def box(width, height, at=(0, 0), corner=1.0):
    """corner: radius of its corners."""
    def distance(x, y):
        right = np.abs(x - at[0]) - width / 2 + corner
        up = np.abs(y - at[1]) - height / 2 + corner
        return np.hypot(np.maximum(right, 0), np.maximum(up, 0)) + np.minimum(np.maximum(right, up), 0) - corner
    return Shape(distance)


def stroke(*points, width=2.4):
    """A line with round ends and joints."""
    def distance(x, y):
        return np.minimum.reduce([to_segment(x, y, a, b) for a, b in zip(points, points[1:])]) - width / 2
    return Shape(distance)


def polygon(*points, corner=.8):
    """The points are the middles of the round corners, so the shape is larger than they say by `corner`."""
    def distance(x, y):
        nearest = np.full(np.shape(x), np.inf)
        inside = np.zeros(np.shape(x), bool)
        for a, b in zip(points, points[1:] + points[:1]):
            nearest = np.minimum(nearest, to_segment(x, y, a, b))
            if a[1] != b[1]:
                inside ^= ((a[1] > y) != (b[1] > y)) & (x < (b[0] - a[0]) * (y - a[1]) / (b[1] - a[1]) + a[0])
        return np.where(inside, -nearest, nearest) - corner
    return Shape(distance)


def arc(radius, start, end, width=2.4, at=(0, 0)):
    """Part of a ring with round ends, from one angle counter-clockwise to another; 0 degrees points right."""
    middle, half = radians((start + end) / 2), radians((end - start) / 2)

    def distance(x, y):
        x, y = x - at[0], y - at[1]
        along, aside = x * cos(middle) + y * sin(middle), np.abs(y * cos(middle) - x * sin(middle))
        on_ring = np.abs(np.hypot(x, y) - radius)
        to_end = np.hypot(along - radius * cos(half), aside - radius * sin(half))
        return np.where(np.abs(np.arctan2(aside, along)) <= half, on_ring, to_end) - width / 2
    return Shape(distance)


def star(points, outer, inner, corner=.6):
    """Stands on two of its points."""
    corners = []
    for i in range(2 * points):
        angle, radius = radians(90 + i * 180 / points), inner if i % 2 else outer
        corners.append((cos(angle) * radius, sin(angle) * radius))
    return polygon(*corners, corner=corner)


def to_segment(x, y, a, b):
    """Distance from the straight line between two points."""
    across, up = b[0] - a[0], b[1] - a[1]
    share = np.clip(((x - a[0]) * across + (y - a[1]) * up) / max(across * across + up * up, 1e-9), 0, 1)
    return np.hypot(x - a[0] - share * across, y - a[1] - share * up)
