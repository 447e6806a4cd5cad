"""More rifles of the group that rifles.py describes: two carbines, the modern and the battle rifle, the old rifle."""
from kit.asset import with_lookalikes
from kit.guns import (RIFLE_LINE, WEAPON, box_magazine, frame_sight, knob, long_gun, muzzle, notch_sight, open_sight, pin, pistol_grip,
                      port, post_sight, rail, ring_sight, scope, slab, slots, tube)
from kit.maths import UP
from kit.shapes import Detail, box, loft, prism

FOLDER = 'weapons'

BORE = .083         # above the grip


def split_receiver(model, upper, lower):
    """Two halves on two pins, with a well for the magazine."""
    slab(model, [(-.085, .050), (-.085, .098), (-.072, .108), (.155, .108), (.160, .058), (.150, .050)], .0195, upper)
    slab(model, [(-.082, .052), (-.060, .022), (.050, .022), (.056, -.002), (.126, .004), (.132, .052)], .0180, lower)
    port(model, .0195)
    pin(model, .044, .118, .004, .0195, 'steel')
    pin(model, .044, -.050, .004, .0195, 'steel')
    model.add(box((.040, .007, .012), (0, .100, -.088), .002), 'gun_light')


def carbine():
    """All black: a carrying handle, a ribbed round fore-end, a tall triangle for a front sight."""
    model = long_gun((BORE, .56))
    split_receiver(model, 'gun_dark', 'gun')
    pistol_grip(model, 'gun_black')
    slab(model, [(-.070, .106), (-.066, .138), (.100, .134), (.130, .106), (.108, .106), (.092, .124), (-.034, .126), (-.038, .106)], .009,
         'gun_dark', .002)
    notch_sight(model, .136, RIFLE_LINE, -.054, .022, .007, .014)
    knob(model, (.009, .132, -.052), .007, .007, 1)
    ribs = [point for i in range(7) for point in ((.178 + i * .024, .0270), (.184 + i * .024, .0305), (.196 + i * .024, .0305))]
    tube(model, [(.158, .030), (.172, .033), *(ribs if Detail.bevels else []), (.350, .025)], BORE, 'gun_black', 10)
    for leg in ([(.356, .090), (.392, .142), (.404, .142), (.370, .090)], [(.398, .090), (.394, .142), (.406, .142), (.410, .090)]):
        slab(model, leg, .006, 'gun', .001)
    tube(model, [(.350, .014), (.414, .014)], BORE, 'gun')
    post_sight(model, .140, RIFLE_LINE, .399, ears=.009)
    muzzle(model, [(.400, .009), (.440, .009), (.443, .007), (.462, .007), (.465, .009), (.510, .009), (.514, .012), (.556, .012)],
           BORE, 'gun')
    tube(model, [(-.230, .0140), (-.080, .0140)], .078, 'gun')
    slab(model, [(-.150, .098), (-.285, .098), (-.280, -.024), (-.262, -.024), (-.215, .044), (-.150, .056)], .0175, 'gun_black', .005)
    slots(model, (-.250, -.235), .040, (.040, .005), .0175, 'gun')
    box_magazine(model, .150, .058, 'gun_light', 'gun_dark', .024, z=.090)
    return model


def patrol_carbine():
    """A slim blue-grey sleeve nearly to the muzzle, a lamp on its side, a round sight and a hook for a stock."""
    model = long_gun((BORE, .61))
    split_receiver(model, 'gun_slate', 'gun_dark')
    pistol_grip(model, 'gun_slate')
    tube(model, [(.158, .028), (.520, .027), (.532, .022)], BORE, 'gun_slate', 8, squash=(.88, 1))
    slots(model, [.200 + i * .056 for i in range(6)], BORE, (.009, .036), .0226)
    rail(model, -.070, .510, .118, step=.048)
    tube(model, [(.400, .009), (.470, .010), (.480, .016), (.510, .016)], BORE, 'gun_black', x=-.036)
    tube(model, [(.510, .013), (.511, 0)], BORE, 'lamp', x=-.036)
    slab(model, [(.345, .060), (.400, .020), (.416, .020), (.420, .060)], .012, 'gun_black')
    muzzle(model, [(.520, .009), (.566, .009), (.570, .014), (.606, .013)], BORE, 'steel')
    frame_sight(model, .116, RIFLE_LINE, .060, 'gun_black', sides=12)
    tube(model, [(-.250, .0150), (-.080, .0150)], .078, 'gun_dark')
    slab(model, [(-.180, .098), (-.282, .098), (-.286, .040), (-.274, -.024), (-.256, -.024), (-.258, .056), (-.180, .060)], .0165,
         'gun_slate', .004)
    box_magazine(model, .135, .058, 'gun_ivory', 'gun_black', .006, z=.090)
    slots(model, (-.230,), .079, (.008, .060), .0165, 'gun_ivory')
    return model


