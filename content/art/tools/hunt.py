"""Marks of the treasure hunt that lie on the water: arrows, figures, the grid, a cloud and the colours of the lagoon. /usr/bin/python3 hunt.py"""
import os, glob, shutil, numpy as np, cv2
from PIL import Image, ImageDraw, ImageFilter, ImageFont
import clouds

HERE = os.path.dirname(os.path.abspath(__file__))
ART = os.path.dirname(HERE)
OUT = f'{ART}/atlas/treasure_hunt_1'
os.makedirs(OUT, exist_ok=True)
FONT = f'{os.path.dirname(ART)}/ui/font/m-plus-rounded-1c-latin-900-normal.woff'
INK, CREAM, GOLD, ORANGE = (43, 43, 69), (255, 246, 220), (255, 205, 77), (240, 140, 40)
K = 4


def mask(w, h, draw):
    m = Image.new('L', (w * K, h * K))
    draw(ImageDraw.Draw(m))
    return m


def grow(m, r):
    a = np.asarray(m)
    return Image.fromarray(cv2.dilate(a, cv2.getStructuringElement(cv2.MORPH_ELLIPSE, (2 * r * K + 1,) * 2)))


def layers(w, h, *parts):
    """Masks over each other, each in a colour or between two from top to bottom."""
    im = Image.new('RGBA', (w * K, h * K))
    for m, top, low in parts:
        t = np.linspace(0, 1, h * K)[:, None, None]
        c = (np.array(top) * (1 - t) + np.array(low) * t) * np.ones((1, w * K, 1))
        im.alpha_composite(Image.fromarray(np.dstack([c, np.asarray(m)]).astype(np.uint8)))
    return im.resize((w, h), Image.LANCZOS)


