"""Single things, close up: prizes, goods and signs of the windows. blender -b -P things.py -- [names ...] [--spp N] [--out DIR]"""
import sys, os

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import kit, stage, ships, shipyard, buildings, islands, treasures
from kit import *
from props import *

THINGS = {}


def thing(path, W=256, H=256, el=22, water=False, **paint):
    """A picture for texture/<path>; the same thing may have several, each in its own paint."""

    def deco(f):
        THINGS[path] = (lambda: f(**paint), W, H, el, water)
        return f

    return deco


def turned(points, col, tone=0.5, n=24, surf='matte'):
    """Turned on a lathe: pairs of radius and height."""
    for (a, z0), (b, z1) in zip(points, points[1:]):
        cyl(
            0, 0, min(z0, z1), a if z0 < z1 else b, abs(z1 - z0) or 0.01, col, tone, n, b if z0 < z1 else a,
            surf, cap=False,
        )


def gleam(angle):
    """The tone of polished metal that faces this way, -90 being the viewer. Painted, as our sky has nothing to mirror."""

    def streak(middle, wide):
        return math.exp(-((((math.degrees(angle) - middle + 180) % 360 - 180) / wide) ** 2))

    return 0.42 + 0.6 * streak(-128, 13) + 0.3 * streak(-100, 6) - 0.36 * streak(-58, 20) + 0.4 * streak(-16, 14)


def polished(points, col, n=72):
    """Like turned, for something that faces -y."""
    angles = [math.tau * i / n for i in range(n)]
    emit(
        [(r * math.cos(a), r * math.sin(a), z) for r, z in points for a in angles],
        [(k * n + i, k * n + (i + 1) % n, (k + 1) * n + (i + 1) % n, (k + 1) * n + i) for k in range(len(points) - 1) for i in range(n)],
        col, [gleam(a) for _ in points for a in angles], 'gem', True,
    )


@thing('ui/mobile/cup_bronze', col='copper')
@thing('ui/mobile/cup_silver', col='silver')
@thing('ui/mobile/cup_gold', col='gold')
def cup(col):
    with at(rot=45):  # handles to both sides, the star to the viewer
        box(0, 0, 0, 2.1, 2.1, 0.6, 'oak', 0.5, 0.08)
        box(0, -1.08, 0.15, 1.1, 0.06, 0.3, col, 0.7, 0.02, surf='metal')
        polished(
            [
                (0.95, 0.6), (0.9, 0.75), (0.4, 1), (0.25, 1.3), (0.25, 1.6), (0.5, 1.75), (1, 2), (1.35, 2.6), (1.5, 3.5),
                (1.54, 3.75), (1.66, 3.82), (1.6, 3.95), (1.45, 3.9), (1.44, 3.7),
            ],
            col,
        )
        cyl(0, 0, 3.72, 1.45, 0.05, col, 0.3, 24, surf='metal', captone=0.25)
        for s in (-1, 1):
            for i in range(13):
                a, c = -1.95 + i * 0.3, -1.95 + (i + 1) * 0.3

                def p(t):
                    return (s * (1.35 + 0.75 * math.cos(t)), 0, 2.95 + 0.7 * math.sin(t))

                rod(p(a), p(c), 0.13, col, 0.62, 8, surf='metal')
        with at(0, -1.46, 3, rx=9):
            cyl_y(0, 0, 0, 0.5, 0.12, col, 0.8, surf='metal')
            star = [(0.4 if i % 2 else 0.17, i * math.pi / 5 + math.pi) for i in range(10)]
            emit(
                [(r * math.sin(a), -0.09, r * math.cos(a)) for r, a in star], [list(range(10))], 'crimson',
                0.6,
            )


