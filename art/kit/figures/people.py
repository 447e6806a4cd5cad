"""Parts that all people share: heads and hands."""
import bmesh

from kit.figures.skeleton import (ARM, CURL, FINGER_TIPS, FINGERS, HAND, HAND_SIZE, HEAD, JOINT, PALM, THUMB,
                          finger_direction, in_hand, other_side)
from kit.maths import RIGHT, Vector, turn
from kit.model import Model
from kit.shapes import face_outwards, loft, pad

HEAD_SIZE, CHIN = 1.13, Vector((0, 1.545, 0))           # heads are too large by this factor, from here upwards
# Where the thumb's two joints point, see in_hand.
THUMB_BENDS = {'R': ((.75, .35, .55), (.65, .75, .05)), 'L': ((.08, .92, .35), (.40, .65, .62))}
FOREFINGER = {'R': (26, 48, 34), 'L': (70, 28, 30)}         # bend of its joints: the right one lies on the trigger


def head(skin='skin', beard='stubble', hair='hair'):
    """Head with a face, ears and short hair that fits under a helmet."""
    model = Model()
    rings = [       # height, half width, depth to the front and to the back, squareness
        (1.538, .034, .060, .020, 2.2), (1.550, .048, .084, .036, 2.4), (1.572, .059, .096, .055, 2.5),
        (1.600, .068, .097, .078, 2.5), (1.630, .076, .096, .094, 2.4), (1.652, .079, .095, .100, 2.4),
        (1.676, .080, .100, .104, 2.4), (1.730, .079, .095, .104, 2.3)]

    def carve(point):
        if point.z > .05 and 1.64 < point.y < 1.665 and .012 < abs(point.x) < .06:
            point.z -= .009         # eye sockets
        if point.z > .05 and 1.56 < point.y < 1.58 and abs(point.x) < .03:
            point.z += .004         # chin
        return point

    def paint(centre, _):
        behind_ears, above_ears = centre.z < -.02 and centre.y > 1.59, centre.z < .02 and centre.y > 1.68
        if behind_ears or above_ears:
            return hair
        return beard if centre.y < 1.60 else skin

    model.add(loft([((0, y, 0), *ring) for y, *ring in rings], 12, deform=carve, caps=(True, False)),
              paint, HEAD, smooth=60)
    model.add(short_hair(), hair, HEAD, smooth=35)
    ear = pad((.014, .046, .022), (.084, 1.644, -.006), 0, turn(yaw=-20, roll=-8), (1, 1.4), hidden=-RIGHT)
    model.add(ear, skin, HEAD, mirror=True)
    model.add(nose(), skin, HEAD)
    model.add(pad((.040, .0075, .012), (0, 1.588, .0965), 0), 'lip', HEAD)
    model.add(pad((.027, .0150, .010), (.034, 1.6510, .0855), .004, turn(yaw=14)), 'eye_white', HEAD, mirror=True)
    model.add(pad((.0125, .0120, .003), (.0330, 1.6525, .0910), 0, turn(yaw=12)), 'eye', HEAD, mirror=True)
    model.add(pad((.038, .0095, .014), (.035, 1.6665, .0945), 0, turn(yaw=16, roll=6)), hair, HEAD, mirror=True)
    return model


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


def hand(side):
    """A gloved hand, half closed: two blocks for the fingers."""
    model = Model()
    wrist = JOINT[HAND]
    knuckle_row = PALM.cross(finger_direction(side))

    def at(arm, palm, thumb):
        return wrist + in_hand(arm, palm, thumb)

    def finger(start, width, thickness, bends):
        """Rings at the start, at the two joints and at the tip; each hangs on the bones that meet there."""
        point, bend = start, 0
        rings = [(start - ARM * .006, thickness, width)]
        for length, more, slimmer in zip((.042, .030, .024), bends, (.96, .90, .72)):
            bend += more
            point = point + finger_direction(side, bend) * length
            rings.append((point, thickness * slimmer, width * slimmer ** .5))
        bones = ({HAND: 1}, {FINGERS: .5, FINGER_TIPS: .5}, {FINGER_TIPS: 1}, {FINGER_TIPS: 1})

        def weights(vertex):
            return min(zip(rings, bones), key=lambda pair: (pair[0][0] - vertex).length)[1]

        model.add(loft(rings, 4, knuckle_row, 9, (False, True)), 'glove', weights, smooth=50)

    # palm and the plate on its back
    model.add(loft([(at(-.012, 0, 0), .024, .026), (at(.012, .002, 0), .023, .033), (at(.055, .002, .001), .019, .043),
                    (at(.088, .002, 0), .016, .041)], 6, THUMB, 2.8, (False, True)), 'glove', HAND, smooth=50)
    model.add(loft([(at(.016, -.0205, 0), .006, .022), (at(.078, -.0165, 0), .006, .030)], 4, THUMB, 9),
              'glove_light', HAND, smooth=40)
    finger(at(.082, .002, .0215), .019, .012, FOREFINGER[side])
    finger(at(.082, .002, -.0185), .020, .012, CURL[side])

    base = at(.022, .006, .030)
    first, second = (in_hand(*shares).normalized() for shares in THUMB_BENDS[side])
    joint = base + first * .030
    model.add(loft([(base - first * .012, .012, .014), (joint, .0125, .0125), (joint + second * .030, .011, .011),
                    (joint + second * .046, .007, .007)], 4, ARM if side == 'L' else PALM, 2.5,
                   (False, True)), 'glove', HAND, smooth=50)
    return model if side == 'R' else model.mirrored()


def enlarge_head(model):
    """To be called when everything on the head is on."""
    model.grow([HEAD], CHIN, HEAD_SIZE)


def enlarge_hands(model):
    """To be called when the sleeves are on, because what is fixed to the wrist grows too."""
    bones = HAND, FINGERS, FINGER_TIPS
    for side in (bones, [other_side(bone) for bone in bones]):
        model.grow(side, JOINT[side[0]], HAND_SIZE)
