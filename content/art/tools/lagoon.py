"""The islands of the treasure hunt, and what floats there as a flat picture. blender -b -P lagoon.py -- [names ...] [--spp N] [--out DIR]
A tile is 300 x 150 in the picture and 11 units long here; the middle of the footprint is the middle of the canvas."""
import sys, os

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import numpy as np
from PIL import Image
import kit, corners, islands, stage, ships, sites, lagoon_things
from islands import flora, wood, crags, rowboat, on, jetty, hut
from kit import *
from props import *

ZOOM = 1.7
HALF_TILE = 5.5
ISLES = []


def isle(along, across, **land):
    """Covers so many tiles towards the lower right and the lower left. Capes reach into the corners, so that blocked tiles look blocked."""
    a, b = HALF_TILE * along - 1.35, HALF_TILE * across - 1.35
    side = 150 * (along + across) + 140

    def deco(f):
        ISLES.append(f.__name__)
        corners = tuple((degrees, 0.13, 20) for degrees in (45, 135, 225, 315))
        return islands.place(**{'a': a, 'b': b, 'capes': corners, 'canvas': (side, side), **land})(f)

    return deco


def afloat(f):
    """No land of its own: the shore is a small ring of foam."""
    ISLES.append(f.__name__)
    return islands.place(a=2.6, top=0, canvas=(300, 300))(f)


def ground(x, y):
    return islands.L.z(x, y)


def taken(*spots):
    islands.spots.extend(spots)


def palms(*rows):
    for x, y, h in rows:
        palm(x, y, h, ground(x, y))
        taken((x, y, 0.7))


def reeds(x, y, n=9):
    for _ in range(n):
        u, v, h = x + R.uniform(-0.7, 0.7), y + R.uniform(-0.7, 0.7), R.uniform(1.5, 2.5)
        tip = Vector((u + R.uniform(-0.3, 0.3), v + R.uniform(-0.3, 0.3), h))
        rod((u, v, 0), tip, 0.06, 'olive', R.uniform(0.4, 0.8), 4, 0.03)
        if R.random() < 0.6:
            rod(tip - Vector((0, 0, 0.55)), tip - Vector((0, 0, 0.05)), 0.12, 'oak', 0.6, 6)


def lily(x, y, r, flower=None):
    notch = R.uniform(0, 6.28)
    rim = [(x + r * math.cos(notch + t), y + r * math.sin(notch + t)) for t in np.linspace(0.25, 6.03, 18)]
    prism([(x, y), *rim], 0.03, 0.1, 'leaf', R.uniform(0.5, 0.75))
    if flower:
        blossom(x, y, 0.15, 0.75 * r, flower)


def blossom(x, y, z, r, col):
    for ring, (n, rise) in enumerate(((8, 22), (6, 52))):
        for i in range(n):
            with at(x, y, z, 360 * (i + ring / 2) / n, r, ry=-rise):
                emit([(0, 0, 0), (0.55, -0.27, 0.06), (1, 0, 0.2), (0.55, 0.27, 0.06)], [(0, 1, 2, 3)], col, [0.45, 0.7, 0.95, 0.7])
    ball(x, y, z + 0.25 * r, 0.2 * r, 'yellow', 0.7)


def column(x, y, h, whole=False):
    z = ground(x, y) + 0.3
    box(x, y, z, 1, 1, 0.3, 'sand', 0.6)
    cyl(x, y, z + 0.3, 0.4, h, 'white', 0.52, 12, 0.35, jit=0.07)
    if whole:
        box(x, y, z + 0.3 + h, 1, 1, 0.28, 'sand', 0.62)


def cross(x, y):
    """Somebody has marked the spot."""
    with on(x, y):
        for turn in (0, 90):
            with at(rot=turn):
                box(0, 0, 0.02 + turn / 9000, 2.2, 0.45, 0.12, 'crimson', 0.62, 0.03)
    taken((x, y, 1.5))


# ------------------------------------------------------------------ in every lagoon
@isle(1, 1, top=0.8, grass='rock', sand='stone')
def isle_rock():
    for x, y, r, h in ((-0.9, 1.1, 2.3, 5.6), (1.7, 0.9, 1.5, 3.4), (-1.4, -1.6, 1.4, 2.6)):
        peak(x, y, ground(x, y) - 0.6, r, h, 2)
        taken((x, y, r * 0.8))
    crags((1.4, -2, 0.9), (4.2, -1, 0.6), (-0.6, -4.3, 0.5))
    gull(1.4, -2, ground(1.4, -2) + 1.2, 0.9)
    flora(4, 'bush', 'flower')


