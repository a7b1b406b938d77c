"""More for the six quiet corners, one tile each, so that no two of them need look alike; the last four come with the seasons."""
from buildings import *
from decor import bench, brambles, deco, flower
from homes import cat, pot
from ruins import pond, rough_tower, stump
import ships


def flowers(x, y, r, n, z=0, colours=('crimson', 'yellow', 'blossom', 'white')):
    for i in range(n):
        far = r * math.sqrt((i + 0.5) / n)
        px, py = x + far * math.cos(i * 2.4), y + far * math.sin(i * 2.4)
        ball(px, py, z + 0.1, 0.26, 'leaf', 0.5, n=6)
        flower(px, py, z, R.choice(colours))


def duck(x, y, z, s=1.0, rot=0, col='yellow'):
    """Looks towards -y."""
    with at(x, y, z, rot, s):
        ball(0, 0, 0.3, 0.5, col, 0.62, 0.7)
        rod((0, 0.2, 0.35), (0, 0.72, 0.68), 0.3, col, 0.62, 6, 0.03)
        ball(0, -0.32, 0.85, 0.3, col, 0.68)
        rod((0, -0.52, 0.8), (0, -0.85, 0.78), 0.14, 'fire', 0.4, 5, 0.07)
        for side in (-1, 1):
            ball(side * 0.2, -0.5, 0.95, 0.055, 'black', 0.2, n=4)


def rowing_boat(col):
    ships.Hull(5.2, 2.3, 0.9, 0.6, 0.4, 0.1, 0.5, 0.3, 8).build(((0, 0.75, col, 3), (0.75, 1, 'white', 1)), 'dirt', ((0, 1, 0.2),), 'pale')


@deco(1, 1)
def park():
    """A tree in a ring of flowers, and a bench from which to look at both."""
    cyl(0, 0, 0, 3.1, 0.14, 'sand', 0.62, 16, smooth=False)
    cyl(0.3, 0.6, 0, 1.7, 0.5, 'stone', 0.62, 12, smooth=False)
    cyl(0.3, 0.6, 0.48, 1.5, 0.05, 'grass', 0.5, 12, smooth=False)
    tree(0.3, 0.6, 5, 'leaf', 1.7)
    for i in range(13):
        a = i * 0.5
        x, y = 0.3 + 1.3 * math.cos(a), 0.6 + 1.3 * math.sin(a)
        ball(x, y, 0.6, 0.28, 'leaf', 0.5, n=6)
        ball(x, y, 0.84, 0.24, ('crimson', 'yellow', 'white')[i % 3], 0.7, 0.7, n=6)
    with at(0, 0, 0.1):
        bench(-0.6, -1.9)
        lamp(2.3, -1.3, 2.6)
    for x, y, col in ((-2.6, -0.9, 'blossom'), (1.3, -2.6, 'yellow')):
        cyl(x, y, 0, 0.42, 0.55, 'coral', 0.55, 8, 0.55)
        bush(x, y, 0.52, z=0.5, flower=col)
    cat(-1.2, -2.9, 0.1)


@deco(1, 1)
def weeds_boat():
    with at(0, 0, 0.4, 60, ry=24):
        rowing_boat('stone')
    brambles(2.9, 6, 1.6)


@deco(1, 1)
def weeds_well():
    rough_tower(0, 0, 1.2, lambda a: 1.3 + 0.6 * math.cos(a - 2), 'stone', patch='rock')
    cyl(0, 0, 0, 1, 0.4, 'coal', 0.1, captone=0.1)
    beam((-1.3, 0, 0), (-0.9, 0.2, 2.9), 0.24, 'oak')
    beam((-1, 0.2, 2.7), (2, -0.6, 0.3), 0.22, 'oak')
    brambles(2.9, 5, 1.9)


@deco(1, 1)
def weeds_sign():
    with at(0.4, 0.6, 0, 20, ry=12):
        box(0, 0, 0, 0.24, 0.24, 3.2, 'oak', 0.5)
        for z, turn, col in ((2.6, 0, 'pale'), (1.9, 150, 'sky')):
            with at(0, 0, z, turn, ry=10):
                box(0.6, 0, 0, 1.8, 0.14, 0.5, col, 0.45)
    stump(-1.6, -1)
    rock(1.8, -1.4, 0.8)
    brambles(2.8, 5, 1.2)


@deco(1, 1)
def well():
    paving(5.4, 5.4, s=0.9)
    rough_tower(0, 0, 1.25, lambda a: 1.6, 'stone', patch='sand')
    cyl(0, 0, 0, 1, 0.9, 'glass', 0.5, surf='glass')
    for x in (-1.4, 1.4):
        box(x, 0, 0, 0.24, 0.24, 3.1, 'oak', 0.55)
    rod((-1.7, 0, 2.1), (1.7, 0, 2.1), 0.17, 'rope')
    gable(Block(0, 0, 3, 2.8, 2, 0), 1.1, 'red', over=0.3, sag=0.05, wall='plank', frame=False)
    barrel(2, -1.8, 0, 0.36, 0.6)
    pot(-2, -2)


