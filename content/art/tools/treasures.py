"""Six chests, each of another build, and the gems of the shop. things.py takes their pictures."""
from kit import *
import ships

W, D, H = 3.4, 2.2, 1.36  # the box of a chest, without its feet


def outline(w, d, z, cut):
    """A rectangle without its corners."""
    return [
        (sx * (w / 2 - a), sy * (d / 2 - b), z)
        for sx, sy, turn in ((1, -1, 0), (1, 1, 1), (-1, 1, 0), (-1, -1, 1))
        for a, b in ((cut, 0), (0, cut))[:: -1 if turn else 1]
    ]


def loft(rings, col, cut, trim=None, tone=0.5):
    """Closed body through rings of (width, depth, height); trim runs up its edges."""
    levels = [outline(*ring, cut) for ring in rings]
    for k, (low, high) in enumerate(zip(levels, levels[1:])):
        emit(low + high, [(i, (i + 1) % 8, 8 + (i + 1) % 8, 8 + i) for i in range(8)], col, tone + 0.04 * k)
        for a, b in zip(low, high) if trim else ():
            rod(a, b, 0.075, trim, 0.62, 8, surf='metal')
    emit(levels[-1], [range(8)], col, tone + 0.15)
    emit(levels[0], [range(8)], col, tone - 0.15)


def band(w, d, z, col, cut=0.03, h=0.18):
    ring = outline(w, d, z, cut)
    for i, corner in enumerate(ring):
        beam(ring[i - 1], corner, 0.16, col, 0.6, h + 0.02 * (i % 2), 'metal', 0.04)