def modern_rifle():
    """One smooth green shell under a long bridge, an open stock and an amber magazine."""
    model = long_gun((BORE, .62))
    slab(model, [(-.105, .044), (-.105, .100), (-.090, .108), (.400, .104), (.424, .092), (.424, .066), (.190, .048), (.140, .040),
                 (.132, -.002), (.056, -.004), (.050, .022), (-.070, .022)], .0235, 'gun_olive_dark', .007)
    pistol_grip(model, 'gun_black')
    slots(model, [.230 + i * .032 for i in range(6)], .086, (.016, .016), .0235, slant=-25)
    slots(model, (.030,), .060, (.005, .220), .0235, 'gun_black')
    port(model, .0235)
    slab(model, [(-.095, .104), (-.085, .138), (.230, .136), (.300, .102), (.268, .102), (.220, .126), (-.020, .126), (-.034, .104)], .012,
         'gun_black')
    notch_sight(model, .136, RIFLE_LINE, -.060, .026, .008, .012)
    ring_sight(model, RIFLE_LINE, .205)
    model.add(box((.030, .007, .014), (0, .113, .150), .002), 'steel')
    muzzle(model, [(.420, .014), (.470, .014), (.474, .009), (.566, .009), (.570, .013), (.616, .011)], BORE, 'gun')
    for strut in ([(-.100, .102), (-.330, .092), (-.330, .068), (-.100, .078)],
                  [(-.100, .066), (-.330, -.004), (-.330, -.028), (-.100, .046)],
                  [(-.205, .084), (-.222, .084), (-.236, .014), (-.219, .018)]):
        slab(model, strut, .012, 'gun_olive_dark', .004)
    slab(model, [(-.322, .098), (-.346, .096), (-.338, .030), (-.346, -.036), (-.322, -.032)], .017, 'gun_black', .004)
    box_magazine(model, .150, .060, 'gun_amber', 'gun_black', .034, .0140, .090)
    return model


def battle_body(model, paint, lower):
    """A tall angular beam with a rail from end to end, and a stock like a boot."""
    slab(model, [(-.100, .052), (-.100, .116), (.400, .116), (.412, .104), (.412, .066), (.390, .052)], .0230, paint, .006)
    slab(model, [(-.094, .054), (-.066, .022), (.050, .022), (.054, -.004), (.134, .000), (.146, .054)], .0190, lower)
    pistol_grip(model, lower)
    rail(model, -.090, .400, .126, step=.040)
    slots(model, (.215, .260, .305, .350), .100, (.008, .030), .0230)
    slots(model, (.335,), .074, (.018, .110), .0250, 'gun_dark')
    port(model, .0230, .090)
    model.add(box((.003, .006, .130), (-.0226, .098, .110)), 'hole')
    knob(model, (-.022, .098, .160), .006, .020, -1, 'gun_dark')
    for z in (-.070, -.030, .180):
        pin(model, .072, z, .0045, .0242)
    slab(model, [(-.100, .112), (-.170, .112), (-.184, .124), (-.262, .124), (-.300, .106), (-.300, -.030), (-.262, -.030), (-.236, .030),
                 (-.100, .050)], .0200, lower, .006)
    slab(model, [(-.298, .108), (-.316, .104), (-.316, -.030), (-.298, -.034)], .0205, 'gun_black', .004)


