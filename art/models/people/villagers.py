"""Two women, in bright colours and with skirts: through a scope nobody takes them for soldiers."""
from kit.asset import Asset
from kit.figures.people import enlarge_head, hand, head
from kit.figures.skeleton import HEAD, LEG, LOOSE_ARM, PELVIS, THIGH, TORSO, WHOLE_ARM, other_side, people_rig, stiff
from kit.maths import smoothstep, turn
from kit.model import Model
from kit.shapes import OPEN, lathe, loft, move, pad
from models.people.soldier import SHADE, along_arm, level_rings

FOLDER = 'characters'


def old_lady():
    """A plum cardigan under a shawl, a long skirt, white hair in a bun, spectacles."""
    model = woman(top='plum', sleeve='plum', sleeve_end=.50, skirt='indigo', hem=.36, stockings='sack_dark', hair='gauze', girth=1.12)
    shawl = level_rings([(1.27, .226, .158, .142), (1.38, .238, .142, .134), (1.455, .196, .100, .106), (1.505, .066, .060, .068)])

    def corners(point):
        point.y += .09 * smoothstep(.04, .22, abs(point.x)) * (point.y < 1.3)
        return point

    model.add(loft(shawl, 12, squareness=2.2, caps=OPEN, deform=corners), 'saffron', stiff(TORSO, (0, 1.35, 0)), smooth=45)
    for y in (1.06, 1.13, 1.20):
        model.add(pad((.018, .018, .01), (0, y, .122 + (y - 1.06) * .1), .003), 'cotton', TORSO)
    model.add(ball((0, 1.755, -.105), .052), 'gauze', HEAD, smooth=60)
    rim = [(0, .019), (0, .024), (.004, .024), (.004, .019), (0, .019)]
    model.add(lathe(rim, 8, (.034, 1.651, .099), caps=OPEN), 'boot', HEAD, mirror=True)
    enlarge_head(model)
    return model


def bartender():
    """A white blouse with short sleeves, a bodice, an apron over a short skirt, red hair in a tail."""
    model = woman(top='cotton', sleeve='cotton', sleeve_end=.20, skirt='teal', hem=.56, stockings='skin', hair='hair_ginger', girth=1)
    bodice = level_rings([(1.02, .143, .103, .103), (1.11, .128, .098, .090), (1.22, .146, .118, .098), (1.285, .160, .142, .106)])
    model.add(loft(bodice, 12, squareness=2.3, caps=OPEN), 'gun_black', TORSO, smooth=50)
    apron = [((0, 1.02, .100), .085, .012), ((0, .90, .137), .115, .014), ((0, .66, .180), .135, .014)]
    model.add(loft(apron, 6, squareness=3), 'cotton', skirt_weights, smooth=50)
    tail = [((0, 1.735, -.095), .024, .024), ((0, 1.725, -.150), .040, .038), ((0, 1.630, -.172), .040, .032), ((0, 1.52, -.150), 0, 0)]
    model.add(loft(tail, 6, front=(0, .5, -1)), 'hair_ginger', HEAD, smooth=60)
    model.add(ball((0, 1.738, -.112), .031), 'teal', HEAD, smooth=60)
    enlarge_head(model)
    return model


