"""Bars from one point to another: lattices, braces, ropes, railings."""
from kit.maths import FORWARD, Vector
from kit.shapes import OPEN, Detail, lathe


def strut(start, end, width, sides=4, caps=OPEN):
    """A bar that is `width` thick."""
    along = Vector(end) - Vector(start)
    radius = width * (.707 if sides == 4 else .5)
    if sides == 4 and width < 1.5 * Detail.pixel:
        sides = 3
    return lathe([(0, radius), (along.length, radius)], sides, start, FORWARD.rotation_difference(along), caps=caps)
