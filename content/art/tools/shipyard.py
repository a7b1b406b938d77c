"""The ships of the shop, each with a hull and a rig of its own; importing this adds them to ships.MODELS.
A moving part costs a draw call for every ship in the harbour, so none has more than two."""
from ships import *
from corners import duck


def ship(f):
    MODELS[f.__name__] = ALL[f.__name__] = f
    return f


def hull(L, B, H, col, band, keel='crimson', rail='pale', top=None, decks=((0, 0.25, 0.45), (0.25, 1, 0.75)), **shape):
    h = Hull(L, B, H, **shape)
    h.build(((0, 0.3, keel, 1), (0.3, 0.36, 'white', 1), (0.36, 0.76, col, 3), (0.76, 0.86, band, 1), (0.86, 1, top or col, 1)), decks=decks, rail=rail)
    return h


def stand(h, y, high, flags='crimson', top=False):
    """A mast with its shrouds and its flag; answers where it ends."""
    mast(y, 0.8, high - 0.8, 0.12 + high * 0.008, top=top)
    shrouds(h, y, high * 0.7, min(0.86, max(0.06, 0.47 - y / h.L)), k=2)
    flag(0, y, high - 0.1, 0.8, flags, 1.4, 0.7, 80)
    return (0, y, high)


def bowsprit(h, top, reach, jibs=2):
    root = h.p(1, 1)
    tip = Vector((0, root.y - reach, root.z + reach * 0.35))
    rod((0, root.y + 0.7, root.z - 0.2), tip, 0.13, 'pale', 0.6, 6, 0.06)
    rod(top, tip, 0.03, 'tar', 0.4, 3)
    for i in range(jibs):
        jib((0, top[1] - 0.2, top[2] * (0.88 - 0.17 * i)), tip.lerp(root, i / max(jibs - 0.5, 1)), (0.5 - 0.2 * i, top[1] - 1.1 + 0.2 * i, root.z + 0.7))


def gaff(y, foot, high, boom, stripe=None, topsail=True):
    """A four-cornered sail behind its mast."""
    with at(0, y, 0, -8):
        throat, peak = (0, 0.2, high * 0.64), (0, boom * 0.7, high * 0.84)
        rod((0, 0.1, foot), (0, boom, foot + 0.3), 0.09, 'pale', 0.6, 5)
        rod(throat, peak, 0.08, 'pale', 0.6, 5)
        with group('unfolded'):
            sheet((throat, peak), ((0, 0.2, foot + 0.15), (0, boom - 0.1, foot + 0.45)), 0, nu=5, nv=3, band=stripe)
            if topsail:
                sheet(((0, 0.15, high - 0.3),) * 2, ((0, 0.2, high * 0.67), (0, boom * 0.66, high * 0.85)), 0, nu=2, nv=2)
        with group('folded'):
            roll((0, 0.3, foot + 0.25), (0, boom - 0.1, foot + 0.55), 0.26, n=5)


def lateen(y, foot, high, reach, stripe=None):
    """A triangle under a long slanting yard."""
    with at(0.25, y, 0, -10):
        tack, peak, clew = (0, -reach * 0.5, foot + 0.3), (0, reach * 0.42, high * 1.22), (0, reach * 0.5, foot)
        rod(tack, peak, 0.12, 'oak', 0.6, 5, 0.07)
        with group('unfolded'):
            sheet((peak, peak), (tack, clew), 0, nu=7, nv=3, band=stripe)
        with group('folded'):
            roll(Vector(tack) - Vector((0, 0, 0.2)), Vector(peak) - Vector((0, 0, 0.3)), 0.24, stripe or 'sail')


def squares(y, foot, high, wide, n, stripe=None):
    """Square sails one above the other, braced a little so that they show from the side as well."""
    shares = [1.25 - 0.5 * i / max(1, n - 1) for i in range(n)]
    z = foot
    with at(0, y, 0, 18):
        for i, share in enumerate(shares):
            yard_ = z + (high * 0.94 - foot) * share / sum(shares)
            square(0, z + 0.1, yard_, wide * (1 - 0.18 * i), wide * (1 - 0.18 * (i + 1) + 0.08 * (n == 1)), 1.2 - 0.2 * i, stripe if i == min(1, n - 1) else None)
            z = yard_


def battened(y, foot, high, wide, col):
    """A sail with ribs, that folds like a fan."""
    with at(0.25, y, 0, -12):
        ribs = [((0, -wide * 0.22, foot + (high - foot) * 0.7 * i / 5), (0, wide * (0.7 + 0.16 * math.sin(i * 0.75) - 0.012 * i * i), foot + (high - foot) * 1.08 * i / 5)) for i in range(6)]
        with group('unfolded'):
            for i, (low, up) in enumerate(zip(ribs, ribs[1:])):
                sheet(up, low, 0, col if i % 2 == 0 else 'sail', 2, 1)
                rod(*up, 0.09, 'oak', 0.5, 4)
        with group('folded'):
            for i in range(3):
                roll(*[Vector(p) + Vector((0, 0, 0.36 * i + 0.1)) for p in ribs[0]], 0.2, col if i % 2 == 0 else 'sail', 3)
        rod(*ribs[0], 0.1, 'oak', 0.5, 4)


def deckhouse(y, z, w, d, high=1.3, col='white', roof='pale', over=0.4):
    box(0, y, z, w, d, high, col, 0.56, 0)
    box(0, y, z + high, w + over, d + over, 0.16, roof, 0.62, 0)
    n = max(1, round(d / 1.2))
    for i in range(n):
        box(0, y + (i + 0.5 - n / 2) * d / n, z + high * 0.42, w + 0.08, 0.7, high * 0.4, 'glass', 0.55 + 0.15 * (i % 2), 0)
    box(0, y, z + high * 0.42, w * 0.7, d + 0.08, high * 0.4, 'glass', 0.7, 0)