@thing('ui/mobile/lemonade')
def lemonade():
    cyl(0, 0, 0, 1, 2.9, 'yellow', 0.66, 24, 1.25, 'glass', captone=0.85)
    turned([(1.06, 0), (1.33, 3.2)], 'yellow', 0.85, surf='glass')
    for i in range(3):
        ball(
            0.4 * math.cos(i * 2), 0.4 * math.sin(i * 2), 2.95, 0.34, 'white', 0.9, 0.8, n=6, surf='glass',
            smooth=False,
        )
    with at(1.15, -0.5, 3.1, 40, rx=15):
        cyl_y(0, 0, 0, 0.72, 0.18, 'yellow', 0.6)
        cyl_y(0, -0.1, 0, 0.6, 0.05, 'white', 0.9)
        for i in range(8):
            beam(
                (0, -0.14, 0), (0.52 * math.cos(i * 0.785), -0.14, 0.52 * math.sin(i * 0.785)), 0.16,
                'yellow', 0.75, 0.05,
            )
    rod((-0.2, 0.1, 0.8), (-1.1, 0.5, 4.9), 0.11, 'crimson', 0.6, 8)
    for t in (0.62, 0.74, 0.86):
        rod(
            (-0.2 - 0.9 * t, 0.1 + 0.4 * t, 0.8 + 4.1 * t),
            (-0.2 - 0.9 * (t + 0.06), 0.1 + 0.4 * (t + 0.06), 0.8 + 4.1 * (t + 0.06)), 0.125, 'white', 0.8, 8,
        )
    with at(2.3, -0.9, 0):
        ball(0, 0, 0.6, 0.75, 'yellow', 0.6, 0.8, n=12)
        ball(0.72, 0, 0.6, 0.2, 'yellow', 0.5, n=6)
    emit(
        [(-1.6, -1.2, 0.02), (-0.9, -1.9, 0.02), (-0.5, -1.3, 0.25), (-1.1, -0.9, 0.25)], [(0, 1, 2, 3)],
        'leaf', 0.6,
    )


@thing('ui/mobile/yarn')
def yarn():
    r = 1.7
    ball(0, 0, r, r * 0.97, 'crimson', 0.35, n=20)
    for k in range(16):
        a, t = R.uniform(0, 6.28), R.uniform(0.2, 1.5)
        with at(0, 0, r, math.degrees(a), rx=math.degrees(t)):
            for o in (-0.3, -0.15, 0, 0.15, 0.3):
                q = math.sqrt(r * r - o * o) + 0.04
                for i in range(26):
                    c, d = i * math.pi / 13, (i + 1) * math.pi / 13
                    rod(
                        (q * math.cos(c), q * math.sin(c), o), (q * math.cos(d), q * math.sin(d), o), 0.085,
                        'crimson', 0.5 + 0.07 * (k % 4), 5,
                    )
    for s in (-1, 1):
        rod((-1.9 * s, 1.2, 0.5), (2.1 * s, -0.9, 3.9), 0.1, 'pale', 0.6, 8)
        ball(2.1 * s, -0.9, 3.9, 0.24, 'gold', 0.7, n=8)
    p = [(1.2, -1.2, 0.1), (1.9, -1.9, 0.09), (2.8, -1.7, 0.09), (3.1, -0.9, 0.09), (3.9, -0.7, 0.09)]
    [rod(a, c, 0.09, 'crimson', 0.6, 6) for a, c in zip(p, p[1:])]


@thing('product/11')  # the offerwall's card between two campaigns
@thing('product/parcel')
def parcel():
    box(0, 0, 0, 3, 2.6, 2.1, 'rope', 0.62, 0.06)
    box(0, 0, -0.01, 0.44, 2.68, 2.14, 'crimson', 0.6, 0.02)
    box(0, 0, -0.01, 3.08, 0.44, 2.14, 'crimson', 0.6, 0.02)
    for s in (-1, 1):
        ball(s * 0.55, 0, 2.45, 0.5, 'crimson', 0.62, 0.62, n=10)
        beam((0, 0, 2.2), (s * 0.9, -1, 2.16), 0.3, 'crimson', 0.6, 0.05)
    ball(0, 0, 2.4, 0.26, 'crimson', 0.5, n=8)
    box(-0.9, -0.75, 2.1, 0.8, 0.55, 0.04, 'white', 0.8, 0)


@thing('barrel/mobile/barrel')
def plain_barrel():
    barrel(0, 0, 0, 1.06, 2.65)


@thing('ui/mobile/crate')
def one_crate():
    crate(0, 0, 0, 3)


@thing('barrel/mobile/barrel_gulls')
def barrel_gulls():
    with paint(plank='white', iron='navy'):
        barrel(0, 0, 0, 1.06, 2.65)
    gull(0, 0, 2.6, 1.5)


@thing('barrel/mobile/barrel_film')
def barrel_film():
    with paint(plank='crimson', iron='gold'):
        barrel(0, 0, 0, 1.06, 2.65)
    reel(0, 0, 2.6)


for i, gems in enumerate((treasures.few_gems, treasures.sack_of_gems, treasures.boat_of_gems)):
    thing(f'product/gems_{i + 1}', 448, 392)(gems)


