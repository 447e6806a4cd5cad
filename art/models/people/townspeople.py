"""A man and a woman with a wardrobe each, from which the game dresses them by chance; and the police."""
from contextlib import nullcontext
from dataclasses import dataclass

from kit import glb
from kit.asset import Asset
from kit.figures.people import enlarge_head, hand, head
from kit.figures.skeleton import HEAD, LEG, LOOSE_ARM, PELVIS, ROOT, THIGH, TORSO, WHOLE_ARM, other_side, people_rig
from kit.maths import RIGHT, smoothstep, turn
from kit.model import Model
from kit.shapes import OPEN, lathe, loft, move, pad, plainer
from models.people.soldier import SHADE, along_arm, level_rings
from models.people.villagers import ball, behind_the_face

FOLDER = 'characters'
LEVELS = ((0, 1), (.05, .75), (.12, .5))            # the smallest part that is kept, and the share of the sides

# height, half width, depth to the front and to the back
MAN = [(.90, .150, .088, .100), (1.02, .146, .092, .096), (1.12, .146, .096, .090), (1.24, .166, .112, .100), (1.33, .184, .114, .106),
       (1.40, .188, .096, .104), (1.452, .160, .070, .086), (1.488, .058, .050, .056)]
WOMAN = [(.90, .156, .088, .112), (1.01, .138, .090, .098), (1.11, .116, .084, .078), (1.22, .134, .104, .086), (1.30, .150, .130, .094),
         (1.39, .160, .092, .096), (1.448, .146, .066, .082), (1.488, .052, .046, .052)]
# distance from the shoulder, radius
ARM = [(-.045, .026), (-.014, .046), (.05, .048), (.18, .040), (.275, .035), (.36, .037), (.48, .027), (.54, .024)]
# place, radius
LEG_RINGS = [((.078, .93, -.004), .072), ((.097, .82, 0), .076), ((.104, .66, .004), .062), ((.106, .52, .008), .049),
             ((.108, .38, -.004), .053), ((.110, .26, -.010), .042), ((.111, .14, -.014), .032),
             ((.112, .10, -.013), .033), ((.112, .07, -.012), .033)]           # the ankle shows between low shoes and trousers


def locks():
    rings = level_rings([(1.54, .082, .01, .092), (1.60, .094, .015, .112), (1.66, .096, .02, .118), (1.735, .092, .07, .116),
                         (1.785, .064, .07, .08)])
    return loft(rings, 10, caps=OPEN, deform=behind_the_face)


def body(trunk, hair, long_hair):
    model = Model()
    model.add(loft(level_rings(trunk), 10, squareness=2.3, caps=OPEN), 'skin', TORSO, smooth=60)
    model.add(loft([((0, 1.47, -.012), .048, .048, .050), ((0, 1.575, 0), .044, .044, .052)], 8, caps=OPEN), 'skin', TORSO, smooth=60)
    model.add(loft(along_arm([(at, r, r) for at, r in ARM]), 8, caps=OPEN), 'skin', WHOLE_ARM, smooth=60, mirror=True)
    model.add(loft([(at, r, r) for at, r in LEG_RINGS], 8, caps=OPEN), 'skin', LEG, smooth=60, mirror=True)
    model.add_model(head(beard='skin' if long_hair else 'stubble', hair=hair))
    if long_hair:
        model.add(locks(), hair, HEAD, smooth=55)
    model.add_model(hand('R'))
    model.add_model(hand('L'))
    enlarge_head(model)
    return model


