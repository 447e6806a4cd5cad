"""The tools that sounds are made with, and their way into a file.  Lengths and times are seconds, frequencies hertz."""
import io
import subprocess
import wave
from functools import partial

import numpy as np

from kit.report import write_each

RATE = 44100            # samples a second
WHITE, PINK = 0, -1
LEAD = 64               # silent samples at the start, so that no sound begins with a jump
SOFT_LIMIT = .48
SHOT, BLAST, BREAK, HIT, WORK, STEP, SIGN, AIR = -9, -8, -13, -16, -20, -23, -22, -37        # loudness of each kind, for `finish`


def times(length):
    return np.arange(int(length * RATE)) / RATE


def noise(length, rng, tone=WHITE):
    """Hiss with its peak at 1; PINK falls by 3 dB an octave."""
    count = int(length * RATE)
    spectrum = np.fft.rfft(rng.standard_normal(count))
    frequencies = np.fft.rfftfreq(count, 1 / RATE)
    samples = np.fft.irfft(spectrum * np.maximum(frequencies, 20) ** (tone / 2), count)
    return samples / np.abs(samples).max()


def band(samples, low, high):
    """Keep what lies between two frequencies, with soft edges."""
    count = len(samples)
    frequencies = np.fft.rfftfreq(2 * count, 1 / RATE) + 1e-6
    gain = 1 / np.sqrt(1 + (frequencies / high) ** 4) / np.sqrt(1 + (low / frequencies) ** 4)
    return np.fft.irfft(np.fft.rfft(samples, 2 * count) * gain, 2 * count)[:count]


def envelope(length, attack, decay):
    """Rises in a straight line, then dies away; `decay` is the time to a third of the loudness."""
    t = times(length)
    return np.minimum(1, t / attack) * np.exp(-np.maximum(0, t - attack) / decay)


def burst(length, rng, low, high, attack, decay, tone=WHITE):
    """Noise between two frequencies under an envelope."""
    return band(noise(length, rng, tone), low, high) * envelope(length, attack, decay)


def sweep(length, start, end, speed, attack, decay):
    """A tone that falls from one frequency to another; `speed` is the time to a third of the way."""
    frequencies = end + (start - end) * np.exp(-times(length) / speed)
    return np.sin(2 * np.pi * np.cumsum(frequencies) / RATE) * envelope(length, attack, decay)


def ring(frequency, length, decay):
    return np.sin(2 * np.pi * frequency * times(length)) * envelope(length, .0004, decay)


def add_at(samples, start, more):
    """Add samples from a time on; what does not fit in is cut off."""
    first = int(start * RATE)
    count = min(len(more), len(samples) - first)
    if count > 0:
        samples[first:first + count] += more[:count]


def mix(length, *layers):
    """Layers of (start, gain, samples).  Each is brought to peak 1 first, or the bass would swallow everything."""
    result = np.zeros(int(length * RATE))
    for start, gain, samples in layers:
        add_at(result, start, gain * samples / max(1e-9, np.abs(samples).max()))
    return result


def drive(samples, amount):
    """Overload, which makes a sound dense and loud."""
    return np.tanh(samples * amount) / np.tanh(amount)


def modes(length, *partials):
    """What a hard thing rings with when it is hit: (frequency, gain, decay) for each tone."""
    return sum(gain * ring(frequency, length, decay) for frequency, gain, decay in partials)


def convolve(samples, response):
    """Samples as they sound through a response; the result is as long as the samples."""
    count = len(samples) + len(response)
    return np.fft.irfft(np.fft.rfft(samples, count) * np.fft.rfft(response, count), count)[:len(samples)]


def grains(length, rng, count, start, spread, low, high, longest=.02, smooth=False):
    """Many tiny bursts: crumbs, blades of grass, splinters.  start, spread: when the first fall and how long it lasts."""
    result = np.zeros(int(length * RATE))
    for _ in range(count):
        duration = rng.uniform(.25, 1) * longest
        grain = band(noise(duration, rng), rng.uniform(.7, 1.4) * low, rng.uniform(.7, 1.3) * high)
        grain *= np.hanning(len(grain)) if smooth else envelope(duration, .0004, duration / 4) * np.linspace(1, 0, len(grain))
        add_at(result, start + abs(rng.normal(0, spread)), grain * rng.uniform(.15, 1))
    return result


def whoosh(length, rng, low, middle, high, peak=.5):
    """Air that is pushed aside: noise whose pitch rises until `peak`, a share of the length, and falls again."""
    t = times(length) / length
    shape = np.exp(-((t - peak) / .20) ** 2)
    bands = [band(noise(length, rng), centre * .7, centre * 1.4) for centre in (low, middle, high)]
    return shape * (bands[0] * (1 - shape) + bands[1] * shape * (1 - shape) * 3 + bands[2] * shape ** 2)


def echoes(samples, rng, size, decay, tone, gain, count=40):
    """Scattered echoes off houses and trees, ever weaker.  size: typical delay.  tone: their highest frequency."""
    result = samples.copy()
    scatter = rng.standard_normal(int(.025 * RATE)) * envelope(.025, .004, .007)        # leaves give no clear answer
    dull = band(band(convolve(samples, scatter), 120, tone), 60, tone)
    dull *= np.abs(samples).max() / max(1e-9, np.abs(dull).max())
    for _ in range(count):
        delay = size * (.4 + rng.exponential(1.6))
        strength = gain * np.exp(-delay / decay) * rng.uniform(.3, 1) * rng.choice([-1, 1])
        add_at(result, delay, strength * dull)
    return result


def loudness(samples):
    """Of the loudest 50 ms, in decibels, counting only what ears and small speakers catch well."""
    heard = band(samples, 200, 9000) ** 2
    window = min(len(heard), int(.05 * RATE))
    return 10 * np.log10(max(1e-12, np.convolve(heard, np.ones(window) / window, 'valid').max()))


def finish(samples, level, fade=.02):
    """Remove clicks at both ends, set the loudness in decibels, and round off what would be too loud to store."""
    samples = band(np.pad(samples, (LEAD, 0)), 30, 18000)
    samples[-int(fade * RATE):] *= np.linspace(1, 0, int(fade * RATE)) ** 2
    samples[:LEAD] *= np.linspace(0, 1, LEAD)
    for _ in range(3):
        samples = samples * 10 ** ((level - loudness(samples)) / 20)
        above = np.maximum(0, np.abs(samples) - SOFT_LIMIT)
        samples = np.sign(samples) * (np.minimum(np.abs(samples), SOFT_LIMIT) + .24 * np.tanh(above / .24))
    return samples


def variants(name, make, count, first):
    return {f'{name}{i + 1}': partial(make, first + i) for i in range(count)}


def write_ogg(path, samples):
    wav = io.BytesIO()
    with wave.open(wav, 'wb') as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes((samples * 32767).astype('<i2').tobytes())
    # A fixed serial number gives the same bytes each time.
    command = ['oggenc', '-Q', '-q', '4', '--serial', '1', '-o', path, '-']
    subprocess.run(command, input=wav.getvalue(), check=True)


def write_sounds(assets, folder, *names):
    """What a script of sounds does when it is run."""
    write_each(assets, lambda path, make: write_ogg(path, make()), '.ogg', folder, *names)
