"""What carpenters and coopers make things of."""
from kit.maths import RIGHT, UP, Vector, axes, turn
from kit.shapes import box, lathe, move

UPRIGHT = turn(pitch=-90)       # for round things that stand


def beam(start, end, width, height=None, bevel=0):
    """A squared timber from one point to another."""
    start, end = Vector(start), Vector(end)
    along = end - start
    lying = axes(along, RIGHT if abs(along.normalized().y) > .99 else UP).to_quaternion()
    return box((along.length, height or width, width), (start + end) / 2, bevel, lying)


def standing(profile, sides, at=(0, 0, 0), **more):
    """(height, radius) pairs turned about the upright."""
    return lathe(profile, sides, at, UPRIGHT, **more)


def hoop(inner, outer, width, sides, at=(0, 0, 0), lying=None):
    """A ring about the z axis, unless it is turned."""
    half = width / 2
    return lathe([(-half, inner), (-half, outer), (half, outer), (half, inner), (-half, inner)], sides, at, lying, caps=(False, False))


def add_gable_roof(model, length, half_span, eaves, ridge, paint, rows=4):
    """Overlapping rows on both sides of a ridge along x."""
    for side in (0, 180):
        for row in range(rows):
            upper, lower = (Vector((0, ridge + (eaves - ridge) * share, half_span * share))
                            for share in (row / rows, (row + 1.12) / rows))
            model.add(move(beam(upper, lower + Vector((0, .045, 0)), length, .05), turn=turn(yaw=side)), paint)
    model.add(box((length + .04, .09, .18), (0, ridge + .04, 0)), paint)
