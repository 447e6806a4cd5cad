"""Parts that guns share.  The grip of the right hand is the origin, the barrel points along +z, the top along +y."""
from kit.maths import UP, turn
from kit.shapes import Detail, box, lathe, loft, pad, prism

WEAPON = {'reach': .10}         # how far surfaces darken each other
HALF_DOT = .0017                # white dots on the sights lie on the line of sight


def pistol_grip(model, paint, trigger_paint='gun_light'):
    """What the right hand holds: grip, trigger and its guard, at the same place on every gun."""
    rings = [((0, .035, -.002), .0155, .020), ((0, .008, -.010), .0150, .019), ((0, -.030, -.022), .0165, .021),
             ((0, -.066, -.036), .0175, .023), ((0, -.074, -.039), .0145, .019)]
    model.add(loft(rings, 8, squareness=2.8), paint, smooth=50)
    guard = [(.004, .024), (.004, -.012), (.012, -.02), (.05, -.02), (.058, -.008), (.058, .006), (.052, .006),
             (.052, -.006), (.047, -.014), (.014, -.014), (.010, -.009), (.010, .024)]
    model.add(prism(guard, -.006, .006), 'gun_dark')
    trigger = [(.026, .024), (.024, .004), (.031, -.008), (.034, -.007), (.030, .005), (.034, .024)]
    model.add(prism(trigger, -.0035, .0035), trigger_paint)


def tube(model, rings, y, paint, sides=8, x=0, smooth=35, squash=(1, 1), part=''):
    """A round part along the barrel: (z, radius) pairs."""
    model.add(lathe(rings, sides, (x, y, 0), squash=squash), paint, smooth=smooth, part=part)


def muzzle(model, rings, y, paint):
    """A tube whose last ring leads back into a dark hole."""
    (end, radius), depth = rings[-1], .012
    tube(model, [*rings, (end, radius * .55), (end - depth, radius * .5)], y, paint)
    model.add(lathe([(end - depth, 0), (end - depth + .001, radius * .54)], 8, (0, y, 0)), 'hole')


def pin(model, y, z, radius, half_width, paint='gun_dark', sides=6):
    """A pin or screw across the gun, seen on both sides."""
    if Detail.bevels:
        ends = [(-half_width, 0), (-half_width, radius), (half_width, radius), (half_width, 0)]
        model.add(lathe(ends, sides, (0, y, z), turn(yaw=90)), paint)


def knob(model, at, radius, length, side, paint='gun_light', sides=8):
    """A round button that stands out to one side: 1 right, -1 left."""
    model.add(lathe([(0, radius), (length * .8, radius), (length, radius * .8), (length, 0)], sides, at,
                    turn(yaw=90 * side)), paint)


def rail(model, start, end, top, width=.022, step=.032):
    """A rail on top of a gun, with teeth."""
    foot = top - .011
    model.add(prism([(start, foot), (start, top - .002), (end, top - .002), (end, foot)], -width / 2, width / 2, .002),
              'gun_dark')
    if Detail.bevels:
        for i in range(int((end - start) / step)):
            model.add(pad((width + .002, .005, .011), (0, top, start + (i + .5) * step), 0, hidden=-UP), 'gun_dark')


def notch_sight(model, foot, line, z, width=.030, gap=.008, length=.014, paint='gun_dark'):
    """Rear sight: a plate with a notch; `line` is the height of the line of sight."""
    top = line + HALF_DOT
    model.add(box((width, top - .006 - foot, length), (0, (foot + top - .006) / 2, z), .0015), paint)
    ear = (width - gap) / 2
    for side in (-1, 1):
        model.add(box((ear, .008, length), (side * (gap + ear) / 2, top - .003, z), .0012), paint)
        model.add(box((.0026, .0026, .0008), (side * (gap + ear) / 2, line, z - length / 2)), 'sight')


def open_sight(model, foot, line, z, half_width=.0135):
    """Rear sight on two thin legs, which hides little; `line` is the height of the line of sight."""
    top = line + HALF_DOT
    height = top + .003 - foot
    for side in (-1, 1):
        model.add(box((.0035, height, .012), (side * half_width, foot + height / 2, z), .0008), 'gun_dark')
        ear = (half_width - .0045, .0060, .006)
        model.add(box(ear, (side * (half_width + .0045) / 2, top - .0035, z), .0008), 'gun')
    model.add(box((half_width * 2, .0045, .012), (0, top - .0085, z), .0008), 'gun')


def post_sight(model, foot, line, z, paint='gun', ears=.013):
    """Front sight: a post between two ears that lean outwards; `line` is the height of the line of sight."""
    top = line + HALF_DOT
    model.add(box((.0035, top - foot, .005), (0, (foot + top) / 2, z)), 'gun_dark')
    model.add(box((2 * HALF_DOT, 2 * HALF_DOT, .0052), (0, line, z)), 'sight')
    if ears:
        for side in (-1, 1):
            ear = box((.0035, top - foot + .010, .016), (side * ears, (foot + top) / 2 + .003, z), .001,
                      turn(roll=-8 * side))
            model.add(ear, paint)
