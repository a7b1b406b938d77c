"""The second and the third storehouse, in three sizes each; the first is the brick one of buildings.py and works.py."""
from buildings import *
from homes import boarded, facade
from works import cargo


def store(f):
    for size in (1, 2, 3):
        ALL[f'store_{f.__name__}_{size}'] = (lambda size=size: f(size), 3, 2, {})
    return f


def hoist(z, drop):
    """A beam over the loading doors of the -y face, with a sack on its way up."""
    beam((0, 0.2, z), (0, -1.7, z), 0.28, 'oak', 0.6)
    rod((0, -1.5, z), (0, -1.5, z - drop), 0.05, 'rope')
    sack(0, -1.5, z - drop - 0.8, 0.55)


@store
def wharf(size):
    """Painted wooden gables, shoulder to shoulder."""
    yard(23, 15, 'stone', tone=0.5)
    floors = ((1, 2, 1), (2, 3, 2), (2, 3, 4, 3))[size - 1]
    w = 19 / len(floors)
    for i, n in enumerate(floors):
        col, roof = (('yellow', 'coral'), ('red', 'slate'), ('white', 'red'), ('teal', 'coral'))[i]
        h = boarded(-10.2 + (i + 0.5) * w, 1.4 - i % 2 * 0.5, w - 0.1, 8.6, 0.6 + 2.5 * n, col)
        with left(h):
            gate(0, 0, 2.2, 2.3, 'plank', 'white', open_=i == 1)
            for floor in range(1, n):
                gate(0, 0.6 + floor * 2.5, 1.1, 1.6, 'oak', 'white')
                for side in (-1, 1):
                    window(side * w * 0.31, 1 + floor * 2.5, 0.7, 1, lit=R.random() < 0.15)
            hoist(h.h + 1.9, 1.5 + i % 3)
        if i == len(floors) - 1:
            facade(h, n, storey=2.5, sides='r')
        gable(h, 3.7, roof, 'tile', 'y', 0.25, 0.1, col, 'white', end=lambda: window(0, 0.6, 0.7, 0.8), posts=False)
        if size == 3 and n == 4:
            flag(h.x, -2.6, h.h + 3.7, 2.4, 'navy', 1.8, 1)
    cargo(('c', -9, -5.4), ('c', -7.6, -5.6), ('b', -3.6, -5.2), ('b', -2.8, -5.7), ('s', 4, -5.4), ('s', 4.9, -5.8), ('c', 10.2, 0), ('b', 10.2, 2), ('p', 1, -6))


def silo(x, y, r, high):
    cyl(x, y, 0, r + 0.15, 0.9, 'stone', 0.5, 18, jit=0.1)
    cyl(x, y, 0.9, r, high - 0.9, 'cream', 0.55, 22, jit=0.05)
    for z in range(2, int(high), 2):
        cyl(x, y, z, r + 0.06, 0.2, 'copper', 0.5, 22, cap=False)
    spire(x, y, high, r + 0.45, r * 1.2, 'red', 12, 'slate', 0.1)


@store
def granary(size):
    """A barn with a broken roof line; the silos come with the harvests."""
    yard(23, 15, 'dirt', tone=0.62)
    w = (16, 14, 13)[size - 1]
    h = walls(8.6 - w / 2, 1, 0, w, 8.6, 2.8 + size * 1.2, 'ochre', plinth=1)
    with paint(oak='white'):
        cladding(h, 'ochre')
    profile = [(-5, -0.3), (-3, 3), (0, 4.5), (3, 3), (5, -0.3)]
    x0, x1 = h.x - w / 2 - 0.5, h.x + w / 2 + 0.5
    for (ya, za), (yb, zb) in zip(profile, profile[1:]):
        a, b = (h.y + ya, h.h + za), (h.y + yb, h.h + zb)
        if ya < 0:
            slope((x0, *a), (x1, *a), (x0, *b), (x1, *b), 'shingle', 'shingle')
        else:
            slope((x1, *b), (x0, *b), (x1, *a), (x0, *a), 'shingle', 'shingle')
        beam((x1, *a), (x1, *b), 0.2, 'white', 0.62, 0.4)
    emit([(x1 - 0.5, h.y + y * 0.9, h.h + z - 0.1) for y, z in profile], [range(5)], 'ochre', 0.5)
    with left(h):
        gate(0, 0, 3.6, 3.1, 'red', 'white')
        for u in (-w * 0.33, w * 0.33):
            for floor in range(1 + size // 3):
                window(u, 1.5 + floor * 2.6, 1.2, 1.1)
    with right(h):
        gate(0, 0, 3.2, 3, 'red', 'white', open_=True)
        gate(0, h.h + 0.2, 1.8, 2, 'red', 'white')
        hoist(h.h + 3.2, 3)
    if size > 1:
        silo(-8.2, 3, 2.7, 7 + size * 2)
        vent = walls(h.x, h.y, h.h + 4, 1.8, 1.8, 1.7, 'white', plinth=0)
        hip(vent, 1.4, 'red', 'slate', 0, 0.35)
    if size == 3:
        silo(-7.6, -2.6, 2.5, 9)
        flag(h.x, h.y, h.h + 7, 2, 'yellow', 1.7, 1)
    with at(-2.4, -5.6, 0, 6):
        cart('thatch')
    cargo(('s', 5.4, -5), ('s', 6.3, -5.4), ('s', 7.2, -4.9), ('b', 10.2, -3), ('c', 10.2, 4), ('p', 3, -5.8))