def funnel(x, y, z, r, high, col, top='black'):
    cyl(x, y, z, r, high * 0.8, col, 0.55, 12, cap=False)
    cyl(x, y, z + high * 0.62, r + 0.03, high * 0.08, 'white', 0.6, 12, cap=False)
    cyl(x, y, z + high * 0.8, r, high * 0.2, top, 0.5, 12, r * 1.1, captone=0)


def ensign(h, col):
    """What a steamer has for sails: a flag that stands out while it runs, and hangs at the pier."""
    y, z = h.p(0, 1).y - 0.3, h.rail(0)
    for state, wide in (('unfolded', 1.7), ('folded', 0.6)):
        with group(state):
            flag(0, y, z, 2, col, wide, 1, 80)


def castle(y, z, w, d, col):
    box(0, y, z, w, d, 1.3, col, 0.5, 0)
    box(0, y, z + 0.9, w + 0.2, d + 0.2, 0.2, 'gold', 0.55, 0)
    box(0, y, z + 1.3, w - 0.5, d - 0.5, 0.03, 'pale', 0.55, 0)
    for i in range(round(d / 0.9)):
        for side in (-1, 1):
            box(side * (w / 2 - 0.12), y - d / 2 + 0.3 + i * 0.9, z + 1.3, 0.24, 0.5, 0.45, 'white', 0.6, 0)


def load(z, *places):
    for i, (x, y) in enumerate(places):
        crate(x, y, z, 0.8, 12) if i % 3 == 2 else barrel(x, y, z, 0.36, 0.85)


@ship
def yawl():
    h = hull(12.6, 3.9, 1.5, 'ochre', 'navy', 'teal', bow=0.8, stern=0.5, rake=1.1, depth=0.65, n=13)
    tops = stand(h, -2, 10.4, 'navy'), stand(h, 4.4, 7, 'navy')
    with paint(sail='coral'):
        gaff(-2, 2.4, 10.4, 5.4)
        gaff(4.4, 2.6, 7, 3, topsail=False)
    bowsprit(h, tops[0], 2.4, 1)
    for x, y, z, col in ((0, 0.2, 0.8, 'navy'), (0, 2, 0.8, 'crimson'), (0, 1.1, 1.4, 'teal')):  # biscuit tins
        cyl(x, y, z, 0.8, 0.5, col, 0.55, 10)
        cyl(x, y, z + 0.5, 0.85, 0.14, 'gold', 0.6, 10)
    fittings(h, tops, 'navy')


@ship
def felucca():
    h = hull(13.4, 3.6, 1.2, 'crimson', 'white', 'navy', transom=0.4, bow=1.5, stern=0.8, rake=2, depth=0.6, n=13)
    top = stand(h, -0.8, 8.6, 'yellow')
    lateen(-0.8, 2.5, 9.4, 12.4, 'crimson')
    rod((0, 5.8, 1.6), (0, 6.4, 5), 0.07, 'pale')
    for i, (a, b) in enumerate((((6.4, 4.8), (7.1, 4.7)), ((7.1, 4.7), (7.8, 4.5)), ((7.7, 4.7), (7.9, 3.7)))):  # the sock dries astern
        rod((0, *a), (0, *b), 0.34, ('white', 'navy')[i % 2], 0.6)
    load(0.6, (0.6, 2), (-0.6, 2.6), (0, -3.2))
    fittings(h, (top,), 'yellow')


@ship
def bathtub():
    def ring(w, l, z):
        return [(w * math.copysign(abs(math.cos(t)) ** 0.6, math.cos(t)), l * math.sin(t), z + 0.5 * math.sin(t) ** 2 * (z > 1)) for t in (i * math.pi / 9 for i in range(18))]

    rings = [ring(2, 4.6, -0.5), ring(2.5, 5.4, 0.4), ring(2.7, 5.9, 1.9), ring(3.05, 6.3, 2.05), ring(2.9, 6.1, 2.35), ring(2.5, 5.7, 2.1), ring(2.4, 5.5, 1.4)]
    for low, up, col in zip(rings, rings[1:], ('sky', 'white', 'gold', 'gold', 'gold', 'white')):
        emit(low + up, [(i, (i + 1) % 18, 18 + (i + 1) % 18, 18 + i) for i in range(18)], col, 0.62)
    emit(rings[-1], [range(18)], 'pale', 0.55)
    mast(0.6, 1.2, 9.4, 0.2, 'stone', False)
    rod((0, 0.6, 10.5), (0, -0.8, 10.9), 0.13, 'stone', 0.7)
    cyl(0, -0.9, 10.2, 0.7, 0.7, 'stone', 0.7, 10, 0.15)  # the shower
    squares(0.6, 3.6, 10, 6, 1, 'sky')
    duck(0, -4.3, 1.9, 2.5)
    for side, col in ((-1, 'crimson'), (1, 'navy')):
        rod((side * 0.8, 5.4, 2.4), (side * 0.8, 5.4, 3.5), 0.16, 'gold', 0.6)
        ball(side * 0.8, 5.4, 3.6, 0.36, col, 0.6, 0.6, n=6)
        with group('oar' + 'LR'[side > 0]):
            rod((side * 1.6, 1.8, 2.9), (side * 4.6, 1.8, 0.5), 0.1, 'pale', 0.6, 5)
            beam((side * 4.2, 1.8, 0.8), (side * 5.3, 1.8, -0.1), 0.7, 'plank', 0.65, 0.14)
    for x, y, r in ((1, 3.6, 0.7), (0, 4, 0.9), (-1.1, 3.3, 0.6), (1.2, -1.8, 0.6), (-0.9, -2, 0.7)):
        ball(x, y, 1.9, r, 'white', 0.8)
    with group('unfolded'):
        flag(0, 0.6, 10.5, 1, 'navy', 1.4, 0.7, 80)
    fittings(Hull(11.6, 5.9, 2.1, 0.6, 0.4, 0.4, 0), ((0, 0.6, 10.4),), 'navy')


