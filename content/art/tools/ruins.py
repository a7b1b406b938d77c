"""What thirty years of lunch left of the town. Every ruin shows what it was, and so what it will be again."""
from buildings import *
from homes import keel_up, mill_sails, pot
from sites import broken, ivy, old_walls, rough_wall
from works import gear, nets, slabs
import ships


def wild(w, d, col='grass'):
    """The yard of w x d tiles: long grass, and bushes along the two front edges."""
    ex, ey = w * T / 2 - 1.8, d * T / 2 - 1.8
    yard(w * T - 2, d * T - 2, col, tone=0.43)
    for _ in range(7 * w * d):
        grass(R.uniform(-ex, ex), R.uniform(-ey, ey), 9, h=0.7)
    for i in range(2 + w + d):
        x, y = (R.uniform(-ex, ex), -ey + R.random()) if i % 2 else (ex - R.random(), R.uniform(-ey, ey))
        bush(x, y, R.uniform(0.45, 0.9), R.choice(('leaf', 'olive')), flower=R.choice((None, None, 'white', 'yellow')))


def rubble(x, y, r, n, col='rock'):
    for _ in range(n):
        with at(x + R.gauss(0, r / 2), y + R.gauss(0, r / 2), 0, R.uniform(0, 90), rx=R.uniform(-20, 20)):
            box(0, 0, 0, R.uniform(0.5, 1), 0.55, 0.42, col, R.uniform(0.35, 0.65), 0.07)


def strewn(x, y, r, n, col='plank'):
    """Boards, lying as they fell."""
    for _ in range(n):
        with at(x + R.uniform(-r, r), y + R.uniform(-r, r), 0.2, R.uniform(0, 180), ry=R.uniform(-10, 10)):
            box(0, 0, 0, R.uniform(1.6, 3), 0.42, 0.12, col, R.uniform(0.25, 0.55), 0.02)


def rough_tower(x, y, r, top, col, taper=0.0, holes=(), patch='stone'):
    """A round wall of single stones: top(angle) is its height, holes are (angle, sill, height); the viewer stands at -45."""
    n = round(r * 6)
    for row in range(30):
        z = row * 0.62
        ring = r - taper * z
        for i in range(n):
            a = (i + row % 2 / 2) * 360 / n
            hole = any(abs((a - at_ + 180) % 360 - 180) < 270 / n and sill <= z < sill + high for at_, sill, high in holes)
            if hole or z + R.uniform(0.2, 0.6) > top(math.radians(a)):
                continue
            with at(x, y, z, a):
                box(ring, 0, 0, 0.6, math.tau * ring / n, 0.59, patch if R.random() < 0.2 else col, R.uniform(0.38, 0.62), 0.05)


def arch(u, w, high, col, share=1.0):
    """Two piers and as much of the arch between them as still holds, along x."""
    for side in (-1, 1):
        for k in range(round(high / 0.6)):
            box(u + side * w / 2, 0, k * 0.6, 0.8, 0.9 + side * 0.02, 0.57, col, R.uniform(0.4, 0.65), 0.06)
    for i in range(round(9 * share)):
        with at(u, 0, high, ry=-80 + i * 20):
            box(0, 0, w / 2 - 0.4, w * 0.2, 0.86, 0.8, col, R.uniform(0.42, 0.68), 0.06)


def truss(x, y, d, high, rise, col='oak'):
    """One frame of a hall, across y."""
    for side in (-1, 1):
        box(x, y + side * d / 2, 0, 0.45, 0.45, high, col, 0.55)
        beam((x, y + side * (d / 2 + 0.4), high - 0.2), (x, y, high + rise), 0.36, col, 0.62)
        beam((x, y + side * d / 2, high * 0.6), (x, y + side * d * 0.3, high), 0.26, col, 0.5)
    beam((x, y - d / 2, high), (x, y + d / 2, high), 0.34, col, 0.55)
    beam((x, y, high), (x, y, high + rise), 0.28, col, 0.55)


