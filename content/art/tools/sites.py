"""Building sites and ruins for every footprint. Their pictures stand in for the building while it is made or waits to be rebuilt."""
from buildings import *
from works import slabs


def rafters(x, y, z, W, D, rise, done=0.6, post=2.2):
    """Open roof: posts on both long sides, rafters over the finished share of the length."""
    n = round(W / 1.9)
    step = W / n
    s = D / 2 + 0.2
    for i in range(n + 1):
        u = x - W / 2 + i * step
        for side in (-1, 1):
            box(u, y + side * s, z, 0.26, 0.26, post, 'pale', 0.6)
        if i <= n * done:
            for side in (-1, 1):
                beam((u, y + side * (s + 0.3), z + post - 0.2), (u, y, z + post - 0.2 + rise), 0.26, 'pale', 0.6)
            beam(
                (u, y - s * 0.45, z + post - 0.2 + rise * 0.55), (u, y + s * 0.45, z + post - 0.2 + rise * 0.55), 0.2, 'pale',
                0.55,
            )
    for side in (-1, 1):
        beam(
            (x - W / 2 - 0.2, y + side * s, z + post), (x + W / 2 + 0.2, y + side * s, z + post), 0.28, 'pale',
            0.66,
        )
    beam(
        (x - W / 2 - 0.2, y, z + post - 0.2 + rise), (x - W / 2 + math.floor(n * done) * step + 0.2, y, z + post - 0.2 + rise),
        0.28, 'pale', 0.66,
    )


def next_wing(x, rear, W, D):
    """Foundations before the house, with the first courses of brick."""
    box(x, rear - D / 2, 0, W, D, 0.06, 'dirt', 0.2, 0)
    with at(x, rear - D, 0):
        stones(W + 0.6, 0.7, 'stone', 0.6, 1.1)
        with at(-W * 0.2, 0.1, 0.7):
            stones(W * 0.55, 0.8, 'brick', 0.4, 0.8)
    for s in (-1, 1):
        with at(x + s * W / 2, rear - D / 2, 0, 90):
            stones(D, 0.7, 'stone', 0.6, 1.1)
    with at(x + W / 2, rear - D * 0.3, 0.7, 90):
        stones(D * 0.6, 1.5, 'brick', 0.4, 0.8)
    for u in (-0.5, 0, 0.5):
        box(x + u * W, rear - D, 0, 0.3, 0.3, 3.4, 'pale', 0.6, 0.03)
    beam((x - W / 2, rear - D, 3.4), (x + W / 2, rear - D, 3.4), 0.3, 'pale', 0.62)
    person(x - W * 0.1, rear - D * 0.5, carry='sack')


def boards(x, y, z, W, D):
    """The floor that closes what is built of walls so far."""
    for i in range(round(D)):
        box(
            x + R.uniform(-0.15, 0.15), y - D / 2 + (i + 0.5) * D / round(D), z - 0.06, W - 0.3,
            D / round(D) - 0.07, 0.2, 'pale', 0.5 + R.uniform(-0.14, 0.14), 0.02,
        )


