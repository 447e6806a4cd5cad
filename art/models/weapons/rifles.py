"""Rifles.  They share the left hand's hold, 0.265 m before the grip, and the line of sight, 0.152 m above it."""
from kit.asset import with_lookalikes
from kit.guns import WEAPON, knob, muzzle, open_sight, pin, pistol_grip, post_sight, rail, tube
from kit.maths import UP, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, lathe, loft, pad, prism

FOLDER = 'weapons'


# ---------------------------------------------------------------- the service rifle


def assault_rifle():
    """Sand-coloured, with a frame to aim through."""
    model = Model()
    model.part('Clip', (0, .02, .087))
    for add_part in (receiver, handguard, barrel, magazine, stock, red_dot_sight):
        add_part(model)
    pistol_grip(model, 'polymer_dark')
    if Detail.bevels:
        small_parts(model)
    model.mount('TagBarrel', (0, .083, .60))
    model.mount('TagEjectCasing', (.026, .083, .06))
    model.mount('tag_scope', (0, .152, .03))
    return model


def receiver(model):
    upper = [(-.085, .045), (-.085, .098), (-.07, .108), (.15, .108), (.16, .098), (.16, .060), (.15, .045)]
    lower = [(-.080, .048), (-.062, .022), (.045, .022), (.056, .004), (.118, .004), (.126, .050)]
    model.add(prism(upper, -.021, .021, .0035), 'gun')
    model.add(prism(lower, -.018, .018, .0035), 'gun_light')

    # ejection port with the bolt behind it, and the deflector
    model.add(box((.003, .018, .055), (.0215, .083, .055), .001), 'hole')
    model.add(box((.006, .010, .030), (.0225, .083, .062), .0015), 'gun_light')
    model.add(prism([(-.02, .1), (-.004, .1), (-.012, .088)], .021, .027, .001), 'gun_dark')

    rail = [(-.075, .106), (-.075, .117), (.395, .117), (.395, .106)]
    model.add(prism(rail, -.011, .011, .002), 'gun_dark')
    if Detail.bevels:
        for i in range(7):
            model.add(pad((.024, .005, .011), (0, .1185, .176 + i * .032), 0, hidden=-UP), 'gun_dark')


def handguard(model):
    """Eight-sided, with three slots."""
    profile = [(.158, .028), (.166, .031), (.385, .0285), (.393, .025)]
    model.add(lathe(profile, 8, (0, .083, 0), squash=(.86, 1)), 'polymer')
    for z in (.20, .255, .31):
        width = .0535 - (z - .2) * .02
        slot = box((width, .011, .034), (0, .083, z + .005), .003,
                   bevel_where=lambda edge: abs(edge.verts[0].co.x - edge.verts[1].co.x) > .01)
        model.add(slot, 'hole')


def barrel(model):
    """Barrel, gas block with the front sight, muzzle brake."""
    model.add(lathe([(.36, .0105), (.55, .0095)], 8, (0, .083, 0)), 'gun_dark')
    sight = [(.425, .070), (.425, .100), (.437, .132), (.447, .132), (.455, .100), (.455, .070)]
    model.add(prism(sight, -.0125, .0125, .002), 'gun')
    brake = [(.525, .011), (.53, .0155), (.555, .0155), (.56, .0125), (.567, .0125), (.572, .0155), (.592, .0155),
             (.597, .012), (.597, .007), (.585, .006)]
    model.add(lathe(brake, 8, (0, .083, 0)), 'gun_light')


def magazine(model):
    """Curved forward, with a floor plate and two ribs."""
    outline = [(.058, .02), (.058, -.035), (.068, -.09), (.086, -.142), (.140, -.124), (.125, -.080), (.116, -.030),
               (.116, .02)]
    model.add(prism(outline, -.0125, .0125, .0028), 'gun_dark', part='Clip')
    floor_plate = [(.083, -.138), (.088, -.152), (.145, -.133), (.143, -.119)]
    model.add(prism(floor_plate, -.0155, .0155, .002), 'polymer_dark', part='Clip')
    for y, z, pitch in ((-.045, .0907, -12), (-.075, .0991, -16.8)):
        model.add(box((.028, .006, .04), (0, y, z), .0015, turn(pitch)), 'gun', part='Clip')