def sailing(*fleet):
    """Ships on the water: name, place, course."""
    for n, x, y, rot in fleet:
        with at(x, y, 0, rot):
            ships.ALL[n]()
    for k in [k for k in PARTS if k[0] == 'folded' or k[0].startswith('upgrade')]:
        del PARTS[k]


def buoy(x, y):
    cyl(x, y, -0.4, 1, 1, 'crimson', 0.5, 12, 0.8)
    cyl(x, y, 0.6, 0.8, 1.6, 'white', 0.6, 12, 0.3)
    ball(x, y, 2.5, 0.42, 'gold', 0.6, surf='metal')


@thing('ui/mobile/challenge_info', 512, 384, 18, True)
def regatta():
    sailing(('cutter_3', -4, 3, -22), ('cutter_2', 4.5, -2, -22), ('cutter', 9.6, 7, -22))
    buoy(-4.6, -6.4)


@thing('ui/mobile/dummyShip', 256, 256, 16, True)
def dummy():
    sailing(('schooner', 0, 0, -7))


@thing('quests/mobile/list', el=40)
def scroll():
    box(0, 0, 0, 5, 3.6, 0.3, 'oak', 0.5, 0.08)
    with at(0, 0, 0.3):
        box(0, 0, 0, 3.5, 2.9, 0.06, 'cream', 0.62, 0)
        for s, y in ((0, -1.5), (0, 1.5)):
            rod((-1.9 + s * 0, y, 0.2), (1.9, y, 0.2), 0.22, 'cream', 0.55, 12)
        for i in range(4):
            box(-1.2, 1 - i * 0.62, 0.06, 0.34, 0.34, 0.05, 'white', 0.7, 0)
            box(0.35, 1 - i * 0.62, 0.06, 2.2 - 0.4 * (i % 2), 0.16, 0.03, 'oak', 0.4, 0)
            i < 3 and (
                beam((-1.34, 1 - i * 0.62, 0.16), (-1.22, 0.88 - i * 0.62, 0.16), 0.12, 'green', 0.5, 0.05),
                beam(
                    (-1.22, 0.88 - i * 0.62, 0.16), (-0.95, 1.26 - i * 0.62, 0.16), 0.12, 'green', 0.5, 0.05
                ),
            )
    with at(2, -1.3, 0.6, 30):
        rod((0, 0, 0), (-0.5, 1.2, 2.4), 0.06, 'white', 0.7, 6)
        for t in (0.35, 0.5, 0.65, 0.8):
            for s in (-1, 1):
                emit(
                    [
                        (-0.5 * t, 1.2 * t, 2.4 * t), (-0.5 * t + s * 0.35, 1.2 * t, 2.4 * t + 0.3),
                        (-0.5 * (t + 0.2), 1.2 * (t + 0.2), 2.4 * (t + 0.2)),
                    ],
                    [(0, 1, 2), (2, 1, 0)],
                    'navy',
                    0.6,
                )


@thing('ui/mobile/boxes')
def boxes():
    for x, y, z, s, r in ((-1.1, 0.3, 0, 2, 4), (1.15, 0.1, 0, 1.9, -6), (0, 0.2, 2, 1.8, 12)):
        crate(x, y, z, s, r)
    barrel(2.9, -0.9, 0, 0.62, 1.6)
    sack(-2.4, -1.2, 0, 0.62)


@thing('ui/mobile/social_contract')
def shared_load():
    """One load under the flags of two ports."""
    with at(rot=45):
        for side, col in ((-1, 'crimson'), (1, 'navy')):
            with at(side * 0.5, 1.2, 0, ry=side * 16):
                flag(0, 0, 0, 5, col, 2, 1.3, 90 - side * 90)
    crate(0, 0, 0, 2.4)
    box(0, 0, 0, 0.4, 2.5, 2.46, 'gold', 0.6, 0.02)
    box(0, 0, 0, 2.5, 0.4, 2.47, 'gold', 0.6, 0.02)
    barrel(1.9, 0.9, 0, 0.6, 1.5)
    sack(-0.9, -1.9, 0, 0.62)