@deco(1, 1)
def beehives():
    flowers(0, -0.6, 2.8, 44, colours=('violet', 'white', 'violet', 'yellow'))
    box(0, 1, 0.7, 5, 1.5, 0.18, 'plank', 0.55)
    for x in (-1.7, 0, 1.7):
        box(x, 1, 0, 0.3, 1.2, 0.7, 'oak')
        for k in range(5):
            ball(x, 1, 1.05 + k * 0.3, 0.78 * math.cos(k * 0.28), 'yellow', 0.4 + 0.1 * (k % 2), 0.36, n=12)
        cyl_y(x, 0.24, 1, 0.2, 0.1, 'coal', 0.2)


@deco(1, 1)
def dovecote():
    flowers(0, 0, 1.9, 20)
    box(0, 0, 0, 0.36, 0.36, 3, 'white', 0.55)
    box(0, 0, 2.8, 2.5, 2.5, 0.14, 'white', 0.6)
    h = walls(0, 0, 2.9, 1.7, 1.7, 1.4, 'sky', plinth=0)
    for face in (left(h), right(h)):
        with face:
            for u in (-0.42, 0.42):
                cyl_y(u, -0.03, 0.5, 0.26, 0.08, 'coal', 0.2)
    spire(0, 0, 4.25, 1.6, 1.2, 'coral', 4, flare=0.1)
    for x, y, z in ((1, -1, 2.95), (2.2, -1.6, 0), (-1, -2.4, 0)):
        gull(x, y, z, 0.6)


@deco(1, 1)
def old_anchor():
    cyl(0, 0, 0, 2.7, 0.2, 'sand', 0.55, 12, smooth=False)
    with at(0, 0, 0.2, 35, 1.15), paint(iron='navy'):
        anchor()
    posts = [(2.5 * math.cos(i * math.pi / 3), 2.5 * math.sin(i * math.pi / 3)) for i in range(7)]
    for (x, y), (u, v) in zip(posts, posts[1:]):
        cyl(x, y, 0, 0.2, 1, 'white', 0.6, 8)
        for end in ((x, y, 0.9), (u, v, 0.9)):
            rod(end, ((x + u) / 2, (y + v) / 2, 0.55), 0.08, 'rope')


@deco(1, 1)
def flower_boat():
    with at(0, 0, 0.3, 110, 1.1):
        rowing_boat('teal')
        for y in (-1.3, 0, 1.4):
            flowers(0, y, 0.75, 12, 0.8)
        rod((0, 0, 0.8), (0, 0, 3.6), 0.08, 'pale')
        pennants((0, 0, 3.6), (0, -3, 1.3), 5, 0.2)
        pennants((0, 0, 3.6), (0, 2.6, 1.1), 5, 0.2)
    cat(1, -2.4, 0)


@deco(1, 1)
def hedge_whale():
    cyl(0, 0, 0, 2.9, 0.3, 'sand', 0.6, 14, smooth=False)
    with at(0, 0, 0.3, 45):
        for x, z, r in ((-1.2, 1.3, 1.35), (0, 1.15, 1.15), (1, 1.1, 0.8), (1.7, 1.6, 0.55), (2, 2.3, 0.4), (1.6, 2.9, 0.42), (2.5, 2.8, 0.42)):
            tuft(x, 0, z, r, int(170 * r), 'leaf', 0.26)
        ball(-1.6, -1.25, 1.6, 0.2, 'white', 0.8)
        for x, z in ((0, 2.9), (0, 3.3), (-0.35, 3.7), (0.35, 3.7), (-0.7, 3.5), (0.7, 3.5)):
            ball(x - 1.2, 0, z, 0.24, 'white', 0.8, n=6)


@deco(1, 1)
def swing():
    tree(-1.6, -0.4, 5, 'leaf', 1.5, 5)
    beam((-1.6, -0.4, 2.6), (2, 0.8, 3.3), 0.26, 'oak', 0.55)
    for x, y in ((0.7, 0.4), (1.8, 0.75)):
        rod((x, y, 3.1), (x + 0.3, y - 0.9, 0.8), 0.05, 'rope', 0.7)
    beam((0.9, -0.55, 0.8), (2.2, -0.1, 0.8), 0.5, 'crimson', 0.55, 0.12)
    with at(1.5, -0.35, 0.55, s=0.75):
        person(0, 0, rot=20, col='yellow')
    flowers(-0.6, -2.2, 0.9, 7)


@deco(1, 1)
def duck_pond():
    pond(0, 0, 2.4)
    for i in range(14):
        rock(2.7 * math.cos(i * 0.45), 2.7 * math.sin(i * 0.45), R.uniform(0.3, 0.5), col='stone')
    for x, y in ((-1.6, 1.8), (-0.8, 2.3), (-2.2, 1)):
        grass(x, y, 16, 0.4, 'leaf', 2)
    duck(0.6, 0.4, 0.1, 1.2, 100, 'white')
    duck(-0.4, -0.6, 0.1, 0.65, 110)
    duck(-1.1, -1.2, 0.1, 0.65, 110)