def stock(model):
    model.add(lathe([(-.205, .0135), (-.08, .0135)], 8, (0, .076, 0)), 'gun_dark')
    body = [(-.135, .096), (-.125, .086), (-.128, .060), (-.150, .052), (-.212, -.012), (-.262, -.018), (-.268, -.010),
            (-.268, .092), (-.262, .100), (-.150, .102)]
    model.add(prism(body, -.0165, .0165, .0045), 'polymer')
    butt_plate = [(-.262, -.022), (-.262, .098), (-.278, .092), (-.281, -.014)]
    model.add(prism(butt_plate, -.0175, .0175, .004), 'gun_dark')
    inlay = [(-.235, .014), (-.235, .046), (-.180, .046), (-.205, .014)]
    model.add(prism(inlay, -.0172, .0172), 'polymer_dark')


def red_dot_sight(model):
    """A frame to look through, with the dot at its front."""
    model.add(box((.034, .012, .062), (0, .123, .035), .0025), 'gun_dark')
    side = [(.004, .128), (.000, .136), (.006, .174), (.060, .174), (.066, .166), (.066, .128)]
    model.add(prism(side, -.0205, -.0160, .0015), 'gun')
    model.add(prism(side, .0160, .0205, .0015), 'gun')
    model.add(box((.041, .005, .058), (0, .1745, .033), .0018), 'gun')
    model.add(box((.0032, .0032, .001), (0, .152, .058), turn=turn(roll=45)), 'red_dot')
    knob = [(.0205, .0), (.0205, .007), (.027, .006), (.027, 0)]
    model.add(lathe(knob, 8, (0, .142, .02), turn(yaw=90)), 'gun_light')


def small_parts(model):
    """What the player has before his eyes all the time: pins, selector with its marks, levers, cocking handle."""
    for z, y in ((.106, .036), (.020, .058), (-.050, .052)):
        pin(model, y, z, .0042, .0195)
    selector = [(-.030, .062), (-.006, .066), (-.004, .071), (-.030, .070)]
    for side in (-1, 1):
        model.add(prism(selector, side * .0205, side * .0245, .0008), 'gun_light')
        model.add(box((.003, .006, .17), (side * .0212, .0925, .035), .001), 'gun_light')
        model.add(box((.0016, .0035, .0035), (side * .0212, .0760, -.004)), 'red_dot')
        model.add(box((.0016, .0035, .0035), (side * .0212, .0760, -.028)), 'sight')
        model.add(box((.0020, .0260, .0030), (side * .0210, .0640, .128)), 'gun_dark')
        model.add(box((.0020, .0260, .0030), (side * .0210, .0640, .136)), 'gun_dark')
    release = [(.052, .060), (.052, .080), (.060, .084), (.068, .080), (.064, .068), (.072, .056), (.062, .052)]
    model.add(prism(release, -.0245, -.0205, .0010), 'gun_light')

    # cocking handle behind the rail, nut of the stock, loop for a sling
    model.add(box((.0440, .0075, .013), (0, .1005, -.088), .002), 'gun_dark')
    model.add(box((.0160, .0075, .020), (-.0190, .1005, -.092), .002), 'gun_light')
    tube(model, [(-.106, .0165), (-.104, .0185), (-.094, .0185), (-.092, .0165)], .076, 'gun_light', 10)
    loop = [(-.098, .0060), (-.098, .0085), (-.094, .0085), (-.094, .0060), (-.098, .0060)]
    model.add(lathe(loop, 8, (-.0235, .066, 0), caps=OPEN), 'gun_dark')


