#!/usr/bin/python3
"""What one hears all the time in a place: loops whose end runs into their beginning.

Usage: ambiences.py FOLDER [NAME...]
"""
import sys
from functools import partial

import numpy as np

from kit.synth import AIR, RATE, add_at, band, burst, echoes, mix, modes, ring, times, write_sounds
from sounds import AH, EH, OH, OO

FOLDER = 'ambience'


class Loop:
    """Layers without a seam.  `gain` is always the layer's loudness against the others, `length` in seconds."""

    def __init__(self, seed, length):
        self.rng, self.length, self.t = np.random.default_rng(seed), length, times(length)
        self.samples = np.zeros(len(self.t))

    def swell(self, turns):
        """Rises and falls between 0 and 1, about so often."""
        waves = (np.sin(2 * np.pi * (n * self.t / self.length + self.rng.uniform())) for n in (turns, 2 * turns + 1))
        return .5 + .33 * next(waves) + .17 * next(waves)

    def air(self, centre, width, gain):
        """Noise round a frequency; a narrow one whistles."""
        shape = np.exp(-(np.log((np.fft.rfftfreq(len(self.t), 1 / RATE) + 1) / centre) / width) ** 2)
        hiss = np.fft.irfft(np.fft.rfft(self.rng.standard_normal(len(self.t))) * shape, len(self.t))
        self.samples += gain * hiss / hiss.std()

    def scatter(self, count, make, gain, far=False):
        """So many sounds of a kind, spread over the loop; far ones come with their echoes."""
        for i in range(count):
            sound = make(self.rng)
            if far:
                sound = echoes(np.pad(sound, (0, RATE)), self.rng, .11, .4, 3500, .16, 25)
            at = int((i + self.rng.uniform(0, .8)) / count * len(self.t))
            self.samples[(np.arange(len(sound)) + at) % len(self.t)] += sound / np.abs(sound).max() * gain * self.rng.uniform(.35, 1)

    def done(self, louder=0):
        return self.samples / self.samples.std() * 10 ** ((AIR + louder) / 20)


def series(sounds_in_turn, pause):
    result = np.zeros(int(len(sounds_in_turn) * pause * RATE) + len(sounds_in_turn[-1]))
    for i, sound in enumerate(sounds_in_turn):
        add_at(result, i * pause, sound)
    return result


def call(length, pitch, fall, harmonics=1):
    """One note of an animal, which drops by a share of its pitch."""
    share = times(length) / length
    phase = 2 * np.pi * np.cumsum(pitch * (1 - fall * share ** 2)) / RATE
    return sum(np.sin(n * phase) / n ** .5 for n in range(1, harmonics + 1)) * np.sin(np.pi * share) ** .8


def songbird(rng):
    return chirp(rng, rng.integers(0, 3))


def crow(rng):
    caw = call(.3, rng.uniform(400, 470), .2, 8) * (1 + .7 * np.sin(2 * np.pi * 68 * times(.3)))
    return series([band(caw, 900, 2100)] * rng.integers(2, 4), .48)


def woodpecker(rng):
    return series([modes(.05, (760, 1, .009), (1330, .5, .005)) * (1 - i / 18) for i in range(14)], rng.uniform(.05, .06))


def owl(rng):
    return series([call(.55, 640, .1), np.zeros(1), call(.14, 600, .05), call(.8, 660, .16)], .5)


def cuckoo(rng):
    return series([call(.16, 690, .02), call(.26, 560, .02), np.zeros(1)] * 3, .33)


def cowbell(rng):
    pitch = rng.choice([520, 610])
    strike = modes(.7, (pitch, 1, .16), (pitch * 1.48, .7, .11), (pitch * 2.7, .35, .06))
    return series([strike * rng.uniform(.3, 1) for _ in range(rng.integers(2, 5))], rng.uniform(.22, .4))


def cricket(rng):
    pulses = series([call(.018, rng.uniform(4300, 4700), 0)] * 4, .03)
    return series([pulses] * rng.integers(4, 9), rng.uniform(.33, .42))


def cicada(rng):
    length = rng.uniform(3, 5)
    hiss = band(band(rng.standard_normal(int(length * RATE)), 5200, 6600), 5200, 6600)
    return hiss * (.5 + .5 * np.sin(2 * np.pi * rng.uniform(30, 42) * times(length))) ** 2 * np.hanning(len(hiss))