@isle(1, 1, top=0.2, grass='sand', sand='cream')
def isle_sandbank():
    palms((-2, 1.2, 4.4), (-0.6, 2.3, 3.2))
    cross(0.7, -0.7)
    with on(2.2, 1, 20):
        lagoon_things.spade()
    lagoon_things.starfish(-1.6, -2.7, ground(-1.6, -2.7), 0.5)
    flora(1, 'bush')


@isle(1, 1, top=0.4)
def isle_cave():
    with on(-0.3, 0.4, 20, 0.9):
        lagoon_things.cave()
    taken((-0.4, 0.6, 2.6), (0.6, -2, 1.4))
    palms((2.5, 1.7, 3.8))
    flora(3, 'bush', 'flower')


@isle(2, 1, top=0.7)
def isle_palms():
    palms((-6, 0.4, 4.6), (-3.6, 1.4, 5.6), (-0.8, 0.6, 4.2), (2.2, 1.2, 5.2), (5, -0.2, 4.4), (6.4, 1.2, 3.4))
    a, b = Vector((-0.8, 0.6, ground(-0.8, 0.6) + 1.5)), Vector((2.2, 1.2, ground(2.2, 1.2) + 1.5))
    sag = [a.lerp(b, i / 6) - Vector((0, 0, 0.7 * math.sin(math.pi * i / 6))) for i in range(7)]
    for i, (p, q) in enumerate(zip(sag, sag[1:])):  # a hammock
        beam(p, q, 0.8 if 0 < i < 5 else 0.2, ('crimson', 'white')[i % 2], 0.65, 0.08)
    crags((-9.4, -2.4, 0.7), (8.6, -3.4, 0.5))
    flora(8, 'bush', 'flower', 'rock')


@isle(1, 1, top=0.4, grass='sand', sand='stone')
def isle_seal():
    """He has the only sunny stone."""
    rock(-0.3, 0.4, 2.3, 0.3, sq=0.5)
    with at(-0.2, 0.3, 1.5, 20):
        for u, z, r in ((-1.5, 0.3, 0.42), (-0.9, 0.45, 0.7), (-0.2, 0.6, 0.88), (0.5, 0.9, 0.78), (0.85, 1.5, 0.6), (1, 2, 0.56)):
            ball(u, 0, z, r, 'slate', 0.62, n=14)
        ball(1.45, -0.1, 2.1, 0.28, 'slate', 0.85, n=10)
        ball(1.7, -0.14, 2.22, 0.11, 'black', 0.3)
        for side in (-1, 1):
            ball(1.2, side * 0.42, 2.28, 0.09, 'black', 0.3)
            ball(0.6, side * 0.95, 0.15, 0.45, 'slate', 0.45, 0.35, n=10)
            ball(-2, side * 0.3, 0.45, 0.38, 'slate', 0.45, 0.4, n=10)
        ball(1.7, -0.14, 2.85, 0.55, 'crimson', 0.62, n=14)
    taken((-0.3, 0.4, 2.6))
    crags((2.6, -2.4, 0.6), (-2.8, -2.2, 0.8), (2.8, 2.6, 0.9))
    lagoon_things.starfish(0.4, -2.9, ground(0.4, -2.9), 0.5)


@isle(1, 1, top=0.7)
def isle_beacon():
    with on(-0.4, 0.5):
        for k in range(5):
            cyl(0, 0, 0.8 * k, 1.35 - 0.12 * k, 0.8, ('white', 'navy')[k % 2], 0.62, 14, 1.23 - 0.12 * k)
        cyl(0, 0, 4, 1.1, 0.2, 'iron', 0.6, 14)
        lagoon_things.lantern(0, 0, 4.2, 2.2)
    taken((-0.4, 0.5, 1.7))
    crags((2.2, 1.8, 1), (-2.4, -2, 0.8), (3.8, -2.2, 0.5))
    flora(4, 'bush', 'flower')