# ---------------------------------------------------------------- the short assault rifle
def short_rifle():
    """Stamped steel, orange wood, a strongly curved magazine and a frame for a stock."""
    model = Model()
    model.part('Clip', (0, .02, .087))
    body = [(-.088, .040), (-.088, .092), (-.078, .098), (.150, .098), (.158, .090), (.158, .050), (.128, .036),
            (.050, .034), (.020, .024), (-.060, .024)]
    model.add(prism(body, -.0185, .0185, .003), 'gun')
    cover = [((0, .094, -.090), .014, .010), ((0, .094, -.082), .0180, .0225), ((0, .094, .100), .0180, .0225),
             ((0, .094, .106), .0165, .020)]
    model.add(loft(cover, 8, UP, 2.6), 'gun_dark', smooth=50)
    for z in (-.055, -.025, .005):
        model.add(loft([((0, .094, z - .005), .0192, .0238), ((0, .094, z + .005), .0192, .0238)], 8, UP, 2.6), 'gun',
                  smooth=50)
    pistol_grip(model, 'stock_wood_dark')

    # ejection port with the bolt, its handle, the long safety lever
    model.add(box((.003, .016, .070), (.0180, .090, .045), .001), 'hole')
    model.add(box((.004, .011, .045), (.0190, .090, .055), .0015), 'steel')
    model.add(loft([((.018, .092, .078), .005, .005), ((.036, .094, .080), .0045, .0045)], 6, UP), 'steel')
    lever = [(-.045, .070), (-.040, .078), (.035, .060), (.062, .062), (.062, .056), (.035, .052)]
    model.add(prism(lever, .0180, .0215, .0008), 'gun_light')

    # wood round the gas tube and below the barrel, held by steel bands
    tube(model, [(.160, .027), (.168, .0305), (.235, .0290), (.300, .0300), (.310, .027)], .080, 'stock_wood', 10,
         squash=(.88, 1), smooth=40)
    for z in (.158, .308):
        tube(model, [(z - .005, .0315), (z + .007, .0315)], .081, 'gun_dark', 10, squash=(.88, 1.05))
    tube(model, [(.175, .0160), (.300, .0160)], .1035, 'stock_wood_dark', 8)
    tube(model, [(.300, .0110), (.372, .0110)], .1035, 'gun', 8)

    # barrel, gas block with the front sight, cone on the muzzle
    tube(model, [(.300, .0095), (.440, .0095)], .083, 'gun_dark')
    block = [(.345, .070), (.345, .104), (.356, .130), (.378, .130), (.390, .100), (.390, .070)]
    model.add(prism(block, -.0125, .0125, .002), 'gun')
    post_sight(model, .125, .152, .367, 'gun_dark')
    muzzle(model, [(.405, .0125), (.412, .0175), (.455, .0175), (.462, .0150), (.500, .0205)], .083, 'gun_light')
    open_sight(model, .112, .152, .020)

    curved_magazine(model)
    frame_stock(model)
    pin(model, .048, .030, .0045, .0198)
    pin(model, .044, -.040, .0045, .0198)
    model.mount('TagBarrel', (0, .083, .505))
    model.mount('TagEjectCasing', (.024, .092, .045))
    model.mount('tag_scope', (0, .152, .03))
    return model


def curved_magazine(model):
    """Steep curve, ribs along its sides."""
    front = [(.124, .045), (.125, -.020), (.131, -.060), (.142, -.098), (.160, -.134)]
    back = [(.064, .045), (.065, -.028), (.072, -.076), (.086, -.120), (.106, -.158)]
    model.add(prism(front + back[::-1], -.0125, .0125, .003), 'bakelite', part='Clip')
    rib = [(.7 * z + .3 * z2, .7 * y + .3 * y2) for (z, y), (z2, y2) in zip(front, back)]
    groove = [(.3 * z + .7 * z2, .3 * y + .7 * y2) for (z, y), (z2, y2) in zip(front, back)]
    model.add(prism(rib[1:] + groove[:0:-1], -.0140, .0140, .0015), 'bakelite', part='Clip')
    sole = [(.103, -.154), (.106, -.163), (.164, -.138), (.161, -.129)]
    model.add(prism(sole, -.0145, .0145, .0015), 'gun_dark', part='Clip')


def frame_stock(model):
    """Two struts and a butt plate of bent steel."""
    upper = [(-.085, .088), (-.085, .078), (-.285, .066), (-.285, .076)]
    lower = [(-.085, .050), (-.085, .040), (-.290, -.028), (-.288, -.016)]
    for outline in (upper, lower):
        model.add(prism(outline, -.0085, .0085, .002), 'gun_dark')
    butt = [(-.280, .082), (-.292, .084), (-.300, .070), (-.302, -.030), (-.294, -.036), (-.284, -.030)]
    model.add(prism(butt, -.0140, .0140, .003), 'gun')
    model.add(box((.024, .054, .014), (0, .064, -.090), .003), 'gun')


