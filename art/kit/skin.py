"""Draws the corners of triangles together as long as their shape is kept."""
import heapq
from collections import defaultdict
from dataclasses import replace
from itertools import combinations, count

import numpy as np
from mathutils.geometry import tessellate_polygon

from kit.maths import Vector, mirror_point
from kit.rays import Faces, connected, middle_and_normal

FLIPPED = .3                # cosine between a face and what becomes of it
FIRM_RIM = 4                # how much less rims may move: behind them is nothing
HELD = 1e-4                 # how strongly a corner stays between the two that it replaces


class Skin:
    """
    Triangles whose edges can be drawn together, on both sides of the model alike, as long as no pose gives it away.

    weights: for each point the shares of the bones.  turns: for each pose the matrices of the bones.  other_side: the
    numbers of their mirror images.  Without these it is stiff.
    """

    def __init__(self, model, weights=None, turns=np.eye(4)[None, None], other_side=(0,)):
        self.places, self.turns, self.other_side = [np.append(point, 1) for point in model.points], turns, list(other_side)
        self.weights = list(np.ones((len(model.points), 1)) if weights is None else weights)
        self.kept = [face for face in model.faces if face.hidden]
        self.faces = [replace(face, corners=list(corners), shades=face.shades and [face.shades[face.corners.index(i)] for i in corners])
                      for face in model.faces if not face.hidden for corners in triangles(model.points, face.corners)]
        self.around = [set() for _ in model.points]
        for i, face in enumerate(self.faces):
            for corner in face.corners:
                self.around[corner].add(i)
        self.errors = np.zeros((len(model.points), len(turns), 4, 4))
        for i, face in enumerate(self.faces):
            self.add_planes(i, face)
        self.twins = twins(model.points)
        self.ages = [0] * len(model.points)

    def posed(self, point):
        return np.einsum('b,kbij,j->ki', self.weights[point], self.turns, self.places[point])[:, :3]

    def add_planes(self, number, face):
        """Its own, and one that stands on each rim, so that neither rims nor the borders of a paint wander."""
        corners = np.array([self.posed(corner) for corner in face.corners])
        normals = unit(np.cross(corners[1] - corners[0], corners[2] - corners[0]))
        for i in range(3):
            self.errors[face.corners[i]] += squares(normals, corners[0])
        for i, k in ((0, 1), (1, 2), (2, 0)):
            a, b = face.corners[i], face.corners[k]
            across = [self.faces[other].paint for other in self.around[a] & self.around[b] if other != number]
            if not any(self.alike(face.paint, paint) for paint in across):
                upright = squares(unit(np.cross(corners[k] - corners[i], normals)), corners[i]) * (1 if across else FIRM_RIM)
                self.errors[a] += upright
                self.errors[b] += upright

    def alike(self, paint, other):
        """Whether the border between them may wander."""
        return paint == other

    def keep_apart(self, model, tolerance, together):
        """Where one layer lies close on another, both move less, so that none comes through."""
        faces = [face for face in model.faces if not face.hidden]
        layers = {id(face): number for number, part in enumerate(connected(faces)) for face in part}
        everything, normals = Faces(model.points, faces), defaultdict(Vector)
        for face in faces:
            for corner in face.corners:
                normals[corner] += middle_and_normal([model.points[corner] for corner in face.corners])[1]
        own = {corner: face for face in faces for corner in face.corners}
        for corner, normal in normals.items():
            for along in (normal, -normal):
                place, owner = model.points[corner], everything
                while owner and (place - model.points[corner]).length < tolerance:
                    place, _, owner = everything.next(place, along)
                    if owner and layers[id(owner)] != layers[id(own[corner])] and together(owner.part, own[corner].part):
                        gap = max((place - model.points[corner]).length, tolerance / 3)
                        self.errors[corner] *= max(1, (tolerance / gap) ** 2)
                        break

    def coarsen(self, tolerance):
        queue, order = [], count()

        def offer(a, b):
            a, b = min(a, b), max(a, b)
            cost, *new = self.joined(a, b)
            if cost < tolerance ** 2:
                heapq.heappush(queue, (round(cost, 12), a, b, self.ages[a], self.ages[b], next(order), new))

        for edge in sorted({tuple(sorted(pair)) for face in self.faces for pair in combinations(face.corners, 2)}):
            offer(*edge)
        while queue:
            _, a, b, age_a, age_b, _, new = heapq.heappop(queue)
            if (age_a, age_b) != (self.ages[a], self.ages[b]):
                continue
            changed = self.join_alike(a, b, *new)
            for point in changed:
                for other in sorted(self.neighbours(point)):
                    offer(point, other)

    def joined(self, a, b):
        """The squared error of the best single point for two, that point, and its weights."""
        errors, best = self.errors[a] + self.errors[b], None
        for share in (0, .5, 1):
            weights = self.weights[a] * (1 - share) + self.weights[b] * share
            start = self.places[a] * (1 - share) + self.places[b] * share
            carry = np.einsum('b,kbij->kij', weights, self.turns)
            total = np.einsum('kji,kjl,klm->im', carry, errors, carry) / len(carry)
            place = np.append(np.linalg.solve(total[:3, :3] + np.eye(3) * HELD, HELD * start[:3] - total[:3, 3]), 1)
            cost = place @ total @ place
            if best is None or cost < best[0]:
                best = cost, place, weights
        return best

    def join_alike(self, a, b, place, weights):
        """Joins two points, and those on the other side of the body; returns the points that are left of them."""
        other_a, other_b = self.twins[a], self.twins[b]
        pair = other_a is not None and other_b is not None and other_b in self.neighbours(other_a)
        if {a, b} == {other_a, other_b}:
            place = place * (0, 1, 1, 1)
            weights = (weights + weights[self.other_side]) / 2
        if not self.may_join(a, b, place):
            return []
        if not pair or {a, b} == {other_a, other_b}:
            self.join(a, b, place, weights)
            self.twins[a] = a if pair else None
            return [a]
        if {a, b} & {other_a, other_b} or not self.may_join(other_a, other_b, place * (-1, 1, 1, 1)):
            return []
        self.join(a, b, place, weights)
        self.join(other_a, other_b, place * (-1, 1, 1, 1), weights[self.other_side])
        return [a, other_a]

    def neighbours(self, point):
        return {corner for i in self.around[point] for corner in self.faces[i].corners} - {point}

    def may_join(self, a, b, place):
        """No fold, no face turned over, no two sheets grown together."""
        shared = self.around[a] & self.around[b]
        if not shared or len(self.neighbours(a) & self.neighbours(b)) != len(shared):
            return False
        for i in (self.around[a] | self.around[b]) - shared:
            corners = self.faces[i].corners
            before = [self.places[corner][:3] for corner in corners]
            after = [place[:3] if corner in (a, b) else self.places[corner][:3] for corner in corners]
            old, new = (np.cross(y - x, z - x) for x, y, z in (before, after))
            if old @ new < FLIPPED * np.linalg.norm(old) * np.linalg.norm(new) or np.linalg.norm(new) < 1e-9:
                return False
        return True

    def join(self, a, b, place, weights):
        for i in self.around[a] & self.around[b]:
            for corner in self.faces[i].corners:
                if corner not in (a, b):
                    self.around[corner].discard(i)
            self.around[a].discard(i)
            self.around[b].discard(i)
            self.faces[i].corners = []
        for i in self.around[b]:
            self.faces[i].corners = [a if corner == b else corner for corner in self.faces[i].corners]
        self.around[a] |= self.around[b]
        self.around[b] = set()
        self.errors[a] += self.errors[b]
        self.places[a], self.weights[a] = place, weights
        self.ages[a] += 1
        self.ages[b] += 1

    def give_back(self, model, bones=(None,)):
        """What is hidden keeps its points, because it darkens the rest."""
        old = len(model.points)
        model.points += [Vector(place[:3]) for place in self.places]
        model.weights += [{bone: share for bone, share in zip(bones, weights) if share > 1e-4} for weights in self.weights]
        model.faces = self.kept + [replace(face, corners=[corner + old for corner in face.corners]) for face in self.faces if face.corners]


def unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-12)


def squares(normals, through):
    """For each pose the matrix that gives a point's squared distance from a plane."""
    planes = np.c_[normals, -np.einsum('ki,ki->k', normals, through)]
    return np.einsum('ki,kj->kij', planes, planes)


def triangles(points, corners):
    """A quad is cut so that its mirror image is cut alike."""
    if len(corners) == 3:
        return [corners]
    if len(corners) > 4:
        return [[corners[i] for i in triangle] for triangle in tessellate_polygon([[points[corner] for corner in corners]])]

    def rank(*ends):
        length = (points[ends[0]] - points[ends[1]]).length
        return -round(length, 4), max((round(points[end].y, 4), round(points[end].z, 4), round(abs(points[end].x), 4)) for end in ends)

    a, b, c, d = corners
    return [(a, b, c), (a, c, d)] if rank(a, c) >= rank(b, d) else [(a, b, d), (b, c, d)]


def twins(points):
    """For each point the number of its mirror image, or None."""
    there, seen, result = {}, {}, []
    for i, point in enumerate(points):
        there.setdefault(rounded(point), []).append(i)
    for point in points:
        place = rounded(point)
        count = seen[place] = seen.get(place, -1) + 1
        images = there.get(rounded(mirror_point(point)), [])
        result.append(images[count] if count < len(images) else None)
    return result


def rounded(point):
    return tuple(round(value, 4) + 0. for value in point)
