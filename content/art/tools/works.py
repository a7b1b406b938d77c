"""Higher levels of the buildings and the workshops that come late: each look adds something that is seen at once."""
from buildings import *
import ships


def gear(x, z, r, col='gold', y=0):
    """Toothed wheel on the -y face: the sign of the machine shop."""
    for i in range(10):
        a = i * math.pi / 5
        box(
            x + r * math.cos(a), y - 0.12, z + r * math.sin(a) - 0.17, 0.34, 0.22, 0.34, col, 0.62, 0.03,
            surf='metal',
        )
    cyl_y(x, y - 0.1, z, r, 0.24, col, 0.6, surf='metal')
    cyl_y(x, y - 0.2, z, r * 0.55, 0.2, 'iron', 0.4, surf='metal')
    cyl_y(x, y - 0.28, z, r * 0.25, 0.16, col, 0.7, surf='metal')


def cargo(*places):
    """Crates, barrels, sacks and people, by their first letter."""
    for kind, x, y in places:
        {
            'c': lambda: crate(x, y, 0, R.uniform(0.9, 1.3), R.uniform(-14, 14)),
            'b': lambda: barrel(x, y),
            's': lambda: sack(x, y),
            'p': lambda: person(x, y),
        }[kind]()


def townhall_small(bell=True):
    yard(28, 28, 'grass', tone=0.5)
    paving(24, 11, -0.5, -7.6, 1.65, 'sand', tone=0.42)
    h = walls(-0.5, 3.6, 0, 17, 9.4, 6.6, 'cream', 'stone', 1)
    quoins(h, 'stone', 0.9, 0.6)
    with left(h):
        door(0, w=1.9, h=2.7, steps=2, col='teal')
        box(0, -0.12, 3.4, 17.4, 0.36, 0.3, 'stone', 0.62)
        for u in (-6.6, -3.8, 3.8, 6.6):
            window(u, 1.1, 1.2, 1.5, 'stone', arch=True)
        with at(0, 0, 3.7):
            timber(17, 2.9, 7, 1)
        for u in (-7.2, -4.8, -2.4, 0, 2.4, 4.8, 7.2):
            window(u, 4.4, 1, 1.3, lit=u == 2.4, flower='blossom' if u in (-4.8, 4.8) else None)
    with right(h):
        for u in (-2.8, 0, 2.8):
            window(u, 1.1, 1.2, 1.5, 'stone', arch=True)
            window(u, 4.4, 1, 1.3, lit=u == 0)
        box(0, -0.12, 3.4, 9.8, 0.36, 0.3, 'stone', 0.62)
        with at(0, 0, 3.7):
            timber(9.4, 2.9, 4, 1, brace=False)
    gable(h, 5.8, 'red', sag=0.3, over=0.85, end=lambda: (window(-1.2, 1, 1, 1.2), window(1.2, 1, 1, 1.2)))
    for u in (-5.6, 5.6):
        dormer(h, u, 'red', 1.9, 1.2)
    chimney(-7, 5.6, 9, 3.6, s=1.1)
    if bell:
        t = walls(-0.5, 3.6, 11, 3.2, 3.2, 3.4, 'white', plinth=0)  # bell turret on the ridge
        for f in (left(t), right(t)):
            with f:
                timber(3.2, 3.4, 1, brace=False)
                window(0, 1, 1.3, 1.7, 'oak', arch=True, lit=True)
        hip(Block(-0.5, 3.6, 14.4, 3.2, 3.2, 0), 4.2, 'teal', 'slate', 0, 0.55, 0.3)
        rod((-0.5, 3.6, 18), (-0.5, 3.6, 20), 0.08, 'gold')
        ball(-0.5, 3.6, 18.9, 0.3, 'gold', 0.6, surf='metal')
        flag(-5.4, -5, 0, 7, 'crimson', 2.3, 1.4)
        flag(4.4, -5, 0, 7, 'navy', 2.3, 1.4)
    for p in ((-12, -10.6, 6.4), (11.4, -11, 5.8), (12.4, 4, 6.6), (-12.4, 3, 5.6)):
        tree(*p[:2], p[2], 'leaf')
    box(8.8, -8, 0, 0.2, 0.2, 2.2, 'oak')
    box(10.8, -8, 0, 0.2, 0.2, 2.2, 'oak')
    box(9.8, -8, 0.9, 2.2, 0.14, 1.3, 'pale', 0.6)
    box(9.5, -8.1, 1.2, 0.6, 0.06, 0.7, 'white', 0.8, 0)
    box(10.3, -8.1, 1.3, 0.5, 0.06, 0.6, 'white', 0.7, 0)
    lamp(-4.4, -11.4)
    lamp(3.6, -11.4)
    cargo(('p', -1.6, -9), ('p', -0.8, -8.4), ('p', 9.4, -9.4), ('p', -7.6, -7))
    for x, c in ((-7, 'crimson'), (-5, 'yellow'), (4.2, 'blossom'), (6.4, 'crimson')):
        bush(x, -2.6, 0.8, flower=c)


