"""Treasure: about half a metre each, so that it is seen across a hall.  All of it stands on its origin."""
import math

from kit.asset import Asset
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, loft, move

FOLDER = 'items'


def turned(profile, sides=12, at=(0, 0, 0), **options):
    """(height, radius) pairs round the upright axis."""
    return lathe(profile, sides, at, turn(pitch=-90), **options)


def gems(model, count, radius, height, size=.022):
    for i in range(count):
        gem = lathe([(radius - size / 2, size), (radius + size / 3, size * .8), (radius + size * .8, 0)], 5)
        model.add(move(gem, (0, height, 0), turn(yaw=i * 360 / count)), ('sign_star', 'tomb_teal')[i % 2], smooth=1)


def candle(model, at):
    model.add(turned([(0, .012), (.015, .042), (.022, .02), (.05, .026)], 8, at), 'tomb_gold')
    model.add(turned([(.05, .016), (.15, .015), (.16, 0)], 6, at), 'cotton')


def candlestick():
    model = Model()
    model.add(turned([(0, .11), (.02, .11), (.04, .05), (.09, .018), (.14, .042), (.18, .016), (.28, .026), (.4, .012)]), 'tomb_gold',
              smooth=50)
    model.add(loft([((x, y, 0), .012, .012) for x, y in ((0, .27), (.06, .23), (.13, .24), (.16, .33))], 6), 'tomb_gold_dark', mirror=True)
    for x, y in ((-.16, .32), (0, .39), (.16, .32)):
        candle(model, (x, y, 0))
    gems(model, 4, .04, .14, .014)
    return model


def chandelier():
    model = Model()
    model.add(turned([(.1, .25), (.1, .275), (.16, .275), (.16, .25), (.1, .25)], 12, caps=OPEN), 'tomb_gold')
    model.add(turned([(0, 0), (.06, .055), (.12, .02), (.3, .016), (.36, .045), (.42, .016), (.5, .05), (.56, 0)], 8), 'tomb_gold',
              smooth=50)
    for i in range(6):
        arm = loft([((0, y, z), .01, .01) for y, z in ((.5, .03), (.36, .09), (.22, .16), (.15, .26))], 4, (1, 0, 0))
        model.add(move(arm, turn=turn(yaw=i * 60)), 'tomb_gold_dark')
        candle(model, (.262 * math.sin(math.radians(i * 60 + 30)), .16, .262 * math.cos(math.radians(i * 60 + 30))))
    gems(model, 6, .268, .13)
    return model


def cup():
    model = Model()
    model.add(turned([(0, .105), (.02, .1), (.05, .03), (.1, .02), (.125, .045), (.15, .02), (.2, .035), (.25, .105), (.34, .13),
                      (.41, .135),
                      (.41, .12), (.3, .1), (.26, 0)], 14), 'tomb_gold', smooth=45)
    handle = [(.12, .37), (.19, .39), (.215, .33), (.17, .26), (.08, .23)]
    model.add(loft([((x, y, 0), .012, .012) for x, y in handle], 6), 'tomb_gold_dark', smooth=60, mirror=True)
    gems(model, 6, .126, .34)
    return model


def plate():
    """On its edge, with a sun of blue stone on both faces."""
    model, middle = Model(), (0, .25, 0)
    model.add(lathe([(-.008, .16), (-.02, .19), (-.02, .25), (.02, .25), (.02, .19), (.008, .16)], 18, middle), 'tomb_gold')
    model.add(lathe([(-.028, 0), (-.016, .06), (.016, .06), (.028, 0)], 10, middle), 'tomb_blue')
    for i in range(12):
        for size, out, paint in (((.024, .07, .024), .11, 'tomb_gold_dark'), ((.03, .03, .048), .22, ('tomb_red', 'tomb_teal')[i % 2])):
            model.add(move(box(size, (0, out, 0)), middle, turn(roll=i * 30)), paint)
    return model


def bars():
    model = Model()
    for x, y in ((-.08, .045), (.08, .045), (0, .135)):
        model.add(box((.15, .09, .38), (x, y, 0), .008, taper=(.75, .9)), 'tomb_gold')
    model.add(turned([(.17, .035), (.183, .035)], 8), 'tomb_gold_dark')
    return model


SHADE = {'reach': .12}
ASSETS = {'Gold_Candlestick': Asset(candlestick, SHADE), 'Gold_Chandeliar': Asset(chandelier, SHADE), 'Gold_Cup': Asset(cup, SHADE),
          'Gold_Plate': Asset(plate, SHADE), 'Gold_Bar': Asset(bars, SHADE)}
