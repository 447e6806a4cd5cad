"""People as they look from afar: without what no pose shows, and with no more corners than keep their shape."""
import heapq
from collections import defaultdict
from dataclasses import replace
from itertools import combinations, count

import numpy as np
from mathutils.geometry import tessellate_polygon

from kit.afar import Faces, connected
from kit.figures.clips import Stance
from kit.figures.skeleton import BONES, HEAD, JOINT, other_side
from kit.maths import Vector, mirror_point
from kit.shading import sphere
from kit.shapes import plainer

# For each level the smallest part that is kept, the share of the sides, by how much a surface may move, in metres, and how
# much of a small part has to show for each of its triangles, in square metres: on the body, on the head.
LEVELS = {1: (.045, .7, .018, (.0001, 0)), 2: (.07, .5, .032, (.0008, .00003)), 3: (.10, .5, .085, (.0025, .0015))}
POSES = (
    Stance(),                                                                           # aims
    Stance(right_grip=0, left_grip=0, right_hand=(.7, 1.42, 0), left_hand=(-.7, 1.42, 0)),
    Stance(hips=(12, 0, 0), spine=(10, 12, 0), chest=(8, 12, 0), right_grip=0, left_grip=0, right_hand=(.2, 1.2, .3),
           left_hand=(-.2, 1, -.2), foot_r=(.1, .5, -.5), foot_turn_r=(50, 0, 0), foot_l=(-.1, .12, .35)),      # runs
    Stance(hips_shift=(0, -.5, 0), right_grip=0, left_grip=0, right_hand=(.2, .6, .4), left_hand=(-.2, .6, .4), head=(-10, 30, 0),
           foot_r=(.14, .095, .42), foot_l=(-.14, .095, .42)))                          # sits
SIDE = .2                   # cosine between a face and a look at it
FLIPPED = .3                # and between a face and what becomes of it
LOOKS = sphere(40)
FLAT = .25                  # share of a part's faces, less those that look the other way, from which on it lies on something
UNSEEN = 2e-5               # square metres
OTHER_SIDE = [BONES.index(other_side(bone)) for bone in BONES]
FIRM_RIM = 4                # how much less rims may move: behind them is nothing
HELD = 1e-4                 # how strongly a corner stays between the two that it replaces


def make(maker, level, together=None, levels=LEVELS):
    """together: for figures of parts that may be missing.  It tells from the names of two whether they are ever seen at once."""
    smallest, sides, tolerance, worth = levels[level]
    with plainer(smallest, sides=sides, person=True):
        model = maker()
    turns = np.array([in_pose(stance.pose()) for stance in POSES])
    weights = np.array([[of_point.get(bone, 0) for bone in BONES] for of_point in model.weights])
    flat = np.c_[np.array(model.points), np.ones(len(model.points))]
    poses = [[Vector(point[:3]) for point in np.einsum('pb,bij,pj->pi', weights, matrices, flat)] for matrices in turns]
    drop_small(model, weights, poses, worth, model.by_part() if together else [model.faces])
    for faces in model.by_part() if together else model.shaded_together():
        worn = faces[0].part in model.worn          # from near one may look into it when it has fallen off
        hide(poses, faces, model.faces if worn and level > 1 else faces)
    skin = Skin(model, weights, turns)
    skin.keep_apart(model, tolerance, together or (lambda *_: True))
    skin.coarsen(tolerance)
    skin.give_back(model)
    return model


def in_pose(pose):
    """For each bone the matrix that carries its skin along."""
    matrices = []
    for bone in BONES:
        if bone not in pose.turns:
            pose.set(bone)
        turn = pose.turns[bone].to_matrix()
        matrix = np.eye(4)
        matrix[:3, :3] = turn
        matrix[:3, 3] = pose.places[bone] - turn @ JOINT[bone]
        matrices.append(matrix)
    return matrices


def drop_small(model, weights, poses, worth, groups):
    """Takes away small parts that lie on others.  groups: the faces that hide each other."""
    everything, shown = Faces(model.points, model.faces), {}
    for faces in groups:
        shown |= seen(poses, faces, faces)
    dropped = set()
    for part in connected(model.faces):
        on_head = all(weights[corner][BONES.index(HEAD)] == 1 for face in part for corner in face.corners)
        wanted = worth[on_head] * min(8, sum(len(face.corners) - 2 for face in part))
        if sum(shown[id(face)] for face in part) < wanted and lies_on_others(model.points, part, everything):
            dropped.update(map(id, part))
    model.faces = [face for face in model.faces if id(face) not in dropped]