@isle(2, 1, top=0.4, grass='sand', sand='cream')
def isle_camp():
    """Somebody else is looking for the treasure."""
    with on(-2.6, 0.6):
        for i in range(6):
            a, b = -2.1 + 0.7 * i, -1.4 + 0.7 * i
            for side in (-1, 1):
                emit([(a, side * 1.7, 0), (b, side * 1.7, 0), (b, 0, 2.5), (a, 0, 2.5)], [range(4)], ('teal', 'white')[i % 2], 0.62)
        emit([(1.9, -1.6, 0), (1.9, 1.6, 0), (1.9, 0, 2.4)], [range(3)], 'coal', 0.5)
        flag(2.1, 0, 0, 3.8, 'yellow', 1.2, 0.7, 30)
    with on(2.6, -0.6):
        for i in range(8):
            rock(0.8 * math.cos(i * math.pi / 4), 0.8 * math.sin(i * math.pi / 4), 0.28)
        cyl(0, 0, 0, 0.5, 1.2, 'fire', 0.2, 6, 0.02, 'glow')
    with on(5, 1):
        barrel(0, 0)
        with at(1.2, -1.4, 0, 30):
            lagoon_things.spade()
    taken((-2.6, 0.6, 3), (2.6, -0.6, 1.4), (5.4, 0.4, 1.4))
    palms((-7, 1, 4.8), (7.4, 1.4, 3.8))
    flora(4, 'bush', 'rock')


# ------------------------------------------------------------------ the Garden Pond
@isle(1, 1, top=0.5, sand='dirt')
def isle_toadstools():
    for x, y, h, r in ((-0.8, 0.8, 2.8, 1.9), (1.8, 0.4, 1.5, 1.15), (-0.6, -1.9, 0.9, 0.8)):
        with on(x, y):
            cyl(0, 0, 0, 0.3 * r, h, 'cream', 0.7, 12, 0.22 * r)
            ball(0, 0, h, r, 'crimson', 0.55, 0.5, n=18)
            for i in range(9):
                far = 0.3 + 0.06 * i
                ball(r * far * math.cos(i * 2.4), r * far * math.sin(i * 2.4), h + 0.48 * r * math.sqrt(1 - far * far), 0.14 * r, 'white', 0.8, 0.5)
        taken((x, y, 0.8 * r))
    flora(4, 'flower', 'bush')


@isle(1, 1, a=2.8, b=2.8, top=0.3, sand='dirt')
def isle_ducks():
    reeds(-1.9, 0.6, 12)
    reeds(0, 2.2, 14)
    reeds(1.8, 1.8, 6)
    with on(0, -0.2):
        cyl(0, 0, 0, 1.2, 0.5, 'thatch', 0.5, 14, 1.6, jit=0.15)
        corners.duck(0, 0, 0.4, 2.2, 10, 'white')
    for x, y, rot in ((-1.6, -4, -20), (0.6, -4.3, 10), (2.8, -3.7, 30)):
        corners.duck(x, y, 0, 1.1, rot)
    lily(4.2, 0.4, 0.9)


@isle(1, 1, top=0.6)
def isle_swing():
    with on(0, 0, 0, 0.95):
        corners.swing()
    taken((0, 0, 2.6))
    lily(3.8, -3.6, 0.9, 'white')
    flora(3, 'flower')


@isle(2, 2, top=0.9, hills=((-3, 3.4, 3.6, 1.4),))
def isle_beach():
    hut(-0.6, 0.8, 1.5, 'plank', 'thatch')
    palms((-5.4, 2, 5), (-3, 5.4, 5.8), (1, 5.4, 4.8), (5.2, 3.6, 5.2), (-6, -2.4, 4))
    rowboat(-2.4, -7.6, 20)
    jetty(7, 1, 0, 9)
    with on(-3.6, -2.6):
        barrel(0, 0)
        crate(1, -0.3, 0, 0.9, 20)
    taken((-3, -2.7, 1.4))
    cross(4.6, -4.6)
    flora(12, 'bush', 'flower', 'flower', 'rock')


