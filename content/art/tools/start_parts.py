"""
Renders the parts of the loading picture: blender -b -P start_parts.py -- PART OUT SCALE SAMPLES
start.py puts them together.
"""
import sys, os, math

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import numpy as np, kit, ships, stage, homes, stores, works, buildings as B
from kit import *
from props import *

part, out, scale, spp = sys.argv[sys.argv.index('--') + 1 :][:4]
scale = float(scale)
spp = int(spp)
R2 = math.sqrt(0.5)


def P(u, v):
    return u * R2 - v * R2, u * R2 + v * R2  # u to the right of the picture, v into its depth


def put(f, u, v, z=0, rot=0, s=1, **k):
    x, y = P(u, v)
    with at(x, y, z, rot, s):
        f(**k)


def ground(u, v, w, d, z, h, col, tone=0.5):
    x, y = P(u, v)
    with at(x, y, z, 45):
        box(0, 0, 0, w, d, h, col, tone, bev=0.15)


def hill(u0, u1, v0, v1, h, bank, n=56):
    """A terrace with a soft outline, whose right end runs down into a bank of that width."""
    outline = []
    for i in range(n):
        t = 2 * math.pi * i / n
        c, s = math.cos(t), math.sin(t)
        k = (abs(c) ** 2.6 + abs(s) ** 2.6) ** (-1 / 2.6) * (1 + 0.015 * math.sin(5 * t) + 0.01 * math.sin(11 * t))
        outline.append(((u0 + u1) / 2 + (u1 - u0) / 2 * k * c, (v0 + v1) / 2 + (v1 - v0) / 2 * k * s, max(0, c)))
    rings = 12
    vertices = []
    for ring in range(rings + 1):
        t = ring / rings
        z = h * (0.5 + 0.5 * math.cos(math.pi * t))
        vertices += [(*P(u + bank * t * right, v), z) for u, v, right in outline]
    faces = [
        [ring * n + i, (ring + 1) * n + i, (ring + 1) * n + (i + 1) % n, ring * n + (i + 1) % n]
        for ring in range(rings)
        for i in range(n)
    ]
    emit(vertices, faces, 'grass', 0.5, smooth=True)
    emit(vertices[:n], [list(range(n))], 'grass', 0.58)
    for i, (u, v, right) in enumerate(outline):  # bushes soften the edge
        if v < (v0 + v1) / 2 or right > 0.3:
            x, y = P(u, v)
            bush(
                x, y, 1.1 + 0.5 * math.sin(i * 2.3), 'leaf' if i % 3 else 'olive', z=h - 0.5,
                flower='blossom' if i % 7 == 0 else None,
            )


def trees_1():
    tree(-1.4, 1.2, 6.6, 'leaf')
    tree(1.7, -0.6, 5, 'olive')
    bush(-1.4, -2, 0.8)
    bush(2.6, -2.4, 0.5, flower='white')


def trees_2():
    pine(-1.3, 1, 8)
    pine(1.6, 0.4, 6.2)
    pine(0.2, -1.7, 5)
    bush(2.4, -1.8, 0.6, 'olive')


def town():
    ground(-22, 19, 110, 34, -4, 5.2, 'stone', 0.55)
    for i in range(37):
        ground(-75.5 + i * 3, 2.1, 2.9, 0.5, -4, 5.5, 'stone', 0.45 + 0.1 * (i % 3))
    hill(-100, 28, 25, 90, 7.5, 6)
    hill(-104, 16, 40, 96, 14, 16)
    hill(-110, 4, 68, 112, 21, 27)
    A = {**vars(B), **{k: v[0] for k, v in B.ALL.items()}}
    for name, u, v, z in (
        ('store_wharf_7', -35, 16, 1.2), ('inn', -17, 14, 1.2), ('house_gabled_6', -2, 14, 1.2), ('house_keel_4', 13, 15, 1.2),
        ('house_2', -54, 14, 1.2), ('house_skipper_4', -40, 36, 7.5), ('house_1', -26, 36, 7.5), ('house_timbered_4', -12, 35, 7.5),
        ('house_terraced_4', 2, 36, 7.5), ('house_1', -54, 36, 7.5), ('house_turret_4', 16, 38, 7.5), ('townhall_4', -14, 60, 14),
        ('house_2', -36, 58, 14), ('house_villa_6', 4, 60, 14), ('house_3', -50, 60, 14),
    ):
        put(A[name], u, v, z)
    put(B.windmill, -33, 84, 21)
    for u, v, z in (
        (-45, 34, 7.5), (-31, 34, 7.5), (-18, 31, 7.5), (-5, 32, 7.5), (9, 33, 7.5), (22, 36, 7.5),
        (-27, 56, 14), (-2, 54, 14), (11, 56, 14), (-44, 57, 14),
    ):
        put(trees_1, u, v, z)
    for i in range(24):
        put(trees_2 if i % 3 else trees_1, -64 + i * 2.9 + (i % 2), 88 + 6 * math.sin(i * 1.7), 21)
    put(A['lighthouse_2'], 31, 20, 1.2)
    for u in (-56, -42, -26, -11, 3, 16, 27):
        put(lambda: lamp(0, 0), u, 4.5, 1.2)
    for u, f in (
        (-42, lambda: crane(0, 0, rot=-45)), (-22, lambda: stall(0, 0, 0, 'crimson')),
        (-17, lambda: stall(0, 0, 0, 'teal')), (22, lambda: crane(0, 0, rot=-45)),
    ):
        put(f, u, 6.5, 1.2)
    for u, v, f in (
        (-31, 5, barrel), (-30, 4.4, barrel), (-29, 5.5, crate), (-8, 5, crate), (-7, 4.6, crate),
        (-7.4, 5.8, barrel), (6, 5, barrel), (7, 5.4, crate), (25, 6, crate), (26, 6.4, crate),
        (24, 5, barrel),
    ):
        put(lambda: f(0, 0), u, v, 1.2)
    for i, (u, v) in enumerate(((-34, 5), (-20, 4), (-13, 5), (-2, 4.5), (0, 5), (10, 5), (12, 4), (19, 4))):
        put(lambda: person(0, 0), u, v, 1.2)


def ship(n):
    f = ships.ALL[n]
    f()
    for k in [k for k in PARTS if k[0] == 'folded' or k[0].startswith('upgrade')]:
        del PARTS[k]


def shot(f, W, H, ax, ay, el, rot=0):
    stage.look(el)
    stage.PX = kit.PX * scale
    stage.reset()
    kit.clear(5)
    with at(0, 0, 0, rot):
        f()
    stage.place(0.05)
    w, h = int(W * scale), int(H * scale)
    stage.camera(w, h, int(ax * scale), int(ay * scale))
    sea = stage.ground_plane(600)
    sea.is_holdout = True
    sea.location.z = 0.001
    a = stage.shoot(spp)
    s = np.zeros(a.shape[:2], np.float32)
    im, x, y = stage.join(a, s, int(ax * scale), int(ay * scale))
    im.save(f'{out}/{part}.png')
    print('PART', part, im.size, x, y, flush=True)
    open(f'{out}/{part}.txt', 'w').write(f'{x} {y}')


if part == 'town':
    shot(town, 1500, 800, 800, 640, 10)
else:
    shot(lambda: ship(part), 420, 320, 210, 230, 9, rot=45 - 58)
