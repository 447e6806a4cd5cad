"""Parts that all people share: heads and hands."""
import math

import bmesh

from kit.figures.skeleton import (ARM, CURL, FINGER_TIPS, FINGERS, FIRST_PHALANX, HAND, HAND_SIZE, HEAD, JOINT, KNUCKLES, PALM, THUMB,
                          finger_direction, in_hand, other_side)
from kit.figures.surface import Surface
from kit.maths import RIGHT, Quaternion, Vector, smoothstep, turn
from kit.model import Model
from kit.shapes import Detail, face_outwards, lathe, loft, pad

SKULL = [               # height, half width, depth to the front and to the back, squareness
    (1.538, .034, .060, .020, 2.2), (1.550, .048, .084, .036, 2.4), (1.572, .059, .096, .055, 2.5), (1.600, .068, .097, .078, 2.5),
    (1.630, .076, .096, .094, 2.4), (1.652, .079, .095, .100, 2.4), (1.676, .080, .100, .104, 2.4), (1.730, .079, .095, .104, 2.3),
    (1.752, .073, .087, .097, 2.3), (1.774, .060, .071, .080, 2.2), (1.792, .037, .045, .050, 2),
    (1.799, .012, .016, .018, 2)]
SCALP = Surface([ring[:4] for ring in SKULL], 2.4, sunk=-.006)         # a head has few sides
HEAD_SIZE, CHIN = 1.13, Vector((0, 1.545, 0))           # heads are too large by this factor, from here upwards
# Where a finger begins, along the hand and across it; its length and half width; the bends of its joints in degrees.
FINGERS_AT_REST = ((.082, .0300, .92, .0100, -8, 6, 10), (.085, .0102, 1, .0100, 8, 12, 12), (.083, -.0096, .95, .0100, 8, 12, 12),
                   (.078, -.0285, .78, .0100, 8, 12, 12))
MITTEN = ((.083, .0005, .95, .0390, 6, 12, 12),)        # from afar
OPEN_HAND = .9                                          # its occlusion: baked on the closed hand it would blacken the fingers


def head(skin='skin', beard='stubble', hair='hair'):
    """A soldier's: he frowns, and his hair fits under a helmet."""
    model = Model()

    def paint(centre, _):
        behind_ears, above_ears = centre.z < -.02 and centre.y > 1.59, centre.z < .02 and centre.y > 1.68
        if behind_ears or above_ears:
            return hair
        return beard if centre.y < 1.60 else skin

    pupil = from_afar(1.35)
    skull(model, paint, skin)
    model.add(short_hair(), hair, HEAD, smooth=35)
    model.add(pad((.040, .0075, .012), (0, 1.588, .0965), 0), 'lip', HEAD)
    model.add(pad((.027, .0150, .010), (.034, 1.6510, .0855), .004, turn(yaw=14)), 'eye_white', HEAD, mirror=True)
    model.add(pad((.0125 * pupil, .0120 * pupil, .003), (.0330, 1.6525, .0910), 0, turn(yaw=12)), 'eye', HEAD, mirror=True)
    model.add(pad((.038, .0095, .014), (.035, 1.6665, .0945), 0, turn(yaw=16, roll=6)), hair, HEAD, mirror=True)
    return model


def friendly_head(skin='skin'):
    """Of those who wish nobody harm.  It is bald: brows and hair belong to a look of `hair.py`."""
    model, pupil = Model(), from_afar(1.25)
    crown = [(y, *(side * under for side in sides), 2.1) for (y, *sides, _), under in zip(SKULL[7:], (.97, .95, .91, .88, .88))]
    skull(model, skin, skin, [*SKULL[:7], *crown], closed=True)
    model.add(SCALP.stroke([(-15, 1.5930, 1.5960), (-8, 1.5858, 1.5918), (0, 1.5836, 1.5908), (8, 1.5858, 1.5918), (15, 1.5930, 1.5960)]),
              'lip', HEAD, smooth=60)
    model.add(oval((.0145, .0090), (.0345, 1.6525, .0872), 16), 'eye_white', HEAD, mirror=True)
    model.add(oval((.0092 * pupil, .0095 * pupil), (.0338, 1.6525, .0896), 16), 'eye', HEAD, mirror=True)
    return model


def from_afar(larger):
    """A factor for what would be smaller than a pixel otherwise."""
    return 1 + (larger - 1) * Detail.bold()


def oval(size, at, yaw):
    """A flat eight-cornered disc that looks ahead."""
    return lathe([(-.006, 1), (0, 1)], 8, at, turn(yaw=yaw), squash=size, caps=(False, True))


def skull(model, paint, skin, rings=SKULL[:8], closed=False):
    """With ears and a nose; open at the top where hair covers it."""
    def carve(point):
        if point.z > .05 and 1.64 < point.y < 1.665 and .012 < abs(point.x) < .06:
            point.z -= .009         # eye sockets
        if point.z > .05 and 1.56 < point.y < 1.58 and abs(point.x) < .03:
            point.z += .004         # chin
        return point

    model.add(loft([((0, y, 0), *ring) for y, *ring in rings], 12, deform=carve, caps=(True, closed)), paint, HEAD, smooth=60)
    ear = pad((.014, .046, .022), (.084, 1.644, -.006), 0, turn(yaw=-20, roll=-8), (1, 1.4), hidden=-RIGHT)
    model.add(ear, skin, HEAD, mirror=True)
    model.add(nose(), skin, HEAD)


