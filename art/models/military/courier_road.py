"""What the courier finds in the mill valley: Tomas' workshop, the fishers' things, and the militia's posts in the snow."""
import random

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, move, prism
from kit.struts import strut
from kit.timber import UPRIGHT
from models.country.nature import bends, levels, sheet
from models.military.relay import valve

FOLDER = 'story'


def boards(model, width, length, paints):
    """A floor at y = 0 that reaches from the origin along +z."""
    rng, count = random.Random(2), round(length / .3)
    for i in range(count):
        place = (rng.uniform(-.04, .04), -.03, (i + .5) * length / count)
        model.add(box((width, .06, length / count - .02), place, .008), rng.choice(paints))


# ---------------------------------------------------------------- the ridge
def lookout():
    """A deck of 4 x 8 m that juts out over a cliff along +z.  Only ropes go round it, so that one can shoot steeply down."""
    model = Model()
    boards(model, 4, 8, ('shingle', 'shingle', 'timber'))
    model.add(box((.22, .3, 8.2), (1.6, -.21, 4), .02), 'timber_dark', mirror=True)
    for z in (4.5, 7.6):
        model.add(strut((1.6, -.3, z), (1.6, -z, 1), .22), 'timber_dark', mirror=True)
        model.add(box((3.8, .2, .2), (0, -.45, z), .02), 'timber_dark')
    posts = [Vector((1.9, 0, z)) for z in (.4, 2.9, 5.4, 7.9)]
    for post in posts:
        model.add(box((.1, 1.3, .1), post + Vector((0, .35, 0)), .012), 'timber', mirror=True)
    for start, end in (*zip(posts, posts[1:]), (posts[-1], Vector((0, -.14, 7.9)))):
        for y in (.45, .9):
            model.add(strut(start + Vector((0, y, 0)), end + Vector((0, y, 0)), .018, 5), 'sack_dark', mirror=True)
    return model


def sledge():
    """2.4 m along z, with a load under canvas."""
    model = Model()
    model.add(prism([(-1.1, 0), (.9, 0), (1.2, .15), (1.3, .55), (1.24, .55), (1.13, .2), (.88, .07), (-1.1, .07)], .42, .48), 'wood_dark',
              mirror=True)
    for z in (-.8, 0, .7):
        model.add(box((.05, .28, .06), (.45, .2, z)), 'wood_dark', mirror=True)
    model.add(box((1.05, .05, 1.9), (0, .36, -.1), .01), 'wood')
    model.add(strut((-.45, .5, 1.26), (.45, .5, 1.26), .05), 'wood')
    model.add(box((.9, .5, 1.1), (0, .63, -.4), .09, taper=(.8, .9)), 'burlap')
    model.add(box((.6, .34, .45), (.05, .55, .5), .015, turn(yaw=12)), 'car')
    for z in (-.7, -.15):
        model.add(box((.92, .52, .04), (0, .63, z), taper=(.8, 1)), 'strap')
    return model


def snowman():
    model = Model()
    for y, radius in ((.35, .5), (1, .36), (1.48, .24)):
        ball = [(y + radius * up, radius * out) for up, out in ((-1, 0), (-.7, .72), (0, 1), (.7, .72), (1, 0))]
        model.add(lathe(ball, 9, turn=UPRIGHT), 'gauze', smooth=60)
    model.add(lathe([(.2, .035), (.42, 0)], 5, (0, 1.48, 0)), 'orange')
    model.add(box((.04, .04, .04), (.08, 1.56, .2)), 'sole', mirror=True)
    for y, z in ((1.15, .31), (1, .35), (.85, .31)):
        model.add(box((.05, .05, .04), (0, y, z)), 'sole')
    model.add(lathe([(1.64, .18), (1.88, .13)], 8, turn=UPRIGHT), 'zinc')
    model.add(lathe([(1.25, .25), (1.34, .21)], 8, turn=UPRIGHT, caps=OPEN), 'teal')
    model.add(strut((.3, 1.08, 0), (.85, 1.4, .05), .03), 'bark', mirror=True)
    return model


# ---------------------------------------------------------------- the brook
def tall_reeds(level):
    """A dense clump 2.2 m high with pale plumes, which tell it from the green reeds that hide nobody."""
    model, rng = Model(), random.Random(5)
    for i in range(22):
        foot = Vector((rng.gauss(0, .3), -.3, rng.gauss(0, .3)))
        lean = turn(yaw=rng.uniform(0, 360)) @ Vector((0, 0, rng.uniform(.1, .35)))
        side, top = turn(yaw=i * 67) @ Vector((.04 if level else .03, 0, 0)), foot + lean + Vector((0, rng.uniform(1.7, 2.3), 0))
        stalk = [foot - side, foot + side, top] if level else [foot - side, foot + side, top + side * .25, top - side * .25]
        model.add(sheet(*stalk), 'olive_light' if i % 3 else 'straw', smooth=180)
        middle, end = top + lean * .2 + Vector((0, .12, 0)), top + lean * .5 + Vector((0, .3, 0))
        plume = [top - side * 1.4, top + side * 1.4, end] if level else [top, middle + side * 1.4, end, middle - side * 1.4]
        model.add(sheet(*plume), 'sack', smooth=180)
        leaf = foot.lerp(top, rng.uniform(.5, .8))
        if not level or i % 2:
            model.add(sheet(leaf, leaf + Vector((0, .12, 0)), leaf + side.normalized() * .45 + Vector((0, .35, 0))), 'olive', smooth=180)
    return model