@isle(1, 1, a=2.6, b=2.6, top=0.3, sand='dirt')
def isle_lilies():
    for x, y, r, flower in ((3.3, -2.9, 1.5, 'blossom'), (-0.4, -4, 1.1, None), (4, 0.6, 1.2, None), (-3.6, -3, 1.3, 'white'), (3.4, 3.5, 1.1, 'blossom'), (-4.2, 0.2, 0.8, None)):
        lily(x, y, r, flower)
    reeds(-1.8, 2, 14)
    reeds(0.6, 2.6, 8)
    with on(0.1, -0.2, 45, 1.25):  # the frog who owns the pond
        ball(0, 0.1, 0.6, 0.95, 'green', 0.6, 0.75, n=14)
        ball(0, -0.42, 0.55, 0.62, 'cream', 0.6, 0.8, n=12)
        ball(0, -0.3, 1.25, 0.72, 'green', 0.66, 0.62, n=14)
        for s in (-1, 1):
            ball(s * 0.9, 0.1, 0.3, 0.48, 'green', 0.55, 0.8, n=10)
            ball(s * 0.5, -0.85, 0.1, 0.26, 'green', 0.7, 0.5)
            ball(s * 0.38, -0.48, 1.7, 0.26, 'white', 0.8, n=10)
            ball(s * 0.38, -0.69, 1.75, 0.11, 'black', 0.2)
        cyl(0, -0.1, 1.66, 0.22, 0.4, 'gold', 0.7, 6, 0.32, 'metal', smooth=False)


@isle(1, 2, top=0.6)
def isle_can():
    """A watering can that a giant forgot among his flowers."""
    with on(-0.2, 2.6, -90):
        cyl(0, 0, 0, 2.1, 3.8, 'teal', 0.62, 24, 1.85, captone=0.1)
        for z, r in ((0, 2.16), (1.7, 2.05), (3.65, 1.93)):
            cyl(0, 0, z, r, 0.22, 'sky', 0.6, 24, cap=False)
        rod((1.6, 0, 0.8), (5, 0, 4), 0.42, 'teal', 0.66, 12, 0.26)
        rod((4.9, 0, 3.9), (5.6, 0, 4.5), 0.26, 'gold', 0.62, 12, 0.8, 'metal')
        handle = [(-1.7 - 1.4 * math.sin(t), 0, 2.1 - 1.35 * math.cos(t)) for t in np.linspace(0, math.pi, 9)]
        for p, q in zip(handle, handle[1:]):
            rod(p, q, 0.2, 'sky', 0.55, 8)
    taken((-0.2, 2.6, 2.5))
    for x, y, h, col in ((0.6, -2.2, 1.7, 'crimson'), (-1, -4, 2.4, 'yellow'), (1.2, -5.6, 1.3, 'blossom'), (-0.8, -6.6, 1.6, 'white'), (1.4, 6.4, 2, 'yellow')):
        z = ground(x, y)
        rod((x, y, z), (x, y, z + h), 0.09, 'leaf', 0.6)
        blossom(x, y, z + h, 1, col)
        bush(x, y, 0.55, z=z)
    reeds(3.4, 8, 8)
    lily(4.6, -6, 0.9)
    flora(6, 'flower', 'bush')


@isle(3, 2, top=0.9, hills=((-3, 2, 5, 1.2),))
def isle_garden():
    with on(-2.6, 1.6):  # a pavilion
        cyl(0, 0, -0.3, 3, 0.8, 'stone', 0.62, 8, smooth=False)
        for i in range(8):
            t = math.pi * (i + 0.5) / 4
            cyl(2.5 * math.cos(t), 2.5 * math.sin(t), 0.5, 0.17, 2.6, 'white', 0.7, 8)
        spire(0, 0, 3.1, 3.1, 2.6, 'red')
    taken((-2.6, 1.6, 3.8))
    for i in range(7):
        x, y = -1 + 1.25 * i, -1.6 - 0.45 * i + 0.5 * math.sin(i)
        cyl(x, y, ground(x, y) - 0.1, 0.55, 0.2, 'stone', 0.7, 7, smooth=False)
        taken((x, y, 0.9))
    cross(9, -4.4)
    for x, y, h, col in ((-8.6, 3, 4.6, 'leaf'), (-9.6, -1.4, 3.8, 'blossom'), (2.6, 4.6, 4.8, 'blossom'), (6.4, 3, 4, 'olive'), (9.6, 4, 3.6, 'blossom'), (-6, 5.6, 4, 'olive')):
        tree(x, y, h, col, z=ground(x, y))
        taken((x, y, 1.2))
    reeds(-13, -7, 12)
    lily(-10.6, -10, 1, 'blossom')
    rowboat(-3, -9, -10, 'navy')
    flora(22, 'flower', 'flower', 'bush')


