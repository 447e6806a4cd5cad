"""Pistols and submachine guns.  Line of sight above the grip: pistols 0.079 m, submachine guns 0.130 m."""
from kit.asset import with_lookalikes
from kit.guns import (PISTOL_LINE, SMG_LINE, WEAPON, box_magazine, knob, long_gun, muzzle, notch_sight, open_sight, pin, pistol_grip, port,
                      post_sight, rail, ring_sight, slab, slots, tube)
from kit.maths import UP, turn
from kit.model import Model
from kit.shapes import Detail, box, lathe, loft, prism

FOLDER = 'weapons'

# Of all pistols, seen from the side: the grip below the frame ends with the hand, and only the magazine's foot looks out.
GRIP = [(-.034, .000), (-.047, -.028), (-.051, -.048), (-.006, -.048), (.008, -.010)]
MAGAZINE = [(-.026, .020), (.002, .020), (-.011, -.046), (-.046, -.046)]


# ---------------------------------------------------------------- the service pistol
def pistol():
    """Pale steel slide on a dark frame, wooden grip."""
    model = Model()
    model.part('Clip', (0, -.02, -.018))
    slide = [(-.052, .044), (-.055, .066), (-.050, .0715), (.150, .0715), (.157, .064), (.157, .046), (.150, .042),
             (-.048, .042)]
    model.add(prism(slide, -.0128, .0128, .0028), 'steel')
    frame = [(-.050, .044), (-.060, .040), (-.054, .031), (-.030, .026), (.018, .022), (.062, .022), (.070, .030),
             (.126, .030), (.132, .044)]
    model.add(prism(frame, -.0115, .0115, .0022), 'gun')
    model.add(box((.0020, .0150, .042), (.0122, .0585, .052)), 'gun_dark')          # port, open to the right
    muzzle(model, [(.140, .0078), (.1635, .0078)], .0585, 'gun_light')
    tube(model, [(.140, .0050), (.1590, .0050)], .0475, 'gun_dark', 6)

    # grip: frame in the middle, wood on both sides
    model.add(prism([(-.034, .030), *GRIP, (.016, .026)], -.0105, .0105, .003), 'gun')
    panel = [(-.028, .020), (.008, .018), (.002, -.010), (-.010, -.043), (-.044, -.043), (-.040, -.025), (-.028, .000)]
    for side in (-1, 1):
        model.add(prism(panel, side * .0095, side * .0160, .0030), 'stock_wood_dark')
        for y, z in ((.008, -.014), (-.033, -.026)):
            knob(model, (side * .0155, y, z), .0030, .0012, side, 'brass', 6)
    guard = [(.012, .026), (.012, -.006), (.018, -.012), (.050, -.012), (.060, -.002), (.064, .026), (.058, .026),
             (.054, .000), (.048, -.006), (.022, -.006), (.018, -.002), (.018, .026)]
    model.add(prism(guard, -.0055, .0055), 'gun')
    trigger = [(.026, .026), (.025, .008), (.031, -.003), (.035, -.002), (.032, .010), (.035, .026)]
    model.add(prism(trigger, -.0032, .0032), 'steel')
    hammer = [(-.050, .040), (-.066, .052), (-.070, .060), (-.064, .063), (-.050, .056)]
    model.add(prism(hammer, -.0038, .0038, .0012), 'gun_dark')

    notch_sight(model, .070, .079, -.040, .020, .0046, .010)
    post_sight(model, .070, .079, .142, ears=0)
    if Detail.bevels:
        for i in range(6):
            for side in (-1, 1):
                model.add(box((.0014, .0210, .0022), (side * .0128, .0575, -.045 + i * .0055)), 'gun')
        lever = [(-.028, .040), (-.024, .046), (-.002, .044), (-.002, .039)]
        model.add(prism(lever, -.0145, -.0110, .0008), 'gun_dark')
        model.add(prism([(.020, .036), (.020, .041), (.046, .041), (.050, .036)], -.0140, -.0110, .0008), 'gun_dark')
        knob(model, (-.0110, .018, .014), .0035, .0035, -1, 'gun_dark', 6)

    model.add(prism(MAGAZINE, -.0085, .0085, .001), 'gun_light', part='Clip')
    model.add(prism([(-.005, -.046), (-.004, -.054), (-.054, -.054), (-.052, -.046)], -.0125, .0125, .002), 'gun_dark',
              part='Clip')
    model.mount('TagBarrel', (0, .0585, .166))
    model.mount('TagEjectCasing', (.016, .064, .052))
    return model


