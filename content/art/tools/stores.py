"""The three storehouses through their fourteen levels."""
import buildings as plain
from buildings import *
from growth import derrick, golden
from homes import belfry, boarded, facade, mill_sails, round_wall
from works import cargo, storage_grand


def hoist(z, drop):
    """A beam over the loading doors of the -y face, with a sack on its way up."""
    beam((0, 0.2, z), (0, -1.7, z), 0.28, 'oak', 0.6)
    rod((0, -1.5, z), (0, -1.5, z - drop), 0.05, 'rope')
    sack(0, -1.5, z - drop - 0.8, 0.55)


def round_tower(x, y, high, roof='teal'):
    """Stands on the corner of a storehouse."""
    round_wall(x, y, 1.75, high, 'white', round(high / 2.8), frame='sand')
    cyl(x, y, high, 2.1, 0.4, 'sand', 0.6, 14, smooth=False)
    spire(x, y, high + 0.4, 2.3, 4, roof, 10, 'slate', 0.2)


@grows(14, 3, 2)
def storage(level):
    """Bricks on bricks, until it is a palace for flour and nails."""
    spires = 'gold' if level > 12 else 'teal'
    if level < 7:
        late = dict(roof='coral', wall='ochre') if level > 5 else {}
        plain.storage(length=12 if level < 2 else 18, floors=1 if level < 3 else 2, dormers=level > 3, **late)
    else:
        storage_grand(4 if level > 9 else 3, 7 if level > 11 else 3 if level > 9 else 0, spires)
    if level > 4:
        derrick(9, -6, 9, 7, 205)
    if level > 7:
        for u in (-7.4, 5.4):
            with at(u, -3.1):
                awning(5.6, 2.4, 3.6, 'crimson', drop=0.8)
    if level > 8:
        round_tower(8, -3, 13 if level > 9 else 10.4, spires)
    for place in ((-10, -3), (8, 5.4)) if level > 10 else ():
        round_tower(*place, 13, spires)
    if level > 13:
        golden(anchor, -1, -2.6, 22.6, 45, 2.2, foot=False)


WHARF = ('0110', '0111', '1111', '1211', '1211', '1231', '2233', '2233', '2433', '4434', '4434', '4565', '4565', '4565')


@grows(14, 3, 2)
def store_wharf(level):
    """Painted wooden gables, shoulder to shoulder; each merchant wants to look over the others."""
    yard(23, 15, 'stone', tone=0.5)
    floors = [int(n) for n in WHARF[level - 1]]
    w = 4.75
    for i, n in enumerate(floors):
        col, roof = (('yellow', 'coral'), ('red', 'slate'), ('white', 'red'), ('teal', 'coral'))[i]
        if not n:
            continue
        h = boarded(-10.2 + (i + 0.5) * w, 1.4 - i % 2 * 0.5, w - 0.1, 8.6, 0.6 + 2.5 * n, col)
        with left(h):
            gate(0, 0, 2.2, 2.3, 'plank', 'white', open_=i == 1)
            for floor in range(1, n):
                gate(0, 0.6 + floor * 2.5, 1.1, 1.6, 'oak', 'white')
                for side in (-1, 1):
                    window(side * w * 0.31, 1 + floor * 2.5, 0.7, 1, lit=R.random() < 0.15)
            hoist(h.h + 1.9, 1.5 + i % 3)
            if level > 7:
                awning(4.4, 2.2, 3.4, ('navy', 'crimson')[i % 2], drop=0.7)
        if i == 3 or n > floors[i + 1]:
            facade(h, n, storey=2.5, sides='r')
        gable(h, 3.7, 'gold' if level > 13 else roof, 'tile', 'y', 0.25, 0.1, col, 'white', end=lambda: window(0, 0.6, 0.7, 0.8), posts=False)
        if level > 12:
            flag(h.x, -2.6, h.h + 3.6, 4, ('crimson', 'navy')[i % 2], 3, 1.8, 20)
        if level > 10 and i == 1:
            belfry(h.x, 2, h.h + 2.6, 'white', 'teal', clock=True)
    if level > 4:
        derrick(9.6, -5.6, 9, 7, 205)
    cargo(('c', -9, -5.4), ('c', -7.6, -5.6), ('b', -3.6, -5.2), ('b', -2.8, -5.7), ('s', 4, -5.4), ('s', 4.9, -5.8), ('c', 10.2, 0), ('b', 10.2, 2), ('p', 1, -6))


