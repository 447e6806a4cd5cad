"""The three whom the story names.  Each has a colour and a head that nobody else has."""
from kit.figures.people import enlarge_hands, enlarge_head, hand, head
from kit.figures.skeleton import HEAD, PELVIS, TORSO, stiff
from kit.maths import FORWARD, RIGHT, turn
from kit.model import Model
from kit.shapes import OPEN, lathe, loft, pad
from models.people import soldier
from models.people.fighters import person
from models.people.soldier import level_rings
from models.people.townspeople import BARE, MAN, WOMAN, body, cloth, shoes, top, trousers
from models.people.villagers import ball

FOLDER = 'characters'


def together(*pieces):
    model = Model()
    for piece in pieces:
        model.add_model(piece)
    return model


def moustache(model, paint, size=1):
    model.add(pad((.040 * size, .016, .016), (.019 * size, 1.601, .102), .004, turn(yaw=14, roll=-16)), paint, HEAD, mirror=True)


def tomas():
    """Blue overalls over a yellow shirt, a white beard, spectacles, a flat cap, a bag of tools."""
    face = Model()
    beard = [((0, 1.495, .070), .016, .014, .014), ((0, 1.535, .045), .056, .062, .04), ((0, 1.582, .02), .074, .084, .05)]
    face.add(loft(beard, 10), 'hair', HEAD, smooth=50)
    face.add(pad((.014, .07, .04), (.073, 1.61, .03), .004, turn(roll=-8), hidden=-RIGHT), 'hair', HEAD, mirror=True)
    moustache(face, 'hair')
    rim = [(0, .019), (0, .024), (.004, .024), (.004, .019), (0, .019)]
    face.add(lathe(rim, 8, (.034, 1.651, .101), caps=OPEN), 'sole', HEAD, mirror=True)
    crown = level_rings([(1.715, .090, .110, .114), (1.752, .104, .142, .122), (1.795, .080, .090, .100), (1.804, .04, .04, .05)])
    face.add(loft(crown, 10, caps=(False, True)), 'strap', HEAD, smooth=50)
    face.add(pad((.14, .012, .07), (0, 1.722, .135), .004, turn(pitch=12)), 'strap', HEAD)
    enlarge_head(face)

    model = together(body(MAN, 'hair', False), top(MAN, .36, .02), trousers(MAN, .14, .022), shoes(.17), face)
    waist = level_rings([(.90, .196, .126, .140), (1.02, .192, .138, .134), (1.14, .178, .132, .120)])
    model.add(loft(waist, 14, squareness=2.3, caps=OPEN), 'trousers', TORSO, smooth=50)
    model.add(loft([((0, 1.12, .118), .115, .016), ((0, 1.25, .126), .108, .016), ((0, 1.35, .126), .098, .016)], 6, squareness=4),
              'trousers', TORSO, smooth=50)
    braces = [((.078, 1.34, .132), .02, .007), ((.086, 1.425, .108), .02, .007), ((.094, 1.49, 0), .021, .008),
              ((.088, 1.43, -.118), .02, .007), ((.07, 1.32, -.130), .02, .007), ((.04, 1.13, -.118), .02, .007)]
    model.add(loft(braces, 4, front=(0, 1, .2), squareness=8, caps=OPEN), 'trousers', TORSO, smooth=50, mirror=True)
    model.add(pad((.022, .022, .008), (.078, 1.335, .142), .004), 'brass', TORSO, mirror=True)
    hip = stiff(TORSO, (0, 1.0, 0))
    model.add(pad((.07, .17, .2), (-.225, .95, 0), .015, hidden=RIGHT), 'boot', hip)
    model.add(pad((.014, .16, .028), (-.23, 1.08, .04), .003, turn(pitch=10), hidden=RIGHT), 'steel', hip)
    return model


