"""People as they look from afar: without what no pose shows, and with no more corners than keep their shape."""
import numpy as np

from kit.figures.clips import Stance
from kit.figures.skeleton import BONES, HEAD, JOINT, other_side
from kit.maths import Vector
from kit.rays import Faces, connected, middle_and_normal
from kit.shading import sphere
from kit.shapes import plainer
from kit.skin import Skin

# For each level the smallest part that is kept, the share of the sides, by how much a surface may move, in metres, and how
# much of a small part has to show for each of its triangles, in square metres: on the body, on the head.
LEVELS = {1: (.045, .7, .018, (.0001, 0)), 2: (.07, .5, .032, (.0008, .00003)), 3: (.10, .5, .085, (.0025, .0015))}
POSES = (
    Stance(),                                                                           # aims
    Stance(right_grip=0, left_grip=0, right_hand=(.7, 1.42, 0), left_hand=(-.7, 1.42, 0)),
    Stance(hips=(12, 0, 0), spine=(10, 12, 0), chest=(8, 12, 0), right_grip=0, left_grip=0, right_hand=(.2, 1.2, .3),
           left_hand=(-.2, 1, -.2), foot_r=(.1, .5, -.5), foot_turn_r=(50, 0, 0), foot_l=(-.1, .12, .35)),      # runs
    Stance(hips_shift=(0, -.5, 0), right_grip=0, left_grip=0, right_hand=(.2, .6, .4), left_hand=(-.2, .6, .4), head=(-10, 30, 0),
           foot_r=(.14, .095, .42), foot_l=(-.14, .095, .42)))                          # sits
SIDE = .2                   # cosine between a face and a look at it
LOOKS = sphere(40)
FLAT = .25                  # share of a part's faces, less those that look the other way, from which on it lies on something
UNSEEN = 2e-5               # square metres
OTHER_SIDE = [BONES.index(other_side(bone)) for bone in BONES]


def make(maker, level, together=None, levels=LEVELS):
    """together: for figures of parts that may be missing.  It tells from the names of two whether they are ever seen at once."""
    smallest, sides, tolerance, worth = levels[level]
    with plainer(smallest, sides=sides, person=True):
        model = maker()
    turns = np.array([in_pose(stance.pose()) for stance in POSES])
    weights = np.array([[of_point.get(bone, 0) for bone in BONES] for of_point in model.weights])
    flat = np.c_[np.array(model.points), np.ones(len(model.points))]
    poses = [[Vector(point[:3]) for point in np.einsum('pb,bij,pj->pi', weights, matrices, flat)] for matrices in turns]
    drop_small(model, weights, poses, worth, model.by_part() if together else [model.faces])
    for faces in model.by_part() if together else model.shaded_together():
        worn = faces[0].part in model.worn          # from near one may look into it when it has fallen off
        hide(poses, faces, model.faces if worn and level > 1 else faces)
    skin = Skin(model, weights, turns, OTHER_SIDE)
    skin.errors[weights[:, BONES.index(HEAD)] == 1] *= 2          # hair stays below hats, eyes stay in faces
    skin.keep_apart(model, tolerance, together or (lambda *_: True))
    skin.coarsen(tolerance)
    skin.give_back(model, BONES)
    return model


def in_pose(pose):
    """For each bone the matrix that carries its skin along."""
    matrices = []
    for bone in BONES:
        if bone not in pose.turns:
            pose.set(bone)
        turn = pose.turns[bone].to_matrix()
        matrix = np.eye(4)
        matrix[:3, :3] = turn
        matrix[:3, 3] = pose.places[bone] - turn @ JOINT[bone]
        matrices.append(matrix)
    return matrices


def drop_small(model, weights, poses, worth, groups):
    """Takes away small parts that lie on others.  groups: the faces that hide each other."""
    everything, shown = Faces(model.points, model.faces), {}
    for faces in groups:
        shown |= seen(poses, faces, faces)
    dropped = set()
    for part in connected(model.faces):
        on_head = all(weights[corner][BONES.index(HEAD)] == 1 for face in part for corner in face.corners)
        wanted = worth[on_head] * min(8, sum(len(face.corners) - 2 for face in part))
        if sum(shown[id(face)] for face in part) < wanted and lies_on_others(model.points, part, everything):
            dropped.update(map(id, part))
    model.faces = [face for face in model.faces if id(face) not in dropped]


def hide(poses, faces, others):
    """Marks the faces that no pose shows."""
    shown = seen(poses, faces, others)
    for face in faces:
        face.hidden = shown[id(face)] < UNSEEN


def lies_on_others(points, part, everything):
    """Whether something else shows when the part is gone, rather than a hole.  What goes round a body may hide a gap."""
    middles, normals = zip(*(middle_and_normal([points[corner] for corner in face.corners]) for face in part))
    outwards, area, covered = sum(normals, Vector()), sum(normal.length for normal in normals), 0
    if outwards.length < FLAT * area:
        return False
    for place, normal in zip(middles, normals):
        owner = everything
        while owner:
            place, behind, owner = everything.next(place, -outwards)
            if owner and behind.dot(outwards) > 0 and not any(owner is face for face in part):
                covered += normal.length
                break
    return covered > area * .8


def seen(poses, faces, others):
    """How much of each face shows between the others, in the pose that shows most of it."""
    shown = dict.fromkeys(map(id, faces), 0)
    for points in poses:
        tree = Faces(points, others).tree
        for face in faces:
            shown[id(face)] = max(shown[id(face)], in_view([points[corner] for corner in face.corners], tree))
    return shown


def in_view(corners, tree):
    """The area of a face, as far as it shows from all around.  Bent ones have their triangles looked at one by one."""
    return sum(triangle_in_view([corners[0], b, c], tree) for b, c in zip(corners[1:], corners[2:]))


def triangle_in_view(corners, tree):
    middle, normal = middle_and_normal(corners)
    if normal.length < 1e-9:
        return 0
    looks = [along for along in LOOKS if along.dot(normal) > SIDE * normal.length]
    places = [middle, *(middle.lerp(corner, .8) for corner in corners)]
    lift = normal.normalized() * .0005
    seen = sum(in_sight(place + lift, along, tree) for place in places for along in looks)
    return normal.length * seen / len(places) / len(looks)


def in_sight(place, along, tree):
    """Whether nothing that shows its front to the one who looks lies between; faces have no back."""
    while True:
        place, normal, *_ = tree.ray_cast(place, along)
        if place is None:
            return True
        if normal.dot(along) > 0:
            return False
        place = place + along * .0005
