"""What is held and is no weapon to strike or shoot with: medkit, time bomb, phone, shield, and the scope for the old rifle."""
import math

from kit.asset import Asset, with_lookalikes
from kit.figures.mounts import PHONE_IN_HAND
from kit.guns import STANDING, WEAPON, scope
from kit.maths import FORWARD, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, lathe, loft

FOLDER = 'weapons'


def medkit():
    """A green case with a white cross, held by its right edge."""
    model = Model()
    middle = Vector((-.084, .012, 0))
    model.add(box((.160, .130, .056), middle, .010), 'door_green')
    model.add(box((.163, .133, .006), middle, .002), 'gun_ivory')
    for size in ((.076, .024, .0585), (.024, .076, .0583)):
        model.add(box(size, middle), 'gauze')
    for x in (-.045, .045):
        model.add(box((.020, .008, .026), middle + Vector((x, .066, 0)), .002), 'steel')
    handle = [(middle + Vector((x, y, 0)), .005, .009) for x, y in ((-.030, .064), (-.025, .080), (.025, .080), (.030, .064))]
    model.add(loft(handle, 6, FORWARD), 'tape', smooth=60)
    model.mount('TagBarrel', tuple(middle))
    return model


def time_bomb():
    """Sticks in tape, with an alarm clock that looks at whoever holds them."""
    model = Model()
    for x, z in ((-.008, -.002), (-.040, -.002), (-.072, -.002), (-.024, .026), (-.056, .026)):
        model.add(lathe([(-.075, .013), (-.072, .016), (.122, .016), (.125, .013)], 8, (x, 0, z), STANDING), 'madder', smooth=50)
    for y in (-.048, .098):
        model.add(loft([((-.040, y + way, .008), .052, .037, .029) for way in (-.009, .009)], 12, FORWARD, 3.2), 'tape', smooth=50)
    clock = Vector((-.052, .058, -.018))
    behind = turn(yaw=180)
    model.add(lathe([(0, .033), (.020, .035), (.024, .033), (.024, .029), (.020, .029)], 14, clock, behind), 'brass', smooth=40)
    model.add(lathe([(.020, .030), (.0205, 0)], 14, clock, behind), 'sight')
    face = clock + Vector((0, 0, -.0215))
    for roll, length, paint in ((-6, .024, 'hole'), (60, .016, 'hole'), (-140, .025, 'red_dot')):
        model.add(box((.0026, length, .001), face + turn(roll=roll) @ Vector((0, length / 2, 0)), turn=turn(roll=roll)), paint)
    for side, paint in ((-1, 'saffron'), (1, 'indigo')):
        model.add(lathe([(0, .013), (.007, .011), (.012, 0)], 8, clock + Vector((side * .020, .031, -.010)), turn(-55, side * 90)),
                  'brass', smooth=60)
        wire = [(side * .030, .010, -.008), (side * .044, .050, -.004), (side * .034, .088, .008), (side * .020, .084, .018),
                (side * .016, .064, .018)]
        model.add(loft([(clock + Vector(point), .002, .002) for point in wire], 4, FORWARD), paint, smooth=80)
    if Detail.bevels:
        for hour in range(0, 360, 30):
            model.add(box((.0016, .004, .001), face + turn(roll=hour) @ Vector((0, .026, 0)), turn=turn(roll=hour)), 'hole')
    model.mount('TagBarrel', (-.04, .02, .01))
    return model


def phone():
    """It lies in a character's right palm, the screen to the left, once the game has moved and turned it by PHONE_IN_HAND."""
    held = Model()
    held.add(box((.011, .130, .062), (.002, .020, 0), .004), 'gun_black')
    held.add(box((.002, .108, .054), (-.0032, .022, 0)), 'screen')
    held.add(box((.002, .012, .012), (.008, .070, .016), .001), 'lens')
    back = turn(*PHONE_IN_HAND.turn).inverted()
    grip = back @ -Vector(PHONE_IN_HAND.at)
    model = Model()
    model.add_model(held, grip, back)
    model.mount('TagBarrel', tuple(grip))
    return model


def rifle_scope():
    """Slim, with brass rings.  Its origin lies on its line of sight."""
    model = Model()
    scope(model, -.046, -.100, .170, .011, .017, 'gun_blued', line=0)
    for z in (-.098, .112, .160):
        model.add(lathe([(z, .0152 if z < 0 else .0180), (z + .007, .0152 if z < 0 else .0180)], 12), 'brass')
    return model


def old_shield():
    """Round, of bronze and blue glaze, with a sun on it.  Its front is +z, its straps lie on the forearm."""
    model = Model()
    model.add(lathe([(-.006, 0), (-.012, .270), (.004, .270), (.028, .160), (.040, 0)], 16),
              lambda centre, normal: 'wood_dark' if normal.z < 0 else 'glaze_dark', smooth=30)
    rim = [(-.016, .262), (-.016, .290), (.008, .290), (.014, .258), (-.016, .262)]
    model.add(lathe(rim, 16, caps=OPEN), 'old_bronze', smooth=30)
    model.add(lathe([(.030, .088), (.044, .080), (.070, .052), (.082, 0)], 12), 'old_bronze_edge', smooth=50)
    for i in range(8):
        way = turn(roll=i * 45)
        ray = box((.052, .150, .010), way @ Vector((0, .166, .026)), turn=way @ turn(pitch=-9), taper=(.1, 1))
        model.add(ray, 'old_bronze_edge')
        angle = math.radians(i * 45 + 22.5)
        model.add(lathe([(.008, .012), (.020, .008), (.023, 0)], 6, (math.cos(angle) * .236, math.sin(angle) * .236, 0)), 'gold', smooth=60)
    for x in (-.07, .07):
        model.add(box((.030, .130, .040), (x, 0, -.024), .008), 'hilt_leather')
    return model


ASSETS = {
    **with_lookalikes('WP_MedKit', medkit, WEAPON, 2),
    **with_lookalikes('WP_Bomb_OldTimer', time_bomb, WEAPON, 3),
    **with_lookalikes('Shield_MummyShield', old_shield, WEAPON, 3),
    'WP_Bomb_OldTimer_Collider': Asset(time_bomb, WEAPON, smallest_part=.1, collider=True),
    'WP_MobilePhone': Asset(phone, WEAPON),
    **with_lookalikes('ATH_Scope_M1', rifle_scope, WEAPON),
}
