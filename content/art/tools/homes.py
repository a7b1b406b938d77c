"""The eight houses of the town, and its inn. Each house keeps its character through ten levels: an odd level builds on, an even one moves in."""
from buildings import *
import ships

# What a house puts on last: whose colour turns to gold, and the walls and the roof of its lookout.
CROWNS = dict(
    timbered=('red', 'cream', 'teal'), villa=('slate', 'white', 'crimson'), gabled=('coral', 'sky', 'teal'), skipper=('shingle', 'red', 'navy'),
    turret=('coral', 'stone', 'crimson'), terraced=('navy', 'white', 'crimson'), keel=('navy', 'cream', 'crimson'), miller=('white', 'rose', 'teal'),
)


def garden(level, col):
    """Who moves in puts out a flag, then a table, then a summerhouse. Later the house needs the room itself."""
    if 1 < level < 6:
        flag(-6.3, -6.3, 0, 7.5, col, 3.2, 2, 20)
    if 3 < level < 7:
        parasol(5.4, -5.6, 'yellow', 2.3)
        cyl(5.4, -5.6, 0.8, 1, 0.12, 'white', 0.6)
    if level == 6:
        cyl(-5.6, -5.4, 0, 1.9, 0.4, 'stone', 0.6, 8)
        for i in range(8):
            a = i * math.pi / 4
            rod((-5.6 + 1.6 * math.cos(a), -5.4 + 1.6 * math.sin(a), 0.4), (-5.6 + 1.6 * math.cos(a), -5.4 + 1.6 * math.sin(a), 3.4), 0.12, 'white', 0.65, 6)
        spire(-5.6, -5.4, 3.4, 2.4, 2.6, col, 8, 'slate', 0.2)


