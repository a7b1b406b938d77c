"""The places of the sea map: one small island each, with a landmark that is known at a glance.
blender -b -P islands.py -- [names ...] [--spp N] [--out DIR] [--season winter] [--zoom 1.6 for the sea map, whose pictures chart.py scales down]
In winter they lie under snow and are called NAME_winter: the whole sea follows the season of the town."""
import sys, os

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import numpy as np, cv2
from PIL import Image
import kit, stage, ships, works, decor, sites, buildings
from buildings import *

PLACES = {}


class Land:
    """Ground with a beach all round. a, b: half sizes towards the lower right and the upper right; top: height of the hill.
    capes: (degrees, share that the coast reaches out or, below 0, gives way, width in degrees); 45 is right in the picture, 135 up.
    hills: (x, y, radius, height) on top of that."""

    def __init__(self, a=9.6, b=None, top=1.2, grass='grass', sand='sand', flat=0.55, seed=1, capes=(), hills=()):
        self.a, self.b, self.top, self.flat, self.hills = a, b or a, top, flat, hills
        r = random.Random(seed)
        o = [r.uniform(0, 6.28) for _ in range(3)]
        self.rim = (
            lambda t: 1
            + 0.07 * math.sin(2 * t + o[0])
            + 0.06 * math.sin(3 * t + o[1])
            + 0.035 * math.sin(7 * t + o[2])
            + sum(k * math.exp(-((((math.degrees(t) - d + 180) % 360 - 180) / w) ** 2)) for d, k, w in capes)
        )
        n = 144 if capes else 72
        rings = (1.16, 1.0, 0.9, 0.8, 0.76, *([0.7 - 0.057 * i for i in range(13)] if hills else (0.6, 0.42, 0.2)))

        def P(q, i):
            return self.at(2 * math.pi * i / n, q)

        for k, (q0, q1) in enumerate(zip(rings, rings[1:])):
            col = sand if k < 3 else grass
            t = (0.2, 0.56, 0.66, 0.5, 0.46, 0.5, 0.54)[min(k, 6)]
            for i in range(n):
                j = 0.05 * math.sin(i * 1.7 + k)
                w = 0.018 * math.sin(i * 2.3) * (k in (2, 3))
                emit(
                    [
                        P(q0 + w * (k == 3), i), P(q0 + w * (k == 3), i + 1), P(q1 + w * (k == 2), i + 1),
                        P(q1 + w * (k == 2), i),
                    ],
                    [(0, 1, 2, 3)],
                    col,
                    t + j,
                    smooth=True,
                )
        emit([P(rings[-1], i) for i in range(n)], [tuple(range(n))], grass, 0.56)

    def at(self, t, q):
        x, y = self.a * q * self.rim(t) * math.cos(t), self.b * q * self.rim(t) * math.sin(t)
        return x, y, self.height(q) + self.rise(x, y, q)

    def rise(self, x, y, q):
        inland = min(1, max(0, (0.78 - q) / 0.2))
        return inland * sum(h * math.exp(-((x - u) ** 2 + (y - v) ** 2) / r**2) for u, v, r, h in self.hills)

    def height(self, q):
        return (
            (1 - q) * 2.6
            if q > 0.76
            else 0.62 + self.top * (lambda v: v * v * (3 - 2 * v))(min(1, max(0, (0.76 - q) / self.flat)))
        )

    def z(self, x, y):
        t = math.atan2(y / self.b, x / self.a)
        q = math.hypot(x / self.a, y / self.b) / self.rim(t)
        return self.height(q) + self.rise(x, y, q)

    def shore(self):
        return [self.at(2 * math.pi * i / 90, 1)[:2] for i in range(90)]


def place(**land):
    def deco(f):
        PLACES[f.__name__] = (f, land)
        return f

    return deco


def put(f, x=0, y=0, s=0.42, rot=0, **k):
    """A building of the town in small, with its feet on the ground; worn yards stay away."""
    z = L.z(x, y)
    spots.append((x, y, 3.2 * s / 0.42))
    keep = buildings.yard
    for m in (buildings, works, decor, sites):
        m.yard = lambda *a, **k: None
    with at(x, y, z - 0.05, rot, s):
        f(**k)
    for m in (buildings, works, decor, sites):
        m.yard = keep


LOW = ('bush', 'rock', 'flower')


def plant(k, x, y, z, s):
    {
        'palm': lambda: palm(x, y, 3.1 * s, z),
        'tree': lambda: tree(x, y, 2.9 * s, R.choice(('leaf', 'olive')), z=z, blobs=3),
        'pine': lambda: pine(x, y, 3.6 * s, z=z),
        'olive': lambda: tree(x, y, 2 * s, 'olive', z=z, blobs=3),
        'snow': lambda: pine(x, y, 3.2 * s, 'sky', z),
        'plum': lambda: tree(x, y, 2.7 * s, 'blossom', z=z, blobs=3),
        'bush': lambda: bush(x, y, 0.5 * s, R.choice(('leaf', 'olive')), z - 0.1),
        'rock': lambda: rock(x, y, 0.6 * s, z - 0.1),
        'flower': lambda: bush(
            x, y, 0.45 * s, 'leaf', z - 0.1, R.choice(('crimson', 'yellow', 'blossom'))
        ),
    }[k]()


def flora(n, *kinds, low=0.3, high=0.8):
    """Scatters n plants where nothing stands, and as many small ones; before the landmark only low ones."""
    trees.extend(k for k in kinds if k not in LOW)
    tries, kinds, n = 0, list(kinds) + ['bush'] * (not set(LOW) & set(kinds)), 2 * n
    while n and tries < 600:
        tries += 1
        t, q = R.uniform(0, 6.28), R.uniform(low, high)
        x, y, z = L.at(t, q)
        k = R.choice(kinds if n % 2 else [k for k in kinds if k in LOW])
        s = R.uniform(0.8, 1.2)
        if any(
            (x - a) ** 2 + (y - b) ** 2 < r * r
            or (k not in LOW and 0 < (x - y) - (a - b) < 2.4 * r and abs((x + y) - (a + b)) < 1.3 * r)
            for a, b, r in spots
        ):
            continue
        spots.append((x, y, 0.8))
        n -= 1
        plant(k, x, y, z, s)


def wood(x, y, r, n, *kinds):
    """Trees that stand close together."""
    for _ in range(40 * n):
        a, d = R.uniform(0, 6.28), r * math.sqrt(R.random())
        u, v, s = x + d * math.cos(a), y + d * math.sin(a), R.uniform(0.8, 1.25)
        if not n or L.z(u, v) < 0.5 or any((u - p) ** 2 + (v - q) ** 2 < k * k for p, q, k in spots):
            continue
        spots.append((u, v, 1.0))
        n -= 1
        plant(R.choice(kinds), u, v, L.z(u, v), s)


def crags(*rocks):
    """Rocks in the surf or on the land: x, y, size."""
    for x, y, k in rocks:
        rock(x, y, k, max(0, L.z(x, y)) + 0.1 * k, sq=1.1)
        spots.append((x, y, k))


def rowboat(x, y, rot, col='crimson'):
    with at(x, y, max(0, L.z(x, y)) + 0.1, rot, 0.62):
        ships.Hull(4.6, 1.9, 0.8, 0.6, 0.3, 0.1, 0.4, 0.3, 8).build(
            ((0, 0.5, col, 2), (0.5, 1, 'white', 2)), decks=((0, 1, 0.4),), rail='pale'
        )


def on(x, y, rot=0, s=1):
    return at(x, y, L.z(x, y) - 0.03, rot, s)


def jetty(x, y, rot=0, n=7):
    with at(x, y, 0.45, rot):
        for i in range(n):
            box(i * 0.42, 0, 0, 0.37, 1, 0.13, 'pale', 0.5 + R.uniform(-0.12, 0.12), 0.02)
        for i in range(0, n, 3):
            for s in (-1, 1):
                rod((i * 0.42, s * 0.5, -1), (i * 0.42, s * 0.5, 0.35), 0.09, 'oak', 0.5, 5)


def hut(x, y, s=1, wall='cream', roof='thatch', kind='thatch', rot=0):
    spots.append((x, y, 1.9 * s))
    with on(x, y, rot, s):
        h = walls(0, 0, 0, 3, 2.5, 1.5, wall, plinth=0.2)
        box(-0.3, -1.3, 0, 0.6, 0.12, 1.1, 'oak', 0.5, 0)
        box(0.85, -1.3, 0.6, 0.5, 0.12, 0.5, 'glass', 0.6, 0)
        box(1.55, 0, 0.6, 0.12, 0.6, 0.5, 'lit', 0.6, 0, surf='glow')
        gable(h, 1.5, roof, kind, over=0.35, sag=0.1, wall=wall, frame=False)


# ------------------------------------------------------------------ what the home port sends for
@place(a=10, top=0.8, capes=((40, 0.3, 22), (-35, -0.22, 18), (215, 0.25, 24), (-85, 0.14, 14)), hills=((-3, 4, 4, 3.2),))
def woodpecker_isle():
    put(sawmill, 1, -0.6, 0.42)
    spots.append((2.6, -3, 2.2))
    with on(-2.4, -4.6, 0, 0.55):
        logs(0, 0)
    spots.append((-2.4, -4.6, 1.8))
    jetty(6, -4.6, -20, 9)
    wood(-3, 4.4, 4.4, 20, 'pine')
    wood(5.4, 5.6, 3.2, 9, 'pine', 'pine', 'tree')
    wood(-6.4, -3, 2.8, 7, 'pine', 'tree')
    flora(5, 'bush', 'rock')


@place(a=9.4, top=0.7)
def penny_cay():
    put(house_3, -1.6, 2, 0.44, wall='ochre', roof='coral')
    spots.append((3, -3, 2.4))
    with on(3, -3, 0, 1.5):
        coins(7)
    flora(12, 'palm', 'palm', 'bush')


@place(a=10, top=1, capes=((225, 0.3, 20), (-50, 0.16, 18), (0, -0.18, 16), (60, 0.2, 20)), hills=((-2.4, 3.6, 3.6, 2),))
def pebble_isle():
    for x, y, r, h in ((-3.4, 4.4, 3.6, 6.4), (1.2, 6, 2.8, 4.6), (-6, 0.8, 2.4, 3.8)):
        peak(x, y, L.z(x, y) - 1.4, r, h, 0.97)
        spots.append((x, y, r * 0.8))
    put(quarry, 0.8, -0.4, 0.46)
    with on(3.4, -5, 10, 0.7):
        blocks(0, 0)
    spots.append((3.4, -5, 1.8))
    crags((10.4, 0.6, 1.1), (11.2, 2.2, 0.6), (-4, -10.4, 0.9))
    wood(-6.4, -5, 2.8, 6, 'tree', 'pine')
    wood(5, 5.6, 2.4, 5, 'tree', 'palm')
    flora(6, 'bush', 'rock')


@place(a=10.4, top=2.4)
def grumble_mountain():
    for x, y, r, h in ((-1.4, 2.6, 4.4, 9), (2.2, 3.8, 3.4, 6.4), (-4.4, 0.6, 3, 5)):
        peak(x, y, L.z(x, y) - 0.6, r, h, 0.56)
    spots.extend([(-1.4, 2.6, 4), (2.2, 3.8, 3), (-4.4, 0.6, 2.6), (2.4, -3, 2.6)])
    with on(1.6, -1.8):
        box(0, 0, 0, 2.4, 1, 2.2, 'oak', 0.5, 0.05)
        box(0, -0.5, 0, 1.7, 0.2, 1.8, 'coal', 0.15, 0)
    with on(3.6, -4, 0, 1.2):
        ingots()
    flora(12, 'pine', 'pine', 'rock')


@place(a=9.4, top=1.6, grass='olive')
def toolbox():
    put(works.machine_hall, -0.8, 1.8, 0.42)
    spots.append((3.2, -4, 3))
    for x, y, r, col in ((1.6, -4.6, 1.5, 'copper'), (4.4, -4.2, 1.15, 'gold'), (5.8, -2, 0.8, 'iron')):
        with on(x, y):
            works.gear(0, r + 0.1, r, col)
    flora(8, 'rock', 'bush', 'pine')


# ------------------------------------------------------------------ outposts
@place(a=8.6, top=1.2, capes=((230, 0.34, 20), (20, 0.24, 18), (-55, -0.16, 18)), hills=((0, 0.6, 3.8, 2),))
def old_watchtower():
    put(outpost, 0, 0.4, 0.54)
    crags((5.4, 0.6, 1.5), (3.6, -3, 1), (9.6, 2.4, 0.9), (-3, 4.6, 1.4))
    wood(-5.4, -4.4, 3, 8, 'pine')
    wood(3, 5.4, 2, 4, 'pine', 'tree')
    flora(5, 'bush', 'rock')


@place(a=7.4, top=1.8, grass='sand')
def gull_tower():
    spots.append((0, 0.6, 2.6))
    with on(0, 0.6):
        for i in range(5):
            cyl(0, 0, i * 1.35, 1.7 - 0.13 * i, 1.35, 'white', 0.56 + 0.05 * (i % 2), 14, 1.57 - 0.13 * i)
        box(0, -1.7, 0, 0.9, 0.3, 1.5, 'navy', 0.5, 0.04)
        cyl(0, 0, 6.75, 1.5, 0.3, 'stone', 0.6, 12, smooth=False)
        for a in [i * math.pi / 4 for i in range(8)]:
            box(1.2 * math.cos(a), 1.2 * math.sin(a), 7, 0.45, 0.45, 0.5, 'white', 0.6, 0.03)
        flag(0, 0, 7, 2.6, 'navy', 1.5, 0.9)
    for x, y, z in ((2.4, -2, 6), (-3, 1, 7.4), (3.6, 2.6, 5), (-1.6, -3.4, 4.4)):
        for s in (-1, 1):
            beam((x, y, z), (x + s * 0.7, y + s * 0.2, z + 0.35), 0.24, 'white', 0.8, 0.06)
    flora(12, 'rock', 'rock', 'bush')


@place(a=7.6, top=1)
def attic_hatch():
    spots.append((0, 0.8, 3))  # a house of which only the attic is above the ground
    with on(0, 0.8, 0, 1.5):
        gable(
            Block(0, 0, 0, 4.4, 3.6, 0), 2.6, 'slate', 'slate', over=0.3, sag=0.1, wall='rose',
            end=lambda: window(0, 0.5, 0.9, 1, lit=True), posts=False,
        )
        chimney(-1.2, 0.7, 1.2, 2.4, s=0.7)
    with on(-0.4, -3.2, 0, 1.5):
        beam((-0.5, 0, 0.2), (-0.5, 1.6, 1.6), 0.12, 'pale')
        beam((0.3, 0, 0.2), (0.3, 1.6, 1.6), 0.12, 'pale')
        for i in range(1, 5):
            beam((-0.5, 0.3 * i, 0.3 + 0.27 * i), (0.3, 0.3 * i, 0.3 + 0.27 * i), 0.1, 'pale')
    flora(10, 'tree', 'bush', 'flower')