@thing('ui/mobile/challenge_day')
def sundial():
    cyl(0, 0, 0, 1.9, 0.5, 'stone', 0.55, 16, 1.7, smooth=False)
    turned([(1.3, 0.5), (0.8, 1), (0.75, 2.2), (1.2, 2.6)], 'sand', 0.55, 12)
    with at(0, 0, 2.6, rx=14):
        cyl(0, 0, 0, 2.3, 0.35, 'stone', 0.6, 24, smooth=False)
        cyl(0, 0, 0.35, 2, 0.08, 'gold', 0.6, 24, surf='metal', smooth=False, captone=0.65)
        emit(
            [(-0.07, -1.4, 0.43), (-0.07, 1.2, 0.43), (-0.07, 1.2, 1.9)], [(0, 1, 2)], 'copper', 0.5, 'metal'
        )
        emit([(0.07, -1.4, 0.43), (0.07, 1.2, 0.43), (0.07, 1.2, 1.9)], [(2, 1, 0)], 'copper', 0.7, 'metal')
        for i in range(12):
            a = i * math.pi / 6
            box(1.65 * math.cos(a), 1.65 * math.sin(a), 0.43, 0.22, 0.22, 0.05, 'oak', 0.4, 0)


@thing('ui/mobile/challenge_pool')
def tub():
    for i in range(16):
        a = i * math.pi / 8
        with at(2 * math.cos(a), 2 * math.sin(a), 0, math.degrees(a)):
            box(0, 0, 0, 0.24, 0.8, 1.9, 'plank', 0.5 + 0.08 * (i % 3 - 1), 0.03)
    for z in (0.3, 1.35):
        turned([(2.16, z), (2.16, z + 0.22)], 'iron', 0.6, 32, 'metal')
    cyl(0, 0, 0, 1.9, 1.5, 'glass', 0.6, 28, surf='glass', captone=0.7)
    for i in range(5):
        with at(
            1.1 * math.cos(i * 1.26), 1.1 * math.sin(i * 1.26), 1.6 + 0.4 * (i % 2), i * 72 + 90, 1, 0, -24
        ):
            fish(1.7, ('sky', 'coral', 'teal')[i % 3], 0.65)


CHEST_PICTURES = {f'ui/mobile/chest_{rank}{end}': (rank, not end) for rank in range(1, 7) for end in ('', '_closed')}
for path, (rank, open_) in CHEST_PICTURES.items():
    thing(path, 560, 560, 26, rank=rank, open_=open_)(treasures.treasure_chest)


@thing('ui/mobile/VIP_icon_VIP', 128, 128)
@thing('ui/mobile/subscription', 256, 256)
def crown():
    with at(rot=45):
        polished([(1.9, 0.5), (1.95, 0.9), (2.15, 1.5)], 'gold')
        for i in range(72):  # the points, each between two scallops
            ends = [math.tau * k / 72 - math.pi / 2 for k in (i, i + 1)]
            high = [1.3 * (abs(k % 12 - 6) / 6) ** 2 + 0.05 for k in (i, i + 1)]
            foot = [(2.15 * math.cos(a), 2.15 * math.sin(a), 1.5) for a in ends]
            top = [((2.15 + 0.3 * h) * math.cos(a), (2.15 + 0.3 * h) * math.sin(a), 1.5 + h) for a, h in zip(ends, high)]
            emit(foot + top[::-1], [range(4)], 'gold', [gleam(a) for a in ends + ends[::-1]], 'gem')
            rod(*top, 0.07, 'gold', 0.75, surf='gem')
            if i % 12 == 0:
                ball(*top[0][:2], top[0][2] + 0.2, 0.25, 'white', 0.8, n=14, surf='glass')
                with at(rot=i * 5), at(0, -2.1, 1.2, 0, 0.36 if i else 0.46, rx=98):
                    treasures.brilliant('navy' if i % 24 else 'crimson')
            if i % 2 == 0:  # ermine
                ball(1.9 * math.cos(ends[0]), 1.9 * math.sin(ends[0]), 0.36, 0.38, 'white', 0.75, n=12)
            if i % 6 == 3:
                ball(2.24 * math.cos(ends[0]), 2.24 * math.sin(ends[0]), 0.4, 0.08, 'black', 0.4, 1.8)
        ball(0, 0, 1.6, 1.85, 'crimson', 0.4, 0.85, n=32)
        ball(0, 0, 3.4, 0.36, 'gold', 0.6, n=16, surf='coin')
    treasures.glint(-0.9, -1.3, 1.5, 0.45)