# ------------------------------------------------------------------ the Stairs
@isle(2, 2, top=0.6)
def isle_stairs():
    """They lead up to a door, and the door leads nowhere."""
    with on(-1.6, 1):
        for i in range(10):
            box(0, -4.6 + 0.72 * i, -0.4, 3.2, 0.74, 0.9 + 0.5 * i, 'sand', 0.55, 0.06)
            box(0, -4.64 + 0.72 * i, 0.03 + 0.5 * i, 1.5, 0.76, 0.5, 'crimson', 0.55, 0.02, jit=0)
        box(0, 3.2, -0.4, 3.6, 2, 5.4, 'sand', 0.5, 0.08)
        with at(0, 3.4, 5):
            box(0, 0.2, 0, 2.1, 0.4, 2.9, 'white', 0.55, 0.08)
            door(0, col='navy', steps=0, lamp=False)
        with at(1.85, 2.4, 0, 90):
            sites.ivy(0, 0, 4.8, 3.6, 2)
    taken((-1.6, -2.4, 2.2), (-1.6, 1, 2.4), (-1.6, 4, 2.4))
    cross(4.6, -4.6)
    for x, y, h in ((-5.4, -2.4, 4.4), (-5.6, 2.4, 5.4), (3.4, 5, 5), (5.6, 3.4, 3.8)):
        cypress(x, y, h, ground(x, y))
    flora(12, 'bush', 'flower', 'rock')


@isle(3, 2, top=0.5, grass='olive')
def isle_ruin():
    with on(-1.6, 1.2):
        for i in range(2):
            box(0, 0, -0.3 + 0.3 * i, 14.4 - i, 8 - i, 0.36, 'sand', 0.52, 0.06)
        with at(0, 2.9, 0.3):
            sites.broken(7, (1.4, 2.6, 3.2, 2.2, 1), col='white')
    for i, (front, back) in enumerate(zip((3.8, 3.8, 3.8, 1.2, 2.4, 0.6), (3.8, 3.8, 0, 0, 3.8, 3.8))):
        x = -7.3 + 2.3 * i
        column(x, -1.6, front, front == 3.8)
        if back:
            column(x, 4, back, True)
    top = ground(-5, 1) + 4.68
    for x, y, w in ((-5, -1.6, 5.9), (-6.2, 4, 3.6), (3.1, 4, 3.6)):
        box(x, y, top, w, 1.05, 0.6, 'white', 0.55, 0.08)
    sites.ivy(-6.6, -2.1, top + 0.6, 2.4, 1.6)
    for x, y, u, v in ((1, -4.4, 2.4, 0.6), (6.6, -1, 0.8, 1.8), (-7, -5, 1.7, -0.5)):
        rod((x, y, ground(x, y) + 0.3), (x + u, y + v, ground(x, y) + 0.3), 0.38, 'white', 0.52, 12)
    taken(*((x, 1.2, 4.2) for x in (-6, -2, 2)))
    cross(9.6, -4.6)
    tree(9, 3.4, 4.4, 'olive', z=ground(9, 3.4))
    cypress(-10.6, -2.4, 4.6, ground(-10.6, -2.4))
    crags((-13.6, -7, 1), (14.6, 2, 0.8))
    flora(18, 'bush', 'rock', 'flower')