@place(a=8, top=1.4, sand='stone', grass='pine', capes=((220, 0.3, 18), (35, 0.26, 16)))
def north_lantern():
    spots.append((0, 0.4, 2.8))
    with on(0, 0.4):
        cyl(0, 0, -0.3, 2.5, 1.9, 'stone', 0.55, 8, 2.1, smooth=False)
        box(0, 0, 1.6, 3.4, 3.4, 0.4, 'navy', 0.5)
        box(0, 0, 2, 2.7, 2.7, 3, 'lit', 0.7, 0.05, surf='glow')
        for x in (-1, 1):
            for y in (-1, 1):
                box(x * 1.4, y * 1.4, 2, 0.34, 0.34, 3, 'navy', 0.5, 0)
        cyl(0, 0, 5, 2.7, 1.7, 'crimson', 0.55, 8, 0.3, smooth=False)
        ball(0, 0, 7, 0.45, 'gold', 0.7, n=8)
    crags((5, -1.6, 1.3), (9.6, 5, 1), (1.4, -5, 0.9))
    wood(-5, -3.6, 2.8, 7, 'snow', 'pine')
    wood(4, 4.6, 2.2, 4, 'snow', 'pine')
    flora(4, 'rock')


@place(a=8, top=2.8, flat=0.4)
def cellar_door():
    """A round door in a green hill, not quite shut."""
    spots.append((0.4, 0.4, 4))
    with on(1.2, -2, 45, 1.3):
        ball(0, 2.7, -0.7, 3.5, 'grass', 0.5, 0.95, 0.1, 18)
        cyl_y(0, -0.5, 1.5, 1.4, 0.2, 'coal', 0.2, True)
        box(0, -0.5, -0.4, 2.8, 0.2, 1.9, 'coal', 0.2, 0)
        for side in (-1, 1):
            for k in range(3):
                box(side * 1.68, -0.55, -0.4 + 0.64 * k, 0.66, 0.8, 0.62, 'stone', 0.5 + 0.08 * (k % 2), 0.08)
        for k in range(9):
            a = math.pi * k / 8
            with at(1.68 * math.cos(a), -0.55, 1.5 + 1.68 * math.sin(a), ry=90 - math.degrees(a)):
                box(0, 0, -0.32, 0.62, 0.8, 0.64, 'stone', 0.5 + 0.08 * (k % 2), 0.08)
        with at(-1.34, -0.75, 0, -34):  # the leaf
            cyl_y(1.3, 0, 1.5, 1.28, 0.18, 'teal', 0.55, True)
            box(1.3, 0, -0.4, 2.56, 0.18, 1.92, 'teal', 0.55, 0.02)
            for z in (0.1, 1.3):
                box(1.1, -0.12, z, 2.1, 0.08, 0.2, 'iron', 0.6, 0)
            ball(2.2, -0.25, 0.75, 0.2, 'gold', 0.7, n=8)
        for k in range(3):
            box(0.3, -1.5 - 0.6 * k, -0.75 - 0.14 * k, 3.4, 0.7, 0.5, 'stone', 0.62)
        lamp(2.7, -1.4, 2.6)
    flora(14, 'tree', 'bush', 'flower', low=0.1)


# ------------------------------------------------------------------ people who order something
@place(a=9.8, top=0.6, capes=((225, 0.3, 22), (-75, -0.2, 16), (-25, 0.2, 18), (50, 0.2, 20)), hills=((-3.6, 1.6, 3.2, 1.6),))
def crumb_isle():
    put(windmill, -4, 0.6, 0.5)
    put(works.bakery, 1.8, 2, 0.5)
    for i in range(6):  # a field of wheat
        for j in range(5):
            x, y = 2 + i * 0.75, -4.2 + j * 0.62
            tuft(x, y, L.z(x, y) + 0.3, 0.42, 14, 'thatch', 0.3, 0.7)
    spots.append((3.8, -3, 2.8))
    wood(-6, -5.4, 2.6, 6, 'palm', 'tree')
    wood(4.6, 6.4, 2.4, 5, 'palm', 'tree')
    wood(-2.4, 6, 2.4, 4, 'tree')
    rowboat(1, -8.6, 30)
    flora(5, 'bush', 'flower')


@place(a=7.8, top=1.2, sand='rock', capes=((215, 0.42, 20), (30, 0.3, 16), (-60, -0.2, 20)), hills=((0.6, 1, 3, 1.2),))
def lamp_rock():
    put(lighthouse, 1, 1, 0.44)
    hut(-4.6, -2.8, 0.9, 'white', 'slate', 'slate')
    crags((5.6, -1.6, 1.5), (7.4, 3, 1.7), (3.4, -4.6, 1.1), (9.8, 5.4, 0.9), (-9.4, -6, 1.1), (-2.6, 5, 1.6), (8.6, -3.4, 0.6))
    rowboat(0, -7, 10, 'navy')
    wood(-5, 0.6, 2, 3, 'pine')
    flora(4, 'bush', 'flower')


@place(top=0.7)
def herring_haven():
    put(works.pier, -1, 1.2, 0.56)
    jetty(7.2, -3, 0, 9)
    flora(9, 'palm', 'bush')


@place(top=0.7, grass='olive', capes=((220, 0.3, 16), (45, 0.16, 24), (-45, -0.12, 24)))
def anvil_isle():
    hut(4.4, 4.4, 1, 'brick', 'coral', 'tile')
    spots.append((0, -1.6, 4))
    with on(-0.6, -0.6, 45, 2.3):
        cyl(0, 0, 0, 1.05, 0.5, 'pale', 0.55, 12, captone=0.7)
        box(0, 0, 0.5, 1.5, 0.8, 0.28, 'iron', 0.4, 0.05)
        box(0, 0, 0.75, 0.6, 0.5, 1, 'iron', 0.35, 0.08)
        box(0.15, 0, 1.7, 1.8, 0.75, 0.62, 'iron', 0.55, 0.06)
        rod((-0.7, 0, 2), (-2, 0, 2.26), 0.33, 'iron', 0.55, 8, 0.04)
        box(0.2, 0, 2.32, 0.9, 0.3, 0.16, 'fire', 0.7, 0.04, surf='glow')
    wood(-6.4, -5, 2.6, 6, 'pine')
    flora(7, 'rock', 'bush')


@place(a=9, top=0.6, grass='olive', capes=((40, 0.5, 15), (215, 0.12, 25), (-30, -0.16, 20)))
def pepper_point():
    """A pepper mill as high as a tower, and pods laid out to dry."""
    spots.append((-1, 1.4, 2.4))
    with on(-1, 1.4):
        for z, r, h, r2 in ((0, 2, 0.7, 1.9), (0.7, 1.8, 2, 1.1), (2.7, 1.1, 1.6, 1.6)):
            cyl(0, 0, z, r, h, 'oak', 0.62, 16, r2)
        cyl(0, 0, 4.3, 1.7, 0.3, 'gold', 0.65, 16, surf='metal')
        ball(0, 0, 5.6, 1.5, 'oak', 0.68, 0.8, n=14)
        ball(0, 0, 7, 0.35, 'gold', 0.7, n=8, surf='metal')
    for x, y, rot in ((2.4, -3.4, 30), (4, -0.4, 70), (-2.6, -4, 10)):
        spots.append((x, y, 1.8))
        with on(x, y, rot):
            p = [(-1.4, 0, 0.55), (-0.2, 0.1, 0.6), (0.9, 0.4, 0.5), (1.8, 1, 0.7)]
            [rod(a, b, r, 'crimson', 0.62, 9, q) for a, b, r, q in zip(p, p[1:], (0.58, 0.58, 0.42), (0.58, 0.42, 0.05))]
            rod((-1.4, 0, 0.55), (-2.1, -0.1, 0.9), 0.4, 'leaf', 0.5, 7, 0.1)
    wood(6.4, 5.4, 2.6, 5, 'palm')
    flora(7, 'palm', 'bush')


@place(top=1.4, capes=((230, 0.2, 20), (0, 0.18, 16), (-60, -0.14, 18)), hills=((-0.6, 1, 3.8, 5.4),))
def clove_hill():
    hut(-0.6, 1, 1.05, 'ochre', 'teal', 'slate')
    for i in range(9):  # the stairs
        x, y = 0.8 + 0.5 * i, -0.4 - 0.5 * i
        with on(x, y, 45):
            box(0, 0, -0.3, 1.3, 0.8, 0.5, 'cream', 0.6)
        spots.append((x, y, 1))
    for x, y in ((-4.6, -2.4), (-2.4, -4.6), (4.6, 1.6), (3, 4.6), (-5.4, 1.6), (6, -0.6)):
        spots.append((x, y, 1.4))
        cypress(x, y, 4.4, L.z(x, y))
    flora(8, 'bush', 'flower', low=0.4)


@place(a=9, top=1)
def sugar_loaf():
    spots.append((-0.6, 1.6, 4))
    x, y = -0.6, 1.6
    z = L.z(x, y) - 0.4
    ts = (3.4, 3, 2.3, 1.4, 0.5)
    for i in range(4):
        cyl(x, y, z + i * 1.9, ts[i], 1.9 if i < 3 else 1.5, 'white', 0.62 + 0.05 * i, 18, ts[i + 1])
    ball(x, y, z + 7, 0.55, 'white', 0.8, n=8)
    hut(2.8, -3.2, 1.1, 'rose', 'thatch')
    flora(12, 'palm', 'bush', 'palm')


@place(top=0.6, grass='olive', capes=((220, 0.24, 18), (-10, 0.2, 16)))
def olive_steps():
    for k in range(4):
        prism(
            [
                ((6 - k * 1.4) * math.cos(a) - 0.8, (5.6 - k * 1.3) * math.sin(a) + 1)
                for a in [i * math.pi / 12 for i in range(24)]
            ],
            L.z(0, 0) + k * 1.5 - 0.6,
            1.55,
            'white',
            0.55,
            top='olive',
        )
    spots.append((-0.8, 1, 1))
    for k in range(3):
        for i in range(7 - 2 * k):
            a = -2.4 + i * (0.62 + 0.2 * k)
            tree(
                -0.8 + (5.3 - k * 1.4) * math.cos(a), 1 + (4.9 - k * 1.3) * math.sin(a), 1.7, 'olive',
                z=L.z(0, 0) + k * 1.5 + 0.9, blobs=2,
            )
    with at(-0.8, 1.2, L.z(0, 0) + 5.4, 0, 0.9):
        h = walls(0, 0, 0, 2.6, 2.2, 1.5, 'white', plinth=0)
        gable(h, 1.1, 'navy', 'slate', over=0.3, sag=0.05, wall='white', frame=False)
    flora(5, 'bush', 'flower', low=0.7)


@place(a=8.8, top=0.7)
def teapot_isle():
    spots.append((0, 0.8, 3.4))
    with on(0, 0.8, 0, 1.15):
        ball(0, 0, 2.1, 2.7, 'sky', 0.55, 0.86, n=18)
        cyl(0, 0, 4, 1.5, 0.3, 'navy', 0.6, 16)
        ball(0, 0, 4.2, 1.4, 'sky', 0.62, 0.5, n=14)
        ball(0, 0, 5.1, 0.4, 'gold', 0.7, n=8)
        p = [(2.2, -0.9, 1.6), (3.1, -1.2, 2), (3.6, -1.4, 3), (4.3, -1.7, 3.6)]
        [rod(a, b, r, 'sky', 0.6, 10, r * 0.8) for a, b, r in zip(p, p[1:], (0.7, 0.55, 0.42))]
        for i in range(8):
            a, c = -1.3 + i * 0.33, -1.3 + (i + 1) * 0.33

            def q(t):
                return (-2.1 - 1.5 * math.cos(t), 0.9 + 0.5 * math.cos(t), 2.3 + 1.4 * math.sin(t))

            rod(q(a), q(c), 0.27, 'navy', 0.6, 7)
        with at(0, -2.55, 0):
            door(0, w=1.1, h=1.7, lamp=False, steps=1, col='navy')
        with at(2.55, -0.2, 2.3, 90):
            cyl_y(0, 0.1, 0, 0.5, 0.25, 'white', 0.7)
            cyl_y(0, 0, 0, 0.36, 0.2, 'lit', 0.6, surf='glow')
    flora(12, 'palm', 'flower', 'bush')


SNOW = dict(grass='white', sand='sky')


@place(top=1.2, capes=((60, 0.32, 14), (225, 0.14, 24), (20, -0.14, 12)), **SNOW)
def mitten_island():
    hut(-4, -0.6, 1.1, 'plank', 'slate', 'slate')
    spots.append((1.4, 0, 2.8))
    with on(1.4, 0, 45, 1.25):
        cyl(0, 0, 0, 1.4, 1.2, 'yellow', 0.66, 14)
        cyl(0, 0, 1.2, 1.3, 1, 'crimson', 0.6, 14, 1.6)
        cyl(0, 0, 2.2, 1.6, 2, 'crimson', 0.6, 14)
        cyl(0, 0, 3.1, 1.63, 0.5, 'white', 0.75, 14)
        ball(0, 0, 4.2, 1.6, 'crimson', 0.6, n=14)
        rod((1, 0, 1.9), (2.5, 0, 3.3), 0.66, 'crimson', 0.6, 10, 0.58)
        ball(2.5, 0, 3.3, 0.58, 'crimson', 0.62, n=10)
    wood(-2, 5, 3, 7, 'pine', 'snow')
    flora(6, 'pine', 'rock')


@place(top=1, **SNOW)
def blanket_bay():
    hut(-2.6, 2.8, 1.3, 'navy', 'white', 'thatch')
    spots.append((1.8, -1.6, 3))
    for k, (x, y) in enumerate(((-0.6, -1.8), (2.4, 0.8))):
        z = L.z(x, y)
        for u in (-2, 2):
            rod((x + u, y, z), (x + u, y, z + 2.7), 0.1, 'oak', 0.5)
        rod((x - 2, y, z + 2.6), (x + 2, y, z + 2.6), 0.05, 'rope')
        for i in range(3):
            c = ('crimson', 'yellow', 'teal', 'ochre', 'navy', 'rose')[k * 3 + i]
            a = x - 1.9 + i * 1.3
            for j, (h0, h1) in enumerate(((0, 0.6), (0.6, 0.9), (0.9, 1.5), (1.5, 1.8))):
                emit(
                    [
                        (a, y - 0.04, z + 2.6 - h0), (a + 1.15, y - 0.04, z + 2.6 - h0),
                        (a + 1.15, y - 0.1, z + 2.6 - h1), (a, y - 0.1, z + 2.6 - h1),
                    ],
                    [(3, 2, 1, 0), (0, 1, 2, 3)],
                    c if j % 2 == 0 else 'white',
                    0.6,
                    'cloth',
                )
    flora(10, 'snow', 'snow', 'rock')


