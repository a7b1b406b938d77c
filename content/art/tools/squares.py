"""More for the three little squares and the two large ones; the last two come with the seasons."""
from buildings import *
from corners import flowers
from decor import bench, brambles, broken_paving, deco, mayor
from homes import cat, pot, railing
from ruins import strewn, wheel
from sites import ivy


def around(n, r, start=0.0):
    return [(r * math.cos(start + i * math.tau / n), r * math.sin(start + i * math.tau / n)) for i in range(n)]


def neglected(radius, bushes):
    yard(12.6, 12.6, 'olive', edge=0.2, tone=0.42, soft=2.4)
    broken_paving(11, 11)
    brambles(5.4, bushes, radius)


@deco(2, 2)
def fallen_stalls():
    neglected(3.8, 7)
    for x, y, rot, lean, col in ((-2.2, 1.6, 10, 16, 'red'), (2.4, -1, 70, -24, 'teal')):
        with at(x, y, -0.2, rot, ry=lean):
            box(0, -0.5, 0, 2.8, 0.9, 0.95, 'plank', 0.35)
            for u in (-1.45, 1.45):
                box(u, 0.8, 0, 0.16, 0.16, 2.7, 'oak')
            with at(0, 0.95):
                awning(3.3, 2, 2.7, col, 'stone', 1.3)
    strewn(-1.6, -2.6, 1.2, 5)
    barrel(2, 3, lie=40)


@deco(2, 2)
def fallen_mayor():
    neglected(3.8, 8)
    box(-1.2, 1.6, 0, 3.2, 3.2, 0.5, 'sand', 0.45)
    box(-1.2, 1.6, 0.5, 2.1, 2.1, 2.2, 'stone', 0.5, 0.12, 0.1)
    ivy(-1.5, 0.5, 2.6, 2.2)
    with at(-1.6, -2.2, 0.5, 30, 1.35, ry=72):
        mayor()


@deco(2, 2)
def bare_pillars():
    neglected(2, 10)
    pillars = around(8, 4.3, math.pi / 8)
    for (x, y), high in zip(pillars, (1.4, 3.4, 3.4, 3.4, 2.2, 0.8, 0, 2.6)):
        cyl(x, y, 0, 0.5, 0.5, 'stone', 0.55, 8)
        cyl(x, y, 0.5, 0.3, high + 0.01, 'white', 0.5, 8)
    for a, b in zip(pillars[1:3], pillars[2:4]):
        beam((*a, 4.1), (*b, 4.1), 0.5, 'white', 0.5)
    with at(0.4, -0.4, 0.4, 20, ry=24):
        spire(0, 0, 0, 2.2, 2.2, 'teal', 8, 'slate', 0.1)
    rod((1.4, -4, 0.3), (4.2, -3, 0.3), 0.3, 'white', 0.5, 8)


@deco(2, 2)
def bandstand():
    prism(around(6, 3.9), 0, 0.9, 'brick', top='pale')
    posts = around(6, 3.5)
    for i, (x, y) in enumerate(posts):
        cyl(x, y, 0.9, 0.17, 3.3, 'white', 0.62, 8)
        if i != 5:
            railing(x, y, *posts[(i + 1) % 6], 0.9)
    with at(rot=30):
        spire(0, 0, 4.2, 4.2, 2.2, 'red', 6, flare=0.5)
    for x, y in ((1.6, -0.4), (0.2, -1.9), (-0.6, 0)):
        person(x, y, 0.9, 45, 'navy')
        rod((x + 0.3, y - 0.3, 1.8), (x + 0.7, y - 0.6, 2.6), 0.1, 'gold', 0.65, 8, 0.42, 'metal')
    for x, y in ((-3.6, -4), (4.8, 1.6)):
        pot(x, y)
    person(4.4, -3.6)
    person(3.4, -4.6)


@deco(2, 2)
def soup_garden():
    for x, y, col in ((-2.8, -2.4, 'crimson'), (2.8, -2, 'navy'), (2, 3.2, 'green')):
        parasol(x, y, col)
        cyl(x, y, 0.8, 0.9, 0.1, 'white', 0.6)
        for u, v in around(3, 1.4, x):
            cyl(x + u, y + v, 0, 0.3, 0.5, 'oak', 0.6, 8)
        person(x + 0.6, y - 1.4)
    ball(-2.6, 2.6, 1.1, 1.2, 'copper', 0.5, 0.85, n=12, surf='metal')
    cyl(-2.6, 2.6, 1.7, 1.05, 0.45, 'copper', 0.6, 14, surf='metal')
    cyl(-2.6, 2.6, 2.1, 0.9, 0.08, 'yellow', 0.5, 14)
    person(-4.2, 1.6, col='white')
    cat(0, -4.4, 0)


