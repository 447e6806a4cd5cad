"""The player's arms, seen from near: bare fingertips, half gloves, rolled sleeves and a watch."""
from kit.asset import Asset
from kit.figures.skeleton import (ARM, FOREARM, HAND, JOINT, LOOSE_ARM, PALM, PLAYER_FINGERS, THUMB, UPPER_ARM, finger_bones,
                          first_person_rig, in_hand, other_side)
from kit.maths import FORWARD, UP, mirror_point, smoothstep, turn_between
from kit.model import Model
from kit.shapes import OPEN, loft, melted, move, pad

FOLDER = 'characters'


def arms():
    model = Model()
    sleeves(model)
    watch(model)
    gloves(model)
    for name, finger in PLAYER_FINGERS.items():
        add_finger(model, name, finger)
    return model


def sleeves(model):
    """Sleeve with soft folds, rolled cuff, bare forearm."""
    shoulder = JOINT[UPPER_ARM]

    def tube(rings, paint, smooth, squareness=2.2):
        placed = [(shoulder + ARM * distance, *ring) for distance, *ring in rings]
        model.add(loft(placed, 12, squareness=squareness, caps=OPEN), paint, LOOSE_ARM, smooth, mirror=True)

    tube([(.02, .058, .058), (.09, .057, .057), (.13, .053, .053), (.17, .055, .055), (.215, .050, .050),
          (.25, .054, .054), (.285, .051, .051), (.315, .055, .055), (.345, .052, .052)], 'shirt', 60)
    tube([(.335, .046, .046), (.337, .057, .057), (.343, .0595, .0595), (.352, .0570, .0570), (.356, .0590, .0590),
          (.372, .0585, .0585), (.378, .056, .056), (.380, .044, .044)], 'shirt_dark', 45)
    tube([(.35, .043, .043), (.39, .041, .043), (.44, .033, .037), (.505, .0215, .0275)], 'skin', 60)


def watch(model):
    """On the inside of the left wrist, which the player sees while he holds a long gun."""
    forearm = other_side(FOREARM)

    def at(distance):
        return mirror_point(JOINT[UPPER_ARM] + ARM * distance)

    band = loft([(at(.468), .0300, .0350), (at(.480), .0280, .0332)], 12, squareness=2.2)
    model.add(band, 'gun_dark', forearm, smooth=50)
    inside = mirror_point(PALM)
    upright = turn_between(FORWARD, UP, mirror_point(ARM), inside)
    for size, height, bevel, paint in (((.028, .006, .028), 0, .002, 'gun'), ((.021, .002, .021), .0035, 0, 'lens')):
        case = pad(size, (0, height, 0), bevel, hidden=-UP)
        model.add(move(case, at(.474) + inside * .0290, upright), paint, forearm)


def gloves(model):
    """The glove from its hem to the knuckles, with a patch on the back."""
    def at(arm, palm, thumb):
        return JOINT[HAND] + in_hand(arm, palm, thumb)

    palm = [(at(-.020, 0, 0), .0225, .0285, None, 2.2), (at(-.004, .001, 0), .0210, .0285, None, 2.3),
            (at(.014, .002, .001), .0205, .0330, None, 2.5), (at(.040, .002, .001), .0190, .0395, None, 2.4),
            (at(.070, .001, .001), .0165, .0430, None, 2.4), (at(.090, .001, .000), .0120, .0400, None, 2.4)]
    ball = [(at(-.004, .006, .006), .010, .012), (at(.012, .012, .014), .017, .021), (at(.030, .016, .026), .016, .020),
            (at(.036, .0175, .041), .0145, .0150), (at(.045, .0207, .0528), .0085, .0085)]
    web = [(at(.056, .004, .028), .0095, .028), (at(.046, .010, .036), .0085, .016), (at(.037, .015, .043), .0080, .006)]
    lumps = [loft(palm, 16, THUMB), loft(ball, 12, THUMB), loft(web, 12, ARM)]
    for name, finger in PLAYER_FINGERS.items():
        if name != 'Thumb':
            knuckle = JOINT[HAND] + in_hand(*finger.start)
            lumps.append(loft([(knuckle + ARM * along, finger.radius * width, finger.radius * width)
                               for along, width in ((-.022, .5), (-.010, 1.1), (.003, 1.14), (.010, .7))], 10, THUMB))
    model.add(melted(lumps, .002, 800), 'glove', with_thumb, 60, mirror=True)
    strap = [(at(-.030, 0, 0), .0220, .0275), (at(-.030, 0, 0), .0255, .0315), (at(-.017, 0, 0), .0243, .0305),
             (at(-.016, 0, 0), .0210, .0275)]
    model.add(loft(strap, 12, THUMB, 2.25, OPEN), 'glove_light', LOOSE_ARM, 40, mirror=True)
    back = [(at(.020, -.0160, 0), .0030, .012), (at(.036, -.0148, 0), .0036, .019), (at(.072, -.0118, 0), .0036, .025)]
    model.add(loft(back, 8, THUMB, 5), 'glove_light', HAND, 40, mirror=True)


