"""Pistols and submachine guns.  Line of sight above the grip: pistols 0.079 m, submachine guns 0.130 m."""
from kit.asset import with_levels
from kit.guns import WEAPON, knob, muzzle, notch_sight, pin, pistol_grip, post_sight, rail, tube
from kit.maths import UP
from kit.model import Model
from kit.shapes import OPEN, Detail, box, lathe, loft, prism

FOLDER = 'weapons'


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
    model.add(box((.0262, .0150, .042), (0, .0585, .052), .001), 'gun_dark')        # port, open to the right
    model.add(box((.0240, .0170, .043), (-.0024, .0585, .052), .001), 'steel')
    muzzle(model, [(.140, .0078), (.1635, .0078)], .0585, 'gun_light')
    tube(model, [(.140, .0050), (.1590, .0050)], .0475, 'gun_dark', 6)

    # grip: frame in the middle, wood on both sides
    core = [(-.034, .030), (.016, .026), (.008, -.010), (-.012, -.066), (-.056, -.066), (-.048, -.030), (-.034, .000)]
    model.add(prism(core, -.0105, .0105, .003), 'gun')
    panel = [(-.028, .020), (.008, .018), (.002, -.010), (-.016, -.060), (-.048, -.060), (-.040, -.026), (-.028, .000)]
    for side in (-1, 1):
        model.add(prism(panel, side * .0095, side * .0160, .0030), 'stock_wood_dark')
        for y, z in ((.008, -.014), (-.048, -.030)):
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

    magazine = [(-.034, .020), (.002, .020), (-.016, -.064), (-.052, -.064)]
    model.add(prism(magazine, -.0085, .0085, .001), 'gun_light', part='Clip')
    model.add(prism([(-.010, -.064), (-.009, -.073), (-.060, -.073), (-.058, -.064)], -.0125, .0125, .002), 'gun_dark',
              part='Clip')
    model.mount('TagBarrel', (0, .0585, .166))
    model.mount('TagEjectCasing', (.016, .064, .052))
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
        knob(model, (-.0198, .040, -.012), .0065, .0045, -1, 'gun_light')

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


def ring_sight(model, line, z):
    """A post in a ring."""
    model.add(box((.012, .012, .016), (0, line - .021, z), .002), 'gun_dark')
    ring = [(z - .005, .0135), (z - .005, .0165), (z + .005, .0165), (z + .005, .0135), (z - .005, .0135)]
    model.add(lathe(ring, 12, (0, line, 0), caps=OPEN), 'gun_dark', smooth=40)
    post_sight(model, line - .015, line, z, ears=0)


ASSETS = {
    **with_levels('WP_Pistol', pistol, WEAPON, smallest_part=.03),
    **with_levels('WP_UMP45', heavy_smg, WEAPON),
}
