"""The arena's bonuses, large and glowing so that they are told apart across the ring.  The origin is their middle."""
from kit.asset import Asset
from kit.maths import FORWARD, turn
from kit.model import Model
from kit.shapes import lathe, move, plate, prism

FOLDER = 'items'

SHADE = {'reach': .12}


def health():
    """A green cross with a white heart."""
    model = Model()
    for arm, half, depth, paint in ((.36, .13, .09, 'bonus_green'), (.28, .055, .1, 'sight')):
        corner = [(-half, half), (-half, arm), (half, arm)]
        outline = [point for a, b in ((1, 0), (0, -1), (-1, 0), (0, 1)) for point in ((x * a - y * b, x * b + y * a) for x, y in corner)]
        model.add(plate(outline, -depth, depth, bevel=.015 if half > .1 else 0), paint)
    return model


def armour():
    """A blue shield with a chevron."""
    model = Model()
    half = [(0, .4), (.14, .33), (.32, .33), (.32, -.04), (.2, -.28), (0, -.42)]
    outline = half + [(-x, y) for x, y in half[-2:0:-1]]
    model.add(plate(outline, -.05, .05, bevel=.015), 'harness')
    model.add(plate([(x * .84, y * .84) for x, y in outline], -.075, .075, bevel=.012), 'bonus_blue')
    model.add(plate([(0, .17), (.2, 0), (.17, -.12), (0, .03), (-.17, -.12), (-.2, 0)], -.085, .085), 'sight')
    return model


def rocket():
    """Orange and white, on its way up."""
    model = Model()
    rising = turn(pitch=-55)
    body = [(-.4, .07), (-.33, .05), (-.32, .09), (-.1, .12), (.02, .12), (.18, .115), (.34, .07), (.48, 0)]
    nose = rising @ FORWARD

    def paint(middle, _):
        return 'gun' if middle.dot(nose) < -.32 else 'sight' if -.1 < middle.dot(nose) < .18 else 'bonus_orange'

    model.add(lathe(body, 10, turn=rising), paint, smooth=40)
    for roll in (45, 135, 225, 315):
        fin = prism([(-.1, .1), (-.3, .26), (-.44, .26), (-.32, .08)], -.012, .012, turn=turn(roll=roll))
        model.add(move(fin, turn=rising), 'bonus_orange')
    return model


ASSETS = {'Bonus_Health': Asset(health, SHADE), 'Bonus_Armor': Asset(armour, SHADE), 'Bonus_Rocket': Asset(rocket, SHADE)}