def eel_traps():
    """Three wicker traps and a net that dries on two poles, 3 m along x."""
    model = Model()
    trap = [(-.55, .04), (-.3, .16), (.3, .25), (.55, .27), (.35, .06)]
    for at, yaw in (((-.7, .24, .7), 70), ((.1, .24, .9), 100), ((-.3, .62, .8), 84)):
        model.add(move(lathe(trap, 8), at, turn(yaw=yaw)), 'wicker')
        for z, radius in ((-.3, .175), (.05, .228), (.5, .285)):
            model.add(move(lathe([(z, radius), (z + .04, radius)], 8, caps=OPEN), at, turn(yaw=yaw)), 'timber_dark')
    model.add(strut((1.5, -.3, 0), (1.45, 1.9, 0), .07, 5), 'bark_grey', mirror=True)
    model.add(strut((-1.6, 1.8, 0), (1.6, 1.8, 0), .05, 5), 'bark_grey')
    for i in range(11):
        x = -1.3 + i * .2
        model.add(strut((x, 1.8, 0), (x + .6, .6, .05), .014, 3), 'sack_dark', mirror=True)
    return model


def workbench():
    """Tomas' bench, 2 m long, left in the middle of a job: a radio set lies open on it.  He sat at +z."""
    model = Model()
    model.add(box((2, .08, .75), (0, .86, 0), .012), 'wood')
    model.add(box((1.8, .04, .6), (0, .25, 0)), 'wood_dark')
    for z in (-.3, .3):
        model.add(box((.08, .82, .08), (.9, .41, z)), 'wood_dark', mirror=True)
    model.add(box((2, .9, .04), (0, 1.35, -.36), .008), 'painted')
    for i, length in enumerate((.34, .28, .22, .3, .38, .2)):
        x = -.8 + i * .17
        model.add(box((.03, length, .015), (x, 1.65 - length / 2, -.33)), 'steel' if i < 3 else 'stock_wood')
        model.add(box((.07 if i < 3 else .12, .05, .025), (x, 1.66, -.33), .006), 'steel' if i < 3 else 'iron')
    model.add(lathe([(0, .13), (0, .18), (.05, .18), (.05, .13), (0, .13)], 10, (.6, 1.5, -.34), caps=OPEN), 'copper')
    model.add(box((.55, .1, .32), (-.55, .95, -.08), .01), 'car')
    for x in (-.72, -.6, -.48):
        valve(model, (x, 1, -.12))
    model.add(box((.16, .14, .2), (.85, .97, .25), .015), 'steel_blue')
    model.add(strut((.75, .97, .4), (.95, .97, .4), .015), 'steel')
    model.add(box((.5, .22, .3), (-.45, .38, 0), .012), 'steel_red')
    model.add(box((.4, .3, .35), (.4, .42, 0), .008, turn(yaw=10)), 'card')
    return model


def note():
    """A hasty sheet, with a spanner on it against the draught."""
    model = Model()
    model.add(box((.24, .004, .32)), 'sight')
    for i, length in enumerate((.17, .19, .12, .18, .05)):
        model.add(box((length, .002, .008), (.1 - length / 2, .003, -.1 + i * .04), turn=turn(yaw=i * 2 - 4)), 'ink')
    model.add(box((.22, .008, .022), (0, .008, .12), turn=turn(yaw=15)), 'steel')
    model.add(lathe([(.003, .026), (.013, .026)], 6, (.11, 0, .09), UPRIGHT), 'steel')
    return model


SHADE = {'reach': .4, 'on_ground': True}
ASSETS = {
    **with_levels('Cliff_Lookout', lookout, {'reach': .2}), **with_levels('Sledge', sledge, SHADE, .3),
    'Snowman': Asset(snowman, SHADE, repaint={'gauze': 'F4F6FA'}),
    **with_levels('Eel_Traps', eel_traps, SHADE, .6), **with_levels('Tomas_Bench', workbench, SHADE, .3),
    **levels('Tall_Reeds', tall_reeds, 2, {'reach': .2}, two_sided=True, sway=bends(2.2, .1)),
    'Tomas_Note': Asset(note, {'reach': .02}),
}