def corner_towers(count, roof='teal'):
    """Round towers on the corners of the town hall."""
    for x, y in ((-10.5, -2.1), (10.5, -2.1), (10.5, 8.9))[:count]:
        cyl(x, y, 0, 2.3, 1.2, 'stone', 0.55, 16, 2.2, smooth=False)
        cyl(x, y, 1.2, 2.1, 9.8, 'white', 0.56, 20)
        cyl(x, y, 4, 2.25, 0.35, 'stone', 0.62, 16, smooth=False)
        cyl(x, y, 11, 2.4, 0.5, 'stone', 0.64, 16, smooth=False)
        for i in range(5):
            a = -math.pi / 2 + (i - 1) * math.pi / 4
            with at(x + 2.05 * math.cos(a), y + 2.05 * math.sin(a), 0, math.degrees(a) + 90):
                window(0, 5.6, 0.7, 1.5, 'stone', arch=True)
                window(0, 8.4, 0.7, 1.3, 'stone', lit=i == 2)
        spire(x, y, 11.5, 2.6, 5.6, roof, 12, 'slate', 0.2)
        rod((x, y, 16.6), (x, y, 18.6), 0.07, 'gold')
        ball(x, y, 17.3, 0.3, 'gold', 0.6, surf='metal')


def banners():
    for s in (-1, 1):  # beside the gate
        with at(s * 2.1, -5.15, 7.6):
            emit(
                [(-0.55, 0, 0), (0.55, 0, 0), (0.55, 0, 3.4), (-0.55, 0, 3.4), (0, 0, -0.7)],
                [(4, 1, 2, 3, 0)], 'crimson', 0.6, 'cloth',
            )
            box(0, 0, 3.4, 1.5, 0.14, 0.14, 'gold', 0.6, 0)


def grand_sawmill():
    yard(22.6, 22.6, 'dirt', tone=0.6)
    h = walls(-2, 4, 0, 16, 9.4, 4.4, 'sand', 'stone', 1)
    quoins(h, 'stone')
    u2 = walls(-2, 4, 4.4, 16.4, 9.8, 3.6, 'plank', plinth=0, tone=0.55)
    cladding(u2, 'plank', 0.7)
    with left(h):
        gate(-4.6, 0, 3.6, 3.3, 'teal', 'oak')
        gate(3.4, 0, 3.6, 3.3, 'teal', 'oak', open_=True)
        window(-0.6, 1.4, 1.3, 1.5, 'stone', arch=True)
        cyl_y(3.4, -0.35, 1.4, 1.25, 0.1, 'white', 0.75, n=14, surf='metal')
    with right(h):
        for u in (-2.9, 0, 2.9):
            window(u, 1.4, 1.3, 1.5, 'stone', arch=True, lit=u == 0)
    with left(u2):
        for u in (-6, -3, 0, 3, 6):
            window(u, 1.1, 1.4, 1.4, 'pale')
    with right(u2):
        for u in (-2.8, 0, 2.8):
            window(u, 1.1, 1.4, 1.4, 'pale')
    gable(
        u2, 5, 'coral', wall='plank', over=0.9, sag=0.3,
        end=lambda: window(0, 1.4, 1.6, 1.6, 'pale', arch=True),
    )
    for u in (-4.6, 0, 4.6):
        dormer(u2, u, 'coral', 2, 1.1, wall='plank')
    stack(-9.4, 9.4, 0, 1.25, 19, 'brick')
    stack(8.8, 9.8, 0, 1, 15, 'brick')
    for i in range(7):
        beam(
            (7.4 + 0.25 * i, -8.2, 0.4), (7.4 + 0.25 * i, -1, 4.6), 0.2, 'pale', 0.5 + 0.05 * (i % 2)
        )  # log slide to the upper floor
    for i in range(3):
        rod((6.8, -6.8 + 2.1 * i, 1.7 + 1.2 * i), (9.5, -6.8 + 2.1 * i, 1.7 + 1.2 * i), 0.42, 'oak', 0.6, 9)
    logs(-7.6, -7.2, 6.6, 4, 0.5)
    planks(-0.6, -9, 5, 2, 7)
    planks(0.2, -5.4, 4.6, 1.8, 4)
    planks(3.6, -9.2, 2.2, 1.6, 5)
    cargo(('p', -3.4, -5), ('p', 3.6, -4.4), ('b', 9.9, -9), ('p', 6, -9.8))
    flag(5.6, 4, 13, 3, 'crimson', 2, 1.2)
    pine(-10.3, -2.6, 5.4)