def short_hair():
    """Flush with the head at the sides, thicker above the forehead."""
    def hairline(point):
        if point.y < 1.71 and point.z > .03:
            point.y += .016 if abs(point.x) < .05 else .024
        return point

    rings = [(1.700, .081, .102, .105), (1.744, .085, .102, .107), (1.774, .072, .088, .090), (1.790, .045, .060, .054)]
    return loft([((0, y, 0), *ring) for y, *ring in rings], 12, squareness=2.4, deform=hairline, caps=(False, True))


def nose():
    shape = bmesh.new()
    corners = [shape.verts.new(point) for point in (
        (-.008, 1.672, .092), (.008, 1.672, .092), (-.0105, 1.640, .107), (.0105, 1.640, .107),
        (-.0165, 1.617, .097), (.0165, 1.617, .097), (-.009, 1.619, .119), (.009, 1.619, .119),
        (-.006, 1.611, .092), (.006, 1.611, .092))]
    for face in ((0, 1, 3, 2), (2, 3, 7, 6), (0, 2, 4), (2, 6, 4), (1, 5, 3), (3, 5, 7), (4, 6, 8), (6, 7, 9, 8),
                 (7, 5, 9), (0, 4, 8, 9, 5, 1)):
        shape.faces.new([corners[i] for i in face])
    face_outwards(shape)
    return shape


def hand(side, gloved=False):
    """Four fingers and a thumb, shaped as they rest and then closed, because clips take a closed hand for granted."""
    model = Model()
    wrist, straight = JOINT[HAND], finger_direction(side)
    knuckles, middle = wrist + KNUCKLES, wrist + KNUCKLES + straight * FIRST_PHALANX
    axis = straight.cross(PALM)

    def bent(point):
        """Shares of the two finger bones."""
        ahead = (point - wrist).dot(ARM)
        return smoothstep(.076, .096, ahead), smoothstep(.112, .136, ahead)

    def weights(point):
        first, second = bent(point)
        return {HAND: 1 - first, FINGERS: first * (1 - second), FINGER_TIPS: first * second}

    def close(point, shares):
        for pivot, bend, share in zip((middle, knuckles), CURL[side][1::-1], shares[::-1]):
            point = pivot + Quaternion(axis, math.radians(bend) * share) @ (point - pivot)
        return point

    def add(shape):
        model.add(shape, 'glove', weights, smooth=60)

    add(loft([(wrist + in_hand(*at), thick, wide) for at, thick, wide in (
        ((-.014, 0, 0), .022, .025), ((.012, .002, .001), .020, .031), ((.050, .002, .002), .016, .040), ((.086, .002, .001), .013, .039))],
             8, THUMB, 2.6, (False, True)))
    for along, across, length, wide, *bends in FINGERS_AT_REST if Detail.bevels else MITTEN:
        point, bend = wrist + in_hand(along, .001, across), 0
        rings = [(point, .0115, wide)]
        for bone, more, slim in zip((.040, .028, .020), bends, (.98, .92, .6)):
            bend += math.radians(more)
            point = point + (ARM * math.cos(bend) + PALM * math.sin(bend)) * bone * length
            rings.append((point, .0115 * slim, wide * slim))
        add(loft(rings, 6, THUMB, 2.4, (False, True)))
    base = wrist + in_hand(.014, .008, .022)
    joint = base + in_hand(.036, .010, .022)
    add(loft([(base, .014, .015), (joint, .0125, .0125), (joint + in_hand(.028, .006, .004), .0105, .0105),
              (joint + in_hand(.042, .009, .003), .006, .006)], 6, PALM, 2.4, (False, True)))
    if gloved:
        plate = [(wrist + in_hand(.014, -.017, .001), .007, .024), (wrist + in_hand(.080, -.012, .001), .006, .032)]
        model.add(loft(plate, 4, THUMB, 9), 'glove_light', HAND, smooth=40)
    model.points = [close(point, bent(point) if weight.get(FINGERS) or weight.get(FINGER_TIPS) else (0, 0))
                    for point, weight in zip(model.points, model.weights)]
    for face in model.faces:
        face.shades = [OPEN_HAND] * len(face.corners)
    return model if side == 'R' else model.mirrored()


def enlarge_head(model):
    """To be called when everything on the head is on."""
    model.grow([HEAD], CHIN, HEAD_SIZE)


def enlarge_hands(model):
    """To be called when the sleeves are on, because what is fixed to the wrist grows too."""
    bones = HAND, FINGERS, FINGER_TIPS
    for side in (bones, [other_side(bone) for bone in bones]):
        model.grow(side, JOINT[side[0]], HAND_SIZE)