def woman(top, sleeve, sleeve_end, skirt, hem, stockings, hair, girth):
    """What both have.  sleeve_end: metres from the shoulder; hem: from the floor."""
    model = Model()
    trunk = level_rings([(1.00, .142 * girth, .098 * girth, .100), (1.11, .122 * girth, .092 * girth, .084),
                         (1.22, .140 * girth, .112 * girth, .092), (1.30, .156, .138, .100), (1.39, .166, .098, .102),
                         (1.448, .150, .070, .086), (1.488, .056, .048, .056)])
    model.add(loft(trunk, 12, squareness=2.3, caps=OPEN), top, TORSO, smooth=50)
    model.add(loft([((0, 1.47, -.012), .046, .046, .048), ((0, 1.575, 0), .042, .042, .052)], 8, caps=OPEN), 'skin', TORSO, smooth=60)
    cloth = level_rings([(hem, .245, .215, .235), (.76, .212, .165, .185), (.92, .186, .125, .150),
                         (1.03, .140 * girth, .100 * girth, .102)])
    model.add(loft(cloth, 14, squareness=2.2, caps=(True, False)), skirt, skirt_weights, smooth=50)
    arms(model, sleeve, sleeve_end)
    legs(model, stockings)
    model.add_model(head(beard='skin', hair=hair))
    model.add(loft(level_rings([(1.585, .074, .01, .098), (1.66, .094, .02, .118), (1.735, .092, .07, .116), (1.785, .064, .07, .08)]),
                   10, caps=OPEN, deform=behind_the_face), hair, HEAD, smooth=55)
    model.add_model(hand('R'))
    model.add_model(hand('L'))
    return model


def behind_the_face(point):
    point.z -= .012
    return point


def skirt_weights(point):
    """The lower it hangs, the more it goes with the thigh on its side."""
    swing, right = .8 * smoothstep(.98, .62, point.y), smoothstep(-.14, .14, point.x)
    return {PELVIS: 1 - swing, THIGH: swing * right, other_side(THIGH): swing * (1 - right)}


def arms(model, sleeve, end):
    narrow = .052 - end * .035
    cloth = along_arm([(-.058, 0, 0), (-.042, .036, .036), (-.014, .053, .056), (.04, .055, .058), (end / 2 + .03, .050, .051),
                       (end, narrow, narrow), (end + .004, narrow - .012, narrow - .012)])
    model.add(loft(cloth, 8, squareness=2.1, caps=(True, False)), sleeve, LOOSE_ARM, smooth=50, mirror=True)
    bare = [ring for ring in ((.18, .038, .040), (.275, .034, .035), (.36, .036, .037), (.48, .026, .028), (.54, .023, .026))
            if ring[0] > end - .03]
    model.add(loft(along_arm(bare), 8, caps=OPEN), 'skin', WHOLE_ARM, smooth=55, mirror=True)


def legs(model, stockings):
    """From inside the skirt downwards."""
    leg = [((.104, .68, .004), .062, .066, .064), ((.106, .52, .008), .050, .054, .050), ((.108, .38, -.006), .053, .048, .064),
           ((.111, .16, -.014), .032, .033, .036), ((.112, .06, -.012), .033, .038, .040)]
    model.add(loft(leg, 8, caps=OPEN), stockings, LEG, smooth=55, mirror=True)
    shoe = [((.112, .036, -.070), .026, .034), ((.112, .042, -.040), .038, .042), ((.112, .038, .040), .041, .038),
            ((.112, .026, .120), .040, .026), ((.112, .016, .168), .020, .015)]
    model.add(move(loft(shoe, 8, front=(0, 1, 0), squareness=2.8), turn=turn(yaw=7), pivot=(.112, 0, -.02)), 'boot', LEG, smooth=50,
              mirror=True)


def ball(at, radius):
    return lathe([(-radius, 0), (-.6 * radius, .8 * radius), (0, radius), (.6 * radius, .8 * radius), (radius, 0)], 8, at)


CIVILIAN = {'glove': 'skin', 'glove_light': 'skin', 'lip': 'B8504A', 'indigo': '5674A8', 'plum': '9A4A7C', 'saffron': 'E9C878'}

ASSETS = {
    'OldLady': Asset(old_lady, SHADE, rig=people_rig, repaint=CIVILIAN),
    'OldLady_LOD1': Asset(old_lady, SHADE, rig=people_rig, repaint=CIVILIAN, smallest_part=.075),
    'BartenderWoman': Asset(bartender, SHADE, rig=people_rig, repaint=CIVILIAN),
    'BartenderWoman_LOD1': Asset(bartender, SHADE, rig=people_rig, repaint=CIVILIAN, smallest_part=.075),
}