@deco(2, 2)
def giant_chess():
    box(0, 0, 0, 9, 9, 0.16, 'sand', 0.5)
    for i in range(36):
        box(i % 6 * 1.35 - 3.38, i // 6 * 1.35 - 3.38, 0.1, 1.33, 1.33, 0.14, 'white' if (i + i // 6) % 2 else 'slate', 0.55, 0)
    for column, row, high, col in ((0, 4, 2.6, 'white'), (1, 2, 1.5, 'white'), (2, 5, 2, 'white'), (1, 0, 1.5, 'white'), (4, 4, 2.6, 'crimson'), (5, 2, 2, 'crimson'), (3, 1, 1.5, 'crimson')):
        x, y = column * 1.35 - 3.38, row * 1.35 - 3.38
        cyl(x, y, 0.2, 0.58, 0.3, col, 0.55)
        cyl(x, y, 0.5, 0.45, high - 0.7, col, 0.55, r2=0.2)
        cyl(x, y, high - 0.3, 0.45, 0.12, col, 0.6)
        ball(x, y, high + 0.1, 0.36, col, 0.6)
        if high > 2.5:
            cyl(x, y, high + 0.35, 0.2, 0.4, 'gold', 0.6, 6, 0.36)
    person(5.2, -1)
    bench(-1, -5.3)


@deco(2, 2)
def carousel():
    cyl(0, 0, 0, 4.3, 0.5, 'crimson', 0.5, 16, smooth=False)
    cyl(0, 0, 0.5, 4, 0.1, 'pale', 0.6, 16)
    cyl(0, 0, 0.5, 0.9, 4, 'sky', 0.6, 8, smooth=False)
    for i, (x, y) in enumerate(around(7, 3.2)):
        rod((x, y, 0.5), (x, y, 4.4), 0.07, 'gold', 0.65)
        with at(x, y, 1.4 + i % 2 * 0.5, i * 360 / 7 + 90):
            fish(2.1, ('teal', 'yellow', 'coral')[i % 3], 0.6)
    rim = around(16, 4.4)
    for i, a in enumerate(rim):
        b, col = rim[(i + 1) % 16], ('crimson', 'white')[i % 2]
        low = ((a[0] + b[0]) / 2, (a[1] + b[1]) / 2, 3.7)
        emit([(*a, 4.5), (*b, 4.5), (0, 0, 6.6), (*a, 4), low, (*b, 4)], [(0, 1, 2), (0, 3, 4, 5, 1)], col, 0.58)
        ball(*a, 4.5, 0.17, 'lit', 0.7, n=6, surf='glow')
    flag(0, 0, 6.4, 1.5, 'yellow', 1.3, 0.7)
    person(4.2, -3.8)


@deco(2, 2)
def linden():
    cyl(0, 0, 0, 4.6, 0.25, 'stone', 0.6, 16, smooth=False)
    cyl(0, 0, 0.2, 4.2, 0.1, 'grass', 0.5, 16)
    tree(0, 0, 9.6, 'leaf', 3.3, 8)
    for i, (x, y) in enumerate(around(6, 1.8)):
        with at(z=0.3):
            bench(x, y, i * 60 + 90)
    for x, y in around(5, 3.4, 0.5):
        flowers(x, y, 0.6, 6, 0.3)
    person(4, -3.6)
    person(-2, -5)


@deco(2, 2)
def globe():
    cyl(0, 0, 0, 5.6, 0.2, 'navy', 0.6, 24, smooth=False)
    for i in range(8):
        with at(0, 0, 0.22 + i % 2 * 0.02, i * 45):
            emit([(0, -1.2, 0), (4.2 + i % 2 * 1.2, 0, 0), (0, 1.2, 0)], [(0, 1, 2)], ('white', 'yellow')[i % 2], 0.6)
    cyl(0, 0, 0.2, 1.5, 1.8, 'sand', 0.6, 8, 0.7, smooth=False)
    with at(0, 0, 4.7, 45, ry=23):
        ball(0, 0, 0, 2.1, 'glass', 0.62, n=18)
        for _ in range(9):
            ball(*(Vector((R.gauss(0, 1), R.gauss(-0.5, 1), R.gauss(0, 1))).normalized() * 1.3), 1.05, 'olive', 0.6, rough=0.15)
        for tilt in (0, 90):
            with at(rx=tilt):
                wheel(2.7, 'gold', 0, 0.13)
        rod((0, 0, -3), (0, 0, 3.7), 0.1, 'gold', 0.65)
    for x, y in around(4, 6.2, 0):
        lamp(x, y, 2.8)
    person(3.6, -4.6)


@deco(2, 2)
def maypole():
    flowers(0, 0, 1.3, 14)
    for k in range(12):
        cyl(0, 0, k * 0.7, 0.2, 0.7, ('white', 'sky')[k % 2], 0.6, 8)
    for x, y in around(12, 1.2):
        bush(x, y, 0.34, z=6.8, flower='blossom')
    for i, (x, y) in enumerate(around(8, 4.4)):
        col = ('crimson', 'yellow', 'teal', 'blossom')[i % 4]
        beam((0, 0, 8.2), (x * 0.92, y * 0.92, 1.3), 0.2, col, 0.6, 0.1)
        person(x, y, col=col)
    flag(0, 0, 8.3, 1.2, 'crimson', 1.4, 0.7)


@deco(2, 2)
def sock_tree():
    """Hung with single socks, in the hope of pairs."""
    ball(0, 0, 0, 4.8, 'white', 0.7, 0.06, 0.15, 16)
    pine(0, 0, 11.4)
    for i in range(34):
        z, a = 1.7 + i * 0.25, i * 2.4
        r = 3.2 * (1 - z / 12.4)
        x, y, col = r * math.cos(a), r * math.sin(a), ('crimson', 'yellow', 'white', 'navy')[i % 4]
        if i % 3:
            box(x, y, z - 0.5, 0.34, 0.34, 0.8, col, 0.6, 0.08, surf='cloth')
            box(x + 0.14, y + 0.14, z - 0.55, 0.56, 0.56, 0.3, col, 0.6, 0.1, surf='cloth')
        else:
            ball(x, y, z, 0.26, 'lit', 0.8, surf='glow')
    ball(0, 0, 12.4, 0.55, 'lit', 0.8, n=4, surf='glow', smooth=False)
    for (x, y), col in zip(around(7, 3.6), ('crimson', 'teal', 'yellow', 'navy') * 2):
        box(x, y, 0.1, 1, 1, 0.8, col, 0.55, surf='cloth')
        box(x, y, 0.1, 0.2, 1.06, 0.84, 'gold', 0.7, 0, surf='cloth')
    person(4.4, -3.6)
