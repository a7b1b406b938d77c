"""Pictures of the challenges. blender -b -P challenge_things.py -- [names ...] [--spp N] [--out DIR]"""
import sys, os

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import things
from kit import *
from things import thing, turned

things.THINGS.clear()


def shell(profile, col, tone=0.5, surf='matte', long=1.0, n=40):
    """Like `turned`, but in one smooth piece, and `long` times as long as wide."""
    for (a, z0), (b, z1) in zip(profile, profile[1:]):
        points = [
            (r * long * math.cos(2 * math.pi * i / n), r * math.sin(2 * math.pi * i / n), z)
            for r, z in ((a, z0), (b, z1))
            for i in range(n)
        ]
        emit(points, [(i, (i + 1) % n, n + (i + 1) % n, n + i) for i in range(n)], col, tone, surf, smooth=True)


def hoop(points, r, col, tone=0.6, surf='matte'):
    for p, q in zip(points, points[1:]):
        rod(p, q, r, col, tone, 10, surf=surf)
        ball(*q, r, col, tone, n=10, surf=surf)


def duck():
    ball(0, 0, 0.3, 0.62, 'gold', 0.95, 0.75, n=20)
    rod((-0.3, 0, 0.35), (-0.85, 0, 0.8), 0.32, 'gold', 0.95, 12, 0.05)
    ball(0.35, 0, 1.0, 0.4, 'gold', 0.95, n=20)
    rod((0.62, 0, 0.95), (0.98, 0, 0.92), 0.15, 'crimson', 0.8, 10, 0.08)
    for side in (-1, 1):
        ball(0.53, side * 0.31, 1.12, 0.06, 'navy', 0.1)


@thing('ui/mobile/challenge_group', el=26)
def bathtub():
    with at(rot=32):
        shell([(0.01, 0.5), (1.05, 0.5), (1.38, 0.8), (1.55, 1.4), (1.66, 2.2)], 'gold', 0.6, 'metal', 1.65)
        shell([(1.6, 2.2), (1.54, 1.8)], 'white', 0.7, long=1.65)
        shell([(1.58, 1.95), (0.01, 1.95)], 'glass', 0.75, 'glass', 1.65)
        hoop([(2.74 * math.cos(i * math.pi / 20), 1.66 * math.sin(i * math.pi / 20), 2.2) for i in range(41)], 0.16, 'white', 0.7)
        for x in (-1.55, 1.55):
            for y in (-0.85, 0.85):
                hoop([(x, y, 0.9), (x * 1.14, y * 1.2, 0.5), (x * 1.12, y * 1.16, 0.2)], 0.22, 'gold', 0.5, 'metal')
        rod((-0.7, 0, 1.9), (-0.7, 0, 5.5), 0.08, 'oak', 0.6)
        for i in range(5):
            z0, z1 = 2.75 + i * 0.5, 3.25 + i * 0.5
            w0, w1 = 2.1 * (1 - i / 5), 2.1 * (1 - (i + 1) / 5)
            emit([(-0.8, 0, z0), (-0.8 - w0, 0, z0), (-0.8 - w1, 0, z1), (-0.8, 0, z1)], [(3, 2, 1, 0)], ('white', 'crimson')[i % 2], 0.65)
        emit([(-0.7, 0, 5.5), (-0.7, 0, 5.0), (0.4, 0, 5.25)], [(0, 1, 2)], 'teal', 0.6)
        for x, y, r in ((-1.9, -0.4, 0.36), (-1.5, -0.8, 0.3), (-2.1, 0.2, 0.3), (-1.2, -0.3, 0.26), (1.9, 0.6, 0.3), (-0.9, -1.0, 0.2)):
            ball(x, y, 2.08, r, 'white', 0.9, n=14)
        with at(0.8, -0.1, 1.95, -18, 1.25):
            duck()