@isle(3, 2, top=0.8)
def isle_volcano():
    """No island is three tiles both ways: the ship would never come near enough to lift the cloud off its middle."""
    n, rings, x, y, high = 72, 26, -2, 0.8, 11.5

    def flank(turn, t, lift=0):
        """From the foot at t = 0 to the crater's rim at 1, with gullies running down."""
        around = Vector((math.cos(turn), math.sin(turn), 0))
        gully = abs(noise.noise(around * 2.6 + Vector((0, 0, t * 0.8))))
        r = (2.1 + 5.9 * (1 - t) ** 1.55) * (0.9 + 0.36 * gully) + lift
        return Vector((x + r * around.x * (1.25 - 0.25 * t), y + r * around.y, 0.5 + t * (high + 1.2 * gully)))

    for k in range(rings):
        for i in range(n):
            quad = [flank(math.tau * (i + a) / n, (k + b) / rings) for a, b in ((0, 0), (1, 0), (1, 1), (0, 1))]
            level = k / rings + 0.22 * noise.noise(quad[0] * 0.5)
            col, tone = ('olive', 0.5 - level) if level < 0.2 else ('shingle', 0.95 - 0.9 * level)
            emit(quad, [range(4)], col, tone, jit=0.04)
    cyl(x, y, high, 1.95, 0.4, 'fire', 0.1, 24, surf='glow', captone=0.3)
    for turn, lowest in ((-1.2, 0.16), (-0.2, 0.42), (-2.1, 0.55)):
        river = [(turn + 0.13 * math.sin(t * 13 + turn), t) for t in np.linspace(1, lowest, 22)]
        for k, (p, q) in enumerate(zip(river, river[1:])):
            rod(flank(*p, -0.16), flank(*q, -0.16), 0.46 - 0.011 * k, 'fire', 0.14 - 0.007 * k, 8, surf='gem')
    for k in range(14):
        rise = k / 13
        ball(x + 2.4 * rise**2 + R.uniform(-0.5, 0.5) * rise, y + 2.4 * rise**2 + R.uniform(-0.9, 0.9) * rise, high + 1.3 + 4.2 * rise, 0.5 + 0.7 * rise, 'white', 0.5, 0.85, 0.2, 12)
    taken((x - 2, y, 7), (x + 2, y, 7))
    cross(11, -5)
    wood(-11.6, -4.6, 2.8, 6, 'palm', 'palm', 'tree')
    wood(10.4, 4, 3.4, 8, 'palm', 'palm', 'tree')
    wood(4.6, -6.6, 1.6, 2, 'palm')
    crags((15.6, -1, 1.1), (-5, -10, 1), (-6.6, -10.4, 0.6))
    flora(16, 'bush', 'rock', 'flower')


@isle(1, 2, top=0.2, grass='sand', sand='cream')
def isle_wreck():
    with at(-0.2, 1.8, 1.1, 4, 0.58, ry=17):
        ships.ALL['schooner_2']()
    for part in [k for k in PARTS if k[0] not in ('', 'folded')]:
        del PARTS[part]
    taken((0, 1.6, 3), (0, 5, 2.4), (0, -2, 2.4))
    with on(1.8, -4):
        barrel(0, 0, 0, lie=40)
    cross(-0.2, -6.2)
    crags((2.8, 7.4, 1), (-3, 8, 1.3), (4.2, 5.6, 0.5))
    flora(2, 'bush', 'rock')


@isle(2, 1, top=0.3, grass='rock', sand='stone')
def isle_arch():
    for t in np.linspace(0, math.pi, 11):
        x, z, r = 4.6 * math.cos(t), 0.6 + 4.6 * math.sin(t), 2 - 0.9 * math.sin(t)
        rock(x, 0.4 + R.uniform(-0.2, 0.2), r, z, sq=0.9)
        if 0.7 < t < 2.5:
            bush(x, 0.2, 0.7, R.choice(('leaf', 'olive')), z + r * 0.85)
    pine(-0.8, 0.6, 2.6, z=6.2)
    taken((4.6, 0.4, 2), (-4.6, 0.4, 2))
    crags((8, -1.4, 0.9), (-8.2, -1, 1.1), (1, -4.2, 0.5))
    gull(0, -1.4, ground(0, -1.4), 1)
    flora(5, 'bush', 'rock')


# ------------------------------------------------------------------ finds that are drawn flat
@afloat
def hunt_rocks():
    with at(0, 0, 0.4, 20, 1.3):
        lagoon_things.wedged_chest(charged=False)  # the game hangs the dynamite over it


@afloat
def hunt_raft():
    kit.clear(3)  # it needs the foam, but not the land
    with at(0, 0, 0.1, 12, 1.2):
        lagoon_things.raft()


def without_haze(file):
    """The shadow catcher leaves a trace on the whole canvas, which would show as a box on the water."""
    picture = np.array(Image.open(file))
    picture[..., 3] = np.clip((picture[..., 3].astype(np.float32) - 8) * 255 / 247, 0, 255)
    picture[picture[..., 3] == 0] = 0
    Image.fromarray(picture).save(file)


if __name__ == '__main__':
    names, opt = stage.arguments('spp', 'out')
    out = opt.get('out', HERE + '/lagoon')
    os.makedirs(out, exist_ok=True)
    for name in names or ISLES:
        islands.render(name, out, int(opt.get('spp', 96)), ZOOM)
        without_haze(f'{out}/{name}.png')
