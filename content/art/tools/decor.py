"""Decorations of the town's corners and squares. They lie under all buildings, so they stay low at the front."""
from buildings import *
import ships

def deco(w, h): return b(w, h, folder='decoration')
def flower(x, y, z, col):
    rod((x, y, z), (x + R.uniform(-.06, .06), y, z + .4), .04, 'leaf', .5, 4); ball(x, y, z + .46, .17, col, .72, .7, n=6)
def bench(x, y, rot=0):
    with at(x, y, 0, rot): box(0, 0, .35, 2, .6, .12, 'plank', .6); box(0, .3, .6, 2, .1, .55, 'plank', .6); [box(s * .8, 0, 0, .12, .5, .4, 'iron') for s in (-1, 1)]

@deco(1, 1)
def weeds():
    cyl(-1, .8, 0, .85, .75, 'oak', .5, 10, .75, captone=.75); ball(-1.5, -.1, .2, .22, 'crimson', .7, .6, n=7); ball(-1.2, -.3, .16, .16, 'crimson', .7, .6, n=7)
    with at(1.2, .3, .35, 35, rx=58):                                                             # wheel that nobody came back for
        for i in range(12): a, c = i * math.pi / 6, (i + 1) * math.pi / 6; rod((1.1 * math.cos(a), 0, 1.1 * math.sin(a)), (1.1 * math.cos(c), 0, 1.1 * math.sin(c)), .11, 'oak', .6, 5)
        for i in range(6): a = i * math.pi / 3; rod((0, 0, 0), (1.1 * math.cos(a), 0, 1.1 * math.sin(a)), .06, 'oak', .6, 4)
    for i in range(26): grass(R.uniform(-2.9, 2.9), R.uniform(-2.9, 2.6), 9, .5, R.choice(('grass', 'olive', 'leaf')), R.uniform(.6, 1.2))
    for x, y, r in ((-2.3, 1.8, .9), (2.2, 2, 1), (.3, 2.5, 1.1), (2.3, -1.6, .6), (-2.2, -1.5, .6)): bush(x, y, r, R.choice(('leaf', 'olive')), flower=R.choice((None, 'white')))
    for i in range(5): x, y = R.uniform(-2, 2), R.uniform(-2.4, 0); rod((x, y, 0), (x, y, 1.2), .05, 'leaf', .5, 4); ball(x, y, 1.3, .2, 'blossom', .4, n=6)

@deco(1, 1)
def flower_bed():
    for i in range(16):
        a = i * math.pi / 8
        with at(2.75 * math.cos(a), 2.75 * math.sin(a), 0, math.degrees(a)): box(0, 0, 0, .42, 1.04, .5, 'sand', .6 + R.uniform(-.1, .1), .08)
    cyl(0, 0, 0, 2.6, .38, 'dirt', .3, 20, smooth=False, captone=.25)
    for k, (r, col) in enumerate(((2.25, 'crimson'), (1.75, 'yellow'), (1.25, 'blossom'))):
        n = int(r * 8)
        for i in range(n): a = i * 2 * math.pi / n + k; flower(r * math.cos(a), r * math.sin(a), .35, col); (i % 2) and ball(r * math.cos(a + .1), r * math.sin(a + .1), .42, .2, 'leaf', .55, n=6)
    cyl(0, 0, .3, .5, 1.1, 'stone', .6, 8, .34, smooth=False); cyl(0, 0, 1.4, .75, .16, 'sand', .66, 12, smooth=False); emit([(-.05, -.5, 1.56), (.05, .5, 1.56), (0, .4, 2.2)], [(0, 1, 2), (2, 1, 0)], 'gold', .7, 'metal')   # sundial
@deco(1, 1)
def blossom():
    tree(.5, -.4, 4.5, 'blossom', 1.5, 5); cyl(.5, -.4, 0, .95, .34, 'stone', .6, 10, smooth=False); cyl(.5, -.4, .32, .8, .05, 'grass', .5, 10, smooth=False)
    bench(-.9, -2.3, 0); bush(2.4, -1.6, .5, 'olive', flower='white'); [ball(R.uniform(-3, 3), R.uniform(-3, 2.6), .05, .1, 'blossom', .8, .4, n=5) for _ in range(46)]; person(1, -3, rot=200)