def top(trunk, sleeve, ease=.014, front=None, hat=None):
    """In the paint "shirt".  sleeve: metres from the shoulder; front: the paint of what shows between open flaps."""
    model = Model()
    rings = [(y, w + ease + .012 * (y < 1.05), a + ease + .012 * (y < 1.05), b + ease + .012 * (y < 1.05)) for y, w, a, b in trunk[1:-1]]
    rings = [(.96, rings[0][1] + .012, rings[0][2] + .004, rings[0][3] + .012), *rings, (1.497, .066, .056, .064)]

    def paint(centre, _):
        return front if front and abs(centre.x) < .05 and centre.z > 0 else 'shirt'

    model.add(loft(level_rings(rings), 14, squareness=2.3, caps=OPEN), paint, TORSO, smooth=50)
    model.add(loft(level_rings([(1.478, .078, .066, .074), (1.522, .062, .056, .064)]), 8, caps=OPEN), 'shirt_dark', TORSO, smooth=50)
    cuff = next(r for at, r in reversed(ARM) if at <= sleeve) + ease * .8
    arm = [(-.062, 0, 0), *[(at, r + ease, r + ease) for at, r in ARM if at < sleeve - .03], (sleeve, cuff, cuff)]
    model.add(loft(along_arm(arm), 8, squareness=2.1, caps=(True, False)), 'shirt', LOOSE_ARM, smooth=50, mirror=True)
    if hat:
        hat(model)
        enlarge_head(model)
    return model


def cap(model, crown='shirt_dark'):
    model.add(loft(level_rings([(1.715, .092, .112, .116), (1.765, .090, .108, .112), (1.805, .056, .066, .066)]), 10, caps=(False, True)),
              crown, HEAD, smooth=50)
    model.add(pad((.13, .012, .08), (0, 1.722, .135), .004, turn(pitch=10)), crown, HEAD)


def brimmed_hat(model):
    model.add(lathe([(0, .165), (.012, .165), (.02, .10), (.095, .088), (.105, .05)], 12, (0, 1.722, -.004), squash=(1, 1.14)),
              'shirt_dark', HEAD, smooth=40)


def woolly_hat(model):
    model.add(loft(level_rings([(1.705, .104, .116, .144), (1.76, .101, .112, .138), (1.82, .060, .062, .084)]), 10, caps=(False, True)),
              'shirt_dark', HEAD, smooth=60)
    model.add(ball((0, 1.835, -.006), .028), 'cotton', HEAD, smooth=60)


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
    model = Model()
    _, waist, belly, loin = trunk[1]
    cloth = level_rings([(hem, .212, .128, .118), (.70, .206, .122, .116), (.82, .198, .116, .122), (.92, .182, .110, .134),
                         (1.03, waist + .01, belly + .01, loin + .01)])

    def weights(point):
        """It goes all the way with the thighs, or it would hang through the bench that she sits on."""
        swing, right = smoothstep(1.0, .80, point.y), smoothstep(-.10, .10, point.x)
        return {PELVIS: 1 - swing, THIGH: swing * right, other_side(THIGH): swing * (1 - right)}

    model.add(loft(cloth, 14, squareness=2.8, caps=(True, False)), 'trousers', weights, smooth=50)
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
    model = body(MAN, 'hair', False)
    for piece in (top(MAN, .50, hat=lambda hat: cap(hat, 'trousers')), trousers(MAN, .11), shoes(.12)):
        model.add_model(piece)
    model.add(loft(level_rings([(.985, .182, .124, .132), (1.035, .178, .124, .128)]), 12, squareness=2.3, caps=OPEN), 'sole', TORSO,
              smooth=50)
    model.add(pad((.045, .15, .075), (.200, .92, 0), .008, hidden=-RIGHT), 'sole', lambda _: {PELVIS: 1})
    tie = [((0, 1.495, .076), .012, .006), ((0, 1.45, .092), .010, .006), ((0, 1.40, .114), .013, .006), ((0, 1.33, .132), .016, .006),
           ((0, 1.24, .131), .020, .006), ((0, 1.20, .126), .004, .006)]
    model.add(loft(tie, 6, squareness=3), 'trousers', TORSO)
    model.add(pad((.040, .048, .010), (-.095, 1.335, .120), .008, turn(yaw=-14)), 'saffron', TORSO)
    model.add(pad((.032, .034, .010), (0, 1.785, .126), .006), 'saffron', HEAD)
    return model


def cloth(colour, dark=None):
    return {'shirt': colour, 'shirt_dark': dark or colour}


BARE = {'glove': 'skin', 'glove_light': 'skin'}
FOOTWEAR = {'shoes1': (lambda: shoes(.09), {'boot': '3A302B'}), 'shoes2': (lambda: shoes(.09), {'boot': 'E4E0D6', 'sole': 'B0483A'}),
            'shoes3': (lambda: shoes(.17), {'boot': '8A5A33'})}