@place(top=2.2, grass='leaf', sand='olive')
def moss_isle():
    for x, y, r in ((-2.6, 2.6, 2.7), (1.6, 3.2, 2), (3.6, 0.6, 1.5), (-4.4, -0.4, 1.5)):
        ball(x, y, L.z(x, y) + 0.3, r, 'leaf', 0.6, 0.75, 0.25, 12)
    spots.extend([(-2.6, 2.6, 2.7), (1.6, 3.2, 2), (3.6, 0.6, 1.5)])
    hut(0.4, -1.6, 1.2, 'rock', 'olive')
    flora(12, 'tree', 'bush', 'rock')


@place(top=0.7)
def glass_bay():
    spots.append((-0.4, 1, 3.4))
    with on(-0.4, 1, 0, 0.95):
        box(0, 0, 0, 7, 5, 0.6, 'stone', 0.6, 0.06)
        n = 10
        for i in range(n):
            a, c = math.pi * i / n, math.pi * (i + 1) / n

            def q(t, x):
                return (x, -2.4 * math.cos(t), 0.6 + 3.4 * math.sin(t))

            emit(
                [q(a, -3.3), q(a, 3.3), q(c, 3.3), q(c, -3.3)], [(0, 1, 2, 3)], 'glass',
                0.62 + 0.25 * math.sin(a), 'glass',
            )
            for x in (-3.3, -1.65, 0, 1.65, 3.3):
                rod(q(a, x), q(c, x), 0.09, 'white', 0.7, 4)
        emit(
            [
                (3.3, -2.4 * math.cos(math.pi * i / n), 0.6 + 3.4 * math.sin(math.pi * i / n))
                for i in range(n + 1)
            ],
            [tuple(range(n + 1))],
            'glass',
            0.7,
            'glass',
        )
        for u in (-1.2, 0, 1.2):
            box(3.36, u, 0.6, 0.1, 0.12, 3.2 - abs(u), 'white', 0.7, 0)
    flora(12, 'palm', 'flower', 'flower')


@place(a=10, top=-0.3, flat=0.2, capes=((225, 0.14, 20), (30, 0.14, 20)))
def saucer_island():
    cyl(0, 0, 0.4, 3.6, 0.7, 'white', 0.6, 40, 5.4, captone=0.75)
    cyl(0, 0, 1.1, 5.4, 0.08, 'navy', 0.62, 40, captone=0.62)
    cyl(0, 0, 1.18, 4.8, 0.04, 'white', 0.7, 40, captone=0.72)
    spots.append((0, 0, 6))
    with at(0, 0, 1.2, 45):
        cyl(0, 0, 0, 1.6, 1.3, 'crimson', 0.6, 24, 2.7)
        cyl(0, 0, 1.3, 2.7, 2.2, 'crimson', 0.64, 24, 3.1)
        cyl(0, 0, 3.5, 3.15, 0.2, 'white', 0.75, 24, captone=0.75)
        cyl(0, 0, 3.7, 2.75, 0.03, 'oak', 0.6, 24, captone=0.6)
        for i in range(10):
            ball(2.8 * math.cos(i * 0.628), 2.8 * math.sin(i * 0.628), 2.3, 0.32, 'white', 0.75, n=6)
        p = [(2.8 + 1.5 * math.cos(a), 0, 2.1 + 1.05 * math.sin(a)) for a in [-1.7 + 0.425 * i for i in range(9)]]
        [rod(a, b, 0.3, 'white', 0.7, 7) for a, b in zip(p, p[1:])]
    flora(9, 'palm', 'bush', low=0.66, high=0.82)


@place(a=8.4, top=1.4, grass='rock', sand='rock')
def customs_rock():
    put(house_3, 0, 0.8, 0.5, wall='white', roof='slate', shut='crimson')
    jetty(6, -2.6, 0, 7)
    flora(7, 'rock', 'bush')
    put_flag(4, 1.4, 'crimson')


def put_flag(x, y, col):
    flag(x, y, L.z(x, y), 4.6, col, 1.9, 1.1)


@place(a=10, top=-0.4, flat=0.2, grass='sky')
def pearl_reef():
    spots.append((0, 0, 5))
    with at(0, 0.6, 0.5, 0, 1.3):
        for s in (0, 1):
            for i in range(9):
                a, c = math.pi * i / 9, math.pi * (i + 1) / 9

                def q(t):
                    return (
                        2.7 * math.cos(t), (-1.5 if not s else 1.3) * math.sin(t) * 1.2,
                        0.25 + (0.25 if not s else 2.5) * math.sin(t),
                    )

                emit([(0, 1.2, 0.2), q(a), q(c)], [(0, 1, 2), (2, 1, 0)], 'blossom', 0.5 + 0.2 * (i % 2))
        ball(0, 0.1, 1, 0.85, 'white', 0.8, n=14, surf='metal')
    for i in range(16):
        a = i * 0.4
        x, y = 6.4 * math.cos(a), 6.4 * math.sin(a)
        rock(x, y, 0.6, 0.2, 'coral')
        tuft(x * 1.08, y * 1.08, 0.7, 0.5, 16, ('coral', 'blossom', 'ochre')[i % 3], 0.3)


@place(top=1)
def folded_island():
    with on(0, 0.8, 0, 1):
        for x, y, w, h, c in (
            (-2.8, 1.6, 2.6, 6, 'white'), (0.8, 2.4, 2.4, 4.8, 'rose'), (3.2, 0.4, 1.9, 3.6, 'sky'),
            (-0.8, -1.4, 1.8, 3, 'yellow'),
        ):
            for a, b, t in (
                ((x - w, y - w * 0.3, 0), (x + w * 0.2, y - w, 0), 0.75),
                ((x + w * 0.2, y - w, 0), (x + w, y + w * 0.3, 0), 0.4),
                ((x + w, y + w * 0.3, 0), (x - w * 0.2, y + w, 0), 0.5),
                ((x - w * 0.2, y + w, 0), (x - w, y - w * 0.3, 0), 0.6),
            ):
                emit([a, b, (x, y, h)], [(0, 1, 2)], c, t)
            spots.append((x, y + 0.8, w))
    flora(10, 'bush', 'flower', 'palm')


@place(top=1, grass='sand', sand='cream')
def dusty_key():
    spots.append((0, 0.4, 3))
    with on(-0.2, 0.4, 45, 1.3):
        for i in range(12):
            a, c = i * math.pi / 6, (i + 1) * math.pi / 6
            rod(
                (1.2 * math.cos(a), 0, 5 + 1.2 * math.sin(a)), (1.2 * math.cos(c), 0, 5 + 1.2 * math.sin(c)),
                0.32, 'gold', 0.6, 7, surf='metal',
            )
        rod((0, 0, 0), (0, 0, 3.9), 0.34, 'gold', 0.6, 8, surf='metal')
        for z in (0.7, 1.7):
            box(0.75, 0, z, 1.3, 0.4, 0.45, 'gold', 0.6, 0.04, surf='metal')
        cyl(0, 0, 3.5, 0.55, 0.3, 'gold', 0.65, 10, surf='metal')
    flora(10, 'rock', 'palm', 'rock')


@place(top=1.6, **SNOW)
def frost_post():
    put(outpost, -0.6, 1.2, 0.46)
    hut(3, -2.6, 1.1, 'plank', 'white')
    flora(13, 'snow', 'snow', 'rock')


def sock(color, size=1):
    """Stands on its sole, the toe towards +x."""
    with at(0, 0, 0, 0, size):
        rod((0, 0, 1), (2, 0, 0.9), 1, color, 0.6, 12, 0.9)
        ball(2, 0, 0.9, 0.92, 'white', 0.75, n=12)
        ball(-0.1, 0, 0.95, 1.02, 'white', 0.75, n=12)
        for i in range(4):
            cyl(0, 0, 1 + 0.8 * i, 1, 0.8, 'white' if i % 2 else color, 0.75 if i % 2 else 0.6, 14)
        cyl(0, 0, 4.2, 1.12, 0.6, color, 0.5, 14)


def sock_island(color):
    spots.append((0.4, 0, 3))
    with on(-0.4, -0.4, 45, 1.3):
        sock(color)
    hut(-4, 1.4, 1, 'plank', 'white')
    flora(10, 'snow', 'pine', 'rock')


@place(top=1.2, **SNOW)
def red_heel():
    sock_island('crimson')


@place(top=1.2, **SNOW)
def blue_toe():
    sock_island('navy')


@place(top=1.2, **SNOW)
def sock_swap():
    spots.append((0, 0, 3.8))
    with on(0, 0, 45):
        for x in (-3.8, 3.8):
            box(x, 0, -0.5, 0.4, 0.4, 6.4, 'oak', 0.55, 0.05)
        rod((-3.8, 0, 5.5), (3.8, 0, 5.5), 0.08, 'pale', 0.6, 6)
        for x, color in ((-2.2, 'crimson'), (1, 'navy')):
            with at(x, 0, 2):
                sock(color, 0.72)
    flora(8, 'snow', 'rock')


@place(top=1.4, **SNOW)
def snowman_rock():
    """He has only just been begun: his middle and his hat lie beside him, and a pole shows how tall he is to be."""
    spots.append((0, 0, 4))
    with on(0, 0, 45, 1.15):
        ball(0, 0, 1.4, 2, 'white', 0.8, n=16)
        rod((0, 0, 3), (0, 0, 7.6), 0.12, 'oak', 0.5, 6)
        box(0.75, 0, 6.4, 1.3, 0.08, 1, 'crimson', 0.6, 0.02)
        ball(2.7, -1.2, 0.8, 1.2, 'white', 0.8, n=16)
        cyl(-2.9, -0.9, 0, 1.15, 0.15, 'black', 0.4, 14)
        cyl(-2.9, -0.9, 0.1, 0.72, 1.1, 'black', 0.4, 14)
        rod((0.9, -1.9, 0), (1.2, -1.5, 3.4), 0.11, 'oak', 0.5, 6)
        box(0.9, -2, 0, 0.9, 0.2, 1, 'crimson', 0.5, 0.05)
    flora(10, 'snow', 'snow', 'rock')


@place(top=1.4, **SNOW)
def snowman_rock_done():
    spots.append((0, 0, 3))
    with on(0, 0, 45, 1.15):
        for z, r in ((1.4, 2), (3.8, 1.45), (5.7, 1.05)):
            ball(0, 0, z, r, 'white', 0.8, n=16)
        cyl(0, 0, 4.75, 1.15, 0.4, 'crimson', 0.6, 14)
        cyl(0, 0, 6.5, 1.15, 0.15, 'black', 0.4, 14)
        cyl(0, 0, 6.6, 0.72, 1.1, 'black', 0.4, 14)
        rod((0, -0.9, 5.7), (0, -2, 5.6), 0.22, 'coral', 0.6, 8, 0.03)
        for side in (-1, 1):
            ball(side * 0.4, -0.92, 6.05, 0.14, 'black', 0.3, n=6)
            rod((side * 1.2, 0, 4.1), (side * 3.1, 0, 5.2), 0.11, 'oak', 0.5, 6)
    flora(10, 'snow', 'snow', 'rock')


@place(top=1.2)
def plum_hall():
    put(house_3, -0.4, 1, 0.56, wall='rose', roof='crimson', shut='navy')
    flora(14, 'plum', 'plum', 'flower')


@place(top=0.8, grass='sand')
def date_garden():
    spots.append((0.6, -0.6, 2.6))
    with on(0.6, -0.6, 0, 1.1):
        for i, a in enumerate([k * math.pi / 6 for k in range(12)]):
            emit(
                [
                    (0, 0, 3.6), (2.4 * math.cos(a), 2.4 * math.sin(a), 1.4),
                    (2.4 * math.cos(a + 0.524), 2.4 * math.sin(a + 0.524), 1.4),
                    (2.2 * math.cos(a + 0.524), 2.2 * math.sin(a + 0.524), 0),
                    (2.2 * math.cos(a), 2.2 * math.sin(a), 0),
                ],
                [(0, 1, 2), (1, 4, 3, 2)],
                ('crimson', 'white')[i % 2],
                {0: 0.6, 1: 0.5},
                'cloth',
            )
        flag(0, 0, 3.4, 1.4, 'teal', 1.1, 0.6)
    flora(18, 'palm', 'palm', 'palm', 'bush')


@place(a=9.8, top=-0.2, flat=0.2, grass='sand')
def salt_pans():
    for i in range(3):
        for j in range(3):
            x, y = (i - 1) * 3.3 - 0.4, (j - 1) * 3.3 + 0.4
            box(x, y, 0.5, 3.1, 3.1, 0.35, 'plank', 0.5, 0.04)
            box(
                x, y, 0.6, 2.7, 2.7, 0.28, 'glass' if (i + j) % 2 else 'white', 0.72, 0,
                surf='glass' if (i + j) % 2 else 'matte',
            )
            (i + j) % 2 or cyl(x, y, 0.85, 0.85, 1.1, 'white', 0.75, 10, 0.1)
    spots.append((0, 0, 6))
    [person(x, y, 0.8) for x, y in ((1.4, -1.2), (-2, 2.2))]
    flora(8, 'palm', 'bush', low=0.7, high=0.8)


@place(top=0.8)
def silk_quay():
    spots.append((-0.6, 1.2, 3.4))
    with on(-0.6, 1.2, 0, 0.8):
        for k, (w, z) in enumerate(((6, 0), (4.8, 3.4), (3.6, 6.4))):
            h = walls(0, 0, z, w, w, 2.3, 'white', plinth=0.3 if not k else 0)
            for x in (-1, 1):
                for y in (-1, 1):
                    box(x * w / 2, y * w / 2, z, 0.3, 0.3, 2.3, 'crimson', 0.5, 0)
            box(0, -w / 2, z + 0.3, 1.2, 0.2, 1.7, 'crimson' if not k else 'lit', 0.6, 0)
            box(w / 2, 0, z + 0.6, 0.2, 1.2, 1.2, 'lit', 0.6, 0, surf='glow')
            hip(h, 1.6, 'teal', 'slate', 0.4, 1.2, -0.25)
        rod((0, 0, 9.6), (0, 0, 11.8), 0.12, 'gold')
    jetty(7, -3, 0, 8)
    flora(12, 'plum', 'bush', 'tree')


