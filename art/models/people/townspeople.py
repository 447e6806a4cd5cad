"""A man and a woman with a wardrobe each, from which the game dresses them by chance; and the police."""
from dataclasses import dataclass, replace
from functools import partial

from kit import glb
from kit.figures import afar
from kit.figures.hair import (balding, beard, bob, brimmed_hat, cropped, curls, knot, long_hair, long_under_hat, moustache, parted,
                              peaked_cap, tail, woolly_hat)
from kit.figures.people import SCALP, enlarge_hands, enlarge_head, friendly_head, hand
from kit.figures.skeleton import HEAD, LEG, LOOSE_ARM, PELVIS, ROOT, TORSO, WHOLE_ARM, people_rig
from kit.figures.surface import Surface
from kit.maths import RIGHT, turn
from kit.model import Model
from kit.shapes import OPEN, loft, move, pad
from models.people.soldier import SHADE, along_arm, level_rings, person
from models.people.villagers import skirt_weights

FOLDER = 'characters'

# height, half width, depth to the front and to the back
MAN = [(.90, .150, .088, .100), (1.02, .146, .092, .096), (1.12, .146, .096, .090), (1.24, .166, .112, .100), (1.33, .184, .114, .106),
       (1.40, .186, .096, .104), (1.450, .164, .072, .088), (1.470, .136, .062, .076), (1.488, .058, .050, .056)]
WOMAN = [(.90, .156, .088, .112), (1.01, .138, .090, .098), (1.11, .116, .084, .078), (1.22, .134, .104, .086), (1.30, .150, .130, .094),
         (1.39, .160, .092, .096), (1.446, .148, .066, .082), (1.466, .122, .058, .072), (1.488, .052, .046, .052)]
# distance from the shoulder, radius
ARM = [(-.042, .027), (-.022, .044), (.010, .051), (.065, .049), (.18, .040), (.275, .035), (.36, .037), (.48, .027), (.54, .024)]
# place, radius
LEG_RINGS = [((.078, .93, -.004), .072), ((.097, .82, 0), .076), ((.104, .66, .004), .062), ((.106, .52, .008), .049),
             ((.108, .38, -.004), .053), ((.110, .26, -.010), .042), ((.111, .14, -.014), .032),
             ((.112, .10, -.013), .033), ((.112, .07, -.012), .033)]           # the ankle shows between low shoes and trousers


def body(trunk):
    """Without a head.  That comes with the top: the game takes away what clothes surround, and a beard surrounds half a face."""
    model = Model()
    model.add(loft(level_rings(trunk), 10, squareness=2.3, caps=OPEN), 'skin', TORSO, smooth=60)
    model.add(loft(along_arm([(-.051, 0, 0), *((at, r, r) for at, r in ARM)]), 8, caps=(True, False)), 'skin', WHOLE_ARM, smooth=60,
              mirror=True)
    model.add(loft([(at, r, r) for at, r in LEG_RINGS], 8, caps=OPEN), 'skin', LEG, smooth=60, mirror=True)
    model.add_model(hand('R'))
    model.add_model(hand('L'))
    enlarge_hands(model)
    return model


def add_head(model, *look):
    """With a neck.  look: functions of hair.py."""
    model.add(loft([((0, 1.47, -.012), .048, .048, .050), ((0, 1.575, 0), .044, .044, .052)], 8, caps=OPEN), 'skin', TORSO, smooth=60)
    model.add_model(friendly_head())
    for add_part in look:
        add_part(model)
    enlarge_head(model)


def worn(trunk, ease=.014):
    """The surface of a top, for what lies on it."""
    rings = [(y, w + ease + .012 * (y < 1.05), a + ease + .012 * (y < 1.05), b + ease + .012 * (y < 1.05)) for y, w, a, b in trunk[1:-1]]
    return Surface([(.96, rings[0][1] + .012, rings[0][2] + .004, rings[0][3] + .012), *rings, (1.487, .078, .064, .072)])


