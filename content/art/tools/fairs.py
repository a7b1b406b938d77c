"""
What stands about the town on feast days: blender -b -P fairs.py -- [--spp N] [--out DIR]
It lies under all buildings, so it keeps to the square and the quay. "pieces.py fairs" gives it to the theme of its feast.
"""
import sys, os, json

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import kit, stage, plan
from kit import *
from props import *
from buildings import cart
from corners import pumpkin

GLOW = ('crimson', 'yellow', 'fire', 'blossom', 'teal')


def lantern(x, y, z, col, r=0.75):
    ball(x, y, z - r, r, col, 0.72, 1.1, n=10, surf='gem')
    for end in (-r * 1.95, r * 0.02):
        cyl(x, y, z + end, r * 0.45, 0.16, 'gold', 0.6, 8)


def string_of_lanterns(length):
    """From pole to pole along y."""
    for end in (-1, 1):
        rod((0, end * length / 2, 0), (0, end * length / 2, 6.2), 0.15, 'navy', 0.6, 8)
        ball(0, end * length / 2, 6.3, 0.3, 'gold', 0.6)
    n = round(length / 2.4)
    spot = [(i / n - 0.5) * length for i in range(n + 1)]
    drop = [6 - 1.6 * (1 - (2 * y / length) ** 2) for y in spot]
    for i in range(n):
        rod((0, spot[i], drop[i]), (0, spot[i + 1], drop[i + 1]), 0.06, 'rope', 0.6, 4)
        if i:
            lantern(0, spot[i], drop[i], GLOW[i % 5])


def quay_lanterns():
    string_of_lanterns(24)


def street_lanterns():
    with at(rot=90):
        string_of_lanterns(16)


def lantern_tree():
    """A mast like those of the ships, with a crown of light."""
    cyl(0, 0, 0, 1, 0.6, 'stone', 0.6, 8)
    rod((0, 0, 0), (0, 0, 9), 0.2, 'navy', 0.6, 8)
    for ring, (z, r) in enumerate(((8.4, 1.2), (6.6, 2.3), (4.6, 3.3))):
        count = 4 + ring * 2
        rim = [(r * math.cos(math.tau * i / count + ring), r * math.sin(math.tau * i / count + ring)) for i in range(count + 1)]
        for i, (x, y) in enumerate(rim[:-1]):
            rod((0, 0, z + 0.4), (x, y, z), 0.08, 'gold', 0.6, 5)
            rod((x, y, z), (*rim[i + 1], z), 0.06, 'gold', 0.6, 5)
            lantern(x, y, z, GLOW[(i + ring) % 5])
    for x, y in ((2.4, -3), (-3.4, -1.4), (0.4, -4)):
        person(x, y)
        lantern(x + 0.6, y - 0.3, 1.8, 'yellow', 0.3)


def hay_wagon():
    with at(s=1.7):
        cart('thatch')
        ball(0, 0, 1.5, 1.05, 'thatch', 0.62, 0.7, 0.2, 10)
    for x, y in ((-2.6, -1.4), (2.6, -1.2), (1.6, -2.2)):
        pumpkin(x, y, 0, 0.7)
    person(3, 0.4)


def harvest_heap():
    """As much as the scales could not take."""
    for ring, (n, r, z) in enumerate(((9, 2.6, 0), (6, 1.5, 0.9), (1, 0, 1.9))):
        for i in range(n):
            a = math.tau * i / n + ring
            with at(z=z):
                pumpkin(r * math.cos(a), r * math.sin(a), 0, 0.95)
    for x, y, col in ((-3.4, -2, 'crimson'), (3.3, -2.2, 'yellow'), (0.6, -4, 'olive')):
        cyl(x, y, 0, 0.7, 0.7, 'pale', 0.5, 10, 0.9)
        for i in range(7):
            ball(x + 0.5 * math.cos(i), y + 0.5 * math.sin(i), 0.8, 0.3, col, 0.6, n=6)


def long_table():
    """Everybody eats at one table, along y."""
    box(0, 0, 0.9, 1.7, 13, 0.16, 'white', 0.66)
    for y in range(-6, 7, 3):
        box(0, y, 0, 1.2, 0.3, 0.9, 'oak', 0.5)
    for i in range(9):
        y = i * 1.45 - 5.8
        ball(R.uniform(-0.4, 0.4), y, 1.25, 0.3, ('copper', 'crimson', 'olive', 'yellow')[i % 4], 0.62, 0.8, n=7)
        for side in (-1, 1):
            if R.random() < 0.8:
                person(side * 1.5, y, 0, side * 90)


def corn_gate():
    """Sheaves for posts; whoever carries a full cart goes through, along x."""
    for x in (-3.2, 3.2):
        for a in range(8):
            beam((x + 0.9 * math.cos(a * 0.8), 0.9 * math.sin(a * 0.8), 0), (x + 0.25 * math.cos(a * 0.8), 0.25 * math.sin(a * 0.8), 5.6), 0.4, 'thatch', 0.6)
        ball(x, 0, 5.9, 0.95, 'yellow', 0.62, 0.8, 0.2)
        pumpkin(x, -1.5, 0, 0.9)
    box(0, 0, 5.2, 6.6, 0.6, 0.8, 'oak', 0.55)
    for i in range(9):
        ball(i * 0.75 - 3, -0.3, 5, 0.5, ('fire', 'crimson', 'yellow', 'olive')[i % 4], 0.62, n=7)


# Theme, then what stands where: tile column and row of its middle.
FAIRS = {
    'Lanterns': {
        quay_lanterns: [(45.75, 31.5 + 3 * i) for i in range(7)],
        street_lanterns: [(40.1, 39.6), (43.2, 34.6), (43.1, 41.6)],
        lantern_tree: [(38.1, 40.1), (35.3, 41.9), (39.8, 40.7)],
    },
    'Harvest': {
        hay_wagon: [(35.2, 41.9), (37, 39.9), (45, 45.5), (45.4, 49.4)],
        harvest_heap: [(40.3, 40.6), (45.1, 33.4), (45.1, 44.25)],
        long_table: [(38.4, 40.3), (45.2, 36.9), (45.2, 42.85)],
        corn_gate: [(42.8, 34.6), (42, 41.7)],
    },
}


def render(thing, out, spp):
    """Writes the picture; answers where its middle lies in it."""
    kit.clear(sum(map(ord, thing.__name__)))
    thing()
    side, middle = 420, 250
    stage.reset()
    objects = stage.place(0.04)
    stage.camera(side, side, side // 2, middle)
    image, x, y = stage.with_shadow(objects, spp, side // 2, middle)
    image.save(f'{out}/{thing.__name__}.png')
    return x, y


if __name__ == '__main__':
    _, options = stage.arguments('spp', 'out')
    for theme, things in FAIRS.items():
        out = f"{options.get('out', 'fairs')}/{theme}"
        os.makedirs(out, exist_ok=True)
        pieces = []
        for thing, places in things.items():
            x, y = render(thing, out, int(options.get('spp', 96)))
            for at_ in places:
                px, py = plan.px(*at_)
                pieces.append((py, [thing.__name__, round(px) - x, round(py) - y, 1, 1]))
            print('FAIR', theme, thing.__name__, flush=True)
        pieces.sort(key=lambda piece: piece[0])  # what is nearer lies on top
        json.dump(','.join(str(value) for _, piece in pieces for value in piece), open(f'{out}/pieces.json', 'w'))