@ship
def lugger():
    h = hull(15.4, 4.3, 1.6, 'white', 'white', 'navy', bow=0.7, stern=0.5, rake=0.4)
    for i in range(14):  # by air mail
        for side in (-1, 1):
            beam(h.p(0.04 + i * 0.064, 0.72, side, 0.03), h.p(0.07 + i * 0.064, 0.95, side, 0.03), 0.1, ('crimson', 'navy')[i % 2], 0.55, 0.36, bev=0)
    tops = stand(h, -3.8, 11), stand(h, 3, 10)
    for y, high, wide in ((-3.8, 11, 6), (3, 10, 5.4)):
        with at(0.25, y, 0, -12):
            head = (0, -wide * 0.25, high * 0.76), (0, wide * 0.6, high * 0.95)
            rod(*head, 0.1, 'oak', 0.6, 5)
            with group('unfolded'):
                sheet(head, ((0, -wide * 0.3, 2.7), (0, wide * 0.76, 2.9)), 0, nu=4)
                box(0, wide * 0.4, high * 0.62, 0.22, 1.4, 1.7, 'crimson' if y < 0 else 'teal', 0.6, 0, surf='cloth')
                for k in range(3):
                    box(0, wide * 0.2, 3.7 + k * 0.7, 0.2, wide * 0.6, 0.12, 'navy', 0.6, 0, surf='cloth')
            with group('folded'):
                roll(*[Vector(p) - Vector((0, 0, 0.25)) for p in head], 0.3)
    bowsprit(h, tops[0], 2.6, 1)
    deckhouse(5.6, 1.4, 2.2, 1.8, 1, roof='crimson')
    load(0.9, (0.7, -0.6), (-0.7, 0), (0.5, 1))
    fittings(h, tops, 'crimson')


@ship
def butterfingers():
    schooner(hull='yellow', band='black', keel='crimson', stripe='yellow', flags='black')
    for side in (-1, 1):
        beam((side * 1.2, -5.8, 2.2), (side * 2.7, -6.2, 3.9), 0.24, 'oak', 0.6)
        rod((side * 2.7, -6.2, 3.9), (side * 2.7, -6.2, 0.8), 0.05, 'rope', 0.6, 3)
        with group('anchor'), at(side * 2.7, -6.2, 1.6):
            rod((0, 0, 0), (0, 0, 2), 0.14, 'iron', 0.7, 4)
            rod((0, -0.55, 1.6), (0, 0.55, 1.6), 0.11, 'iron', 0.7, 4)
            for fluke in (-1, 1):
                rod((0, 0, 0), (0, fluke * 0.9, 0.6), 0.17, 'iron', 0.7, 4, 0.08)


@ship
def brig():
    h = hull(16.6, 4.8, 1.9, 'rose', 'white', 'navy', 'white', bow=0.9, stern=1)
    tops = stand(h, -3.4, 12, 'teal', True), stand(h, 2, 13, 'teal', True)
    squares(-3.4, 3.4, 12, 5.8, 2, 'rose')
    squares(2, 4.6, 13, 6.2, 2, 'rose')
    gaff(2, 3.2, 9, 5.4, topsail=False)
    bowsprit(h, tops[0], 3)
    deckhouse(5.6, 1.8, 2.6, 2.2, 1.1, roof='teal')
    for side in (-1, 1):  # always on time
        p = h.p(0.12, 0.82, side, 0.1)
        with at(*p, 90):
            cyl_y(0, 0, 0, 0.8, 0.2, 'gold', 0.6, n=6)
            cyl_y(0, 0, 0, 0.62, 0.3, 'white', 0.8, n=6)
            box(0, 0, 0, 0.12, 0.36, 0.5, 'black', 0.4, 0)
            box(0.17, 0, -0.05, 0.4, 0.36, 0.12, 'black', 0.4, 0)
    stern_windows(h, 0.72, 3)
    fittings(h, tops, 'teal')


@ship
def junk():
    h = hull(17.4, 5.2, 1.6, 'hull', 'yellow', 'tar', 'oak', 'teal', transom=0.8, bow=1.5, stern=2.2, rake=1.6)
    tops = stand(h, -5.4, 9.4), stand(h, -0.6, 12.6), stand(h, 6.2, 9.6)
    for (_, y, high), foot, wide in zip(tops, (3.2, 2.8, 4.8), (4.2, 6.6, 3.6)):
        battened(y, foot, high, wide, 'teal')
    deckhouse(4.2, 1.4, 3, 2.2, 1.6, 'crimson', 'teal', 0.8)
    stern_windows(h, 0.8, 4)
    load(0.9, (1, -2.6), (-1, -3), (0.8, 1.6))
    fittings(h, tops, 'crimson')