def top(trunk, sleeve, *look, ease=.014, front=None):
    """In the paint "shirt".  sleeve: metres from the shoulder; front: the paint of what shows between open flaps; look: see hair.py."""
    model, cloth = Model(), worn(trunk, ease)
    rings = [*cloth.rings, (1.512, .066, .057, .066), (1.502, .040, .038, .044)]
    model.add(loft(level_rings(rings), 14, squareness=2.3, caps=OPEN), lambda centre, _: 'shirt_dark' if centre.y > 1.488 else 'shirt',
              TORSO, smooth=50)
    if front:
        edge = [(.962, 17), (1.12, 18), (1.30, 20), (1.43, 25), (1.486, 36)]
        model.add(cloth.patch([(y, -angle - 3, angle + 3) for y, angle in edge], .003), front, TORSO, smooth=50)
        model.add(cloth.patch([(y, angle, angle + 7) for y, angle in edge], .008, 1), 'shirt', TORSO, smooth=50, mirror=True)
    cuff = next(r for at, r in reversed(ARM) if at <= sleeve) + ease * .8
    arm = [(-.051 - ease, 0, 0), *[(at, r + ease, r + ease) for at, r in ARM if at < sleeve - .03], (sleeve, cuff, cuff)]
    model.add(loft(along_arm(arm), 8, squareness=2.1, caps=(True, False)), 'shirt', LOOSE_ARM, smooth=50, mirror=True)
    add_head(model, *look)
    return model


def seat(trunk, ease):
    (_, hip, front, back), (_, waist, belly, loin) = trunk[:2]
    return level_rings([(.84, hip * .7, front * .6, back * .7), (.90, hip + .012 + ease, front + ease, back + ease),
                        (1.035, waist + .008, belly + .008, loin + .008)])


def trousers(trunk, hem, ease=.013):
    """hem: metres from the floor."""
    model = Model()
    model.add(loft(seat(trunk, ease), 10, squareness=2.3, caps=(True, False)), 'trousers', lambda _: {PELVIS: 1}, smooth=50)
    leg = [(at, max(r, .046) + ease, max(r, .046) + ease) for at, r in LEG_RINGS if at[1] > hem + .03]
    (x, _, z), width, _ = leg[-1]
    model.add(loft([*leg, ((x, hem, z), width - .004, width - .004)], 8, caps=OPEN), 'trousers', LEG, smooth=50, mirror=True)
    return model


def skirt(trunk, hem):
    """Narrow at the waist: its corners would come through a top from afar."""
    model = Model()
    _, waist, belly, loin = trunk[1]
    cloth = level_rings([(hem, .212, .128, .118), (.70, .206, .122, .116), (.82, .198, .116, .122), (.92, .182, .110, .134),
                         (1.03, waist - .014, belly - .010, loin - .010)])

    model.add(loft(cloth, 14, squareness=2.8, caps=(True, False)), 'trousers', skirt_weights, smooth=50)
    return model


def shoes(shaft):
    """shaft: how high they reach."""
    model = Model()
    shoe = [((.112, .040, -.076), .030, .038), ((.112, .046, -.040), .043, .046), ((.112, .042, .040), .046, .042),
            ((.112, .030, .125), .045, .030), ((.112, .020, .178), .024, .018)]
    shape = move(loft(shoe, 8, front=(0, 1, 0), squareness=2.8), turn=turn(yaw=7), pivot=(.112, 0, -.02))
    model.add(shape, lambda centre, _: 'sole' if centre.y < .016 else 'boot', LEG, smooth=50, mirror=True)
    model.add(loft([((.111, shaft, -.013), .041 + shaft * .03, .043 + shaft * .03), ((.112, .05, -.014), .041, .052)], 8, caps=OPEN),
              'boot',
              LEG, smooth=50, mirror=True)
    return model


def police():
    model = body(MAN)
    for piece in (top(MAN, .50, cropped, police_cap), trousers(MAN, .11), shoes(.12)):
        model.add_model(piece)
    shirt = worn(MAN)
    model.add(shirt.patch([(.956, -180, 180), (1.005, -180, 180)], .006, 24), 'sole', TORSO, smooth=50)
    model.add(pad((.045, .15, .075), (.200, .92, 0), .008, hidden=-RIGHT), 'sole', lambda _: {PELVIS: 1})
    model.add(shirt.patch([(1.15, -2, 2), (1.19, -9, 9), (1.35, -7, 7), (1.45, -6, 6), (1.484, -10, 10)], .012, 2), 'trousers', TORSO)
    model.add(pad((.040, .048, .010), shirt.at(-36, 1.335, .008), .008, turn(yaw=-24)), 'saffron', TORSO)
    return model