def battle_rifle():
    """Sand all over, with folding sights and a wide straight magazine."""
    model = long_gun((BORE, .59))
    battle_body(model, 'gun_sand', 'polymer_dark')
    open_sight(model, .124, RIFLE_LINE, -.060)
    model.add(box((.020, .050, .024), (0, .104, .432), .003), 'gun_dark')
    post_sight(model, .126, RIFLE_LINE, .432, 'gun_dark')
    muzzle(model, [(.410, .011), (.530, .011), (.534, .016), (.560, .016), (.564, .012), (.586, .017)], BORE, 'gun_dark')
    box_magazine(model, .105, .072, 'gun_sand', 'gun_dark', half_width=.0135, z=.094)
    return model


def scoped_battle_rifle():
    """The battle rifle in black, with a short fat scope and a long sleeve on its barrel."""
    model = long_gun((BORE, .75))
    battle_body(model, 'gun_dark', 'gun_slate')
    scope(model, .124, -.070, .130, .0165, .0235, 'gun_sand')
    muzzle(model, [(.410, .011), (.540, .011), (.546, .021), (.600, .021), (.602, .023), (.700, .023), (.702, .021), (.746, .020)], BORE,
           'gun_sand')
    box_magazine(model, .120, .072, 'gun_light', 'gun_black', half_width=.0135, z=.094)
    return model


def old_body(wood):
    """Wood from the butt nearly to the muzzle, held by two bands."""
    model = long_gun((.108, .76), port=(.022, .116, .06))
    slab(model, [(-.350, .082), (-.170, .084), (-.120, .072), (-.070, .096), (.170, .100), (.170, .050), (.130, .024), (.010, .026),
                 (-.050, .026), (-.120, .034), (-.180, .004), (-.350, -.050)], .0215, wood, .008)
    slab(model, [(-.349, .084), (-.358, .082), (-.358, -.052), (-.349, -.052)], .0195, 'gun', .002)
    pistol_grip(model, wood)
    fore_end = [((0, .086, .150), .0215, .036), ((0, .087, .300), .0225, .036), ((0, .094, .480), .0190, .029),
                ((0, .098, .610), .0150, .023)]
    model.add(loft(fore_end, 10, UP, 2.8), wood, smooth=50)
    for y, z, width, height in ((.090, .400, .0225, .0345), (.098, .606, .0170, .0250)):
        model.add(loft([((0, y, z + way), width, height) for way in (-.008, .008)], 10, UP, 2.8), 'gun', smooth=50)
    model.add(loft([((0, .102, -.075), .010, .008), ((0, .104, -.050), .016, .018), ((0, .104, .150), .016, .018)], 8, UP, 3),
              'gun', smooth=50)
    model.add(prism([(.030, .104), (.030, .114), (.260, .108), (.260, .100)], .015, .025, .001), 'steel')
    muzzle(model, [(.600, .009), (.756, .008)], .108, 'gun')
    tube(model, [(.600, .008), (.720, .008)], .089, 'gun_dark', 6)
    model.add(box((.014, .048, .020), (0, .106, .716), .002), 'gun')
    box_magazine(model, .060, .066, 'gun', 'gun_dark')
    return model


def old_rifle():
    model = old_body('stock_wood')
    open_sight(model, .118, RIFLE_LINE, -.030)
    pin(model, .124, -.030, .008, .021, 'gun_light', 8)
    post_sight(model, .128, RIFLE_LINE, .716, ears=.010)
    return model


def old_scoped_rifle():
    """Darker, with a pad for the cheek and a sling.  The game puts the scope on."""
    model = old_body('stock_walnut')
    slab(model, [(-.180, .040), (-.176, .096), (-.190, .104), (-.296, .104), (-.304, .030)], .0245, 'sack', .007)
    sling = [((0, y, z), .012, .002) for z, y in ((.400, .056), (.420, .010), (.480, -.004), (.560, .020), (.606, .074))]
    model.add(loft(sling, 4, UP), 'strap', smooth=60)
    return model


ASSETS = {
    **with_lookalikes('WP_M4A1', carbine, WEAPON),
    **with_lookalikes('WP_LE6920', patrol_carbine, WEAPON),
    **with_lookalikes('WP_G36', modern_rifle, WEAPON),
    **with_lookalikes('WP_ScarH', battle_rifle, WEAPON),
    **with_lookalikes('WP_ScarH_Sniper', scoped_battle_rifle, WEAPON),
    **with_lookalikes('WP_M1', old_rifle, WEAPON),
    **with_lookalikes('WP_M1_Sniper', old_scoped_rifle, WEAPON),
}