@ship
def tern():
    """A schooner with three masts."""
    h = hull(19.6, 4.5, 1.7, 'white', 'gold', 'teal', 'white', transom=0.5, bow=1.1, stern=0.7, rake=2.2)
    tops = [stand(h, y, high, 'blossom') for y, high in ((-5, 12.4), (0, 13.2), (5, 12.6))]
    for _, y, high in tops:
        gaff(y, 2.8, high, 4.5, 'sky')
    bowsprit(h, tops[0], 2.6, 3)
    deckhouse(2.4, 1, 2.2, 3, 1.1, roof='sky')
    h.ports(0.62, [0.2 + i * 0.1 for i in range(6)], 'glass', 'gold', 0.3)
    fittings(h, tops, 'blossom')


@ship
def cog():
    h = hull(16.4, 7, 2.7, 'slate', 'white', 'tar', 'oak', 'teal', transom=0.55, bow=1.2, stern=1.2, rake=1, depth=1)
    top = stand(h, -0.6, 14, 'violet', True)
    squares(-0.6, 4.6, 13.6, 9.6, 1, 'slate')
    barrel(0, -0.6, 12.7, 0.8, 0.9)
    castle(5.6, 3.2, 5, 4.2, 'teal')
    castle(-6.6, 3.4, 2.8, 2.6, 'teal')
    rod((0, -8, 3.6), (0, -10, 3.2), 0.5, 'yellow', 0.55, 5, 0.05)  # the beak
    load(2, (1.6, 1.4), (-1.6, 1.8), (0.2, 2), (1.8, -2.6), (-1.5, -3), (0, -3.4))
    fittings(h, (top,), 'violet')


@ship
def frigate():
    h = Hull(21, 5.2, 2.4, 0.7, 0.7, 0.8, 1.4, 0.85, 16)
    h.build(((0, 0.3, 'copper', 1), (0.3, 0.56, 'black', 2), (0.56, 0.86, 'white', 1), (0.86, 1, 'black', 1)), decks=((0, 1, 0.6),), rail='black')
    for i in range(21):  # the black keys
        for side in (-1, 1) if i % 7 not in (2, 6) else ():
            t = 0.06 + i * 0.04
            beam(h.p(t, 0.68, side, 0.02), h.p(t, 0.87, side, 0.02), 0.4, 'black', 0.4, 0.4, bev=0)
    tops = [stand(h, y, high, 'black', True) for y, high in ((-5.6, 13.4), (0, 15), (5.4, 12))]
    for (_, y, high), n in zip(tops, (3, 3, 2)):
        squares(y, 3.8 if n == 3 else 6, high, 6.2 if n == 3 else 4.6, n)
    gaff(5.4, 3.4, 9, 4.6, 'black', False)
    bowsprit(h, tops[0], 2.8)
    stern_windows(h, 0.72, 5)
    fittings(h, tops, 'black')


@ship
def barque():
    h = hull(22.6, 5.4, 2.1, 'green', 'yellow', 'crimson', 'white', bow=1, stern=0.8, rake=1.6)
    tops = [stand(h, y, high, 'green') for y, high in ((-7, 13), (-2.4, 14), (2.2, 14), (6.8, 11.6))]
    for _, y, high in tops[:3]:
        squares(y, 3.8, high, 5.8, 2, 'green')
    gaff(6.8, 4.8, 11.6, 4)
    bowsprit(h, tops[0], 2.2)
    box(0, 9.2, 2.2, 2.4, 2.4, 0.6, 'white', 0.7, 0.15)  # the watch sleeps here
    box(0, 9.2, 4.1, 3, 3, 0.45, 'crimson', 0.55, 0)
    for x, y in ((-1.3, 7.9), (1.3, 7.9), (-1.3, 10.5), (1.3, 10.5)):
        rod((x, y, 2), (x, y, 4.9), 0.11, 'gold', 0.6, 4)
    fittings(h, tops, 'green')


@ship
def xebec():
    h = hull(21, 5, 1.7, 'crimson', 'gold', 'navy', 'gold', transom=0.5, bow=1.4, stern=2, rake=2.6)
    tops = [stand(h, y, high, 'yellow') for y, high in ((-6, 9.6), (0.2, 11.4), (6.4, 8.6))]
    for (_, y, high), foot, reach in zip(tops, (3.4, 2.8, 4.4), (8.4, 9.6, 5.6)):
        lateen(y, foot, high + 0.6, reach, 'yellow')
    rod((0, -10.6, 2.6), (0, -13.2, 3.6), 0.2, 'gold', 0.6)
    cyl(0, -13.9, 2.8, 0.45, 0.9, 'gold', 0.6, 10, 1, captone=0.3)  # the ladle
    h.ports(0.62, [0.24 + i * 0.09 for i in range(6)])
    stern_windows(h, 0.8, 3)
    fittings(h, tops, 'yellow')


@ship
def tug():
    h = hull(16, 5.8, 1.6, 'teal', 'white', decks=((0, 1, 0.35),), rail='black', transom=0.75, bow=1.4, stern=0.2, rake=0.6)
    kettle = [(2.1, 1.2), (2.55, 2.4), (2.4, 3.8), (1.6, 5)]
    for (r0, z0), (r1, z1) in zip(kettle, kettle[1:]):
        cyl(0, 1.6, z0, r0, z1 - z0, 'copper', 0.4 + z0 * 0.07, 16, r1, captone=0.1)
    with group('lid'):
        cyl(0, 1.6, 5, 1.7, 0.6, 'gold', 0.55, 14, 0.7)
        ball(0, 1.6, 5.9, 0.42, 'black', 0.5, n=6)
    rod((0, 3.4, 2.8), (0, 5.8, 4.4), 0.75, 'copper', 0.55, 8, 0.55)
    funnel(0, 5.7, 3.9, 0.56, 3, 'copper', 'gold')
    handle = [(0, 1.6 + 2 * math.cos(i * math.pi / 6), 4.6 + 3.6 * math.sin(i * math.pi / 6)) for i in range(7)]
    for a, b in zip(handle, handle[1:]):
        rod(a, b, 0.22, 'black', 0.6)
    deckhouse(-3, 1.4, 3.2, 3, 1.5)
    deckhouse(-3.1, 3, 2.4, 2, 1.5, roof='crimson')
    for t in (0.2, 0.38, 0.56, 0.74):
        for side in (-1, 1):
            with at(*h.p(t, 0.7, side, 0.15), 90):
                cyl_y(0, 0, 0, 0.5, 0.3, 'rope', 0.5, n=4)
    mast(-5.2, 2, 6, 0.12, top=False)
    ensign(h, 'teal')
    fittings(h, ((0, -5.2, 8),), 'teal')


