"""Cat, dog, chicken, lion and penguin: about a metre high, of blocks, with large heads."""
from kit.asset import Asset
from kit.figures.skeleton import ROOT
from kit.figures.toys import ARM, HEAD, LEG, TAIL, Toy
from kit.maths import turn
from kit.model import Model
from kit.shapes import box

FOLDER = 'animals'

BEAST = Toy(head=(0, .5, .18), tail=(0, .48, -.33), arm=(.125, .27, .17), leg=(.125, .27, -.23))
CHICKEN = Toy(head=(0, .6, .1), tail=(0, .52, -.26), arm=(.26, .56, 0), leg=(.11, .24, 0))
PENGUIN = Toy(head=(0, .62, 0), tail=(0, .16, -.2), arm=(.29, .58, 0), leg=(.13, .16, 0))
WHITE = 'toy_white'


def blocks(model, bone, *rows):
    """Each row is (paint, size, middle[, turn]).  What lies off the middle is there on both sides."""
    for paint, size, at, *angles in rows:
        model.add(box(size, at, min(.022, min(size) / 4) if min(size) > .03 else 0, turn(*angles)), paint, bone, mirror=at[0] != 0)


def eyes(model, x, y, z):
    blocks(model, HEAD, ('eye', (.07, .09, .02), (x, y, z)), (WHITE, (.026, .03, .02), (x + .012, y + .022, z + .004)),
           ('toy_pink', (.06, .035, .012), (x + .045, y - .085, z)))


def beast(fur, paws, belly=WHITE):
    """Body, legs, and a head with eyes, whose face is at z = 0.5."""
    model = Model()
    blocks(model, ROOT, (fur, (.42, .34, .68), (0, .39, -.03)), (belly, (.26, .2, .03), (0, .35, .31)))
    for bone, (x, _, z) in ((ARM, BEAST.arm), (LEG, BEAST.leg)):
        blocks(model, bone, (fur, (.14, .25, .14), (x, .19, z)), (paws, (.155, .09, .18), (x, .045, z + .015)))
    blocks(model, HEAD, (fur, (.5, .42, .4), (0, .68, .3)))
    eyes(model, .13, .72, .5)
    return model


def cat():
    model = beast('toy_grey', WHITE)
    blocks(model, ROOT, *(('toy_slate', (.435, .2, .06), (0, .467, z)) for z in (-.26, -.13, 0)))
    blocks(model, HEAD, (WHITE, (.2, .11, .06), (0, .575, .51)), ('toy_pink', (.06, .04, .03), (0, .625, .54)),
           ('toy_slate', (.045, .1, .41), (0, .846, .3)), ('toy_slate', (.04, .06, .41), (.085, .866, .3)),
           ('toy_grey', (.17, .17, .08), (.15, .89, .33), 0, 0, 38), ('toy_pink', (.1, .1, .02), (.15, .9, .368), 0, 0, 38),
           *((WHITE, (.17, .012, .012), (.21, .58 + tilt * .002, .52), 0, 0, tilt) for tilt in (-10, 10)))
    blocks(model, TAIL, ('toy_grey', (.09, .4, .09), (0, .64, -.43), -22), (WHITE, (.1, .12, .1), (0, .86, -.52), -22))
    return model


def dog():
    model = beast('toy_tan', WHITE)
    blocks(model, ROOT, ('toy_brown', (.435, .2, .28), (0, .467, -.13)), ('toy_red', (.45, .37, .07), (0, .39, .1)),
           ('gold', (.08, .08, .03), (0, .41, .335)))
    blocks(model, HEAD, (WHITE, (.24, .15, .16), (0, .575, .55)), ('eye', (.1, .07, .05), (0, .635, .625)),
           (WHITE, (.08, .26, .3), (0, .766, .356)), ('toy_pink', (.08, .09, .035), (0, .485, .6)),
           ('toy_brown', (.08, .34, .2), (.29, .7, .29), 0, 0, 12))
    blocks(model, TAIL, ('toy_tan', (.1, .24, .1), (0, .58, -.42), -32), (WHITE, (.11, .1, .11), (0, .7, -.495), -32))
    return model


def lion():
    model = beast('toy_gold', 'toy_cream', 'toy_cream')
    blocks(model, HEAD, ('toy_mane', (.7, .62, .26), (0, .68, .25)), ('toy_mane', (.56, .56, .2), (0, .68, .24), 0, 0, 45),
           ('toy_brown', (.56, .5, .14), (0, .67, .08)), ('toy_gold', (.12, .12, .06), (.21, .92, .39)),
           ('toy_cream', (.24, .13, .09), (0, .565, .52)), ('toy_brown', (.1, .055, .04), (0, .625, .555)))
    blocks(model, TAIL, ('toy_gold', (.06, .34, .06), (0, .58, -.48), -48), ('toy_mane', (.14, .14, .14), (0, .71, -.62), -48))
    return model


def chicken():
    model = Model()
    blocks(model, ROOT, (WHITE, (.48, .4, .56), (0, .42, -.02)))
    blocks(model, HEAD, (WHITE, (.38, .38, .34), (0, .76, .15)), ('toy_orange', (.13, .08, .15), (0, .72, .37)),
           ('toy_red', (.08, .12, .07), (0, .63, .345)), *(('toy_red', (.07, high, .095), (0, .94 + high / 2, z))
                                                            for high, z in ((.1, .25), (.15, .15), (.1, .05))))
    eyes(model, .11, .81, .32)
    blocks(model, ARM, ('toy_cream', (.07, .26, .36), (.27, .44, -.03)))
    blocks(model, LEG, ('toy_orange', (.055, .24, .055), (.11, .14, 0)), ('toy_orange', (.15, .045, .19), (.11, .023, .04)))
    blocks(model, TAIL, (WHITE, (.3, .24, .1), (0, .62, -.32), -25), ('toy_cream', (.16, .32, .08), (0, .68, -.39), -32))
    return model


def penguin():
    model = Model()
    blocks(model, ROOT, ('toy_navy', (.54, .56, .46), (0, .36, 0)), (WHITE, (.4, .44, .04), (0, .34, .225)),
           ('toy_red', (.57, .09, .5), (0, .62, 0)), ('toy_red', (.12, .24, .04), (0, .5, -.255), 10, 0, 12))
    blocks(model, HEAD, ('toy_navy', (.48, .36, .43), (0, .82, 0)), (WHITE, (.19, .24, .03), (.11, .8, .208)),
           ('toy_orange', (.14, .07, .14), (0, .76, .27)))
    eyes(model, .11, .83, .222)
    blocks(model, ARM, ('toy_navy', (.06, .38, .22), (.305, .39, 0)))
    blocks(model, LEG, ('toy_orange', (.18, .08, .28), (.13, .04, .12)))
    blocks(model, TAIL, ('toy_navy', (.2, .07, .18), (0, .14, -.28), -15))
    return model


SHADE = {'reach': .2, 'strength': .6}
ASSETS = {'AN_Cat': Asset(cat, SHADE, BEAST.nodes), 'AN_Dog': Asset(dog, SHADE, BEAST.nodes), 'AN_Lion': Asset(lion, SHADE, BEAST.nodes),
          'AN_Chicken': Asset(chicken, SHADE, CHICKEN.nodes), 'AN_Penguin': Asset(penguin, SHADE, PENGUIN.nodes)}
