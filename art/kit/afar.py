"""What of a model shows from afar.  Its plainer versions leave the rest away."""
import math
from collections import defaultdict

from mathutils import Vector
from mathutils.bvhtree import BVHTree

from kit.maths import FORWARD, RIGHT, UP, turn
from kit.palette import PALETTE
from kit.shapes import Detail, plainer

PIXELS = {1: 100, 2: 50, 3: 20}             # of the longest side where each level comes in, at the least
VIEWS = [(pitch, yaw + pitch) for pitch in (-22, 6, 34) for yaw in range(0, 360, 45)] + [(80, 0), (80, 90)]
OUTLINE = .5                                # how much a pixel counts that shows only air behind the part
WORTH = .22                                 # changed pixels that each triangle of a small part has to bring
SEE_THROUGH = 'pane', 'shop_glass'


def make(maker, smallest, level, on_ground=False):
    """The plainer version of a model: without the small parts that nobody would miss, and without faces that nobody sees."""
    sides = zip(*maker().points)
    with plainer(smallest):
        Detail.pixel = max(max(side) - min(side) for side in sides) / PIXELS[level]
        try:
            model = maker()
        finally:
            Detail.pixel = 0
    for faces in model.shaded_together():
        Look(model.points, [face for face in faces if face.paint not in SEE_THROUGH], PIXELS[level], on_ground).trim()
    return model


class Look:
    """Rays from all sides at some faces."""

    def __init__(self, points, faces, pixels, on_ground):
        self.points, self.faces = points, faces
        corners = [points[corner] for face in faces for corner in face.corners] or [Vector()]
        low, high = (Vector(pick(corner[axis] for corner in corners) for axis in range(3)) for pick in (min, max))
        self.middle, self.radius = (low + high) / 2, (high - low).length / 2
        self.step = max(max(high - low), .01) / pixels
        self.floor = low.y if on_ground and low.y > -.01 else -math.inf

    def trim(self):
        rest = Faces(self.points, [face for face in self.faces if not face.small])
        everything = Faces(self.points, self.faces)
        gain, seen, uncovered = defaultdict(float), set(), defaultdict(set)
        for start, along in self.rays():
            face = everything.first(start, along)
            if not face:
                continue
            seen.add(id(face))
            if face.small:
                behind = rest.first(start, along)
                uncovered[id(face)].add(id(behind))
                gain[id(face)] += contrast(face.paint, behind.paint) if behind else OUTLINE
        for part in connected([face for face in self.faces if face.small]):
            triangles = sum(len(face.corners) - 2 for face in part if id(face) in seen)
            if sum(gain[id(face)] for face in part) < WORTH * triangles * len(VIEWS) or not triangles:
                for face in part:
                    seen.discard(id(face))
                    seen |= uncovered[id(face)]
        for face in self.faces:
            face.hidden = id(face) not in seen

    def rays(self):
        """Side by side, one for each pixel of each view."""
        count = math.ceil(self.radius / self.step)
        for pitch, yaw in VIEWS:
            view = turn(pitch, yaw)
            right, up, along = view @ RIGHT * self.step, view @ UP * self.step, view @ FORWARD
            corner = self.middle - along * self.radius * 1.1
            for i in range(-count, count + 1):
                for k in range(-count, count + 1):
                    start = corner + right * i + up * k
                    if start.y > self.floor or along.y < 0:
                        yield start, along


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


def contrast(paint, other):
    """0 to 1."""
    pairs = zip(*(bytes.fromhex(PALETTE[name].colour) for name in (paint, other)))
    return max(abs(a - b) for a, b in pairs) / 255


def connected(faces):
    """The faces in groups that share points."""
    above = {}

    def top(point):
        while above.setdefault(point, point) != point:
            point = above[point]
        return point

    for face in faces:
        for corner in face.corners:
            above[top(corner)] = top(face.corners[0])
    groups = defaultdict(list)
    for face in faces:
        groups[top(face.corners[0])].append(face)
    return groups.values()
