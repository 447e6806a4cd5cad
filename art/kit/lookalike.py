"""Plainer versions that look most like the whole model from where they come in, for so many triangles.

There are several versions of each piece, with ever fewer corners, and it can be left away.  Step by step the change is
taken that shows least in small pictures from all sides, for each triangle that it saves.
"""
from collections import defaultdict
from dataclasses import replace
from typing import NamedTuple

import bmesh
import numpy as np

from kit.maths import Vector, turn
from kit.model import HIGHLIGHT, Model
from kit.palette import PALETTE
from kit.rays import connected, middle_and_normal
from kit.shapes import face_outwards
from kit.skin import Skin

VIEWS = [(-15, 20 + i * 72) for i in range(5)] + [(8, i * 60) for i in range(6)] + [(40, 45 + i * 90) for i in range(4)] + [(80, 0)]
LEVELS = {1: (180, 640), 2: (80, 200), 3: (30, 60)}     # pixels of the longest side, and triangles at the most
POWER = 1.3                                 # above 1: a few large changes are worse than many small ones
WORTH = .12                                 # by how much a pixel has to change for a triangle that is kept
FLAT = 1e-4                                 # metres
FILLED = 1.15                               # how much more than the piece itself a version may cover
STEPS = .2, .4, .7, 1, 1.4, 2, 3            # pixels by which a surface may move
FINE = 2                                    # samples along each side of a pixel
AIR = np.array((.5, .5, .5, 0))             # what shows where there is nothing; the last number counts tears and outlines
STRIKING = {'coach': (.3, .8, .5), 'coach_trim': (.8, .4, .7), 'coach_shade': (.8, .4, .7),       # the game may give these any colour
            'headlamp': (1.4, 1.4, 1.4)}                                # it shines in the dark
SUN = np.array((.45, .75, -.5))
NOTHING = 1e9


def make(maker, level, more):
    """more: how many times the usual triangles it may have."""
    model, (pixels, most) = maker(), LEVELS[level]
    corners = np.array(model.points)
    pixel = max(corners.max(0) - corners.min(0)) / pixels
    groups = model.by_part() if level == 1 else model.shaded_together()         # from near one sees magazines that are taken out
    pieces = [reduced(model.points, faces, pixel, most * more) for faces in groups if faces[0].part not in model.lasting]
    model.points, model.weights, model.faces = [], [], []
    for piece in pieces:
        model.add_model(piece)
    return model


def reduced(points, faces, pixel, most):
    """Those faces in at most so many triangles."""
    views = Views(np.array([points[corner] for face in faces for corner in face.corners]), pixel)
    skin = Skin(Model(points=points, faces=faces))
    pieces = united(skin)
    puzzle = Puzzle(views, views.draw(*surface(points, [(face, face.corners) for face in faces])), max(pieces) + 1)
    puzzle.offer(skin, pieces)
    smooth, smooth_pieces = wrapped(skin, pieces)
    for step in STEPS:
        for shape, numbers in ((skin, pieces), (smooth, smooth_pieces)):
            shape.coarsen(step * pixel)
            puzzle.offer(shape, numbers)
    puzzle.solve(most)
    return puzzle.result()


def wrapped(skin, pieces):
    """Each part without its ribs and notches, in the paint of which it has most; and the number of each face's piece."""
    points, faces, numbers = [], [], []
    piece_of = {id(face): piece for face, piece in zip(skin.faces, pieces)}
    for part in connected(skin.faces):
        corners = sorted({corner for face in part for corner in face.corners})
        places = np.array([skin.places[corner][:3] for corner in corners])
        if np.linalg.svd(places - places.mean(0), compute_uv=False)[-1] < FLAT:
            continue
        areas = defaultdict(float)
        for face in part:
            areas[face.paint] += middle_and_normal([Vector(skin.places[corner][:3]) for corner in face.corners])[1].length
        looks = replace(part[0], paint=max(areas, key=areas.get), light_edge=False)
        shape = bmesh.new()
        for place in places:
            shape.verts.new(place)
        hull = bmesh.ops.convex_hull(shape, input=shape.verts)
        bmesh.ops.delete(shape, geom=list(set(hull['geom_interior'] + hull['geom_unused'])), context='VERTS')
        bmesh.ops.triangulate(shape, faces=shape.faces)
        face_outwards(shape)
        shape.verts.index_update()
        faces += [replace(looks, corners=[vertex.index + len(points) for vertex in face.verts]) for face in shape.faces]
        numbers += [piece_of[id(part[0])]] * len(shape.faces)
        points += [vertex.co.copy() for vertex in shape.verts]
        shape.free()
    return Skin(Model(points=points, faces=faces)), numbers


def united(skin):
    """For each face the number of its piece: what hangs together, and its mirror image."""
    numbers = {id(face): number for number, piece in enumerate(connected(skin.faces, skin.twins)) for face in piece}
    return [numbers[id(face)] for face in skin.faces]