@place(a=10, top=1, capes=((-45, -0.42, 20), (-5, 0.22, 16), (-88, 0.22, 16)), hills=((-3, 3.4, 3.6, 1.6),))
def coffee_cove():
    """A coffee pot above the cove, between rows of bushes."""
    spots.append((-1.6, 2, 3))
    with on(-1.6, 2, 45):
        cyl(0, 0, 0, 2.1, 4.4, 'copper', 0.62, 16, 1.3, surf='metal')
        cyl(0, 0, 4.4, 1.45, 0.8, 'copper', 0.72, 16, 0.3, surf='metal')
        ball(0, 0, 5.4, 0.35, 'oak', 0.5, n=8)
        rod((1.6, 0, 1.4), (3.2, 0, 4.2), 0.5, 'copper', 0.66, 9, 0.25, surf='metal')
        p = [(-1.4, 0, 3.8), (-2.9, 0, 3.6), (-3.1, 0, 2), (-1.9, 0, 1)]
        [rod(a, b, 0.24, 'oak', 0.45, 7) for a, b in zip(p, p[1:])]
    for i in range(3):
        for j in range(4):
            for x, y in ((3.4 + i * 1.4, -0.6 + j * 1.3), (-4.6 + j * 1.3, -2.6 - i * 1.4)):
                bush(x, y, 0.5, 'pine', L.z(x, y) - 0.05, 'crimson')
                spots.append((x, y, 1))
    rowboat(5.6, -5.6, -45, 'teal')
    flora(8, 'palm', 'palm', 'bush')


@place(a=8.8, top=1, capes=((225, 0.3, 18), (45, 0.2, 18)))
def feather_isle():
    """A quill in its inkwell."""
    spots.append((0, 0, 3))
    with on(0, 0, 45):
        cyl(0, 0, 0, 2, 1.6, 'navy', 0.5, 8, smooth=False)
        cyl(0, 0, 1.6, 2, 0.5, 'navy', 0.62, 8, 1, smooth=False)
        cyl(0, 0, 2.1, 1.05, 0.5, 'gold', 0.65, 12, captone=0.1)

        def p(t):
            return Vector((3.6 * t**1.6, 0, 2.2 + 7 * t))

        for i in range(8):
            rod(p(i / 8), p((i + 1) / 8), 0.15, 'cream', 0.7, 5)
        for i in range(14):
            t, u = 0.14 + 0.86 * i / 14, 0.14 + 0.86 * (i + 1) / 14
            for side in (-1, 1):
                a, b = (Vector((side * 0.9, 0.1, 0.55 - side * 0.35)) * 1.9 * math.sin(math.pi * (k - 0.08) / 0.95) ** 0.6 for k in (t, u))
                emit([p(t), p(t) + a, p(u) + b * 0.9, p(u)], [(0, 1, 2, 3), (3, 2, 1, 0)], 'white' if i < 9 else 'crimson', 0.68 + 0.06 * side, 'cloth')
    wood(-5.4, -4, 2.6, 5, 'tree')
    flora(8, 'tree', 'bush', 'flower')


@place(a=9.2, top=0.6, capes=((-40, 0.2, 22), (200, 0.18, 20)))
def sawdust_spit():
    """The ribs of a ship that is never finished."""
    spots.extend([(0.6, -2.2, 3.4), (4, -2.6, 3), (-3, -1.8, 2.6)])
    with on(0.6, -2.2, -8):
        box(0, 0, 0, 9, 0.5, 0.5, 'oak', 0.5, 0.05)
        for i in range(8):
            x, half = i - 3.5, 2.3 * (1 - ((i - 3.3) / 5) ** 2)
            for side in (-1, 1):
                rib = [(x, side * half * math.sin(a), 0.5 + 2.8 * (1 - math.cos(a))) for a in (0, 0.4, 0.8, 1.2, 1.6)]
                for p, q in zip(rib, rib[1:]):
                    rod(p, q, 0.17, 'pale', 0.62, 5)
        rod((4.4, 0, 0.3), (5.5, 0, 4.2), 0.26, 'oak', 0.5, 5)
        rod((-4.4, 0, 0.3), (-4.7, 0, 3.6), 0.26, 'oak', 0.5, 5)
        flag(5.5, 0, 4.1, 1.6)
    hut(-3.4, 3.2, 1.25, 'cream', 'teal', 'tile')
    logs(1.2, 4.6, 3.4, z=L.z(1.2, 4.6))
    spots.append((1.2, 4.6, 2))
    flora(7, 'pine', 'tree')


@place(a=10.4, top=1.2)
def governors_island():
    put(museum, -0.4, 1, 0.4, dome='copper')
    put_flag(4.4, -4, 'navy')
    flora(14, 'tree', 'flower', 'tree')


@place(a=5.4, top=0.5)
def wish():
    with on(0, 0.2, 20, 1.35):
        box(0, 0, 0, 2, 1.6, 1.4, 'crimson', 0.6, 0.05)
        box(0, 0, 0, 0.4, 1.66, 1.44, 'yellow', 0.65, 0)
        box(0, 0, 0, 2.06, 0.4, 1.44, 'yellow', 0.65, 0)
        box(0, 0, 1.4, 2.2, 1.8, 0.35, 'crimson', 0.68, 0.04)
        for s in (-1, 1):
            ball(s * 0.45, 0, 2, 0.42, 'yellow', 0.7, 0.6, n=8)
    spots.append((0, 0.2, 2))
    flora(4, 'palm', 'palm', 'bush')


@place(a=10.4, top=0.5, capes=((220, 0.24, 24), (45, 0.24, 20), (-45, -0.14, 20), (-95, 0.12, 14)))
def saturday_market():
    put(market, 1.4, -1.2, 0.56)
    put(tavern, -2.6, 3.4, 0.44)
    put(house_2, 3.4, 5.6, 0.34, wall='ochre', roof='slate')
    for x, y, c in ((-3.6, -3, 'teal'), (-1, -5.4, 'yellow')):
        spots.append((x, y, 1.6))
        with on(x, y, 0, 0.6):
            stall(0, 0, 0, c)
    jetty(6.6, -5, -45, 9)
    rowboat(9.6, -5, -45, 'navy')
    wood(-7, -3.4, 3, 7, 'palm')
    wood(7, 4, 2.6, 5, 'palm', 'tree')
    flora(6, 'palm', 'flower')


@place(a=10, top=1, capes=((215, 0.24, 20), (35, 0.2, 18), (-55, -0.16, 18)), hills=((-2.6, 4, 3.6, 1.4),))
def jumble_sale():
    """All that the Attic held, under the open sky: a wardrobe, a tall clock, stalls."""
    spots.extend([(-2, 3, 3), (2.6, 2.6, 1.6)])
    with on(-2, 3):
        box(0, 0, 0, 3.6, 2, 5.2, 'plank', 0.5, 0.12)
        box(0, 0, 5.2, 4.1, 2.5, 0.5, 'oak', 0.5, 0.1)
        for side in (-1, 1):
            box(side * 0.85, -1, 0.6, 1.45, 0.16, 4.1, 'teal', 0.6)
            ball(side * 0.3, -1.2, 2.6, 0.16, 'gold', 0.7)
    with on(2.6, 2.6):
        box(0, 0, 0, 1.2, 1.1, 3.6, 'oak', 0.55, 0.08)
        box(0, 0, 3.6, 1.8, 1.4, 1.8, 'crimson', 0.5, 0.14)
        rod((0, -0.6, 4.5), (0, -0.8, 4.5), 0.7, 'white', 0.8, 14)
        rod((0, -0.84, 4.5), (0.3, -0.84, 4.9), 0.06, 'navy')
    for x, y, c in ((-3.8, -2, 'crimson'), (0.4, -3.8, 'yellow'), (4.4, -1.4, 'teal')):
        spots.append((x, y, 2))
        with on(x, y, 0, 0.8):
            stall(0, 0, 0, c)
    for x, y in ((0.4, -0.4), (-2.4, -5), (5.4, 2)):
        spots.append((x, y, 1))
        crate(x, y, L.z(x, y), 1, 20)
    wood(-6.4, 1.6, 2, 4, 'pine')
    wood(2, 6.6, 2.4, 5, 'pine')
    flora(4, 'pine', 'bush')


@place(a=9.4, top=0.9, capes=((225, 0.22, 20), (40, 0.2, 20), (-50, -0.14, 18)))
def picnic_basket():
    """A basket on a checked cloth."""
    spots.append((0, 0, 5.6))
    with on(0, 0, 20):
        for i in range(6):
            for j in range(6):
                box((i - 2.5) * 1.4, (j - 2.5) * 1.4, -0.3, 1.4, 1.4, 0.5, 'crimson' if (i + j) % 2 else 'white', 0.65, 0.01)
        for ring in range(5):
            cyl(-0.4, 0.8, 0.2 + ring * 0.48, 2 + ring * 0.14, 0.48, 'rope', 0.45 + ring % 2 * 0.2, 16, 2.2 + ring * 0.14)
        p = [(-0.4 + x, 0.8, z) for x, z in ((-2.6, 2.4), (-2.3, 4.2), (-1.3, 5.4), (0, 5.8), (1.3, 5.4), (2.3, 4.2), (2.6, 2.4))]
        [rod(a, b, 0.24, 'rope', 0.5, 7) for a, b in zip(p, p[1:])]
        for x, y, c in ((-1.4, 0.2, 'crimson'), (0.4, -0.4, 'yellow'), (0.6, 1.6, 'leaf'), (-1, 1.9, 'ochre')):
            ball(x, y, 2.9, 0.9, c, 0.62, n=12)
        cyl(2.4, -2.6, 0.2, 1.1, 0.7, 'ochre', 0.6, 14)
        cyl(2.4, -2.6, 0.9, 1.1, 0.2, 'white', 0.8, 14)
    wood(-3, 6.6, 2.2, 4, 'tree')
    flora(9, 'tree', 'flower', 'bush')


@place(top=0.8, capes=((225, 0.26, 20), (35, 0.2, 18), (-60, -0.14, 16)))
def fish_bowl():
    """Three goldfish and a castle that none of them has found yet."""
    spots.append((0, 0.6, 3.8))
    with on(0, 0.6, 0, 1.2):
        cyl(0, 0, -0.2, 2.1, 0.7, 'pale', 0.6, 18)
        ball(0, 0, 2.9, 3, 'sky', 0.62, 0.86, n=24)
        cyl(0, 0, 4.9, 1.7, 0.7, 'sky', 0.72, 24, 2.3)
        cyl(0, 0, 5.5, 2.5, 0.25, 'white', 0.8, 24)
        cyl(0, 0, 5.72, 2.1, 0.06, 'glass', 0.72, 24, captone=0.8)
        for turn, up, size in ((-78, 16, 1), (-20, 2, 0.85), (-52, -28, 0.7)):
            a, e = math.radians(turn), math.radians(up)
            with at(3 * math.cos(a) * math.cos(e), 3 * math.sin(a) * math.cos(e), 2.9 + 2.58 * math.sin(e), turn + 90, size):
                ball(0, 0, 0, 0.62, 'fire', 0.42, 0.85, n=12)
                ball(0.5, 0, 0, 0.5, 'fire', 0.46, 0.85, n=12)
                rod((-0.4, 0, 0), (-1.35, 0, 0.1), 0.12, 'fire', 0.5, 8, 0.55)
                ball(0.72, -0.36, 0.16, 0.15, 'white', 0.85, n=8)
                ball(0.76, -0.48, 0.16, 0.08, 'coal', 0.2, n=6)
    with on(3.9, -3.4, 30):
        barrel(0, 0)
        barrel(1, 0.5)
    spots.append((3.9, -3.4, 1.6))
    jetty(6.6, -2.4, -10, 7)
    flora(9, 'palm', 'bush', 'flower')


@place(a=10, top=0.5, capes=((225, 0.2, 22), (40, 0.22, 20), (-45, 0.1, 20)))
def long_table():
    """The harvest dinner, to which everybody brings something."""
    spots.extend([(-3, -3, 3), (0, 0, 3.4), (3, 3, 3), (5.4, 5.4, 2)])
    with on(0, 0, 45, 1.45):
        box(0, 0, 1.1, 9, 2.2, 0.2, 'white', 0.72, 0.04)
        for s in (-1, 1):
            box(0, s * 1.1, 0.6, 9, 0.06, 0.6, 'white', 0.62, 0)
            box(0, s * 2, 0.5, 8.6, 0.55, 0.16, 'plank', 0.6, 0.03)
            for x in (-3.8, 0, 3.8):
                box(x, s * 2, 0, 0.2, 0.5, 0.5, 'oak', 0.5, 0)
        box(0, 0, 1.3, 9.02, 0.7, 0.03, 'crimson', 0.62, 0)
        ball(-3.4, 0, 1.85, 0.75, 'ochre', 0.62, 0.8, n=14)
        rod((-3.4, 0, 2.4), (-3.3, 0, 2.8), 0.12, 'leaf', 0.5, 6)
        cyl(-1.6, 0.2, 1.32, 0.7, 0.55, 'copper', 0.62, 14, surf='metal')
        cyl(-1.6, 0.2, 1.87, 0.6, 0.04, 'yellow', 0.65, 14)
        for x, y, c in ((0, -0.2, 'crimson'), (0.5, 0.2, 'leaf'), (0.2, 0.5, 'yellow'), (-0.2, 0.4, 'ochre')):
            ball(x, y, 1.62, 0.34, c, 0.62, n=10)
        cyl(2, 0, 1.32, 0.8, 0.36, 'rose', 0.66, 16)
        cyl(2, 0, 1.68, 0.55, 0.34, 'white', 0.78, 16)
        ball(2, 0, 2.16, 0.18, 'crimson', 0.62, n=8)
        ball(3.6, 0, 1.55, 0.5, 'thatch', 0.6, 0.6, n=12)
        for x, s in ((-3, -1), (-1, -1), (1.2, -1), (3.2, -1), (-2, 1), (0.4, 1), (2.6, 1)):
            person(x, s * 2, 0.55)
        for x in (-5.4, 5.4):
            rod((x, 0, 0), (x, 0, 4.6), 0.12, 'oak', 0.5)
        line = [(-5.4 + 1.2 * i, 0, 4.5 - 1.1 * math.sin(math.pi * i / 9)) for i in range(10)]
        for i, (a, b) in enumerate(zip(line, line[1:])):
            rod(a, b, 0.05, 'rope')
            ball(*b[:2], b[2] - 0.28, 0.24, ('lit', 'fire', 'yellow')[i % 3], 0.7, n=8, surf='glow')
    wood(-5.6, 5.4, 2.8, 8, 'tree')
    wood(-0.6, 7.4, 1.8, 3, 'tree')
    flora(8, 'bush', 'flower')


