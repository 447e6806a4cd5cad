"""The horse, saddled, and the tiger."""
from kit.asset import Asset
from kit.figures.quadruped import CHEST, EAR, FORE, HEAD, HIND, HIPS, JAW, NAPE, NECK, TAIL, Frame, hide
from kit.figures.skeleton import other_side
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, loft

FOLDER = 'animals'

AHEAD, UPRIGHT = (0, 0, 1), turn(-90)

HORSE = Frame(back=[(0, 1.25, -.45), (0, 1.25, .1), (0, 1.33, .55), (0, 1.62, .84), (0, 1.88, 1.02)], jaw=(0, 1.66, 1.24),
              ear=(.07, 1.98, 1.03), tail=[(0, 1.42, -.8), (0, 1.26, -.98), (0, .92, -1.03)],
              fore=[(.17, 1.28, .55), (.17, .93, .42), (.15, .5, .46), (.15, .15, .46)],
              hind=[(.17, 1.27, -.55), (.19, .92, -.38), (.16, .55, -.68), (.16, .15, -.64)])
TIGER = Frame(back=[(0, .76, -.45), (0, .76, .05), (0, .8, .5), (0, .85, .65), (0, .9, .78)], jaw=(0, .81, .9),
              ear=(.125, 1.03, .83), tail=[(0, .83, -.7), (0, .6, -.98), (0, .36, -1.2)],
              fore=[(.14, .82, .45), (.15, .5, .32), (.14, .18, .38), (.14, .07, .41)],
              hind=[(.13, .78, -.55), (.15, .5, -.38), (.14, .26, -.64), (.14, .07, -.59)])


def ball(radius, at, squash=(1, 1), facing=None):
    return lathe([(-radius, 0), (-radius * .6, radius * .8), (0, radius), (radius * .6, radius * .8), (radius, 0)], 8, at, facing,
                 squash=squash)


def cord(points, width, depth=None, front=(1, 0, 0)):
    return loft([(point, width, depth or width) for point in points], 4, front)


# ---------------------------------------------------------------- the horse
def horse():
    """A bay, 1.5 m at the withers."""
    model = Model()
    back = HORSE.weights([HIPS, CHEST, NECK, NAPE, HEAD], [.3, .16, .16, .07])
    trunk = HORSE.weights([HIPS, CHEST], [.3])
    hide(model, [((0, 1.24, -.86), .09, .1, .12), ((0, 1.23, -.74), .23, .23, .24), ((0, 1.22, -.48), .29, .3, .27),
                 ((0, 1.18, -.12), .3, .27, .3), ((0, 1.17, .2), .3, .3, .33), ((0, 1.19, .5), .25, .33, .31),
                 ((0, 1.19, .7), .19, .22, .23), ((0, 1.19, .78), .08, .09, .1)], 'bay', trunk, sides=14)
    hide(model, [((0, 1.2, .42), .19, .3, .28), ((0, 1.42, .66), .15, .22, .22), ((0, 1.65, .86), .11, .16, .15),
                 ((0, 1.84, 1.0), .092, .13, .13), ((0, 1.92, 1.07), .06, .07, .08)], 'bay', back)
    horse_head(model)
    horse_legs(model)
    horse_hair(model, back)
    saddle(model)
    return model