@deco(1, 1)
def lambs():
    flowers(0, 0, 2.6, 14, colours=('yellow', 'white'))
    for a, b in (((-2.8, 2.8), (2.8, 2.8)), ((-2.8, -2.8), (-2.8, 2.8))):
        fence(*a, *b, col='white', style='rail')
    for x, y, s, rot, col in ((-0.6, 1, 1.4, 20, 'white'), (1.7, -0.4, 0.85, -70, 'white'), (-0.8, -1.7, 0.85, 60, 'tar')):
        with at(x, y, 0, rot, s):
            for u in (-0.25, 0.25):
                ball(u, 0, 0.8, 0.52, col, 0.7, 0.9, 0.2)
                for v in (-0.22, 0.22):
                    cyl(u * 1.4, v, 0, 0.08, 0.5, 'tar', 0.4, 5)
            ball(0.85, 0, 1.05, 0.27, 'skin' if col == 'tar' else 'tar', 0.55)


@deco(1, 1)
def lemonade_stand():
    box(0, -0.6, 0, 3.2, 1.2, 1.1, 'yellow', 0.55)
    box(0, -0.6, 1.1, 3.5, 1.5, 0.12, 'white', 0.6)
    for x in (-1.1, -0.6, -0.1):
        cyl(x, -0.9, 1.2, 0.16, 0.42, 'yellow', 0.8, 8)
    cyl(0.9, -0.7, 1.2, 0.4, 0.9, 'yellow', 0.75, 10, surf='glass')
    person(0, 0.6, rot=0, col='white')
    parasol(-0.6, 1.4, 'yellow', 2)
    cyl(2.4, 0.8, 0, 0.4, 0.7, 'coral', 0.5, 8, 0.55)
    tree(2.4, 0.8, 2.8, 'leaf', 0.9, 2, 0.4)
    for i in range(7):
        ball(2.4 + 0.85 * math.cos(i * 0.6 - 2.6), 0.8 + 0.85 * math.sin(i * 0.6 - 2.6), 2.1 + i % 3 * 0.35, 0.17, 'yellow', 0.7, n=6)
    person(-1.4, -2.2, rot=160)


def pumpkin(x, y, z, r):
    for i in range(7):
        ball(x + r * 0.4 * math.cos(i * 0.9), y + r * 0.4 * math.sin(i * 0.9), z + r * 0.66, r * 0.66, 'fire', 0.32)
    rod((x, y, z + r), (x + 0.1, y, z + r * 1.6), r * 0.12, 'leaf', 0.4)


@deco(1, 1)
def pumpkins():
    box(-1.2, 1, 0, 2.6, 1.5, 1, 'thatch', 0.65, 0.15)
    for x, y, z, r in ((1.3, -0.6, 0, 1.3), (-1, -1.2, 0, 0.7), (-1.6, 1, 1, 0.6), (0, -2.3, 0, 0.5), (-2.3, -0.6, 0, 0.5)):
        pumpkin(x, y, z, r)
    with at(0.6, 1.9, 0, 45):
        box(0, 0, 0, 0.16, 0.16, 3, 'oak')
        cyl(0, 0, 1.5, 0.5, 1.2, 'navy', 0.6, 8, 0.3)
        rod((-1.3, 0, 2.5), (1.3, 0, 2.5), 0.17, 'navy', 0.6)
        ball(0, 0, 3.05, 0.38, 'rope', 0.65)
        cyl(0, 0, 3.25, 0.7, 0.6, 'thatch', 0.6, 10, 0.05)


@deco(1, 1)
def snowman():
    ball(0, 0, 0, 2.7, 'white', 0.7, 0.12, 0.2, 14)
    with at(rot=40):
        for z, r in ((1, 1.25), (2.6, 0.92), (3.9, 0.68)):
            ball(0, 0, z, r, 'white', 0.75, n=14)
        cyl(0, 0, 3.2, 0.72, 0.3, 'crimson', 0.55)
        box(0.45, -0.85, 2.2, 0.36, 0.14, 1.2, 'crimson', 0.55)
        rod((0, -0.6, 3.9), (0.2, -1.4, 3.85), 0.14, 'fire', 0.4, 6, 0.02)
        for side in (-1, 1):
            ball(side * 0.25, -0.58, 4.15, 0.1, 'coal', 0.2, n=5)
            rod((side * 0.8, 0, 2.8), (side * 1.9, 0, 3.5), 0.07, 'oak')
        cyl(0, 0, 4.4, 0.55, 0.5, 'navy', 0.5, 12, 0.65)
        box(0, -0.5, 4.38, 0.9, 0.5, 0.08, 'black')
    with at(2, -1.4, 0.3, 20):
        box(0, 0, 0.25, 0.9, 1.7, 0.12, 'crimson', 0.55)
        for side in (-1, 1):
            box(side * 0.4, 0, 0, 0.1, 2, 0.25, 'oak')
