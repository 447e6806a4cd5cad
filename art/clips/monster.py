"""The monster's clips.  A key says where body and feet are; the legs follow."""
import math
from dataclasses import dataclass, replace

from kit import glb
from kit.figures.clips import RATE, blend, sample
from kit.figures.poses import two_bones
from kit.figures.skeleton import other_side
from kit.figures.spider import BELLY, FANG, FEET, JOINT, LEGS, THORAX, spider_rig
from kit.maths import UP, Vector, mirror_point, mirror_turn, turn, turn_between, xyzw

SPEED, STRIDE = 3.6, 8 / RATE           # metres a second, as its agent has it; seconds for one step of every leg


@dataclass(frozen=True)
class Crouch:
    shift: tuple = (0, 0, 0)
    body: tuple = (0, 0, 0)             # pitch, yaw, roll
    belly: float = 0                    # degrees upwards
    fangs: float = 0                    # degrees apart
    forefeet: tuple = (0, 0, 0)         # from where they stand; of the right one
    curl: float = 0                     # 1: the feet are drawn in under the body, and go with it

    def pose(self, step=lambda number, right: Vector()):
        """The place of the thorax, and each bone's turn on its parent."""
        place, body = JOINT[THORAX] + Vector(self.shift), turn(*self.body)
        fang = turn(pitch=-self.fangs, roll=self.fangs)
        turns = {THORAX: body, BELLY: turn(pitch=self.belly), FANG: fang, other_side(FANG): mirror_turn(fang)}
        for number, leg in enumerate(LEGS):
            for right, (thigh, shin) in ((True, leg), (False, map(other_side, leg))):
                lift = Vector(self.forefeet) * (1, .3, 0, 0)[number]
                foot = FEET[shin] + (lift if right else mirror_point(lift)) + step(number, right)
                upper, lower = JOINT[shin] - JOINT[thigh], FEET[shin] - JOINT[shin]
                out = Vector((upper.x, 0, upper.z))
                # In the axes of the thorax, from the hip.
                foot = (body.inverted() @ (foot - place) + JOINT[THORAX] - JOINT[thigh]).lerp(out * .1 - UP * .52, self.curl)
                bend = UP + out * 2 * max(0, self.curl)
                knee, foot = two_bones(Vector(), foot, upper.length, lower.length, bend)
                hinge, new_hinge = upper.cross(lower), knee.cross(foot - knee)
                turns[thigh] = turn_between(upper, hinge, knee, new_hinge)
                turns[shin] = turns[thigh].inverted() @ turn_between(lower, hinge, foot - knee, new_hinge)
        return place, turns


def run():
    """Four feet are on the ground while the other four swing ahead."""
    def at(time):
        def step(number, right):
            phase = (time / STRIDE + .5 * ((number + right) % 2)) % 1
            reach = SPEED * STRIDE / 2
            if phase < .5:
                return Vector((0, 0, reach * (.5 - 2 * phase)))
            return Vector((0, .16 * math.sin((phase - .5) * math.tau), reach * (2 * phase - 1.5)))

        wave = math.sin(time / STRIDE * math.tau)
        return Crouch((0, -.02, 0), (0, 3 * wave, 2 * wave), 6 + 4 * wave, 18).pose(step)
    return sample(at, STRIDE)


def keyed(*keys, loop=0):
    return lambda: sample(lambda time: blend(keys, time, loop).pose(), loop or keys[-1][0])


REST = Crouch()
REARED = Crouch((0, .14, -.08), (-32, 0, 0), 26, 45, (-.1, .95, 0))
ON_ITS_BACK = Crouch((0, -.1, -.25), (-12, 20, 180), -14, 35, curl=1)
CLIPS = {
    'Idle': keyed((0, REST), (.9, Crouch((0, -.04, 0), (3, 5, 0), 7, 14)), (1.5, Crouch((0, .02, 0), (-5, -4, 0), 0, 0, (0, .18, .04))),
                  (2, REST), loop=2.6),
    'Run': run,
    # Both land after 0.2 s.
    'Bite': keyed((0, REST), (.1, Crouch((0, -.05, -.1), (-8, 0, 0), 5, 50)),
                  (.2, Crouch((0, .2, .42), (-18, 0, 0), 14, 45, (-.1, .6, .6))),
                  (.3, Crouch((0, .14, .42), (0, 0, 8), 10, -8, (-.1, .3, .55))), (.6, Crouch((0, -.03, -.04))), (1.1, REST)),
    'Pounce': keyed((0, REST), (.12, REARED), (.22, Crouch((0, .24, .36), (-20, 0, 0), 20, 40, (-.2, .85, .6))),
                    (.36, Crouch((0, -.04, .3), (10, 0, 0), 12, -8, (-.1, 0, .4))), (.7, Crouch((0, 0, -.03))), (1.2, REST)),
    'Death': keyed((0, REST), (.12, REARED), (.26, Crouch((0, .4, -.18), (-20, 10, 85), 0, 45, curl=.7)),
                   (.45, replace(ON_ITS_BACK, curl=.9)),
                   (.56, replace(ON_ITS_BACK, shift=(0, -.04, -.25))), (.7, replace(ON_ITS_BACK, curl=.8)), (.85, ON_ITS_BACK),
                   (1, replace(ON_ITS_BACK, curl=.92)), (1.3, ON_ITS_BACK)),
}


class SpiderClips:
    def write(self, name, path):
        glb.write(path, spider_rig(), [self.clip(clip_name, make()) for clip_name, make in CLIPS.items()])
        return ''

    @staticmethod
    def clip(name, poses):
        result = glb.Clip(name, RATE, places={THORAX: [tuple(place) for place, _ in poses]})
        for bone in poses[0][1]:
            turns = [pose[bone] for _, pose in poses]
            for before, now in zip(turns, turns[1:]):
                if before.dot(now) < 0:
                    now.negate()
            result.turns[bone] = [xyzw(each) for each in turns]
        return result


ASSETS = {'Monster_Clips': SpiderClips()}