@place(top=1)
def heads_or_tails():
    spots.append((0, 0.4, 2.6))
    with on(0, 0.4, 30, 1.5):
        cyl(0, 0, 0, 1, 0.6, 'stone', 0.6, 10, smooth=False)
        cyl_y(0, 0, 2.6, 2, 0.4, 'gold', 0.6, surf='metal', n=14)
        cyl_y(0, -0.22, 2.6, 1.65, 0.06, 'gold', 0.4, surf='metal', n=14)
        ball(0, -0.3, 2.9, 0.65, 'gold', 0.7, n=10, surf='metal')
        ball(0, -0.3, 1.8, 0.95, 'gold', 0.65, 0.5, n=10, surf='metal')
    flora(14, 'tree', 'palm', 'bush')


@place(a=8.6, top=0.7, grass='sand')
def the_x():
    spots.append((1, -1.2, 2.6))
    z = L.z(1, -1.2) + 0.06
    for c, s in ((1, 0), (0, 1)):
        beam((1 - 2 * c, -1.2 - 2 * s, z), (1 + 2 * c, -1.2 + 2 * s, z), 0.66, 'crimson', 0.5, 0.1)
    with on(-1.8, 2.4, 10, 1.9):
        chest(True)
    spots.append((-1.8, 2.4, 2))
    flora(9, 'palm', 'palm', 'rock')


# ------------------------------------------------------------------ what is emptied, and fills again
@place(a=7.4, top=0.8)
def rain_barrel():
    spots.extend([(0, 0.6, 3.2), (3.4, -2.6, 1.4)])
    z = L.z(0, 0.6) - 0.1
    barrel(0, 0.6, z, 2.5, 4.4)
    cyl(0, 0.6, z + 4.4, 1.85, 0.06, 'glass', 0.72, 16, surf='glass')
    with at(0.2, 0.5, z + 5.5, 40, ry=-40):
        fish(2.8, 'coral')
    with at(3.4, -2.6, L.z(3.4, -2.6) + 0.3, 70):
        fish(2.2)
    gull(-1.5, -0.6, z + 4.35, 1.2)
    flora(8, 'tree', 'bush', 'flower')


def biscuit(tone=0.6):
    cyl(0, 0, 0, 1, 0.3, 'thatch', tone, 14, captone=tone + 0.15)
    for i in range(5):
        ball(0.5 * math.cos(i * 1.257), 0.5 * math.sin(i * 1.257), 0.28, 0.11, 'oak', 0.4, 0.5, n=5)


@place(a=8, top=0.6)
def biscuit_tin():
    spots.extend([(-0.4, 0.8, 3.6), (3, -3, 1.8)])
    with on(-0.4, 0.8):
        for z, h, col in ((0, 0.4, 'gold'), (0.4, 1.7, 'crimson'), (2.1, 0.4, 'gold')):
            cyl(0, 0, z, 3 + 0.08 * (col == 'gold'), h, col, 0.62, 24, captone=0.2)
        for i in range(12):
            ball(2.95 * math.cos(i * 0.524), 2.95 * math.sin(i * 0.524), 1.25, 0.24, 'white', 0.7, n=6)
        for x, y, tilt in ((-1.4, 0.6, 24), (0.4, 1.4, 30), (1.4, -0.2, 12), (-0.4, -1.3, -8), (0, 0, 20)):
            with at(x, y, 2.6 + abs(tilt) / 70, 45, 1.15, rx=tilt):
                biscuit()
        with at(-2.2, 2.2, 2.9, 45, rx=72):
            cyl(0, 0, 0, 3.1, 0.35, 'crimson', 0.62, 24)
            cyl(0, 0, 0.35, 1.9, 0.06, 'gold', 0.65, 20)
    for k in range(3):
        with at(3 + 0.15 * k, -3, L.z(3, -3) + 0.34 * k, 30 * k, 1.1):
            biscuit(0.52 + 0.06 * k)
    flora(8, 'palm', 'bush', 'flower')


@place(a=8, top=1, **SNOW)
def old_trunk():
    spots.extend([(-0.4, 0.8, 3.6), (2.6, -3, 2)])
    with on(-0.4, 0.8, 15):
        box(0, 0, 0, 5.4, 3.2, 2.3, 'teal', 0.42, 0.1)
        with at(0, 1.6, 2.3, rx=-105):
            box(0, -1.6, 0, 5.4, 3.2, 0.7, 'teal', 0.5, 0.2)
        for u in (-1.8, 1.8):
            box(u, 0, 0, 0.45, 3.32, 2.34, 'plank', 0.5, 0.03)
        for i, col in enumerate(('crimson', 'yellow', 'rose', 'navy')):
            rod((i * 1.15 - 1.75, -1.3, 2.5), (i * 1.15 - 1.75, 1.3, 2.7), 0.58, col, 0.62, 10)
        box(-0.6, -1.68, 0.3, 1, 0.1, 2.3, 'yellow', 0.62, 0)
    z = L.z(2.6, -3) + 0.5
    rod((1.6, -3.6, z), (3.8, -2.4, z), 0.55, 'crimson', 0.6, 10)
    flora(8, 'snow', 'snow', 'rock')


@place(a=8.4, top=0.7)
def sofa_crack():
    spots.extend([(-0.4, 0.8, 4), (2.6, -2.8, 2)])
    with on(-0.4, 0.8, 20):
        for u in (-1, 1):
            for v in (-1, 1):
                cyl(u * 3, v * 1.2, 0, 0.25, 0.7, 'oak', 0.5, 8)
            box(u * 1.45, -0.2, 1.4, 2.7, 2.7, 0.75, 'crimson', 0.66, 0.3)
            box(u * 1.45, 1.2, 1.4, 2.8, 0.9, 2.9, 'crimson', 0.55, 0.35)
            box(u * 3.25, 0, 1.2, 0.9, 3.1, 1.3, 'crimson', 0.5, 0.1)
            rod((u * 3.25, -1.6, 2.6), (u * 3.25, 1.5, 2.6), 0.6, 'crimson', 0.6, 12)
        box(0, 0, 0.6, 7, 3.1, 0.85, 'crimson', 0.42, 0.15)
        for v in (-1, -0.2):
            with at(0, v, 2.35, 90):
                cyl_y(0, 0, 0, 0.6, 0.16, 'gold', 0.7, surf='metal')
    with on(2.6, -2.8, 0, 1.6):
        coins(6)
    flora(9, 'tree', 'flower', 'bush')


# ------------------------------------------------------------------ a choice in the Pantry, and its two ends
@place(a=6.4, top=0.9)
def sweet_or_sour():
    spots.append((0, 0.4, 2.4))
    with on(0, 0.4, 45):
        cyl(0, 0, 0, 0.9, 0.5, 'stone', 0.6, 8, smooth=False)
        box(0, 0, 0, 0.5, 0.5, 6.6, 'oak', 0.55, 0.05)
        for side, z, col in ((-1, 5.4, 'crimson'), (1, 3.7, 'green')):
            with at(0, -0.3, z, rx=90):
                prism([(side * x, y) for x, y in ((-0.9, -0.65), (2.3, -0.65), (3.3, 0), (2.3, 0.65), (-0.9, 0.65))][::side], 0, 0.2, col, 0.68)
        gull(0, 0, 6.6, 1.1)
    flora(7, 'palm', 'flower', 'bush')


def jar(height, filling, lid):
    cyl(0, 0, 0, 1.9, 0.4, filling, 0.45, 18, 2.2)
    cyl(0, 0, 0.4, 2.2, height, filling, 0.55, 18)
    cyl(0, 0, height * 0.35 + 0.4, 2.25, height * 0.4, 'cream', 0.7, 18)
    ball(1.52, -1.52, height * 0.55 + 0.4, 0.45, filling, 0.6, n=8)
    cyl(0, 0, height + 0.4, 2.2, 0.5, filling, 0.65, 18, 1.7)
    cyl(0, 0, height + 0.9, 1.95, 0.55, lid, 0.68, 18)


@place(a=8.4, top=0.8)
def jam_pot():
    spots.append((-1.4, 0, 2.8))
    with on(-1.4, 0):
        jar(2.8, 'crimson', 'white')
        for i in range(7):
            ball(1.15 * math.cos(i * 1.047) * (i < 6), 1.15 * math.sin(i * 1.047) * (i < 6), 4.25, 0.3, 'crimson', 0.65, 0.2, n=8)
    hut(2.6, 2, 1.15, 'rose', 'coral', 'tile')
    flora(10, 'plum', 'flower', 'tree')


@place(a=8.4, top=0.8, grass='olive')
def pickle_jar():
    spots.extend([(0.6, 1.6, 2.8), (3, -2.4, 1.8)])
    with on(0.6, 1.6):
        jar(4.4, 'leaf', 'gold')
    for x, y in ((2.2, -3), (3.2, -2)):
        z = L.z(x, y) + 0.4
        rod((x, y, z), (x + 1.4, y + 0.5, z), 0.45, 'leaf', 0.55, 8)
        for end in ((x, y), (x + 1.4, y + 0.5)):
            ball(*end, z, 0.45, 'leaf', 0.55, n=8)
    hut(-2.8, -1.8, 1.1, 'white', 'slate', 'slate')
    flora(10, 'tree', 'bush', 'olive')


# ------------------------------------------------------------------ guests of the events
@place(a=8, top=0.6)
def harvest_cart():
    spots.extend([(-0.4, 0.6, 3.6), (2.4, -3, 2)])
    with on(-0.4, 0.6, 10):
        box(0, 0, 1.1, 5, 2.8, 1.3, 'plank', 0.55, 0.06)
        for u in (-1.6, 1.6):
            for v in (-1.5, 1.6):
                cyl_y(u, v, 1, 1, 0.24, 'oak', 0.55)
                cyl_y(u, v - 0.1, 1, 0.3, 0.3, 'crimson', 0.6)
        beam((2.5, 0, 1.3), (4.8, 0, 0.3), 0.22, 'oak', 0.55)
        for u in (-1.3, 0, 1.3):
            ball(u, 0, 2.7, 1.45, 'thatch', 0.66, 0.9, 0.12, 10)
        flag(-2.2, 1.1, 2.4, 3.4, 'ochre', 1.6, 0.9)
    for x, y, r in ((2, -3.2, 0.85), (3.5, -2.6, 0.6), (0.6, -3.8, 0.55)):
        ball(x, y, L.z(x, y) + r * 0.7, r, 'fire', 0.5, 0.78, n=10)
        cyl(x, y, L.z(x, y) + r * 1.4, 0.1, 0.35, 'leaf', 0.4, 5)
    flora(8, 'tree', 'olive', 'bush')


@place(a=8, top=0.6)
def lemon_stand():
    spots.extend([(1.8, 1.4, 3), (-2.2, -2, 2.6)])
    with on(1.8, 1.4, 0, 1.5):
        stall(0, 0, 0, 'yellow', 'yellow')
    with at(-2.2, -2, L.z(-2.2, -2) + 1.5, 45, 0.85, ry=75):
        ball(0, 0, 0, 1.9, 'yellow', 0.68, 1.3, n=16)
        for end in (-1, 1):
            ball(0, 0, end * 2.45, 0.4, 'yellow', 0.62, n=8)
    flora(9, 'palm', 'flower', 'bush')


@place(a=7, top=1.6, grass='rock', sand='stone')
def gull_nest():
    spots.append((0, 0.4, 3.2))
    with on(0, 0.4):
        rock(0, 0, 2.4, 0.4, sq=0.9)
        cyl(0, 0, 2.2, 1.7, 0.8, 'shingle', 0.5, 14, 2.5)
        for i in range(60):
            a, r, z = i * 0.55, R.uniform(2.2, 2.8), R.uniform(2.7, 3.5)
            rod((r * math.cos(a), r * math.sin(a), z), (r * math.cos(a + 0.8), r * math.sin(a + 0.8), z + R.uniform(-0.3, 0.3)), 0.13, 'thatch', R.uniform(0.3, 0.7), 5)
        for x, y in ((1.2, -0.2), (0.5, -1.2)):
            ball(x, y, 3.6, 0.55, 'sky', 0.75, 1.25, n=10)
        gull(-0.5, 0.6, 3, 3)
    for x, y in ((3.4, -1.6), (-1.4, -3.4)):
        gull(x, y, L.z(x, y), 1.3)
    flora(8, 'rock', 'rock', 'bush')


@place(a=6.6, top=0.6, grass='sand')
def shiny_things():
    spots.append((0, 0, 3))
    with on(0, 0.2):
        ball(0, 0, 0, 2.2, 'gold', 0.66, 0.7, 0.15, 12, surf='metal')
        for x, y, col in ((1.2, -1, 'teal'), (-0.6, -1.6, 'crimson'), (1.7, 0.8, 'violet')):
            with at(x, y, 1.3, 20, rx=20):
                gem(0.7, col)
        gull(-0.2, 0.2, 1.45, 1.7)
    with on(2.4, -2.4, 0, 1.3):
        coins(5)
    flora(5, 'palm', 'rock')


# ------------------------------------------------------------------ the Kitchen
def pipe(points, r, col, tone=0.6, surf='matte'):
    for a, b in zip(points, points[1:]):
        rod(a, b, r, col, tone, 10, surf=surf)
    for p in points:
        ball(*p, r, col, tone, n=8, surf=surf)


def arc(x, y, z, r, start, end, n=8):
    """Points of a bow that stands across the picture; degrees from the right."""
    angles = [math.radians(start + (end - start) * i / n) for i in range(n + 1)]
    return [(x + r * math.cos(a), y, z + r * math.sin(a)) for a in angles]


def turned(x, y, z, outline, col, tone=0.6, surf='matte', inside=None):
    """A round thing by its outline: (radius, height) from the bottom up. `inside` fills it to the brim."""
    for (r0, h0), (r1, h1) in zip(outline, outline[1:]):
        cyl(x, y, z + h0, r0, h1 - h0, col, tone, 20, r1, surf=surf)
    if inside:
        cyl(x, y, z + outline[-1][1], outline[-1][0] * 0.88, 0.05, inside, 0.6, 20)


def steam(x, y, z):
    for k in range(3):
        ball(x + 0.5 * math.sin(2.2 * k), y, z + 0.85 * k, 0.55 - 0.1 * k, 'white', 0.9, n=8)