def slabs(col, top, seed=5):
    """Terraces of cut stone that climb to the rear, with green on their rims."""
    R.seed(seed)
    for i in range(9):
        for j in range(7):
            x, y = -9.6 + i * 2.4, 10 - j * 1.9
            n = max(0, round(top - j * 1.1 - max(0, i - 5) * 0.9 - ((i * 5 + j * 3) % 4 == 0)))
            for k in range(n):
                box(
                    x + R.uniform(-0.08, 0.08), y + R.uniform(-0.08, 0.08), k * 1.5, 2.42, 1.9, 1.44, col,
                    0.2 + 0.04 * k + R.uniform(-0.14, 0.14), 0.13,
                )
            if n > 1 and R.random() < 0.22:
                bush(x, y, R.uniform(0.4, 0.8), R.choice(('leaf', 'olive')), z=n * 1.5 - 0.3)


def grand_quarry():
    yard(22.6, 22.6, 'sand', tone=0.55)
    slabs('cream', 5.4)
    h = walls(-5.4, -5.6, 0, 9, 6, 4.6, 'rose', 'stone', 1)
    quoins(h, 'white')  # stone cutters' hall
    with left(h):
        gate(-1.8, 0, 2.8, 3.1, 'teal', 'white')
        window(2.2, 1.3, 1.4, 2, 'white', arch=True)
    with right(h):
        for u in (-1.5, 1.5):
            window(u, 1.3, 1.2, 2, 'white', arch=True, lit=u > 0)
    hip(h, 3.4, 'slate', 'slate', 3.4)
    chimney(-8, -3.6, 5.6, 3, 'stone')
    for x, y in ((4.4, 2.4), (8.4, 2.4), (4.4, 6), (8.4, 6)):
        beam((x, y, 0), (6.4, 4.2, 13), 0.4, 'oak', 0.6)  # tower crane
    beam((0.4, 1.4, 12.6), (9.4, 5.6, 14), 0.5, 'oak', 0.6)
    rod((1, 1.7, 12.7), (1, 1.7, 5.6), 0.06, 'rope', 0.4)
    box(1, 1.7, 4.2, 2, 1.5, 1.3, 'white', 0.66, 0.08)
    box(8.4, 5.1, 12.4, 1.4, 1.4, 1.4, 'stone', 0.5, 0.1)
    blocks(5.4, -5, 4, 2, 3, 1.5, 'white')
    blocks(8.6, -9.2, 2, 2, 2, 1.4, 'white')
    box(2.6, -9.2, 0, 1.2, 1.2, 3.6, 'white', 0.66, 0.1)
    box(2.6, -9.2, 3.6, 1.6, 1.6, 0.3, 'white', 0.7, 0.05)
    with at(0.4, -10.2, 0, 10):
        cart('white')
    cargo(('p', 3.9, -8), ('p', -1, -9.6), ('p', 4, -0.2))
    flag(-9.6, 8.6, 7, 3.6, 'crimson', 2, 1.2)