def arrow(name, dx, dy):
    """Drawn on the water's surface: the shape is turned there and then seen at a slant. dx, dy: where it points on the screen."""
    w, h = 240, 120
    a = np.arctan2(dy * 2, dx)
    c, s = np.cos(a), np.sin(a)

    def at(pts, lift=0):
        return [((w / 2 + x * c - y * s) * K, (h / 2 + (x * s + y * c) / 2 - lift) * K) for x, y in pts]

    head, body = [(98, 0), (40, -50), (40, -24), (-52, -24), (-52, 24), (40, 24), (40, 50)], [
        (34 * np.cos(t), 34 * np.sin(t)) for t in np.linspace(0, 6.283, 40)
    ]

    def shape(lift):
        return mask(w, h, lambda d: d.polygon(at(head, lift), fill=255))

    plate = mask(w, h, lambda d: d.polygon(at([(x - 6, y) for x, y in body], 4), fill=255))
    soft = grow(shape(-4), 3).filter(ImageFilter.GaussianBlur(3 * K)).point(lambda v: v * 110 // 255)
    layers(
        w, h, (soft, (10, 40, 70), (10, 40, 70)), (grow(shape(0), 4), INK, INK),
        (grow(shape(4), 4), INK, INK), (shape(0), ORANGE, (206, 104, 26)), (shape(4), GOLD, (255, 178, 52)),
        (grow(plate, 3), (206, 104, 26), (206, 104, 26)), (plate, CREAM, (250, 226, 178)),
    ).save(f'{OUT}/{name}.png')


for name, dx, dy in (('L1', -2, -1), ('L2', -2, 1), ('R1', 2, -1), ('R2', 2, 1)):
    arrow('EXP_Icon_Arrow_' + name, dx, dy)


def letter(name, text, w, h, size, top, low):
    font = ImageFont.truetype(FONT, size * K)
    m = mask(w, h, lambda d: d.text((w * K / 2, h * K / 2), text, 255, font, 'mm'))
    layers(w, h, (grow(m, 4), INK, INK), (m, top, low)).save(f'{OUT}/{name}.png')


for i in range(10):
    letter(f'EXP_{i}', str(i), 40, 56, 44, (255, 255, 255), (255, 226, 160))
letter('EXP_Icon_Exclamation', '!', 64, 96, 92, (255, 120, 96), (206, 40, 52))


def dynamite():
    w = h = 96

    def box(x):
        return mask(
            w, h, lambda d: d.rounded_rectangle((x * K, 34 * K, (x + 20) * K, 88 * K), 5 * K, fill=255)
        )

    sticks = [box(x) for x in (15, 38, 61)]
    band = mask(w, h, lambda d: d.rectangle((13 * K, 54 * K, 83 * K, 66 * K), fill=255))
    fuse = mask(w, h, lambda d: d.arc((48 * K, 10 * K, 80 * K, 50 * K), 180, 300, fill=255, width=5 * K))
    spark = mask(w, h, lambda d: d.regular_polygon((74 * K, 14 * K, 11 * K), 8, fill=255))
    allm = np.maximum.reduce([np.asarray(m) for m in (*sticks, band, fuse)])
    layers(
        w, h, (grow(Image.fromarray(allm), 4), INK, INK),
        *[(m, (242, 86, 74), (178, 34, 44)) for m in sticks], (band, (255, 224, 160), (226, 176, 96)),
        (fuse, (236, 220, 190), (236, 220, 190)), (grow(spark, 2), (240, 120, 30), (240, 120, 30)),
        (spark, (255, 246, 170), (255, 214, 80)),
    ).save(f'{OUT}/EXP_Icon_Dynamite.png')


dynamite()

grid = mask(
    400,
    200,
    lambda d: d.line(
        [(200 * K, 2 * K), (398 * K, 100 * K), (200 * K, 198 * K), (2 * K, 100 * K), (200 * K, 2 * K)],
        fill=60, width=3 * K,
    ),
)
layers(400, 200, (grid, (255, 255, 255), (255, 255, 255))).save(f'{OUT}/EXP_Grid_400x200.png')


def cloud():
    """One on every tile, each over the lower half of those behind it: a few large heaps, so that the rows read as one bank of cloud."""
    k, r = 3, np.random.RandomState(5)
    heaps = [(-52, -8, 40, 6), (6, -16, 46, 8), (60, -2, 36, 4), (-14, 16, 42, 2), (38, 22, 32, 0), (-70, 18, 28, 0)]
    for t in np.linspace(0, 6.28, 19)[1:]:
        heaps.append((98 * np.cos(t) + r.uniform(-5, 5), 43 * np.sin(t) + r.uniform(-3, 3), r.uniform(17, 26), 0))
    picture = clouds.paint([((150 + x) * k, (85 + y) * k, R * k, up * k) for x, y, R, up in heaps], 5, 300 * k, 170 * k, 0.16)
    whole = picture[..., 3:] / 255
    picture[..., :3] += ((np.array([250, 246, 243]) - picture[..., :3]) * 0.3 * whole**4).clip(0).astype(np.uint8)
    Image.fromarray(picture[..., [2, 1, 0, 3]]).resize((300, 170), Image.LANCZOS).save(f'{OUT}/EXP_Cloud_2.png')


cloud()


# From the top of the view over its middle to the bottom: the pond is turquoise, the water round the stairs deeper.
WATERS = {1: ((104, 206, 196), (38, 152, 168), (18, 98, 130)), 2: ((92, 186, 204), (34, 128, 166), (22, 76, 124))}
for number, colours in WATERS.items():
    folder = f'{ART}/atlas/treasure_hunt_{number}'
    if folder != OUT:
        os.makedirs(folder, exist_ok=True)
        for mark in glob.glob(f'{OUT}/EXP_*.png'):
            shutil.copy(mark, folder)
    for name, a, b in zip(('top', 'bottom'), colours, colours[1:]):
        t = np.linspace(0, 1, 256)[:, None, None]
        column = (np.array(a) * (1 - t) + np.array(b) * t) * np.ones((1, 8, 1))
        Image.fromarray((column + 0.5).astype(np.uint8)).save(f'{folder}/waterGradient_{name}.png')