def horse_head(model):
    def paint(along, round_, _):
        return 'bay_muzzle' if along > .8 else 'fur_white' if round_ > .95 and along > .2 else 'bay'

    hide(model, [((0, 1.95, 1.0), .06, .05, .06), ((0, 1.89, 1.08), .105, .105, .14), ((0, 1.79, 1.19), .108, .095, .15),
                 ((0, 1.68, 1.31), .072, .072, .085), ((0, 1.59, 1.41), .072, .068, .06), ((0, 1.545, 1.455), .045, .04, .035)],
         paint, HEAD)
    hide(model, [((0, 1.67, 1.2), .05, .04, .04), ((0, 1.57, 1.32), .05, .03, .04), ((0, 1.51, 1.4), .04, .02, .025)],
         'bay_muzzle', JAW, sides=8, cuts=1)
    model.add(ball(.024, (.096, 1.85, 1.195)), 'eye', HEAD, 180, mirror=True)
    model.add(ball(.017, (.046, 1.6, 1.452)), 'eye', HEAD, 180, mirror=True)
    model.add(loft([((.065, 1.95, 1.03), .028, .025), ((.08, 2.05, 1.04), .036, .018, .028), ((.085, 2.15, 1.06), 0, 0)], 6),
              lambda _, normal: 'horsehair' if normal.z > .7 else 'bay', EAR, 60, mirror=True)
    for before, after, size in (((0, 1.665, 1.325), (0, 1.643, 1.35), (.08, .079, .1)),
                                ((0, 1.9, 1.068), (0, 1.882, 1.088), (.112, .112, .148))):
        model.add(loft([(before, *size), (after, *size)], 12, (0, 1, 0), 2.3, OPEN), 'tack', HEAD, 60)
    model.add(cord([(.112, 1.88, 1.08), (.114, 1.78, 1.19), (.08, 1.63, 1.33)], .014, .006), 'tack', HEAD, mirror=True)
    model.add(ball(.02, (.078, 1.615, 1.335)), 'brass', HEAD, 180, mirror=True)
    model.add(cord([(.085, 1.61, 1.33), (.13, 1.53, 1.08), (.17, 1.5, .8), (.15, 1.55, .52), (.02, 1.62, .3)], .013, .006), 'tack',
              lambda point: {HEAD: max(.001, point.z - .3), CHEST: max(.001, 1.33 - point.z)}, mirror=True)


def horse_legs(model):
    def paint(sock):
        return lambda along, *_: 'bay' if along < .45 else sock if along > .76 else 'horsehair'

    fore = [((.14, 1.42, .48), .05, .08, .08), ((.18, 1.18, .52), .11, .19, .18), ((.175, .92, .45), .082, .115, .11),
            ((.155, .64, .455), .05, .058, .056), ((.15, .5, .462), .054, .06, .05), ((.15, .38, .46), .036, .038, .042),
            ((.15, .23, .46), .036, .038, .042), ((.15, .155, .46), .05, .05, .058), ((.15, .08, .485), .046, .048, .048)]
    hind = [((.13, 1.45, -.52), .06, .12, .12), ((.18, 1.2, -.52), .135, .27, .27), ((.195, .92, -.5), .1, .17, .17),
            ((.17, .7, -.61), .055, .075, .08), ((.16, .55, -.68), .054, .06, .075), ((.16, .42, -.67), .038, .04, .048),
            ((.16, .24, -.65), .037, .04, .044), ((.16, .155, -.64), .05, .05, .058), ((.16, .08, -.615), .046, .048, .048)]
    for leg, rings, sock in ((FORE, fore, 'horsehair'), (HIND, hind, 'fur_white')):
        hide(model, rings, paint(sock), HORSE.leg_weights(leg, [.16, .14, .05, .03]), AHEAD, 8, mirror=True)
        x, _, z = rings[-1][0]
        model.add(lathe([(0, .072), (.09, .054)], 8, (x, 0, z + .008), UPRIGHT, squash=(.92, 1.08)), 'hoof', leg[-1], 50, mirror=True)


def horse_hair(model, back):
    hide(model, [((0, 1.5, .36), .02, .03, .03), ((0, 1.6, .53), .04, .07, .06), ((0, 1.78, .735), .045, .08, .06),
                 ((0, 1.95, .91), .042, .07, .06), ((0, 2.0, 1.06), .04, .05, .04), ((0, 1.93, 1.19), .015, .01, .01)],
         'horsehair', back, sides=6)
    for i in range(7):
        y, z = 1.6 + i * .062, .53 + i * .066
        side = .15 - i * .008
        model.add(loft([((.01, y + .04, z - .03), .03, .05), ((side * .72, y - .03, z + .0), .022, .058),
                        ((side, y - .17 - i % 2 * .04, z + .03), 0, 0)], 4), 'horsehair', back, 60)
    hide(model, [((0, 1.42, -.76), .035, .035, .035), ((0, 1.39, -.9), .05, .055, .05), ((0, 1.2, -1.0), .08, .09, .08),
                 ((0, .92, -1.03), .085, .1, .09), ((0, .68, -1.02), .055, .07, .06), ((0, .5, -1.0), .008, .008, .008)],
         'horsehair', HORSE.weights(TAIL, [.1, .15]), (0, .5, -1), 8)