def police_cap(model):
    peaked_cap(model, 'trousers')
    model.add(pad((.030, .032, .010), SCALP.at(0, 1.756, .018), .006, turn(pitch=-20)), 'saffron', HEAD)


def bather(trunk, swimwear, haircut):
    """With bare feet."""
    model = body(trunk)
    add_head(model, haircut)
    bare_feet(model)
    swimwear(model)
    return model


def bare_feet(model):
    foot = [((.112, .040, -.072), .026, .034), ((.112, .046, -.036), .034, .044), ((.112, .042, .040), .038, .036),
            ((.114, .024, .120), .042, .022), ((.112, .015, .168), .030, .013)]
    shape = move(loft(foot, 8, front=(0, 1, 0), squareness=2.6), turn=turn(yaw=7), pivot=(.112, 0, -.02))
    model.add(shape, 'skin', LEG, smooth=60, mirror=True)


def swimming_trunks(model):
    model.add_model(trousers(MAN, .64, .012))
    model.add(Surface([ring[:4] for ring in MAN]).patch([(1.00, -180, 180), (1.045, -180, 180)], .019, 20), 'cotton', TORSO, smooth=50)


def swimsuit(model):
    skin = Surface([ring[:4] for ring in WOMAN])
    model.add(loft(seat(WOMAN, .002), 10, squareness=2.3, caps=(True, False)), 'trousers', lambda _: {PELVIS: 1}, smooth=50)
    model.add(skin.patch([(1.00, -180, 180), (1.30, -180, 180)], .008, 20), 'trousers', TORSO, smooth=50)
    model.add(skin.patch([(1.29, -84, 84), (1.31, -74, 74), (1.335, -60, 60), (1.36, -44, 44)], .011, 8), 'trousers', TORSO, smooth=50)
    straps = [(1.33, .066, .012, 1), (1.40, .072, .012, 1), (1.45, .078, .012, 1), (1.468, .080, .012, 1), (1.468, .080, .012, -1),
              (1.45, .076, .012, -1), (1.38, .066, .012, -1), (1.28, .056, .012, -1)]
    model.add(skin.strap(straps, .007), 'trousers', TORSO, smooth=50, mirror=True)


def cloth(colour, dark=None, hair='4A3326'):
    return {'shirt': colour, 'shirt_dark': dark or colour, 'hair': hair}


BLACK, BLOND, GINGER, GREY = '2A211E', 'C79A52', '9C5228', 'A9A39A'
BARE, RED_LIPS = {'glove': 'skin', 'glove_light': 'skin'}, {'lip': 'B8504A'}
FOOTWEAR = {'shoes1': (lambda: shoes(.09), {'boot': '3A302B'}), 'shoes2': (lambda: shoes(.09), {'boot': 'E4E0D6', 'sole': 'B0483A'}),
            'shoes3': (lambda: shoes(.17), {'boot': '8A5A33'})}
MENS = {
    'body': (lambda: body(MAN), {}),
    'top1': (lambda: top(MAN, .17, cropped), cloth('C8503C', '9A3B2D')),
    'top2': (lambda: top(MAN, .50, cropped, moustache, brimmed_hat, ease=.022, front='cotton'), cloth('6B5A4A', '4B3F35', GREY)),
    'top3': (lambda: top(MAN, .17, cropped, peaked_cap), cloth('E8E2D2', '3F7A5C', BLOND)),
    'top4': (lambda: top(MAN, .50, cropped, beard, woolly_hat, ease=.022), cloth('D9A63A', '5A4A6E', GINGER)),
    'top5': (lambda: top(MAN, .36, curls, front='cotton'), cloth('4E8F8A', '3A6D69', BLACK)),
    'top6': (lambda: top(MAN, .50, balding, ease=.020), cloth('3E5C8A', 'E6E0D2', GREY)),
    'top7': (lambda: top(MAN, .17, cropped, brimmed_hat), cloth('8FB7C9', 'D8C290', BLACK)),
    'top8': (lambda: top(MAN, .50, parted, ease=.022, front='shirt_dark'), cloth('5E7A4A', 'EADFC4', BLOND)),
    'legs1': (lambda: trousers(MAN, .11), {'trousers': '46618C'}),
    'legs2': (lambda: trousers(MAN, .11), {'trousers': '4A4A50'}),
    'legs3': (lambda: trousers(MAN, .55), {'trousers': 'B9A57C'}),
    **FOOTWEAR}