# ---------------------------------------------------------------- the other pistols
def hand_gun(length, frame, depth, sole):
    """Grip, trigger, magazine and mounts.  length: to the muzzle; depth: of the magazine's foot."""
    model = Model()
    model.part('Clip', (0, -.02, -.018))
    slab(model, [(-.050, .045), (-.054, .032), (-.034, .022), *GRIP, (.016, .026), (.016, .045)], .0125, frame, .004)
    slab(model, [(.026, .026), (.025, .008), (.031, -.003), (.035, -.002), (.032, .010), (.035, .026)], .0032, 'steel', 0)
    slab(model, MAGAZINE, .0085, 'gun_light', .001, 'Clip')
    lean = (depth - .046) * .22
    slab(model, [(-.006, -.046), (-.004 - lean, -depth), (-.054 - lean, -depth), (-.052, -.046)], .0125, sole, .002, 'Clip')
    model.mount('TagBarrel', (0, .0585, length))
    model.mount('TagEjectCasing', (.016, .064, .040))
    return model


def pocket_pistol():
    """Short and round, blued, with a red grip and a hammer."""
    model = hand_gun(.112, 'gun_blued', .053, 'gun_blued')
    slide = [((0, .057, -.052), .0105, .013), ((0, .057, -.046), .0125, .0145), ((0, .057, .070), .0125, .0145),
             ((0, .059, .102), .0110, .0120), ((0, .059, .107), .0085, .0095)]
    model.add(loft(slide, 10, UP, 3), 'gun_blued', smooth=50)
    slab(model, [(.010, .046), (.010, .024), (.056, .026), (.092, .046)], .0105, 'gun_blued', .002)
    slab(model, [(-.034, .020), (.006, .018), (.001, -.010), (-.010, -.043), (-.050, -.043), (-.046, -.026), (-.036, .000)], .0160,
         'bakelite', .004)
    pin(model, -.022, -.022, .007, .0168, 'brass', 8)
    guard = [((0, y, z), .0045, .002) for z, y in ((.008, -.004), (.026, -.013), (.046, -.009), (.058, .008), (.056, .028))]
    model.add(loft(guard, 4, UP), 'gun_blued', smooth=60)
    slab(model, [(-.050, .042), (-.064, .046), (-.069, .058), (-.061, .064), (-.050, .056)], .0036, 'steel', .001)
    model.add(box((.002, .010, .026), (.012, .061, .032)), 'steel')
    slots(model, (-.040, -.034, -.028, -.022), .057, (.016, .002), .0122, 'gun_light', 15)
    muzzle(model, [(.100, .006), (.111, .006)], .059, 'steel')
    notch_sight(model, .069, PISTOL_LINE, -.038, .017, .0046, .008)
    post_sight(model, .069, PISTOL_LINE, .094, ears=0)
    return model


def compact_pistol():
    """A black brick on a sand frame, with a lamp below and a long magazine."""
    model = hand_gun(.150, 'polymer', .066, 'gun_black')
    model.add(box((.027, .029, .196), (0, .0570, .046), .002), 'gun_dark')
    slab(model, [(.010, .043), (.010, .022), (.140, .024), (.142, .043)], .0130, 'polymer', .002)
    slab(model, [(.004, -.003), (.003, -.013), (.066, -.013), (.064, .024), (.058, .024), (.059, -.007), (.018, -.007)], .0055,
         'polymer', 0)
    slab(model, [(-.031, .004), (.001, .002), (-.010, -.041), (-.045, -.041)], .0150, 'polymer_dark', .002)
    model.add(box((.024, .024, .058), (0, .012, .104), .004), 'gun_black')
    tube(model, [(.128, .012), (.146, .014)], .011, 'gun')
    tube(model, [(.146, .011), (.147, 0)], .011, 'lamp')
    model.add(box((.016, .012, .034), (.0065, .0662, .040)), 'old_bronze')
    slots(model, (-.044, -.037, -.030, -.023, .108, .116, .124), .056, (.020, .003), .0133, 'gun_light')
    muzzle(model, [(.140, .0072), (.150, .0072)], .0585, 'old_bronze')
    notch_sight(model, .070, PISTOL_LINE, -.042, .022, .0050, .009)
    post_sight(model, .070, PISTOL_LINE, .134, ears=0)
    return model


