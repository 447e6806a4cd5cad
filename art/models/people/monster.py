"""The monster of the tomb: a spider as large as a dog, with banded legs and eyes that show in the dark."""
from kit.asset import Asset
from kit.figures.spider import BELLY, FANG, FEET, JOINT, LEGS, THORAX, spider_rig
from kit.maths import UP, Vector
from kit.model import Model
from kit.shapes import loft
from models.people.villagers import ball

FOLDER = 'characters'


def monster():
    model = Model()
    thorax = [((0, .39, -.15), .06, .05), ((0, .38, -.06), .16, .10), ((0, .38, .10), .19, .125), ((0, .40, .25), .14, .115),
              ((0, .41, .36), .115, .095), ((0, .40, .41), .06, .05)]
    model.add(loft(thorax, 10, UP), 'chitin', THORAX, smooth=40)
    belly(model)
    for x, y, z, radius in ((.036, .455, .392, .03), (.092, .45, .355, .02), (.03, .505, .33, .016), (.078, .49, .3, .014)):
        model.add(ball((x, y, z), radius), 'chitin_eye', THORAX, smooth=60, mirror=True)
    model.add(loft([((.055, .38, .35), .04, .04), ((.07, .35, .45), .048, .048), ((.075, .28, .5), .03, .03)], 6, (0, 1, 1)),
              'chitin_red', FANG, smooth=50, mirror=True)
    model.add(loft([((.075, .29, .495), .022, .022), ((.06, .2, .51), .015, .015), ((.025, .13, .46), 0, 0)], 4), 'rot_bone', FANG,
              mirror=True)
    for thigh, shin in LEGS:
        limb(model, thigh, JOINT[thigh], JOINT[shin], [(0, .04), (.35, .052), (.8, .04), (1, .036)], (.8, 1), 0)
        limb(model, shin, JOINT[shin], FEET[shin], [(0, .036), (.2, .04), (.45, .028), (.58, .03), (.8, .018), (1, 0)], (.45, .58), .2)
        model.add(ball(JOINT[shin], .047), 'chitin_pale', shin, smooth=50, mirror=True)
    return model


def belly(model):
    """With red chevrons along its back, and thorns."""
    rings = [(-.1, .42, .06), (-.17, .46, .17), (-.26, .5, .24), (-.33, .52, .275), (-.42, .53, .29), (-.49, .53, .285), (-.58, .52, .25),
             (-.65, .5, .2), (-.74, .46, .11), (-.82, .41, 0)]

    def paint(middle, normal):
        stripe = sum(middle.z < z for z, _, _ in rings) + (abs(normal.x) > .4)
        return 'chitin_red' if normal.y > .45 and stripe % 2 else 'chitin'

    model.add(loft([((0, y, z), radius, radius * .85) for z, y, radius in rings], 12, UP), paint, BELLY, smooth=40)
    for z, y, radius in rings[2:8:2]:
        root = Vector((radius * .8, y + radius * .4, z))
        model.add(loft([(root, .03, .03), (root + Vector((.11, .1, -.06)), 0, 0)], 4), 'chitin_pale', BELLY, mirror=True)


def limb(model, bone, start, end, rings, band, bow):
    """rings: (share of the way, radius).  band: the shares between which it is pale.  bow: how far it curves outwards."""
    along = end - start
    out = Vector((along.x, 0, along.z))

    def paint(middle, _):
        return 'chitin_pale' if band[0] < (middle.y - start.y) / along.y < band[1] else 'chitin'

    shape = loft([(start + along * share + out * bow * 4 * share * (1 - share), radius, radius) for share, radius in rings], 5,
                 out.cross(UP))
    model.add(shape, paint, bone, smooth=70, mirror=True)


SHADE = {'reach': .2, 'strength': .7}
ASSETS = {'Monster': Asset(monster, SHADE, rig=spider_rig), 'Monster_LOD1': Asset(monster, SHADE, rig=spider_rig, smallest_part=.05)}