def mara():
    """A teal jacket, a white scarf, a black fringe and plait, and the headphones of her trade."""
    gear = Model()
    cup = [((.086, 1.645, -.004), .036, .040), ((.116, 1.645, -.004), .036, .040), ((.126, 1.645, -.004), .024, .028)]
    gear.add(loft(cup, 8, front=(0, 1, 0), squareness=2.4), 'hazard_yellow', HEAD, smooth=40, mirror=True)
    band = [((x, y, -.004), .006, .013) for x, y in ((.112, 1.66), (.104, 1.745), (.066, 1.796), (-.002, 1.808))]
    gear.add(loft(band, 4, squareness=6, caps=OPEN), 'gun_dark', HEAD, smooth=50, mirror=True)
    boom = [((-.112, 1.63, .02), .004, .004), ((-.09, 1.59, .09), .004, .004), ((-.04, 1.58, .122), .004, .004)]
    gear.add(loft(boom, 4, front=(0, 1, 0)), 'gun_dark', HEAD)
    gear.add(ball((-.036, 1.58, .123), .011), 'gun_dark', HEAD)
    for x, y, yaw in ((-.055, 1.705, -32), (-.005, 1.712, -4), (.05, 1.722, 28)):
        gear.add(pad((.062, .078, .02), (x, y, .108 - abs(x) * .3), .006, turn(pitch=-6, yaw=yaw, roll=-14)), 'hair', HEAD)
    gear.add(pad((.026, .17, .05), (.076, 1.615, .045), .008, turn(yaw=20, roll=-3)), 'hair', HEAD, mirror=True)
    enlarge_head(gear)

    model = together(body(WOMAN, 'hair', True), top(WOMAN, .50, .018, 'cotton'), trousers(WOMAN, .14, .009), shoes(.26), gear)
    plait = [(.075, 1.56, -.03, .03), (.108, 1.51, .05, .03), (.105, 1.44, .122, .028), (.095, 1.34, .158, .023), (.09, 1.25, .155, .008)]
    model.add(loft([((x, y, z), radius, radius) for x, y, z, radius in plait], 6, front=(1, 0, 0)), 'hair', TORSO, smooth=60)
    scarf = level_rings([(1.45, .098, .096, .094), (1.485, .098, .094, .094), (1.53, .066, .064, .070)])
    model.add(loft(scarf, 10, caps=OPEN), 'cotton', TORSO, smooth=40)
    model.add(pad((.045, .13, .07), (.205, .95, 0), .008, hidden=-RIGHT), 'gun_dark', lambda _: {PELVIS: 1})
    return model


def holt():
    """The militia's green, but a slouch hat for the helmet, a great ginger moustache and a yellow sash."""
    model = Model()
    for add_part in (soldier.legs, soldier.boots, soldier.belt, soldier.holster, soldier.shirt, soldier.sleeves, soldier.vest,
                     soldier.scarf):
        add_part(model)
    for piece in (head(), hand('R'), hand('L')):
        model.add_model(piece)
    moustache(model, 'hair', 1.5)

    def pinned_up(point):
        lifted = max(0, -point.x - .095)
        point.x, point.y = point.x + lifted * .75, point.y + lifted * 1.1
        return point

    hat = level_rings([(1.722, .086, .104, .108), (1.712, .185, .195, .195), (1.722, .185, .195, .195), (1.736, .094, .112, .114),
                       (1.765, .091, .108, .110), (1.835, .074, .092, .092), (1.842, .04, .06, .06)])
    model.add(loft(hat, 14, caps=(False, True), deform=pinned_up),
              lambda centre, normal: 'scarf' if 1.74 < centre.y < 1.76 and centre.x > -.1 else 'helmet_dark', HEAD, smooth=35)
    chest = stiff(TORSO, (0, 1.25, 0))
    model.add(pad((.075, .36, .012), (0, 1.245, .150), .003, turn(roll=32)), 'scarf', chest)
    model.add(pad((.075, .36, .012), (0, 1.245, -.150), .003, turn(roll=32), hidden=FORWARD), 'scarf', chest)
    enlarge_head(model)
    enlarge_hands(model)
    return model


TOMAS = BARE | cloth('E2B23C', 'B98A28') | {'trousers': '2F5FA0', 'hair': 'E8E4DC', 'stubble': 'E8E4DC', 'strap': '5A5048'}
MARA = BARE | cloth('1F8F8A', '17706C') | {'trousers': '33343F', 'hair': '241D1C', 'lip': 'B8504A', 'boot': '7A4A2C'}
HOLT = cloth('7C8656', '646D44') | {'scarf': 'E8C33E', 'hair': 'A85A2C', 'helmet_dark': '55583A'}

ASSETS = {**person('Tomas', tomas, TOMAS), **person('Mara', mara, MARA), **person('Holt', holt, HOLT)}