def home(f):
    """Registers house_NAME_1 to _10; the function is asked for a size from 1 to 3, bare or lived in.
    From the seventh level on there is no room to grow: pride 1 builds on to the finished house, pride 2 shows off."""

    def build(level):
        gilded, col, roof = CROWNS[f.__name__]
        with paint(**({gilded: 'gold'} if level > 9 else {})):
            f(min(3, (level + 1) // 2), level % 2 == 0 or level > 6, min(2, max(0, level - 6)))
        garden(level, roof)
        if level > 8:
            round_wall(5.4, 5.4, 1.6, 16, col, 5, frame='white')
            cyl(5.4, 5.4, 16, 2, 0.5, 'white', 0.6, 14, smooth=False)
            spire(5.4, 5.4, 16.5, 2.3, 4.4, roof, 10, 'slate', 0.2)
            flag(5.4, 5.4, 20.6, 3, 'crimson', 2.6, 1.6, 20)

    for level in range(1, 11):
        ALL[f'house_{f.__name__}_{level}'] = (lambda level=level: build(level), 2, 2, {})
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


def vane(x, y, z):
    """A golden fish that shows the wind."""
    rod((x, y, z), (x, y, z + 1.3), 0.08, 'gold', 0.5)
    with at(x, y, z + 1.5, 45):
        outline = ((1, 0), (0.6, 0.36), (0, 0.4), (-0.6, 0.08), (-1.1, 0.45), (-0.95, 0), (-1.1, -0.45), (-0.6, -0.08), (0, -0.4), (0.6, -0.36))
        emit([(u, 0, v) for u, v in outline], [range(len(outline))], 'gold', 0.7, 'metal')


def belfry(x, y, z, col, roof, clock=False):
    """Rides on a ridge."""
    b = walls(x, y, z, 2.2, 2.2, 3, col, plinth=0)
    for face in (left(b), right(b)):
        with face:
            if clock:
                cyl_y(0, -0.05, 2, 0.85, 0.16, 'gold', 0.6)
                cyl_y(0, -0.14, 2, 0.68, 0.06, 'white', 0.8)
                for hand in ((0, 2.55), (0.4, 1.9)):
                    beam((0, -0.2, 2), (hand[0], -0.2, hand[1]), 0.12, 'black')
            else:
                window(0, 1.3, 0.8, 1, 'oak', lit=True, arch=True, bars=False)
    spire(x, y, z + 3, 1.9, 2.4, roof, 4, 'slate', ball_=False)
    vane(x, y, z + 5.1)


def battlements(b, col='stone'):
    top = b.z + b.h
    box(b.x, b.y, top, b.w + 0.5, b.d + 0.5, 0.45, col, 0.62)
    for i in range(3):
        for k in range(3):
            if (i, k) != (1, 1):
                box(b.x + (i - 1) * (b.w - 0.4) / 2, b.y + (k - 1) * (b.d - 0.4) / 2, top + 0.45, 0.9, 0.9, 0.85, col, 0.62)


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
def timbered(size, lived, pride):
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
        dormer(h, 1.4 if pride else -1.6, roof, kind=kind)
        fence(-6.6, -6.6, -1.6, -6.6)
        fence(0.6, -6.6, 6.6, -6.6)
        for i in range(9):
            bush(2.6 + i % 3 * 1.2, -5.8 + i // 3 * 0.8, 0.34, flower='yellow' if i % 3 == 1 else None)
        person(-2.4, -5)
        cat(1, 1.2, size * 2.9 + 4.2 + size * 0.4, 'black')
    if pride:  # a wing towards the lane
        for floor in range(3):
            wing = walls(-3.7, -2.6, floor * 2.9, 3.8 + floor * 0.3, 3.6 + floor * 0.6, 2.9, 'ochre', plinth=0 if floor else 0.6)
            for face, length in ((left(wing), wing.w), (right(wing), wing.d)):
                with face:
                    timber(length, 2.9, 1, brace=False)
            facade(wing, 1, flower='crimson', every=4, sides='l', w=1.7)
        gable(Block(-3.7, -1.6, 5.8, 4.4, 6.8, 2.9), 3.6, 'red', axis='y', over=0.4, wall='ochre', end=lambda: window(0, 0.7, 0.7, 0.8))
    if pride == 2:
        belfry(-1.8, 1.2, 12.8, 'cream', 'teal')
        pennants((-3.7, -5.2, 12.4), (4.2, -2.6, 13.6), 9, 1)


@home
def villa(size, lived, pride):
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
        for u in () if pride else (-1.7, 1.7):
            dormer(h, u, 'slate', 1.5, kind='slate', wall='ochre')
        for x in (-3.6, 3.4):
            bush(x, -5.4, 0.8, flower='crimson')
        lamp(1.8, -6.4)
        person(-1.4, -5.8)
        cat(4.4, -6.4, 0, 'white')
    if pride:  # a portico, and a glasshouse for the lemon tree
        for x in (-2.8, -1.8, 1.4, 2.4):
            cyl(x, front - 1.4, 0, 0.3, h.h - 0.5, 'white', 0.66, 10)
        porch = Block(-0.2, front + 0.6, h.h - 0.5, 6.2, 5, 0.5)
        box(porch.x, porch.y, porch.z, porch.w, porch.d, porch.h, 'white', 0.62)
        gable(porch, 2, 'slate', 'slate', 'y', 0.3, 0, 'white', 'white', end=lambda: cyl_y(0, -0.1, 0.8, 0.5, 0.2, 'gold', 0.6), posts=False)
        glass = walls(6, 1.4, 0, 2.6, 6, 3.2, 'white')
        facade(glass, 1, every=1.9, sill=0.8, w=1.4, h=1.9)
        hip(glass, 1.4, 'glass', 'metal', over=0.2, sag=0, axis='y')
    if pride == 2:
        with at(z=h.h + 2.2):
            round_wall(-0.2, 1.2, 2.1, 2.8, 'white', 1, frame='navy')
        ball(-0.2, 1.2, h.h + 4.9, 2.05, 'gold', 0.6, n=16, surf='metal')
        spire(-0.2, 1.2, h.h + 6.8, 0.5, 0.9, 'gold', 6)
        for x in (-5.2, 4.8):
            flag(x, front - 0.2, h.h - 0.2, 3.2, 'navy', 1.8, 1.1)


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
def gabled(size, lived, pride):
    """Narrow brick houses with steps for gables: where one stands, a second moves up."""
    yard(14.5, 14.5, 'stone', tone=0.55)
    rows = {
        1: [(-1, 6.2, 1, 'brick', 'coral')],
        2: [(-3, 5.4, 2, 'brick', 'coral'), (2.2, 5, 1, 'sky', 'slate')],
        3: [(-4.4, 4.2, 2, 'rose', 'slate'), (0, 4.6, 3, 'brick', 'coral'), (4.4, 4.2, 2, 'sky', 'slate')],
    }[size]
    houses = [canal_house(x, w, floors + (pride > 0), col, roof, lived) for x, w, floors, col, roof in rows]
    tallest = max(houses, key=lambda h: h.h)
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
    for h, col in zip(houses, ('green', 'crimson', 'navy')) if pride else ():  # shops have opened
        with left(h):
            awning(h.w - 0.5, 1.7, 3.3, col)
    if pride == 2:
        belfry(0, 1.6, tallest.h + 2, 'white', 'teal', clock=True)
        pennants((-4.4, -3, 13), (0, -3, 16.4), 6, 0.6)
        pennants((0, -3, 16.4), (4.4, -3, 13), 6, 0.6)


def boarded(x, y, w, d, h, col):
    """Painted boards with white corners."""
    b = walls(x, y, 0, w, d, h, col)
    with paint(oak='white'):
        cladding(b, col)
    return b


@home
def skipper(size, lived, pride):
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
        if pride:  # a lamp room, and a gable to the sea
            room = walls(4.6, 1.6, 10.9, 2.9, 2.9, 2.9, 'red', plinth=0)
            for face in (left(room), right(room)):
                with face:
                    window(0, 1, 1.8, 1.4, lit=True)
            spire(4.6, 1.6, 13.8, 2.6, 2.4, 'navy', 4, 'slate')
            bay = walls(-1.8, 0.4, 3.4, 4, 4.4, 4, 'white', plinth=0)
            facade(bay, 1, flower='crimson', every=2, sill=2, sides='l', frame='red')
            gable(bay, 2.2, 'shingle', 'shingle', 'y', 0.4, 0.1, 'red', 'white', posts=False)
        else:
            flag(4, 2.4, 10.9, 3.6, 'navy', 2, 1.2)
        if pride == 2:  # a mast, dressed with signal flags
            rod((-6.2, -4.6, 0), (-6.2, -4.6, 12), 0.18, 'white', 0.6)
            rod((-7.2, -5.6, 9.4), (-5, -3.4, 9.4), 0.12, 'white', 0.6)
            flag(-6.2, -4.6, 12, 1.8, 'crimson', 2.6, 1.5)
            for drop in (0, 1.2):
                pennants((-6.2, -4.6, 12 - drop), (4.6, 1.6, 16 - drop), 13, 1 + drop)
            vane(4.6, 1.6, 16.8)
        if lived and not pride:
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
def turret(size, lived, pride):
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
    if pride:  # what began as a room is a castle now
        keep = walls(-3, 3.6, 0, 4.4, 4.4, 13, 'stone', tone=0.58)
        quoins(keep, 'white')
        facade(keep, 1, every=5, sill=10.4, arch=True)
        battlements(keep, 'white')
    if pride == 2:
        flag(keep.x, keep.y, 13.4, 4.4, 'crimson', 3, 1.8)
        for gx in (0.6, 5.4):
            round_wall(gx, -5.8, 1, 3.8, 'stone', 0)
            spire(gx, -5.8, 3.8, 1.4, 2.2, 'coral', 8, 'slate', 0.2)
        box(3, -5.8, 2.7, 3.4, 0.9, 1, 'white', 0.55)
        cyl_y(3, -6.3, 3.2, 0.6, 0.14, 'crimson', 0.6)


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
def terraced(size, lived, pride):
    """Whitewashed by somebody from the south: every roof is the next floor's garden."""
    yard(14.5, 14.5, 'sand', tone=0.5)
    floors = [(-0.4, 1.4, 10.4, 8), (-2.2, 2.6, 6.8, 5.6), (-3.3, 3.2, 4.6, 4.4)][:size]
    for floor, (x, y, w, d) in enumerate(floors):
        white_cube(x, y, floor * 3, w, d, None if floor else 1, 'blossom' if lived else None)
    x, y, top = -3.2, 3.1, size * 3
    cyl(x, y, top, 1.9, 1, 'white', 0.62, 16)
    ball(x, y, top + 1, 1.9, 'gold' if pride == 2 else 'navy', 0.68, n=16)
    ball(x, y, top + 3.1, 0.25, 'gold', 0.6, surf='metal')
    for i in range(8):  # stairs up the right wall
        box(5.4, -2.4 + i * 0.6, 0, 1.2, 0.6, 0.38 * (i + 1), 'white', 0.62)
    stepping(-0.4, -3.8)
    pot(-3, -3.6)
    if not pride:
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
        person(*((0.4, -6.4) if pride == 2 else (3.6, -5.4)))
        cat(-1, -2.4, 3.45)
    if pride:  # two more domes
        for dx, dy, z, storeys in ((-5, -4.6, 0, 1), (3, 4.2, 3, 2)):
            for floor in range(storeys):
                white_cube(dx, dy, z + floor * 3, 3.6, 3.6, flower='crimson')
            ball(dx, dy, z + storeys * 3 + 0.3, 1.5, 'navy', 0.68, n=14)
            ball(dx, dy, z + storeys * 3 + 2, 0.22, 'gold', 0.6, surf='metal')
    if pride == 2:  # and a pool under palms
        box(3.8, -5.6, 0, 5.6, 3, 0.45, 'white', 0.66)
        box(3.8, -5.6, 0.4, 4.9, 2.3, 0.08, 'glass', 0.72, 0, surf='glass')
        palm(6.8, -3.4, 6.4, lean=0.4)
        palm(-6.6, -1.4, 8.6, lean=3.6)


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
def keel(size, lived, pride):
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
    if pride == 2:  # she is under sail again
        for x, high, wide in ((-2.4, 7, 4), (2, 9, 5)):
            with at(x, 1.2, h.h + 2.6, 20):
                rod((0, 0, 0), (0, 0, high), 0.18, 'pale')
                ships.square(0, 1.6, high * 0.58, wide, wide * 0.85, 0.7, 'crimson' if x > 0 else None)
                ships.square(0, high * 0.63, high * 0.92, wide * 0.8, wide * 0.55, 0.5)
                flag(0, 0, high - 0.2, 0.9, 'crimson', 1.5, 0.8)
        for part in [k for k in PARTS if k[0] == 'folded']:
            del PARTS[part]
    elif size == 3:
        rod((1.4, 1.2, h.h + 3), (1.4, 1.2, h.h + 8), 0.16, 'pale')
        barrel(1.4, 1.2, h.h + 5, 0.8, 1.1)
        flag(1.4, 1.2, h.h + 7.6, 0.8, 'crimson', 1.6, 0.9)
    stepping(-1.2, -3)
    if pride:  # her dinghy has come ashore too
        shed = walls(4.4, -3.6, 0, 3.2, 4.6, 3, 'white', 'rock')
        facade(shed, 1, flower='yellow', every=3, frame='navy')
        with at(4.4, -3.8, 2.9, -90):
            keel_up(6.8, 4.4, 1.8, 'crimson')
    else:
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


def mill_sails(reach, cloth=True, colours=('sail',)):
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
                box(reach * 0.62, -0.22, 0.1, reach * 0.72, 0.04, reach * 0.23, colours[i % len(colours)], 0.62, 0, surf='cloth')


@home
def miller(size, lived, pride):
    """A low farm under thatch, whose owner always wanted a mill."""
    yard(14, 14, 'grass')
    if size > 1:
        high = 7.4 if size == 2 else 13.4 if pride else 10.6
        cyl(-3, 3.2, 0, 3.1, high, 'shingle' if size == 2 else 'white', 0.56, 8, 1.9, smooth=False, jit=0.05)
        ball(-3, 3.2, high, 2.2, 'thatch' if size == 2 else 'red', 0.5, 0.9, n=12)
        if size == 3:
            cyl(-3, 3.2, 5, 3.7, 0.25, 'oak', 0.6, 8, smooth=False)
        with at(-3, 3.2, high + 0.4, 25), at(0, -2.6):
            mill_sails(4.2 + size * 0.5, lived, ('crimson', 'navy', 'yellow', 'green') if pride == 2 else ('sail',))
    h = walls(*((-0.4, 1.2, 0, 10, 5.8) if size == 1 else (2.2, -0.8, 0, 7.6, 5.4)), 5.7 if pride else 2.9, 'rose')
    facade(h, 2 if pride else 1, 1, 'yellow' if lived else None, shut='teal', way=dict(arch=False, col='teal', lamp=False))
    with paint(white='thatch'):
        hip(h, 3.6, 'thatch', 'thatch', over=0.8)
    chimney(h.x + 1.4, h.y + 0.6, h.h + 2.1, 2.2, pots=1)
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
    if pride == 2:
        for i in range(36):  # tulips
            ball(1.6 + i % 6 * 0.55, -4.3 - i // 6 * 0.5, 0.45, 0.24, ('crimson', 'yellow', 'blossom')[i // 12], 0.65, n=6)


@building(2, 2)
def inn():
    """The town's tavern. Guests go in through a barrel, and the lemonade on the roof is seen from the sea."""
    yard(15, 15, 'dirt', tone=0.66)
    h = walls(-1, 2.6, 0, 11, 7, 5.8, 'yellow', tone=0.66)
    quoins(h, 'white')
    facade(h, 2, flower='crimson', every=2.8, shut='green')
    gable(h, 3.8, 'teal', 'slate', wall='yellow', wood='white', end=lambda: window(0, 0.9, 0.8, 0.9), posts=False)
    chimney(-4.8, 3.8, 7, 3.4, 'stone', 1.1)
    barrel(-3.4, -0.4, 0, 2.1, 3.6, lie=0)
    with at(-3.4, -4):
        door(0, 0.5, 1.3, 1.9, 'green', 'oak', steps=0, lamp=False)
    box(-3.4, -4.5, 0, 2, 1, 0.45, 'stone', 0.6)
    with at(1.8, -0.9):
        awning(5, 2.2, 3.3, 'green')
    with at(1.2, 2.6, 9, 45):
        cyl(0, 0, 0, 1.7, 0.7, 'oak', 0.6, 12, smooth=False)
        cyl(0, 0, 0.7, 1.35, 2.6, 'yellow', 0.6, 12, 1.5, 'glass', smooth=False)
        cyl(0, 0, 3.3, 1.58, 0.25, 'white', 0.8, 12, smooth=False)
        cyl(0, 0, 3.5, 1.35, 0.08, 'yellow', 0.7, 12)
        for r, y, col in ((1.05, -0.6, 'yellow'), (0.85, -0.7, 'white'), (0.68, -0.8, 'yellow')):  # a slice on the rim
            cyl_y(-1.3, y, 3.7, r, 0.2, col, 0.6)
        handle = [(1.35 + 1.1 * math.sin(i * math.pi / 6), 0, 2 - 0.85 * math.cos(i * math.pi / 6)) for i in range(7)]
        for p, q in zip(handle, handle[1:]):
            rod(p, q, 0.22, 'white', 0.7, 8)
        rod((0.3, 0, 3.5), (1, 0, 5.8), 0.17, 'crimson', 0.6)
    for x, y, col in ((1, -5.6, 'crimson'), (5.4, -4.4, 'yellow')):
        parasol(x, y, col, 1.8)
        cyl(x, y, 0.8, 0.85, 0.12, 'plank', 0.6, 12)
        for side in (-1, 1):
            person(x + side * 1.1, y - 0.5 + side * 0.7)
    for place in ((5.6, 1.6), (5.6, 2.6), (6.4, 2.1), (5.9, 2.1, 1.05)):
        barrel(*place)
    bush(-6.4, -2.6, 0.7, flower='crimson')
    lamp(-6, -5.6)
