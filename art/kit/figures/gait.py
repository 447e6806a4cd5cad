"""Walking, running and turning on the spot, in any direction.

A foot that stands goes backwards exactly as fast as the figure travels, and rolls over heel and toe: it never slides.
In all gaits the right foot is in the middle of its stand at phase 0, so the game can mix any two of them.
"""
import math
from dataclasses import dataclass, replace

from kit.figures.clips import RATE, Stance, Travel
from kit.maths import FORWARD, RIGHT, UP, Vector, smoothstep, turn

ANKLE = .095                                                            # above the floor
HEEL, TOE = Vector((0, -ANKLE, -.07)), Vector((0, -ANKLE, .19))         # from the ankle
HIPS_FOLLOW, FEET_FOLLOW = .55, .75     # shares of a sideways heading by which they turn into it


@dataclass(frozen=True)
class Gait:
    speed: float            # metres a second
    frames: int             # of two steps
    duty: float             # share of that time for which a foot stands
    lands_at: float         # metres before the hips
    strike: float           # pitch of the foot as it lands, and as it pushes off
    push: float
    lift: float             # metres by which the swinging foot rises, and how early: 1 in the middle, less before it
    early: float
    track: float            # of each foot from the middle
    crouch: float           # of the hips, and how much higher they are in the middle of a stand
    bob: float
    lean: float
    twist: float            # of the hips with each step


def rolled(flat, pitch, yaw):
    """Where the ankle is when a foot that would stand flat at a place is tipped over its heel or its toe."""
    pivot = TOE if pitch > 0 else HEEL
    return flat + turn(yaw=yaw) @ pivot - turn(pitch, yaw) @ pivot


def foot(gait, phase, way, side, yaw):
    """Place and turn of a foot.  way: where the figure travels; side: from the middle to this foot's track."""
    stride = gait.speed * gait.frames / RATE

    def standing(u):
        pitch = gait.strike * smoothstep(.25, 0, u) + gait.push * max(0, (u - .5) / .5) ** 2
        return rolled(side + UP * ANKLE + way * (gait.lands_at - stride * gait.duty * u), pitch, yaw), pitch

    phase = (phase + gait.duty / 2) % 1
    if phase < gait.duty:
        place, pitch = standing(phase / gait.duty)
        return tuple(place), (pitch, yaw, 0)
    u = (phase - gait.duty) / (1 - gait.duty)
    # It leaves and meets the ground going backwards, so it swings a little beyond both places.
    beyond = min(.6, stride * (1 - gait.duty)) * u * (1 - u) * (2 * u - 1)
    place = standing(1)[0].lerp(standing(0)[0], smoothstep(0, 1, u)) + way * beyond
    place.y += gait.lift * math.sin(math.pi * u ** gait.early) * smoothstep(-.2, .25, u)
    pitch = gait.push + (gait.strike - gait.push) * smoothstep(.15, .9, u) + gait.lift * 130 * math.sin(math.pi * u) ** 2 * (1 - u)
    return tuple(place), (pitch, yaw, 0)


def legs_face(heading):
    """Up to 90 degrees they turn towards the heading, from 135 on away from it: he goes backwards.  Between, they turn over."""
    off = abs(heading)
    facing = off if off <= 90 else off - 180 if off >= 135 else 90 - 3 * (off - 90)
    return math.copysign(1, heading) * facing


def crossing(gait):
    """Where his legs turn over he goes sideways on the balls of his feet, which cross: shorter steps, as far to one side as the other."""
    frames = round(gait.frames * .8)
    return replace(gait, frames=frames, lands_at=gait.speed * frames / RATE * gait.duty / 2, strike=20, push=30,
                   lift=gait.lift * 1.2, track=gait.track * 1.4)


def stepping(gait, heading, arms):
    """Two steps towards a heading in degrees, while the chest faces ahead.  arms(stance, swing, bob) gives it its arms."""
    if 90 < abs(heading) < 135:
        gait = crossing(gait)
    backwards = abs(heading) > 112          # which is walking the opposite way, played in reverse
    facing, way = legs_face(heading), turn(yaw=heading) @ FORWARD * (-1 if backwards else 1)
    hips_yaw, feet_yaw = facing * HIPS_FOLLOW, facing * FEET_FOLLOW
    across, knee = turn(yaw=feet_yaw) @ RIGHT, turn(yaw=feet_yaw) @ FORWARD
    lean = gait.lean * (.35 if backwards else 1)

    def stance(phase):
        angle = phase * math.tau
        swing, bob, sway = -math.sin(angle), math.cos(2 * angle), math.cos(angle)     # swing 1: the right foot is ahead
        foot_r, foot_turn_r = foot(gait, phase, way, across * gait.track, feet_yaw + 4)
        foot_l, foot_turn_l = foot(gait, phase + .5, way, across * -gait.track, feet_yaw - 4)
        twist = gait.twist * swing
        return arms(Stance(
            hips=(lean * .5, hips_yaw - twist, 2 * sway), spine=(lean * .3, twist - hips_yaw * .4, -1.5 * sway),
            chest=(lean * .3, twist * .9 - hips_yaw * .35, -.5 * sway), head=(2, 0, 0), look_ahead=.9,
            hips_shift=tuple(across * .014 * sway + UP * (gait.bob * bob - gait.crouch)),
            foot_r=foot_r, foot_l=foot_l, foot_turn_r=foot_turn_r, foot_turn_l=foot_turn_l,
            knee_r=tuple(knee + across * .08), knee_l=tuple(knee - across * .08)), swing, bob)

    poses = [stance(frame / gait.frames * (-1 if backwards else 1)).pose() for frame in range(gait.frames + 1)]
    return Travel(poses, turn(yaw=heading) @ FORWARD * gait.speed)


def turning(standing, spin, frames=18, duty=.55):
    """Two steps on the spot for a figure that is turned by so many degrees a second."""
    reach = spin * frames / RATE * duty

    def step(phase, place, foot_turn, knee):
        phase = (phase + duty / 2) % 1
        u = max(0, phase - duty) / (1 - duty)
        yaw = reach * (.5 - phase / duty if phase < duty else smoothstep(0, 1, u) - .5)
        lift = math.sin(math.pi * u)
        return (tuple(turn(yaw=yaw) @ Vector(place) + UP * .075 * lift), (12 * lift, foot_turn[1] + yaw, 0),
                tuple(turn(yaw=yaw * .7) @ Vector(knee)))

    def stance(phase):
        foot_r, foot_turn_r, knee_r = step(phase, standing.foot_r, standing.foot_turn_r, standing.knee_r)
        foot_l, foot_turn_l, knee_l = step(phase + .5, standing.foot_l, standing.foot_turn_l, standing.knee_l)
        sway = math.cos(phase * math.tau)
        return replace(standing, hips_shift=(.02 * sway, standing.hips_shift[1] - .015, 0), head=(2, spin * .12, 0),
                       foot_r=foot_r, foot_l=foot_l, foot_turn_r=foot_turn_r, foot_turn_l=foot_turn_l,
                       knee_r=knee_r, knee_l=knee_l)

    return [stance(frame / frames).pose() for frame in range(frames + 1)]
