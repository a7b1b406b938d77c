"""The eight houses of the town. Each keeps its character through six levels: an odd level builds on, an even one moves in."""
from buildings import *
import ships

LEVELS = range(1, 7)


def home(f):
    """Registers house_NAME_1 to _6; the function is asked for a size from 1 to 3, bare or lived in."""
    for level in LEVELS:
        ALL[f'house_{f.__name__}_{level}'] = (lambda level=level: f((level + 1) // 2, level % 2 == 0), 2, 2, {})
    return f


def facade(b, floors, entry=None, flower=None, every=2.6, storey=2.8, sill=1, sides='lr', way=None, **look):
    """Rows of windows on both visible walls; entry is the bay of the left wall that has the door, way how it looks."""
    for side, face, length in (('l', left, b.w), ('r', right, b.d)):
        if side not in sides:
            continue
        bays = max(1, round(length / every))
        with face(b):
            for floor in range(floors):
                for bay in range(bays):
                    u = (bay + 0.5 - bays / 2) * length / bays
                    if (side, floor, bay) == ('l', 0, entry):
                        door(u, **(way or {}))
                    else:
                        bloom = flower if floor == min(1, floors - 1) else None
                        window(u, sill + floor * storey, flower=bloom, lit=R.random() < 0.16, **look)


def cat(x, y, z, col='ochre'):
    ball(x, y, z + 0.3, 0.34, col, 0.55, 1.1)
    ball(x + 0.12, y - 0.12, z + 0.8, 0.24, col, 0.6)
    for side in (-1, 1):
        cyl(x + 0.12 + side * 0.11, y - 0.12 + side * 0.11, z + 0.95, 0.09, 0.22, col, 0.5, 4, 0.01)
    rod((x - 0.2, y + 0.1, z + 0.1), (x - 0.65, y - 0.2, z + 0.6), 0.07, col)


def washing(x0, y0, x1, y1, z=0):
    for x, y in ((x0, y0), (x1, y1)):
        rod((x, y, z), (x, y, z + 2.4), 0.08, 'pale')
    rod((x0, y0, z + 2.3), (x1, y1, z + 2.3), 0.04, 'rope')
    for i, col in enumerate(('white', 'sky', 'crimson', 'white')):
        a, b = (0.1 + i * 0.21, 0.27 + i * 0.21)
        low = z + R.uniform(1, 1.5)
        p, q = (x0 + (x1 - x0) * a, y0 + (y1 - y0) * a), (x0 + (x1 - x0) * b, y0 + (y1 - y0) * b)
        emit([(*p, low), (*q, low), (*q, z + 2.3), (*p, z + 2.3)], [(0, 1, 2, 3)], col, 0.65, 'cloth')


def stepping(x, y, n=3):
    for i in range(n):
        box(x, y - i * 1.05, 0, 1.2, 0.9, 0.12, 'stone', 0.6)


def railing(x0, y0, x1, y1, z, col='white'):
    with at(z=z):
        fence(x0, y0, x1, y1, 0.9, col, 0.45)


def round_wall(x, y, r, h, col, floors, entry=False, frame='stone'):
    """A round tower with its windows towards the viewer."""
    cyl(x, y, 0, r + 0.15, 0.8, 'stone', 0.5, 18, jit=0.1)
    courses = round(h / 0.7)
    for k in range(courses):
        with at(x, y, k * h / courses, k * 10):
            cyl(0, 0, 0, r, h / courses, col, 0.52, 18, jit=0.08, cap=False)
    for floor in range(floors):
        for turn in (-5, 45, 95) if r > 3 else (10, 80):
            with at(x, y, 0, turn), at(0, -r + 0.02):
                if entry and not floor and turn < 20:
                    door(0, w=1.2, lamp=False)
                else:
                    window(0, 1.1 + floor * 2.8, 0.8, 1.2, frame, arch=True, lit=R.random() < 0.25)


@home
def timbered(size, lived):
    """Each floor leans a little further over the lane."""
    yard(14, 14, 'grass')
    roof, kind = ('thatch', 'thatch') if size == 1 else ('red', 'tile')
    for floor in range(size):
        h = walls(-0.6, 1.2, floor * 2.9, 8.2 + floor * 0.8, 6.2 + floor * 0.8, 2.9, 'cream', plinth=0 if floor else 0.6)
        with left(h):
            timber(h.w, 2.9, 3, brace=floor > 0)
        with right(h):
            timber(h.d, 2.9, 2, brace=floor > 0)
        facade(h, 1, None if floor else 1, 'blossom' if lived else None, 3.1, shut='green' if lived and not floor else None)
    gable(h, 4 + size * 0.4, roof, kind, end=lambda: window(0, 1, 0.8, 0.9))
    chimney(-3, 2.4, size * 2.9 + 1.6, 3.4, 'stone' if size == 1 else 'brick')
    if size == 3:
        bay = walls(4.2, -2.6, 3, 2.4, 2.4, 6.6, 'cream', plinth=0)
        cyl(4.2, -2.6, 1.6, 0.3, 1.4, 'oak', 0.5, 4, 1.7, smooth=False)
        for face in (left(bay), right(bay)):
            with face:
                timber(2.4, 6.6, 1, 2, brace=False)
        facade(bay, 2, storey=3.2)
        spire(4.2, -2.6, 9.5, 2.2, 4, 'red', 4)
    stepping(-0.6, -3.4)
    bush(-5.4, -4.8, 0.8)
    tree(5.6, 5, 4.6 + size * 0.4, 'olive')
    if lived:
        dormer(h, -1.6, roof, kind=kind)
        fence(-6.6, -6.6, -1.6, -6.6)
        fence(0.6, -6.6, 6.6, -6.6)
        for i in range(9):
            bush(2.6 + i % 3 * 1.2, -5.8 + i // 3 * 0.8, 0.34, flower='yellow' if i % 3 == 1 else None)
        person(-2.4, -5)
        cat(1, 1.2, size * 2.9 + 4.2 + size * 0.4, 'black')


@home
def villa(size, lived):
    """Yellow plaster, blue shutters, everything in the middle."""
    yard(14.5, 14.5, 'stone', tone=0.62)
    h = walls(-0.2, 1.2, 0, 8 + size * 0.6, 6.4 + size * 0.5, 0.5 + 2.8 * size, 'ochre')
    quoins(h, 'white')
    facade(h, size, 1, 'crimson' if lived else None, 3.2, shut='navy', way=dict(col='navy', steps=2))
    hip(h, 3.4 + size * 0.2, 'slate', 'slate', 3)
    chimney(-2.8, 2.4, h.h + 1, 3.2)
    front = h.y - h.d / 2
    if size > 1:
        box(-0.2, front - 0.8, 3.1, 3.8, 1.7, 0.3, 'white', 0.6)
        for x in (-1.8, 1.4):
            cyl(x, front - 1.3, 0, 0.24, 3.1, 'white', 0.62, 10)
        railing(-2, front - 1.5, 1.6, front - 1.5, 3.4)
    if size == 3:
        chimney(2.8, 2.6, h.h + 1, 3)
        cyl(-0.2, 1.2, h.h + 3.4, 1.1, 1.6, 'white', 0.6, 8, smooth=False)
        ball(-0.2, 1.2, h.h + 5, 1.3, 'teal', 0.55, n=12)
        ball(-0.2, 1.2, h.h + 6.5, 0.26, 'gold', 0.6, surf='metal')
    for x in (-5.9, 5.9):
        cypress(x, -5.2, 3 + size * 0.6)
    if lived:
        for u in (-1.7, 1.7):
            dormer(h, u, 'slate', 1.5, kind='slate', wall='ochre')
        for x in (-3.6, 3.4):
            bush(x, -5.4, 0.8, flower='crimson')
        lamp(1.8, -6.4)
        person(-1.4, -5.8)
        cat(4.4, -6.4, 0, 'white')


def stepped_gable(w, rise, col, steps=4):
    """Stands on the -y face, with a white stone on each step."""
    for i in range(steps):
        wide = w * (1 - i / steps * 0.98)
        box(0, 0.1, i * rise / steps, wide, 0.5, rise / steps, col, 0.52, 0)
        for side in (-1, 1):
            box(side * (wide / 2 - w / steps / 4), 0.1, (i + 1) * rise / steps, w / steps / 2 + 0.2, 0.7, 0.2, 'white', 0.62)


def canal_house(x, w, floors, col, roof, lived, entry=0):
    h = walls(x, 1.4, 0, w, 8.6, 0.4 + 2.8 * floors, col)
    facade(h, floors, entry, 'yellow' if lived else None, 2.1, h=1.5, sill=0.9, way=dict(w=1.1, col='green', frame='white', lamp=False))
    gable(Block(x, 1.9, 0, w, 7.8, h.h), w * 0.68, roof, 'tile', 'y', 0.15, 0.05, col, frame=False)
    with left(h), at(z=h.h):
        stepped_gable(w, w * 0.86, col)
        window(0, 0.7, 0.8, 1.1, y=-0.15, arch=True)
        if lived:
            flag(0, 0.1, w * 0.86, 1.6, 'crimson', 1.2, 0.7)
    return h


@home
def gabled(size, lived):
    """Narrow brick houses with steps for gables: where one stands, a second moves up."""
    yard(14.5, 14.5, 'stone', tone=0.55)
    rows = {
        1: [(-1, 6.2, 1, 'brick', 'coral')],
        2: [(-3, 5.4, 2, 'brick', 'coral'), (2.2, 5, 1, 'sky', 'slate')],
        3: [(-4.4, 4.2, 2, 'rose', 'slate'), (0, 4.6, 3, 'brick', 'coral'), (4.4, 4.2, 2, 'sky', 'slate')],
    }[size]
    tallest = max((canal_house(*row, lived) for row in rows), key=lambda h: h.h)
    chimney(tallest.x + 0.9, 4, tallest.h + 1.4, 3)
    if size == 1:
        tree(5, 2.6, 5.4)
    barrel(-6, -4.4)
    lamp(6.2, -5.6)
    if lived:
        box(0.4, -6, 0, 7, 1.1, 0.35, 'brick', 0.45)
        for i in range(24):
            ball(-2.7 + i % 12 * 0.56, -6.25 + i // 12 * 0.5, 0.62, 0.22, ('crimson', 'yellow', 'blossom')[i % 12 // 4], 0.65, n=6)
        person(-4.4, -5.4)
        cat(-6, -4.4, 1.05)


def boarded(x, y, w, d, h, col):
    """Painted boards with white corners."""
    b = walls(x, y, 0, w, d, h, col)
    with paint(oak='white'):
        cladding(b, col)
    return b


@home
def skipper(size, lived):
    """Red boards under a roof of grass; at last a lookout, to see who is coming home."""
    yard(14, 14, 'grass')
    floors = min(size, 2)
    h = boarded(-0.8, 1.8, 9.4, 6.4, 0.4 + 2.7 * floors, 'red')
    facade(h, floors, 1, 'white' if lived else None, 3, storey=2.7, way=dict(arch=False, frame='white', col='navy'))
    turf = size == 1
    gable(h, 3.2, 'grass' if turf else 'shingle', 'thatch' if turf else 'shingle', wall='red', wood='white', end=lambda: window(0, 0.8, 0.7, 0.8), posts=False)
    chimney(-3.8, 2.4, h.h + 1.6, 2.6, 'white', pots=1)
    if size > 1:
        box(-0.8, -2.6, 0, 9.4, 2.4, 0.4, 'pale', 0.55)
        slope((-5.8, -4.1, 2.6), (4.2, -4.1, 2.6), (-5.8, -1.4, 3.3), (4.2, -1.4, 3.3), 'shingle', 'shingle')
        for x in (-5.3, -2, 0.4, 3.7):
            box(x, -3.6, 0.4, 0.26, 0.26, 2.3, 'white', 0.6)
        railing(-5.3, -3.6, -2, -3.6, 0.4)
        railing(0.4, -3.6, 3.7, -3.6, 0.4)
    if size == 3:
        t = boarded(4.6, 1.6, 3.6, 3.6, 10.6, 'white')
        facade(t, 3, storey=3.4, every=4, frame='red')
        box(4.6, 1.6, 10.6, 4.8, 4.8, 0.3, 'red', 0.55)
        for a, b in (((2.3, -0.7), (6.9, -0.7)), ((6.9, -0.7), (6.9, 3.9)), ((2.3, 3.9), (6.9, 3.9)), ((2.3, -0.7), (2.3, 3.9))):
            railing(*a, *b, 10.9)
        flag(4, 2.4, 10.9, 3.6, 'navy', 2, 1.2)
        if lived:
            person(5.4, 0.6, 10.9, col='navy')
    else:
        pine(5.8, 4.4, 6.4)
    logs(-4.6, -5.6, 2.4, 2, 0.3)
    if lived:
        washing(1.4, -6.2, 6.4, -4.6)
        bush(-6.2, -2.6, 0.8, flower='white')
        gull(-1, 1.8, h.h + 3.4, 0.8)
        person(-1.4, -5.6)


@home
def turret(size, lived):
    """Began as one round room."""
    yard(14, 14, 'grass')
    if size > 1:
        h = walls(-2.2, 2, 0, 8, 6.2, 0.4 + 2.8 * (size - 1), 'sand')
        quoins(h)
        facade(h, size - 1, flower='blossom' if lived else None, sides='l', shut='teal' if lived else None)
        gable(h, 3.8, 'coral', 'slate', wall='sand', frame=False)
        chimney(-4.8, 3, h.h + 1.6, 3, 'stone')
    x, y, r = (0, 0.8, 3.9) if size == 1 else (3, 0, 3.1)
    high = (3.6, 6.4, 9.6)[size - 1]
    round_wall(x, y, r, high, 'stone', size, True, 'white')
    cyl(x, y, high - 0.4, r + 0.25, 0.4, 'white', 0.55, 18)
    spire(x, y, high, r + 0.7, 5 + size * 0.4, 'coral', 14, 'slate', 0.5)
    if size == 1:
        chimney(-2.6, 1.6, 3.6, 3.6, 'stone', pots=1)
    if size == 3:
        round_wall(-5.6, -1.2, 1.3, 7.4, 'stone', 0)
        spire(-5.6, -1.2, 7.4, 1.8, 3.4, 'coral', 10, 'slate', 0.3)
    stepping(x, y - r - 1)
    bush(-3.6, -4.6, 0.8, 'olive')
    if lived:
        flag(x, y, high + 5.6 + size * 0.4, 1.6, 'yellow', 1.5, 0.8)
        for i in range(9):  # roses climb between the windows
            with at(x, y, 0, 45 + 24 * math.sin(i)):
                bush(0, -r, 0.5, z=i * high / 14, flower='blossom')
        tree(-5.4, -5, 4, 'blossom')
        cat(5.4, -5, 0, 'stone')
        person(-0.8, -5.6)


def white_cube(x, y, z, w, d, entry=None, flower=None):
    """One whitewashed storey with a terrace on top."""
    b = walls(x, y, z, w, d, 3, 'white', plinth=0, tone=0.62)
    facade(b, 1, entry, flower, 3.2, frame='navy', w=0.8, h=1.1, way=dict(col='navy', frame='white', lamp=False))
    box(x, y, z + 3, w - 0.3, d - 0.3, 0.05, 'coral', 0.62, 0)
    for side in (-1, 1):
        box(x, y + side * (d / 2 - 0.15), z + 3, w, 0.35, 0.45, 'white', 0.66, 0.1)
        box(x + side * (w / 2 - 0.15), y, z + 3, 0.35, d, 0.44, 'white', 0.66, 0.1)


def pot(x, y, z=0, flower='crimson'):
    cyl(x, y, z, 0.3, 0.6, 'coral', 0.5, 8, 0.45)
    bush(x, y, 0.45, z=z + 0.55, flower=flower)


@home
def terraced(size, lived):
    """Whitewashed by somebody from the south: every roof is the next floor's garden."""
    yard(14.5, 14.5, 'sand', tone=0.5)
    floors = [(-0.4, 1.4, 10.4, 8), (-2.2, 2.6, 6.8, 5.6), (-3.3, 3.2, 4.6, 4.4)][:size]
    for floor, (x, y, w, d) in enumerate(floors):
        white_cube(x, y, floor * 3, w, d, None if floor else 1, 'blossom' if lived else None)
    x, y, top = -3.2, 3.1, size * 3
    cyl(x, y, top, 1.9, 1, 'white', 0.62, 16)
    ball(x, y, top + 1, 1.9, 'navy', 0.68, n=16)
    ball(x, y, top + 3.1, 0.25, 'gold', 0.6, surf='metal')
    for i in range(8):  # stairs up the right wall
        box(5.4, -2.4 + i * 0.6, 0, 1.2, 0.6, 0.38 * (i + 1), 'white', 0.62)
    stepping(-0.4, -3.8)
    pot(-3, -3.6)
    tree(-5.6, -5.2, 3.8, 'olive')
    if size > 1:
        pot(-4.6, -1.6, 3, 'yellow')
    if lived:
        for px in (1.7, 4.3):
            for py in (-2, 2.4):
                box(px, py, 3, 0.2, 0.2, 2.4, 'navy', 0.6)
        for i in range(6):
            beam((1.3, -2 + i * 0.88, 5.45), (4.7, -2 + i * 0.88, 5.45), 0.18, 'navy', 0.65)
            tuft(R.uniform(1.8, 4.2), -2 + i * 0.88, 5.7, 0.7, 40, 'blossom' if i % 3 else 'leaf', 0.34)
        pot(2.2, -3.6, 0, 'yellow')
        person(3.6, -5.4)
        cat(-1, -2.4, 3.45)


def keel_up(length, beam_, high, col):
    """A hull as a roof, lying along x with its rail at z 0."""
    with at(0, 0, high, 90), at(ry=180):
        hull = ships.Hull(length, beam_, high, 0.7, 0, 0, 1, 0.6, 14)
        hull.build(((0, 0.3, 'plank', 3), (0.3, 0.38, 'white', 1), (0.38, 0.9, col, 5), (0.9, 1, 'white', 1)), decks=(), rail='pale')
        for i in range(14):
            a, b = hull.p(i / 14, 0), hull.p((i + 1) / 14, 0)
            emit([a, b, (-b.x, b.y, b.z - 0.05), (-a.x, a.y, a.z - 0.05)], [(0, 1, 2, 3)], 'plank', 0.5, jit=0.1)
            beam((0, a.y, a.z - 0.2), (0, b.y, b.z - 0.2), 0.35, 'oak', 0.55, 0.6)


@home
def keel(size, lived):
    """A retired ship serves as the roof."""
    yard(14, 14, 'sand', tone=0.45)
    h = walls(-1.2, 1.2, 0, 8.6, 5.6, 0.2 + 2.7 * size, 'white', 'rock', 1.2)
    if size > 1:
        with paint(oak='white'):
            cladding(Block(h.x, h.y, 2.4, h.w, h.d, h.h - 2.4), 'cream')
    facade(h, 1, 1, 'yellow' if lived else None, way=dict(col='teal', lamp=False))
    for face, us in ((left(h), (-2.8, 0, 2.8)), (right(h), (-1.3, 1.3))):
        with face:
            for floor in range(1, size):
                for u in us:
                    cyl_y(u, -0.15, 1.6 + floor * 2.7, 0.7, 0.2, 'navy', 0.5)
                    cyl_y(u, -0.25, 1.6 + floor * 2.7, 0.52, 0.1, 'lit' if R.random() < 0.3 else 'glass', 0.62)
    with at(-0.2, 1.2, h.h - 0.2):
        keel_up(12, 7.6, 3, 'navy')
    stack(-3.6, 2, h.h + 2, 0.4, 3, 'iron', 'iron', 8)
    if size == 3:
        rod((1.4, 1.2, h.h + 3), (1.4, 1.2, h.h + 8), 0.16, 'pale')
        barrel(1.4, 1.2, h.h + 5, 0.8, 1.1)
        flag(1.4, 1.2, h.h + 7.6, 0.8, 'crimson', 1.6, 0.9)
    stepping(-1.2, -3)
    with at(4.6, -4.6, 0, 30, 0.7):
        anchor()
    if lived:
        rod((-6.2, -6, 0), (-6.2, -6, 3), 0.08, 'pale')
        pennants((-6.2, -6, 3), (5.6, 0.4, h.h + 0.6), 11, 0.5)
        for x in (-4.6, -3.4):
            barrel(x, -3.2)
            bush(x, -3.2, 0.45, z=1, flower='crimson')
        gull(-1, 1.2, h.h + 3.9, 0.8)
        person(1.4, -5.4, col='navy')


def mill_sails(reach, cloth=True):
    """Four sails round the origin, facing -y."""
    rod((0, 1.4, 0), (0, -0.5, 0), 0.24, 'oak')
    for i in range(4):
        with at(ry=22 + i * 90):
            beam((0, -0.3, 0), (reach, -0.3, 0), 0.22, 'oak', 0.6)
            for k in range(6):
                u = reach * (0.25 + k * 0.15)
                beam((u, -0.3, 0), (u, -0.3, reach * 0.26), 0.11, 'pale', 0.55)
            beam((reach * 0.25, -0.3, reach * 0.26), (reach, -0.3, reach * 0.26), 0.11, 'pale', 0.55)
            if cloth:
                box(reach * 0.62, -0.22, 0.1, reach * 0.72, 0.04, reach * 0.23, 'sail', 0.62, 0, surf='cloth')


@home
def miller(size, lived):
    """A low farm under thatch, whose owner always wanted a mill."""
    yard(14, 14, 'grass')
    if size > 1:
        high = 7.4 if size == 2 else 10.6
        cyl(-3, 3.2, 0, 3.1, high, 'shingle' if size == 2 else 'white', 0.56, 8, 1.9, smooth=False, jit=0.05)
        ball(-3, 3.2, high, 2.2, 'thatch' if size == 2 else 'red', 0.5, 0.9, n=12)
        if size == 3:
            cyl(-3, 3.2, 5, 3.7, 0.25, 'oak', 0.6, 8, smooth=False)
        with at(-3, 3.2, high + 0.4, 25), at(0, -2.6):
            mill_sails(4.2 + size * 0.5, lived)
    h = walls(*((-0.4, 1.2, 0, 10, 5.8) if size == 1 else (2.2, -0.8, 0, 7.6, 5.4)), 2.9, 'rose')
    facade(h, 1, 1, 'yellow' if lived else None, shut='teal', way=dict(arch=False, col='teal', lamp=False))
    with paint(white='thatch'):
        hip(h, 3.6, 'thatch', 'thatch', over=0.8)
    chimney(h.x + 1.4, h.y + 0.6, 5, 2.2, pots=1)
    stepping(h.x, -4.6, 2)
    ball(-5, -4.2, 0.5, 1.3, 'thatch', 0.65, 1.2, 0.15, 10)
    fence(-6.6, -6.6, -1.6, -6.6, col='plank', style='rail')
    if lived:
        for x, y in ((-2.6, -5), (5.4, -5.6)):  # sheep
            ball(x, y, 0.7, 0.62, 'white', 0.7, 0.8, 0.2)
            ball(x + 0.5, y - 0.4, 0.9, 0.26, 'tar', 0.5)
            for leg in (-0.25, 0.25):
                cyl(x + leg, y - 0.2, 0, 0.08, 0.4, 'tar', 0.4, 5)
        for i in range(4):
            rod((6.6, -3 + i * 1.1, 0), (6.6, -3 + i * 1.1, 1.9), 0.07, 'leaf')
            ball(6.7, -3.1 + i * 1.1, 2, 0.36, 'yellow', 0.6)
        person(0.2, -5.8, carry='sack')