@place(a=7.8, top=1.2)
def egg_timer():
    spots.append((0, 0.4, 3))
    with on(0, 0.4, 15):
        for z in (0, 6.4):
            cyl(0, 0, z, 2.4, 0.55, 'plank', 0.55, 16, captone=0.7)
        turned(0, 0, 0.55, ((1.7, 0), (1.6, 1), (0.9, 1.9)), 'yellow', 0.66)
        turned(0, 0, 2.45, ((0.9, 0), (0.25, 1), (0.3, 1.2)), 'sky', 0.7)
        turned(0, 0, 3.65, ((0.3, 0), (1.2, 1)), 'yellow', 0.66)
        turned(0, 0, 4.65, ((1.2, 0), (1.65, 0.8), (1.7, 1.75)), 'sky', 0.7)
        for a in (0.5, 2.6, 4.2):
            cyl(2.05 * math.cos(a), 2.05 * math.sin(a), 0.5, 0.2, 6, 'oak', 0.55, 8)
        flag(0, 0, 6.9, 2.2, 'crimson', 1.4, 0.8)
    ball(3.6, -2, L.z(3.6, -2) + 1, 0.85, 'white', 0.8, 1.3, n=12)
    spots.append((3.6, -2, 1.2))
    flora(9, 'tree', 'olive', 'bush')


@place(a=9.6, top=0.7)
def soup_tureen():
    spots.append((-1, -0.4, 4))
    with on(-1, -0.4, 45):
        turned(0, 0, 0, ((1.9, 0), (1.3, 0.6), (2.7, 1.3), (3.3, 2.3)), 'white', 0.75)
        turned(0, 0, 2.3, ((3.3, 0), (3.35, 0.5)), 'navy')
        turned(0, 0, 2.8, ((3.35, 0), (3.5, 0.6)), 'white', 0.75, inside='fire')
        for side in (-1, 1):
            pipe([(side * x, y, z) for x, y, z in arc(3.3, 0, 2.3, 0.85, -100, 80, 5)], 0.2, 'gold', 0.7)
        pipe([(0.6, 0.2, 3.3), (2.4, 1.2, 6.4), (3, 1.4, 6.5)], 0.2, 'stone', 0.8, 'metal')
        for x, y in ((-1.4, -0.8), (0.2, -1.7), (-0.6, 1), (1.6, -0.6)):
            ball(x, y, 3.45, 0.4, 'leaf', 0.65, 0.4, n=6)
        steam(-1, 0.4, 4.6)
    hut(4, 4.2, 1.1, 'rose', 'coral', 'tile')
    jetty(6, -4.6, -20, 8)
    flora(10, 'tree', 'palm', 'flower')


@place(a=9.8, top=0.7)
def flour_sack():
    spots.extend([(-2.6, -0.6, 3), (3.6, -3, 2.8)])
    with on(-2.6, -0.6, 45):
        turned(0, 0, -0.2, ((2, 0), (2.6, 0.8), (2.6, 2.8), (2.1, 4.2), (0.8, 5.2), (1.5, 6.3)), 'sail', 0.55, inside='white')
        cyl(0, 0, 4.85, 0.95, 0.35, 'crimson', 0.55, 12)
        cyl(0, 0, 1.5, 2.64, 0.7, 'navy', 0.6, 20)
    put(windmill, 2.6, 4, 0.42)
    for i in range(6):
        for j in range(5):
            x, y = 1.8 + i * 0.75, -4.2 + j * 0.62
            tuft(x, y, L.z(x, y) + 0.3, 0.42, 14, 'thatch', 0.3, 0.7)
    flora(8, 'olive', 'tree', 'bush')


@place(a=9.6, top=0.6)
def cheese_cliffs():
    spots.append((-0.6, 0.8, 4.6))
    with on(-0.6, 0.8, 45):
        rim = [(4.2 * math.cos(a), 4.2 * math.sin(a)) for a in [math.radians(d) for d in range(-30, 211, 15)]]
        for half in (rim[:9], rim[8:]):
            prism([(0, 0.4), *half], -0.3, 3.4, 'yellow', 0.62, top='yellow')
        for side, u, z, r in ((-1, 1.2, 2, 0.5), (-1, 2.7, 1, 0.6), (1, 1, 0.9, 0.45), (1, 2.5, 2.1, 0.62), (-1, 3.1, 2.4, 0.3)):
            with at(side * u, 0.4 - u * 0.687, z, -side * 34.5):
                cyl_y(0, 0, 0, r, 0.1, 'ochre', 0.2)
        for x, y, r in ((-2.4, 1, 0.6), (2.8, 0.4, 0.5), (1.8, 2.6, 0.4)):
            cyl(x, y, 3.1, r, 0.03, 'ochre', 0.2, 12)
        with at(-0.2, 2.2, 3.1, -45, 0.9):
            gable(walls(0, 0, 0, 3, 2.5, 1.5, 'white', plinth=0.2), 1.5, 'red', 'tile', over=0.35, sag=0.1, wall='white', frame=False)
    rowboat(2, -8.2, 30, 'teal')
    flora(10, 'pine', 'tree', 'flower')


def hoard(x, y):
    spots.append((x, y, 1.6))
    with on(x, y, 0, 1.3):
        coins(5)


@place(a=6.6, top=0.6)
def bottom_drawer():
    spots.append((0, 0.2, 3.2))
    with on(-0.4, 1.2, 15):
        box(0, 0, 0, 4, 2.2, 4, 'teal', 0.55, 0.08)
        box(0, 0, 4, 4.4, 2.6, 0.3, 'pale', 0.6)
        for z, out in ((0.2, 1.9), (1.5, 0.1), (2.75, 0.1)):
            box(0, -out, z, 3.5, 2.2, 1.05, 'teal', 0.72, 0.06)
            ball(0, -out - 1.2, z + 0.55, 0.22, 'gold', 0.7, n=8)
        for x in (-0.9, 0.1, 1):
            ball(x, -2.1, 1.25, 0.75, 'gold', 0.68, 0.6, 0.15, 8, surf='metal')
    flora(5, 'palm', 'bush')


# ------------------------------------------------------------------ the Bathroom
def bubbles(*places):
    for x, y, z, r in places:
        ball(x, y, z, r, 'white', 0.9, n=10)
        ball(x + r * 0.9, y - r * 0.3, z - r * 0.2, r * 0.6, 'sky', 0.9, n=8)


@place(a=7.8, top=1, sand='stone')
def dripping_tap():
    spots.append((0, 0, 3.4))
    with on(0, 0, 45):
        cyl(-1.8, 0, -0.2, 1.3, 0.9, 'copper', 0.6, 14, surf='metal')
        pipe([(-1.8, 0, 0.6), *arc(0, 0, 4.6, 1.8, 180, 0), (1.8, 0, 4)], 0.65, 'copper', 0.68, 'metal')
        cyl(0, 0, 6.8, 0.3, 1, 'copper', 0.6, 8)
        pipe([(-1.1, 0, 7.8), (1.1, 0, 7.8)], 0.3, 'white', 0.8)
        ball(0, 0, 7.9, 0.5, 'crimson', 0.6, n=8)
        ball(1.8, 0, 1.7, 0.6, 'glass', 0.85, n=10)
        cyl(1.8, 0, 1.95, 0.53, 1, 'glass', 0.85, 10, 0.03)
        turned(1.8, 0, -0.4, ((2, 0), (2.1, 0.7)), 'white', 0.7, inside='glass')
    crags((5.6, -2, 1), (-3, -5.4, 0.8))
    flora(8, 'pine', 'rock', 'bush')


@place(a=9, top=0.8, sand='stone')
def duck_rock():
    spots.append((-0.8, -0.4, 4))
    with on(-0.8, -0.4, 30):
        for x, z, r, sq in ((0.2, 1.7, 2.6, 0.8), (1.5, 2, 2, 0.8), (2.9, 3, 0.9, 1.2), (-1.2, 4.6, 1.7, 1)):
            ball(x, 0, z, r, 'yellow', 0.68, sq, n=18)
        ball(0.9, -1.7, 2.1, 1.3, 'yellow', 0.55, 0.7, n=12)
        ball(-2.8, -0.3, 4.3, 0.95, 'fire', 0.4, 0.36, n=12)
        ball(-1.8, -1.4, 5.1, 0.26, 'black', 0.2, n=8)
        cyl(-1.1, 0, 6, 0.95, 0.45, 'navy', 0.5, 14)
        cyl(-1.1, 0, 6.45, 1.15, 0.3, 'white', 0.8, 14)
    hut(3.6, 4.6, 1, 'white', 'slate', 'slate')
    bubbles((4.6, -4.4, 0.9, 0.8), (-1, -7, 0.6, 0.7))
    flora(8, 'pine', 'tree', 'rock')


@place(a=8.6, top=0.5)
def soap_dish():
    spots.extend([(-1.2, -0.6, 3.8), (3.2, 3.2, 2.4)])
    with on(-1.2, -0.6, 20):
        turned(0, 0, -0.1, ((2, 0), (3.3, 0.7), (3.6, 1.1)), 'sky', 0.65)
        box(0, 0, 1, 4.6, 2.9, 1.7, 'blossom', 0.62, 0.5)
        box(0, 0, 2.65, 2.6, 1.3, 0.1, 'blossom', 0.85, 0.04)
        bubbles((-1.8, 0.6, 3, 0.9), (1.9, -1.6, 1.5, 0.7), (-0.6, 1, 4.7, 0.6), (0.8, 0.6, 5.8, 0.4))
    with on(3.2, 3.2, 0, 1.1):
        stall(0, 0, 0, 'teal', 'blossom')
    flora(8, 'palm', 'flower', 'bush')


@place(a=9, top=0.4, grass='sand')
def sponge_reef():
    for x, y, rot, k, col in ((-2, 1, 10, 1, 'yellow'), (2.8, 2.2, -20, 0.66, 'coral')):
        spots.append((x, y, 3.4 * k))
        with on(x, y, rot, k):
            box(0, 0, -0.2, 5, 3.4, 3, col, 0.68, 0.45)
            box(0, 0, 2.7, 5, 3.4, 0.8, 'green', 0.55, 0.25)
            for u, z, r in ((-1.6, 1.9, 0.34), (-0.5, 0.8, 0.45), (0.6, 1.9, 0.28), (1.5, 1, 0.4)):
                cyl_y(u, -1.7, z, r, 0.08, col, 0.15)
    for x, y, col in ((2.6, -3.2, 'blossom'), (4.6, -1.6, 'crimson'), (-0.4, -4.4, 'teal')):
        spots.append((x, y, 1))
        for u, h in ((-0.7, 1.2), (0, 1.9), (0.7, 1.4)):
            pipe([(x, y, 0.6), (x + u * 0.7, y + u * 0.7, 0.5 + h * 0.7), (x + u * 0.8, y + u * 0.8, 0.9 + h)], 0.2, col)
    flora(7, 'palm', 'rock')


@place(a=6.4, top=0.6)
def tooth_mug():
    spots.append((-0.4, 0.4, 2.4))
    with on(-0.4, 0.4, 45):
        turned(0, 0, 0, ((1.5, 0), (1.9, 3.4)), 'teal', 0.7, inside='gold')
        for side, col in ((-1, 'crimson'), (1, 'navy')):
            with at(side * 0.4, 0.3, 2, ry=side * 18):
                box(0, 0, 0, 0.45, 0.35, 4.6, col, 0.65, 0.1)
                box(side * 0.5, 0, 3.3, 0.7, 0.4, 1.2, 'white', 0.9)
    hoard(2.4, -2)
    flora(5, 'pine', 'rock')


# ------------------------------------------------------------------ the Bedroom
@place(a=7.8, top=1.2)
def alarm_clock():
    spots.append((0, 0.2, 3.2))
    with on(0, 0.2, 30):
        with at(0, 0.8, 3.3, rx=90):
            cyl(0, 0, 0, 2.7, 1.6, 'crimson', 0.55, 24)
            cyl(0, 0, 1.6, 2.25, 0.06, 'white', 0.85, 24)
            for a in [i * math.pi / 6 for i in range(12)]:
                ball(1.85 * math.cos(a), 1.85 * math.sin(a), 1.66, 0.13, 'navy', 0.3, n=6)
        pipe([(-0.9, -0.95, 4), (0, -0.95, 3.3), (0.5, -0.95, 4.8)], 0.12, 'black', 0.3)
        for side in (-1, 1):
            rod((side * 1.3, 0, 1.3), (side * 2.1, -0.2, -0.2), 0.25, 'gold', 0.6, 8)
            with at(side * 1.6, 0, 5.6, ry=side * 33):
                turned(0, 0, 0, ((1.2, 0), (1.05, 0.5), (0.6, 0.95), (0.15, 1.1), (0.2, 1.4)), 'gold', 0.68, 'metal')
    flora(9, 'plum', 'tree', 'bush')


@place(a=9.8, top=0.6)
def pillow_hills():
    spots.append((-1, 0, 4.6))
    for k, (x, y, rot, s, col) in enumerate(((-1, 0, 10, 1.15, 'sky'), (-1.3, 0.3, 34, 0.95, 'white'), (-0.9, 0, 0, 0.7, 'blossom'))):
        with at(x, y, L.z(-1, 0) - 0.2 + 1.75 * k - 0.1 * k * k, rot, s):
            box(0, 0, 0.1, 6, 4.6, 1.3, col, 0.72, 0.6, wear=0)
            ball(0, 0, 0.9, 2.3, col, 0.72, 0.42, n=16)
            for u in (-1, 1):
                for v in (-1, 1):
                    ball(u * 2.9, v * 2.2, 0.75, 0.36, 'gold', 0.7, n=6)
    with at(1.6, 2.4, 6.2, 45):
        for x, z, k in ((0, 0, 0.4), (1.3, 0.8, 0.6)):
            pipe([(x - k, 0, z + k), (x + k, 0, z + k), (x - k, 0, z - k), (x + k, 0, z - k)], 0.13, 'white', 0.9)
    hut(4.6, 3.4, 0.95, 'ochre', 'slate', 'slate')
    flora(10, 'tree', 'plum', 'flower')


@place(a=8, top=0.6)
def piggy_bank():
    spots.append((-0.4, 0.4, 3.6))
    with on(-0.4, 0.4, 65):
        ball(0, 0, 2.7, 2.6, 'blossom', 0.62, 0.88, n=18)
        for u in (-1, 1):
            for v in (-1, 1):
                cyl(u * 1.3, v * 1.2, -0.1, 0.55, 1.5, 'blossom', 0.55, 10)
            rod((-1.3, u * 1.1, 4.2), (-1.8, u * 1.5, 5.4), 0.6, 'blossom', 0.45, 8, 0.05)
            ball(-2.15, u * 1, 3.65, 0.2, 'black', 0.2, n=6)
            ball(-3.25, u * 0.32, 2.6, 0.16, 'crimson', 0.3, n=6)
        rod((-2, 0, 2.6), (-3.25, 0, 2.6), 0.85, 'blossom', 0.78, 14)
        pipe(arc(2.9, 0, 3.4, 0.45, 200, 480), 0.12, 'blossom')
        cyl_y(0.2, 0, 5.4, 0.85, 0.22, 'gold', 0.72, surf='metal')
    hoard(3.2, -2.4)
    flora(8, 'tree', 'flower', 'bush')