def hide(poses, faces, others):
    """Marks the faces that no pose shows."""
    shown = seen(poses, faces, others)
    for face in faces:
        face.hidden = shown[id(face)] < UNSEEN


def lies_on_others(points, part, everything):
    """Whether something else shows when the part is gone, rather than a hole.  What goes round a body may hide a gap."""
    middles, normals = zip(*(middle_and_normal([points[corner] for corner in face.corners]) for face in part))
    outwards, area, covered = sum(normals, Vector()), sum(normal.length for normal in normals), 0
    if outwards.length < FLAT * area:
        return False
    for place, normal in zip(middles, normals):
        owner = everything
        while owner:
            place, behind, owner = everything.next(place, -outwards)
            if owner and behind.dot(outwards) > 0 and not any(owner is face for face in part):
                covered += normal.length
                break
    return covered > area * .8


def seen(poses, faces, others):
    """How much of each face shows between the others, in the pose that shows most of it."""
    shown = dict.fromkeys(map(id, faces), 0)
    for points in poses:
        tree = Faces(points, others).tree
        for face in faces:
            shown[id(face)] = max(shown[id(face)], in_view([points[corner] for corner in face.corners], tree))
    return shown


def middle_and_normal(corners):
    """The normal is as long as the face is large."""
    normal = sum(((b - corners[0]).cross(c - corners[0]) for b, c in zip(corners[1:], corners[2:])), Vector()) / 2
    return sum(corners, Vector()) / len(corners), normal


def in_view(corners, tree):
    """The area of a face, as far as it shows from all around.  Bent ones have their triangles looked at one by one."""
    return sum(triangle_in_view([corners[0], b, c], tree) for b, c in zip(corners[1:], corners[2:]))


def triangle_in_view(corners, tree):
    middle, normal = middle_and_normal(corners)
    if normal.length < 1e-9:
        return 0
    looks = [along for along in LOOKS if along.dot(normal) > SIDE * normal.length]
    places = [middle, *(middle.lerp(corner, .8) for corner in corners)]
    lift = normal.normalized() * .0005
    seen = sum(in_sight(place + lift, along, tree) for place in places for along in looks)
    return normal.length * seen / len(places) / len(looks)


def in_sight(place, along, tree):
    """Whether nothing that shows its front to the one who looks lies between; faces have no back."""
    while True:
        place, normal, *_ = tree.ray_cast(place, along)
        if place is None:
            return True
        if normal.dot(along) > 0:
            return False
        place = place + along * .0005




class Skin:
    """Triangles whose edges can be drawn together, on both sides of the body alike, as long as no pose gives it away."""

    def __init__(self, model, weights, turns):
        self.places, self.weights, self.turns = [np.append(point, 1) for point in model.points], list(weights), turns
        self.kept = [face for face in model.faces if face.hidden]
        self.faces = [replace(face, corners=list(corners)) for face in model.faces if not face.hidden
                      for corners in triangles(model.points, face.corners)]
        self.around = [set() for _ in model.points]
        for i, face in enumerate(self.faces):
            for corner in face.corners:
                self.around[corner].add(i)
        self.on_head = np.array(weights)[:, BONES.index(HEAD)] == 1
        self.errors = np.zeros((len(model.points), len(turns), 4, 4))
        for i, face in enumerate(self.faces):
            self.add_planes(i, face)
        self.errors[self.on_head] *= 2          # hair stays below hats, eyes stay in faces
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
            if face.paint not in across:
                upright = squares(unit(np.cross(corners[k] - corners[i], normals)), corners[i]) * (1 if across else FIRM_RIM)
                self.errors[a] += upright
                self.errors[b] += upright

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
            weights = (weights + weights[OTHER_SIDE]) / 2
        if not self.may_join(a, b, place):
            return []
        if not pair or {a, b} == {other_a, other_b}:
            self.join(a, b, place, weights)
            self.twins[a] = a if pair else None
            return [a]
        if {a, b} & {other_a, other_b} or not self.may_join(other_a, other_b, place * (-1, 1, 1, 1)):
            return []
        self.join(a, b, place, weights)
        self.join(other_a, other_b, place * (-1, 1, 1, 1), weights[OTHER_SIDE])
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

    def give_back(self, model):
        """What is hidden keeps its points, because it darkens the rest."""
        old = len(model.points)
        model.points += [Vector(place[:3]) for place in self.places]
        model.weights += [{bone: share for bone, share in zip(BONES, weights) if share > 1e-4} for weights in self.weights]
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
