"""Where everything stands in the training yard: 120 x 80 m, the middle at the origin, x to the east, z to the north.

One walks from the start in the west clockwise round the yard, over the obstacles in the north, to the shooting range in
the south, past crates, barrels and the hut, to the gate.
"""
from math import hypot

HALF_WIDTH, HALF_DEPTH = 60, 40
START, GATE = (-50, -1), (-60, -15)
PATH_WIDTH = 4.4
CORNER = 7                                              # radius of the path's curves
PATH = [START, (-50, 28), (50, 28), (50, -15), (-75, -15)]
SIDE_PATHS = [[(-22.9, -15), (-22.9, -8)], [(6, -15), (6, -11)], [(-26.6, -3), (-26.6, 3), (-16, 9)], [(-2, 28), (-2, 18)],
              [(50, -15), (50, -24)]]
RANGE = -54, 47, -37.5, -22                             # left, right, near and far edge of the sand
PIT = 6, -3                                             # for the barrels
PIT_RADIUS, PIT_DEPTH = 5, .9

NORTH, EAST, SOUTH, WEST = 0, 90, 180, 270              # where a model's front looks

# Model, x, z, where it looks; and the height, if it stands on something.
PLACES = [
    ('Notice_Board', -55, -1, EAST), ('Sign_Key', -46.6, 4, SOUTH),
    ('Kerb', -50, 13, NORTH), ('Sign_Key', -46.6, 10, SOUTH),
    ('Bridge', -26, 28, EAST), ('Sign_Key', -33.5, 24.8, WEST),
    ('Jump_Wall', -6, 28, EAST), ('Sign_Key', -10, 24.8, WEST),
    ('Pipe', 14, 28, EAST), ('Sign_Key', 8.5, 24.8, WEST), ('Sign_Key', 24, 24.8, WEST),

    ('Shooting_Stand', 50, -30, WEST), ('Sign_Key', 46.4, -19.8, NORTH),
    *(('Shooting_Table', 48.6, z, WEST, .1) for z in (-35.2, -32.6, -30, -27.4, -24.8)),
    *(('Practice_Target', x, z, EAST) for x, z in (
        (38.6, -34), (38.6, -30), (38.6, -26), (23.6, -35.5), (23.6, -31.8), (23.6, -28.2), (23.6, -24.5),
        (-1.4, -33), (-1.4, -27), (-51.4, -32), (-51.4, -28))),
    ('Sign_10', 38.6, -23, EAST), ('Sign_25', 23.6, -23, EAST), ('Sign_50', -1.4, -23, EAST), ('Sign_100', -51.4, -23.4, EAST),
    *(('Sandbags', -53.4, -36 + i * 2.05, EAST) for i in range(7)),

    ('Sign_Key', 38, -11.6, EAST),
    ('Crate', 33, -8.5, 4), ('Crate', 34, -8.4, -6), ('Crate', 33.5, -8.4, 20, .9), ('Crate', 31.2, -7.2, 32),
    ('Crate', 34.6, -6.8, 12),
    *(('Glass_Stand', x, -8.4, SOUTH) for x in (28, 26, 24)), *(('Glass_Pane', x, -8.4, SOUTH, .5) for x in (28, 26, 24)),
    ('Sign_Key', 10.5, -11.6, EAST),
    ('Barrel', 5.2, -3.4, 10, -PIT_DEPTH), ('Barrel', 6.1, -2.6, 60, -PIT_DEPTH), ('Barrel', 7.4, -3.8, 130, -PIT_DEPTH),
    ('Barrel', 4.6, -1.2, 200, -PIT_DEPTH), ('Barrel', 7.6, -.9, 300, -PIT_DEPTH),
    *(('Sandbags_Arc', *PIT, yaw, 0, 2) for yaw in (0, 90, 270)),

    ('Sign_Key', -19, -11.6, EAST), ('Hut', -24, -6, SOUTH),
    ('Table', -21.2, -4.8, 90, .1), ('Stool', -20.4, -4.4, 0, .1), ('Stool', -22, -5.2, 0, .1), ('Shelf', -20.4, -7.6, WEST, .1),
    ('Bunk', -27.2, -6.8, NORTH, .1), ('Locker', -25.3, -7.9, NORTH, .1),

    ('Gate', *GATE, EAST),
    *(('Fence_Bars', -58.5 + i * 3, -8.6, NORTH) for i in range(6)),

    ('Flag_Pole', -2, 15, SOUTH), ('Bench', -6, 13.4, 40), ('Bench', 2, 13.4, -40), ('Bench', -55.5, 5, EAST),
    ('Table', 26, 9, 20), ('Bench', 26.5, 7.9, 20), ('Bench', 25.5, 10.1, 200),

    ('Lamp_Post', -53.2, -5, EAST), ('Lamp_Post', -53.2, 17, EAST), ('Lamp_Post', -38, 31.2, SOUTH),
    ('Lamp_Post', -15, 31.2, SOUTH), ('Lamp_Post', 3, 31.2, SOUTH), ('Lamp_Post', 30, 31.2, SOUTH),
    ('Lamp_Post', 53.2, 14, WEST), ('Lamp_Post', 53.2, -8, WEST), ('Lamp_Post', 20, -11.8, SOUTH),
    ('Lamp_Post', -12, -11.8, SOUTH), ('Lamp_Post', -40, -11.8, SOUTH),

    ('Tree_Oak', -14, 11, 20), ('Tree_Oak', 14, 16, 130), ('Tree_Oak', -36, 14, 250), ('Tree_Oak', 40, 2, 80),
    ('Tree_Oak', -56, 34, 10), ('Tree_Oak', 33, 34.5, 200), ('Tree_Oak', -36, -6, 300), ('Tree_Oak', 56, 3, 45),
    ('Tree_Birch', -30, 9, 0), ('Tree_Birch', -28, 11.5, 100), ('Tree_Birch', 21, 2, 40), ('Tree_Birch', -9, 34.5, 60),
    ('Tree_Birch', 44, 20, 160), ('Tree_Birch', -44, 22, 10),
    ('Tree_Pine', 36, 17, 0), ('Tree_Pine', 39, 14, 70), ('Tree_Pine', 34, 13, 150), ('Tree_Pine', 56, 34, 30),
    ('Tree_Pine', 52, 36.5, 80), ('Tree_Pine', -47, 36, 190), ('Tree_Pine', -24, 35.5, 20), ('Tree_Pine', 22, 36, 290),
    ('Tree_Pine', -57, 22, 60), ('Tree_Pine', 57, 24, 240), ('Tree_Pine', -41, 7, 20), ('Tree_Pine', 8, 36, 10),

    *(('Bush', x, z, yaw) for x, z, yaw in (
        (-6.5, 31.4, 10), (-5.6, 24.6, 70), (14.2, 31.8, 20), (13.6, 24.2, 100), (-26, 31, 40), (-27, 25, 200), (-33, -4, 30),
        (-34.5, -8, 80), (-17.5, -3, 10), (-18, -8.2, 90), (-30, -7, 0), (38, -6, 45), (19, -6, 80), (-44, 2, 10),
        (-41, -9.4, 60), (-39, -7.6, 10), (45, 8, 30), (-20, 16, 0), (9, 9, 60), (30, 20, 10), (-56.5, 12, 50), (56, -14, 80))),
    *(('Rock', x, z, yaw) for x, z, yaw in (
        (-11, 7, 20), (-32, 18, 100), (41, 8, 200), (17, -3, 60), (-45, 25, 10), (56, 18, 90), (-7, 2, 130), (28, 17, 0))),
]


