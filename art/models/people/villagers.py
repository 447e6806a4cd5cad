"""Two women, in bright colours and with skirts: through a scope nobody takes them for soldiers."""
from kit.figures.hair import knot, tail
from kit.figures.people import enlarge_hands, enlarge_head, friendly_head, hand
from kit.figures.skeleton import CALF, HEAD, LEG, LOOSE_ARM, PELVIS, THIGH, TORSO, WHOLE_ARM, other_side
from kit.figures.surface import Surface
from kit.maths import smoothstep, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, lathe, loft, move, pad
from models.people.soldier import along_arm, level_rings, person

FOLDER = 'characters'


def old_lady():
    """A plum cardigan under a kerchief, a long skirt, white hair in a knot, spectacles."""
    model, cardigan = woman(knot, top='plum', sleeve='plum', sleeve_end=.50, skirt='indigo', hem=.36, stockings='sack_dark', girth=1.12)
    for y in (1.06, 1.12, 1.18):
        model.add(pad((.018, .018, .01), cardigan.at(0, y), .003), 'cotton', TORSO)
    model.add(cardigan.patch([(1.22, 176, 184), (1.40, 128, 232), (1.472, 90, 270)], .010, 6), 'saffron', TORSO, smooth=50)
    model.add(cardigan.patch([(1.30, -3, 3), (1.40, -38, 38), (1.472, -92, 92)], .010, 6), 'saffron', TORSO, smooth=50)
    model.add(ball(cardigan.at(0, 1.30, .006), .020), 'saffron', TORSO, smooth=60)
    spectacles(model, 'boot')
    enlarge_head(model)
    return model


def spectacles(model, paint):
    inner, outer = .019 - .002 * Detail.bold(), .024 + .002 * Detail.bold()
    rim = [(0, inner), (0, outer), (.004, outer), (.004, inner), (0, inner)]
    model.add(lathe(rim, 8, (.034, 1.651, .099), caps=OPEN), paint, HEAD, mirror=True)


def aproned(centre, _):
    return 'cotton' if centre.z > 0 and centre.y > .66 and abs(centre.x) < .07 else 'teal'


def bartender():
    """A white blouse with short sleeves, a bodice, an apron over a short skirt, red hair in a tail."""
    model, blouse = woman(tail, top='cotton', sleeve='cotton', sleeve_end=.20, skirt=aproned, hem=.56, stockings='skin', girth=1)
    model.add(blouse.patch([(1.03, -180, 180), (1.285, -180, 180)], .007, 24), 'gun_black', TORSO, smooth=50)
    band = level_rings([(1.000, .130, .09, .09), (1.001, .172, .124, .130), (1.040, .158, .116, .118), (1.041, .120, .08, .08)])
    model.add(loft(band, 14, caps=OPEN), 'cotton', TORSO, smooth=40)
    model.add(ball((0, 1.730, -.115), .028), 'teal', HEAD, smooth=60)
    enlarge_head(model)
    return model


def woman(look, top, sleeve, sleeve_end, skirt, hem, stockings, girth):
    """What both have, and the surface of the top.  sleeve_end: metres from the shoulder; hem: from the floor; look: see hair.py."""
    model = Model()
    trunk = [(1.00, .142 * girth, .098 * girth, .100), (1.11, .122 * girth, .092 * girth, .084), (1.22, .140 * girth, .112 * girth, .092),
             (1.30, .156, .138, .100), (1.39, .166, .098, .102), (1.446, .152, .072, .088), (1.466, .126, .062, .076),
             (1.488, .056, .048, .056)]
    model.add(loft(level_rings(trunk), 12, squareness=2.3, caps=OPEN), top, TORSO, smooth=50)
    model.add(loft([((0, 1.47, -.012), .046, .046, .048), ((0, 1.575, 0), .042, .042, .052)], 8, caps=OPEN), 'skin', TORSO, smooth=60)
    cloth = [(hem, .238, .142, .215), ((hem + .76) / 2, .226, .136, .198), (.76, .210, .128, .180), (.88, .192, .120, .156),
             (1.03, .140 * girth, .100 * girth, .102)]
    model.add(loft(level_rings(cloth), 14, squareness=2.2, caps=(True, False)), skirt, skirt_weights, smooth=50)
    arms(model, sleeve, sleeve_end)
    legs(model, stockings)
    for piece in (friendly_head(), hand('R'), hand('L')):
        model.add_model(piece)
    look(model)
    enlarge_hands(model)
    return model, Surface(trunk)


def skirt_weights(point):
    """Cloth goes all the way with the thighs, or it would hang through the bench and show what is below.

    A long skirt bends at the knees.
    """
    swing, right, low = smoothstep(1.0, .80, point.y), smoothstep(-.10, .10, point.x), smoothstep(.60, .42, point.y)
    return {PELVIS: 1 - swing, THIGH: swing * right * (1 - low), other_side(THIGH): swing * (1 - right) * (1 - low),
            CALF: swing * right * low, other_side(CALF): swing * (1 - right) * low}


def arms(model, sleeve, end):
    narrow = .052 - end * .035
    cloth = along_arm([(-.058, 0, 0), (-.042, .028, .030), (-.014, .045, .050), (.04, .053, .057), (end / 2 + .03, .050, .051),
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


CIVILIAN = {'glove': 'skin', 'lip': 'B8504A', 'indigo': '5674A8', 'plum': '9A4A7C', 'saffron': 'E9C878'}

ASSETS = {**person('OldLady', old_lady, CIVILIAN | {'hair': 'gauze'}),
          **person('BartenderWoman', bartender, CIVILIAN | {'hair': 'hair_ginger'})}