@thing('ui/mobile/collect_all', 300, 216)
def whole_cargo():
    """All that a fleet brings home, in one heap."""
    with paint(pale='plank'):
        crate(-0.4, 0.8, 0, 2.3, 4)
    crate(-0.4, 0.8, 2.3, 1.6, 20)
    barrel(1.9, 1.3, 0, 0.8, 2)
    with at(1.9, 1.3, 2.2, 45, ry=-20):
        fish(1.9, 'sky', 0.6)
    logs(-1.6, -1.7, 2.6, 2, 0.42)
    with at(1.6, -0.9, 0, 0, 0.7):
        ingots('gold')


@thing('ui/mobile/icon_materials', 128, 128)
def materials():
    logs(-0.4, 1.6, 3.6, 2, 0.42)
    with at(1.9, -0.4):
        ingots('gold')
    blocks(-1.6, -1, 2, 2, 2, 1.1, 'stone')


@thing('../atlas/mapGround1Default/locked', 96, 96, 8)
def padlock():
    box(0, 0, 0, 3.2, 1, 2.6, 'gold', 0.6, 0.25, surf='metal')
    cyl_y(0, -0.52, 1.5, 0.42, 0.1, 'black', 0.3)
    box(0, -0.56, 0.6, 0.34, 0.08, 0.9, 'black', 0.3, 0)
    for i in range(10):
        a, c = i * math.pi / 10, (i + 1) * math.pi / 10
        rod(
            (1.05 * math.cos(a), 0, 3.1 + 1.2 * math.sin(a)),
            (1.05 * math.cos(c), 0, 3.1 + 1.2 * math.sin(c)), 0.3, 'iron', 0.7, 10, surf='metal',
        )
    for s in (-1, 1):
        rod((s * 1.05, 0, 2.4), (s * 1.05, 0, 3.15), 0.3, 'iron', 0.7, 10, surf='metal')


def isle(f, **land):
    islands.L, islands.spots, islands.trees = islands.Land(**land), [], []
    f()


@thing('ui/mobile/islands_left', 400, 500, 18, True)
def light_left():
    buildings.lighthouse()


@thing('ui/mobile/islands_center', 400, 500, 16, True)
def ship_center():
    sailing(('carrack', 0, 0, 4))


@thing('ui/mobile/islands_right', 400, 500, 18, True)
def palms_right():
    def f():
        for x, y, h in ((-2.6, 2, 10), (1, 2.6, 12), (2.8, -0.6, 8)):
            palm(x, y, h, islands.L.z(x, y))
        islands.flora(7, 'flower', 'rock', 'bush')

    isle(f, a=6, top=1.4, seed=4)


@thing('ui/mobile/exploration_pass_left', 400, 500, 20, True)
def tower_left():
    def f():
        islands.put(buildings.outpost, 0, 0.4, 0.7)
        islands.flora(7, 'pine', 'bush', 'rock')

    isle(f, a=6.6, top=1.6, seed=3)


@thing('ui/mobile/exploration_pass_right', 400, 500, 18, True)
def tower_right():
    isle(islands.PLACES['gull_tower'][0], a=5.4, top=1.8, grass='sand', seed=8)


@thing('ui/mobile/battlepass_left', 400, 500, 18)
def prizes_left():
    crate(-1.1, 0.4, 0, 2.2, 4)
    crate(1.3, 0.3, 0, 2, -7)
    barrel(2.9, -0.8, 0, 0.7, 1.8)
    flag(-1.9, 1.4, 0, 7.4, 'crimson', 2.8, 1.7, 30)
    sack(-2.6, -0.9, 0, 0.6)
    with at(0, 0.2, 2.2, 6):
        chest(True, 1.35)


@thing('ui/mobile/battlepass_right', 400, 500, 18)
def prizes_right():
    barrel(0, 0, 0, 1.5, 3.6)
    crate(-2.2, -0.4, 0, 1.7, 12)
    flag(1.6, 1.4, 0, 8.6, 'navy', 2.8, 1.7, 30)
    sack(2, -1, 0, 0.62)
    with at(0, 0, 3.6, 0, 0.85):
        cup('gold')


def render():
    names, opt = stage.arguments('spp', 'out')
    out = opt.get('out', HERE + '/things')
    for path in [p for p in THINGS if os.path.basename(p) in names] or THINGS:
        f, W, H, el, water = THINGS[path]
        file = os.path.normpath(f'{out}/texture/{path}.png')
        os.makedirs(os.path.dirname(file), exist_ok=True)
        kit.clear(7)
        f()
        stage.portrait(file, W, H, int(opt.get('spp', 96)), el, water)


if __name__ == '__main__':
    render()
