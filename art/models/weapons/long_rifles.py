"""Rifles with a scope of their own, of the group that rifles.py describes."""
from kit.asset import with_lookalikes
from kit.guns import RIFLE_LINE, WEAPON, bipod, box_magazine, knob, long_gun, muzzle, pin, pistol_grip, port, rail, scope, slab, slots, tube
from kit.maths import UP
from kit.shapes import box, lathe, loft

FOLDER = 'weapons'

BORE = .092         # above the grip


def bolt_handle(model, paint='gun_dark'):
    model.add(loft([((.014, .100, -.050), .005, .005), ((.046, .080, -.058), .004, .004)], 6, UP), 'steel', smooth=50)
    knob(model, (.042, .078, -.058), .010, .018, 1, paint)


def heavy_rifle():
    """A black girder with a barrel like a pipe, a brake like a brick, and legs."""
    model = long_gun((BORE, .96))
    slab(model, [(-.330, .112), (.180, .116), (.190, .056), (.146, .046), (.142, -.004), (.054, -.004), (.050, .022), (-.060, .022),
                 (-.090, .048), (-.250, .048), (-.270, -.030), (-.330, -.030)], .026, 'gun_dark', .006)
    slab(model, [(-.328, .118), (-.362, .114), (-.362, -.036), (-.328, -.038)], .028, 'gun_black', .007)
    model.add(box((.058, .034, .130), (0, .106, -.210), .008), 'stock_wood_dark')
    slots(model, (-.090, -.060, -.030, .000), .082, (.030, .012), .026, 'gun_light', 20)
    pistol_grip(model, 'stock_wood_dark')
    tube(model, [(.180, .031), (.440, .031), (.452, .022)], .083, 'gun', 8)
    slots(model, (.345, .380, .415), .083, (.014, .018), .0288)
    muzzle(model, [(.440, .019), (.860, .016)], BORE, 'gun_dark')
    model.add(box((.074, .046, .105), (0, BORE, .905), .009), 'gun_light')
    slots(model, (.882, .922), BORE, (.026, .022), .037)
    model.add(lathe([(.957, .012), (.959, 0)], 8, (0, BORE, 0)), 'hole')
    bipod(model, .056, .470, .740, 'gun_light')
    port(model, .026, .092, .090)
    bolt_handle(model)
    scope(model, .114, -.085, .240, .017, .031, 'gun_olive_dark')
    box_magazine(model, .085, .082, 'gun', 'gun_black', half_width=.016, z=.098)
    return model


def long_range_rifle():
    """A snow-white slab with a hole for the thumb, a very long barrel and a very long scope."""
    model = long_gun((.100, .92))
    slab(model, [(-.120, .060), (-.100, .096), (.420, .092), (.440, .076), (.420, .054), (.150, .046), (.132, .016), (.056, .016),
                 (.050, .026), (-.040, .030)], .0235, 'gun_ivory', .006)
    slab(model, [(-.090, .094), (-.340, .098), (-.340, -.044), (-.270, -.044), (-.250, -.020), (-.200, -.024), (-.160, -.082),
                 (-.020, -.090), (-.016, -.068), (-.120, -.056), (-.150, -.010), (-.146, .040), (-.090, .056)], .0180, 'gun_ivory', .005)
    slab(model, [(-.338, .102), (-.360, .098), (-.360, -.046), (-.338, -.048)], .0200, 'gun_black', .004)
    model.add(box((.040, .022, .120), (0, .108, -.230), .006), 'gun_slate')
    pistol_grip(model, 'gun_slate')
    slots(model, (.210, .290, .370), .072, (.014, .052), .0235, 'gun_slate')
    for z in (-.290, -.200, -.020, .110):
        pin(model, .062, z, .005, .0245 if z > -.1 else .0190)
    model.add(box((.034, .030, .250), (0, .102, .030), .005), 'gun_dark')
    muzzle(model, [(.150, .015), (.860, .011), (.864, .017), (.916, .017)], .100, 'gun_dark')
    slots(model, (.878, .900), .100, (.012, .012), .016)
    port(model, .017, .104)
    bolt_handle(model)
    scope(model, .114, -.095, .320, .015, .029)
    box_magazine(model, .070, .066, 'gun_dark', 'gun_slate')
    return model


def marksman_rifle():
    """Brown and square, with a deep fore-end on legs, a small sight on top of the scope, and a stock full of wheels."""
    model = long_gun((.086, .72))
    slab(model, [(-.088, .050), (-.088, .110), (.520, .110), (.530, .060), (.510, .050)], .0230, 'polymer_dark', .007)
    slab(model, [(-.084, .052), (-.060, .022), (.050, .022), (.054, -.004), (.134, .002), (.142, .052)], .0190, 'gun_sand')
    pistol_grip(model, 'gun_black')
    rail(model, .200, .515, .120, step=.040)
    slots(model, [.200 + i * .040 for i in range(8)], .094, (.010, .022), .0230, slant=-30)
    slots(model, (.430,), .068, (.014, .150), .0245, 'gun_black')
    port(model, .0230)
    muzzle(model, [(.520, .012), (.660, .011), (.664, .015), (.716, .013)], .086, 'gun_dark')
    bipod(model, .040, .490, .660)
    tube(model, [(-.240, .016), (-.085, .016)], .080, 'gun_dark')
    slab(model, [(-.150, .098), (-.290, .098), (-.290, -.034), (-.210, -.034), (-.190, .030), (-.150, .056)], .0185, 'polymer_dark', .005)
    model.add(box((.040, .018, .100), (0, .114, -.220), .005), 'gun_black')
    model.add(box((.036, .140, .016), (0, .034, -.316), .004), 'gun_black')
    for y in (.070, .000):
        tube(model, [(-.312, .006), (-.288, .006)], y, 'steel', 6)
    pin(model, .050, -.240, .014, .0205, 'gun_black', 10)
    scope(model, .110, -.085, .190, .016, .026, 'gun_sand')
    model.add(box((.022, .022, .030), (0, RIFLE_LINE + .030, .088), .004, taper=(.8, .4)), 'gun_black')
    box_magazine(model, .095, .070, 'gun_black', 'gun_sand', z=.094)
    return model