def wheel(r, col='oak', spokes=8, thick=0.12):
    """Stands across y, round the origin."""
    rim = [(r * math.cos(i * math.pi / 8), 0, r * math.sin(i * math.pi / 8)) for i in range(17)]
    for a, b in zip(rim, rim[1:]):
        rod(a, b, thick, col, 0.55)
    for i in range(spokes):
        rod((0, 0, 0), rim[i * 16 // spokes], thick * 0.7, col, 0.55)


def stump(x, y, r=0.55):
    cyl(x, y, 0, r * 1.15, 0.7, 'oak', 0.55, 9, r, cap=False)
    cyl(x, y, 0.68, r, 0.04, 'pale', 0.5, 9)


def pond(x, y, r):
    ball(x, y, 0, r + 0.5, 'dirt', 0.2, 0.02, 0.2, 18)
    cyl(x, y, 0.1, r, 0.04, 'teal', 0.55, 20, surf='glass')
    for _ in range(round(r * 3)):
        cyl(x + R.uniform(-0.6, 0.6) * r, y + R.uniform(-0.6, 0.6) * r, 0.15, 0.35, 0.03, 'olive', 0.6, 7)


@building(2, 2)
def ruin_timbered():
    old_walls(2, 2, 10, 7.4, 4.4, -0.5, 1.4, seed=5, stands=0.42)


@building(2, 2)
def ruin_villa():
    """Two fine walls, and a tree in the drawing room."""
    wild(2, 2)
    windows = [(u, z, 1.1, 1.6) for u in (-3, 0, 3) for z in (1.2, 4.3)]
    with at(-0.4, -2.4):
        rough_wall(9.4, lambda u: 7 - max(0, u) ** 1.15, [*windows[:2], (0, 0, 1.5, 2.6), *windows[3:5]], 'brick', 'ochre')
        box(-2.4, 0, 3.3, 4.8, 0.9, 0.25, 'white', 0.5)
        box(-2.9, 0, 6.8, 4, 1, 0.35, 'white', 0.5)
        with at(-4, -0.5, 4.2, ry=18):
            box(0, 0, 0, 0.6, 0.12, 1.6, 'navy', 0.55)
        ivy(2, -0.3, 3.6, 3)
    with at(-4.8, 1.2, 0, 90):
        rough_wall(7.2, lambda u: 6.8 - max(0, u) * 0.8, [(-1, 4.3, 1.1, 1.6)], 'brick', 'ochre')
    with at(4, 1.2, 0, 90):
        broken(7, (1.2, 0.7, 1.6, 2.4), col='brick')
    tree(0.6, 2, 8, 'leaf', 2.8, 6)
    rubble(4, -4, 2, 14, 'brick')
    cypress(-5.8, -5, 3.6)


@building(2, 2)
def ruin_gabled():
    """Only the gable stands, and only because it is propped."""
    wild(2, 2)
    with at(-1, 2.4):
        holes = [(-1.7, 0, 1.3, 2.4), (1.5, 1.2, 1.2, 1.6), (-1.6, 4, 1.1, 1.5), (1.6, 4, 1.1, 1.5), (0, 6.8, 1, 1.2)]
        rough_wall(7.4, lambda u: 10.4 - 1.24 * int(abs(u) + 0.4), holes, 'brick')
        for step in range(4):
            for side in (-1, 1):
                box(side * step * 1.02, 0, 9.95 - 1.24 * step, 1.1, 0.8, 0.2, 'white', 0.55)
        for u in (-3.1, 3.1):
            beam((u, -0.3, 5.4), (u, -4.6, 0), 0.32, 'pale', 0.45)
        ivy(2.8, -0.3, 4, 3.4)
        gull(0, 0, 10.15, 0.8)
    with at(2.6, 4.2, 0, 90):
        rough_wall(3.4, lambda u: 2.6 - u, (), 'brick')
    rubble(0, -2.4, 3, 26, 'brick')
    strewn(3.6, -3, 1.4, 4)
    tree(-5, 5, 4.6, 'olive')


@building(2, 2)
def ruin_skipper():
    """A wooden house that sank on its knees; its roof has become a meadow."""
    wild(2, 2)
    with at(-0.4, 1.2, -0.3, rx=6, ry=7), paint(oak='white'):
        h = walls(0, 0, 0, 8.6, 6.2, 3.2, 'red', plinth=0, tone=0.3)
        cladding(h, 'red', 0.8)
        for face, us in ((left(h), (-2.6, 0.2, 2.6)), (right(h), (0,))):
            with face:
                for u in us:
                    box(u, -0.12, 1, 1.2, 0.14, 1.3, 'coal', 0.2, 0)
                    beam((u - 0.8, -0.25, 1), (u + 0.8, -0.25, 2.2), 0.1, 'pale', 0.5, 0.3)
        gable(h, 2.9, 'grass', 'thatch', sag=0.8, wall='red', posts=False)
        for x, y, z in ((-2.4, -1.4, 4), (2.6, -2.2, 3.6), (0, -0.6, 4.9)):
            bush(x, y, 0.7, 'leaf', z, 'yellow')
        pine(-3, 0.4, 3.4, z=5.2)
    strewn(2, -4.4, 1.6, 6, 'red')
    fence(-6, -6, -3.4, -6)


@building(2, 2)
def ruin_turret():
    """The storks kept it warm."""
    wild(2, 2)
    rough_tower(0.4, 1, 3.1, lambda a: 5.6 + 3.4 * math.cos(a - 3), 'stone', holes=[(-80, 0, 2.4), (-130, 4, 1.3), (0, 1.3, 1)], patch='rock')
    ball(-2.6, 1.3, 9, 1.2, 'thatch', 0.3, 0.4, 0.3, 10)
    rod((-2.6, 1.3, 9.2), (-2.6, 1.3, 10.2), 0.06, 'crimson')
    ball(-2.6, 1.3, 10.4, 0.45, 'white', 0.7, 0.7)
    ball(-2.9, 1, 10.35, 0.3, 'black', 0.5, 0.7)
    rod((-2.4, 1.5, 10.5), (-2.2, 1.7, 11.4), 0.12, 'white', 0.7)
    rod((-2.2, 1.7, 11.4), (-1.7, 2.2, 11.1), 0.1, 'crimson', 0.6, 5, 0.02)
    with at(4.2, -3.4, 0.5, 20, ry=28):
        spire(0, 0, 0, 2.1, 3.2, 'coral', 10, 'slate', 0.2)
    with at(0.4, 1, 0, -25):
        ivy(0, -3.4, 5, 4.4, 2)
    rubble(-3, -3.6, 2, 14, 'stone')


@building(2, 2)
def ruin_terraced():
    """White arches, stairs to nowhere, and the vine that has had the house to itself."""
    wild(2, 2, 'sand')
    with at(-0.6, -2.2):
        arch(-2.4, 3.2, 1.9, 'white')
        arch(0.8, 3.2, 1.9, 'white', 0.55)
    with at(-0.6, 4.6):
        rough_wall(9, lambda u: 4.2 - 0.35 * u, [(-2, 1.2, 1, 1.2), (1.6, 0, 1.3, 2.2)], 'sand', 'white')
    with at(-4.8, 1.4, 0, 90):
        rough_wall(6, lambda u: 3.6 + 0.5 * u, (), 'sand', 'white')
    for i in range(9):
        box(4.6, -1.6 + i * 0.62, 0, 1.4, 0.62, 0.4 * (i + 1), 'white', 0.5)
    with at(0.4, 1.2, 0.1, 30, rx=24):
        ball(0, 0, 0, 1.9, 'navy', 0.66, n=14)
    for x, z in ((-4.4, 2.6), (-3.6, 3.7), (-2.4, 4), (-4.6, 1.4)):
        tuft(x, -2.4, z, 0.75, 44, 'blossom' if z > 2 else 'leaf', 0.34)
    pot(2.6, -4.4)
    rubble(0, -4, 1.6, 9, 'white')


@building(2, 2)
def ruin_keel():
    """The roof came down in one piece, as ships do."""
    wild(2, 2, 'sand')
    with at(-3.4, 1, 0, 90):
        rough_wall(5.6, lambda u: 3.2, [(0, 0, 1.3, 2.2)], 'rock', 'white')
    with at(-0.6, -2.6):
        broken(7, (1.9, 1.2, 0.5, 0.7), col='rock')
    with at(0.4, 1.2, 1.7, ry=17, rx=-8), paint(white='stone'):
        keel_up(11, 6.4, 2.6, 'sky')
        for x, y, z in ((-2, -2.7, 1.4), (2, -1.6, 2.7), (-3.6, 0, 3.2)):
            bush(x, y, 0.7, 'olive', z)
    with at(-4, -5, -0.9, 20, 0.8, ry=24):
        anchor()
    strewn(3, -4.4, 1.4, 5, 'sky')


@building(2, 2)
def ruin_miller():
    """Half a mill, with its sails at its feet."""
    wild(2, 2)
    rough_tower(-1.4, 2.4, 3, lambda a: 6.4 + 1.3 * math.cos(a - 2.4) + 0.5 * math.sin(5 * a), 'white', 0.12, [(-100, 0, 2.2), (-30, 3.2, 1.2)], 'brick')
    tree(-1.4, 2.4, 4.4, 'olive', z=4.6)
    with at(2.2, -1.4, 2.9, 55, rx=-38):
        mill_sails(4.6, cloth=False)
    with at(-4.2, -3.8, 0.9, 10, rx=-30):
        cyl_y(0, 0, 0, 1.15, 0.45, 'stone', 0.55)
        cyl_y(0, -0.22, 0, 0.28, 0.1, 'coal', 0.3)
    rubble(-1, -3, 1.4, 7, 'white')


@building(2, 2)
def ruin_tavern():
    """Nothing but beams, and the sign still says that it is open."""
    wild(2, 2)
    paving(9, 7, -0.4, 1.4, 1.3, 'plank', 0.25, tone=0.35)
    for x in (-4.8, -1.8):
        truss(x, 1.4, 7, 5, 3.8)
    with at(-0.4, 4.9):
        rough_wall(9, lambda u: 3.4 - 0.4 * u, [(1, 1.2, 1.4, 1.3)], 'rock', 'cream')
    with at(-0.4, -2.1):
        timber(8.8, 2.8, 4)
        sign(4.4, 3.9)
        box(4.4, 0, 0, 0.34, 0.34, 4.2, 'oak', 0.5)
        rough_wall(8.8, lambda u: 0.8 if abs(u) > 1 else 0, (), 'rock')
    slope((-5.2, -2.5, 4.9), (-2.9, -2.5, 4.9), (-5.2, 1.4, 9.1), (-1.6, 1.4, 9.1), 'coral')
    beam((-5, 1.4, 8.8), (-1.6, 1.4, 8.8), 0.34, 'oak', 0.55)
    beam((-1.8, 1.4, 8.6), (3.6, 3, 0.3), 0.34, 'oak', 0.5)
    ivy(-4.6, -2.3, 4.6, 4, 1.2)
    cyl(-2.6, -4.8, 0, 0.18, 0.8, 'oak')
    cyl(-2.6, -4.8, 0.8, 0.9, 0.12, 'plank', 0.5, 12)
    barrel(1, 1.4, r=0.9, h=2, lie=20)
    barrel(5.4, -0.4)
    barrel(2.4, -4.4, lie=60)


@building(2, 2)
def ruin_pier():
    """A hut on tired legs, a boat with a bush in it."""
    wild(2, 2, 'sand')
    for i in range(12):
        if i not in (4, 8, 9):
            with at(-5.6 + i * 0.98, -1.2, 0.5 - 0.04 * i, R.uniform(-5, 5), rx=R.uniform(-4, 4)):
                box(0, 0, 0, 0.86, R.uniform(3, 4.2), 0.2, 'pale', R.uniform(0.25, 0.5), 0.02)
    for x in (-6, -2, 2, 5.4):
        rod((x, -3.2, 0), (x + R.uniform(-0.3, 0.3), -3.3, 1.5), 0.24, 'oak', 0.5)
    with at(-2.2, 3, 0.2, rx=-4, ry=-9):
        h = walls(0, 0, 0, 5.6, 4.6, 3, 'sky', plinth=0, tone=0.25)
        cladding(h, 'sky', 0.8)
        with left(h):
            box(0.6, -0.1, 0, 1.3, 0.14, 2.2, 'coal', 0.2, 0)
        gable(h, 2.4, 'shingle', 'plank', 'y', sag=0.5, wall='sky', posts=False)
    nets(4, 3.4, 4, 40)
    with at(2, -4.8, 0.35, 70, ry=16):
        ships.Hull(5.4, 2.3, 0.9, 0.6, 0.4, 0.1, 0.5, 0.3, 8).build(((0, 0.6, 'red', 2), (0.6, 1, 'stone', 2)), rail='pale')
        bush(0, 0.4, 0.8, z=0.5, flower='white')
    gull(-6, -3.3, 1.5, 0.7)


@building(2, 2)
def ruin_bakery():
    """The oven outlived everything."""
    wild(2, 2)
    paving(10, 8, 0, 0.6, 1.3, 'stone', 0.22, tone=0.45)
    box(0, 2, 0, 5.4, 5.2, 1.3, 'stone', 0.45, 0.1)
    rough_tower(0, 2, 2.2, lambda a: 2.6, 'brick', patch='brick')
    ball(0, 2, 2.4, 2.45, 'brick', 0.5, 0.85, 0.04, 14, smooth=False)
    with at(0, 2, 0, 20):
        cyl_y(0, -2.3, 1.3, 1.4, 0.8, 'sand', 0.55, True)
        cyl_y(0, -2.7, 1.3, 1, 0.1, 'coal', 0.2, True)
    with at(-1, 3.6, 3, ry=-5):
        chimney(0, 0, 0, 5, s=1.3)
    with at(-5, 1, 0, 90):
        rough_wall(8, lambda u: 2.4 + 0.4 * u, [(0, 0.9, 2.6, 1.2)], 'rock', 'cream')
    with at(-1, -3.6):
        broken(8, (1.2, 0.6, 0.3, 0.8), col='stone')
    with at(3.6, -2.2, -1, 20, ry=12):
        awning(3.4, 1.6, 2.4, 'teal', 'stone', 1)
    bush(1.4, 2.4, 0.8, 'olive', 3.8, 'white')
    sack(4.6, 2)


@building(3, 2)
def ruin_store():
    """A row of brick arches, and goods that nobody fetched."""
    wild(3, 2)
    paving(17, 7, -0.6, 1.4, 1.4, 'stone', 0.25, tone=0.42)
    with at(-0.6, 5):
        rough_wall(18, lambda u: 5 - 0.2 * u + 0.7 * math.sin(u), [(u, 2.4, 1.1, 1.3) for u in (-6, -2, 2)], 'brick')
    with at(-0.6, -2.4):
        for i, share in enumerate((1, 1, 1, 0.35)):
            arch(-6.6 + i * 4.2, 4.2, 2.4, 'brick', share)
        ivy(-8.6, -0.4, 3.6, 3, 1.2)
        bush(-2.4, 0, 0.6, 'olive', 4.8)
    for x, y, z in ((5.6, 1, 0), (7, 1.4, 0), (6.2, 1.2, 1.3), (-3, -4.6, 0)):
        crate(x, y, z, 1.3, R.uniform(-20, 20))
    barrel(8.4, -3.6, lie=30)
    rubble(6.4, -4, 1.6, 10, 'brick')


@building(3, 2)
def ruin_wharf():
    """Three wooden gables: one stands, one leans on it, one lies down."""
    wild(3, 2)
    with paint(oak='stone'):
        for x, lean, col, roof, high in ((-6.8, 0, 'ochre', 'coral', 5), (-0.6, -11, 'red', 'slate', 3.8)):
            with at(x, 1.4, -0.4, ry=lean):
                h = walls(0, 0, 0, 5.4, 7.6, high, col, plinth=0, tone=0.25)
                cladding(h, col, 0.8)
                with left(h):
                    gate(0, 0.3, 2, 2.3, frame='stone', open_=True)
                    ivy(-2, -0.1, high, 3.4, 1.2)
                gable(h, 3.2, roof, 'tile', 'y', 0.2, 0.7, col, posts=False, end=lambda: box(0, -0.1, 0.6, 0.9, 0.1, 1.1, 'coal', 0.2, 0))
    with at(6.2, 1.4, 0.3, 8, rx=9):
        for y in (-3, -1, 1, 3):
            for side in (-1, 1):
                beam((side * 3, y, 0), (0, y, 2.8), 0.28, 'oak', 0.55)
        beam((0, -3.6, 2.8), (0, 3.6, 2.8), 0.3, 'oak', 0.6)
        slope((3.1, 0.4, 0.1), (3.1, 3.4, 0.1), (0, 1.6, 3), (0, 3.4, 3), 'red')
    strewn(5, -4.2, 1.8, 9, 'white')
    barrel(-3.6, -4.6)


@building(3, 2)
def ruin_granary():
    """The barn's frames stand in the corn that it spilled."""
    wild(3, 2)
    rough_tower(-7.4, 2.4, 2.5, lambda a: 6.4 + 1.8 * math.cos(a - 2.6), 'cream', holes=[(-70, 0, 2)], patch='brick')
    for x, lean in ((-3, 0), (0.6, 3), (4.2, 16)):
        with at(x, 1, 0, ry=lean):
            truss(0, 0, 7.6, 3.4, 3.2, 'plank')
    slope((-3.4, -3.3, 3.3), (-0.6, -3.3, 3.3), (-3.4, 1, 6.9), (1.2, 1, 6.9), 'shingle', 'shingle', 0.3)
    for _ in range(90):
        grass(R.uniform(-3, 8.6), R.uniform(-4, 4), 10, 0.6, 'yellow', 1.4)
    with at(7.4, -4, -0.2, 30, rx=14):
        cart('thatch')


@building(3, 3)
def ruin_sawmill():
    """The shed fell on the bench; the saw stopped in the middle of a log."""
    wild(3, 3)
    with at(-4.4, 5):
        for x in (-4, 0.4):
            truss(x, 0, 7.4, 4, 3.2)
        for i in range(11):
            box(-4.3, -3.4 + i * 0.68, 0, 0.14, 0.62, R.uniform(2.6, 4.2), 'plank', R.uniform(0.3, 0.5), 0.02)
        slope((-4.6, -4.2, 3.9), (0.8, -4.2, 3.9), (-4.6, 0, 7.4), (0.8, 0, 7.4), 'shingle', 'shingle', 0.4)
        slope((6.6, -3.6, 0.2), (6.2, 3.4, 0.2), (0.8, -3, 4), (0.8, 3.4, 4.4), 'shingle', 'shingle', 0.5)
        ivy(-4, -3.9, 3.8, 3.4, 1.2)
    box(3.6, -2.6, 0, 10, 1.8, 1, 'oak', 0.55)
    with at(4.6, -2.7, 1.4):
        cyl_y(0, 0, 0, 2.2, 0.14, 'stone', 0.7, surf='metal')
        cyl_y(0, -0.1, 0, 0.8, 0.14, 'copper', 0.4)
        for i in range(20):
            with at(ry=i * 18):
                emit([(-0.35, 0, 2.1), (0.35, 0, 2.1), (0.35, 0, 2.75)], [(0, 1, 2)], 'copper', 0.55)
    rod((-1.6, -2.7, 1.7), (3, -2.7, 1.7), 0.7, 'oak', 0.65, 10)
    logs(-5.4, -6.6, 6, 2, 0.55)
    for x in (-7, -4.6):
        bush(x, -6.6, 0.6, 'olive', 1.4, 'crimson')
    strewn(3, -7, 2, 7, 'pale')
    stump(8.4, 3)
    pine(8.6, 7.6, 7.4)
    pine(5.6, 9, 5.6)


@building(3, 3)
def ruin_quarry():
    """The hill has grown over again; the crane lies where it was put down."""
    wild(3, 3)
    cliff()
    for x, y, z in ((-5, 3.6, 3.4), (3, 6, 5.6), (7, 3.4, 3), (-1, 8.4, 7.6)):
        ivy(x, y - 0.4, z, z * 0.8, 2.4)
    tree(-7, 5, 4.4, 'olive', z=3)
    pond(1, -2.4, 2.8)
    with at(6.6, -2, 0, -70, ry=30):
        crane(0, 0, 5, 3.4, load=None)
    with at(-6.4, -4):
        rough_wall(5, lambda u: 2.6 - abs(u + 1) * 0.6, [(0, 0, 1.3, 2)], 'sand')
    blocks(3, -8, 3, 1, 2, 1.3)
    with at(-3, -7.6, 0.6, 20, rx=70):
        cart('stone')
    rubble(-2, -5, 3, 10)


@building(4, 4)
def ruin_shipyard():
    """The last order is still on the slip, with a tree for a mast."""
    wild(4, 4)
    for x, lean in ((-13, 0), (-8.4, 0), (-3.8, 0), (1, 5), (5.4, 24)):
        with at(x, 7.6, 0, ry=lean):
            truss(0, 0, 11, 6, 5)
    beam((-13.4, 7.6, 11), (-2, 7.6, 11), 0.4, 'oak', 0.6)
    slope((-13.6, 1.6, 5.9), (-9.6, 1.6, 5.9), (-13.6, 7.6, 11.3), (-5.6, 7.6, 11.3), 'slate', 'slate', 0.3)
    for i in range(14):
        box(-13 + i * 0.8, 2, 0, 0.74, 0.14, R.uniform(0.6, 1) * (6 - i * 0.33), 'plank', R.uniform(0.25, 0.5), 0.02)
    with at(-3, 13.2):
        rough_wall(20, lambda u: 3.6 - 0.14 * u + math.sin(u), (), 'rock')
    ivy(-8.4, 1.8, 5.4, 4.6)
    for i in range(8):
        beam((-2.6, -13 + i * 1.9, 0.2), (5.2, -13 + i * 1.9 + R.uniform(-0.5, 0.5), 0.2), 0.5, 'oak', 0.45)
    with at(1.3, -5.6, 0.7, -90, 1.12, rx=-11), paint(pale='stone', plank='shingle'):
        frame_ship(15, 5.6)
    tree(1.3, -3.6, 8.4, 'leaf', 2.3)
    with at(10.4, -1, 0, 250, ry=12):
        crane(0, 0, 7.4, 4.6, load=None)
    with at(-8.6, -9.6, -0.7, 20, 1.4, ry=18):
        anchor()
    logs(-9.6, -3.4, 6, 2, 0.5)
    strewn(9, -9, 2.6, 10)
    rubble(9, 7, 3, 14, 'slate')


@building(2, 3)
def ruin_machine_shop():
    """Rusty ribs, and a wheel that was too large to take away."""
    with mirror():
        wild(3, 2)
        with at(-0.8, 5.4):
            rough_wall(18, lambda u: 4.2 - 0.16 * u, [(u, 1.2, 1.4, 2) for u in (-6.6, -3.4, 0)], 'brick')
        with at(-0.8, -2.8):
            rough_wall(18, lambda u: 4.2 if u < -4 else 1.2 + 0.5 * math.sin(u), [(-6.6, 1.2, 1.4, 2)], 'brick')

        def rib(x, i):
            return (x, 1.3 - 4.3 * math.cos(i * math.pi / 8), 4 + 2.8 * math.sin(i * math.pi / 8))

        for x, first in ((-9.4, 0), (-6.2, 0), (-3, 0), (0.2, 0), (3.4, 4)):
            for i in range(first, 8):
                beam(rib(x, i), rib(x, i + 1), 0.28, 'copper', 0.35)
            for i in (8, 0)[: 2 - bool(first)]:
                beam(rib(x, i), (*rib(x, i)[:2], 0), 0.28, 'copper', 0.35)
        for i in range(6):
            slope(rib(-9.6, i), rib(-6 + i % 3, i), rib(-9.6, i + 1), rib(-6 + i % 3, i + 1), 'teal', 'metal')
        with at(6.6, -0.6, 2, 25, 2.2, rx=-16):
            gear(0, 0, 1, 'copper')
        with at(2, -4.8, 0.8, -10, rx=-40):
            gear(0, 0, 0.9, 'stone')
        bush(-1, 1.4, 1.3, 'olive')


@building(3, 3)
def ruin_watermill():
    """The great sawmill ran on water. The wheel is still there, and so is the wood that it never got to."""
    wild(3, 3)
    with at(-2, 0.4):
        rough_wall(13, lambda u: 6.6 - abs(u + 2) * 0.55, [(-4.4, 0, 2.2, 3), (-1.4, 3.6, 1.2, 1.4)], 'stone', 'sand')
        ivy(-5.6, -0.3, 4.4, 3.6)
    with at(-8.4, 4.4, 0, 90):
        rough_wall(8, lambda u: 4.4 + 0.2 * u, [(0, 1.3, 1.2, 1.5)], 'stone', 'sand')
    pond(2.6, -3.4, 3.3)
    with at(2.2, -1.4, 3, ry=8):
        for y in (-0.7, 0.7):
            with at(0, y):
                wheel(3.4, thick=0.2)
        for i in range(16):
            if i % 5:
                with at(ry=i * 22.5):
                    box(0, 0, 2.7, 0.16, 1.6, 1, 'plank', R.uniform(0.35, 0.6))
    for x, y, high in ((-4, 5, 9.4), (0.6, 7, 11), (5, 5, 8), (8.4, 8, 9)):
        pine(x, y, high)
    logs(-6, -6.6, 5.4, 2, 0.5, 12)
    stump(8.4, -1)
    stump(-1, -8.4, 0.7)


@building(3, 3)
def ruin_marble():
    """Somebody had begun a very large mayor, from the top."""
    wild(3, 3)
    slabs('sand', 3.6, 8)
    for x, y, z in ((-7, 5, 2.8), (0, 7, 4.2), (5, 7, 2.8)):
        ivy(x, y, z, z, 2.2)
    with at(2.6, -3, 1.5, 38, rx=-10, ry=10):
        ball(0, 0, 0.6, 2.5, 'white', 0.5, 1.15, n=12, smooth=False)
        box(0, -2.4, 0.1, 0.9, 0.9, 1.5, 'white', 0.6, 0.15, 0.5)
        for side in (-1, 1):
            box(side * 1, -2.2, 1.6, 1.1, 0.4, 0.28, 'stone', 0.5)
            ball(side * 1, -2.15, 1.2, 0.26, 'stone', 0.3)
            beam((0, -2.5, -0.1), (side * 1.4, -2.1, -0.5), 0.5, 'stone', 0.62)
        cyl(0, 0, 2.3, 3.1, 0.3, 'rock', 0.5, 12, smooth=False)
        cyl(0, 0, 2.6, 1.9, 2.6, 'rock', 0.5, 12, 2.1, smooth=False)
        gull(0, -0.4, 5.2, 0.9)
    blocks(-6, -5, 3, 2, 2, 1.5, 'white', 8)
    rubble(-1, -7.6, 2, 10, 'white')
    tree(8, 1, 5, 'olive')


@building(3, 3)
def ruin_furnace():
    """A cold furnace, and its chimney at full length in the grass."""
    wild(3, 3)
    rough_tower(-3, 4, 4, lambda a: 10 + 1.2 * math.cos(a - 2.4) + 0.5 * math.sin(4 * a), 'rock', 0.15, [(-70, 0, 2.6), (-55, 0, 2.6)], 'brick')
    cyl(-3, 4, 0, 3.5, 3, 'coal', 0.2, 12, 3)
    for z in (3.4, 6.4):
        cyl(-3, 4, z, 4.4 - 0.15 * z, 0.35, 'copper', 0.35, 20, cap=False)
    tree(-3, 4, 4, 'olive', z=8.6)
    rod((-0.4, 4.6, 7), (5, 6.4, 7), 0.55, 'copper', 0.35, 10)
    rod((5, 6.4, 7.4), (5, 6.4, 0), 0.6, 'copper', 0.35, 10)
    rough_tower(7.4, 1.4, 1.4, lambda a: 3 + math.cos(a - 2), 'brick', patch='brick')
    for x, y, turn, r in ((6, -1.6, 215, 1.25), (2.2, -4.2, 200, 1.1), (-1.8, -5.8, 222, 0.95)):
        with at(x, y, r, turn, ry=90):
            for ring in range(6):
                cyl(0, 0, ring * 0.6, r, 0.58, 'brick' if ring < 5 else 'stone', 0.5, 12, jit=0.1, captone=0.05)
    ball(-7.4, -3.6, 0, 1.9, 'coal', 0.5, 0.6, 0.35, 10, smooth=False)
    bush(-7.4, -3.6, 0.7, 'olive', 0.9, 'yellow')
    rubble(5, -6, 2.4, 14, 'brick')


@building(2, 2)
def ruin_cookhouse():
    """The pot fell over and has been a flower pot since."""
    wild(2, 2)
    with at(-1.4, 4.6):
        rough_wall(9, lambda u: 3.6 - 0.4 * u, [(1, 1, 2.4, 1.3)], 'brick', 'sky')
    with at(-5.6, 1.8, 0, 90):
        rough_wall(5.6, lambda u: 3 + 0.6 * u, [(-0.6, 0, 1.3, 2.2)], 'brick', 'sky')
    chimney(-3.8, 3.6, 0, 7.4, s=1.4)
    with at(1.6, 0.4, 1.6, 40, rx=24):
        ball(0, 0, 0, 2.1, 'teal', 0.55, 0.8, n=16, surf='metal')
        cyl(0, 0, 0.5, 1.95, 1.2, 'copper', 0.4, 18, 2.15, 'metal')
        cyl(0, 0, 1.7, 1.85, 0.04, 'dirt', 0.3, 18)
        for x, y, r in ((-0.7, 0.5, 1), (0.8, 0.3, 0.9), (0, -0.8, 0.8)):
            bush(x, y, r, z=1.6, flower='red')
    for x, y in ((2.8, -1.4), (3.8, -2.4), (2.4, -3)):
        bush(x, y, 0.8, flower='yellow')
    rubble(-3, -2.4, 2, 12, 'brick')