def studs(z, n, col, w=W, d=D):
    for i in range(n):
        ball((i + 0.5 - n / 2) * w / n, -d / 2 - 0.07, z, 0.07, col, 0.8, surf='metal')
    for i in range(n * 2 // 3):
        ball(w / 2 + 0.07, (i + 0.5 - n // 3 * 1.0) * d / (n * 2 // 3), z, 0.07, col, 0.8, surf='metal')


def lock(z, col, d=D):
    box(0, -d / 2 - 0.1, z - 0.4, 0.66, 0.16, 0.74, col, 0.66, 0.06, surf='metal')
    cyl_y(0, -d / 2 - 0.18, z + 0.03, 0.1, 0.04, 'black', 0.3)
    box(0, -d / 2 - 0.18, z - 0.22, 0.08, 0.04, 0.24, 'black', 0.3, 0)


def brilliant(col='violet'):
    """Radius 1, girdle at z 0. Its facets are painted light and dark: this renderer would need minutes to find the fire."""

    def ring(r, z, shift):
        return [(r * math.cos((i + shift) * math.pi / 4), r * math.sin((i + shift) * math.pi / 4), z) for i in range(8)]

    table, girdle = ring(0.56, 0.44, 0.5), ring(1, 0, 0)
    emit(table, [range(8)], col, [0.66 - 0.1 * abs(i - 3) for i in range(8)], 'gem')
    for i in range(8):
        j = (i + 1) % 8
        light = 0.26 + 0.2 * math.cos(i * math.pi / 4 + 2)
        emit([girdle[i], girdle[j], table[i]], [(0, 1, 2)], col, [light - 0.3, light - 0.2, light], 'gem')
        emit([table[i], girdle[j], table[j]], [(0, 1, 2)], col, [light + 0.35, light, light + 0.2], 'gem')
        emit([girdle[j], girdle[i], (0, 0, -1)], [(0, 1, 2)], col, [i % 2 * 0.3, i % 2 * 0.3, 0.6], 'gem')
        rod(table[i], table[j], 0.016, col, 1, 3, surf='gem')
        rod(girdle[i], girdle[j], 0.016, col, 0.8, 3, surf='gem')


def jewel(x, y, z, r, col='violet', rot=45, tilt=40):
    with at(x, y, z, rot, r, rx=tilt):
        brilliant(col)


def glint(x, y, z, r):
    """A star that faces the viewer, moved towards him so that nothing covers it."""
    with at(x + 0.9, y - 0.9, z + 0.55, 45, r, rx=-24):
        points = [((0.16 if i % 2 else 1) * math.cos(i * math.pi / 4), 0, (0.16 if i % 2 else 1) * math.sin(i * math.pi / 4)) for i in range(8)]
        emit([(0, 0, 0), *points], [(0, 1 + i, 1 + (i + 1) % 8) for i in range(8)], 'white', 1, 'light')


def coin(x, y, z, tilt=35):
    with at(x, y, z, R.uniform(0, 360), rx=R.uniform(-tilt, tilt)):
        cyl(0, 0, 0, 0.24, 0.07, 'gold', R.uniform(0.1, 0.45), 12, surf='coin', smooth=False, captone=R.uniform(0.4, 0.7))
        cyl(0, 0, 0.07, 0.16, 0.012, 'gold', 0.1, 10, surf='coin', captone=0.28)


def hoard(rank, top):
    """The better the chest, the higher the heap, and the more lies beside it."""
    high = 0.3 + 0.11 * rank

    def on_heap(x, y):
        return x, y, top - 0.05 + high * max(0, 1 - (2.1 * x / W) ** 2) * max(0.1, 1 - (2.1 * y / D) ** 2)

    box(0, 0, top - 0.1, W - 0.5, D - 0.4, 0.13, 'copper', 0.1, 0)
    for _ in range(110 + 16 * rank):
        x, y, z = on_heap(R.uniform(-0.42, 0.42) * W, R.uniform(-0.38, 0.38) * D)
        coin(x, y, z + R.uniform(-0.16, 0.1), 48)
    for (x, y), col in zip(((0.7, -0.35), (-0.7, -0.4), (0, 0.1), (1.15, 0.4), (-0.1, -0.65))[: rank - 1], ('crimson', 'teal', 'violet', 'navy', 'violet')):
        jewel(x, y, on_heap(x, y)[2] + 0.28, 0.3 + 0.015 * rank, col)
    for i in range(3 * rank - 2):
        x, y = R.uniform(-0.6, 2), -D / 2 - R.uniform(0.4, 0.85)
        for k in range(1 + (i % 4 == 3) * R.randint(2, 5)):
            coin(x, y, k * 0.08 + 0.02, 4)
    for i in range(19 if rank > 3 else 0):  # pearls hang over the edge
        ball(-1.3 + i * 0.05, -D / 2 - 0.24, top + 0.15 - 0.85 * math.sin(i * math.pi / 18) ** 0.8, 0.085, 'white', 0.8, surf='glass')
    for x, z, r in ((0.6, 0.4, 0.34), (-0.8, 0.6, 0.24), (1.4, 0, 0.2))[: (rank + 1) // 2]:
        glint(x, -0.3, top + high * 0.4 + z, r)


def slatted():
    for k in range(3):
        box(0, 0, k * H / 3, W, D, H / 3 - 0.03, 'plank', 0.5 + 0.1 * (k % 2), 0.04)
    for sx, sy in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
        box(sx * (W / 2 - 0.13), sy * (D / 2 - 0.13), 0, 0.4, 0.4, H, 'iron', 0.66, 0.04, surf='metal')
    for i in range(8):
        a, b = i * math.pi / 8, (i + 1) * math.pi / 8
        rod(*[(W / 2 + 0.1, 0.45 * math.cos(t), 1 - 0.5 * math.sin(t)) for t in (a, b)], 0.08, 'rope', 0.5 + 0.2 * (i % 2))
    lock(H - 0.35, 'iron')

    def lid():
        for k in range(4):
            box(0, (k - 1.5) * (D + 0.2) / 4, 0, W + 0.2, (D + 0.2) / 4 - 0.03, 0.3, 'plank', 0.55 + 0.1 * (k % 2), 0.04)
        for x in (-1.1, 1.1):
            box(x, 0, -0.03, 0.34, D + 0.28, 0.39, 'iron', 0.66, 0.03, surf='metal')

    return H, lid


def ridged_lid(profile, col, trim, straps):
    """A lid with the same section from end to end: pairs of y and z from front to back."""
    for k, ((a, b), (c, e)) in enumerate(zip(profile, profile[1:])):
        emit([(-W / 2, a, b), (W / 2, a, b), (W / 2, c, e), (-W / 2, c, e)], [(0, 1, 2, 3)], col, 0.55 + 0.1 * (k % 2))
        for x in straps:
            beam((x, a * 1.02, b * 1.02), (x, c * 1.02, e * 1.02), 0.3, trim, 0.6, 0.12, 'metal')
    for x in (-W / 2, W / 2):
        emit([(x, a, b) for a, b in profile], [range(len(profile))], col, 0.5)
    box(0, 0, 0.02, W - 0.1, D - 0.1, 0.04, col, 0.35, 0)
    band(W, D, 0.09, trim)


def domed():
    for k in range(4):
        box(0, 0, k * H / 4, W, D, H / 4 - 0.02, 'oak', 0.66 + 0.1 * (k % 2), 0.04)
    for x in (-1.1, 1.1):
        box(x, 0, 0, 0.3, D + 0.12, H - 0.02, 'gold', 0.55, 0.03, surf='metal')
    for z in (0.09, H - 0.09):
        band(W, D, z, 'gold')
    lock(H - 0.3, 'gold')
    arc = [(-D / 2 * math.cos(math.pi * i / 8), 1.05 * math.sin(math.pi * i / 8)) for i in range(9)]
    return H, lambda: ridged_lid(arc, 'hull', 'gold', (-1.1, 1.1))


def sea_chest():
    """Wider below, so that it stays put in a swell, with a roof against the spray."""
    loft([(W + 0.6, D + 0.4, 0), (W + 0.3, D + 0.2, H / 2), (W, D, H)], 'teal', 0.05, 'copper')
    band(W + 0.6, D + 0.4, 0.1, 'copper', h=0.24)
    band(W, D, H - 0.08, 'copper')
    studs(0.1, 9, 'gold', W + 0.6, D + 0.44)
    with at(0, -D / 2 - 0.17, 0.72, rx=-8):  # a ship's wheel
        cyl_y(0, 0, 0, 0.4, 0.1, 'white', 0.7)
        cyl_y(0, -0.03, 0, 0.28, 0.1, 'teal', 0.4)
        for i in range(4):
            with at(ry=i * 45):
                rod((-0.55, -0.09, 0), (0.55, -0.09, 0), 0.05, 'white', 0.7)
    roof = [(-D / 2, 0), (-D / 2, 0.25), (-0.55, 0.7), (0, 1.15), (0.55, 0.7), (D / 2, 0.25), (D / 2, 0)]
    return H, lambda: ridged_lid(roof, 'teal', 'copper', (-1.58, 0, 1.58))


def strongbox():
    top = H + 0.4
    loft([(W, D + 0.2, 0), (W, D + 0.2, top)], 'navy', 0.45, tone=0.6)
    for z in (0.12, top / 2, top - 0.1):
        band(W, D + 0.2, z, 'white', 0.45, 0.24)
        studs(z, 6, 'iron', W - 0.9, D + 0.22)
    with at(0, -D / 2 - 0.25, top / 2):
        cyl_y(0, 0, 0, 0.62, 0.2, 'gold', 0.6, surf='metal')
        cyl_y(0, -0.1, 0, 0.44, 0.1, 'navy', 0.35)
        for i in range(3):
            with at(ry=20 + i * 60):
                rod((-0.5, -0.25, 0), (0.5, -0.25, 0), 0.07, 'gold', 0.75, surf='metal')

    def lid():
        loft([(W, D + 0.2, 0), (W, D + 0.2, 0.25), (W - 1, D - 0.8, 0.8)], 'navy', 0.45, 'white', 0.6)
        band(W, D + 0.2, 0.1, 'white', 0.45, 0.22)
        band(W - 1, D - 0.8, 0.8, 'white', 0.45, 0.1)

    return top, lid


def on_feet(rings, col, cut, stone):
    foot = 0.4
    for sx, sy in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
        ball(sx * (rings[0][0] / 2 - 0.15), sy * (rings[0][1] / 2 - 0.15), 0.28, 0.3, 'gold', 0.55, n=12, surf='metal')
    with at(z=foot):
        loft(rings, col, cut, 'gold', 0.4)
        for ring in (rings[0], rings[-1]):
            band(*ring, 'gold', cut)
        front = -max(ring[1] for ring in rings) / 2 - 0.06
        cyl_y(0, front, H * 0.56, 0.52, 0.3, 'gold', 0.6, n=4, surf='metal')
        jewel(0, front - 0.17, H * 0.56, 0.4, stone, 0, 90)
    return foot + H


def casket():
    def lid():
        loft([(W + 0.1, D + 0.1, 0), (W, D, 0.35), (W - 0.7, D - 0.6, 0.7), (W - 1.9, D - 1.4, 0.85)], 'crimson', 0.15, 'gold', 0.4)
        band(W + 0.1, D + 0.1, 0.1, 'gold', 0.15)
        band(W - 1.9, D - 1.4, 0.85, 'gold', 0.15)
        ball(0, 0, 1.1, 0.28, 'white', 0.8, n=12, surf='glass')

    return on_feet([(W - 0.9, D - 0.6, 0), (W - 0.3, D - 0.15, H * 0.45), (W, D, H)], 'crimson', 0.15, 'teal'), lid


def royal():
    def lid():
        rings = [(W + 0.1, D + 0.1, 0), (W + 0.3, D + 0.3, 0.35), (W - 0.1, D, 0.75), (W - 1.2, D - 0.7, 1.05), (1.3, 1.1, 1.15)]
        loft(rings, 'violet', 0.4, 'gold', 0.12)
        band(W + 0.1, D + 0.1, 0.1, 'gold', 0.4, 0.24)
        cyl(0, 0, 1.1, 0.55, 0.4, 'gold', 0.6, 14, 0.64, 'metal')
        for i in range(7):
            x, y = math.cos(i * math.tau / 7), math.sin(i * math.tau / 7)
            rod((x * 0.5, y * 0.5, 1.4), (x * 0.76, y * 0.76, 2), 0.2, 'gold', 0.65, 4, 0.03, 'metal')
            ball(x * 0.76, y * 0.76, 2.03, 0.1, 'white', 0.8, surf='glass')

    rings = [(W - 0.5, D - 0.3, 0), (W + 0.3, D + 0.3, H * 0.35), (W + 0.35, D + 0.3, H * 0.7), (W, D, H)]
    for x in (-1, 1):
        jewel(x, -D / 2 - 0.2, 1.15, 0.22, 'teal', 0, 90)
    jewel(W / 2 + 0.22, 0, 1.15, 0.3, 'crimson', 90, 90)
    return on_feet(rings, 'violet', 0.4, 'crimson'), lid


CHESTS = (slatted, domed, sea_chest, strongbox, casket, royal)


def treasure_chest(rank, open_):
    top, lid = CHESTS[rank - 1]()
    with at(0, D / 2, top, rx=-102 if open_ else 0), at(0, -D / 2):
        lid()
        if rank > 1:  # the lining is quilted
            for i in range(15):
                x, y = (i % 5 - 2) * 0.54, (i // 5 - 1) * 0.54
                box(x, y, -0.1, 0.54, 0.54, 0.2, ('crimson', 'cream', 'yellow', 'cream', 'crimson')[rank - 2], 0.45, 0.12)
    if open_:
        hoard(rank, top)


def heap(n, r, high, size, x=0, y=0, z=0):
    """Gems that lie with their faces to the viewer, more or less."""
    ball(x, y, z, r * 0.85, 'violet', 0.1, high / r * 0.8, surf='gem')
    for i in range(n):
        far = math.sqrt((i + 0.3) / n)
        jewel(x + r * far * math.cos(i * 2.4), y + r * far * math.sin(i * 2.4), z + high * (1 - far * far) + size * 0.3, size * R.uniform(0.85, 1.15), rot=45 + R.uniform(-70, 70), tilt=R.uniform(10, 55))


def few_gems():
    with at(rot=45):
        jewel(0, 0.3, 1.75, 1.75, rot=8, tilt=14)
        jewel(-1.75, -0.9, 0.6, 0.95, rot=-50, tilt=42)
        jewel(1.7, -1, 0.55, 0.85, rot=55, tilt=42)
    glint(-0.2, -1, 1.9, 0.7)
    glint(1.9, 0.5, 0.7, 0.4)


def sack_of_gems():
    ball(0, 0, 1.45, 2.05, 'rope', 0.55, 0.8, 0.08, 20)
    cyl(0, 0, 2.4, 1.45, 0.7, 'rope', 0.6, 20, 1.75, jit=0.05)
    for i in range(20):
        rod(*[(1.58 * math.cos(t), 1.58 * math.sin(t), 2.6) for t in (i * math.pi / 10, (i + 1) * math.pi / 10)], 0.13, 'gold', 0.5 + 0.2 * (i % 2), surf='metal')
    heap(17, 1.35, 1, 0.62, z=3.05)
    for x, y, r in ((1.1, -2.3, 0.75), (2.5, -0.7, 0.6), (-0.7, -2.6, 0.55), (2.7, 0.9, 0.5)):
        jewel(x, y, r * 0.65, r, rot=R.uniform(0, 90), tilt=42)
    glint(0, -0.6, 4, 0.6)
    glint(1.2, -2.2, 0.8, 0.4)


def boat_of_gems():
    with at(0, 0, 0.7, -62):
        ships.Hull(7.6, 4, 1.3, 0.6, 0.9, 0.4, 1, 0.7, 18).build(((0, 0.72, 'navy', 4), (0.72, 0.82, 'white', 1), (0.82, 1, 'gold', 1)), rail='gold')
        for y, n, r, high in ((-2.1, 9, 1, 0.7), (2.3, 11, 1.2, 0.8), (0, 26, 1.6, 2)):
            heap(n, r, high, 0.62, 0, y, 1.2)
    jewel(0, 0, 4.9, 1.15, tilt=14)
    for x, y, r in ((0.6, -3, 0.7), (2.4, -2.2, 0.55), (-1.4, -3.3, 0.5), (3.6, -1, 0.6)):
        jewel(x, y, r * 0.65, r, rot=R.uniform(0, 90), tilt=42)
    for x, y, z, r in ((-0.3, -0.6, 5, 0.8), (-2, -1.6, 2.6, 0.5), (2.2, 0.2, 2.8, 0.5)):
        glint(x, y, z, r)
