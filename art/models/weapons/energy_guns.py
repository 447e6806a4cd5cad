"""The guns of group MGShort.  Hands, cell and line of sight are where a rifle has them; each glows in the colour of its shots."""
from kit.asset import with_lookalikes
from kit.guns import RIFLE_LINE, STANDING, WEAPON, frame_sight, knob, long_gun, pin, pistol_grip, slab, slots, tube
from kit.maths import UP, turn
from kit.shapes import OPEN, box, lathe, loft

FOLDER = 'weapons'

BORE = .080         # above the grip


def blaster():
    """A stubby ivory egg with a fin, and three rings that shrink towards the muzzle."""
    model = long_gun((BORE, .50), port=None)
    body = [((0, BORE, -.135), .008, .010), ((0, BORE, -.110), .024, .028), ((0, BORE, -.040), .034, .044), ((0, BORE, .060), .036, .046),
            ((0, BORE, .150), .031, .036), ((0, BORE, .175), .026, .028)]
    model.add(loft(body, 12, UP, 2.3), 'gun_ivory', smooth=50)
    model.add(loft([((0, BORE, z), .0365, .0468) for z in (.010, .034)], 12, UP, 2.3), 'gun_amber', smooth=50)
    slots(model, (.062, .082, .102), BORE, (.022, .009), .0345, 'blaster_glow', -20)
    for side in (-1, 1):
        fin = box((.026, .005, .070), (side * .032, BORE + .006, -.070), .002, turn(yaw=-16 * side, roll=18 * side))
        model.add(fin, 'gun_amber')
    pistol_grip(model, 'gun_black', 'gun_amber')
    slab(model, [(-.030, .044), (-.020, .022), (.052, .022), (.058, .002), (.128, .002), (.140, .050)], .018, 'gun_black')
    tube(model, [(.170, .026), (.185, .029), (.330, .028), (.345, .020)], BORE, 'gun_black', 10)
    tube(model, [(.340, .012), (.470, .009)], BORE, 'blaster_glow')
    for z, radius in ((.365, .044), (.405, .035), (.440, .026)):
        tube(model, [(z - .006, radius * .5), (z - .003, radius), (z + .003, radius), (z + .006, radius * .5)], BORE, 'gun_amber', 12)
    tube(model, [(.464, .006), (.472, .014), (.486, .014), (.496, .004)], BORE, 'steel', smooth=60)
    slab(model, [(-.110, .070), (-.110, .052), (-.215, .020), (-.225, -.020), (-.245, -.020), (-.245, .084), (-.225, .084), (-.215, .046)],
         .011, 'gun_black')
    frame_sight(model, .118, RIFLE_LINE, .030, 'gun_amber', 'blaster_glow', 12)
    model.add(box((.027, .130, .060), (0, -.040, .094), .006), 'gun_ivory', part='Clip')
    model.add(box((.029, .066, .020), (0, -.052, .094)), 'blaster_glow', part='Clip')
    return model


def plasma_rifle():
    """Dark blue and heavy: a glowing chamber in copper coils, and two jaws between which the charge forms."""
    model = long_gun((BORE, .60), port=None)
    slab(model, [(-.100, .040), (-.110, .100), (-.080, .118), (-.030, .118), (-.020, .056), (.140, .056), (.150, .112), (.176, .112),
                 (.186, .060), (.150, .036), (.130, .002), (.058, .002), (.050, .022), (-.070, .022)], .025, 'gun_navy', .005)
    tube(model, [(-.030, .026), (.150, .026)], .088, 'plasma_glow', 10)
    for z in (.000, .030, .060, .090, .120):
        tube(model, [(z - .005, .028), (z - .003, .033), (z + .003, .033), (z + .005, .028)], .088, 'copper', 10)
    pistol_grip(model, 'gun_black', 'steel')
    tube(model, [(.180, .029), (.350, .029)], BORE, 'gun_black', 8)
    slots(model, (.21, .25, .29), BORE + .008, (.006, .024), .0268, 'plasma_glow')
    tube(model, [(.345, .030), (.360, .043), (.410, .043), (.425, .030)], BORE, 'gun_navy', 8)
    tube(model, [(.420, .012), (.435, .022), (.460, .022), (.480, .008)], BORE, 'plasma_glow', 10, smooth=70)
    for side in (-1, 1):
        jaw = [(.380, .036), (.420, .054), (.540, .048), (.625, .018), (.540, .028), (.440, .030)]
        slab(model, [(z, BORE + side * y) for z, y in jaw], .013, 'steel')
    slab(model, [(-.100, .096), (-.270, .088), (-.285, .070), (-.285, -.030), (-.250, -.030), (-.210, .030), (-.100, .046)], .018,
         'gun_navy', .005)
    slots(model, (-.235, -.215, -.195), .062, (.026, .007), .018, 'plasma_glow', 20)
    knob(model, (-.025, .085, -.065), .014, .005, -1, 'plasma_glow')
    frame_sight(model, .116, RIFLE_LINE, -.052, 'gun_navy', 'plasma_glow', 6)
    model.add(lathe([(-.095, .021), (-.010, .021)], 8, (0, 0, .094), STANDING, squash=(.75, 1.2)), 'plasma_glow', part='Clip', smooth=60)
    for low, high in ((-.115, -.092), (-.020, .020)):
        model.add(lathe([(low, .024), (high, .024)], 8, (0, 0, .094), STANDING, squash=(.75, 1.25)), 'steel', part='Clip')
    return model


