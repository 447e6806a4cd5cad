"""What rays meet of a model's faces."""
from collections import defaultdict

from mathutils import Vector
from mathutils.bvhtree import BVHTree


class Faces:
    def __init__(self, points, faces):
        triangles = [((face.corners[0], b, c), face) for face in faces for b, c in zip(face.corners[1:], face.corners[2:])]
        self.owners = [face for _, face in triangles]
        self.tree = BVHTree.FromPolygons(points, [corners for corners, _ in triangles], all_triangles=True) if triangles else None

    def first(self, start, along):
        """The first face that a ray meets from its front; faces have no back."""
        while self.tree:
            start, normal, face = self.next(start, along)
            if not face or normal.dot(along) < 0:
                return face

    def next(self, start, along):
        """A little beyond whatever a ray meets next, its normal, and the face."""
        place, normal, number, _ = self.tree.ray_cast(start, along)
        return (None, None, None) if place is None else (place + along.normalized() * .0005, normal, self.owners[number])


def connected(faces, twins=()):
    """The faces in groups that share points.  twins: for each point its mirror image, which belongs to the same group."""
    above = {}

    def top(point):
        while above.setdefault(point, point) != point:
            point = above[point]
        return point

    for face in faces:
        for corner in face.corners:
            above[top(corner)] = top(face.corners[0])
            if twins and twins[corner] is not None:
                above[top(twins[corner])] = top(corner)
    groups = defaultdict(list)
    for face in faces:
        groups[top(face.corners[0])].append(face)
    return groups.values()


def middle_and_normal(corners):
    """The normal is as long as the face is large."""
    normal = sum(((b - corners[0]).cross(c - corners[0]) for b, c in zip(corners[1:], corners[2:])), Vector()) / 2
    return sum(corners, Vector()) / len(corners), normal