def site(w, d, W, D, H, x=-1, y=1.6):
    """Brick shell W x D x H under its first rafters, with scaffolds, a crane and material, on w x d tiles."""
    ex, ey = w * T / 2, d * T / 2
    yard(w * T - 2, d * T - 2, 'dirt', tone=0.5)
    h = walls(x, y, 0, W, D, H, 'brick', tone=0.55)
    boards(x, y, H, W, D)
    for f, L in ((left(h), W), (right(h), D)):
        with f:
            n = max(2, round(L / 3.4))
            for i in range(n):
                u = (i + 0.5 - n / 2) * L / n
                if L == W and i == n // 2:
                    door(u, arch=False, steps=0, lamp=False)
                else:
                    box(u, -0.06, 1.1, 1.3, 0.2, 1.5, 'coal', 0.2, 0)
                    box(u, -0.1, 2.55, 1.8, 0.24, 0.25, 'pale', 0.6, 0.02)
            scaffold(L + 1, H + 1.8, n=round(L / 2.3))
    rafters(x, y, H, W, D + 0.4, D * 0.46)
    front = -ey + 2.4
    planks(-ex + 5, front, 5, 1.8, 5)
    blocks(0.4, front, 4, 2, 3, 0.9, 'brick')
    ball(ex - 6, front + 0.6, 0, 1.3, 'sand', 0.6, 0.6, 0.15)
    barrel(ex - 2.4, front + 2)
    barrel(ex - 1.8, front + 3.1)
    crane(ex - 2.6, front + 3.6, H + 4.6, 4.6, 168)
    for i in range(2 + (w + d) // 3):
        person(R.uniform(-ex + 3, ex - 4), front + R.uniform(1.1, 1.9))
    blocks(x + W * 0.3, y - D * 0.12, 3, 2, 2, 0.8, 'coral', 8, H + 0.16)  # tiles wait on the upper floor
    planks(x + W * 0.02, y - D * 0.28, 4, 1.2, 3, 5, H + 0.16)
    for u, v in ((0.18, -0.3), (0.4, 0.22), (-0.2, -0.05)):
        person(x + u * W, y + v * D, H + 0.16)
    flag(x - W / 2 - 0.2, y, H + 2 + D * 0.46, 1.6, 'crimson', 1.3, 0.8)  # the first rafters are up
    if min(w, d) > 2:
        next_wing(x - W * 0.16, y - D / 2, W * 0.4, y - D / 2 - front - 2.6)
    if w + d > 5:
        logs(-ex + 2.6, y + 1, 5, 2, 0.4, 90)
        blocks(ex - 2.4, front + 6.4, 3, 2, 2, 1, 'stone', 90)


@building(2, 2, folder='construction_sites')
def site_2():
    site(2, 2, 9.6, 7.4, 4, -0.5, 1)


@building(3, 2, folder='construction_sites')
def site_3x2():
    site(3, 2, 16, 7.4, 4)


@building(2, 3, folder='construction_sites')
def site_2x3():
    with mirror():
        site(3, 2, 16, 7.4, 4)


@building(3, 3, folder='construction_sites')
def site_3x3():
    site(3, 3, 16, 10.5, 4.4, -1, 3.6)


@building(4, 4, folder='construction_sites')
def site_4x4():
    site(4, 4, 21, 13, 5.4, -2, 5)


def timber_hall(x, y, W, D, H, done=0.6, clad=0.5):
    """A hall of wood W x D x H: posts and rafters stand, the first boards hang on both visible sides."""
    paving(W - 0.4, D - 0.4, x, y, 1.2, 'plank', 0.1, tone=0.5)
    rafters(x, y, 0, W, D - 0.4, D * 0.46, done, H)
    for face, length, share in ((at(x, y - D / 2, 0), W, clad), (at(x + W / 2, y, 0, 90), D, clad * 0.8)):
        with face:
            for z in (0.5, H * 0.55):
                beam((-length / 2, 0, z), (length / 2, 0, z), 0.24, 'pale', 0.6)
            n = round(length / 0.7)
            for i in range(round(n * share)):
                high = H - 0.2 if i < n * share - 3 else H * R.uniform(0.5, 0.8)
                box(-length / 2 + (i + 0.5) * length / n, -0.14, 0.2, length / n - 0.05, 0.14, high, 'plank', 0.5 + R.uniform(-0.14, 0.14), 0.02)
    flag(x - W / 2 - 0.2, y, H - 0.2 + D * 0.46, 1.6, 'crimson', 1.3, 0.8)


def trestle(x, y, L=4.4, rot=0):
    """A trunk on two trestles, half sawn, and who saws it."""
    with at(x, y, 0, rot):
        for u in (-L * 0.3, L * 0.3):
            for side in (-1, 1):
                beam((u, side * 0.8, 0), (u, -side * 0.25, 1.5), 0.16, 'pale', 0.55)
        rod((-L / 2, 0, 1.5), (L / 2, 0, 1.5), 0.42, 'oak', 0.62, 9)
        rod((L / 2, 0, 1.5), (L / 2 + 0.03, 0, 1.5), 0.37, 'pale', 0.6, 9)
        box(0.3, 0, 1.2, 0.08, 2.6, 0.5, 'white', 0.7, 0, surf='metal')
        person(0.3, -1.7, rot=180)
        person(0.3, 1.7, rot=0)


@building(3, 3, folder='construction_sites')
def sawmill_site():
    yard(22, 22, 'dirt', tone=0.6)
    timber_hall(-4.2, 3.6, 10, 9, 4.6)
    rafters(6, 2.7, 0, 8, 7, 2.6, 0.3, 4.2)
    with at(-4.2, -0.9, 0):
        scaffold(10.6, 4.6, n=4)
    logs(-6, -6.2, 6.4, 3, 0.48)
    trestle(1.4, -6.6, 5, 12)
    planks(8.4, -5.6, 4.8, 1.8, 5, 90)
    planks(5.6, -9.4, 5, 1.8, 4)
    crane(5, -1.8, 7, 4.6, 200, load=None)
    for x, y in ((-1.4, -3.4), (6.6, 1.6), (5.4, -7.4)):
        person(x, y)
    barrel(9.6, -1.2)
    pine(10, 9.6, 6.5)
    pine(8.2, 10.2, 5.4)


@building(3, 3, folder='construction_sites')
def quarry_site():
    """The rock stays where it is, whatever is built before it."""
    yard(22, 22, 'sand', tone=0.42)
    cliff()
    for _ in range(16):
        rock(R.uniform(-10, 10), R.uniform(-1, 3.4), R.uniform(0.3, 0.9))
    with at(3.6, 1, 0):
        scaffold(9.6, 7.4, 1.5, 3, 5)
    hut_of_stone(-4.6, -3.4, 7.4, 5.6)
    crane(8.8, -2.2, 7.4, 4.8, 150, load=None)
    box(4.6, 0.3, 3, 1.5, 1.1, 0.9, 'stone', 0.66, 0.08)
    blocks(4.2, -7.2, 4, 2, 3, 1.25)
    planks(-5, -9, 5, 1.8, 4)
    with at(0.6, -8.4, 0, 10):
        cart('stone')
    for x, y, z in ((1, -4.6, 0), (6.6, -4.4, 0), (1.6, -0.4, 5), (6, -0.4, 2.6)):
        person(x, y, z)


def hut_of_stone(x, y, W, D):
    """Walls up to the sills, the frame of the roof above them."""
    walls(x, y, 0, W, D, 1.5, 'stone', plinth=1.5)
    boards(x, y, 1.5, W, D)
    blocks(x + W * 0.2, y, 3, 2, 2, 0.8, 'coral', 8, 1.64)  # tiles for the roof
    rafters(x, y, 1.4, W, D - 0.4, D * 0.5, 0.7)
    flag(x - W / 2 - 0.2, y, 3.4 + D * 0.5, 1.6, 'crimson', 1.3, 0.8)


@building(3, 3, folder='construction_sites')
def grand_quarry_site():
    yard(22.6, 22.6, 'sand', tone=0.55)
    slabs('cream', 5.4)
    with at(2.6, 2.2, 0), paint(pale='plank'):  # else nobody would see it before this stone
        scaffold(9, 6.4, 1.5, 2, 5)
    hut_of_stone(-5.4, -5.6, 9, 6)
    crane(8.6, -1.8, 10, 6, 150, load=None)
    blocks(5.4, -5, 4, 2, 3, 1.5, 'white')
    blocks(8.6, -9.2, 2, 2, 2, 1.4, 'white')
    planks(2, -9.6, 5, 1.8, 4)
    for x, y in ((1.6, -3.4), (3.8, -8), (-1, -9.8)):
        person(x, y)


@building(2, 2, folder='construction_sites')
def pier_site():
    """Piles go into the sand, and the first boards on them."""
    yard(14.5, 14.5, 'sand', tone=0.5)
    timber_hall(-1.4, 2.6, 8.4, 5.8, 3.4, 0.7, 0.4)
    for i in range(8):
        for k, y in enumerate((-1.6, -3.6, -5.6)):
            u = -5.6 + i * 1.6
            rod((u, y, 0), (u, y, 1 + (0.9 if i > 4 else 0) + R.uniform(-0.1, 0.3) * (i > 4)), 0.24, 'oak', 0.6, 8)
    for i in range(8):
        box(-5.8 + i * 0.94, -3.4, 0.9, 0.86, 5, 0.22, 'pale', 0.5 + R.uniform(-0.12, 0.12), 0.02)
    for turn in (0, 2.1, 4.2):  # the ram
        rod((4 + 1.7 * math.cos(turn), -3.6 + 1.7 * math.sin(turn), 0), (4, -3.6, 6.6), 0.14, 'oak', 0.6)
    rod((4, -3.6, 6.6), (4, -3.6, 4), 0.06, 'rope', 0.4)
    cyl(4, -3.6, 2.9, 0.55, 1.2, 'iron', 0.6, 10)
    planks(4.6, 1.6, 4.4, 1.5, 5, 90)
    logs(-1, -6.4, 4, 1, 0.3)
    barrel(-3.4, -2.4, 1.1)
    person(-1.4, -3.2, 1.1)
    person(1.9, -5, 0)
    person(5.8, -5.2, 0)


@building(4, 4, folder='construction_sites')
def shipyard_site():
    yard(31, 31, 'dirt', tone=0.55)
    timber_hall(-3, 7, 22, 12, 7)
    with at(-3, 1, 0):
        scaffold(22.6, 7, n=8)
    with at(0.3, -6.2, 1.2, -90):
        frame_ship(15, 5.4)
    for i in range(8):
        beam((-3.6, -12 + i * 1.9, 0.3), (4.2, -12 + i * 1.9, 0.3), 0.5, 'oak', 0.5)
    crane(8.6, -5.5, 8.2, 5, 205)
    logs(-10.4, -4.4, 7, 3, 0.5, 90)
    planks(-10.6, -11.4, 5, 2.2, 5, 0)
    planks(9.2, -11.2, 5, 2.2, 4, 90)
    trestle(11.4, -1.4, 5, 90)
    for p in ((5.6, -9), (-6.4, -8.6), (-6.8, -1.6)):
        person(*p)


def broken(L, hs, size=1.0, col='rock'):
    """What is left of a wall: hs are the heights of its parts."""
    for i, hh in enumerate(hs):
        with at(-L / 2 + (i + 0.5) * L / len(hs), 0, 0):
            stones(L / len(hs), hh + R.uniform(-0.2, 0.3), col, 0.7, size)


def rough_wall(length, top, holes=(), stone='rock', plaster=None, thick=0.6):
    """A wall along x that has lost its upper edge: top(u) is its height, holes are (middle, sill, width, height)."""
    course = 0.62
    patches = R.uniform(0, 9)
    for row in range(int(max(top(-length / 2 + k * length / 20) for k in range(21)) / course) + 1):
        z = row * course
        cuts = [-length / 2]
        for middle, sill, width, height in sorted(holes):
            if sill - 0.3 <= z < sill + height - 0.2:
                cuts += [middle - width / 2, middle + width / 2]
        cuts.append(length / 2)
        for start, end in zip(cuts[::2], cuts[1::2]):
            while end - start > 0.15:
                width = min(R.uniform(0.7, 1.3), end - start)
                if end - start - width < 0.35:
                    width = end - start
                u = start + width / 2
                start += width
                if z + course * R.uniform(0.3, 0.9) > top(u):
                    continue
                covered = (
                    plaster and math.sin(u * 1.1 + patches) + math.sin(z * 1.7 + u * 0.5 + patches) > -0.35
                )
                tone = 0.5 + R.uniform(-0.05, 0.05) if covered else 0.5 + R.uniform(-0.14, 0.14)
                colour = plaster if covered else stone
                box(u, 0, z, width - 0.03, thick + 0.1 * bool(covered), course - 0.03, colour, tone, 0.05)
    for middle, sill, width, height in holes:
        if sill + height < top(middle):
            box(middle, 0, sill + height, width + 0.7, thick + 0.16, 0.34, 'oak', 0.5, 0.04)


def ivy(x, y, z, height, width=1.6):
    """Hangs down the -y face of a wall."""
    for _ in range(int(height * width * 2.2)):
        k = R.random()
        u = R.uniform(-0.5, 0.5) * width * (1 - 0.5 * k)
        tuft(x + u, y - 0.1, z - k * height, 0.42, 12, R.choice(('leaf', 'olive')), 0.3)


def old_house(W, D, H, x, y, stone='rock', plaster='cream', tiles='coral', kind='tile', stands=0.4):
    """A house W x D x H that fell in. Its left end still has a roof, the rest is open to the sky."""
    rise = D * 0.5
    cut = -W / 2 + W * stands
    windows = [(u, 1.2, 1.1, 1.5) for u in (-W * 0.36, -W * 0.12, W * 0.14, W * 0.36)]

    def falling(high, low, start):
        def top(u):
            share = min(1, max(0, (u - start) / (W / 2 - start)))
            return high - (high - low) * share**0.8 + 0.5 * math.sin(u * 2.3)

        return top

    paving(W - 0.8, D - 0.8, x, y, 1.3, 'plank', 0.25, tone=0.35)
    with at(x, y + D / 2, 0):
        rough_wall(W, falling(H, H * 0.45, cut), windows, stone, plaster)
    with at(x - W / 2, y, 0, 90):
        rough_wall(D, lambda u: H + rise * (1 - abs(u) * 2 / D) - 0.4, (), stone, plaster)
    with at(x + cut, y, 0, 90):  # the wall between the rooms shows what the house was like
        rough_wall(
            D, lambda u: H + rise * (1 - abs(u) * 2 / D) - 0.4, [(-D * 0.14, 0, 1.3, 2.3)], stone, plaster
        )
        with at(0, -0.36, H - 0.2):
            beam((-D / 2, 0, 0), (D / 2, 0, 0), 0.3, 'oak', 0.5)
    with at(x, y - D / 2, 0):
        rough_wall(
            W, lambda u: H if u < cut - 0.3 else 0.9 + 0.8 * math.sin(u * 1.9) ** 2, windows[:2], stone,
            plaster,
        )
    with at(x + W / 2, y, 0, 90):
        rough_wall(
            D, lambda u: 0.8 + (H + 0.6) * max(0, u / D + 0.42) ** 1.6, [(D * 0.3, 1.2, 1, 1.4)], stone,
            plaster,
        )
    eave, ridge = H - 0.35, H + rise + 0.1
    strips = max(3, round((cut + W / 2) / 1.25))
    for side in (-1, 1):
        for i in range(strips):
            a = x - W / 2 - 0.5 + i * (cut + W / 2 + 0.7) / strips
            b = a + (cut + W / 2 + 0.7) / strips
            # the tiles at the broken end have slid off, upper ones last
            gone = (0.34, 0.62)[i - strips + 2] if i > strips - 3 else 0
            foot = y + side * (D / 2 + 0.6) * (1 - gone)
            low = eave + (ridge - eave) * gone
            ends = (a, b) if side < 0 else (b, a)
            slope(
                (ends[0], foot, low), (ends[1], foot, low), (ends[0], y, ridge), (ends[1], y, ridge), tiles,
                kind, 0.1,
            )
    beam((x - W / 2 - 0.4, y, ridge - 0.2), (x + cut + 1.8, y, ridge - 0.2), 0.34, 'oak', 0.5)
    for k, length in enumerate((1, 0.92, 0.5)):  # bare rafters
        u = x + cut - 0.4 + 0.9 * k
        for side in (-1, 1):
            if side < 0 or k < 2:
                end = 1 if side > 0 else length
                beam(
                    (u, y, ridge - 0.3), (u, y + side * D / 2 * end, ridge - 0.3 - rise * end), 0.24, 'oak',
                    0.55,
                )


def old_walls(w, d, W, D, H, x=-0.6, y=1.4, seed=1, smoke=None, **look):
    """An abandoned house in its overgrown yard of w x d tiles."""
    R.seed(seed)
    ex, ey = w * T / 2 - 1.6, d * T / 2 - 1.6
    yard(w * T - 2, d * T - 2, 'grass', tone=0.42)
    old_house(W, D, H, x, y, **look)
    right_end, front = x + W / 2, y - D / 2
    stone = look.get('stone', 'rock')
    for _ in range(int(W * 1.3)):  # what fell lies inside and before the front
        rock(x + R.uniform(-0.05, 0.5) * W, y + R.uniform(-0.7, 0.4) * D, R.uniform(0.25, 0.6), 0, stone)
    for _ in range(int(W)):
        u, v = x + R.uniform(-0.3, 0.45) * W, front - R.uniform(0.4, 2)
        box(u, v, 0, 0.6, 0.45, 0.12, look.get('tiles', 'coral'), R.uniform(0.3, 0.6), 0.02)
    beam((x + 0.05 * W, y + 0.3 * D, H * 0.7), (x + 0.34 * W, y - 0.3 * D, 0.3), 0.34, 'oak', 0.5)
    beam((x + 0.12 * W, y - 0.35 * D, 0.3), (x + 0.42 * W, y + 0.2 * D, 1.2), 0.34, 'oak', 0.45)
    if smoke:
        smoke(right_end, y + D / 2)
    else:
        height = H + D * 0.42  # the chimney outlived its house
        for k in range(round(height / 0.42)):
            side = 1.5 if k < 5 else 1
            box(
                x + 0.26 * W, y + D / 2 - 0.7, k * 0.42, side, side * 0.8, 0.4, 'brick',
                0.5 + R.uniform(-0.12, 0.12),
            )
        box(x + 0.26 * W, y + D / 2 - 0.7, height, 1.3, 1.1, 0.24, 'stone', 0.6)
    tree(x + 0.3 * W, y + 0.02 * D, H * 0.95 + 0.6, 'olive')
    ivy(x - 0.24 * W, front - 0.3, H * 0.9, H * 0.7)
    with at(right_end + 0.3, y + D * 0.3, 0, 90):
        ivy(0, 0, H * 0.7, H * 0.5)
    for _ in range(5 + w * d):
        side = R.random() < 0.6
        u, v = (
            (R.uniform(-ex, ex), R.uniform(-ey, front - 1))
            if side
            else (R.uniform(right_end + 0.8, ex), R.uniform(-ey, ey))
        )
        bush(
            u, v, R.uniform(0.45, 0.85), R.choice(('leaf', 'olive')),
            flower=R.choice((None, None, 'white', 'yellow')),
        )
    for _ in range(6 * w * d):
        grass(R.uniform(-ex, ex), R.uniform(-ey, front - 0.4), 9)
    if w + d > 4:
        with at(-ex + 3.4, -ey + 0.8, 0, 4):
            broken(5, (0.7, 1.1, 0.9, 0.4), col=stone)
    if d > 2:
        tree(-ex + 1.6, -ey + 3.4, 5, 'leaf')


@building(3, 3)
def ruin_works():
    def chimneys(x, y):
        stack(x - 3.4, y + 0.6, 0, 1.3, 11, 'brick')
        broken_stack(x - 7, y + 0.8)

    def broken_stack(x, y):
        cyl(x, y, 0, 1.25, 4.6, 'brick', 0.45, 12, 1.1, jit=0.1, captone=0.05)

    old_walls(
        3, 3, 16, 9.6, 5, -1, 3, seed=9, smoke=chimneys, stone='brick', plaster=None, tiles='slate',
        kind='slate', stands=0.34,
    )
    with at(-4.4, -6.6, 0.2, 12):  # the boiler was too heavy to steal
        rod((-2.2, 0, 0.8), (2, 0, 0.8), 1.05, 'copper', 0.35, 14, surf='metal')
        for u in (-2.1, -0.1, 1.8):
            rod((u, 0, 0.8), (u + 0.2, 0, 0.8), 1.12, 'iron', 0.5, 14, surf='metal')


@building(3, 3)
def ruin_temple():
    yard(21, 21, 'grass', tone=0.44)
    for i in range(2):
        box(-0.3, 2 - i * 0.4, i * 0.45, 17 - i, 13 - i, 0.45, 'sand', 0.5, 0.06)
    for i in range(6):
        for y in (-3.4, 6.4):
            x = -7 + i * 2.7
            hh = (4.6, 5.4, 1.4, 5.4, 2.6, 0.8)[i] if y < 0 else 5.4
            cyl(x, y, 0.9, 0.62, 0.35, 'sand', 0.55, 10)
            cyl(x, y, 1.2, 0.48, hh, 'white', 0.5, 12, 0.42, jit=0.06)
            if hh == 5.4:
                box(x, y, 6.6, 1.2, 1.2, 0.35, 'sand', 0.6)
    box(-0.3, 6.4, 6.95, 15, 1.4, 0.8, 'white', 0.5, 0.1)
    box(-1.6, -3.4, 6.95, 5.8, 1.3, 0.8, 'white', 0.5, 0.1)
    [
        rod((x, y, 0.45), (x + c, y + s, 0.45), 0.46, 'white', 0.5, 12)
        for x, y, c, s in ((1, -7.4, 2.6, 0.9), (6, -6, 1.2, 2), (-6.6, -7, 1.9, -0.6))
    ]
    with at(-0.3, 5.2, 0.9):
        broken(13, (2.6, 3.4, 4, 4.2, 3, 1.6, 2.2, 1), col='white')
    tree(2.6, 1, 6, 'olive')
    [
        bush(x, y, r, flower=c)
        for x, y, r, c in (
            (-4, 0, 0.9, None), (5.6, 3, 1, 'white'), (-8.4, -4.6, 0.9, None), (8.6, -3.4, 0.8, 'blossom'),
            (0.4, -5.6, 0.6, None),
        )
    ]
    for _ in range(40):
        grass(R.uniform(-9, 9), R.uniform(-9, 6), 9)
    for _ in range(14):
        rock(R.uniform(-9, 9), R.uniform(-9, -5), R.uniform(0.3, 0.7), 0, 'white')


@building(2, 2)
def lighthouse_ruin():
    """Half a tower. Its lamp lies on the rocks."""
    reef()
    x, y, ring = -0.4, 0.6, 0.78
    for row in range(13):
        r = 2.75 - 0.075 * row * ring
        n = 16
        for i in range(n):
            a = (i + 0.5 * (row % 2)) * 2 * math.pi / n
            top = 4.6 + 4.4 * math.sin(a - 0.9) + 0.8 * math.sin(5 * a)  # the side towards the sea fell first
            doorway = abs(a - 3 * math.pi / 2) < 0.24 and row < 3
            if row * ring > max(2.4, top) or doorway:
                continue
            flaked = R.random() < 0.2
            colour = 'stone' if flaked else ('white', 'crimson')[row // 3 % 2]
            with at(x + r * math.cos(a), y + r * math.sin(a), 2 + row * ring, math.degrees(a)):
                box(
                    0, 0, 0, 0.55, 2 * math.pi * r / n - 0.03, ring - 0.03, colour,
                    0.5 + R.uniform(-0.1, 0.1), 0.05,
                )
    cyl(x, y, 2, 2.2, 0.1, 'coal', 0.3, 16, captone=0.3)
    for i in range(9):  # the stairs go on for a while
        a = 0.3 + i * 0.36
        with at(x + 1.45 * math.cos(a), y + 1.45 * math.sin(a), 2.4 + i * 0.62, math.degrees(a)):
            box(0, 0, 0, 1.5, 0.8, 0.2, 'plank', 0.5, 0.03)
    with at(3.4, -3, 1.5, 30, rx=58):  # the lantern
        cyl(0, 0, 0, 1.3, 0.25, 'iron', 0.5, 10, smooth=False)
        for i in range(8):
            a = i * math.pi / 4
            rod(
                (1.1 * math.cos(a), 1.1 * math.sin(a), 0.2), (1.1 * math.cos(a), 1.1 * math.sin(a), 1.7),
                0.08, 'iron',
            )
        spire(0, 0, 1.7, 1.5, 1.2, 'crimson', 8, 'slate', 0)
    for i in range(12):
        a, r = R.uniform(-2.2, 0.9), R.uniform(3.2, 5.4)
        rock(
            x + r * math.cos(a), y + r * math.sin(a), R.uniform(0.3, 0.7), 1.2,
            R.choice(('white', 'crimson', 'stone')),
        )
    bush(2.2, 2.6, 0.8, 'olive', z=1.4)
    bush(-3.4, -1.6, 0.6, 'leaf', z=1.5)
    ivy(-1.9, -1.6, 5, 2.4, 1)
    for _ in range(6):
        grass(R.uniform(-4, 4), R.uniform(-4, 2), 6)


@building(2, 2, folder='construction_sites')
def lighthouse_site():
    reef()
    n = 4
    for i in range(n):
        a = 2.75 - 0.16 * i
        cyl(
            -0.4, 0.6, 2 + i * 2.07, a, 2.07, 'crimson' if i % 2 else 'white', 0.55, 20, a - 0.16, captone=0.2
        )
    for k in range(4):  # scaffold round the tower
        for i in range(8):
            a, c = i * math.pi / 4, (i + 1) * math.pi / 4

            def p(t, z):
                return (-0.4 + 3.7 * math.cos(t), 0.6 + 3.7 * math.sin(t), z)

            if k == 0:
                rod(p(a, 1), p(a, 13), 0.1, 'pale', 0.55)
            beam(p(a, 3.6 + 2.7 * k), p(c, 3.6 + 2.7 * k), 0.8, 'pale', 0.55 + 0.1 * (i % 2), 0.1)
            if (i + k) % 3 == 0:
                rod(p(a, 1 + 2.7 * k), p(c, 3.6 + 2.7 * k), 0.06, 'pale', 0.45)
    crane(-0.4, 0.6, 3.4, 3, -60, 10.2, load=None)
    blocks(3.9, -3.4, 3, 2, 2, 0.9, 'white', z=1)
    planks(-4.2, -3.6, 3.4, 1.4, 3, 20, 1)
    barrel(2.4, -4.4, 1)
    person(1.2, -4.6, 1)
