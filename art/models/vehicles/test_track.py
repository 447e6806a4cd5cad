"""What stands beside a test track."""
from kit.asset import Asset
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe

FOLDER = 'props'

UPRIGHT = turn(pitch=-90)


def cone():
    """0.7 m high."""
    model = Model()
    model.add(box((.42, .04, .42), (0, .02, 0), .012), 'gun_black')
    profile = [(height, .165 - height * .19) for height in (.04, .3, .47, .7)]
    model.add(lathe(profile, 10, turn=UPRIGHT), lambda centre, _: 'porcelain' if .3 < centre.y < .47 else 'orange', smooth=50)
    return model


def tyre_stack():
    """Four old tyres, two of them painted; 0.9 m high."""
    model = Model()
    profile = [(0, .3), (.05, .4), (.18, .4), (.23, .3), (.2, .2), (-.05, .2)]
    for i, paint in enumerate(('tyre', 'porcelain', 'tyre', 'apple')):
        model.add(lathe(profile, 10, (.025 * (i % 2), i * .225, .015 * i), UPRIGHT, phase=i * .3, caps=OPEN), paint, smooth=50)
    return model


ASSETS = {
    'Traffic_Cone': Asset(cone, {'reach': .15, 'on_ground': True}),
    'Tyre_Stack': Asset(tyre_stack, {'reach': .3, 'on_ground': True}),
}