@ship
def sternwheeler():
    with at(0, -1.4):
        h = hull(18.6, 5.6, 1, 'white', 'rose', 'navy', 'white', decks=((0, 1, 0.15),), transom=0.92, bow=0.5, stern=0.1, rake=0.8)
        for floor, (y, w, d) in enumerate(((1.6, 4, 13), (1.8, 3.4, 11), (1, 2.4, 5))):
            deckhouse(y, 0.9 + floor * 1.75, w, d, 1.6, roof='rose' if floor == 2 else 'pale', over=1.3 if floor < 2 else 0.6)
        for side in (-1, 1):
            for i in range(9):
                rod((side * 2.5, -5 + i * 1.65, 0.9), (side * 2.3, -4.4 + i * 1.5, 4.3), 0.07, 'white', 0.7, 3)
            rod((side * 2.5, -5, 3.3), (side * 2.5, 8.2, 3.3), 0.08, 'rose', 0.5, 3)
            funnel(side * 1.3, -4.4, 2.6, 0.48, 7.4, 'navy', 'gold')
            beam((side * 2.5, 8, 1.1), (side * 2.5, 11.6, 1.5), 0.3, 'white', 0.6)
        rod((-1.3, -4.4, 8), (1.3, -4.4, 8), 0.1, 'gold', 0.6, 4)
        mast(-8, 1, 5, 0.1, top=False)
        fittings(h, ((0, -8, 6), (0, 1, 6.4)), 'rose')
        for state, wide in (('unfolded', 1.7), ('folded', 0.6)):
            with group(state):
                flag(0, 1, 6, 2, 'rose', wide, 1, 80)
    with group('wheel'), at(0, 10, 1.5):
        for i in range(10):
            with at(rx=i * 36):
                box(0, 0, 1.3, 4.4, 0.14, 0.7, 'crimson', 0.55, 0)
                for x in (-2.1, 2.1):
                    box(x, 0, 0, 0.16, 0.18, 1.9, 'crimson', 0.4, 0)
                    box(x, 0, 1.3, 0.18, 0.95, 0.16, 'white', 0.6, 0)


@ship
def freighter():
    h = hull(23.6, 6.4, 2.7, 'iron', 'stone', decks=((0, 1, 0.35),), rail='stone', transom=0.72, bow=1.3, stern=0.4, rake=1.2, depth=1)
    deckhouse(7, 2.4, 4.8, 5.6, 1.6)
    deckhouse(5.8, 4.1, 4.2, 2.8, 1.5, roof='crimson', over=0.9)
    funnel(0, 8.6, 4, 1.15, 4.8, 'crimson')
    for y in (-6, 0.4):
        mast(y, 2.3, 8, 0.24, 'yellow', False)
        rod((0, y, 3.6), (0.8, y + 3.4, 7.6), 0.15, 'yellow', 0.55, 5)
        rod((0, y, 10), (0.8, y + 3.4, 7.6), 0.04, 'tar', 0.4, 3)
        rod((0.8, y + 3.4, 7.6), (0.8, y + 3.4, 5.4), 0.04, 'tar', 0.4, 3)
    for i, (y, z) in enumerate(((-4.2, 0), (-2.6, 0), (-1, 0), (-3.4, 1), (-1.8, 1), (2.2, 0), (2.2, 1))):
        for x in (-1.15, 1.15):
            box(x, y, 2.35 + z * 1.25, 2.1, 1.45, 1.2, ('plank', 'teal', 'pale', 'coral', 'navy')[(i + (x > 0) * 2) % 5], 0.55, 0.06)
    load(2.8, (0.8, -8), (-0.8, -7.8))
    h.ports(0.62, [0.12 + i * 0.06 for i in range(4)], 'lit', 'stone', 0.3)
    ensign(h, 'navy')
    fittings(h, ((0, -6, 10.3), (0, 0.4, 10.3)), 'navy')


def star(z, r, col, points):
    """Over the middle of the ship, round which the game turns it."""
    with group('wisp'):
        for i in range(points):
            with at(0, 0, z, ry=i * 360 / points):
                rod((0, 0, 0), (0, 0, r), r * 0.3, col, 0.9, 4, 0.02, 'glow')


@ship
def night_steamer():
    steamer(hull='navy', line='yellow', funnel='black', wheel='navy', roof='navy', flags='yellow')
    rod((0, 0, 3.2), (0, 0, 10.2), 0.1, 'gold', 0.6)
    star(11.2, 1.4, 'lit', 5)


