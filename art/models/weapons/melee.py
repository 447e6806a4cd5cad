"""Tools and blades that stand up from the hand, the edge towards +z.

Two hands hold them: the handle reaches from 0.05 m above the grip to 0.16 m below it.
"""
import bmesh

from kit.asset import with_lookalikes
from kit.guns import STANDING, WEAPON, pin, slab
from kit.maths import RIGHT, Vector, turn
from kit.model import Model
from kit.shapes import Detail, box, finish, join_rings, lathe, loft

FOLDER = 'weapons'


# ---------------------------------------------------------------- what they are made of
def tool(reach):
    """An empty model that strikes so many metres above the grip."""
    model = Model()
    model.mount('TagBarrel', (0, reach, .035))
    return model


def turned(model, profile, paint, sides=8):
    """A round upright part: (y, radius) pairs."""
    model.add(lathe(profile, sides, turn=STANDING), paint, smooth=50)


def shaft(model, path, paint, width=.0135, depth=.0165, sides=8):
    """A handle or a bent bar through (z, y) points, each with a factor for its thickness if it swells."""
    rings = [((0, y, z), depth * (swell[0] if swell else 1), width * (swell[0] if swell else 1)) for z, y, *swell in path]
    model.add(loft(rings, sides, RIGHT), paint, smooth=50)


def strip(first, second, thick_first, thick_second):
    """The solid between two lines of (z, y) points, with half its thickness at each.  It thins out where the lines meet."""
    shape = bmesh.new()
    widths = [(Vector(a) - Vector(b)).length for a, b in zip(first, second)]
    rings = []
    for (z1, y1), (z2, y2), width in zip(first, second, widths):
        a, b = (thick * min(1, 3 * width / max(widths)) for thick in (thick_first, thick_second))
        corners = [(a, y1, z1), (b, y2, z2), (-b, y2, z2), (-a, y1, z1)] if width else [(0, y1, z1)]
        rings.append([shape.verts.new(corner) for corner in corners])
    join_rings(shape, rings)
    return finish(shape)


def blade(model, back, edge, paint='forged', honed='honed', thick=(.005, .004), ground=.35):
    """One edge.  back, edge: lines of (z, y) points; thick: half, at the back and where the grinding begins; ground: its share."""
    shoulder = [tuple(Vector(e).lerp(Vector(b), ground)) if b != e else b for b, e in zip(back, edge)]
    model.add(strip(back, shoulder, *thick), paint, smooth=20)
    model.add(strip(shoulder, edge, thick[1], .0003), honed, smooth=20)


def double_blade(model, widths, ground=.6, paint='forged'):
    """Two edges round a darker middle: (y, half width) pairs."""
    for side in (-1, 1):
        blade(model, [(0, y) for y, _ in widths], [(side * width, y) for y, width in widths], paint, thick=(.004, .0065), ground=ground)


def hilt(model, paint, wire):
    """A wrapped grip for two hands."""
    turned(model, [(-.155, .0135), (-.050, .0155), (.055, .0140)], paint)
    if Detail.bevels:
        for y in (-.148, -.052, .044):
            turned(model, [(y - .003, .0150), (y, .0172), (y + .003, .0150)], wire)


# ---------------------------------------------------------------- swords
def short_sword():
    """A broad leaf of a blade between a wooden bowl and a wooden ball."""
    model = tool(.45)
    hilt(model, 'gun_horn', 'brass')
    model.add(lathe([(.052, .016), (.064, .036), (.082, .044), (.086, .042)], 10, turn=STANDING, squash=(.6, 1)),
              'stock_wood_dark', smooth=50)
    turned(model, [(-.200, .006), (-.192, .022), (-.176, .028), (-.160, .022), (-.152, .012)], 'stock_wood_dark', 10)
    double_blade(model, [(.084, .031), (.200, .025), (.360, .034), (.450, .028), (.540, 0)], ground=.85)
    return model


def broadsword():
    """Very wide, with a heavy brass guard bent towards the point and a red stone."""
    model = tool(.65)
    hilt(model, 'gun_oxblood', 'brass')
    slab(model, [(0, .046), (.060, .056), (.100, .078), (.112, .118), (.084, .094), (.040, .088), (0, .112), (-.040, .088), (-.084, .094),
                 (-.112, .118), (-.100, .078), (-.060, .056)], .011, 'brass')
    model.add(box((.027, .020, .020), (0, .078, 0), .005, turn(pitch=45)), 'steel_red')
    model.add(box((.026, .044, .044), (0, -.176, 0), .007, turn(pitch=45)), 'brass')
    double_blade(model, [(.085, .036), (.140, .036), (.160, .052), (.200, .044), (.660, .048), (.780, 0)], ground=.5)
    return model