# ---------------------------------------------------------------- the heavy submachine gun
def heavy_smg():
    """A black box with a long straight magazine and a wire stock."""
    model = Model()
    model.part('Clip', (0, .01, .100))
    upper = [(-.110, .046), (-.110, .088), (-.098, .104), (.215, .104), (.285, .092), (.296, .080), (.296, .052),
             (.285, .044)]
    model.add(prism(upper, -.0235, .0235, .0045), 'gun_black')
    model.add(prism([(-.114, .050), (-.114, .086), (-.104, .096), (-.104, .044)], -.0190, .0190, .003), 'gun')
    lower = [(-.104, .050), (-.094, .026), (.064, .022), (.072, .002), (.130, -.002), (.140, .030), (.200, .046)]
    model.add(prism(lower, -.0200, .0200, .004), 'gun')
    pistol_grip(model, 'gun_black', 'steel')
    rail(model, -.070, .200, .1115)

    # port, bolt handle on the left, ribs where the left hand holds
    model.add(box((.003, .020, .060), (.0232, .080, .070), .001), 'hole')
    model.add(box((.004, .014, .040), (.0240, .080, .078), .0015), 'steel')
    model.add(box((.003, .007, .110), (-.0232, .090, .170), .001), 'hole')
    model.add(loft([((-.022, .090, .200), .005, .005), ((-.044, .090, .204), .0060, .0060)], 6, UP), 'gun_light')
    if Detail.bevels:
        for side in (-1, 1):
            for z in (.215, .233, .251, .269):
                model.add(box((.0026, .026, .007), (side * .0236, .066, z), .0008), 'gun')
            model.add(box((.0026, .006, .150), (side * .0236, .057, .000), .0009), 'gun')
            model.add(box((.0022, .0130, .052), (side * .0236, .0780, -.060), .0008), 'gun_light')
            for z, paint in ((-.005, 'sight'), (-.019, 'red_dot')):
                model.add(box((.0016, .0036, .0036), (side * .0202, .0475, z)), paint)
        pin(model, .040, -.070, .0050, .0212)
        pin(model, .034, .100, .0050, .0212)
        knob(model, (-.0198, .0455, -.012), .0045, .0045, -1, 'gun_light')

    muzzle(model, [(.290, .0165), (.304, .0165), (.306, .0120), (.336, .0120), (.338, .0140), (.352, .0140)], .072,
           'gun_light')
    notch_sight(model, .108, .130, -.055, .030, .0085, .016)
    ring_sight(model, .130, .190)

    # magazine with a window on the rounds
    body = [(.079, .02), (.074, -.185), (.117, -.187), (.122, .02)]
    model.add(prism(body, -.0130, .0130, .003), 'gun_dark', part='Clip')
    model.add(prism([(.089, -.030), (.086, -.165), (.094, -.165), (.097, -.030)], -.0136, .0136), 'brass', part='Clip')
    model.add(prism([(.070, -.181), (.070, -.194), (.122, -.196), (.121, -.183)], -.0160, .0160, .002), 'gun_black',
              part='Clip')

    # wire stock
    for top, end in ((.090, .088), (.054, -.022)):
        strut = [(-.100, top), (-.100, top - .011), (-.305, end - .011), (-.305, end)]
        model.add(prism(strut, -.0070, .0070, .002), 'gun_light')
    butt = [(-.298, .094), (-.312, .096), (-.322, .080), (-.322, -.024), (-.312, -.036), (-.298, -.032)]
    model.add(prism(butt, -.0155, .0155, .004), 'gun_black')
    model.mount('TagBarrel', (0, .072, .354))
    model.mount('TagEjectCasing', (.028, .080, .075))
    model.mount('tag_scope', (0, .130, .03))
    return model


# ---------------------------------------------------------------- the other submachine guns
def smg(muzzle_at):
    return long_gun(muzzle_at, (0, .01, .100))


def drum(model, radius, paint):
    """A round magazine that faces ahead, with a key to wind it."""
    middle = (0, .030 - radius, 0)
    rim = [(.078, 0), (.078, radius * .9), (.082, radius), (.116, radius), (.120, radius * .9), (.120, 0)]
    model.add(lathe(rim, 16, middle), paint, part='Clip', smooth=30)
    model.add(lathe([(.096, radius + .002), (.102, radius + .002)], 16, middle), 'gun_light', part='Clip', smooth=30)
    model.add(lathe([(.074, radius * .22), (.124, radius * .22)], 8, middle), 'steel', part='Clip')
    model.add(box((radius * .9, .010, .004), (0, middle[1], .126), .001), 'steel', part='Clip')