WOMENS = {
    'body': (lambda: body(WOMAN), {}),
    'top1': (lambda: top(WOMAN, .12, bob), cloth('E88A9A', 'F3EEE6', '7A4A28')),
    'top2': (lambda: top(WOMAN, .50, long_hair, ease=.018, front='cotton'), cloth('B23A48', '8A2C38', BLACK)),
    'top3': (lambda: top(WOMAN, .12, long_under_hat, brimmed_hat), cloth('F0D060', 'E6D2A0', '7A4A28')),
    'top4': (lambda: top(WOMAN, .50, long_under_hat, woolly_hat, ease=.018), cloth('6FA36B', 'C86A3C', BLOND)),
    'top5': (lambda: top(WOMAN, .36, knot), cloth('F0ECE2', '7FA6D0', GINGER)),
    'top6': (lambda: top(WOMAN, .50, tail, ease=.016), cloth('4F6FA8', 'E8E2D6', BLOND)),
    'top7': (lambda: top(WOMAN, .12, long_under_hat, peaked_cap), cloth('8CCBB5', 'D8604A', BLACK)),
    'top8': (lambda: top(WOMAN, .36, curls, ease=.018, front='shirt_dark'), cloth('E08A3C', 'F6EBD8', BLACK)),
    'legs1': (lambda: trousers(WOMAN, .14, .009), {'trousers': '5675A6'}),
    'legs2': (lambda: skirt(WOMAN, .52), {'trousers': '3C3A4E'}),
    'legs3': (lambda: skirt(WOMAN, .58), {'trousers': '9A5A86'}),
    **FOOTWEAR}


@dataclass
class WardrobeFile:
    """The body and every piece of clothing at three levels of detail, all on one skeleton."""
    pieces: dict            # {name: (what makes it, its repaint)}
    skin: dict              # the repaint of them all

    def write(self, name, path):
        skeleton = people_rig()
        bones = [node.name for node in skeleton if node.name.startswith(ROOT)]
        nodes = []
        for level in range(3):
            wardrobe = afar.make(self.everything, level, worn_together) if level else self.everything()
            for faces in wardrobe.by_part():
                piece = faces[0].part
                repaint = self.skin | self.pieces[piece][1]
                alone = replace(wardrobe, faces=[replace(face, part='') for face in faces])
                nodes.append(glb.Node(f'{piece}_LOD{level}', mesh=alone.meshes(SHADE, repaint, bones)[''], skin=bones))
        glb.write(path, skeleton + nodes)
        return sum(len(node.mesh.all_triangles()) for node in nodes[:len(self.pieces)])

    def everything(self):
        """Each piece is a part."""
        model = Model()
        for name, (make, _) in self.pieces.items():
            piece = make()
            model.add_model(replace(piece, faces=[replace(face, part=name) for face in piece.faces]))
        return model


def worn_together(piece, other):
    """Not two tops."""
    return piece.rstrip('12345678') != other.rstrip('12345678')


SWIMMER, SUNBATHER = BARE | {'trousers': 'D9643C', 'hair': BLOND}, BARE | RED_LIPS | {'trousers': '2F8FA0', 'hair': '7A4A28'}
UNIFORM = BARE | cloth('8FB4DC', '26324E') | {'trousers': '26324E', 'boot': '24211F', 'saffron': 'E9C050'}

ASSETS = {
    'PedMan': WardrobeFile(MENS, BARE), 'PedWoman': WardrobeFile(WOMENS, BARE | RED_LIPS),
    **person('Sunbather_Man', partial(bather, MAN, swimming_trunks, parted), SWIMMER),
    **person('Sunbather_Woman', partial(bather, WOMAN, swimsuit, knot), SUNBATHER),
    **person('PoliceOfficer', police, UNIFORM),
}