def long_sword():
    """A slim cross with a wheel for a pommel."""
    model = tool(.80)
    hilt(model, 'hilt_leather', 'forged')
    slab(model, [(0, .052), (.110, .058), (.128, .052), (.128, .080), (.110, .074), (0, .080), (-.110, .074), (-.128, .080), (-.128, .052),
                 (-.110, .058)], .008, 'steel', .002)
    model.add(lathe([(-.013, .014), (-.008, .028), (.008, .028), (.013, .014)], 10, (0, -.178, 0), turn(yaw=90)), 'steel', smooth=30)
    double_blade(model, [(.076, .026), (.520, .021), (.860, .015), (.950, 0)])
    return model


def sabre():
    """Curved back, with a bow over the knuckles."""
    model = tool(.65)
    hilt(model, 'tape', 'gold')
    shaft(model, [(-.052, .078, 1.3), (-.036, .062), (0, .060, 2), (.050, .058, 1.8), (.078, .020), (.080, -.090), (.052, -.152),
                  (0, -.164, 1.6)], 'gold', .009, .004, 6)
    turned(model, [(-.182, .004), (-.174, .016), (-.152, .018)], 'gold')
    blade(model, [(-.015, .062), (-.017, .240), (-.030, .420), (-.060, .590), (-.092, .700), (-.160, .830)],
          [(.017, .062), (.016, .242), (.003, .426), (-.024, .602), (-.054, .718), (-.160, .830)], 'steel', ground=.45)
    return model


def sickle():
    """Old bronze: a straight neck, then a wide hook with its edge outside."""
    model = tool(.50)
    hilt(model, 'glaze_dark', 'gold')
    turned(model, [(.050, .016), (.062, .024), (.074, .012)], 'gold')
    slab(model, [(-.018, -.150), (.018, -.150), (.044, -.182), (.030, -.192), (-.016, -.176)], .013, 'gold')
    slab(model, [(-.012, .060), (.012, .060), (.012, .250), (.030, .278), (.004, .296), (-.012, .262)], .005, 'old_bronze', .002)
    blade(model, [(.002, .292), (.048, .340), (.070, .410), (.062, .490), (.024, .560), (-.030, .600), (-.056, .590)],
          [(.030, .266), (.092, .316), (.128, .406), (.118, .510), (.066, .600), (-.014, .646), (-.070, .640)],
          'old_bronze', 'old_bronze_edge', (.005, .004))
    return model


# ---------------------------------------------------------------- axes and tools
def fire_axe():
    """A red head with a spike behind, on a swung ash handle."""
    model = tool(.55)
    shaft(model, [(-.012, -.215, 1.3), (-.004, -.185), (0, -.150), (0, .060), (.008, .220), (.004, .400), (0, .600, 1.1)], 'wood')
    shaft(model, [(.004, .400, 1.12), (.002, .520, 1.16)], 'steel_red')
    model.add(box((.036, .082, .058), (0, .555, 0), .005), 'steel_red')
    blade(model, [(.026, .516), (.026, .542), (.026, .570), (.026, .594)], [(.128, .468), (.146, .515), (.152, .565), (.148, .612)],
          'steel_red', thick=(.016, .006), ground=.26)
    model.add(loft([((0, .560, -.026), .020, .036), ((0, .556, -.080), .011, .019), ((0, .538, -.150), 0, 0)], 4, (0, 1, 0)), 'steel_red')
    return model


def double_axe():
    """Two crescents and a spike on a dark shaft with iron bands."""
    model = tool(.60)
    turned(model, [(-.200, .0150), (.700, .0160)], 'stock_walnut')
    hilt(model, 'hilt_leather', 'forged')
    turned(model, [(-.225, .008), (-.212, .021), (-.190, .021), (-.184, .015)], 'iron')
    for y in (.30, .42):
        turned(model, [(y, .0185), (y + .022, .0185)], 'iron')
    turned(model, [(.530, .019), (.540, .024), (.660, .024), (.670, .019), (.700, .016), (.780, 0)], 'iron')
    for side in (-1, 1):
        neck = [(side * .018, y) for y in (.560, .580, .600, .620, .640)]
        cheek = [(side * z, y) for z, y in ((.072, .548), (.080, .575), (.082, .600), (.080, .625), (.072, .652))]
        edge = [(side * z, y) for z, y in ((.120, .462), (.166, .525), (.180, .600), (.166, .675), (.120, .738))]
        model.add(strip(neck, cheek, .012, .008), 'iron', smooth=20)
        blade(model, cheek, edge, 'forged', thick=(.008, .005), ground=.3)
    return model