def from_line(x, z, points):
    """Distance from a row of points with straight lines between them."""
    return min(from_segment(x, z, a, b) for a, b in zip(points, points[1:]))


def from_segment(x, z, a, b):
    across, up = b[0] - a[0], b[1] - a[1]
    share = min(1, max(0, ((x - a[0]) * across + (z - a[1]) * up) / (across * across + up * up)))
    return hypot(x - a[0] - share * across, z - a[1] - share * up)


def from_box(x, z, left, right, near, far):
    """Distance from a rectangle, negative inside."""
    across, up = max(left - x, x - right), max(near - z, z - far)
    return hypot(max(across, 0), max(up, 0)) + min(max(across, up), 0)


def from_path(x, z):
    """Distance from the edge of the nearest path, negative on it."""
    round_yard = abs(from_box(x, z, PATH[1][0] + CORNER, PATH[2][0] - CORNER, PATH[3][1] + CORNER, PATH[1][1] - CORNER) - CORNER)
    if x < -43 and z < START[1]:                        # the ring is open between the start and the gate
        round_yard = from_line(x, z, PATH[-2:])
    round_yard = min(round_yard, from_line(x, z, [(0, GATE[1]), PATH[-1]]))
    side = min(from_line(x, z, points) for points in SIDE_PATHS) + .9
    plaza = hypot(x - START[0], z - START[1]) - 4 + PATH_WIDTH / 2
    return min(round_yard, side, plaza) - PATH_WIDTH / 2


def from_sand(x, z):
    """Distance from the sand of the range and of the pit, negative on it."""
    return min(from_box(x, z, *RANGE), hypot(x - PIT[0], z - PIT[1]) - PIT_RADIUS + 1)


def height(x, z):
    """Of the ground, in metres: flat where one walks, with a pit, an earth wall behind the range and soft mounds."""
    def smooth(start, end, value):
        t = min(1, max(0, (value - start) / (end - start)))
        return t * t * (3 - 2 * t)

    pit = -PIT_DEPTH * smooth(PIT_RADIUS, PIT_RADIUS - 3.4, hypot(x - PIT[0], z - PIT[1]))
    bank = 3.4 * smooth(-54, -57.5, x) * smooth(-20.5, -23.5, z)
    mounds = sum(high * smooth(radius, 0, hypot(x - left, z - near)) for left, near, high, radius in (
        (-14, 10, .8, 7), (36, 14.5, 1.1, 8), (-32, 12, .6, 7), (14, 15, .7, 6), (40, 3, .6, 6)))
    return pit + bank + mounds
