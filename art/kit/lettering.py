"""Capitals and digits for signs, and other flat shapes.  All face +z, so a text runs towards -x."""
import bmesh

from kit.maths import Vector
from kit.shapes import move
from kit.struts import strut

RING = [(.5, 0), (0, .5), (0, 2.5), (.5, 3), (1.5, 3), (2, 2.5), (2, .5), (1.5, 0), (.5, 0)]
BOWL = [(0, 0), (0, 3), (1.5, 3), (2, 2.6), (2, 1.8), (1.5, 1.4), (0, 1.4)]
LETTERS = {                     # strokes in a box of 2 x 3
    'A': [[(0, 0), (0, 2.2), (.7, 3), (1.3, 3), (2, 2.2), (2, 0)], [(0, 1.2), (2, 1.2)]],
    'B': [[(1.4, 1.6), (1.9, 2), (1.9, 2.6), (1.4, 3), (0, 3), (0, 0), (1.5, 0), (2, .5), (2, 1.1), (1.4, 1.6), (0, 1.6)]],
    'C': [[(2, 2.5), (1.5, 3), (.5, 3), (0, 2.5), (0, .5), (.5, 0), (1.5, 0), (2, .5)]],
    'D': [[(0, 0), (0, 3), (1.3, 3), (2, 2.3), (2, .7), (1.3, 0), (0, 0)]],
    'E': [[(2, 3), (0, 3), (0, 0), (2, 0)], [(0, 1.55), (1.5, 1.55)]], 'F': [[(2, 3), (0, 3), (0, 0)], [(0, 1.55), (1.5, 1.55)]],
    'G': [[(2, 2.6), (1.5, 3), (.5, 3), (0, 2.5), (0, .5), (.5, 0), (2, 0), (2, 1.4), (1.1, 1.4)]],
    'H': [[(0, 0), (0, 3)], [(2, 0), (2, 3)], [(0, 1.55), (2, 1.55)]],
    'I': [[(1, 0), (1, 3)], [(.4, 0), (1.6, 0)], [(.4, 3), (1.6, 3)]], 'J': [[(2, 3), (2, .5), (1.5, 0), (.5, 0), (0, .5)]],
    'K': [[(0, 0), (0, 3)], [(1.9, 3), (.5, 1.55), (2, 0)], [(0, 1.55), (.5, 1.55)]], 'L': [[(0, 3), (0, 0), (2, 0)]],
    'M': [[(0, 0), (0, 3), (1, 1.4), (2, 3), (2, 0)]], 'N': [[(0, 0), (0, 3), (2, 0), (2, 3)]], 'O': [RING], 'P': [BOWL],
    'Q': [RING, [(1.2, .8), (2.1, -.1)]], 'R': [BOWL, [(1.1, 1.4), (2, 0)]],
    'S': [[(2, 2.6), (1.5, 3), (.5, 3), (0, 2.6), (0, 1.9), (.5, 1.55), (1.5, 1.45), (2, 1.1), (2, .4), (1.5, 0), (.5, 0), (0, .4)]],
    'T': [[(0, 3), (2, 3)], [(1, 3), (1, 0)]], 'U': [[(0, 3), (0, .5), (.5, 0), (1.5, 0), (2, .5), (2, 3)]],
    'V': [[(0, 3), (1, 0), (2, 3)]], 'W': [[(0, 3), (.3, 0), (1, 1.6), (1.7, 0), (2, 3)]], 'X': [[(0, 0), (2, 3)], [(0, 3), (2, 0)]],
    'Y': [[(0, 3), (1, 1.4), (2, 3)], [(1, 1.4), (1, 0)]], 'Z': [[(0, 3), (2, 3), (0, 0), (2, 0)]],
    '0': [RING], '1': [[(.4, 2.4), (1.1, 3), (1.1, 0)]], '2': [[(0, 2.5), (.5, 3), (1.5, 3), (2, 2.5), (2, 1.9), (0, 0), (2, 0)]],
    '3': [[(0, 3), (2, 3), (.9, 1.8), (1.5, 1.8), (2, 1.3), (2, .5), (1.5, 0), (.5, 0), (0, .4)]],
    '4': [[(1.5, 0), (1.5, 3), (0, .9), (2, .9)]], '-': [[(.4, 1.5), (1.6, 1.5)]], ' ': []}


def flat(outline, at=(0, 0, 0)):
    """One face from (x, y) points."""
    area = sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(outline, outline[1:] + outline[:1]))
    shape = bmesh.new()
    shape.faces.new([shape.verts.new((x, y, 0)) for x, y in (outline if area > 0 else outline[::-1])])
    return move(shape, at)


def patch(width, height, at):
    """A flat rectangle round `at`."""
    return flat([(x * width / 2, y * height / 2) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1))], at)


def stroke(start, end, width, z):
    """A flat line between two (x, y) points, with blunt ends."""
    a, b = Vector(start), Vector(end)
    along = (b - a).normalized() * width / 2
    aside = Vector((-along.y, along.x))
    corners = a - along + aside * .42, a - along * .42 + aside, b + along * .42 + aside, b + along + aside * .42
    return flat([tuple(point) for point in (*corners, *(a + b - corner for corner in corners))], (0, 0, z))


def strokes(text, height, at):
    """Start and end of each stroke; `at` is the middle of the text."""
    unit = height / 3
    for place, letter in enumerate(text):
        for line in LETTERS[letter]:
            points = [(at[0] + (len(text) * 1.5 - .5 - place * 3 - x) * unit, at[1] + (y - 1.5) * unit) for x, y in line]
            yield from zip(points, points[1:])


def write(model, text, height, at, paint, weight=.17):
    """Painted letters, each as wide as it is high.  weight: the width of a stroke against the height."""
    first = len(model.faces)
    for start, end in strokes(text, height, at):
        model.add(stroke(start, end, height * weight, at[2]), paint)
    for face in model.faces[first:]:
        face.small = False          # from afar, too, no letter is missing


def write_in_tubes(model, text, height, at, paint):
    for start, end in strokes(text, height, at):
        model.add(strut((*start, at[2]), (*end, at[2]), height * .14, 6, (True, True)), paint)