def grand_steelworks():
    yard(22.8, 22.8, 'dirt', tone=0.3)
    h = walls(-4, 4.4, 0, 13, 9.6, 7.6, 'brick', 'stone', 1)
    quoins(h, 'sand')
    with left(h):
        for u in (-4.6, 4.6):
            window(u, 1.8, 1.8, 3.4, 'sand', arch=True, lit=u < 0)
        box(0, -0.1, 0, 4.8, 0.3, 4.8, 'sand', 0.5, 0.08)
        box(0, -0.24, 0, 3.6, 0.12, 4, 'coal', 0.2, 0)
        box(0, -0.3, 0.2, 2.5, 0.1, 2.9, 'fire', 0.62, 0, surf='glow')
        cyl_y(0, -0.3, 3.1, 1.25, 0.1, 'fire', 0.5, True, surf='glow')
        box(0, -0.1, 6.6, 13.4, 0.34, 0.4, 'sand', 0.62)
    with right(h):
        for u in (-3, 0, 3):
            window(u, 1.8, 1.6, 3.4, 'sand', arch=True)
        box(0, -0.1, 6.6, 9.9, 0.34, 0.4, 'sand', 0.62)
    gable(
        h, 4.4, 'slate', 'slate', wall='brick', wood='iron',
        end=lambda: cyl_y(0, -0.1, 1.6, 1, 0.2, 'lit', 0.6, surf='glow'),
    )
    m = walls(-4, 4.4, 11.2, 9, 2.2, 1.6, 'iron', plinth=0)
    gable(m, 1, 'slate', 'slate', wall='iron', frame=False)  # vent along the ridge
    for x, y, t in ((-9.4, 10, 22), (-5.4, 10.6, 19), (-1.4, 10.6, 22)):
        stack(x, y, 0, 1.3, t, 'brick')
    x, y = 6.8, 3.4
    cyl(x, y, 0, 3.4, 1.4, 'stone', 0.5, 18, smooth=False)
    cyl(x, y, 1.4, 2.9, 5.2, 'iron', 0.55, 20, 2.5, surf='metal')
    cyl(x, y, 6.6, 2.5, 5.4, 'copper', 0.52, 20, 1.7, surf='metal')
    cyl(x, y, 12, 2.2, 0.5, 'iron', 0.6, 16, surf='metal')
    cyl(x, y, 12.5, 1.2, 1.8, 'iron', 0.5, 14, 1.5, surf='metal', captone=0.1)
    embers(x, y, 14.2)
    for z in (3, 5, 8.2, 10.2):
        cyl(x, y, z, 3.05 - 0.12 * z, 0.28, 'iron', 0.68, 20, surf='metal')
    with at(x, y - 3, 0):
        cyl_y(0, 0, 1.6, 0.9, 0.4, 'fire', 0.6, True, surf='glow')
        box(0, -1.6, 0.1, 0.7, 3.2, 0.14, 'fire', 0.7, 0, surf='glow')
    rod((x, y, 10.8), (x - 4.6, y + 1.4, 13.4), 0.5, 'copper', 0.55, 10, surf='metal')
    rod((x - 4.6, y + 1.4, 13.4), (x - 6.6, y + 1.4, 11), 0.5, 'copper', 0.55, 10, surf='metal')
    for s in (-0.5, 0.5):
        beam((9.2 + s, -8.6, 0.3), (7.4 + s, 1.4, 11.8), 0.2, 'iron', 0.6)  # charging ramp
    for i in range(12):
        t = (i + 0.5) / 12
        beam(
            (8.7 - 1.8 * t, -8.6 + 10 * t, 0.3 + 11.5 * t), (9.7 - 1.8 * t, -8.6 + 10 * t, 0.3 + 11.5 * t),
            0.16, 'iron', 0.5,
        )
    for bx, by, r in ((-8.8, -5.6, 2.1), (-6.4, -7, 1.6)):
        ball(bx, by, 0, r, 'coal', 0.5, 0.75, 0.35, 10, smooth=False)
    with at(-2.4, -8.4, 0, -8):
        cart()
    girders(1, 4.6, -6.4)
    cargo(('p', 4.6, -4.6), ('p', -4.4, -5.2), ('p', 1.2, -9.6), ('c', 7.4, -8.6), ('c', 8.7, -9))


def embers(x, y, z):
    cyl(x, y, z, 1.2, 0.12, 'fire', 0.7, 12, surf='glow', captone=0.8)


def hall(W, D, H, roof, x=0, y=0):
    """Brick hall under a round metal roof, its long side to the left."""
    h = walls(x, y, 0, W, D, H, 'brick')
    quoins(h, 'sand')
    n = 10
    r = D / 2 + 0.5
    for i in range(n):
        a, c = math.pi * i / n, math.pi * (i + 1) / n

        def p(t, s):
            return (x + s * (W / 2 + 0.4), y - r * math.cos(t), H - 0.1 + r * 0.62 * math.sin(t))

        slope(p(a, -1), p(a, 1), p(c, -1), p(c, 1), roof, 'metal')
    emit(
        [
            (x + W / 2, y - D / 2 * math.cos(math.pi * i / n), H + D * 0.31 * math.sin(math.pi * i / n))
            for i in range(n + 1)
        ],
        [list(range(n + 1))],
        'brick',
        0.56,
    )
    return h


