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
    """Stripes side by side, one for each paint.  place: from (across, along), both 0 to 1, to a point."""
    rows = rows if Detail.bevels else (rows + 1) // 3 or 1
    for i, paint in enumerate(paints):
        left, right = i / len(paints), (i + 1) / len(paints)
        for k in range(rows):
            near, far = k / rows, (k + 1) / rows
            both_sides(model, [place(left, near), place(right, near), place(right, far), place(left, far)], paint)


def sag(share):
    """0 at both ends, 1 in the middle."""
    return 4 * share * (1 - share)
