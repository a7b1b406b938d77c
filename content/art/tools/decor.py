"""Decorations of the town's corners and squares. They lie under all buildings, so they stay low at the front."""
from buildings import *
from sites import ivy
import ships


def deco(w, h):
    return building(w, h, folder='decoration')


def flower(x, y, z, col):
    rod((x, y, z), (x + R.uniform(-0.06, 0.06), y, z + 0.4), 0.04, 'leaf', 0.5, 4)
    ball(x, y, z + 0.46, 0.17, col, 0.72, 0.7, n=6)


def bench(x, y, rot=0):
    with at(x, y, 0, rot):
        box(0, 0, 0.35, 2, 0.6, 0.12, 'plank', 0.6)
        box(0, 0.3, 0.6, 2, 0.1, 0.55, 'plank', 0.6)
        for s in (-1, 1):
            box(s * 0.8, 0, 0, 0.12, 0.5, 0.4, 'iron')


@deco(1, 1)
def weeds():
    """Mud, dry stalks, and what people left here when nobody looked."""
    yard(6.2, 6.2, 'dirt', edge=0.2, tone=0.34, soft=1.4)
    cyl(-1.4, 1.2, 0, 0.85, 0.75, 'oak', 0.4, 10, 0.75, captone=0.6)
    with at(1.2, 0.3, 0.35, 35, rx=58):  # wheel that nobody came back for
        for i in range(12):
            a, c = i * math.pi / 6, (i + 1) * math.pi / 6
            rod(
                (1.1 * math.cos(a), 0, 1.1 * math.sin(a)), (1.1 * math.cos(c), 0, 1.1 * math.sin(c)), 0.11,
                'oak', 0.6, 5,
            )
        for i in (0, 1, 3, 4):
            a = i * math.pi / 3
            rod((0, 0, 0), (1.1 * math.cos(a), 0, 1.1 * math.sin(a)), 0.06, 'oak', 0.6, 4)
    with at(-1.5, -1.4, 0.3, 25, ry=24):
        box(0, 0, 0, 1.2, 1.2, 0.9, 'plank', 0.34, 0.05)
        box(0.1, 0, 0.9, 1, 0.5, 0.08, 'coal', 0.2, 0)
    rock(0.6, -2, 0.5)
    rock(2.5, -1.3, 0.7)
    for i in range(24):
        grass(
            R.uniform(-2.8, 2.8), R.uniform(-2.8, 2.6), 8, 0.45, R.choice(('thatch', 'olive', 'shingle')),
            R.uniform(0.6, 1.3),
        )
    for x, y in ((0.2, 2.4), (2.3, 2), (-2.6, 0.2)):  # a bush that has given up
        for i in range(11):
            a, far = i * 2.4, R.uniform(0.3, 0.9)
            rod((x, y, 0), (x + far * math.cos(a), y + far * math.sin(a), R.uniform(0.7, 1.6)), 0.06, 'shingle', 0.4, 4)


