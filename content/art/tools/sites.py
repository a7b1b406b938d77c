"""Building sites and ruins for every footprint. Their pictures stand in for the building while it is made or waits to be rebuilt."""
from buildings import *

def rafters(x, y, z, W, D, rise, done=.6):
    """Open roof: posts on both long sides, rafters over the finished share of the length."""
    n = round(W / 1.9); step = W / n; s = D / 2 + .2
    for i in range(n + 1):
        u = x - W / 2 + i * step
        for side in (-1, 1): box(u, y + side * s, z, .26, .26, 2.2, 'pale', .6)
        if i <= n * done:
            for side in (-1, 1): beam((u, y + side * (s + .3), z + 2), (u, y, z + 2 + rise), .26, 'pale', .6)
            beam((u, y - s * .45, z + 2 + rise * .55), (u, y + s * .45, z + 2 + rise * .55), .2, 'pale', .55)
    for side in (-1, 1): beam((x - W / 2 - .2, y + side * s, z + 2.2), (x + W / 2 + .2, y + side * s, z + 2.2), .28, 'pale', .66)
    beam((x - W / 2 - .2, y, z + 2 + rise), (x - W / 2 + math.floor(n * done) * step + .2, y, z + 2 + rise), .28, 'pale', .66)

def site(w, d, W, D, H, x=-1, y=1.6):
    """Brick shell W x D x H under its first rafters, with scaffolds, a crane and material, on w x d tiles."""
    ex, ey = w * T / 2, d * T / 2; yard(w * T - 2, d * T - 2, 'dirt', tone=.5); h = walls(x, y, 0, W, D, H, 'brick', tone=.55)
    for i in range(round(D)): box(x + R.uniform(-.15, .15), y - D / 2 + (i + .5) * D / round(D), H - .06, W - .3, D / round(D) - .07, .2, 'pale', .5 + R.uniform(-.14, .14), .02)
    for f, L in ((left(h), W), (right(h), D)):
        with f:
            n = max(2, round(L / 3.4))
            for i in range(n):
                u = (i + .5 - n / 2) * L / n
                if L == W and i == n // 2: door(u, arch=False, steps=0, lamp=False)
                else: box(u, -.06, 1.1, 1.3, .2, 1.5, 'coal', .2, 0); box(u, -.1, 2.55, 1.8, .24, .25, 'pale', .6, .02)
            scaffold(L + 1, H + 1.8, n=round(L / 2.3))
    rafters(x, y, H, W, D + .4, D * .46)
    front = -ey + 2.4
    planks(-ex + 5, front, 5, 1.8, 5); blocks(.4, front, 4, 2, 3, .9, 'brick'); ball(ex - 6, front + .6, 0, 1.3, 'sand', .6, .6, .15); barrel(ex - 2.4, front + 2); barrel(ex - 1.8, front + 3.1)
    crane(ex - 2.6, front + 3.6, H + 4.6, 4.6, 168)
    for i in range(2 + (w + d) // 3): person(R.uniform(-ex + 3, ex - 4), front + R.uniform(1.1, 1.9))
    if w + d > 5: logs(-ex + 2.6, y + 1, 5, 2, .4, 90); blocks(ex - 2.4, front + 6.4, 3, 2, 2, 1, 'stone', 90)

@b(3, 2, folder='construction_sites')
def site_3x2(): site(3, 2, 16, 7.4, 4)
@b(2, 3, folder='construction_sites')
def site_2x3():
    with mirror(): site(3, 2, 16, 7.4, 4)
@b(3, 3, folder='construction_sites')
def site_3x3(): site(3, 3, 16, 10.5, 4.4, -1, 3.6)
@b(4, 4, folder='construction_sites')
def site_4x4(): site(4, 4, 21, 13, 5.4, -2, 5)

def broken(L, hs, size=1.0, col='rock'):
    """What is left of a wall: hs are the heights of its parts."""
    for i, hh in enumerate(hs):
        with at(-L / 2 + (i + .5) * L / len(hs), 0, 0): stones(L / len(hs), hh + R.uniform(-.2, .3), col, .7, size)

def old_walls(w, d, seed, high, col='rock'):
    """Overgrown walls of a building that once covered w x d tiles; the rear corner still stands."""
    R.seed(seed); ex, ey = w * T / 2 - 2.6, d * T / 2 - 2.6; yard(w * T - 2.4, d * T - 2.4, 'grass', tone=.44)
    fall = lambda n, top: [max(.5, top * (1 - .7 * i / n) * (R.uniform(.6, 1.05) if i else 1)) for i in range(n)]
    n, m = round(ex * 1.3), round(ey * 1.3)
    with at(0, ey, 0): broken(2 * ex, fall(n, high), col=col)
    with at(-ex, 0, 0, 90): broken(2 * ey, fall(m, high)[::-1], col=col)
    with at(-ex * .25, -ey, 0): broken(ex * 1.5, [R.uniform(.4, 1.9) for _ in range(n * 3 // 4)], col=col)
    with at(ex, ey * .1, 0, 90): broken(ey * 1.6, [R.uniform(.4, 2.4) for _ in range(m * 4 // 5)], col=col)
    for u in (-.55, .05):
        with at(ex * u, ey - .72, 0): cyl_y(0, 0, 2.3, .9, .1, 'coal', .2, True); box(0, 0, .3, 1.8, .1, 2, 'coal', .2, 0)
    with at(ex * .1, -ey * .1, 0, 8): broken(ex * .9, [1.6, 2.4, 1.2, .6], col=col)
    for i in range(7 + 4 * w * d): rock(R.uniform(-ex, ex), R.uniform(-ey - 1, ey - 1), R.uniform(.3, .85))
    for p, q in (((-.6, -.3, .3), (.1, .5, .9)), ((.5, -.5, .2), (-.2, 0, .15)), ((-.7, .3, .4), (-.1, .85, 1))): beam((p[0] * ex, p[1] * ey, p[2]), (q[0] * ex, q[1] * ey, q[2] * 3), .42, 'oak', .4)
    tree(ex * .45, ey * .35, 6.2, 'olive'); tree(-ex * .5, ey * .1, 5, 'leaf')
    for i in range(4 + w * d): bush(R.uniform(-ex, ex), R.choice((-ey - 1.1, ey * .5, -ey * .45, -ey * .8)), R.uniform(.5, 1), R.choice(('leaf', 'olive')), flower=R.choice((None, None, 'white')))
    bush(-ex + .6, ey - .9, 1.3, 'leaf', z=high - 2); bush(ex * .2, ey, .9, 'olive', z=high * .45)
    for i in range(12 * w * d // 2): grass(R.uniform(-ex, ex) * 1.1, R.uniform(-ey, ey) * 1.1, 9)

@b(3, 2)
def ruin_3x2(): old_walls(3, 2, 4, 5)
@b(2, 3)
def ruin_2x3(): old_walls(2, 3, 11, 5)
@b(3, 3)
def ruin_3x3(): old_walls(3, 3, 6, 6.2)
@b(3, 3)
def ruin_works():
    with mirror(): old_walls(3, 3, 9, 6.4, 'brick')
    stack(-6.4, 6.8, 0, 1.3, 9, 'brick', 'brick'); [rock(R.uniform(-9, 0), R.uniform(-1, 5), R.uniform(.3, .8), 0, 'brick') for _ in range(16)]; cyl_y(3.4, -3.6, 1.3, 1.5, .3, 'iron', .5); cyl_y(3.4, -3.8, 1.3, 1, .2, 'copper', .35)
@b(3, 3)
def ruin_temple():
    yard(21, 21, 'grass', tone=.44); [box(-.3, 2 - i * .4, i * .45, 17 - i, 13 - i, .45, 'sand', .5, .06) for i in range(2)]
    for i in range(6):
        for y in (-3.4, 6.4):
            x = -7 + i * 2.7; hh = (4.6, 5.4, 1.4, 5.4, 2.6, .8)[i] if y < 0 else 5.4; cyl(x, y, .9, .62, .35, 'sand', .55, 10); cyl(x, y, 1.2, .48, hh, 'white', .5, 12, .42, jit=.06)
            if hh == 5.4: box(x, y, 6.6, 1.2, 1.2, .35, 'sand', .6)
    box(-.3, 6.4, 6.95, 15, 1.4, .8, 'white', .5, .1); box(-1.6, -3.4, 6.95, 5.8, 1.3, .8, 'white', .5, .1); [rod((x, y, .45), (x + c, y + s, .45), .46, 'white', .5, 12) for x, y, c, s in ((1, -7.4, 2.6, .9), (6, -6, 1.2, 2), (-6.6, -7, 1.9, -.6))]
    with at(-.3, 5.2, .9): broken(13, (2.6, 3.4, 4, 4.2, 3, 1.6, 2.2, 1), col='white')
    tree(2.6, 1, 6, 'olive'); [bush(x, y, r, flower=c) for x, y, r, c in ((-4, 0, .9, None), (5.6, 3, 1, 'white'), (-8.4, -4.6, .9, None), (8.6, -3.4, .8, 'blossom'), (.4, -5.6, .6, None))]; [grass(R.uniform(-9, 9), R.uniform(-9, 6), 9) for _ in range(40)]; [rock(R.uniform(-9, 9), R.uniform(-9, -5), R.uniform(.3, .7), 0, 'white') for _ in range(14)]
@b(2, 2)
def ruin_shed():
    yard(13.5, 13.5, 'grass', tone=.44)                                            # wooden house that sank on its knees
    with at(-.4, 1.4, 0, 0, rx=5): h = walls(0, 0, -.3, 8.6, 6.4, 2.6, 'plank', plinth=0, tone=.3); cladding(h, 'plank', .8)
    with at(-.4, 1.4, 2.4, 2, rx=7, ry=5): gable(Block(0, 0, 0, 8.8, 6.6, 0), 3, 'shingle', 'shingle', sag=.9, wall='plank', posts=False)
    with at(-.4, -1.9, 0): box(0, -.3, 0, 1.3, .2, 1.9, 'coal', .2, 0); box(2.6, -.32, .9, 1.2, .2, 1, 'coal', .2, 0); beam((1.9, -.5, .8), (3.4, -.5, 2), .22, 'pale', .4)
    tree(4.9, 3.6, 5.6, 'olive'); bush(-5, -2.4, 1, 'leaf'); bush(4.6, -2.8, .9, 'olive', flower='white'); bush(-2.8, -3.6, .7, 'leaf'); bush(2.4, 2, .8, 'olive', z=4); [rock(R.uniform(-5, 5), R.uniform(-5.6, -3), R.uniform(.25, .6)) for _ in range(9)]; [grass(R.uniform(-5.8, 5.8), R.uniform(-5.8, 5), 9) for _ in range(26)]; fence(-6, -6, -3.4, -6); beam((1.2, -5, .2), (4.6, -5.6, .2), .35, 'oak', .4); [box(R.uniform(-4, 4), R.uniform(-5.4, -3.2), 0, 1.6, .3, .1, 'plank', .3) for _ in range(7)]
@b(4, 4)
def ruin_4x4(): old_walls(4, 4, 3, 7.4)

@b(2, 2)
def lighthouse_ruin():
    reef(); n = 3
    for i in range(n): a = 2.75 - .16 * i; cyl(-.4, .6, 2 + i * 2.1, a, 2.1, 'white' if i % 2 == 0 else 'crimson', .3, 20, a - .16, captone=.05)
    for i in range(16):                                                       # what is left of the next ring
        a = i * math.pi / 8; k = 1.5 + 1.4 * math.sin(a + 2.4)
        if k > .5:
            with at(-.4 + 2.1 * math.cos(a), .6 + 2.1 * math.sin(a), 8.2, math.degrees(a) + 90): box(0, 0, 0, .86, .5, k, 'white', .35, .05)
    with at(-.4, .6 - 2.55, 2.1): cyl_y(0, 0, 1.9, .6, .14, 'coal', .2, True); box(0, 0, 0, 1.2, .14, 1.9, 'coal', .2, 0)
    for i in range(14): a = R.uniform(-2, 1.2); r = R.uniform(3, 5.4); rock(-.4 + r * math.cos(a), .6 + r * math.sin(a), R.uniform(.3, .8), 1.3, R.choice(('white', 'crimson', 'rock')))
    beam((1.6, -2.4, 1.4), (3.9, -.6, 3.6), .35, 'oak', .4); bush(2.2, 2.6, .8, 'olive', z=1.4); bush(-3.4, -1.2, .6, 'leaf', z=1.5); [grass(R.uniform(-4, 4), R.uniform(-4, 2), 6) for _ in range(4)]

@b(2, 2, folder='construction_sites')
def lighthouse_site():
    reef(); n = 4
    for i in range(n): a = 2.75 - .16 * i; cyl(-.4, .6, 2 + i * 2.07, a, 2.07, 'crimson' if i % 2 else 'white', .55, 20, a - .16, captone=.2)
    for k in range(4):                                                        # scaffold round the tower
        for i in range(8):
            a, c = i * math.pi / 4, (i + 1) * math.pi / 4; p = lambda t, z: (-.4 + 3.7 * math.cos(t), .6 + 3.7 * math.sin(t), z)
            if k == 0: rod(p(a, 1), p(a, 13), .1, 'pale', .55)
            beam(p(a, 3.6 + 2.7 * k), p(c, 3.6 + 2.7 * k), .8, 'pale', .55 + .1 * (i % 2), .1)
            if (i + k) % 3 == 0: rod(p(a, 1 + 2.7 * k), p(c, 3.6 + 2.7 * k), .06, 'pale', .45)
    crane(-.4, .6, 3.4, 3, -60, 10.2, load=None); blocks(3.9, -3.4, 3, 2, 2, .9, 'white', z=1); planks(-4.2, -3.6, 3.4, 1.4, 3, 20, 1); barrel(2.4, -4.4, 1); person(1.2, -4.6, 1)
