"""What of a model shows from afar.  Its plainer versions leave the rest away."""
import math
from collections import defaultdict

import numpy as np
from mathutils import Vector

from kit.maths import FORWARD, RIGHT, UP, turn
from kit.palette import PALETTE
from kit.rays import Faces, connected
from kit.shapes import Detail, plainer
from kit.skin import Skin

PIXELS = {1: 100, 2: 50, 3: 20}             # of the longest side where each level comes in, at the least
VIEWS = [(pitch, yaw + pitch) for pitch in (-22, 6, 34) for yaw in range(0, 360, 45)] + [(80, 0), (80, 90)]
OUTLINE = .5                                # how much a pixel counts that shows only air behind the part
WORTH = {1: .22, 2: .25, 3: .1}             # changed pixels that each triangle of a small part has to bring
RAYS = {1: 1, 2: 2, 3: 4}                   # across a pixel, so that they meet what is thinner
MOST_RAYS = 150                             # side by side
SMALL = {1: 0, 2: .08, 3: .15}              # parts below this share of the longest side are small, at the least
MOVED = {2: 1, 3: 1.4}                      # pixels by which a surface may move, at the most
THINNER = .5                                # share of a part's width by which its surface may move: posts stay posts
ALIKE = .12                                 # contrast of paints whose border may wander
SEE_THROUGH = 'pane', 'shop_glass'


def make(maker, smallest, level, on_ground=False, counts_as=0, painted=False):
    """The plainer version of a model: without the small parts that nobody would miss, and without faces that nobody sees."""
    steps = 1 if painted else level
    longest = max(max(side) - min(side) for side in zip(*maker().points))
    pixel = (counts_as or longest) / PIXELS[level]
    rays = min(MOST_RAYS, longest / pixel * RAYS[steps])
    with plainer(max(smallest, longest * SMALL[steps])):
        Detail.pixel = pixel if steps == 1 else pixel * .6
        try:
            model = maker()
        finally:
            Detail.pixel = 0
    if steps in MOVED:
        draw_together(model, pixel * MOVED[steps])
    for faces in model.shaded_together():
        look = Look(model.points, [face for face in faces if face.paint not in SEE_THROUGH], rays, on_ground)
        look.trim(WORTH[steps] * (rays * pixel / longest) ** 2)
    return model


def draw_together(model, tolerance):
    """Leaves no more corners than keep the shape."""
    skin = Distant(model)
    for part in connected(model.faces):
        corners = list({corner for face in part for corner in face.corners})
        skin.errors[corners] *= max(1, tolerance / max(THINNER * width([model.points[corner] for corner in corners]), .001)) ** 2
    skin.coarsen(tolerance)
    skin.give_back(model)


def width(points):
    """Of a post how thick it is, of a board how wide."""
    places = np.array(points)
    places -= places.mean(0)
    along = places @ np.linalg.svd(places, full_matrices=False)[2].T
    return sorted(np.ptp(along, 0))[-2]


class Distant(Skin):
    """Paints that can hardly be told apart may run into each other."""

    def alike(self, paint, other):
        return contrast(paint, other) < ALIKE


class Look:
    """Rays from all sides at some faces."""

    def __init__(self, points, faces, rays, on_ground):
        self.points, self.faces = points, faces
        corners = [points[corner] for face in faces for corner in face.corners] or [Vector()]
        low, high = (Vector(pick(corner[axis] for corner in corners) for axis in range(3)) for pick in (min, max))
        self.middle, self.radius = (low + high) / 2, (high - low).length / 2
        self.step = max(max(high - low), .01) / rays
        self.floor = low.y if on_ground and low.y > -.01 else -math.inf

    def trim(self, worth):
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
            if sum(gain[id(face)] for face in part) < worth * triangles * len(VIEWS) or not triangles:
                for face in part:
                    seen.discard(id(face))
                    seen |= uncovered[id(face)]
        for face in self.faces:
            face.hidden = id(face) not in seen

    def rays(self):
        """Side by side, from all views."""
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


def contrast(paint, other):
    """0 to 1."""
    pairs = zip(*(bytes.fromhex(PALETTE[name].colour) for name in (paint, other)))
    return max(abs(a - b) for a, b in pairs) / 255