def silo(x, y, r, high, roof='red'):
    cyl(x, y, 0, r + 0.15, 0.9, 'stone', 0.5, 18, jit=0.1)
    cyl(x, y, 0.9, r, high - 0.9, 'cream', 0.55, 22, jit=0.05)
    for z in range(2, int(high), 2):
        cyl(x, y, z, r + 0.06, 0.2, 'copper', 0.5, 22, cap=False)
    spire(x, y, high, r + 0.45, r * 1.2, roof, 12, 'slate', 0.1)


@grows(14, 3, 2)
def store_granary(level):
    """A barn with a broken roof line; the silos come with the harvests."""
    yard(23, 15, 'dirt', tone=0.62)
    roof, kind = ('red', 'tile') if level > 3 else ('shingle', 'shingle')
    w = 9 if level < 2 else 13
    h = walls(8.6 - w / 2, 1, 0, w, 8.6, 3.4 if level < 6 else 6.4 if level < 11 else 9.4, 'ochre', plinth=1)
    with paint(oak='white'):
        cladding(h, 'ochre')
    profile = [(-5, -0.3), (-3, 3), (0, 4.5), (3, 3), (5, -0.3)]
    x0, x1 = h.x - w / 2 - 0.5, h.x + w / 2 + 0.5
    for (ya, za), (yb, zb) in zip(profile, profile[1:]):
        a, b = (h.y + ya, h.h + za), (h.y + yb, h.h + zb)
        if ya < 0:
            slope((x0, *a), (x1, *a), (x0, *b), (x1, *b), roof, kind)
        else:
            slope((x1, *b), (x0, *b), (x1, *a), (x0, *a), roof, kind)
        beam((x1, *a), (x1, *b), 0.2, 'white', 0.62, 0.4)
    emit([(x1 - 0.5, h.y + y * 0.9, h.h + z - 0.1) for y, z in profile], [range(5)], 'ochre', 0.5)
    with left(h):
        gate(0, 0, 3.6, 3.1, 'red', 'white')
        for u in (-w * 0.33, w * 0.33):
            for floor in range(round(h.h / 3)):
                window(u, 1.5 + floor * 2.6, 1.2, 1.1)
    with right(h):
        gate(0, 0, 3.2, 3, 'red', 'white', open_=True)
        gate(0, h.h + 0.2, 1.8, 2, 'red', 'white')
        hoist(h.h + 3.2, 3)
    caps = 'gold' if level > 12 else 'red'
    if level > 2:
        silo(-8.2, 3, 2.7, 11 if level < 9 else 18, caps)
    if level > 4:
        silo(-7.6, -2.6, 2.5, 8 if level < 12 else 13, caps)
    if level > 6:  # the wind does the milling
        with at(h.x + 3, h.y, h.h + 3.4):
            cyl(0, 0, 0, 1.9, 5, 'white', 0.6, 12, 1.5)
            spire(0, 0, 5, 2, 2, 'navy', 10, 'slate', 0.1)
            with at(1.2, -1.2, 4.2, 45):
                mill_sails(5)
    if level > 7:
        derrick(9.8, -5.8, 9, 7, 205, col='navy')
    if level > 9:
        with at(h.x, h.y - h.d / 2):
            awning(w - 0.6, 3, 4.2, 'green', drop=1)
    if level > 13:
        golden(gull, -8.2, 3, 21, 20, 4.4, x=0, y=0, z=0)
    with at(-2.4, -5.6, 0, 6):
        cart('thatch')
    cargo(('s', 5.4, -5), ('s', 6.3, -5.4), ('s', 7.2, -4.9), ('b', 10.2, -3), ('c', 10.2, 4), ('p', 3, -5.8))