@deco(2, 2)
def fountain_grand():
    cyl(0, 0, 0, 6.4, .22, 'stone', .6, 28, smooth=False); cyl(0, 0, .2, 5.2, .9, 'sand', .56, 16, smooth=False); cyl(0, 0, 1.08, 4.75, .06, 'glass', .7, 28, surf='glass', captone=.75)
    cyl(0, 0, .9, 1.5, 1.7, 'rock', .6, 9, 1.1, smooth=False); cyl(0, 0, 2.5, 1.1, .45, 'sand', .6, 16, 2.7, smooth=False); cyl(0, 0, 2.92, 2.45, .05, 'glass', .8, 20, surf='glass', captone=.8)
    with at(0, 0, 3.5, 10, .46):                                                                  # a ship of copper sails on it
        ships.Hull(8.4, 3, 1.3, .6, .9, .8, .8, .6, 9).build(((0, 1, 'copper', 4),), deck='copper', decks=((0, 1, .4),), rail='gold'); [rod((0, y, 1), (0, y, 8), .22, 'gold', .6, 6) for y in (-1.8, 1.4)]
        for y, w in ((-1.8, 3.8), (1.4, 4.4)): [ships.sheet(((-w / 2, y - .3, t), (w / 2, y - .3, t)), ((-w / 2, y - .3, t - 2.4), (w / 2, y - .3, t - 2.4)), .9, 'sail', 4, 3) for t in (7.4, 4.6)]
    for i in range(10):
        a = i * math.pi / 5
        for k in range(7): t = k / 6; ball((2.5 + 1.4 * t) * math.cos(a), (2.5 + 1.4 * t) * math.sin(a), 3 + .5 * t - 2.3 * t * t, .11, 'white', .9, n=6)
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        with at(4.1 * math.cos(a), 4.1 * math.sin(a), 1.3, math.degrees(a) + 180, ry=-50): fish(1.7, 'copper', .6)
    for i in range(8): a = i * math.pi / 4; x, y = 6.9 * math.cos(a), 6.9 * math.sin(a); (lamp(x, y, 2.8) if i % 2 else (cyl(x, y, 0, .55, .7, 'stone', .6, 8, .7, smooth=False), bush(x, y, .6, z=.6, flower=('crimson', 'yellow')[i // 2 % 2])))
    person(-5.4, -5.6); person(5.9, -3.6); person(2, -7.2)

@deco(2, 2)
def column():
    """Mayor Nobody, high up, with four lions that look the other way."""
    paving(10.5, 10.5, s=1.5, col='sand', tone=.5); cyl(0, 0, 0, 4.6, .4, 'stone', .62, 8, smooth=False); cyl(0, 0, .4, 3.6, .4, 'sand', .62, 8, smooth=False); box(0, 0, .8, 3, 3, 1.6, 'sand', .6, .1); cyl(0, 0, 2.4, 1.05, .5, 'stone', .62, 14, smooth=False); cyl(0, 0, 2.9, .85, 6.4, 'white', .6, 14, .7, jit=.05); box(0, 0, 9.3, 2, 2, .5, 'sand', .64, .08)
    with at(0, 0, 9.8, 35, s=1.9): cyl(0, 0, 0, .34, 1, 'copper', .55, 8, .24, surf='metal'); ball(0, 0, 1.25, .22, 'copper', .6, surf='metal'); cyl(0, 0, 1.4, .36, .06, 'copper', .6, 8, surf='metal'); cyl(0, 0, 1.44, .2, .2, 'copper', .6, 8, surf='metal'); rod((.2, 0, .8), (.7, -.3, 1.3), .08, 'copper', surf='metal'); rod((-.2, 0, .8), (-.3, -.3, .4), .08, 'copper', surf='metal')
    for i in range(4):
        a = i * math.pi / 2 + math.pi / 4
        with at(3.4 * math.cos(a), 3.4 * math.sin(a), .8, math.degrees(a)): box(0, 0, 0, 1.6, .9, .5, 'stone', .6); ball(-.1, 0, .85, .45, 'gold', .55, .8, n=8, surf='metal'); ball(.5, 0, 1.15, .4, 'gold', .62, n=8, surf='metal')
    for i in range(4): a = i * math.pi / 2; bush(5.9 * math.cos(a), 5.9 * math.sin(a), .8, flower=('crimson', 'yellow')[i % 2])
    for x, y in ((-5, -5), (5, -5)): lamp(x, y)
    person(3.6, -5.6); person(4.4, -5); person(-5, -3.4)

@deco(2, 2)
def market_hall():
    """Open hall with stalls under a round roof."""
    paving(14, 14, s=1.5, col='stone', tone=.58); n = 8; P = lambda r, i: (r * math.cos((i + .5) * math.pi / 4), r * math.sin((i + .5) * math.pi / 4))
    prism([P(5, i) for i in range(n)], 0, .35, 'sand', .6)
    for i in range(n): x, y = P(4.5, i); cyl(x, y, .35, .3, .4, 'stone', .6, 8); cyl(x, y, .7, .2, 3, 'white', .6, 8); box(x, y, 3.6, .6, .6, .25, 'sand', .64)
    for i in range(n): a, c = P(4.6, i), P(4.6, i + 1); beam((*a, 3.95), (*c, 3.95), .3, 'white', .64, .4)
    for i, (x, y, c) in enumerate(((-2.2, -2.1, 'coral'), (2.1, -2.2, 'olive'), (2.2, 1.8, 'yellow'))):
        with at(x, y, .35, (0, 0, 90)[i]): box(0, 0, 0, 2.6, 1, .9, 'plank', .5, .04); [ball(-1.1 + (k % 7) * .36, -.2 + (k // 7) * .4, 1.05, .19, c, .6, n=6) for k in range(14)]
    spire(0, 0, 4.1, 5.4, 3.2, 'teal', 8, 'slate', .2); cyl(0, 0, 7, .8, 1, 'white', .6, 8, smooth=False); spire(0, 0, 7.9, 1.2, 1.5, 'teal', 8, 'slate', 0); flag(0, 0, 9.2, 2, 'crimson', 1.6, .9)
    [person(*p) for p in ((-.4, -4), (-5.4, -3.4), (4.4, -5.2), (.8, -5.9))]; [barrel(*p) for p in ((5.8, -3.4), (6.2, -2.4))]; sack(-3.6, -5.8); sack(-4.5, -5.6); crate(-6, .4, 0, 1, 12)
    pennants((-4.2, -1.7, 4), (-6.4, -6.4, 3.4), 6); rod((-6.4, -6.4, 0), (-6.4, -6.4, 3.5), .08, 'pale')