# ---------------------------------------------------------------- the scoped rifle
def sniper_rifle():
    """Long heavy barrel, olive stock with a thumb hole, bolt, and a large scope."""
    model = Model()
    model.part('Clip', (0, .02, .087))
    fore_end = [((0, .074, .060), .0215, .026), ((0, .073, .150), .0230, .026), ((0, .073, .330), .0225, .0250),
                ((0, .075, .405), .0200, .0215), ((0, .078, .420), .0150, .015)]
    model.add(loft(fore_end, 10, UP, 3.2), 'gun_olive', smooth=45)
    body = [(-.095, .086), (.075, .096), (.150, .094), (.150, .050), (.128, .022), (.050, .022), (.010, .030),
            (-.030, .034), (-.095, .050)]
    model.add(prism(body, -.0215, .0215, .005), 'gun_olive')
    butt = [(-.080, .086), (-.130, .094), (-.330, .094), (-.330, -.022), (-.290, -.022), (-.215, .006), (-.165, .004),
            (-.150, .012), (-.158, .034), (-.130, .050), (-.080, .052)]
    model.add(prism(butt, -.0195, .0195, .005), 'gun_olive')
    cheek = [(-.150, .092), (-.156, .110), (-.168, .116), (-.275, .116), (-.286, .108), (-.286, .092)]
    model.add(prism(cheek, -.0185, .0185, .005), 'gun_olive_dark')
    model.add(prism([(-.328, .096), (-.328, -.024), (-.348, -.020), (-.352, .030), (-.348, .090)], -.0200, .0200, .004),
              'gun_black')
    pistol_grip(model, 'gun_olive_dark')

    # action with the bolt, its handle turned down on the right
    tube(model, [(-.100, .0135), (-.092, .0165), (.150, .0165), (.165, .0150)], .1005, 'gun_dark')
    tube(model, [(-.128, .0100), (-.122, .0125), (-.098, .0125)], .1005, 'steel')
    model.add(box((.004, .013, .062), (.0150, .1045, .045), .001), 'hole')
    model.add(box((.005, .009, .058), (.0140, .1045, .045), .001), 'steel')
    handle = [((.012, .100, -.055), .0055, .0055), ((.034, .094, -.058), .0045, .0045),
              ((.050, .076, -.064), .0045, .0045)]
    model.add(loft(handle, 6, UP), 'steel', smooth=50)
    model.add(lathe([(-.009, .004), (-.006, .0085), (.002, .0105), (.008, .0080), (.011, 0)], 8, (.054, .070, -.066),
                    turn(pitch=52, yaw=90)), 'gun_dark', smooth=60)

    muzzle(model, [(.150, .0155), (.300, .0135), (.700, .0115), (.704, .0165), (.728, .0165), (.731, .0130),
                   (.739, .0130), (.742, .0165), (.766, .0165), (.770, .0145)], .1005, 'gun')
    large_scope(model)
    short_magazine(model)
    if Detail.bevels:
        for side in (-1, 1):
            for z in (.19, .245, .30):
                model.add(box((.002, .008, .030), (side * .0226, .076, z), .0009), 'gun_olive_dark')
        pin(model, .066, -.020, .0045, .0222)
        pin(model, .066, .105, .0045, .0222)
    model.mount('TagBarrel', (0, .1005, .775))
    model.mount('TagEjectCasing', (.024, .106, .045))
    model.mount('tag_scope', (0, .152, .03))
    return model


def large_scope(model):
    """The line of sight runs through its middle."""
    line = .152
    tube(model, [(-.092, .0175), (-.088, .0205), (-.050, .0205), (-.036, .0150), (.140, .0150), (.172, .0260),
                 (.228, .0270), (.232, .0245)], line, 'gun_black', 12, smooth=40)
    for z, radius in ((-.050, .0215), (.145, .0165)):
        tube(model, [(z - .002, radius), (z + .003, radius)], line, 'gun_light', 12)
    model.add(lathe([(-.0935, 0), (-.0930, .0155)], 12, (0, line, 0)), 'lens')
    model.add(lathe([(.2330, .0225), (.2335, 0)], 12, (0, line, 0)), 'lens')
    for z in (.000, .105):
        model.add(box((.020, .030, .020), (0, .128, z), .003), 'gun_dark')
        tube(model, [(z - .009, .0180), (z + .009, .0180)], line, 'gun_dark', 10)
    model.add(lathe([(0, .0110), (.018, .0110), (.021, .0090), (.021, 0)], 8, (0, line + .012, .052),
                    turn(pitch=-90)), 'gun')
    knob(model, (.012, line, .052), .0100, .019, 1, 'gun')


def short_magazine(model):
    """For five rounds."""
    outline = [(.066, .03), (.066, -.062), (.122, -.054), (.122, .03)]
    model.add(prism(outline, -.0120, .0120, .003), 'gun_dark', part='Clip')
    sole = [(.063, -.058), (.064, -.070), (.126, -.061), (.125, -.050)]
    model.add(prism(sole, -.0145, .0145, .002), 'gun_olive_dark', part='Clip')


ASSETS = {
    **with_lookalikes('WP_Assault', assault_rifle, WEAPON),
    **with_lookalikes('WP_AK74u', short_rifle, WEAPON),
    **with_lookalikes('WP_M40A3_Sniper', sniper_rifle, WEAPON),
}