def saddle(model):
    def cover(back, front, lowest, grow):
        """Lies over the back, down to a height."""
        def hem(point):
            point.y = max(point.y, lowest)
            return point
        return loft([((0, 1.175, z), .302 + grow, top + grow, .1) for z, top in ((back, .285), (0, .28), (front, .318))], 14, (0, 1, 0),
                    2.3, deform=hem)

    model.add(cover(-.3, .33, 1.12, .016), 'fabric_red', CHEST, 50)
    model.add(cover(-.16, .24, 1.22, .034), 'tack', CHEST, 50)
    hide(model, [((0, 1.57, -.24), .11, .04, .07), ((0, 1.52, -.15), .17, .04, .07), ((0, 1.48, .02), .16, .04, .06),
                 ((0, 1.52, .18), .11, .05, .07), ((0, 1.58, .27), .05, .04, .08)], 'saddle', CHEST, sides=10)
    model.add(loft([((0, 1.172, z), .309, .29, .335) for z in (.13, .2)], 14, (0, 1, 0), 2.3, OPEN), 'tack', CHEST, 50)
    model.add(cord([(.27, 1.4, .05), (.345, 1.24, .05), (.345, 1.0, .05)], .02, .008), 'saddle', CHEST, mirror=True)
    model.add(lathe([(-.018, .05), (-.018, .064), (.018, .064), (.018, .05), (-.018, .05)], 6, (.35, .95, .05), caps=OPEN), 'steel',
              CHEST, mirror=True)
    model.add(lathe([(-.24, .06), (-.22, .075), (.22, .075), (.24, .06)], 8, (0, 1.55, -.34), turn(yaw=90)), 'tarpaulin', CHEST, 50)


# ---------------------------------------------------------------- the tiger
def coat(white_below):
    def paint(_, round_, stripe):
        return 'tiger_stripe' if stripe and round_ > -.8 else 'fur_white' if round_ < white_below else 'tiger'
    return paint


def tiger():
    """0.95 m at the shoulder."""
    model = Model()
    hide(model, [((0, .76, -.76), .07, .08, .09), ((0, .75, -.62), .18, .18, .17), ((0, .74, -.35), .19, .19, .19),
                 ((0, .71, -.05), .21, .2, .24), ((0, .7, .22), .22, .24, .26), ((0, .73, .46), .2, .24, .25),
                 ((0, .82, .66), .16, .16, .19), ((0, .88, .82), .14, .13, .15)],
         coat(-.6), TIGER.weights([HIPS, CHEST, NECK, NAPE, HEAD], [.3, .12, .08, .06]), sides=16, stripes=15)
    fore = [((.12, .95, .42), .04, .07, .07), ((.15, .76, .42), .1, .16, .15), ((.155, .5, .35), .085, .105, .1),
            ((.145, .32, .36), .068, .075, .07), ((.14, .18, .385), .06, .062, .06), ((.14, .06, .41), .06, .06, .06)]
    hind = [((.1, .92, -.53), .04, .09, .09), ((.14, .74, -.52), .105, .2, .19), ((.155, .51, -.47), .085, .145, .14),
            ((.145, .35, -.57), .056, .075, .075), ((.14, .24, -.635), .05, .055, .062), ((.14, .06, -.59), .052, .052, .052)]
    for leg, rings in ((FORE, fore), (HIND, hind)):
        hide(model, rings, lambda along, _, stripe: 'tiger_stripe' if stripe and along < .8 else 'tiger',
             TIGER.leg_weights(leg, [.12, .1, .05, .03]), AHEAD, 10, stripes=8, mirror=True)
        x, _, z = rings[-1][0]
        hide(model, [((x, .05, z - .065), .04, .035, .04), ((x, .05, z), .074, .055, .05), ((x, .04, z + .08), .076, .045, .04)],
             'tiger_pale', leg[-1], sides=8, mirror=True)
        for toe in (-.05, -.017, .017, .05):
            model.add(ball(.034, (x + toe, .034, z + .1 - abs(toe) * .4), (.65, 1)), 'fur_white', leg[-1], 180, mirror=True)
    hide(model, [((0, .84, -.68), .045, .045, .045), ((0, .76, -.86), .04, .04, .04), ((0, .56, -1.0), .037, .037, .037),
                 ((0, .38, -1.16), .036, .036, .036), ((0, .34, -1.36), .037, .037, .037), ((0, .44, -1.5), .026, .026, .026)],
         lambda along, _, stripe: 'tiger_stripe' if stripe or along > .93 else 'tiger', TIGER.weights(TAIL, [.12, .12]), sides=6,
         stripes=9)
    tiger_head(model)
    model.grow([HEAD, JAW, EAR, other_side(EAR)], (0, .87, .8), 1.18)
    return model


