"""What a soldier may have strapped to his pack.  The origin is his chest bone, as for all that hangs on it."""
from kit.asset import Asset, with_lookalikes
from kit.model import Model
from kit.shapes import box, lathe
from kit.struts import strut

FOLDER = 'characters'
PACK = -.25                     # its back


def shovel():
    model = Model()
    model.add(strut((.02, -.04, PACK - .012), (.02, .17, PACK - .012), .010, 6), 'wood')
    model.add(box((.07, .018, .018), (.02, .178, PACK - .012), .005), 'wood')
    model.add(box((.10, .13, .010), (.02, -.10, PACK - .014), .004), 'gun')
    model.add(box((.12, .016, .008), (.02, .09, PACK - .024)), 'strap')
    return model


def rope():
    model = Model()
    for i in range(3):
        model.add(lathe([(-.009, .075), (.009, .075), (.009, .055), (-.009, .055), (-.009, .075)], 12, (0, 0, PACK - .010 - i * .015),
                        caps=(False, False)), 'sack')
    model.add(box((.026, .04, .055), (0, .068, PACK - .022), .004), 'strap')
    return model


def radio():
    model = Model()
    model.add(box((.15, .13, .05), (0, .01, PACK - .022), .008), 'gun_olive_dark')
    model.add(box((.12, .024, .010), (0, .05, PACK - .047)), 'gun_dark')
    model.add(strut((.06, .07, PACK - .022), (.08, .50, PACK - .05), .0035, 4), 'gun_dark')
    return model


SHADE = {'reach': .1}
ASSETS = {'Load_Shovel': Asset(shovel, SHADE), **with_lookalikes('Load_Rope', rope, SHADE, levels=1), 'Load_Radio': Asset(radio, SHADE)}