def awning(rng):
    return series([burst(.2, rng, 130, 700, .012, .035) * rng.uniform(.4, 1) for _ in range(rng.integers(3, 6))], rng.uniform(.13, .19))


def dove(rng):
    return series([call(.2, 510, -.06), call(.42, 530, .08), np.zeros(1), call(.16, 480, .06)], .27)


def bubble(rng):
    return call(rng.uniform(.015, .05), rng.uniform(450, 1900), -.5)


def sparrow(rng):
    return series([call(.06, rng.uniform(3300, 4300), rng.uniform(-.2, .3), 2) for _ in range(rng.integers(2, 6))], rng.uniform(.14, .26))


def duck(rng):
    quack = band(call(.17, rng.uniform(230, 280), .2, 14), 800, 2400)
    return series([quack * .8 ** i for i in range(rng.integers(2, 6))], .24)


def dog(rng):
    return series([band(call(.13, rng.uniform(330, 380), .35, 7), 400, 1500)] * rng.integers(2, 4), .36)


def passing_car(rng):
    length = rng.uniform(4, 6)
    return band(rng.standard_normal(int(length * RATE)), 180, 900) * np.hanning(int(length * RATE)) ** 3


def talk(rng):
    """A sentence too far away to be understood: syllables of a voice that sinks towards its end."""
    pitch, syllables = rng.choice([115, 135, 200, 230]), []
    for i in range(rng.integers(4, 11)):
        voice = call(rng.uniform(.1, .22), pitch * rng.uniform(.9, 1.2) * .985 ** i, rng.uniform(-.1, .15), 14)
        low, high = (OO, OH, AH, EH)[rng.integers(4)]
        syllables.append((band(voice, low * .8, low * 1.2) + .5 * band(voice, high * .9, high * 1.1)) * rng.uniform(.4, 1))
    return series([*syllables, np.zeros(RATE // 4)], rng.uniform(.15, .2))


def clink(rng):
    pitch = rng.uniform(2300, 3400)
    return series([modes(.25, (pitch, 1, .04), (pitch * 1.6, .5, .02))] * rng.integers(1, 4), .13)


def hammer(rng):
    pitch = rng.uniform(500, 900)
    return series([modes(.5, (pitch, 1, .07), (pitch * 2.3, .7, .05), (pitch * 3.9, .4, .02))] * rng.integers(3, 7), rng.uniform(.45, .7))


def steam(rng):
    return burst(2.2, rng, 2000, 7000, .08, .6)


def bell(pitch):
    """Its hum an octave below, and the minor third that makes it a bell."""
    return modes(7, *((pitch * ratio, gain, decay) for ratio, gain, decay in
                      ((.5, .5, 1.4), (1, .8, 1.1), (1.003, .3, 1.1), (1.19, .6, .8), (1.5, .25, .6), (2, 1, .6), (3, .4, .3),
                       (4.1, .2, .15))))


def radio_base():
    """Wind in spruces and in the stays of the mast."""
    loop = Loop(401, 28)
    loop.air(190, .8, .4 + loop.swell(2))
    loop.air(1300, .9, .6 * loop.swell(3) ** 2)
    loop.air(587, .008, .3 * loop.swell(2) ** 4)
    loop.scatter(2, crow, 1.8, far=True)
    loop.scatter(2, woodpecker, 2, far=True)
    loop.scatter(4, songbird, .6, far=True)
    return loop.done()


def night():
    """So still that a guard's steps are heard."""
    loop = Loop(402, 24)
    loop.air(170, .8, .5 + .6 * loop.swell(2))
    loop.air(1100, .8, .2 * loop.swell(1) ** 3)
    loop.scatter(15, cricket, .9)
    loop.scatter(1, owl, 3, far=True)
    return loop.done(louder=-2)


def valley():
    """Leaves, many birds, and cows on the slopes."""
    loop = Loop(403, 30)
    loop.air(220, .8, .4 + .5 * loop.swell(3))
    loop.air(3200, .7, .25 * loop.swell(4) ** 3)
    loop.scatter(18, songbird, 1.2, far=True)
    loop.scatter(5, cowbell, 1.3, far=True)
    loop.scatter(1, cuckoo, 1.5, far=True)
    return loop.done()


def desert():
    """Gusts that drive sand along the walls and tug at the awnings."""
    loop = Loop(404, 28)
    gusts = loop.swell(3)
    loop.air(150, .7, .3 + gusts)
    loop.air(700, .25, .35 * gusts ** 3)
    loop.air(4500, .5, .2 * gusts ** 4)
    loop.scatter(4, cicada, 1)
    loop.scatter(5, awning, 2.6)
    loop.scatter(2, dove, 1.2, far=True)
    return loop.done()


def alarm():
    """An electric horn that rasps once a second, in a house of bricks."""
    loop = Loop(431, 2.4)
    rasp = band(call(.7, 330, -.12, 12) * (1 + .4 * np.sin(2 * np.pi * 50 * times(.7))), 400, 2600)
    rasp = echoes(np.pad(rasp, (0, RATE // 2)), loop.rng, .05, .4, 3000, .1, 20)
    for start in (0, 1.2):
        loop.samples[(np.arange(len(rasp)) + int(start * RATE)) % len(loop.t)] += rasp
    return loop.done(louder=11)


def weir():
    """Falling water; it is heard from where it is, so it is louder."""
    loop = Loop(405, 8)
    loop.air(320, .9, .8)
    loop.air(2200, 1, .6 + .15 * loop.swell(9))
    loop.scatter(260, bubble, 1.6)
    return loop.done(louder=11)


def snow():
    """Thin wind on a height, and nothing else: snow swallows the rest."""
    loop = Loop(451, 12)
    loop.air(240, .6, .25 + .75 * loop.swell(2))
    loop.air(720, .07, .22 * loop.swell(3) ** 3)
    loop.air(2600, .6, .1 * loop.swell(2) ** 2)
    return loop.done(louder=-2)


def jammed():
    """What a receiver gives when somebody drowns its wave."""
    loop = Loop(452, 4)
    for pitch, gain in ((100, 1), (103, .7), (200, .6), (300, .45), (501, .25)):
        loop.samples += gain * np.sin(2 * np.pi * pitch * loop.t)
    loop.air(1700, .5, .3 * loop.swell(5) ** 2)
    return loop.done(louder=8)


def rain():
    """A steady hiss, and single drops close by."""
    loop = Loop(406, 12)
    loop.air(4200, .8, .8 + .25 * loop.swell(2))
    loop.air(900, .9, .45)
    loop.air(160, .7, .3 * loop.swell(1))
    loop.scatter(420, lambda rng: burst(.03, rng, 1800, 7000, .0005, .005), 3)
    loop.scatter(50, bubble, 1.2)
    return loop.done(louder=4)


def thunder():
    """A crack, and its rolling between the hills."""
    rng, t = np.random.default_rng(407), times(6)
    rolls = np.interp(t, np.linspace(0, 6, 28), rng.uniform(.3, 1, 28))
    sound = band(rng.standard_normal(len(t)), 30, 170) * rolls * np.exp(-t / 1.7) * np.minimum(t / .05, 1) * np.minimum(6 - t, 1)
    crack = burst(.9, rng, 250, 2600, .004, .16)
    sound /= np.abs(sound).max()
    add_at(sound, 0, crack / np.abs(crack).max() * .55)
    return sound / np.abs(sound).max() * .7


def field_radio():
    """The hiss and the blip with which somebody begins to speak."""
    hiss = burst(.24, np.random.default_rng(408), 900, 3400, .005, .08)
    sound = hiss / np.abs(hiss).max()
    add_at(sound, .1, call(.07, 1320, 0) * .7)
    return sound * .13


def new_goal():
    sound = series([modes(.7, (pitch, 1, .16), (pitch * 2, .25, .08)) for pitch in (587, 880)], .11)
    return sound / np.abs(sound).max() * .16


def town():
    """Traffic some streets away, sparrows and a dog."""
    loop = Loop(421, 30)
    loop.air(110, .7, .7 + .4 * loop.swell(2))
    loop.air(600, .9, .15 + .2 * loop.swell(3))
    loop.scatter(4, passing_car, 2.5)
    loop.scatter(9, sparrow, .6, far=True)
    loop.scatter(1, dog, 1.4, far=True)
    return loop.done(louder=-2)


def market():
    """Voices, cups, awnings and doves."""
    loop = Loop(422, 22)
    loop.air(450, .6, .06)
    loop.scatter(70, talk, .6, far=True)
    loop.scatter(7, clink, .4)
    loop.scatter(3, awning, .8)
    loop.scatter(3, dove, .6)
    return loop.done(louder=3)


def bells():
    """Four notes every minute and a half."""
    loop = Loop(423, 90)
    add_at(loop.samples, 12, series([bell(pitch) for pitch in (392, 311, 349, 233)], 1.1))
    return loop.samples / np.abs(loop.samples).max() * .25


def park():
    loop = Loop(424, 26)
    loop.air(3200, .7, .05 + .15 * loop.swell(3) ** 3)
    loop.scatter(20, songbird, 1.2, far=True)
    loop.scatter(4, duck, 1.3)
    loop.scatter(2, dove, .7, far=True)
    return loop.done(louder=2)


def works():
    """Fans, a press that thumps, hammers and steam."""
    loop = Loop(425, 20)
    loop.air(100, .02, .7)
    loop.air(300, .6, .5)
    stroke = loop.t * .8 % 1
    loop.air(140, .4, 1.5 * np.minimum(1, stroke * 60) * (1 - stroke) ** 8)        # a sudden start would click
    loop.scatter(3, hammer, 3, far=True)
    loop.scatter(2, steam, 2)
    return loop.done(louder=4)


def surf():
    """Waves that roll up a beach and run back, and gulls."""
    loop = Loop(426, 30)
    wave = (loop.t * 5 / loop.length + .06 * loop.swell(2)) % 1
    breaks = np.exp(-((wave - .45) / .16) ** 2)
    runs_back = np.interp(wave, (0, .4, .55, 1), (0, 0, 1, 0)) ** 1.5
    loop.air(160, .8, .25 + 1.1 * breaks)
    loop.air(700, .8, .1 + .8 * breaks)
    loop.air(3000, .7, .05 + .5 * runs_back)
    loop.scatter(5, lambda rng: gull(rng, rng.integers(2, 6)), 1.5, far=True)
    return loop.done(louder=5)


def fair():
    """The big wheel, which creaks, flags, and the bell of the roundabout."""
    loop = Loop(427, 24)
    loop.air(300, .6, .1)
    loop.scatter(11, creak, .7)
    loop.scatter(7, awning, .6)
    loop.scatter(2, lambda rng: series([modes(.9, (1320, 1, .25), (2770, .6, .12), (4100, .3, .05))] * 3, .2), .8)
    return loop.done(louder=3)


def creak(rng):
    length = rng.uniform(.5, .9)
    ticks = times(length) * rng.uniform(30, 46) % 1
    return band(np.exp(-ticks * 9), 350, 1500) * np.hanning(int(length * RATE))


def gardens():
    """Songbirds, a hand mower, shears and a dog."""
    loop = Loop(428, 32)
    loop.air(2600, .7, .04 + .08 * loop.swell(3) ** 3)
    loop.scatter(14, songbird, 1, far=True)
    loop.scatter(5, sparrow, .6, far=True)
    loop.scatter(3, mower, .9, far=True)
    loop.scatter(3, lambda rng: series([burst(.09, rng, 2200, 6500, .004, .02)] * rng.integers(4, 8), .42), .5)
    loop.scatter(1, dog, .9, far=True)
    return loop.done(louder=2)


def mower(rng):
    """Pushed once along the lawn: its blades whirr."""
    length = rng.uniform(2.2, 3.4)
    t = times(length)
    blades = (.3 + .7 * np.sin(np.pi * np.cumsum(13 * np.sin(np.pi * t / length) ** .3) / RATE) ** 2)
    return band(rng.standard_normal(len(t)), 900, 3800) * blades * np.sin(np.pi * t / length) ** .7


def chirp(rng, kind):
    """A phrase of one bird."""
    length = 1.1
    result, start = np.zeros(int(length * RATE)), 0
    if kind == 0:               # a great tit saws: two notes to and fro
        pairs = [(4700, .07), (3500, .10)] * rng.integers(3, 5)
    elif kind == 1:             # a finch falls and ends with a flourish
        pairs = [(5400 - 260 * i, .05) for i in range(9)] + [(3200, .05), (4700, .10)]
    else:                       # a sparrow
        pairs = [(rng.uniform(3600, 4600), .06) for _ in range(rng.integers(2, 5))]
    for pitch, duration in pairs:
        t = times(duration)
        slide = pitch * (1 + .10 * np.sin(np.pi * t / duration) - .06 * t / duration)
        tone = np.sin(2 * np.pi * np.cumsum(slide) / RATE) * np.sin(np.pi * t / duration) ** .7
        add_at(result, start, tone)
        start += duration * (2.2 if kind == 2 else 1.25)
    return result


def yard(seed, length=32):
    """Wind, leaves and a few birds.  The end runs into the beginning."""
    rng = np.random.default_rng(seed)
    count = length * RATE

    def swell(steps, low):
        """A slow random rise and fall that repeats with the length."""
        values = rng.uniform(low, 1, steps)
        return np.interp(np.arange(count), np.linspace(0, count, steps + 1), np.append(values, values[0]))

    def air(low, high):
        """Endless noise: filtered in one turn, it has no seam."""
        frequencies = np.fft.rfftfreq(count, 1 / RATE) + 1e-6
        gain = 1 / np.sqrt(1 + (frequencies / high) ** 4) / np.sqrt(1 + (low / frequencies) ** 4) / frequencies ** .5
        samples = np.fft.irfft(np.fft.rfft(rng.standard_normal(count)) * gain, count)
        return samples / samples.std()

    result = air(90, 420) * swell(11, .35) + .22 * air(900, 2600) * swell(14, .1) ** 2 + .10 * air(3000, 7500) * swell(19, 0) ** 3
    for _ in range(15):
        song = chirp(rng, rng.integers(0, 3))
        distance = rng.uniform(.05, .5) ** 1.5
        song = echoes(np.pad(song, (0, RATE // 2)), rng, .08, .3, 5000, .12, 25) * distance * 2.4
        at = rng.integers(0, count)
        result[(np.arange(len(song)) + at) % count] += song
    return result / result.std() * 10 ** (AIR / 20)


def fire(length=11):
    """Flames that flutter, and wood that cracks."""
    loop = Loop(541, length)
    loop.air(110, .5, 1)
    loop.air(420, .6, .45)
    loop.samples *= .55 + .45 * loop.swell(13) * loop.swell(7)
    loop.air(3800, .7, .07)
    loop.scatter(95, lambda rng: burst(.03, rng, rng.uniform(900, 2500), 9000, .0004, rng.uniform(.001, .004)), 5)
    loop.scatter(9, lambda rng: burst(.12, rng, 350, 3200, .001, .016), 9)
    return loop.done(12)


def endless_noise(rng, count, centre, width):
    """Noise round one frequency that has no seam when it repeats."""
    gain = np.exp(-(np.log((np.fft.rfftfreq(count, 1 / RATE) + 1) / centre) / width) ** 2)
    samples = np.fft.irfft(np.fft.rfft(rng.standard_normal(count)) * gain, count)
    return samples / samples.std()


def dead_wood(seed, length=24):
    """Wind that moans, over a drone that never settles.  No bird sings.  The end runs into the beginning."""
    rng = np.random.default_rng(seed)
    t = times(length)

    def swell(turns):
        return .5 + .5 * np.sin(2 * np.pi * (turns * t / length + rng.uniform()))

    air = partial(endless_noise, rng, len(t))
    drone = sum(np.sin(2 * np.pi * tone * t) * swell(turns) for tone, turns in ((55, 1), (58.25, 2), (110.5, 3), (155.5, 2)))
    moans = sum(air(tone, .012) * swell(turns) ** 6 for tone, turns in ((311, 2), (440, 1), (466, 3)))
    result = air(170, .8) * (.4 + swell(3)) + .12 * air(1800, .6) * swell(2) ** 3 + .8 * drone + .7 * moans
    return result / result.std() * 10 ** ((AIR + 6) / 20)


def city_air(seed, length=24):
    """Gusts round a high building over the rumble of traffic; far off, a horn and somebody's hammer.  It has no seam."""
    rng = np.random.default_rng(seed)
    t = times(length)

    def air(centre, width, turns, power):
        samples = endless_noise(rng, len(t), centre, width)
        return samples * (.6 + .4 * np.sin(2 * np.pi * (turns * t / length + rng.uniform()))) ** power

    result = air(85, .6, 1, 1) + .7 * air(320, .7, 3, 2) + .25 * air(760, .2, 2, 5) + .08 * air(2200, .6, 5, 3)
    horn = (ring(415, .5, 1) + ring(520, .5, 1)) * np.hanning(len(times(.5))) ** .3
    blow = ring(1180, .3, .03) + ring(1930, .3, .02)
    for start, sound in ((6, horn * .1), *((14 + i * .55, blow * .3) for i in range(5))):
        far = echoes(np.pad(sound, (0, RATE)), rng, .15, .4, 2500, .3, 25)
        result[int(start * RATE):int(start * RATE) + len(far)] += far
    return result / result.std() * 10 ** (AIR / 20)


def gull(rng, cries):
    """A few hoarse cries that jump up and sink, each shorter than the last."""
    pitch, result = rng.uniform(780, 1050), np.zeros(3 * RATE)
    for i in range(cries):
        t = times(.42 * .8 ** min(i, 3))
        share = t / t[-1]
        phase = 2 * np.pi * np.cumsum(pitch * .97 ** i * np.interp(share, (0, .15, .5, 1), (.7, 1.25, 1.12, .8))) / RATE
        voice = sum(gain * np.sin(k * phase) for k, gain in ((1, .6), (2, 1), (3, .55), (4, .25))) * (1 + .3 * np.sin(2 * np.pi * 70 * t))
        start = int((.28 * i + .2 * (i > 0)) * RATE)
        result[start:start + len(t)] += voice * np.sin(np.pi * share ** .6) ** 2
    return result


def harbour(seed, length=28):
    """Water that laps against a wall, a ship's engine that idles, and gulls.  The end runs into the beginning."""
    rng = np.random.default_rng(seed)
    t = times(length)
    waves = sum((.5 + .5 * np.sin(2 * np.pi * (turns * t / length + rng.uniform()))) ** 4 for turns in (5, 8, 13)) / 2
    engine = np.sin(2 * np.pi * 49 * t) * (1 + .5 * np.sin(2 * np.pi * 6 * t))
    result = endless_noise(rng, len(t), 220, .9) * (.5 + waves) + .3 * endless_noise(rng, len(t), 1500, .9) * waves ** 2 + .2 * engine
    for _ in range(8):
        cries = gull(rng, rng.integers(1, 6)) * rng.uniform(.12, .6)
        result += np.roll(np.pad(cries, (0, len(t) - len(cries))), rng.integers(0, len(t)))
    return result / result.std() * 10 ** ((AIR + 2) / 20)


def far_front(seed, length=36):
    """Wind over bare ground, guns beyond the hills and now and then a machine gun.  The end runs into the beginning."""
    rng = np.random.default_rng(seed)
    t = times(length)
    result = endless_noise(rng, len(t), 200, .9) * (.6 + .3 * np.sin(2 * np.pi * 3 * t / length))

    def somewhere(samples, peak):
        result[(np.arange(len(samples)) + rng.integers(len(t))) % len(t)] += samples * peak / np.abs(samples).max()

    for _ in range(13):
        somewhere(echoes(burst(4, rng, 30, rng.uniform(130, 320), .015, .35), rng, .25, .9, 300, .3), rng.uniform(4, 11))
    for _ in range(6):
        rounds = [(i * .11, rng.uniform(.7, 1), burst(.2, rng, 250, 1100, .002, .025)) for i in range(rng.integers(4, 11))]
        somewhere(echoes(mix(2.6, *rounds), rng, .15, .5, 900, .25), rng.uniform(1.5, 3.5))
    return result / result.std() * 10 ** ((AIR + 5) / 20)


ASSETS = {'Ambience_Town': town, 'Ambience_Market': market, 'Ambience_Bells': bells, 'Ambience_Park': park, 'Ambience_Works': works,
          'Ambience_Surf': surf, 'Ambience_Fair': fair, 'Ambience_Gardens': gardens,
          'Ambience_RadioBase': radio_base, 'Ambience_Night': night, 'Ambience_Valley': valley, 'Ambience_Desert': desert,
          'Ambience_Snow': snow, 'Story_Hum': jammed,
          'Ambience_Weir': weir, 'Ambience_Rain': rain, 'Thunder': thunder, 'Story_Radio': field_radio, 'Story_Goal': new_goal,
          'Alarm_Rasp': alarm, 'Fire_Burning': fire,
          'Ambience_Yard': partial(yard, 121), 'Ambience_DeadWood': partial(dead_wood, 341), 'Ambience_Front': partial(far_front, 351),
          'Ambience_City': partial(city_air, 471), 'Ambience_Harbour': partial(harbour, 411)}

if __name__ == '__main__':
    write_sounds(ASSETS, *sys.argv[1:])