def tiger_head(model):
    hide(model, [((0, .91, .72), .1, .09, .1), ((0, .91, .8), .165, .145, .14), ((0, .91, .9), .16, .14, .12),
                 ((0, .905, .985), .122, .105, .08)],
         lambda along, round_, stripe: 'tiger_stripe' if stripe and abs(round_) < .95 else 'fur_white' if round_ < -.3 else 'tiger',
         HEAD, sides=14, stripes=3)
    hide(model, [((0, .9, .96), .085, .08, .06), ((0, .885, 1.05), .068, .06, .05), ((0, .875, 1.115), .05, .042, .04)],
         lambda _, round_, __: 'tiger' if round_ > .3 else 'fur_white', HEAD, sides=10, cuts=1)
    model.add(ball(.048, (.038, .852, 1.085), (1, .8)), 'fur_white', HEAD, 180, mirror=True)
    model.add(box((.026, .03, .03), (0, .893, 1.12), .005, taper=(2.3, 1)), 'tiger_nose', HEAD)
    hide(model, [((0, .81, .86), .09, .03, .05), ((0, .8, .98), .07, .02, .045), ((0, .797, 1.09), .045, .016, .03)],
         lambda along, round_, _: 'maw' if round_ > .5 else 'fur_white', JAW, sides=8, cuts=1)
    model.add(box((.1, .02, .16), (0, .826, .98)), 'maw', HEAD)
    model.add(lathe([(0, .011), (.05, 0)], 5, (.04, .83, 1.085), turn(90)), 'eye_white', HEAD, mirror=True)
    model.add(lathe([(0, .009), (.035, 0)], 5, (.026, .808, 1.07), UPRIGHT), 'eye_white', JAW, mirror=True)
    facing = turn(0, 22, 16)
    for size, at, paint in (((.062, .052, .01), (.073, .961, .982), 'fur_white'), ((.056, .028, .01), (.074, .953, .987), 'tiger_stripe'),
                            ((.028, .02, .01), (.074, .953, .991), 'tiger_eye'), ((.01, .016, .01), (.074, .954, .994), 'eye')):
        model.add(box(size, at, turn=facing), paint, HEAD, mirror=True)
    for y, z, reach in ((.9, .86, .215), (.84, .87, .21), (.79, .87, .165)):             # the ruff
        model.add(loft([((.09, y + .02, z + .02), .06, .07), ((reach, y - .04, z - .05), 0, 0)], 5), 'fur_white', HEAD, 60, mirror=True)
    model.add(ball(.052, (.128, 1.055, .825), (.4, 1), turn(yaw=110)),
              lambda _, normal: 'tiger_pale' if normal.z > .6 else 'tiger_stripe', EAR, 70, mirror=True)


SHADE = {'reach': .3, 'on_ground': True, 'strength': .7}
ASSETS = {'Horse': Asset(horse, SHADE, HORSE.nodes), 'Tiger': Asset(tiger, SHADE, TIGER.nodes)}
