"""Things without thickness: what is painted on a wall, and cloth."""
import bmesh

from kit.maths import FORWARD, Vector
from kit.shapes import Detail


def patch(corners, facing=FORWARD):
    """One face, seen from the side that `facing` points to."""
    shape = bmesh.new()
    face = shape.faces.new([shape.verts.new(corner) for corner in corners])
    face.normal_update()
    if face.normal.dot(Vector(facing)) < 0:
        face.normal_flip()
    return shape


def painted(outline, z, x=0, y=0):
    """A front view, given as (x, y) points, that lies in the plane z and looks along +z."""
    return patch([(x + right, y + up, z) for right, up in outline])


def oblong(width, height):
    """An outline that stands on its origin."""
    return [(-width / 2, 0), (-width / 2, height), (width / 2, height), (width / 2, 0)]


def both_sides(model, corners, paint):
    a, b, c = (Vector(corner) for corner in corners[:3])
    normal = (b - a).cross(c - a).normalized()
    for side in (normal, -normal):
        model.add(patch([Vector(corner) + side * .004 for corner in corners], side), paint)


def cloth(model, place, paints, rows):
    """One piece with a stripe for each paint, side by side.  place: from (across, along), both 0 to 1, to a point."""
    rows = rows if Detail.bevels else (rows + 1) // 3 or 1
    for order in (1, -1):
        shape = bmesh.new()
        grid = [[shape.verts.new(place(i / len(paints), k / rows)) for k in range(rows + 1)] for i in range(len(paints) + 1)]
        for left, right in zip(grid, grid[1:]):
            for k in range(rows):
                shape.faces.new((left[k], right[k], right[k + 1])[::order])
                shape.faces.new((left[k], right[k + 1], left[k + 1])[::order])
        shape.normal_update()
        for vertex in shape.verts:
            vertex.co += vertex.normal * .004
        stripes = iter([paint for paint in paints for _ in range(2 * rows)])
        model.add(shape, lambda *_: next(stripes))


def sag(share):
    """0 at both ends, 1 in the middle."""
    return 4 * share * (1 - share)