def beam_laser():
    """Long and thin: a pack of cooling fins, a green rod between two rails, and a dish round the lens."""
    model = long_gun((BORE, .72), port=None)
    slab(model, [(-.095, .040), (-.095, .100), (.160, .100), (.176, .060), (.140, .040), (.128, .002), (.058, .002), (.050, .022),
                 (-.070, .022)], .019, 'gun_black', .004)
    for i in range(7):
        model.add(box((.064, .056, .006), (0, .090, .010 + i * .020), .002), 'steel')
    model.add(box((.046, .030, .130), (0, .094, .070)), 'laser_glow')
    pistol_grip(model, 'gun_black', 'steel')
    tube(model, [(.170, .024), (.182, .029), (.335, .029), (.350, .018)], BORE, 'gun_slate', 6)
    tube(model, [(.345, .008), (.660, .008)], BORE, 'laser_glow', 6)
    for y in (-.017, .017):
        model.add(box((.008, .006, .320), (0, BORE + y, .500), .0015), 'gun_dark')
    for z in (.44, .55):
        tube(model, [(z - .005, .023), (z + .005, .023)], BORE, 'steel', 6)
    dish = [(.650, .010), (.660, .020), (.700, .046), (.706, .046), (.676, .012)]
    model.add(lathe(dish, 12, (0, BORE, 0)), 'steel', smooth=30)
    tube(model, [(.670, .013), (.700, .009), (.722, 0)], BORE, 'laser_glow', 6, smooth=1)
    tube(model, [(-.260, .011), (-.090, .011)], .078, 'steel')
    tube(model, [(-.210, .016), (-.130, .016)], .078, 'laser_glow', 6)
    slab(model, [(-.250, .100), (-.272, .104), (-.280, .040), (-.272, -.026), (-.256, -.020), (-.260, .040)], .016, 'gun_black')
    frame_sight(model, .098, RIFLE_LINE, -.040, 'gun_slate', 'laser_glow')
    for z in (.078, .110):
        model.add(lathe([(-.105, .012), (.020, .012)], 6, (0, 0, z), STANDING), 'laser_glow', part='Clip', smooth=1)
    for y in (-.108, -.014):
        model.add(box((.030, .022, .066), (0, y, .094), .004), 'gun_slate', part='Clip')
    return model


def rocket_launcher():
    """Four tubes in a block before the hand, and a funnel over the shoulder."""
    model = long_gun((BORE, .72), port=None)
    tube(model, [(-.170, .030), (.380, .029)], BORE, 'gun_olive_dark', 10)
    funnel = [(-.160, .033), (-.200, .033), (-.270, .045), (-.282, .045), (-.282, .038), (-.220, .024)]
    model.add(lathe(funnel, 10, (0, BORE, 0), caps=OPEN), 'gun', smooth=30)
    model.add(lathe([(-.226, 0), (-.225, .028)], 10, (0, BORE, 0)), 'hole')
    model.add(box((.072, .078, .230), (0, .076, .040), .014), 'gun_olive')
    slots(model, (-.030, -.008, .014), .080, (.040, .010), .036, 'saffron', 25)
    pin(model, .080, .110, .009, .038, 'steel')
    slab(model, [(-.040, .044), (-.030, .022), (.050, .022), (.056, .000), (.136, .000), (.144, .044)], .020, 'gun')
    pistol_grip(model, 'gun_black', 'steel_red')
    model.add(loft([((0, BORE, .350), .030, .030), ((0, BORE, .400), .058, .054), ((0, BORE, .620), .058, .054)], 12, UP, 5), 'gun_olive')
    model.add(loft([((0, BORE, z), .060, .056) for z in (.560, .590)], 12, UP, 5), 'saffron')
    for x in (-.027, .027):
        for y in (BORE - .026, BORE + .026):
            tube(model, [(.610, .026), (.690, .026), (.690, .021), (.660, .021)], y, 'gun_dark', 10, x)
            tube(model, [(.660, .020), (.690, .015), (.718, 0)], y, 'steel_red', 8, x, 60)
    frame_sight(model, .112, RIFLE_LINE, .050, 'gun_olive_dark')
    model.add(box((.032, .135, .072), (0, -.040, .096), .005), 'gun_olive', part='Clip')
    model.add(box((.034, .016, .074), (0, -.080, .096)), 'saffron', part='Clip')
    return model


ASSETS = {
    **with_lookalikes('WP_SciFiGun', blaster, WEAPON),
    **with_lookalikes('WP_SciFiBluePlasmaGun', plasma_rifle, WEAPON),
    **with_lookalikes('WP_SciFiLaserGun', beam_laser, WEAPON),
    **with_lookalikes('WP_SciFiRocketLauncher', rocket_launcher, WEAPON),
}