@ship
def flagship():
    h = hull(24.4, 5.8, 2.5, 'navy', 'gold', rail='white', top='white', decks=((0, 1, 0.3),), transom=0.66, bow=1, stern=0.4, rake=1.4, depth=0.9)
    h.ports(0.6, [0.14 + i * 0.06 for i in range(12)], 'lit', 'gold', 0.3)
    deckhouse(0.8, 2.2, 4.4, 16, 1.5, over=0.8)
    deckhouse(0.4, 3.8, 3.8, 13.6, 1.4, over=0.8)
    deckhouse(-5.4, 5.3, 3.8, 1.8, 1.3, roof='navy', over=0.7)
    for y in (-2.4, 1.2, 4.8):
        funnel(0, y, 5.3, 1, 4.2, 'yellow')
        for side in (-1, 1):
            beam((side * 2.1, y - 1, 5.8), (side * 2.1, y + 1, 5.8), 0.7, 'coral', 0.6, 0.45, bev=0.15)
    mast(-8.6, 2.4, 9.6, 0.14, top=False)
    mast(9.4, 2.4, 8.6, 0.14, top=False)
    rod((0, -8.6, 12), (0, 9.4, 11), 0.03, 'tar', 0.4, 3)
    with group('screw'):
        for a in (0, 2.1, 4.2):
            beam((0, 12.5, -0.2), (0.7 * math.cos(a), 12.5, -0.2 + 0.7 * math.sin(a)), 0.3, 'gold', 0.6, 0.06)
    ensign(h, 'crimson')
    fittings(h, ((0, -8.6, 12), (0, 9.4, 11)), 'crimson')


@ship
def carrack():
    h = hull(19.6, 6, 2.4, 'white', 'gold', 'navy', 'gold', 'violet', bow=1.4, stern=1.8)
    tops = [stand(h, y, high, 'violet', True) for y, high in ((-5.4, 12), (-0.4, 15), (4, 10.6), (7.8, 9.4))]
    squares(-5.4, 5, 12, 5, 2, 'gold')
    squares(-0.4, 3.8, 15, 7.6, 2, 'violet')
    lateen(4, 5.2, 9.6, 5)
    lateen(7.8, 5.8, 8.6, 3.6)
    castle(7, 3.4, 4.4, 5, 'white')
    castle(-7.6, 3.3, 2.6, 2.6, 'white')
    bowsprit(h, tops[0], 2.4, 0)
    h.ports(0.58, (0.3, 0.42, 0.54, 0.66), 'violet', 'gold')
    stern_windows(h, 0.78, 4)
    fittings(h, tops, 'violet')


@ship
def snowball():
    h = hull(15, 5.2, 1.8, 'sky', 'white', 'navy', 'white', 'crimson', bow=1.6, stern=1.2, rake=0.8)
    tops = stand(h, -4.2, 9.4), (0, 0, 11.6)
    mast(0, 0.8, 11.4, 0.22)
    squares(-4.2, 3.8, 9.4, 5, 1, 'crimson')
    gaff(0, 3, 11.6, 5.4, 'sky')
    star(13.2, 1.4, 'white', 6)
    runner = [(0, -7.8 - 1.3 * math.sin(i * 0.8), 4.2 - 1.3 * math.cos(i * 0.8) * (1 - i * 0.06)) for i in range(7)]  # curled like a sleigh
    for a, b in zip(runner, runner[1:]):
        rod(a, b, 0.22, 'gold', 0.6)
    for z, r in ((2.7, 0.95), (3.9, 0.68), (4.8, 0.48)):
        ball(0, 6.4, z, r, 'white', 0.8)
    cyl(0, 6.4, 5.1, 0.42, 0.5, 'navy', 0.5, 8)
    rod((0, 6, 4.8), (0, 5.4, 4.8), 0.11, 'fire', 0.4, 4, 0.02)
    for x, y in ((1.2, 1.6), (-1.2, 2.4), (0.8, -2.2)):
        ball(x, y, 1.3, 0.8, 'white', 0.8, 0.7)
    fittings(h, tops, 'crimson')


@ship
def rocking_chair():
    h = hull(15.4, 4.8, 1.5, 'hull', 'cream', 'tar', 'oak', transom=0.7, bow=2, stern=1.6, rake=1.8)
    tops = stand(h, -3.6, 11.4, 'blossom'), stand(h, 1.2, 9.6, 'blossom')
    for (_, y, high), wide in zip(tops, (5, 4.2)):  # knitted from what was left over
        with at(0.25, y, 0, -10):
            rod((0, 0, 3.2), (0, wide, 3.2), 0.1, 'oak', 0.6, 5)
            with group('unfolded'):
                for i, col in enumerate(('rose', 'cream', 'teal', 'cream', 'ochre', 'crimson')):
                    edges = [((0, 0.1, z), (0, wide * (1 - (k / 6) ** 1.8) + 0.15, z)) for k in (i + 1, i) for z in [3.3 + (high - 3.5) * k / 6]]
                    sheet(*edges, 0, col, 4, 1)
            with group('folded'):
                roll((0, 0.2, 3.5), (0, wide, 3.5), 0.3, 'rose')
    bowsprit(h, tops[0], 2, 1)
    for i in range(6):  # the backrest
        rod((i * 0.6 - 1.5, 7.4, 2.8), (i * 0.66 - 1.65, 8.4, 6.4), 0.13, 'plank', 0.6, 4)
    beam((-2, 8.4, 6.5), (2, 8.4, 6.5), 0.32, 'plank', 0.6, 0.8)
    ball(0, 5.4, 2.9, 0.8, 'crimson', 0.55)
    fittings(h, tops, 'blossom')


