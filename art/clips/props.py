"""Things with a hinge that no game code turns."""
from kit.figures.clips import HingeFile

# Falls back from a hit, bounces once, and is pulled up again.
FALL = [(0, (0, 0, 0)), (.07, (-6, 0, 0)), (.14, (-18, 0, 0)), (.21, (-38, 0, 0)), (.28, (-64, 0, 0)),
        (.34, (-86, 0, 0)), (.42, (-78, 0, 0)), (.50, (-86, 0, 0)), (.55, (-83.5, 0, 0)), (.60, (-86, 0, 0))]
RISE = [(0, (-86, 0, 0)), (.15, (-80, 0, 0)), (.60, (-16, 0, 0)), (.72, (3, 0, 0)), (.82, (-1.5, 0, 0)), (.90, (0, 0, 0))]

ASSETS = {'Target_Clips': HingeFile('Target_Board', (0, .14, 0), {'target_down': FALL, 'target_up': RISE})}