def field_smg():
    """A blued pipe on a brown shell, a thin barrel with a rest below it, and a stock of two rods."""
    model = smg((.086, .50))
    tube(model, [(-.112, .012), (-.104, .019), (.200, .019), (.206, .022), (.226, .022), (.232, .014)], .086, 'gun_blued', 10)
    slab(model, [(-.100, .078), (-.092, .036), (-.040, .022), (.062, .022), (.070, .044), (.285, .048), (.296, .076)], .0215,
         'bakelite', .005)
    pistol_grip(model, 'bakelite')
    model.add(box((.034, .066, .054), (0, .020, .098), .003), 'gun_blued')
    muzzle(model, [(.230, .010), (.470, .009), (.474, .013), (.498, .013)], .086, 'gun_blued')
    slab(model, [(.290, .078), (.290, .066), (.420, .066), (.432, .044), (.446, .046), (.446, .078)], .005, 'gun_dark', .001)
    port(model, .018, .090, .095)
    knob(model, (-.018, .090, .020), .006, .022, -1, 'steel')
    pin(model, .050, -.078, .011, .026, 'gun_light', 8)
    model.add(loft([((.020, .056, -.078), .004, .005), ((.014, .056, -.328), .004, .005)], 6, UP), 'gun_light', mirror=True)
    model.add(loft([((0, y, z), .016, .004) for z, y in ((-.332, .070), (-.320, .020), (-.330, -.040))], 6), 'gun_light')
    notch_sight(model, .102, SMG_LINE, .010, .022, .007, .012)
    model.add(box((.010, .014, .014), (0, .100, .455)), 'gun_dark')
    ring_sight(model, SMG_LINE, .455)
    box_magazine(model, .215, .036, 'gun_blued', 'gun_dark', z=.098)
    return model


def drum_smg():
    """Walnut stock and fore-end, a ribbed barrel, a small drum."""
    model = smg((.092, .53))
    slab(model, [(-.110, .050), (-.110, .100), (-.100, .108), (.160, .108), (.168, .100), (.168, .046), (.126, .032), (.060, .032),
                 (.056, .022), (-.070, .022)], .019, 'gun')
    pistol_grip(model, 'stock_walnut')
    slab(model, [(-.070, .050), (-.130, .062), (-.200, .044), (-.345, .036), (-.345, -.078), (-.200, -.020), (-.070, .022)], .018,
         'stock_walnut', .006)
    slab(model, [(-.344, .038), (-.353, .036), (-.353, -.080), (-.344, -.080)], .018, 'gun_dark', .002)
    slab(model, [(.170, .080), (.174, .046), (.320, .048), (.336, .062), (.336, .080)], .0225, 'stock_walnut', .006)
    ribs = [point for i in range(9) for point in ((.172 + i * .020, .011), (.178 + i * .020, .018), (.184 + i * .020, .011))]
    muzzle(model, [*(ribs if Detail.bevels else [(.170, .015)]), (.360, .010), (.470, .009), (.476, .015), (.526, .014)], .092, 'gun')
    port(model, .019, .092, .090)
    knob(model, (-.018, .090, .060), .007, .016, -1, 'steel')
    pin(model, .050, -.030, .005, .0205, 'steel')
    open_sight(model, .106, SMG_LINE, -.070)
    post_sight(model, .104, SMG_LINE, .500, ears=0)
    drum(model, .062, 'gun_dark')
    return model


def large_drum_smg():
    """Pale wood from butt to drum, and a pierced jacket that is cut off at a slant."""
    model = smg((.080, .52))
    slab(model, [(-.330, .058), (-.170, .062), (-.110, .076), (.070, .076), (.070, .024), (.010, .026), (-.050, .026), (-.130, .032),
                 (-.190, .000), (-.330, -.060)], .0205, 'stock_wood', .007)
    slab(model, [(-.329, .060), (-.338, .058), (-.338, -.062), (-.329, -.062)], .0195, 'gun', .002)
    pistol_grip(model, 'stock_wood')
    model.add(loft([((0, .084, -.106), .012, .012), ((0, .084, -.090), .018, .022), ((0, .084, .150), .018, .022)], 8, UP, 3),
              'gun', smooth=50)
    model.add(box((.036, .046, .070), (0, .052, .104), .003), 'gun')
    slab(model, [(.140, .050), (.140, .104), (.526, .104), (.496, .050)], .0215, 'gun', .007)
    slots(model, [.185 + i * .062 for i in range(5)], .079, (.014, .042), .0215)
    model.add(box((.018, .018, .004), (0, .078, .512), turn=turn(pitch=29)), 'hole')
    port(model, .018, .092, .090)
    notch_sight(model, .104, SMG_LINE, -.010, .024, .008, .012)
    post_sight(model, .102, SMG_LINE, .470)
    drum(model, .078, 'gun_blued')
    return model