def rail_rifle():
    """Two rails with violet light between them, a wedge for a body and a box for a scope."""
    model = long_gun((BORE, .90), port=None)
    slab(model, [(-.340, .104), (-.120, .116), (.180, .116), (.230, .100), (.230, .056), (.146, .040), (.132, .000), (.056, .000),
                 (.050, .022), (-.070, .022), (-.120, .060), (-.250, .050), (-.310, -.040), (-.350, -.040)], .023, 'steel', .007)
    slab(model, [(-.110, .070), (-.090, .100), (.160, .100), (.190, .070)], .0245, 'gun_black', .002)
    slots(model, [-.060 + i * .034 for i in range(7)], .085, (.014, .016), .0245, 'rail_glow', -30)
    slots(model, (-.250,), .082, (.008, .110), .023, 'rail_glow')
    pistol_grip(model, 'gun_black', 'rail_glow')
    tube(model, [(.220, .029), (.350, .029)], .081, 'gun_black', 6)
    for side in (-1, 1):
        slab(model, [(z, BORE + side * y) for z, y in ((.330, .009), (.330, .030), (.800, .024), (.900, .009))], .010, 'gun_dark')
    model.add(box((.006, .010, .500), (0, BORE, .580)), 'rail_glow')
    for z in (.400, .520, .640, .760):
        model.add(box((.034, .070 - z * .016, .022), (0, BORE, z), .007), 'steel')
    model.add(loft([((0, RIFLE_LINE, z), width, height) for z, width, height in
                    ((-.080, .016, .014), (-.060, .020, .018), (.130, .020, .018), (.190, .026, .023))], 8, UP, 5), 'gun_black')
    model.add(box((.016, .026, .130), (0, .126, .040), .003), 'gun_dark')
    model.add(box((.022, .018, .002), (0, RIFLE_LINE, -.081)), 'lens')
    model.add(box((.038, .032, .002), (0, RIFLE_LINE, .191)), 'rail_glow')
    box_magazine(model, .090, .060, 'gun_black', 'rail_glow')
    return model


def horned_rifle():
    """A hunter's pride: red wood, brass, a row of teeth, and two horns that curl round the barrel."""
    model = long_gun((.098, .82))
    slab(model, [(-.360, .108), (-.300, .086), (-.180, .100), (-.120, .074), (-.070, .098), (.170, .098), (.170, .050), (.130, .022),
                 (.010, .022), (-.050, .004), (-.120, .020), (-.200, .004), (-.290, -.030), (-.370, -.072), (-.338, .020)], .0210,
         'gun_oxblood', .007)
    pistol_grip(model, 'gun_horn', 'brass')
    slab(model, [(-.050, .060), (-.030, .088), (.130, .088), (.156, .066), (.120, .040), (-.020, .040)], .0222, 'brass', .001)
    tube(model, [(.160, .028), (.400, .028), (.440, .022)], .082, 'gun_oxblood', 10, squash=(.85, 1))
    tube(model, [(-.090, .012), (-.080, .016), (.170, .016)], .100, 'gun_dark')
    muzzle(model, [(.160, .014), (.750, .012), (.756, .016), (.770, .014), (.816, .026)], .098, 'gun_dark')
    for z in (.170, .380, .600):
        tube(model, [(z, .030 if z < .5 else .016), (z + .014, .030 if z < .5 else .016)], .083 if z < .5 else .098, 'brass', 10)
    skull = [((0, .094, .420), .020, .020), ((0, .096, .450), .032, .032), ((0, .094, .500), .026, .026), ((0, .088, .570), .015, .018)]
    model.add(loft(skull, 8, UP), 'gun_horn', smooth=50)
    model.add(box((.006, .012, .020), (.026, .104, .488), .002), 'red_dot', mirror=True)
    horn = [((.020, .108, .455), .018), ((.056, .128, .430), .017), ((.088, .156, .440), .014), ((.098, .184, .485), .010),
            ((.084, .198, .545), .006), ((.066, .196, .600), 0)]
    model.add(loft([(at, radius, radius) for at, radius in horn], 6, (1, -1, 0)), 'gun_horn', smooth=60, mirror=True)
    for z in (.500, .530, .560):
        model.add(loft([((0, .076, z), .006, .008), ((0, .050, z + .002), .003, .005), ((0, .032, z - .008), 0, 0)], 5), 'gun_horn')
    bolt_handle(model, 'gun_horn')
    scope(model, .112, -.085, .220, .012, .022, 'old_bronze')
    box_magazine(model, .062, .060, 'gun_dark', 'brass')
    return model


ASSETS = {
    **with_lookalikes('WP_Ksvk_Sniper', heavy_rifle, WEAPON),
    **with_lookalikes('WP_AWP_Sniper', long_range_rifle, WEAPON),
    **with_lookalikes('WP_G28_Sniper', marksman_rifle, WEAPON),
    **with_lookalikes('WP_SciFi_Sniper', rail_rifle, WEAPON),
    **with_lookalikes('WP_Horned_Sniper', horned_rifle, WEAPON),
}
