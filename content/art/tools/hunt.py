"""Marks of the treasure hunt that lie on the water: arrows, figures, the grid, clouds and the colours of the lagoon. /usr/bin/python3 hunt.py"""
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


def arrow(name, dx, dy, plate_x, plate_y):
    """Drawn on the water's surface: the shape is turned there and then seen at a slant. dx, dy: where it points on the screen.
    It ends short of the clouds on the next tile; its plate lies where the game stands the price."""
    w, h = 240, 120
    a = np.arctan2(dy * 2, dx)
    c, s = np.cos(a), np.sin(a)

    def at(pts, lift=0):
        return [((w / 2 + x * c - y * s) * K, (h / 2 + (x * s + y * c) / 2 - lift) * K) for x, y in pts]

    head, body = [(84, 0), (26, -54), (26, -27), (-58, -27), (-58, 27), (26, 27), (26, 54)], [
        (27 * np.cos(t), 27 * np.sin(t)) for t in np.linspace(0, 6.283, 40)
    ]

    def shape(lift):
        return mask(w, h, lambda d: d.polygon(at(head, lift), fill=255))

    plate = mask(w, h, lambda d: d.polygon([(x + plate_x * K, y + plate_y * K) for x, y in at(body)], fill=255))
    soft = grow(shape(-4), 3).filter(ImageFilter.GaussianBlur(3 * K)).point(lambda v: v * 110 // 255)
    layers(
        w, h, (soft, (10, 40, 70), (10, 40, 70)), (grow(shape(0), 4), INK, INK),
        (grow(shape(4), 4), INK, INK), (shape(0), ORANGE, (206, 104, 26)), (shape(4), GOLD, (255, 178, 52)),
        (grow(plate, 3), (206, 104, 26), (206, 104, 26)), (plate, CREAM, (250, 226, 178)),
    ).save(f'{OUT}/{name}.png')


for name, *shape in (('L1', -2, -1, -10, -8), ('L2', -2, 1, -10, -1), ('R1', 2, -1, 10, -8), ('R2', 2, 1, 5, -1)):
    arrow('EXP_Icon_Arrow_' + name, *shape)


def letter(name, text, w, h, size, top, low):
    font = ImageFont.truetype(FONT, size * K)
    m = mask(w, h, lambda d: d.text((w * K / 2, h * K / 2), text, 255, font, 'mm'))
    layers(w, h, (grow(m, 4), INK, INK), (m, top, low)).save(f'{OUT}/{name}.png')


for i in range(10):
    letter(f'EXP_{i}', str(i), 40, 56, 44, (255, 255, 255), (255, 226, 160))


def pin():
    """The game lifts it by its own height: a taller one would be lost in the cloud of the tile behind."""
    w, h = 64, 64

    def shape(d):
        d.ellipse((10 * K, 4 * K, 54 * K, 48 * K), fill=255)
        d.polygon([(20 * K, 42 * K), (44 * K, 42 * K), (32 * K, 60 * K)], fill=255)

    body = mask(w, h, shape)
    sign = mask(w, h, lambda d: d.text((32 * K, 26 * K), '!', 255, ImageFont.truetype(FONT, 40 * K), 'mm'))
    layers(w, h, (grow(body, 3), INK, INK), (body, (255, 120, 96), (206, 40, 52)), (sign, (255, 255, 255), CREAM)).save(f'{OUT}/EXP_Icon_Exclamation.png')


pin()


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
        fill=34, width=3 * K,
    ),
)
layers(400, 200, (grid, (255, 255, 255), (255, 255, 255))).save(f'{OUT}/EXP_Grid_400x200.png')


def cloud(name, seed):
    """One on every tile. It keeps to the tile's diamond, or it would hide the arrows and chests next door."""
    k, r = 3, np.random.RandomState(seed)
    heaps = []
    for u in np.linspace(-1, 1, 5):
        for v in np.linspace(-1, 1, 5):
            rim = max(abs(u), abs(v)) == 1
            stray = 0.1 if rim else 0.16
            a, b = u + r.uniform(-stray, stray), v + r.uniform(-stray, stray)
            heaps.append((46 * (a - b), 19 * (a + b), r.uniform(17, 23) if rim else r.uniform(20, 33), 0 if rim else r.uniform(0, 5)))
    picture = clouds.paint([((150 + x) * k, (85 + y) * k, R * k, up * k) for x, y, R, up in heaps], seed, 300 * k, 170 * k, 0.14).astype(np.float32)
    y, x = np.mgrid[0 : 170 * k, 0 : 300 * k] / k
    diamond = np.clip((1.1 - abs(x - 150) / 100 - abs(y - 85) / 50) / 0.08, 0, 1)
    picture[..., 3] = np.maximum(picture[..., 3], 255 * diamond)
    # Bright above and blue below, each stands out from the one behind; the small shadows go, or hundreds of them would make a wallpaper.
    solid, low = (picture[..., 3:] / 255) ** 4, np.clip((y[..., None] - 55) / 75, 0, 1)
    picture[..., :3] += (np.array([250, 253, 255]) - picture[..., :3]) * 0.75 * (1 - low) ** 1.5 * np.where(y[..., None] < 85, 1, solid)
    picture[..., :3] += (np.array([236, 208, 184]) - picture[..., :3]) * 0.6 * low**1.3 * solid
    Image.fromarray(picture[..., [2, 1, 0, 3]].astype(np.uint8)).resize((300, 170), Image.LANCZOS).save(f'{OUT}/{name}.png')


for number, seed in enumerate((8, 9, 12), 1):
    cloud(f'EXP_Cloud_{number}', seed)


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