def machine_hall(roof='teal'):
    yard(23, 15, 'stone', tone=0.5)
    h = hall(18, 8.4, 4.8, roof, -0.8, 1.4)
    with left(h):
        gate(0, 0, 3.2, 3.4, 'plank', 'sand', open_=True)
        box(0, -0.2, 0.3, 2, 0.1, 1.4, 'fire', 0.55, 0, surf='glow')
        box(0, -0.1, 4.3, 18.3, 0.3, 0.3, 'sand', 0.62)
        for u in (-7, -4.4, 4.4, 7):
            window(u, 1.2, 1.5, 2.3, 'sand', arch=True, lit=u == 4.4)
    with right(h):
        gate(0, 0, 2.6, 3, 'teal', 'sand')
        for u in (-2.7, 2.7):
            window(u, 1.2, 1, 2, 'sand', arch=True)
        box(0, -0.1, 4.3, 8.8, 0.3, 0.3, 'sand', 0.62)
        gear(0, 5.9, 0.95)
    stack(-8, 4.4, 4, 0.95, 11, 'brick')
    with at(5.4, -5.2, 0.3):  # a boiler waits for its ship
        rod((-2, 0, 1), (1.8, 0, 1), 0.95, 'copper', 0.55, 14, surf='metal')
        for u in (-1.9, -0.1, 1.6):
            rod((u, 0, 1), (u + 0.2, 0, 1), 1.02, 'iron', 0.6, 14, surf='metal')
        cyl(-1, 0, 1.8, 0.34, 1.1, 'iron', 0.6, 10, surf='metal')
        for u in (-1.4, 1.2):
            box(u, 0, -0.3, 0.5, 1.7, 0.5, 'oak', 0.5)
    with at(-5.2, -5.3, 0):
        cyl_y(0, 0, 1.15, 1.15, 0.3, 'iron', 0.55, surf='metal')
        cyl_y(0, -0.2, 1.15, 0.7, 0.2, 'crimson', 0.55)
        cyl_y(1.7, 0.3, 0.8, 0.8, 0.3, 'copper', 0.6, surf='metal')
    cargo(
        ('c', -8.6, -5), ('c', 9.4, 2.6), ('c', 9.6, 1.2), ('p', 1.8, -5.8), ('p', -2.6, -5), ('b', 9.5, -3),
        ('b', 9.6, -4),
    )


def pier(floors=1, roof='shingle', gear=True):
    yard(14.5, 14.5, 'sand', tone=0.5)
    h = walls(-1.4, 2.4, 0.4, 8.4, 6.2, 0.4 + 2.8 * floors, 'sky')
    cladding(h, 'sky', 0.7)
    for i in range(14):
        box(
            -6.4 + i * 0.98, -2.2, 0, 0.92, 5, 0.3, 'pale', 0.5 + R.uniform(-0.12, 0.12), 0.02
        )  # boards before the house
    with left(h):
        door(-1.2, steps=0, arch=False, col='navy')
        window(1.9, 1.1, 1.2, 1.2, shut='navy')
        box(-3.4, -0.2, 0.9, 0.8, 0.2, 0.8, 'crimson', 0.5)
        box(-3.4, -0.32, 1.05, 0.4, 0.1, 0.4, 'white', 0.8)
        for u in (-2.6, 0, 2.6) if floors > 1 else ():
            window(u, 3.9, shut='navy', flower='crimson')
    with right(h):
        for floor in range(floors):
            window(-1.4, 1.1 + 2.8 * floor, shut='navy')
            window(1.4, 1.1 + 2.8 * floor, lit=True, shut='navy')
    gable(h, 3.4, roof, 'shingle' if roof == 'shingle' else 'tile', wall='sky', wood='white', end=lambda: window(0, 0.9, 0.8, 0.9))
    chimney(-4.2, 3.6, h.h + 1.8, 2.6, 'stone', pots=1)
    if gear:
        nets(4.9, 0.4, 3.4, 90)
        nets(-3.8, -5.8, 4.2, 0)
    with at(3.4, -5.4, 0.2, 24, 1.0):  # boat, keel up
        with at(0, 0, 1.15, rx=180):
            ships.Hull(4.6, 1.9, 0.8, 0.6, 0.3, 0.1, 0.4, 0.3, 8).build(
                ((0, 0.5, 'crimson', 2), (0.5, 1, 'white', 2)), decks=(), rail='pale'
            )
    cargo(('b', -6.2, -0.2), ('b', -6.2, 0.8), ('c', 0.9, -3.8), ('p', -1.6, -3.9), ('p', 1.4, -2))
    fishrack(5.6, 4.8)