@place(a=9.8, top=0.5, capes=((225, 0.26, 20), (45, 0.24, 20), (-45, -0.26, 18)))
def slipper_bay():
    for x, y, rot in ((-3.4, -0.6, -12), (0.6, 3, 8)):
        spots.extend([(x, y, 3), (x + 1, y - 2, 2)])
        with on(x, y, rot):
            for v, r in ((-1.6, 1.65), (0, 1.5), (1.2, 1.4), (2.3, 1.4)):
                cyl(0, v, -0.2, r, 0.7 + v * 0.004, 'cream', 0.6, 16)
            for v in (-1.7, -1, -0.3):
                ball(0, v, 0.7, 1.55, 'navy', 0.62, 1 + 0.12 * v + 0.2, n=14)
            pipe(arc(0, 0.7, 0.6, 1.4, 0, 180), 0.42, 'white', 0.85)
            ball(0, -1.9, 2.4, 0.7, 'crimson', 0.62, rough=0.12, n=10)
    hut(5, 5.4, 0.9)
    flora(10, 'pine', 'tree', 'flower')


@place(a=6.8, top=0.5)
def lumpy_mattress():
    spots.append((0, 0.2, 3.6))
    with on(0, 0.2, 10):
        ball(1.4, -0.2, 0, 1.7, 'gold', 0.66, 0.9, 0.15, 12, surf='metal')
        with at(0, 0, 1.1, ry=-22):
            for i in range(7):
                box(0, (i - 3) * 0.5, 0, 5.4, 0.5, 0.9, 'navy' if i % 2 else 'white', 0.72, 0.06)
            box(-1.7, 0, 0.9, 1.4, 2.4, 0.6, 'white', 0.85, 0.28)
    hoard(3, -2.4)
    flora(5, 'plum', 'bush')


# ------------------------------------------------------------------ the Back Garden
@place(a=8, top=0.8)
def garden_gate():
    spots.append((0, 0, 3.4))
    with on(0, 0, 30):
        bow = [(2.2, 0, 0), (2.2, 0, 1.3), (2.2, 0, 2.5), *arc(0, 0, 3.6, 2.2, 0, 180, 7), (-2.2, 0, 2.5), (-2.2, 0, 1.3), (-2.2, 0, 0)]
        pipe(bow, 0.2, 'white', 0.7)
        for k, (x, y, z) in enumerate(bow):
            bush(x, y, 0.62, 'leaf', z - 0.2, ('crimson', 'blossom')[k % 2])
        with at(-1.7, -0.2, 0, -25, 2.3):
            fence(0, 0, 1.4, 0, 1.1, gap=0.28)
        for side in (-1, 1):
            with at(side * 2.8, 0, -0.2, 0, 1.7):
                fence(0, 0, side * 1.6, 0, gap=0.36)
    flora(9, 'tree', 'flower', 'plum')


@place(a=9.6, top=0.7)
def watering_can():
    spots.extend([(-1.8, -1, 3.4), (3.4, 2.4, 2.2)])
    with on(-1.8, -1, 45):
        turned(0, 0, 0, ((2.3, 0), (2.3, 0.4), (2.2, 0.45), (2, 4), (2.1, 4.2)), 'slate', 0.8, 'metal', 'glass')
        pipe([(1.9, 0, 1), (4.6, 0, 4.4)], 0.38, 'slate', 0.8, 'metal')
        rod((4.5, 0, 4.3), (5.2, 0, 5), 0.4, 'copper', 0.7, 12, 0.95)
        pipe(arc(-1.3, 0, 3.2, 2.1, 30, 245), 0.22, 'slate', 0.7)
    for x, y, h, col in ((3.8, 3.4, 2.6, 'crimson'), (4.6, 0.6, 2, 'yellow'), (2.6, -2.8, 1.5, 'blossom')):
        with on(x, y, 45):
            rod((0, 0, 0), (0, 0, h), 0.12, 'leaf', 0.5)
            ball(0, -0.25, h, 0.36, 'oak', 0.6, n=8)
            for petal in arc(0, -0.1, h, 0.62, 0, 300, 5):
                ball(*petal, 0.36, col, 0.7, n=8)
        spots.append((x, y, 1.2))
    flora(12, 'tree', 'flower', 'olive')


@place(a=9.8, top=0.7)
def paint_shed():
    hut(-2.6, 2.4, 1.7, 'teal', 'red', 'tile')
    with on(2.6, 2.6, 35):  # the harbour's sign, with its first word painted over
        for u in (-1.9, 1.9):
            box(u, 0.2, 0, 0.3, 0.3, 4.6, 'oak')
        box(0, 0, 2.2, 4.8, 0.2, 2.3, 'navy', 0.55)
        box(0, -0.12, 3.5, 3.6, 0.08, 0.7, 'crimson', 0.65, 0)
        for i in range(7):
            box((i - 3) * 0.58, -0.12, 2.5, 0.4, 0.08, 0.7, 'gold', 0.8, 0)
    spots.append((2.6, 2.6, 2.8))
    for x, y, r, col in ((0.4, -3, 1.1, 'crimson'), (3, -2.2, 0.9, 'yellow'), (-2, -4, 0.8, 'navy')):
        spots.append((x, y, r + 0.4))
        turned(x, y, L.z(x, y) - 0.1, ((r, 0), (r, 1.6 * r)), 'white', 0.7, inside=col)
        cyl(x, y, L.z(x, y) + 0.35 * r, r + 0.03, 0.7 * r, col, 0.6, 20)
    jetty(6.2, -4.6, -20, 8)
    flora(10, 'plum', 'tree', 'flower')


@place(a=6.6, top=0.6)
def molehill():
    spots.append((-0.4, 0.4, 2.8))
    with on(-0.4, 0.4, 45):
        ball(0, 0, 0, 2.6, 'dirt', 0.3, 0.75, 0.2, 12, smooth=False)
        ball(0, 0, 2.5, 1.15, 'tar', 0.55, 1.3, n=14)
        ball(0, -1.15, 2.9, 0.32, 'blossom', 0.6, n=8)
        for side in (-1, 1):
            ball(side * 1.1, -0.9, 1.9, 0.45, 'blossom', 0.7, 0.6, n=8)
            ball(side * 0.4, -0.92, 3.35, 0.12, 'white', 0.9, n=6)
        turned(0, 0, 3.85, ((0.55, 0), (0.75, 0.7)), 'gold', 0.72, 'metal')
    hoard(2.6, -2.2)
    flora(6, 'tree', 'flower')


# ------------------------------------------------------------------ treasures of the first rooms, and the post from afar
@place(a=6, top=0.4)
def doormat():
    spots.append((0, 0, 3))
    with on(0, 0, 10):
        ball(1.2, -0.4, 0, 1.2, 'gold', 0.66, 0.8, 0.15, 10, surf='metal')
        with at(0, 0, 0.7, ry=-16):
            box(0, 0, 0, 4.6, 3, 0.3, 'crimson', 0.5)
            box(0, 0, 0.3, 3.9, 2.3, 0.08, 'rope', 0.62)
            gull(0.8, 0.2, 0.4, 1.4)
    hoard(2.4, -2.2)
    flora(5, 'palm', 'flower')


@place(a=6.4, top=0.6)
def honey_pot():
    spots.append((-0.2, 0.4, 2.6))
    with on(-0.2, 0.4, 45):
        turned(0, 0, 0, ((1.3, 0), (2.1, 0.9), (2.2, 1.9), (1.5, 2.9)), 'brick', 0.65)
        turned(0, 0, 2.7, ((1.75, 0), (1.8, 0.6)), 'yellow', 0.55, inside='gold')
        for x, y, low in ((-0.9, -1.6, 1.9), (0.5, -1.85, 1.3)):
            pipe([(x * 0.85, y * 0.85, 2.9), (x * 1.1, y * 1.1, low)], 0.28, 'yellow', 0.55)
        pipe([(0.2, 0, 3), (1.4, 0.4, 5.2)], 0.18, 'pale')
        for k, col in enumerate(('black', 'yellow', 'black', 'yellow')):
            ball(-2.4 + 0.22 * k, 0, 4.6, 0.4, col, 0.6, n=8)
        ball(-2, 0, 5.15, 0.36, 'white', 0.9, n=8)
    flora(6, 'plum', 'flower')


@place(a=6.6, top=0.7, **SNOW)
def toy_bricks():
    spots.append((0, 0.2, 3))
    with on(0, 0.2):
        for x, y, z, rot, col in ((-1.1, -0.6, 0, 5, 'crimson'), (0.9, 0.9, 0, -8, 'navy'), (-0.1, 0.2, 1.9, 20, 'yellow')):
            with at(x, y, z, rot):
                box(0, 0, 0, 1.9, 1.9, 1.9, col, 0.62, 0.14)
                cyl_y(0, -0.95, 0.95, 0.5, 0.08, 'white', 0.85)
        cyl(-0.1, 0.2, 3.8, 1.25, 1.6, 'green', 0.62, 4, 0.03, smooth=False)
    hoard(2.6, -2)
    flora(5, 'snow', 'rock')


@place(a=6.4, top=0.6)
def good_silver():
    spots.append((0, 0.2, 2.8))
    with on(0, 0.2, 45):
        cyl(0, 0, 0, 2.5, 0.35, 'crimson', 0.5, 20)
        turned(0, 0, 0.35, ((1.2, 0), (0.3, 0.7), (0.5, 1.2), (0.22, 1.6), (0.22, 3.6)), 'sky', 0.8, 'metal')
        pipe(arc(0, 0, 3.9, 1.7, 180, 360), 0.18, 'sky', 0.8, 'metal')
        for x in (-1.7, 0, 1.7):
            cyl(x, 0, 3.8, 0.25, 0.3, 'sky', 0.8, 10, 0.5, surf='metal')
            cyl(x, 0, 4.1, 0.24, 1.3, 'cream', 0.85, 8)
            ball(x, 0, 5.75, 0.26, 'lit', 0.6, 1.5, n=8, surf='glow')
    hoard(2.8, -2.2)
    flora(5, 'tree', 'flower')


@place(a=5.4, top=0.3, grass='sand')
def bottle_post():
    spots.append((0, 0, 2.6))
    with at(-1.2, -1, 1.4, 45, ry=62):
        turned(0, 0, 0, ((1.1, 0), (1.2, 0.2), (1.2, 2.8), (0.45, 3.7), (0.45, 4.6)), 'green', 0.75, 'glass')
        cyl(0, 0, 0.9, 1.23, 1.4, 'cream', 0.8, 20)
        cyl(0, 0, 1.45, 1.26, 0.3, 'crimson', 0.6, 20)
        cyl(0, 0, 4.6, 0.38, 0.6, 'pale', 0.55, 10)
    flora(4, 'palm', 'rock')


@place(a=5.4, top=0.3)
def letterbox():
    spots.append((0, 0, 2.4))
    with on(0, 0.2, 0, 1.25):
        cyl(0, 0, 0, 1.1, 0.4, 'coal', 0.6, 18)
        cyl(0, 0, 0.4, 0.95, 3, 'crimson', 0.62, 18)
        cyl(0, 0, 3.4, 1.15, 0.3, 'crimson', 0.7, 18)
        ball(0, 0, 3.7, 1.02, 'crimson', 0.68, 0.45, n=16)
        with at(0, 0, 0, 45):
            box(0, -0.92, 2.55, 1.2, 0.2, 0.36, 'coal', 0.5, 0)
            box(0, -0.9, 1, 0.9, 0.14, 0.9, 'white', 0.8, 0)
            with at(0.05, -1.2, 2.7, 8, rx=-24):
                box(0, 0, 0, 0.8, 0.8, 0.12, 'white', 0.9, 0)
    flora(4, 'palm', 'flower')


@place(a=5.4, top=0.4)
def doorbell():
    spots.append((0, 0, 2.6))
    with on(0, 0.2, 45, 1.25):
        for side in (-1, 1):
            beam((side * 1.5, 0, -0.2), (side * 1.5, 0, 4), 0.34, 'oak', 0.6)
        beam((-1.9, 0, 4.1), (1.9, 0, 4.1), 0.4, 'oak', 0.66)
        turned(0, 0, 1.6, ((1.35, 0), (1.05, 0.35), (0.85, 1.2), (0.55, 1.75), (0.15, 2)), 'gold', 0.66)
        cyl(0, 0, 1.5, 1.4, 0.22, 'copper', 0.6, 20)
        cyl(0, 0, 2.6, 0.95, 0.16, 'copper', 0.6, 20)
        ball(0, 0, 1.4, 0.36, 'iron', 0.6, n=8)
        rod((0, 0, 1.3), (0.5, -0.5, 0.2), 0.09, 'rope', 0.7)
        ball(0.5, -0.5, 0.25, 0.24, 'crimson', 0.65, n=8)
    flora(4, 'tree', 'bush')


@place(a=5.4, top=0.3)
def cup_of_sugar():
    spots.append((0, 0, 2.8))
    with on(0, 0.2, 0, 1.2):
        turned(0, 0, 0, ((1.6, 0), (2.3, 0.3)), 'white', 0.75)
        turned(0, 0, 0.2, ((0.9, 0), (1.5, 0.6), (1.75, 1.4), (1.85, 2.2)), 'coral', 0.66)
        cyl(0, 0, 2, 1.9, 0.24, 'white', 0.8, 20)
        ball(0, 0, 2.2, 1.65, 'white', 0.95, 0.6, n=16)
        bow = [(1.7 + 0.9 * math.cos(t), -0.35 * math.cos(t), 1.3 + 0.7 * math.sin(t)) for t in (-1.6, -0.9, -0.2, 0.5, 1.2, 1.7)]
        [rod(p, q, 0.22, 'coral', 0.66, 8) for p, q in zip(bow, bow[1:])]
        rod((-0.5, -0.3, 2.6), (-1.5, -0.9, 4.6), 0.14, 'silver', 0.8, 8)
    flora(4, 'palm', 'flower')