MENS = {
    'body': (lambda: body(MAN, 'hair', False), BARE),
    'top1': (lambda: top(MAN, .17), cloth('C8503C', '9A3B2D')),
    'top2': (lambda: top(MAN, .50, .022, 'cotton', brimmed_hat), cloth('6B5A4A', '4B3F35')),
    'top3': (lambda: top(MAN, .17, hat=cap), cloth('E8E2D2', '3F7A5C')),
    'top4': (lambda: top(MAN, .50, .022, hat=woolly_hat), cloth('D9A63A', '5A4A6E')),
    'top5': (lambda: top(MAN, .36, front='cotton'), cloth('4E8F8A', '3A6D69')),
    'top6': (lambda: top(MAN, .50, .020), cloth('3E5C8A', 'E6E0D2')),
    'top7': (lambda: top(MAN, .17, hat=brimmed_hat), cloth('8FB7C9', 'D8C290')),
    'top8': (lambda: top(MAN, .50, .022, 'shirt_dark'), cloth('5E7A4A', 'EADFC4')),
    'legs1': (lambda: trousers(MAN, .11), {'trousers': '46618C'}),
    'legs2': (lambda: trousers(MAN, .11), {'trousers': '4A4A50'}),
    'legs3': (lambda: trousers(MAN, .55), {'trousers': 'B9A57C'}),
    **FOOTWEAR}
WOMENS = {
    'body': (lambda: body(WOMAN, 'hair', True), BARE | {'lip': 'B8504A', 'hair': '7A4A28'}),
    'top1': (lambda: top(WOMAN, .12), cloth('E88A9A', 'F3EEE6')),
    'top2': (lambda: top(WOMAN, .50, .018, 'cotton'), cloth('B23A48', '8A2C38')),
    'top3': (lambda: top(WOMAN, .12, hat=brimmed_hat), cloth('F0D060', 'E6D2A0')),
    'top4': (lambda: top(WOMAN, .50, .018, hat=woolly_hat), cloth('6FA36B', 'C86A3C')),
    'top5': (lambda: top(WOMAN, .36), cloth('F0ECE2', '7FA6D0')),
    'top6': (lambda: top(WOMAN, .50, .016), cloth('4F6FA8', 'E8E2D6')),
    'top7': (lambda: top(WOMAN, .12, hat=cap), cloth('8CCBB5', 'D8604A')),
    'top8': (lambda: top(WOMAN, .36, .018, 'shirt_dark'), cloth('E08A3C', 'F6EBD8')),
    'legs1': (lambda: trousers(WOMAN, .14, .009), {'trousers': '5675A6'}),
    'legs2': (lambda: skirt(WOMAN, .52), {'trousers': '3C3A4E'}),
    'legs3': (lambda: skirt(WOMAN, .58), {'trousers': '9A5A86'}),
    **FOOTWEAR}


@dataclass
class WardrobeFile:
    """The body and every piece of clothing at three levels of detail, all on one skeleton."""
    pieces: dict            # {name: (what makes it, its repaint)}

    def write(self, name, path):
        skeleton = people_rig()
        bones = [node.name for node in skeleton if node.name.startswith(ROOT)]
        nodes = []
        for level, (smallest, sides) in enumerate(LEVELS):
            for piece, (make, repaint) in self.pieces.items():
                with plainer(smallest, sides=sides) if level else nullcontext():
                    nodes.append(glb.Node(f'{piece}_LOD{level}', mesh=make().meshes(SHADE, repaint, bones)[''], skin=bones))
        glb.write(path, skeleton + nodes)
        return sum(len(node.mesh.all_triangles()) for node in nodes[:len(self.pieces)])


UNIFORM = BARE | cloth('8FB4DC', '26324E') | {'trousers': '26324E', 'boot': '24211F', 'saffron': 'E9C050'}

ASSETS = {
    'PedMan': WardrobeFile(MENS), 'PedWoman': WardrobeFile(WOMENS),
    'PoliceOfficer': Asset(police, SHADE, rig=people_rig, repaint=UNIFORM),
    'PoliceOfficer_LOD1': Asset(police, SHADE, rig=people_rig, repaint=UNIFORM, smallest_part=.075),
}