def nets(x, y, L, rot):
    """Nets hung up to dry."""
    with at(x, y, 0, rot):
        for u in (-L / 2, L / 2):
            rod((u, 0, 0), (u, 0, 2.5), 0.09, 'oak', 0.5)
        rod((-L / 2 - 0.2, 0, 2.35), (L / 2 + 0.2, 0, 2.35), 0.07, 'oak', 0.6)
        n = 12

        def f(u):
            return 1.5 + 0.35 * math.sin(u * 3.1) + 0.2 * math.sin(u * 7)

        for i in range(n + 1):
            u = -L / 2 + L * i / n
            rod((u, -0.04, 2.3), (u + 0.05, -0.1, 2.3 - f(i / n)), 0.03, 'teal', 0.6, 3)
        for k in range(1, 7):
            for i in range(n):
                a, c = i / n, (i + 1) / n
                rod(
                    (-L / 2 + L * a, -0.06, 2.3 - f(a) * k / 6), (-L / 2 + L * c, -0.06, 2.3 - f(c) * k / 6),
                    0.03, 'teal', 0.6, 3,
                )
        for i in range(6):
            ball(
                -L / 2 + L * (i + 0.5) / 6, -0.12, 2.3 - f((i + 0.5) / 6), 0.13,
                'crimson' if i % 2 else 'yellow', 0.6, n=6,
            )


def fishrack(x, y):
    """Fish in the wind."""
    for u in (-1.2, 1.2):
        rod((x, y + u, 0), (x, y + u, 2.1), 0.08, 'oak')
    for z in (1.3, 2):
        rod((x, y - 1.3, z), (x, y + 1.3, z), 0.05, 'rope')
    for z in (1.3, 2):
        for i in range(6):
            with at(x + 0.05, y - 1 + i * 0.4, z - 0.36, 0, ry=90):
                fish(0.6, 'sky', 0.7)


def bread(x, z, s=1.0, y=0):
    """Pretzel of gold: the baker's sign."""
    for i in range(14):
        a, c = i * 0.42 - 1.2, (i + 1) * 0.42 - 1.2

        def p(t):
            return (
                x + s * (0.62 * math.cos(t) + 0.2 * math.cos(3 * t)), y,
                z + s * (0.5 * math.sin(t) + 0.16 * math.sin(2 * t)),
            )

        rod(p(a), p(c), 0.11 * s, 'gold', 0.6, 6, surf='metal')