@ship
def gramophone():
    h = hull(18.6, 5.6, 2.3, 'oak', 'gold', 'tar', 'gold', 'hull', transom=0.8, bow=1.1, stern=1)
    tops = stand(h, -5.2, 11.6, 'black', True), stand(h, -0.8, 12.8, 'black', True)
    with paint(sail='cream'):
        squares(-5.2, 4, 11.6, 5.2, 2)
        squares(-0.8, 3.8, 12.8, 6.2, 2, 'ochre')
        bowsprit(h, tops[0], 2.4, 1)
    box(0, 5.2, 2, 3.8, 4.6, 1.8, 'hull', 0.5, 0)
    cyl(0, 5, 3.8, 1.8, 0.14, 'black', 0.4, 16)
    cyl(0, 5, 3.9, 0.6, 0.08, 'crimson', 0.6, 10)
    rod((0, 7.2, 3.6), (0, 7.4, 6), 0.24, 'gold', 0.5)
    with at(0, 7.4, 5.9, 20, rx=42):
        for z, r, high, r2 in ((0, 0.26, 1.6, 0.55), (1.6, 0.55, 1.2, 1.2), (2.8, 1.2, 0.6, 2.3)):
            cyl(0, 0, z, r, high, 'gold', 0.6, 10, r2, smooth=False, captone=0.25)
        cyl(0, 0, 3.4, 1, 0.04, 'oak', 0.2, 10, captone=0.2)
    h.ports(0.58, (0.3, 0.42, 0.54, 0.66))
    fittings(h, tops, 'black')


@ship
def cuckoo_clock():
    h = hull(18.6, 5.4, 1.7, 'hull', 'cream', 'green', 'oak', 'pine', decks=((0, 1, 0.3),), transom=0.75, bow=1.1, stern=0.4, rake=0.9)
    deckhouse(3.4, 1.4, 3.6, 7, 1.6, 'plank', 'red', 0.8)
    funnel(0, 4.8, 3, 0.62, 4.6, 'pine', 'gold')
    box(0, -1.8, 1.4, 3.4, 3.4, 5, 'plank', 0.55, 0)
    box(0, -1.8, 6.4, 3.4, 3.4, 1.6, 'plank', 0.55, 0, 0.7)
    for side in (-1, 1):
        beam((0, -1.8, 8.5), (0, -1.8 + side * 2.5, 6.1), 4.2, 'red', 0.5, 0.3)
    for turn in (0, 90):
        with at(0, -1.8, 4, turn):
            cyl_y(0, 0, 0, 1.25, 3.5, 'oak', 0.4, n=6)
            cyl_y(0, 0, 0, 1.05, 3.6, 'white', 0.8, n=6)
            box(0, 0, 0, 0.16, 3.7, 0.85, 'black', 0.4, 0)
            box(0.26, 0, -0.08, 0.6, 3.7, 0.16, 'black', 0.4, 0)
    box(0, -3.5, 5.4, 1.1, 0.1, 1, 'coal', 0.2, 0)
    with group('cuckoo'):
        box(0, -2.9, 5.4, 0.5, 2.4, 0.1, 'gold', 0.6, 0)
        duck(0, -3.9, 5.5, 1.1, col='sky')
    mast(-6.6, 1.6, 6.6, 0.12, top=False)
    load(1.6, (0.9, -5), (-0.9, -5.2))
    ensign(h, 'pine')
    fittings(h, ((0, -6.6, 8.2), (0, -1.8, 8.8)), 'pine')


@ship
def hat_box():
    h = hull(20, 6.6, 2.1, 'white', 'blossom', 'navy', 'white', 'blossom', decks=((0, 1, 0.3),), transom=0.6, bow=0.8, stern=0.4, rake=1)
    for y, z, r, col in ((-2.4, 1.8, 2.5, 'blossom'), (3.2, 1.8, 2.7, 'sky'), (-2.2, 3.9, 1.7, 'yellow')):
        for i in range(16):
            rim = [(r * math.cos(t), y + r * math.sin(t)) for t in (i * math.pi / 8, (i + 1) * math.pi / 8)]
            emit([(*rim[0], z), (*rim[1], z), (*rim[1], z + 1.8), (*rim[0], z + 1.8)], [(0, 1, 2, 3)], (col, 'white')[i % 2], 0.55)
        cyl(0, y, z + 1.7, r + 0.16, 0.42, col, 0.42, 16)
    cyl(0, 3.2, 3.9, 2, 0.18, 'black', 0.6, 14)  # a top hat for a funnel
    cyl(0, 3.2, 4, 1.15, 0.7, 'crimson', 0.55, 14)
    cyl(0, 3.2, 4.7, 1.12, 3, 'black', 0.6, 14, 1.3, captone=0)
    h.ports(0.6, [0.16 + i * 0.08 for i in range(9)], 'glass', 'gold', 0.3)
    mast(-7, 2, 7.6, 0.13, top=False)
    mast(8, 2, 6.6, 0.13, top=False)
    ensign(h, 'blossom')
    fittings(h, ((0, -7, 9.6), (0, 8, 8.6)), 'blossom')