def with_thumb(point):
    """Weights of the hand without its fingers: what is nearer to the thumb than to the palm follows the thumb."""
    def distance(start, end):
        start, end = (JOINT[HAND] + in_hand(*place) for place in (start, end))
        way = end - start
        return (point - start - way * min(1, max(0, (point - start).dot(way) / way.length_squared))).length

    thumb = finger_bones('Thumb')[0]
    share = smoothstep(-.018, .018, distance((0, 0, .012), (.090, .002, .028)) - distance((.022, .012, .028), (.060, .0265, .069)))
    return {thumb: share, **{bone: value * (1 - share) for bone, value in LOOSE_ARM(point).items()}}


def add_finger(model, name, finger):
    """Two rings at each joint, one on either side of it, so that the finger keeps its thickness when it bends."""
    direction = in_hand(*finger.direction).normalized()
    start = JOINT[HAND] + in_hand(*finger.start)
    bones = finger_bones(name)
    across = THUMB if name != 'Thumb' else in_hand(0, .7, .7).cross(direction)
    first, second, third = finger.lengths
    ends = first, first + second, first + second + third
    base = 1.3 if name == 'Thumb' else 1.02
    rings = [(-.010, base, HAND), (.006, base, bones[0]), (first * .62, 1.02, bones[0]),
             (ends[0] - .006, .98, bones[0]), (ends[0] + .005, .97, bones[1]),
             (ends[1] - .005, .92, bones[1]), (ends[1] + .004, .91, bones[2]),
             (ends[2] - .007, .84, bones[2]), (ends[2] - .0015, .58, bones[2]), (ends[2] + .0005, .26, bones[2])]

    def tube(rings, thicker, paint, caps=OPEN, smooth=60):
        placed = [(start + direction * distance, finger.radius * width * thicker, finger.radius * width * thicker)
                  for distance, width, _ in rings]

        def weights(point):
            return {min(zip(placed, rings), key=lambda pair: (pair[0][0] - point).length)[1][2]: 1}

        model.add(loft(placed, 10, across, 2.2, caps), paint, weights, smooth, mirror=True)

    half = 6 if name == 'Thumb' else 3          # the glove covers the finger as far as this ring
    hem = first * .62 if name != 'Thumb' else ends[1] - .005
    tube(rings[half - 1:], 1, 'skin', (False, True))
    tube([*rings[2 if name == 'Thumb' else 0:half], (hem + .001, .85, rings[half - 1][2])], 1.09, 'glove')
    nail = [(start + direction * (ends[2] - distance) - across.cross(direction) * finger.radius * height,
             finger.radius * .12, finger.radius * width)
            for distance, height, width in ((.0135, .80, .45), (.0120, .86, .55), (.0045, .72, .50))]
    model.add(loft(nail, 6, across, 3), 'nail', bones[2], 40, mirror=True)


ASSETS = {'FP_Arms': Asset(arms, {'reach': .03, 'rays': 256}, rig=first_person_rig)}