def ice_axe():
    """A bent blue shaft, a toothed pick in front and a small adze behind."""
    model = tool(.42)
    shaft(model, [(0, -.160), (0, .100), (-.014, .240), (-.012, .340), (.012, .440)], 'door_blue', .011, .014)
    shaft(model, [(0, -.165, 1.15), (0, -.150), (0, .060), (0, .072, 1.15)], 'tape', .0135, .016)
    turned(model, [(-.225, 0), (-.190, .009), (-.160, .011)], 'honed', 4)
    teeth = [point for i in range(5) for point in ((.180 - i * .020, .378 + i * .0105), (.174 - i * .020, .392 + i * .0100))]
    slab(model, [(-.016, .462), (.060, .470), (.140, .440), (.206, .372), *teeth, (.050, .436), (-.016, .420)], .0035, 'honed', 0)
    model.add(box((.026, .046, .040), (0, .440, .012), .004), 'orange')
    model.add(box((.020, .070, .006), (0, .446, -.040), .002, turn(pitch=-100), taper=(2.6, .5)), 'steel')
    pin(model, .440, .012, .006, .015, 'steel')
    return model


def crowbar():
    """Six-sided steel in worn yellow paint, with a claw."""
    model = tool(.50)
    shaft(model, [(0, -.180), (0, .440), (-.010, .500), (0, .548), (.034, .572), (.074, .562)], 'saffron', .0125, .0125, 6)
    for x in (-.008, .008):
        model.add(loft([((x * .6, .564, .066), .008, .013), ((x * 1.3, .534, .112), .009, .008), ((x * 1.6, .494, .138), .006, .001)], 4,
                       (0, 1, 0)), 'forged')
    model.add(loft([((0, -.176, 0), .015, .015), ((0, -.220, -.006), .018, .009), ((0, -.268, -.024), .020, .001)], 4), 'forged')
    turned(model, [(-.150, .0145), (.060, .0145)], 'tape')
    return model


def sledgehammer():
    """A block of iron with bright faces on a long straight handle."""
    model = tool(.62)
    shaft(model, [(0, -.220, 1.15), (0, -.170), (0, .500), (0, .676, 1.1)], 'wood')
    shaft(model, [(0, -.160, 1.08), (0, .070, 1.08)], 'tape')
    shaft(model, [(0, .490, 1.2), (0, .590, 1.4)], 'tape_dark')
    model.add(box((.076, .082, .150), (0, .630, 0), .012), 'iron')
    for yaw in (0, 180):
        model.add(lathe([(.070, .038), (.078, .044), (.100, .044), (.110, .034)], 8, (0, .630, 0), turn(yaw=yaw)), 'forged')
    return model


def baseball_bat():
    """Pale wood, a taped handle and two rings of paint."""
    model = tool(.60)

    def add(profile, paint, sides=10):
        model.add(lathe(profile, sides, turn=STANDING), paint, smooth=50)

    add([(-.172, .012), (-.170, .0225), (-.162, .0240), (-.154, .0190), (-.146, .0145)], 'wood')
    add([(-.150, .0145), (.105, .0155)], 'tape')
    add([(.105, .0148), (.180, .0165), (.330, .0245)], 'wood')
    add([(.330, .0252), (.345, .0262)], 'scarf')
    add([(.345, .0252), (.362, .0264)], 'wood')
    add([(.362, .0272), (.370, .0278)], 'scarf')
    add([(.370, .0268), (.470, .0335), (.620, .0350), (.655, .0330), (.672, .0240), (.676, 0)], 'wood', 12)
    if Detail.bevels:
        for i in range(9):          # the tape's turns
            y = -.138 + i * .027
            add([(y, .0140), (y + .002, .0172), (y + .007, .0172), (y + .009, .0140)], 'tape_dark')
    return model


ASSETS = {
    **with_lookalikes('WP_BaseballBat', baseball_bat, WEAPON),
    **with_lookalikes('WP_ShortSword', short_sword, WEAPON),
    **with_lookalikes('WP_BocoSword', broadsword, WEAPON),
    **with_lookalikes('WP_LongSword', long_sword, WEAPON),
    **with_lookalikes('WP_Saber', sabre, WEAPON),
    **with_lookalikes('WP_MummySickle', sickle, WEAPON),
    **with_lookalikes('WP_FireAxe', fire_axe, WEAPON),
    **with_lookalikes('WP_DoubleAxe', double_axe, WEAPON),
    **with_lookalikes('WP_IceAxe', ice_axe, WEAPON),
    **with_lookalikes('WP_Crowbar', crowbar, WEAPON),
    **with_lookalikes('WP_SledgeHammer', sledgehammer, WEAPON),
}