@ship
def pumpkin():
    for i in range(12):
        rib = [[(2.9 * r * math.cos(t), 5.4 * r * math.sin(t), z) for r, z in ((0.7, -0.6), (0.95, 0.4), (1, 1.4), (0.86, 2.5), (0.76, 2.5), (0.74, 1.7), (0, 1.7))] for t in ((i + k / 2) * math.pi / 6 for k in range(3))]
        rib[1] = [(x * 1.1, y * 1.08, z + 0.3 * (z == 2.5)) for x, y, z in rib[1]]
        for k, (a, b) in enumerate(zip(rib, rib[1:])):
            for n in range(6):
                tones = [0.15, 0.42, 0.42, 0.15] if k == 0 else [0.42, 0.15, 0.15, 0.42]
                emit([a[n], b[n], b[n + 1], a[n + 1]], [(0, 1, 2, 3)], 'fire' if n < 3 else 'yellow', tones if n < 3 else 0.55)
    mast(-0.6, 1.6, 9.6, 0.26, 'leaf', False)
    with paint(sail='olive'):
        gaff(-0.6, 3.6, 11.2, 5.6, 'leaf')
        jib((0, -0.8, 10), (0, -7.4, 3.6), (0.4, -1.6, 3.4))
    rod((0, -4.6, 2.5), (0, -7.5, 3.6), 0.22, 'leaf', 0.4, 6, 0.08)
    flag(0, -0.6, 11.1, 0.8, 'yellow', 1.4, 0.7, 80)
    fittings(Hull(9.6, 5.6, 2.4, 0.5, 0.2, 0.2, 0), ((0, -0.6, 11.2),), 'yellow')


@ship
def hay_wain():
    h = hull(19, 6.2, 1.7, 'thatch', 'green', 'tar', 'oak', transom=0.8, bow=1.4, stern=1)
    tops = stand(h, -5, 12, 'green'), stand(h, 6.4, 9.4, 'green')
    squares(-5, 4.4, 12, 7, 2, 'yellow')
    gaff(6.4, 3.8, 9.4, 3.8, 'yellow')
    for layer, (across, along) in enumerate(((3, 4), (3, 4), (2, 3), (1, 2))):
        for i in range(across * along):
            x, y = (i % across + 0.5 - across / 2) * 1.6, 1.4 + (i // across + 0.5 - along / 2) * 2
            box(x, y, 1 + layer * 1.1, 1.55, 1.95, 1.08, 'yellow', R.uniform(0.3, 0.7), 0.2)
    for side in (-1, 1):
        for t in (0.2, 0.66):
            with at(*h.p(t, 0.7, side, 0.2), 90):
                cyl_y(0, 0, 0, 1.15, 0.16, 'red', 0.5, n=6)
                cyl_y(0, 0, 0, 0.9, 0.2, 'oak', 0.3, n=6)
                for k in range(4):
                    with at(ry=k * 45):
                        box(0, 0, -0.95, 0.16, 0.26, 1.9, 'red', 0.6, 0)
    fittings(h, tops, 'green')


@ship
def long_lunch():
    h = hull(25, 6, 2.4, 'white', 'crimson', 'navy', 'gold', decks=((0, 1, 0.3),), transom=0.6, bow=1.3, stern=0.4, rake=2, depth=0.9)
    h.ports(0.6, [0.14 + i * 0.06 for i in range(12)], 'glass', 'gold', 0.3)
    deckhouse(1, 2.1, 4.6, 17, 1.5, over=0.8)
    deckhouse(-5.8, 3.7, 3.8, 2.6, 1.4, roof='crimson', over=0.6)
    funnel(0, -3.2, 3.7, 1.05, 5.4, 'crimson', 'gold')
    for i in range(44):  # the tablecloth is the awning
        across, y = i % 4 - 2, -1.8 + i // 4
        eaves = [(k * 1.3, 6.6 - 0.22 * k * k) for k in (across, across + 1)]
        emit([(eaves[0][0], y, eaves[0][1]), (eaves[1][0], y, eaves[1][1]), (eaves[1][0], y + 1, eaves[1][1]), (eaves[0][0], y + 1, eaves[0][1])], [(0, 1, 2, 3)], ('crimson', 'white')[(across + i // 4) % 2], 0.6, 'cloth')
    box(0, 3.8, 3.7, 1.4, 9.6, 0.7, 'white', 0.75, 0)
    for i in range(6):
        for side in (-1, 1):
            rod((side * 2.5, -1.7 + i * 2.16, 3.7), (side * 2.5, -1.7 + i * 2.16, 5.75), 0.07, 'gold', 0.6, 3)
            cyl(side * 1.3, i * 1.6, 3.7, 0.3, 0.8, ('navy', 'teal', 'yellow')[(i + side) % 3], 0.55, 6, 0.2)
            ball(side * 1.3, i * 1.6, 4.7, 0.24, 'skin', 0.5, n=6)
    mast(-9.2, 2.6, 9, 0.14, top=False)
    mast(10.4, 2.4, 8, 0.14, top=False)
    ensign(h, 'crimson')
    fittings(h, ((0, -9.2, 11.6), (0, 10.4, 10.4)), 'crimson')


def trawler():
    """The third fishing boat: two masts, and a net on either side."""
    h = hull(8, 2.9, 1.1, 'crimson', 'gold', 'navy', decks=((0, 1, 0.4),), bow=0.8, stern=0.2, rake=0.6, depth=0.4, n=10)
    mast(-1.4, 0.5, 6.6, 0.12, top=False)
    mast(3, 0.5, 4.6, 0.1, top=False)
    with paint(sail='ochre'):
        gaff(-1.4, 2.5, 7.4, 3.4, topsail=False)
        gaff(3, 1.9, 5.2, 1.9, topsail=False)
    bowsprit(h, (0, -1.4, 7), 1, 1)
    deckhouse(1.4, 0.7, 1.6, 1.6, 1.3, roof='crimson')
    for side in (-1, 1):
        rod((0, -1.2, 1.2), (side * 2.4, -0.6, 3.6), 0.07, 'pale', 0.6, 4)
        cyl(side * 2.4, -0.6, 1.3, 0.6, 2.3, 'teal', 0.6, 6, 0.05)
    flag(0, -1.4, 7, 0.7, 'crimson', 0.8, 0.45, 80)


BOATS['boat_3'] = trawler