def surface(points, faces):
    """Triangles as rows of three places, and what each looks like in the light."""
    rows, colours = [], []
    for face, corners in faces:
        colour = np.array(tuple(bytes.fromhex(PALETTE[face.paint].colour))) / 255 * STRIKING.get(face.paint, 1)
        if face.light_edge:
            colour = colour * HIGHLIGHT[0] + HIGHLIGHT[1]
        for b, c in zip(corners[1:], corners[2:]):
            rows.append((points[corners[0]], points[b], points[c]))
            colours.append(colour)
    rows = np.array(rows, float).reshape(-1, 3, 3)
    normals = np.cross(rows[:, 1] - rows[:, 0], rows[:, 2] - rows[:, 0])
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-12)
    light = .7 + .15 * normals[:, 1] + .25 * np.maximum(0, normals @ SUN)
    return rows, np.c_[np.array(colours).reshape(-1, 3) * light[:, None], np.full(len(rows), .5)]


class Picture(NamedTuple):
    """What some triangles cover, sample by sample."""
    samples: np.ndarray
    depths: np.ndarray
    owners: np.ndarray      # numbers of triangles
    colours: np.ndarray     # of each triangle


class Views:
    """Small pictures from all sides, one after the other in one row of samples."""

    def __init__(self, points, pixel):
        self.step = pixel / FINE
        low, high = points.min(0), points.max(0)
        self.middle = (low + high) / 2
        self.side = 2 * int(np.linalg.norm(high - low) / 2 / pixel + 2)        # in pixels
        self.turns = [np.array(turn(pitch, yaw).to_matrix()) for pitch, yaw in VIEWS]

    def draw(self, triangles, colours):
        samples, depths, owners = [], [], []
        for view, rotation in enumerate(self.turns):
            flat = (triangles - self.middle) @ rotation
            xy = flat[..., :2] / self.step + self.side * FINE / 2 - .5
            (ax, ay), (bx, by), (cx, cy) = (xy[:, i].T for i in range(3))
            area = (bx - ax) * (cy - ay) - (by - ay) * (cx - ax)
            low, high = np.ceil(xy.min(1)).astype(int), np.floor(xy.max(1)).astype(int)
            for i in np.flatnonzero((area < -1e-9) & (high >= low).all(1)):
                x, y = np.arange(low[i, 0], high[i, 0] + 1), np.arange(low[i, 1], high[i, 1] + 1)[:, None]
                u = ((bx[i] - x) * (cy[i] - y) - (by[i] - y) * (cx[i] - x)) / area[i]
                v = ((cx[i] - x) * (ay[i] - y) - (cy[i] - y) * (ax[i] - x)) / area[i]
                inside = (u >= 0) & (v >= 0) & (u + v <= 1)
                if not inside.any():
                    continue
                depth = u * flat[i, 0, 2] + v * flat[i, 1, 2] + (1 - u - v) * flat[i, 2, 2]
                number = (((view * self.side + y // FINE) * self.side + x // FINE) * FINE + y % FINE) * FINE + x % FINE
                samples.append(number[inside])
                depths.append(depth[inside])
                owners.append(np.full(len(samples[-1]), i))
        if not samples:
            return Picture(np.zeros(0, int), np.zeros(0), np.zeros(0, int), colours)
        samples, depths, owners = map(np.concatenate, (samples, depths, owners))
        order = np.lexsort((depths, samples))
        first = order[np.r_[True, np.diff(samples[order]) > 0]]
        return Picture(samples[first], depths[first], owners[first], colours)


class Puzzle:
    """Pieces, each in several versions, that together shall look like the whole."""

    def __init__(self, views, whole, count):
        self.views, self.whole = views, whole
        self.offers = [[] for _ in range(count)]        # of each piece (places, faces, picture)
        self.known = {}

    def offer(self, skin, pieces):
        """The pieces as they are now, where that saves anything."""
        places, own = [place[:3] for place in skin.places], [[] for _ in self.offers]
        for face, piece in zip(skin.faces, pieces):
            if face.corners:
                own[piece].append((face, list(face.corners)))
        for piece, faces in enumerate(own):
            if self.known.get((skin, piece)) != len(faces):
                self.known[skin, piece] = len(faces)
                picture, offers = self.views.draw(*surface(places, faces)), self.offers[piece]
                if not offers or len(picture.samples) < len(offers[0][-1].samples) * FILLED:
                    offers.append((places, faces, picture))

    def solve(self, most):
        """First away with what one would miss least, until it is few enough; what room that leaves goes to what helps most."""
        self.arrange()
        while self.take_step(most, fewer=True):
            pass
        while self.take_step(most, fewer=False):
            pass

    def take_step(self, most, fewer):
        """Gives one piece another version; whether that was worth while."""
        for piece in range(len(self.offers)):
            if piece not in self.results:
                self.results[piece] = self.compare(piece)
        total = sum(self.results[piece][chosen][1] for piece, chosen in enumerate(self.chosen))
        steps = []
        for piece, chosen in enumerate(self.chosen):
            loss, count = self.results[piece][chosen]
            wanted = range(count) if fewer else range(count + 1, count + most - total + 1)
            for version, (new_loss, new_count) in enumerate(self.results[piece]):
                if new_count in wanted:
                    steps.append(((new_loss - loss) / abs(new_count - count), piece, version))
        score, piece, version = min(steps, default=(NOTHING, 0, 0))
        if (total <= most and score >= WORTH) if fewer else score > -WORTH:
            return False
        touched = np.zeros(self.depth.shape[1], bool)
        for number in (self.chosen[piece], version):
            touched[self.versions[piece][number][0]] = True
        self.put(piece, version)
        self.results = {other: result for other, result in self.results.items() if other != piece and not touched[self.areas[other]].any()}
        return True

    def arrange(self):
        block = FINE * FINE
        drawn = [picture for offers in self.offers for *_, picture in offers] + [self.whole]
        pixels = np.unique(np.concatenate([picture.samples // block for picture in drawn]))
        place = np.full(pixels.max() + 1, -1)
        place[pixels] = np.arange(len(pixels))
        count = len(pixels) * block

        def here(samples):
            return place[samples // block] * block + samples % block

        wanted = np.tile(AIR, (count, 1))
        wanted[here(self.whole.samples)] = self.whole.colours[self.whole.owners]
        self.wanted = wanted.reshape(-1, block, 4).mean(1).astype(np.float32)

        # All triangles of all versions are in one list; the first is air.
        table, self.faces, self.versions, self.areas = [AIR[None]], 1, [], []
        inside, local = np.zeros(len(pixels), bool), np.zeros(len(pixels), int)
        for offers in self.offers:
            versions = []
            for *_, (samples, depths, owners, colours) in offers:
                versions.append((here(samples), depths.astype(np.float32), (owners + self.faces).astype(np.int32)))
                table.append(colours)
                self.faces += len(colours)
            versions.append((np.zeros(0, int), np.zeros(0, np.float32), np.zeros(0, np.int32)))
            inside[:] = False
            for samples, *_ in versions:
                inside[samples // block] = True
            area = np.flatnonzero(inside)
            local[area] = np.arange(len(area))
            self.areas.append((area[:, None] * block + np.arange(block)).ravel())
            self.versions.append([(*version, local[version[0] // block] * block + version[0] % block) for version in versions])
        self.table = np.concatenate(table).astype(np.float32)
        self.depth = np.full((len(self.offers), count), NOTHING, np.float32)
        self.owner = np.zeros((len(self.offers), count), np.int32)
        self.nearest = np.zeros((2, count), np.int32)
        self.chosen, self.results = [0] * len(self.offers), {}
        for piece in range(len(self.offers)):
            self.put(piece, 0)

    def put(self, piece, version):
        before = self.versions[piece][self.chosen[piece]][0]
        self.depth[piece, before], self.owner[piece, before] = NOTHING, 0
        samples, depths, owners, _ = self.versions[piece][version]
        self.depth[piece, samples], self.owner[piece, samples] = depths, owners
        self.chosen[piece] = version
        for touched in (before, samples):
            here = self.depth[:, touched]
            self.nearest[0, touched] = first = here.argmin(0)
            here[first, np.arange(len(touched))] = NOTHING
            self.nearest[1, touched] = here.argmin(0)

    def compare(self, piece):
        """For each version what is wrong in the picture then, and how many triangles it shows."""
        samples = self.areas[piece]
        first, second = self.nearest[:, samples]
        front = np.where(first == piece, second, first)
        behind, owner_behind = self.depth[front, samples], self.owner[front, samples]
        alone = (behind == NOTHING) | (front == piece)
        behind[alone], owner_behind[alone] = NOTHING, 0
        wanted = self.wanted[samples[::FINE * FINE] // (FINE * FINE)]
        results = []
        for _, depths, owners, where in self.versions[piece]:
            owner, before = owner_behind.copy(), depths < behind[where]
            owner[where[before]] = owners[before]
            shown = np.zeros(self.faces, bool)
            shown[owners[before]] = True
            results.append((self.difference(owner, wanted), np.count_nonzero(shown)))
        return results

    def difference(self, owner, wanted):
        shown = sum(self.table[owner[i::FINE * FINE]] for i in range(FINE * FINE)) / (FINE * FINE)
        change = np.abs(shown - wanted) @ np.ones(4, np.float32)
        return float((change ** POWER).sum()) / len(VIEWS)

    def result(self):
        """What is hidden stays, because it darkens the rest."""
        shown = np.zeros(self.faces, bool)
        shown[self.owner[self.nearest[0], np.arange(self.depth.shape[1])]] = True
        points, faces, number = [], [], 1
        for offers, chosen in zip(self.offers, self.chosen):
            for version, (places, own, _) in enumerate(offers):
                numbers = {}
                for face, corners in own:
                    if version == chosen:
                        for corner in corners:
                            if corner not in numbers:
                                numbers[corner] = len(points)
                                points.append(places[corner])
                        faces.append(replace(face, corners=[numbers[corner] for corner in corners], hidden=not shown[number]))
                    number += 1
        return Model(points=[Vector(point) for point in points], weights=[None] * len(points), faces=faces)