def bakery(floors=1):
    yard(14.5, 14.5, 'stone', tone=0.62)
    H = 3.4 + 2.7 * (floors - 1)
    h = walls(-0.8, 1.4, 0, 10, 7.6, H, 'ochre' if floors > 1 else 'cream')
    quoins(h, 'white' if floors > 1 else 'stone')
    with left(h):
        door(-3, w=1.4, col='teal')
        window(1.4, 0.8, 3.4, 1.6, 'white', lit=True)
        for u in (-1.2, -0.6, 0, 0.6, 1.2):
            ball(1.4 + u, -0.4, 1.05, 0.24, 'copper', 0.7, 0.7, n=7)
        box(1.4, -0.4, 0.72, 4, 0.6, 0.16, 'plank', 0.6)
        with at(1.4, 0, 0):
            awning(4.6, 1.5, 3.1, 'crimson' if floors > 1 else 'teal', 'white', 0.6)
        if floors > 1:
            for u in (-3.4, 0, 3.4):
                window(u, 4, shut='teal', flower='crimson' if u else None)
        box(-4.3, -0.5, 2.9, 0.1, 1, 0.1, 'iron', 0.5)
        bread(-4.3, 2.4, 0.9, -0.75)
    with right(h):
        window(-2, 0.9, 1.1, 1.3, lit=True)
        window(2, 0.9, 1.1, 1.3)
        if floors > 1:
            for u in (-2, 2):
                window(u, 4, shut='teal')
    gable(
        h, 4.2, 'coral' if floors == 1 else 'slate', 'tile' if floors == 1 else 'slate',
        wall='cream' if floors == 1 else 'ochre', end=lambda: window(0, 1, 0.9, 1),
    )
    dormer(
        h, 1.4, 'coral' if floors == 1 else 'slate', kind='tile' if floors == 1 else 'slate',
        wall='cream' if floors == 1 else 'ochre',
    )
    with at(5.3, 3, 0):
        cyl(0, 0, 0, 1.9, 1.5, 'brick', 0.5, 14, smooth=False)
        ball(0, 0, 1.5, 1.9, 'brick', 0.5, 0.55, n=14)
        cyl_y(0, -1.75, 0.9, 0.7, 0.4, 'fire', 0.6, True, surf='glow')  # oven
    chimney(4.8, 3.6, 2, 5.4 + 2.7 * (floors - 1), s=1.2, pots=2)
    chimney(-4, 2.6, H + 1.6, 3.4)
    cargo(
        ('s', 5.4, -2.6), ('s', 6.2, -3.3), ('s', 5.2, -3.6), ('p', -1.4, -5.2), ('p', 2.4, -5),
        ('b', -6.2, -2),
    )
    bush(-6, 4, 0.8, 'olive')
    lamp(-5.6, -6.2)
    with at(4.4, -6, 0, 12):
        box(0, 0, 0.5, 2, 1.1, 0.5, 'plank', 0.55)
        for u in (-0.6, 0.6):
            cyl_y(u, -0.65, 0.42, 0.42, 0.12, 'oak', 0.5)
        for i in range(5):
            ball(-0.7 + i * 0.35, R.uniform(-0.3, 0.3), 1.1, 0.25, 'copper', 0.7, 0.65, n=7)


def storage_grand(floors=3, rise=0, spires='teal'):
    yard(23, 15, 'stone', tone=0.5)
    h = walls(-1, 1.2, 0, 18, 8.6, 0.5 + 2.9 * floors, 'rose', 'stone', 1)
    quoins(h, 'white', 0.9, 0.65)
    with left(h):
        for z in (3.4, 6.3, 9.2)[: floors - 1]:
            box(0, -0.08, z, 18.3, 0.26, 0.24, 'white', 0.64)
            for u in (-6.4, -3.4, 3.4, 6.4):
                window(u, z + 0.7, 1.1, 1.3, 'white', arch=z < 4, lit=u == 3.4 and z < 4)
        for u in (-6.4, 6.4):
            gate(u, 0, 2.6, 2.9, 'teal', 'white')
        for u in (-3.4, 3.4):
            window(u, 1.2, 1.1, 1.4, 'white', arch=True)
    with right(h):
        gate(0, 0, 2.6, 2.9, 'teal', 'white')
        for z in (3.4, 6.3, 9.2)[: floors - 1]:
            box(0, -0.08, z, 8.9, 0.26, 0.24, 'white', 0.64)
            for u in (-2.7, 0, 2.7):
                window(u, z + 0.7, 1.1, 1.3, 'white', arch=z < 4, lit=u == 0 and z > 4)
    hip(h, 4.4, 'slate', 'slate', 10.4)
    t = walls(-1, -2.6, 0, 4.4, 2.4, 13.4 + rise, 'white', 'stone', 1)
    quoins(t, 'stone')  # hoist tower
    with left(t):
        gate(0, 0, 2.4, 2.8, 'plank', 'sand', open_=True)
        for z in (4.2, 7.4, 10.8)[: 2 + (rise > 2)]:
            gate(0, z, 1.6, 2, 'teal', 'sand')
        window(0, 10.8 + rise, 1.4, 1.6, 'sand', arch=True, lit=True)
        beam((0, 0.2, 10.2), (0, -2.6, 10.2), 0.32, 'oak', 0.6)
        rod((0, -2.4, 10.2), (0, -2.4, 6.2), 0.05, 'rope')
        crate(0, -2.4, 5.1, 1.1)
    with right(t):
        window(0, 10.8 + rise, 1, 1.6, 'sand', arch=True)
    hip(Block(-1, -2.6, 13.4 + rise, 4.4, 2.8, 0), 3.4, spires, 'slate', 1, 0.5, 0.2)
    cargo(
        ('c', -8.6, -5), ('c', -7.2, -5.3), ('c', 9.5, 0), ('c', 9.6, -1.4), ('b', 4.2, -5), ('b', 5, -5.3),
        ('b', 4.6, -6.2), ('b', 9.4, 3), ('s', 7.8, -5.4), ('s', 8.6, -5), ('p', 2, -6), ('p', -4.4, -5.6),
    )
    crate(-7.9, -5.1, 1.2, 1)