# ------------------------------------------------------------------ more guests of the events
@place(a=8.4, top=0.8)
def ribbon_rock():
    spots.append((0, 0, 4))
    with on(0, 0, 40):
        for side in (-1, 1):
            cyl(side * 3.8, 0, -0.4, 0.5, 5.8, 'white', 0.7, 12)
            ball(side * 3.8, 0, 5.7, 0.6, 'gold', 0.7, n=10)
            box(side * 1.9, 0, 2.4, 3.8, 0.12, 0.75, 'crimson', 0.6, 0)
            pipe([(0, -0.3, 2.8), (side * 1.4, -0.3, 4), (side * 2, -0.3, 3.4), (side * 1.6, -0.3, 2.6), (0, -0.3, 2.8), (side * 1, -0.4, 0.9)], 0.3, 'crimson', 0.68)
        pennants((-3.8, 0, 5.3), (3.8, 0, 5.3), 9, 0.5)
        box(0, -1.8, -0.3, 2.4, 5, 0.4, 'crimson', 0.45)
    flora(10, 'plum', 'flower', 'tree')


@place(a=8, top=0.4, grass='sand')
def finish_line():
    spots.append((0, 0, 3.8))
    with on(0, 0, 35):
        for side in (-1, 1):
            cyl(side * 3.3, 1, -0.3, 0.22, 6.4, 'plank', 0.55, 8)
        for i in range(8):
            for j in range(2):
                box((i - 3.5) * 0.8, 1, 4.3 + 0.8 * j, 0.8, 0.1, 0.8, 'black' if (i + j) % 2 else 'white', 0.6, 0)
        for u in (-1, 1):
            turned(u * 1.1, -1.2, 0.4, ((0.9, 0), (1.3, 0.5), (1.4, 1.4)), 'white', 0.8, inside='glass')
            ball(u * 1.5, -2, 0.25, 0.3, 'gold', 0.7, n=6)
        box(0, -1.2, 0.5, 2.2, 2.66, 1.3, 'white', 0.8, 0.1)
        box(0, -1.2, 1.8, 2.2, 2.4, 0.06, 'glass', 0.6, 0)
        flag(0, -1.2, 1.8, 2.2, 'crimson', 1.4, 0.9)
    flora(7, 'palm', 'bush')


@place(a=8, top=0.5)
def hammock_isle():
    spots.append((0, 0, 3.8))
    with on(0, 0, 45):
        for side in (-1, 1):
            palm(side * 3.6, 0, 5.4, -0.2)
            rod((side * 3.6, 0, 3.2), (side * 2.5, 0, 2.4), 0.08, 'rope', 0.6)
        for k in range(5):
            pipe([(x, (k - 2) * 0.42 * (1 - (x / 2.7) ** 2) ** 0.5, z + 0.06 * (k - 2)) for x, _, z in arc(0, 0, 4.5, 3.3, 218, 322)], 0.24, 'white' if k % 2 else 'coral', 0.68)
        turned(-0.9, 0, 1.7, ((1, 0), (0.5, 0.15), (0.42, 0.65)), 'thatch', 0.7)
    hoard(2, -2.4)
    flora(6, 'flower', 'bush')


@place(a=7.8, top=1.2)
def paper_lantern():
    spots.append((0, 0.2, 3.4))
    with on(0, 0.2, 45):
        pipe([(-2.2, 0, -0.3), (-2.2, 0, 5.6), *arc(-0.6, 0, 6.2, 1.6, 180, 30, 6), (0.8, 0, 6)], 0.2, 'oak', 0.5)
        for x, y, z, r, col in ((0.8, 0, 4.2, 1.8, 'fire'), (-3.4, -1.2, 1.2, 0.8, 'lit'), (3.2, -1.2, 1, 0.9, 'blossom'), (-0.6, -2.8, 0.6, 0.7, 'lit')):
            ball(x, y, z, r, col, 0.55, 0.88, n=14, surf='glow')
            for end in (-1, 1):
                cyl(x, y, z + end * 0.85 * r - 0.12 * r, 0.42 * r, 0.24 * r, 'crimson', 0.35, 10)
    flora(8, 'pine', 'plum', 'bush')


@place(a=6.4, top=0.5, grass='sand')
def fallen_star():
    spots.append((0, 0, 2.8))
    with at(0, 0.4, L.z(0, 0) + 1.9, 35, rx=78):
        corners = [((1.2, 2.9)[i % 2] * math.cos(i * math.pi / 5 - 0.9), (1.2, 2.9)[i % 2] * math.sin(i * math.pi / 5 - 0.9), 0) for i in range(10)]
        for a, b in zip(corners, corners[1:] + corners[:1]):
            emit([a, b, (0, 0, 0.9)], [(0, 1, 2)], 'yellow', 0.75)
            emit([b, a, (0, 0, -0.9)], [(0, 1, 2)], 'yellow', 0.6)
    hoard(2.6, -2.2)
    flora(5, 'palm', 'rock')


# ------------------------------------------------------------------ the rest of the map
@place(
    a=18.4, b=17, top=1.2, flat=0.5, hills=((-4, 5, 6, 2),),
    capes=((45, 0.2, 16), (222, 0.16, 20), (-45, -0.2, 15), (-78, 0.08, 10), (-12, 0.08, 10), (135, -0.1, 30)),
)
def home():
    put(townhall, -3, 4, 0.42)
    put(house_2, -10.4, 1.6, 0.36)
    put(house_3, 3, 9, 0.36)
    put(house_1, -11.4, -5.4, 0.36)
    put(tavern, -4.6, -4, 0.36)
    put(storage, 8, -0.4, 0.34)
    put(house_2, -1.4, -10, 0.36, wall='rose', roof='slate', shut='teal')
    put(house_3, 8.4, 7, 0.34, wall='rose', roof='red', shut='teal')
    put(lighthouse, 13.6, 12.4, 0.4)
    put(market, 2.4, -3, 0.34)
    jetty(10.4, -8, -45, 13)
    jetty(7.4, -10.8, -45, 13)
    rowboat(11.4, -11.8, -45)
    crags((17, 14.6, 1.1), (18.4, 11.6, 0.7), (-16.6, -14.4, 0.9))
    wood(-11, -10, 4, 9, 'palm', 'tree')
    wood(-8, 8, 4, 8, 'tree', 'pine')
    wood(13, 2.6, 2.6, 4, 'palm')
    flora(26, 'tree', 'palm', 'bush', 'tree', 'flower', low=0.25)


@place(a=5.6, top=0.8, capes=((225, 0.2, 22), (20, 0.14, 18)))
def palms():
    wood(0, 0, 4.6, 16, 'palm')
    flora(5, 'bush', low=0.05)


@place(a=3.8, top=0.5, sand='stone', capes=((40, 0.3, 22),))
def skerry():
    peak(-0.6, 0.8, 0.2, 2.2, 4.6, 0.86)
    peak(1.8, 2, 0.2, 1.4, 2.6, 0.97)
    spots.append((-0.6, 0.8, 2))
    crags((1.6, -1.6, 0.8), (-3.6, -3.6, 0.7), (4.8, 0.6, 0.5))
    gull(1.6, -1.6, 1.7, 0.9)
    flora(3, 'bush', low=0.3)


@place(a=5.8, top=0.8, sand='stone', capes=((215, 0.3, 20), (60, 0.2, 18)), hills=((0, 1, 2.6, 1.4),))
def pines():
    crags((3, -2, 1.1), (-7, -4.4, 0.7))
    wood(-0.6, 0.6, 4.6, 14, 'pine')
    flora(3, 'bush', 'rock')


@place(a=7, top=0.3, grass='sand', capes=((-45, -0.62, 30), (15, 0.2, 18), (255, 0.2, 18)))
def crescent():
    wood(-2, 2, 3, 5, 'palm')
    wood(4, 3, 1.6, 2, 'palm')
    rowboat(-1.4, -5.4, 20, 'teal')
    flora(3, 'bush', 'rock')


@place(a=11.6, top=1.6, capes=((225, 0.26, 18), (35, 0.22, 16), (-50, -0.2, 18)), hills=((-2, 3, 5, 2.4),))
def highland():
    for x, y, r, h in ((-2.4, 3.4, 4.8, 10), (2.6, 5.4, 3.4, 6.4), (-6, -0.4, 3.2, 5.6)):
        peak(x, y, L.z(x, y) - 1.6, r, h, 0.66)
        spots.append((x, y, r * 0.75))
    wood(0, -1, 9, 44, 'pine', 'pine', 'tree')
    crags((12, -1, 1), (-3, -12, 0.8))
    flora(6, 'bush', 'rock')


@place(a=6.4, b=4.6, top=0.5)
def sandbank():
    flora(5, 'palm', 'rock', 'bush', low=0.1)


@place(a=6.4, b=5.4, top=-0.3, grass='rock', sand='rock')
def shipwreck():
    with at(0, 0, -0.9, 100, 0.62, rx=-24, ry=34):
        ships.galleon()
    for k in [k for k in PARTS if k[0]]:
        del PARTS[k]
    for i in range(13):
        a = R.random() * 6.28
        k = R.uniform(3.6, 5.4)
        rock(k * math.cos(a), k * math.sin(a) * 0.85, R.uniform(0.5, 1.2), 0.4)
    barrel(3.4, -3.6, 0.6, 0.5, 1.2, lie=30)
    crate(-3.8, -2.4, 0.6, 1.2, 25)
    spots.append((0, 0, 3))
    flora(3, 'bush', low=0.5)


def sea(im, polygon, centre, seed, zoom):
    """Shallow water and two lines of foam round the shore."""
    K = 3
    H, W = im.shape[:2]
    m = np.zeros((H * K, W * K), np.uint8)
    cv2.fillPoly(
        m, [np.array([[(centre[0] + x) * K, (centre[1] + y) * K] for x, y in polygon], np.int32)], 255
    )
    d = cv2.distanceTransform(cv2.resize(255 - m, (W, H * 2), interpolation=cv2.INTER_AREA), cv2.DIST_L2, 5)
    d = cv2.resize(d, (W, H))
    r = np.random.RandomState(seed)
    n = cv2.GaussianBlur(r.randn(H, W).astype(np.float32), (0, 0), 9)
    n /= n.std()
    d = np.maximum(0, d / zoom + 3 * n)
    glow = 0.8 * np.exp(-((d / 21) ** 1.5))
    c = np.array([0.47, 0.82, 0.77]) * (1 - 0.4 * np.clip(d / 50, 0, 1))[..., None]
    foam = 0.85 * np.exp(-(((d - 7) / 1.3) ** 2)) * np.clip(0.75 + 0.5 * n, 0, 1) + 0.5 * np.exp(
        -(((d - 19) / 1.2) ** 2)
    ) * np.clip(n, 0, 1)
    c = c * (1 - foam[..., None]) + foam[..., None]
    a = 1 - (1 - glow) * (1 - foam)
    edge = np.minimum.outer(np.minimum(np.arange(H), H - 1 - np.arange(H)), np.full(W, 999))
    edge = np.minimum(edge, np.minimum(np.arange(W), W - 1 - np.arange(W))[None])
    # An outpost lies on the clouds, where a cut edge of its water would be seen.
    soft = np.clip(edge / 26, 0, 1)
    a = a * soft * soft * (3 - 2 * soft)
    A = im[..., 3:]
    out = im[..., :3] * A + c * a[..., None] * (1 - A)
    al = A[..., 0] + a * (1 - A[..., 0])
    return np.dstack([out / np.maximum(al, 1e-4)[..., None], al])


PLAIN = ('shipwreck', 'pearl_reef', 'sandbank')


def capes_of(seed):
    """For an island without a coast of its own: a wooded cape to each side, where no landmark stands, and a small bay."""
    r = random.Random(seed + 1)
    long, short = r.sample((r.uniform(200, 250), r.uniform(25, 70)), 2)
    return (long, r.uniform(0.26, 0.38), 17), (short, r.uniform(0.1, 0.2), 20), (r.uniform(-85, -55), -0.15, 14)


def render(name, out, spp, zoom=1.0):
    global L, spots, trees
    f, land = PLACES[name]
    # The land stays as it was when something on it is finished.
    seed = sum(map(ord, name.removesuffix('_done')))
    kit.clear(seed)
    spots, trees, grown = [], [], ()
    land = dict(land)
    canvas = land.pop('canvas', None)
    if not canvas and name.removesuffix('_done') not in PLAIN and 'capes' not in land:
        land['capes'] = grown = capes_of(seed)
    L = Land(**{'seed': seed, **land})
    f()
    for degrees, reach, _ in grown:
        if reach > 0 and trees:
            wood(*L.at(math.radians(degrees), 0.6)[:2], 2.4, 5, *trees)
    for p in PARTS.values():
        p.points = [v * zoom for v in p.points]
    stage.reset()
    obs = stage.place(0.03)
    half = zoom * (max(L.a, L.b) * PX * 1.25 + 36)
    W, H = int(half * 2), int(half + 190 * zoom)
    cx, cy = W // 2, H - int(half / 2 + 14 * zoom)
    if canvas:
        W, H = canvas
        cx, cy = W // 2, H // 2
    stage.camera(W, H, cx, cy)
    g = stage.ground_plane()
    g.location.z = 0.02
    g.is_holdout = True
    a = stage.shoot(spp)
    g.is_holdout = False
    s = np.minimum(stage.shadow_on(g, obs, spp) * 0.4, 0.4)
    rgb = stage.clean(a)
    A = a[..., 3:]
    al = A[..., 0] + s * (1 - A[..., 0])
    im = sea(
        np.dstack([rgb, A[..., 0]]), [stage.to_px((x * zoom, y * zoom, 0)) for x, y in L.shore()], (cx, cy),
        seed, zoom,
    )
    k = (s * (1 - A[..., 0]))[..., None]
    im[..., :3] = im[..., :3] * (1 - k) + np.array([0.07, 0.2, 0.34]) * k
    im[..., 3] = 1 - (1 - im[..., 3]) * (1 - k[..., 0])
    im = Image.fromarray((im.clip(0, 1) * 255 + 0.5).astype(np.uint8))
    box = im.getchannel('A').point(lambda v: 255 * (v > 5)).getbbox()
    im = im if canvas else im.crop(box)
    im.save(f"{out}/{name}{'_winter' * kit.SEASON['winter']}.png")
    print('ISLE', name, im.size, flush=True)


if __name__ == '__main__':
    names, opt = stage.arguments('spp', 'out', 'season', 'zoom')
    kit.SEASON['winter'] = opt.get('season') == 'winter'
    out = opt.get('out', HERE + '/map')
    os.makedirs(out, exist_ok=True)
    zoom = float(opt.get('zoom', 1))
    for n in names or PLACES:
        render(n, out, int(opt.get('spp', 96)), zoom)
