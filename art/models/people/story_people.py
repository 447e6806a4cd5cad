"""The three whom the story names.  Each has a colour and a head that nobody else has."""
from kit.figures.hair import beard, bob, cropped, moustache
from kit.figures.people import enlarge_hands, enlarge_head, hand, head
from kit.figures.skeleton import HEAD, PELVIS, TORSO, stiff
from kit.figures.surface import Surface
from kit.maths import RIGHT, turn
from kit.model import Model
from kit.shapes import OPEN, loft, pad
from models.people import soldier
from models.people.soldier import level_rings, person
from models.people.townspeople import BARE, MAN, WOMAN, body, cloth, shoes, top, trousers, worn
from models.people.villagers import ball, spectacles

FOLDER = 'characters'


def together(*pieces):
    model = Model()
    for piece in pieces:
        model.add_model(piece)
    return model


def tomas():
    """Blue overalls over a yellow shirt, a white beard, spectacles, a flat cap, a bag of tools."""
    shirt, gear = worn(MAN, .02), Model()
    spectacles(gear, 'sole')
    crown = level_rings([(1.715, .098, .118, .122), (1.752, .108, .148, .126), (1.800, .080, .094, .100), (1.808, .04, .04, .05)])
    gear.add(loft(crown, 12, squareness=2.4, caps=(False, True)), 'strap', HEAD, smooth=50)
    gear.add(pad((.14, .012, .07), (0, 1.722, .142), .004, turn(pitch=12)), 'strap', HEAD)
    enlarge_head(gear)

    model = together(body(MAN), top(MAN, .36, cropped, beard, ease=.02), trousers(MAN, .14, .022), shoes(.17), gear)
    waist = level_rings([(.86, .178, .118, .136), (.92, .202, .136, .156), (1.00, .200, .142, .150), (1.12, .176, .126, .120),
                         (1.15, .170, .118, .110)])
    model.add(loft(waist, 14, squareness=2.3, caps=OPEN), 'trousers', TORSO, smooth=50)
    model.add(shirt.patch([(1.12, -58, 58), (1.20, -44, 44), (1.35, -40, 40)], .008, 6), 'trousers', TORSO, smooth=50)
    braces = [(1.33, .076, .017, 1), (1.40, .082, .017, 1), (1.45, .088, .017, 1), (1.474, .090, .017, 1), (1.474, .090, .017, -1),
              (1.45, .086, .017, -1), (1.40, .078, .017, -1), (1.33, .066, .017, -1), (1.24, .050, .017, -1), (1.13, .030, .017, -1)]
    model.add(shirt.strap(braces, .010), 'trousers', TORSO, smooth=50, mirror=True)
    model.add(pad((.024, .024, .010), (.076, 1.325, .134), .004, turn(yaw=14)), 'brass', TORSO, mirror=True)
    hip = stiff(TORSO, (0, 1.0, 0))
    model.add(pad((.07, .17, .2), (-.235, .95, 0), .015, hidden=RIGHT), 'boot', hip)
    model.add(pad((.014, .16, .028), (-.24, 1.08, .04), .003, turn(pitch=10), hidden=RIGHT), 'steel', hip)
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
    enlarge_head(gear)

    model = together(body(WOMAN), top(WOMAN, .50, bob, ease=.018, front='cotton'), trousers(WOMAN, .14, .009), shoes(.17), gear)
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
    for piece in (head(), hand('R', gloved=True), hand('L', gloved=True)):
        model.add_model(piece)
    moustache(model, size=1.5)

    def pinned_up(point):
        lifted = max(0, -point.x - .095)
        point.x, point.y = point.x + lifted * .75, point.y + lifted * 1.1
        return point

    hat = level_rings([(1.722, .090, .108, .112), (1.712, .185, .195, .195), (1.722, .185, .195, .195), (1.734, .098, .116, .118),
                       (1.765, .095, .112, .114), (1.835, .078, .096, .096), (1.842, .04, .06, .06)])
    model.add(loft(hat, 14, caps=(False, True), deform=pinned_up), 'helmet_dark', HEAD, smooth=35)
    band = level_rings([(1.733, .090, .108, .110), (1.734, .1025, .1205, .1225), (1.758, .1000, .1175, .1195), (1.759, .088, .106, .108)])
    model.add(loft(band, 14, caps=OPEN), 'scarf', HEAD, smooth=35)
    vest = Surface([(1.00, .160, .115, .122), (1.06, .162, .125, .132), (1.09, .178, .152, .152), (1.27, .190, .152, .152),
                    (1.40, .186, .130, .136), (1.46, .160, .092, .106), (1.50, .095, .06, .07)], 3)
    model.add(vest.sash(1.30, 1.6, .055, .010), 'scarf', TORSO, smooth=50)
    enlarge_head(model)
    enlarge_hands(model)
    return model


TOMAS = BARE | cloth('E2B23C', 'B98A28') | {'trousers': '2F5FA0', 'hair': 'E8E4DC', 'strap': '5A5048'}
MARA = BARE | cloth('1F8F8A', '17706C') | {'trousers': '33343F', 'hair': '241D1C', 'lip': 'B8504A', 'boot': '7A4A2C'}
HOLT = cloth('7C8656', '646D44') | {'scarf': 'E8C33E', 'hair': 'A85A2C', 'helmet_dark': '55583A'}

ASSETS = {**person('Tomas', tomas, TOMAS), **person('Mara', mara, MARA), **person('Holt', holt, HOLT)}