@thing('ui/mobile/challenge_podium', el=20)
def podium():
    with at(rot=45):
        for x, high, col, metal, size in ((-2.3, 1.6, 'teal', 'silver', 0.5), (0, 2.5, 'crimson', 'gold', 0.72), (2.3, 1.0, 'navy', 'copper', 0.5)):
            box(x, 0, 0, 2.26, 2.2, high, col, 0.6, 0.08)
            box(x, 0, high, 2.4, 2.36, 0.22, 'white', 0.7, 0.06)
            cyl_y(x, -1.2, high / 2, 0.34, 0.1, metal, 0.7, n=12, surf='metal')
            with at(x, 0, high + 0.22, -45, size):
                things.cup(metal)


@thing('ui/mobile/challenge_pause', el=22)
def tea():
    with at(-0.6, 0.6, 0, 45):
        ball(0, 0, 1.45, 1.7, 'teal', 0.6, 0.85, n=32)
        turned([(1.1, 0), (1.0, 0.3)], 'white', 0.6)
        shell([(0.95, 2.6), (0.9, 2.82), (0.5, 3.02), (0.01, 3.08)], 'white', 0.7)
        ball(0, 0, 3.25, 0.24, 'gold', 0.6, n=14, surf='metal')
        rod((1.3, 0, 1.1), (2.1, 0, 1.7), 0.45, 'teal', 0.6, 14, 0.3)
        ball(2.1, 0, 1.7, 0.3, 'teal', 0.6, n=14)
        rod((2.1, 0, 1.7), (2.55, 0, 2.6), 0.3, 'teal', 0.6, 14, 0.17)
        hoop([(-1.55 - 0.9 * math.sin(i * math.pi / 10), 0, 1.55 + 0.8 * math.cos(i * math.pi / 10)) for i in range(11)], 0.16, 'teal')
    with at(2.1, -0.9, 0, 45):
        shell([(0.6, 0), (1.25, 0.2), (0.01, 0.12)], 'white', 0.7)
        shell([(0.4, 0.12), (0.72, 0.5), (0.85, 1.2), (0.78, 1.2), (0.76, 1.0)], 'white', 0.7)
        shell([(0.78, 1.02), (0.01, 1.02)], 'copper', 0.4)
        hoop([(0.76 + 0.4 * math.sin(i * math.pi / 6), 0, 0.75 + 0.3 * math.cos(i * math.pi / 6)) for i in range(7)], 0.07, 'gold', surf='metal')


@thing('ui/mobile/rosette_red', el=8, water=True, col='crimson')
@thing('ui/mobile/rosette_blue', el=8, water=True, col='navy')
@thing('ui/mobile/rosette_green', el=8, water=True, col='leaf')
def rosette(col):
    with at(0, 0, 4, 45):
        for side in (-1, 1):
            tail = [(0.1, 0), (1.1, 0), (1.75, -3.3), (1.1, -2.85), (0.6, -3.5)]
            emit([(side * x, 0.3, z) for x, z in tail], [(0, 1, 2, 3, 4)[::-side]], col, 0.55)
        for radius, y, shade in ((2.0, 0.1, col), (1.45, -0.15, 'white')):
            pleats = [(radius * math.cos(i * math.pi / 20), y - 0.14 * (i % 2), radius * math.sin(i * math.pi / 20)) for i in range(40)]
            emit(pleats + [(0, y, 0)], [(i, (i + 1) % 40, 40) for i in range(40)], shade, 0.7)
        cyl_y(0, -0.4, 0, 0.95, 0.15, 'gold', 0.65, n=16, surf='metal')
        star = [((0.7, 0.3)[i % 2] * math.sin(i * math.pi / 5), -0.6, (0.7, 0.3)[i % 2] * math.cos(i * math.pi / 5)) for i in range(10)]
        emit(star + [(0, -0.7, 0)], [((i + 1) % 10, i, 10) for i in range(10)], col, 0.6)


if __name__ == '__main__':
    things.render()
