"""The lie of the land in the training yard: 120 x 80 m, the middle at the origin, x to the east, z to the north.

What stands in it is in content/templates/maps/Training/TrainingYard.yaml.
"""
import re
from math import hypot
from pathlib import Path

HALF_WIDTH, HALF_DEPTH = 60, 40
START, GATE = (-50, -1), (-60, -15)
PATH_WIDTH = 4.4
CORNER = 7                                              # radius of the path's curves
PATH = [START, (-50, 28), (50, 28), (50, -15), (-75, -15)]
SIDE_PATHS = [[(-22.9, -15), (-22.9, -8)], [(6, -15), (6, -11)], [(-26.6, -3), (-26.6, 3), (-16, 9)], [(-2, 28), (-2, 18)],
              [(50, -15), (50, -24)]]
RANGE = -54, 47, -37.5, -22                             # left, right, near and far edge of the sand
PIT = 6, -3                                             # for the barrels
PIT_RADIUS, PIT_DEPTH = 6.2, .9
POND, POND_SIZE, POND_DEPTH = (-8, 1), (6, 4.2), .55
WATER = -.16                                           # height of its surface

CONTENT = Path(__file__).parent.parent / 'content'


def places(template='TrainingYard'):
    """What the game's template puts into the yard, each as (template, position, yaw)."""
    text = next((CONTENT / 'templates').rglob(f'{template}.yaml')).read_text()
    return [(name, tuple(map(float, position.split(','))), float(yaw or 0)) for name, position, yaw in re.findall(
        r'template: (\w+),?\s+position: \[(.+?)\](?:,?\s+rotation: \[0, ([-.\d]+), 0\])?', text)]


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
    """Distance from the sand of the range, the pit and the pond's shore, negative on it."""
    return min(from_box(x, z, *RANGE), hypot(x - PIT[0], z - PIT[1]) - PIT_RADIUS + 1, (in_pond(x, z) - .96) * 5)


def in_pond(x, z):
    """0 in the middle, 1 on the upper edge of the shore."""
    return hypot((x - POND[0]) / POND_SIZE[0], (z - POND[1]) / POND_SIZE[1])


def height(x, z):
    """Of the ground, in metres: flat where one walks, with a pit, an earth wall behind the range and soft mounds."""
    def smooth(start, end, value):
        t = min(1, max(0, (value - start) / (end - start)))
        return t * t * (3 - 2 * t)

    pit = -PIT_DEPTH * smooth(PIT_RADIUS, PIT_RADIUS - 2.7, hypot(x - PIT[0], z - PIT[1]))
    bank = 3.4 * smooth(-54, -57.5, x) * smooth(-20.5, -23.5, z)
    mounds = sum(high * smooth(radius, 0, hypot(x - left, z - near)) for left, near, high, radius in (
        (-14, 10, .8, 7), (36, 14.5, 1.1, 8), (-32, 12, .6, 7), (14, 15, .7, 6), (40, 3, .6, 6)))
    return pit + bank + mounds - POND_DEPTH * smooth(1, .55, in_pond(x, z))