def planked(L, B):
    """The ship on the slip, nearly done."""
    with at(0, 0, 1, 90):
        ships.Hull(L, B, 2.6, 0.62, 1.2, 1.4, 1.5, 0.9, 15).build(
            (
                (0, 0.34, 'crimson', 2), (0.34, 0.4, 'white', 1), (0.4, 0.74, 'navy', 3),
                (0.74, 0.82, 'yellow', 1), (0.82, 1, 'pale', 2),
            ),
            decks=((0, 0.25, 0.6), (0.25, 1, 1)),
            rail='pale',
        )
        ships.mast(-2, 1, 6, 0.22)
        ships.mast(3, 1, 4.4, 0.22)


def rigged(L, B):
    """Ready for her launch."""
    planked(L, B)
    for u, high in ((-4.6, 11), (0.2, 13.5), (4.6, 10)):
        rod((u, 0, 1), (u, 0, high), 0.26, 'pale', 0.6)
        for z in (high * 0.55, high * 0.8):
            rod((u, -2.6, z), (u, 2.6, z), 0.2, 'pale', 0.6)
            rod((u + 0.1, -2.4, z + 0.3), (u + 0.1, 2.4, z + 0.3), 0.36, 'sail', 0.7, 8)
    pennants((-7, 0, 5), (-4.6, 0, 11), 6, 0.3)
    pennants((-4.6, 0, 11), (0.2, 0, 13.5), 5, 0.4)
    pennants((0.2, 0, 13.5), (7.4, 0, 5), 8, 0.3)


def cookhouse(floors=1):
    """The pot did not fit through the door."""
    yard(14.5, 14.5, 'stone', tone=0.58)
    h = walls(-1.8, 2.6, 0, 9, 6.6, 0.6 + 2.8 * floors, 'sky')
    quoins(h, 'brick')
    with left(h):
        door(-2.8, col='crimson')
        window(0.8, 0.9, 3, 1.4, lit=True)
        box(0.8, -0.5, 0.7, 3.8, 0.8, 0.16, 'plank', 0.6)
        for i in range(6):
            cyl(-0.7 + i * 0.6, -0.55, 0.86, 0.24, 0.5, ('crimson', 'fire', 'violet')[i % 3], 0.4, 8)
            cyl(-0.7 + i * 0.6, -0.55, 1.36, 0.27, 0.12, 'white', 0.7, 8)
        for u in (-2.8, 0, 2.8) if floors > 1 else ():
            window(u, 3.9, shut='crimson', flower='yellow')
    with right(h):
        for floor in range(floors):
            window(-1.5, 1 + floor * 2.9)
            window(1.5, 1 + floor * 2.9, lit=True)
    hip(h, 3.6, 'red')
    chimney(-3.6, 3.4, h.h + 1, 4, s=1.4)
    x, y, r = 4, -3.2, 2 + 0.2 * floors
    cyl(x, y, 0, r, 1.1, 'brick', 0.5, 14, jit=0.1)
    with at(x, y, 0, 30):
        cyl_y(0, -r + 0.1, 0.1, 0.8, 0.3, 'fire', 0.6, True, surf='glow')
    ball(x, y, 2.3, r, 'copper', 0.5, 0.75, n=16, surf='metal')
    cyl(x, y, 2.8, r - 0.15, 1.2, 'copper', 0.6, 18, r, 'metal')
    cyl(x, y, 4, r - 0.25, 0.04, 'yellow', 0.4, 18)
    for i in range(7):
        ball(x + 1.2 * math.cos(i * 2.4), y + 1.2 * math.sin(i * 2.4), 4.05, 0.26, ('crimson', 'leaf')[i % 2], 0.6, 0.5, n=6)
    rod((x, y, 3.8), (x + 1.4, y + 1.6, 6.6), 0.14, 'pale', 0.6)
    if floors > 1:
        stack(4.8, 4.4, 0, 0.8, 11, 'brick')
        dormer(h, 1, 'red', wall='sky')
    logs(-5, -5.4, 2.6, 2, 0.3)
    person(0.6, -4.6, col='white')
    cargo(('b', 5.4, 1.2), ('c', -2, -5.6), ('s', 6.2, 0.2))