@deco(1, 1)
def flower_bed():
    """Four beds behind box hedges, round an arch of roses."""
    for (sx, sy), col in zip(((-1, -1), (1, -1), (1, 1), (-1, 1)), ('crimson', 'yellow', 'violet', 'white')):
        x, y = sx * 1.9, sy * 1.9
        box(x, y, 0, 2.9, 2.9, 0.45, 'leaf', 0.4, 0.15)
        for i in range(9):
            ball(x + (i % 3 - 1) * 0.8, y + (i // 3 - 1) * 0.8, 0.65, 0.4, col, 0.66, 0.7, 0.2)
    for w, d in ((7, 0.9), (0.9, 7)):
        box(0, 0, 0, w, d, 0.06 + w / 500, 'sand', 0.66, 0)
    with at(rot=45):
        for i in range(13):
            a = i * math.pi / 12
            bush(1.3 * math.cos(a), 0, 0.42, z=0.3 + 2.9 * math.sin(a) ** 0.7 if 0 < i < 12 else 0.3, flower='blossom')


@deco(1, 1)
def blossom():
    tree(0.5, -0.4, 4.5, 'blossom', 1.5, 5)
    cyl(0.5, -0.4, 0, 0.95, 0.34, 'stone', 0.6, 10, smooth=False)
    cyl(0.5, -0.4, 0.32, 0.8, 0.05, 'grass', 0.5, 10, smooth=False)
    bench(-0.9, -2.3, 0)
    bush(2.4, -1.6, 0.5, 'olive', flower='white')
    for _ in range(46):
        ball(R.uniform(-3, 3), R.uniform(-3, 2.6), 0.05, 0.1, 'blossom', 0.8, 0.4, n=5)
    person(1, -3, rot=200)


@deco(2, 2)
def fountain_grand():
    cyl(0, 0, 0, 6.4, 0.22, 'stone', 0.6, 28, smooth=False)
    cyl(0, 0, 0.2, 5.2, 0.9, 'sand', 0.56, 16, smooth=False)
    cyl(0, 0, 1.08, 4.75, 0.06, 'glass', 0.7, 28, surf='glass', captone=0.75)
    cyl(0, 0, 0.9, 1.5, 1.7, 'rock', 0.6, 9, 1.1, smooth=False)
    cyl(0, 0, 2.5, 1.1, 0.45, 'sand', 0.6, 16, 2.7, smooth=False)
    cyl(0, 0, 2.92, 2.45, 0.05, 'glass', 0.8, 20, surf='glass', captone=0.8)
    with at(0, 0, 3.5, 10, 0.46):  # a ship of copper sails on it
        ships.Hull(8.4, 3, 1.3, 0.6, 0.9, 0.8, 0.8, 0.6, 9).build(
            ((0, 1, 'copper', 4),), deck='copper', decks=((0, 1, 0.4),), rail='gold'
        )
        [rod((0, y, 1), (0, y, 8), 0.22, 'gold', 0.6, 6) for y in (-1.8, 1.4)]
        for y, w in ((-1.8, 3.8), (1.4, 4.4)):
            [
                ships.sheet(
                    ((-w / 2, y - 0.3, t), (w / 2, y - 0.3, t)),
                    ((-w / 2, y - 0.3, t - 2.4), (w / 2, y - 0.3, t - 2.4)), 0.9, 'sail', 4, 3,
                )
                for t in (7.4, 4.6)
            ]
    for i in range(10):
        a = i * math.pi / 5
        for k in range(7):
            t = k / 6
            ball(
                (2.5 + 1.4 * t) * math.cos(a), (2.5 + 1.4 * t) * math.sin(a), 3 + 0.5 * t - 2.3 * t * t, 0.11,
                'white', 0.9, n=6,
            )
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        with at(4.1 * math.cos(a), 4.1 * math.sin(a), 1.3, math.degrees(a) + 180, ry=-50):
            fish(1.7, 'copper', 0.6)
    for i in range(8):
        a = i * math.pi / 4
        x, y = 6.9 * math.cos(a), 6.9 * math.sin(a)
        if i % 2:
            lamp(x, y, 2.8)
        else:
            cyl(x, y, 0, 0.55, 0.7, 'stone', 0.6, 8, 0.7, smooth=False)
            bush(x, y, 0.6, z=0.6, flower=('crimson', 'yellow')[i // 2 % 2])
    person(-5.4, -5.6)
    person(5.9, -3.6)
    person(2, -7.2)


def mayor():
    """Mayor Nobody in old copper, 3.4 high, looking for his harbour; the gulls love his hat."""
    green = 'teal'
    for s in (-1, 1):
        cyl(s * 0.26, 0, 0, 0.21, 1.1, green, 0.42, 8, 0.24, surf='metal')
        box(s * 0.26, -0.14, 0, 0.36, 0.66, 0.2, green, 0.4, 0.05, surf='metal')
    cyl(0, 0.06, 0.85, 0.72, 1.05, green, 0.55, 10, 0.42, surf='metal')  # coat
    cyl(0, 0, 1.8, 0.44, 0.75, green, 0.62, 10, 0.56, surf='metal')
    ball(0, 0, 2.5, 0.55, green, 0.62, 0.5, n=10, surf='metal')
    ball(0, -0.06, 2.96, 0.35, green, 0.8, n=10, surf='metal')
    for s in (-1, 1):  # bicorne
        beam((0, -0.02, 3.3), (s * 0.62, 0.02, 3.16), 0.46, green, 0.6, 0.3, surf='metal')
    ball(0, 0, 3.32, 0.38, green, 0.68, 0.75, n=10, surf='metal')
    rod((-0.5, 0, 2.5), (-0.95, -0.2, 1.95), 0.17, green, 0.6, 7, surf='metal')
    rod((-0.95, -0.2, 1.95), (-0.45, -0.3, 1.6), 0.15, green, 0.6, 7, surf='metal')
    rod((0.5, 0, 2.5), (1.0, -0.55, 2.55), 0.17, green, 0.65, 7, surf='metal')
    rod((1.0, -0.55, 2.55), (0.42, -0.72, 2.95), 0.15, green, 0.68, 7, surf='metal')
    rod((0.1, -0.4, 2.96), (0.9, -1.5, 3.3), 0.13, 'gold', 0.6, 8, 0.19, surf='metal')  # telescope
    gull(0, 0.05, 3.6, 0.62)


@deco(2, 2)
def statue():
    paving(12, 12, s=1.5, col='sand', tone=0.5)
    cyl(0, 0, 0, 3.3, 0.4, 'stone', 0.62, 8, smooth=False)
    cyl(0, 0, 0.4, 2.5, 0.4, 'sand', 0.62, 8, smooth=False)
    box(0, 0, 0.8, 2.2, 2.2, 2.3, 'stone', 0.56, 0.12, 0.1)
    box(0, 0, 3.1, 2.3, 2.3, 0.35, 'sand', 0.64)
    box(0, -1.1, 1.5, 1.3, 0.14, 0.8, 'gold', 0.6, 0.03, surf='metal')
    with at(0, 0, 3.45, 95, s=1.25):
        mayor()
    for i in range(4):
        a = i * math.pi / 2 + 0.78
        x, y = 4.6 * math.cos(a), 4.6 * math.sin(a)
        box(x, y, 0, 1.5, 1.5, 0.55, 'stone', 0.6, 0.08)
        bush(x, y, 0.75, z=0.45, flower=('crimson', 'yellow')[i % 2])
    bench(-0.2, -5.2)
    for x, y in ((3.4, -3.8), (4.3, -3.2), (-4.6, -1.2)):
        person(x, y)
    for x, y in ((-1.8, -3.9), (-2.4, -3.4), (1.6, -4.2)):
        gull(x, y, 0, 0.42)


def broken_paving(w, d):
    """Slabs of a square that the grass has taken back: the fewer, the further inside."""
    for i in range(int(w * d * 0.34)):
        x, y = R.uniform(-w, w) / 2, R.uniform(-d, d) / 2
        with at(x, y, 0, R.uniform(-9, 9), ry=R.uniform(-4, 4)):
            box(0, 0, 0.02, 1.3, 1.3, 0.14, 'stone', 0.52 + R.uniform(-0.12, 0.12), 0.05)


def brambles(radius, n, clear=0):
    """Low thorny green all round."""
    for i in range(n):
        a, r = i * 2.4, clear + (radius - clear) * math.sqrt((i + 0.5) / n)
        x, y = r * math.cos(a), r * math.sin(a)
        bush(
            x, y, R.uniform(0.5, 1), R.choice(('leaf', 'olive', 'olive')),
            flower=R.choice((None, None, 'white', 'blossom')),
        )
    for _ in range(n * 4):
        a, r = R.uniform(0, 6.28), R.uniform(clear, radius * 1.1)
        grass(r * math.cos(a), r * math.sin(a), 9, 0.5, R.choice(('grass', 'olive')), R.uniform(0.5, 1))


def wheelbarrow(x, y, rot):
    with at(x, y, 0.1, rot, rx=-16):
        box(0, 0, 0.6, 1.5, 2, 0.7, 'crimson', 0.45, 0.05, -0.2)
        box(0, 0, 1.26, 1.5, 2, 0.06, 'dirt', 0.3, 0)
        cyl_y(0, -1.6, 0.55, 0.55, 0.22, 'iron', 0.5)
        for s in (-1, 1):
            beam((s * 0.6, -1.6, 0.6), (s * 0.75, 2.4, 0.9), 0.16, 'plank', 0.6)


@deco(2, 2)
def thicket():
    """A little square that nobody swept. Somebody lost a ball in there, and a wheelbarrow."""
    yard(12.6, 12.6, 'olive', edge=0.2, tone=0.42, soft=2.4)
    broken_paving(11, 11)
    brambles(5.4, 15)
    tree(1.6, 2.6, 5.4, 'leaf')
    tree(-2.6, 3.4, 4.4, 'olive')
    wheelbarrow(2.4, -2.8, 118)
    ball(-1.6, -3.8, 0.55, 0.55, 'crimson', 0.6, n=12)
    ball(-1.6, -3.8, 0.56, 0.56, 'white', 0.7, 0.3, n=12)
    with at(-4, -0.6, 0, 80, ry=12):
        bench(0, 0)


@deco(2, 2)
def dry_fountain():
    """The town square before anybody cared: no water, one dolphin, much green."""
    yard(14.4, 14.4, 'olive', edge=0.2, tone=0.44, soft=2.6)
    broken_paving(13, 13)
    for i in range(16):  # rim with gaps
        a = i * math.pi / 8
        if i in (3, 11, 12):
            continue
        with at(4.4 * math.cos(a), 4.4 * math.sin(a), 0, math.degrees(a), ry=R.uniform(-4, 4)):
            box(0, 0, 0, 0.8, 1.72, 1.05 + R.uniform(-0.15, 0.1), 'sand', 0.48 + R.uniform(-0.1, 0.1), 0.1)
    cyl(0, 0, 0, 4.1, 0.14, 'dirt', 0.35, 20, smooth=False, captone=0.3)
    cyl(0, 0, 0.1, 1.3, 1.7, 'rock', 0.55, 8, 0.95, smooth=False)
    cyl(0, 0, 1.8, 0.9, 0.45, 'sand', 0.5, 12, 2.1, smooth=False, captone=0.35)
    with at(0, 0, 3.5, 45, ry=-48):
        fish(2.9, 'copper', 0.5)
    ivy(0.4, -1.5, 2.1, 1.8, 1.6)
    tuft(-0.6, 0.3, 2.5, 0.7, 30, 'leaf', 0.32)
    for a, r in ((0.5, 2.6), (2.2, 2.7), (3.7, 2.4), (5.4, 2.9)):
        bush(r * math.cos(a), r * math.sin(a), 0.55, 'olive')
    box(2.7, -4.9, 0, 1.6, 0.8, 0.9, 'sand', 0.45, 0.1)
    brambles(6.4, 11, 5.2)
    tree(-3.8, 4.8, 4.6, 'leaf')
    gull(3.2, -3.1, 1, 0.5)


@deco(2, 2)
def column():
    """Mayor Nobody, high up, with four lions that look the other way."""
    paving(10.5, 10.5, s=1.5, col='sand', tone=0.5)
    cyl(0, 0, 0, 4.6, 0.4, 'stone', 0.62, 8, smooth=False)
    cyl(0, 0, 0.4, 3.6, 0.4, 'sand', 0.62, 8, smooth=False)
    box(0, 0, 0.8, 3, 3, 1.6, 'sand', 0.6, 0.1)
    cyl(0, 0, 2.4, 1.05, 0.5, 'stone', 0.62, 14, smooth=False)
    cyl(0, 0, 2.9, 0.85, 6.4, 'white', 0.6, 14, 0.7, jit=0.05)
    box(0, 0, 9.3, 2, 2, 0.5, 'sand', 0.64, 0.08)
    with at(0, 0, 9.8, 95, s=1.15):
        mayor()
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        with at(3.4 * math.cos(a), 3.4 * math.sin(a), 0.8, math.degrees(a)):
            box(0, 0, 0, 1.6, 0.9, 0.5, 'stone', 0.6)
            ball(-0.1, 0, 0.85, 0.45, 'gold', 0.55, 0.8, n=8, surf='metal')
            ball(0.5, 0, 1.15, 0.4, 'gold', 0.62, n=8, surf='metal')
    for i in range(4):
        a = i * math.pi / 2
        bush(5.9 * math.cos(a), 5.9 * math.sin(a), 0.8, flower=('crimson', 'yellow')[i % 2])
    for x, y in ((-5, -5), (5, -5)):
        lamp(x, y)
    person(3.6, -5.6)
    person(4.4, -5)
    person(-5, -3.4)


@deco(2, 2)
def market_hall():
    """Open hall with stalls under a round roof."""
    paving(14, 14, s=1.5, col='stone', tone=0.58)
    n = 8

    def P(r, i):
        return (r * math.cos((i + 0.5) * math.pi / 4), r * math.sin((i + 0.5) * math.pi / 4))

    prism([P(5, i) for i in range(n)], 0, 0.35, 'sand', 0.6)
    for i in range(n):
        x, y = P(4.5, i)
        cyl(x, y, 0.35, 0.3, 0.4, 'stone', 0.6, 8)
        cyl(x, y, 0.7, 0.2, 3, 'white', 0.6, 8)
        box(x, y, 3.6, 0.6, 0.6, 0.25, 'sand', 0.64)
    for i in range(n):
        a, c = P(4.6, i), P(4.6, i + 1)
        beam((*a, 3.95), (*c, 3.95), 0.3, 'white', 0.64, 0.4)
    for i, (x, y, c) in enumerate(((-2.2, -2.1, 'coral'), (2.1, -2.2, 'olive'), (2.2, 1.8, 'yellow'))):
        with at(x, y, 0.35, (0, 0, 90)[i]):
            box(0, 0, 0, 2.6, 1, 0.9, 'plank', 0.5, 0.04)
            for k in range(14):
                ball(-1.1 + (k % 7) * 0.36, -0.2 + (k // 7) * 0.4, 1.05, 0.19, c, 0.6, n=6)
    spire(0, 0, 4.1, 5.4, 3.2, 'teal', 8, 'slate', 0.2)
    cyl(0, 0, 7, 0.8, 1, 'white', 0.6, 8, smooth=False)
    spire(0, 0, 7.9, 1.2, 1.5, 'teal', 8, 'slate', 0)
    flag(0, 0, 9.2, 2, 'crimson', 1.6, 0.9)
    for p in ((-0.4, -4), (-5.4, -3.4), (4.4, -5.2), (0.8, -5.9)):
        person(*p)
    for p in ((5.8, -3.4), (6.2, -2.4)):
        barrel(*p)
    sack(-3.6, -5.8)
    sack(-4.5, -5.6)
    crate(-6, 0.4, 0, 1, 12)
    pennants((-4.2, -1.7, 4), (-6.4, -6.4, 3.4), 6)
    rod((-6.4, -6.4, 0), (-6.4, -6.4, 3.5), 0.08, 'pale')
