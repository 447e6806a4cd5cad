"""Parts that guns share.  The grip of the right hand is the origin, the barrel points along +z, the top along +y."""
from kit.maths import UP, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, lathe, loft, pad, prism

WEAPON = {'reach': .10}         # how far surfaces darken each other
HALF_DOT = .0017                # white dots on the sights lie on the line of sight
RIFLE_LINE, SMG_LINE, PISTOL_LINE = .152, .130, .079        # the lines of sight above the grip
STANDING = turn(pitch=-90)      # what is turned about z stands up


def pistol_grip(model, paint, trigger_paint='gun_light'):
    """What the right hand holds: grip, trigger and its guard, at the same place on every gun."""
    rings = [((0, .035, -.002), .0155, .020), ((0, .008, -.010), .0150, .019), ((0, -.030, -.022), .0165, .021),
             ((0, -.066, -.036), .0175, .023), ((0, -.074, -.039), .0145, .019)]
    model.add(loft(rings, 8, squareness=2.8), paint, smooth=50)
    guard = [(.004, .024), (.004, -.012), (.012, -.02), (.05, -.02), (.058, -.008), (.058, .036), (.052, .036),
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


def ring_sight(model, line, z):
    """A post in a ring."""
    model.add(box((.012, .012, .016), (0, line - .021, z), .002), 'gun_dark')
    ring = [(z - .005, .0135), (z - .005, .0165), (z + .005, .0165), (z + .005, .0135), (z - .005, .0135)]
    model.add(lathe(ring, 12, (0, line, 0), caps=OPEN), 'gun_dark', smooth=40)
    post_sight(model, line - .015, line, z, ears=0)


def frame_sight(model, foot, line, z, paint='gun', dot='red_dot', sides=0):
    """A window with a glowing dot in its middle: square, or a ring of so many sides."""
    model.add(box((.026, line - .018 - foot, .040), (0, (foot + line - .018) / 2, z), .002), 'gun_dark')
    if sides:
        ring = [(z - .016, .0175), (z - .016, .0215), (z + .016, .0215), (z + .016, .0175), (z - .016, .0175)]
        model.add(lathe(ring, sides, (0, line, 0), caps=OPEN), paint, smooth=40 if sides > 8 else 1)
    else:
        model.add(box((.004, .036, .022), (.021, line - .002, z), .001), paint, mirror=True)
        for y in (-.019, .016):
            model.add(box((.046, .004, .022), (0, line + y, z), .001), paint)
    model.add(box((.0036, .0036, .001), (0, line, z + .010), turn=turn(roll=45)), dot)


def scope(model, foot, start, end, radius, bell, paint='gun_black', lens='lens', line=RIFLE_LINE):
    """A telescope on two feet.  radius: of its tube; bell: of its front."""
    length, eye = end - start, radius * 1.3
    tube(model, [(start, eye * .85), (start + .004, eye), (start + .038, eye), (start + .050, radius), (end - .080, radius),
                 (end - .052, bell), (end - .004, bell), (end, bell * .9)], line, paint, 12, smooth=40)
    model.add(lathe([(start - .0015, 0), (start - .001, eye * .76)], 12, (0, line, 0)), lens)
    model.add(lathe([(end + .001, bell * .82), (end + .0015, 0)], 12, (0, line, 0)), lens)
    for z in (start + length * .28, start + length * .62):
        model.add(box((.016, line - foot, .016), (0, (foot + line) / 2 - .004, z), .002), 'gun_dark')
        tube(model, [(z - .008, radius + .003), (z + .008, radius + .003)], line, 'gun_light', 10)
    middle = start + length * .45
    model.add(lathe([(0, .009), (.015, .009), (.018, .007), (.018, 0)], 8, (0, line + radius * .8, middle), STANDING), 'gun')
    knob(model, (radius * .8, line, middle), .008, .016, 1, 'gun')


def long_gun(muzzle_at, magazine_at=(0, .02, .087), port=(.026, .085, .06)):
    """A model that has its magazine's part and the mounts, and no shapes yet.  muzzle_at: (y, z).  port: where casings come out."""
    model = Model()
    model.part('Clip', magazine_at)
    model.mount('TagBarrel', (0, *muzzle_at))
    if port:
        model.mount('TagEjectCasing', port)
    model.mount('tag_scope', (0, RIFLE_LINE, .03))
    return model


def slab(model, outline, half_width, paint, bevel=.003, part=''):
    """A side view of (z, y) points, as thick to the left as to the right."""
    model.add(prism(outline, -half_width, half_width, bevel), paint, part=part)


def slots(model, places, y, size, half_width, paint='hole', slant=0):
    """A row of vents or ribs that shows on both sides.  places: z of each; size: height and length."""
    if Detail.bevels:
        for z in places:
            model.add(box((half_width * 2 + .0012, *size), (0, y, z), turn=turn(slant)), paint)


def port(model, half_width, y=.085, z=.055):
    """Where casings come out, with the bolt behind it."""
    model.add(box((.003, .016, .056), (half_width, y, z), .001), 'hole')
    model.add(box((.004, .010, .034), (half_width + .001, y, z + .006), .001), 'steel')


def box_magazine(model, depth, length, paint, sole, curve=0, half_width=.0125, z=.092):
    """depth: how far it hangs below the grip; length: from back to front; curve: how far its foot is swept forward."""
    spine = [(z + curve * share ** 2, .03 - (depth + .03) * share, curve * share / (depth + .03)) for share in (0, .35, .7, 1)]
    back = [(along - length / 2, y - length * lean) for along, y, lean in spine]
    front = [(along + length / 2, y + length * lean) for along, y, lean in spine]
    slab(model, back + front[::-1] if curve else [back[0], back[-1], front[-1], front[0]], half_width, paint, part='Clip')
    (z1, y1), (z2, y2) = back[-1], front[-1]
    slab(model, [(z1 - .003, y1 + .004), (z1 - .002, y1 - .008), (z2 + .004, y2 - .008), (z2 + .002, y2 + .004)], half_width + .003, sole,
         .002, 'Clip')


def bipod(model, y, start, end, paint='gun_dark'):
    """Folded forward under the barrel."""
    model.add(box((.036, .024, .022), (0, y + .006, start), .003), paint)
    model.add(loft([((.014, y, start), .005, .005), ((.022, y - .012, end), .004, .004)], 6, UP), paint, mirror=True)
    model.add(box((.012, .018, .012), (.022, y - .013, end), .002), 'gun_black', mirror=True)