def machine_pistol():
    """A short ribbed box with its stock folded, a stub of a barrel, a very long magazine."""
    model = smg((.078, .345))
    slab(model, [(-.085, .040), (-.085, .100), (.270, .100), (.284, .090), (.284, .046), (.130, .040), (.126, .006), (.070, .006),
                 (.064, .022), (-.060, .022)], .0215, 'gun_slate')
    pistol_grip(model, 'gun_black', 'steel')
    model.add(box((.049, .040, .110), (0, .064, .222), .005), 'gun_black')
    slots(model, [.182 + i * .016 for i in range(6)], .064, (.030, .005), .0250, 'gun')
    slots(model, (-.030, .040), .074, (.007, .058), .0218, 'gun_dark')
    slots(model, (-.030, .040), .058, (.007, .058), .0218, 'gun_dark')
    model.add(box((.008, .002, .130), (0, .100, .130)), 'hole')
    model.add(box((.026, .012, .016), (0, .106, .180), .003), 'steel')
    muzzle(model, [(.282, .018), (.300, .018), (.303, .008), (.342, .008)], .078, 'steel')
    port(model, .0215, .086, .100)
    folded = [((.025, y, z), .003, .004) for z, y in ((.060, .046), (-.080, .046), (-.094, .058), (-.094, .084))]
    model.add(loft(folded, 4, (0, 1, 1)), 'steel', mirror=True)
    model.add(box((.056, .022, .008), (0, .080, -.092), .002), 'gun_black')
    open_sight(model, .098, SMG_LINE, -.066)
    post_sight(model, .098, SMG_LINE, .258)
    box_magazine(model, .235, .038, 'steel', 'gun_black', z=.098)
    return model


def police_smg():
    """Black, with a fat silencer, a full stock and a curved magazine."""
    model = smg((.074, .52))
    model.add(loft([((0, .078, z), .0185, .028) for z in (-.105, .170)], 10, UP, 2.8), 'gun_dark', smooth=50)
    slab(model, [(-.098, .056), (-.080, .022), (.064, .022), (.074, .000), (.124, .004), (.132, .056)], .0185, 'gun_black', .004)
    pistol_grip(model, 'gun_black', 'steel')
    tube(model, [(.160, .022), (.170, .027), (.305, .027), (.312, .022)], .074, 'gun_navy', 10)
    muzzle(model, [(.310, .0215), (.470, .0215), (.472, .0230), (.490, .0230), (.492, .0215), (.516, .0205)], .074, 'gun')
    tube(model, [(.150, .008), (.310, .008)], .103, 'gun_dark', 6)
    model.add(loft([((-.006, .104, .270), .004, .004), ((-.028, .110, .274), .005, .005)], 6, UP), 'steel')
    slab(model, [(-.100, .102), (-.180, .086), (-.315, .088), (-.315, -.030), (-.290, -.030), (-.170, .036), (-.100, .050)], .0175,
         'gun_navy', .006)
    slots(model, (-.260,), .046, (.012, .060), .0175, 'gun_black')
    port(model, .0185, .088, .090)
    pin(model, .048, -.020, .005, .020, 'sight')
    notch_sight(model, .104, SMG_LINE, -.066, .024, .008, .018)
    ring_sight(model, SMG_LINE, .296)
    box_magazine(model, .175, .036, 'gun', 'gun_black', .040, z=.094)
    return model


ASSETS = {
    **with_lookalikes('WP_Makarov', pocket_pistol, WEAPON, 2),
    **with_lookalikes('WP_Glock', compact_pistol, WEAPON, 2),
    **with_lookalikes('WP_MP40', field_smg, WEAPON),
    **with_lookalikes('WP_Thompson', drum_smg, WEAPON),
    **with_lookalikes('WP_PPSH', large_drum_smg, WEAPON),
    **with_lookalikes('WP_Uzi', machine_pistol, WEAPON),
    **with_lookalikes('WP_MP5', police_smg, WEAPON),
    **with_lookalikes('WP_Pistol', pistol, WEAPON, 2),
    **with_lookalikes('WP_UMP45', heavy_smg, WEAPON),
}
