"""What is found in the treasure hunt: the chests as models, and the pictures of its windows.
blender -b -P lagoon_things.py -- [names ...] [--spp N] [--out DIR]"""
import sys, os

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import numpy as np
from PIL import Image, ImageDraw, ImageFilter
import kit, islands, model, stage, ships
from colour import hexc
from kit import *
from props import *


def starfish(x, y, z, r):
    for i in range(5):
        t = math.tau * i / 5
        rod((x, y, z + 0.15 * r), (x + r * math.cos(t), y + r * math.sin(t), z + 0.05 * r), 0.26 * r, 'fire', 0.4, 6, 0.08 * r)


def spade():
    with at(ry=14):
        box(0, 0, -0.1, 0.55, 0.08, 0.65, 'iron', 0.85, 0.03, surf='metal')
        rod((0, 0, 0.5), (0, 0, 1.9), 0.07, 'plank', 0.6)
        rod((-0.25, 0, 1.9), (0.25, 0, 1.9), 0.07, 'plank', 0.6)


def lantern(x, y, z, s=1):
    with at(x, y, z, 0, s):
        cyl(0, 0, 0, 0.3, 0.12, 'copper', 0.5, 8, surf='metal')
        cyl(0, 0, 0.12, 0.24, 0.5, 'lit', 0.7, 8, surf='glow')
        cyl(0, 0, 0.62, 0.33, 0.26, 'copper', 0.55, 8, 0.06, 'metal')


def cave():
    """Its mouth looks towards -y."""
    ball(0, 1.1, 0.6, 2.2, 'rock', 0.5, 1.15, 0.3, 9, smooth=False)
    cyl_y(0, -1.15, 0.9, 1.15, 0.3, 'coal', 0.2)
    for t in np.linspace(-0.25, math.pi + 0.25, 8):
        rock(1.6 * math.cos(t), -1.1, R.uniform(0.62, 0.78), 0.5 + 1.7 * math.sin(t), sq=1)
    for x, y, z in ((-0.7, 0, 2.8), (0.6, 0.6, 2.9), (-1.7, 0.4, 1.9)):
        bush(x, y, 0.6, R.choice(('leaf', 'olive')), z)
    lantern(1.7, -2.1, 0)


def wedged_chest(open_=False, charged=True):
    """Held fast by boulders, until it goes bang."""
    for x, y, r in ((-1.5, 0.3, 1.15), (1.55, 0.4, 1.05), (0.1, 1.3, 1.35), (-0.9, -1.1, 0.6), (1.7, -0.8, 0.55)):
        rock(x, y, r * (0.55 if open_ else 1), 0.1, sq=1.15)
    with at(0, -0.2, 0.3, ry=0 if open_ else -12), paint(oak='navy', gold='stone'):
        chest(open_, 1.25)
    if charged and not open_:
        for x in (0.3, 0.58, 0.86):
            rod((x, -1.45, 0), (x, -1.1, 0.95), 0.15, 'crimson', 0.65, 8)
        beam((0.12, -1.33, 0.45), (1.04, -1.33, 0.45), 0.26, 'rope', 0.8, 0.16)


def oil_can(x, y, z, s=1):
    with at(x, y, z, 0, s):
        cyl(0, 0, 0, 0.42, 0.8, 'gold', 0.6, 12, surf='metal')
        cyl(0, 0, 0.25, 0.435, 0.3, 'crimson', 0.6, 12, cap=False)
        cyl(0, 0, 0.8, 0.42, 0.3, 'gold', 0.65, 12, 0.13, 'metal')
        cyl(0, 0, 1.1, 0.13, 0.2, 'oak', 0.7, 8)


def raft(open_=False):
    for i in range(6):
        rod((-2 + R.uniform(-0.2, 0.2), -1.4 + 0.56 * i, 0.1), (2 + R.uniform(-0.2, 0.2), -1.4 + 0.56 * i, 0.1), 0.3, 'plank', R.uniform(0.45, 0.7), 8)
    for x in (-1.5, 1.5):
        beam((x, -1.7, 0.4), (x, 1.7, 0.4), 0.16, 'rope', 0.7)
    barrel(-0.7, 0.6, 0.35, 0.6, 1.4)
    crate(0.7, 0.6, 0.35, 1.1, 8)
    for x, y in ((-0.5, -0.7), (0.5, -0.8), (1.3, -0.5))[: 3 if open_ else 2]:
        oil_can(x, y, 0.35)
    flag(-1.6, 1.3, 0.3, 3, 'yellow', 1.2, 0.7, 30)


# ------------------------------------------------------------------ models: 110 long, the origin at the bottom
def weed():
    for x, z in ((-0.62, 0.1), (-0.45, 0.28), (0.7, 0.12)):
        ball(x, -0.56, z, 0.17, 'pine', 0.7, 1.2, 0.4, 6)
    with at(0.36, -0.5, 0.86, rx=62):
        starfish(0, 0, 0, 0.34)


def padlock():
    box(0, -0.68, 0.2, 0.56, 0.16, 0.44, 'white', 0.7, 0.05, surf='metal')
    box(0, -0.77, 0.3, 0.1, 0.03, 0.22, 'black', 0.3, 0)
    bow = [(0.18 * math.cos(t), -0.68, 0.64 + 0.24 * math.sin(t)) for t in np.linspace(0, math.pi, 6)]
    for p, q in zip(bow, bow[1:]):
        rod(p, q, 0.05, 'white', 0.5)


def jewels():
    for x in (-0.4, 0.4):
        ball(x, -0.56, 0.34, 0.13, 'violet', 0.8, n=6, smooth=False)
    cyl(0, 0, 1.15, 0.27, 0.2, 'gold', 0.8, 10, 0.32)
    for i in range(5):
        x, y = 0.28 * math.cos(math.tau * i / 5), 0.28 * math.sin(math.tau * i / 5)
        cyl(x, y, 1.33, 0.11, 0.24, 'gold', 0.85, 4, 0.01)
        ball(x, y, 1.6, 0.055, 'white', 0.9, n=4)


MODELS = {
    'Retention_Chest': ({}, lambda: None),
    'hunt_washed': (dict(oak='plank', gold='iron'), weed),
    'hunt_locked': (dict(oak='iron'), padlock),
    'hunt_royal': (dict(oak='crimson'), jewels),
}


def find(name, open_):
    colours, trimming = MODELS[name]
    with paint(**colours):
        chest(open_)
    if not open_:
        trimming()


def export(name, out):
    kit.clear(5)
    # The hunt shows a chest only shut, and the coins are most of a model's weight.
    for part, open_ in (('CLOSED', False), ('OPEN', True))[: 2 if name == 'Retention_Chest' else 1]:
        with group(part), at(0, 0, 0.4, -24, 110 / 1.7 / PX):  # turned, so that the game's camera sees two sides
            find(name, open_)
    model.bake(0.5, skip=('OPEN',))
    print('MODEL', name, model.write_g3d(f'{out}/models/{name}.g3d'), flush=True)


# ------------------------------------------------------------------ pictures of the windows
def compass():
    with at(rot=45, rx=38):
        cyl(0, 0, 0, 2.3, 0.55, 'gold', 0.6, 32, surf='metal')
        cyl(0, 0, 0.55, 1.95, 0.03, 'cream', 0.8, 32)
        for i in range(8):
            with at(0, 0, 0.6 + 0.01 * (i % 2 == 0), 45 * i):
                emit([(-0.22, 0.22, 0), (0.22, 0.22, 0), (0, 1.2 if i % 2 else 1.8, 0)], [(0, 1, 2)], 'navy', 0.85 if i % 2 else 0.55)
        for turn, col in ((-35, 'crimson'), (145, 'white')):
            with at(0, 0, 0.68, turn):
                prism([(-0.36, 0), (0.36, 0), (0, 1.7)], 0, 0.08, col, 0.55)
        ball(0, 0, 0.78, 0.22, 'gold', 0.7, surf='metal')
        ring = [(0.5 * math.cos(t), 2.8 + 0.5 * math.sin(t), 0.3) for t in np.linspace(0, math.tau, 15)]
        for p, q in zip(ring, ring[1:]):
            rod(p, q, 0.13, 'gold', 0.6, 8, surf='metal')


def on_sand(f, open_):
    ball(0, -0.5, -0.3, 3.3, 'sand', 0.5, 0.12, 0.08, 28)
    with at(rot=25):
        f(open_)


def palm_islet(x, y, s, seed):
    with at(x, y, 0, 0, s):
        islands.L, islands.spots, islands.trees = islands.Land(5, top=0.6, seed=seed), [], []
        for u, v, h in ((-1.6, 0.6, 6), (0.8, 1.6, 7.4), (2, -0.4, 4.8)):
            palm(u, v, h, islands.L.z(u, v))
        islands.flora(4, 'bush', 'flower', 'rock')


def voyage():
    """Behind the ship an islet, before it a find."""
    palm_islet(-17, 21, 1.25, 4)
    with at(0, 0, 0, 12, 0.85):
        ships.ALL['schooner']()
    for part in [k for k in PARTS if k[0] == 'folded' or k[0].startswith('upgrade')]:
        del PARTS[part]
    with at(15, -9, -0.5, 20, ry=6), paint(oak='crimson'):
        chest(True, 2.9)


def shore():
    """Two islets at the sides: the goods are shown between them."""
    palm_islet(-9.5, -9.5, 1, 4)
    palm_islet(7, 12.5, 0.8, 9)


PICTURES = {  # width, height, the camera's height in degrees, on water
    'compass': (compass, 256, 256, 26, False),
    'hunt_embark': (voyage, 495, 960, 30, True),
    'hunt_shop': (shore, 580, 392, 14, True),
    **{
        name + ('' if open_ else '_closed'): (lambda f=f, open_=open_: on_sand(f, open_), 512, 512, 24, True)
        for name, f in (('hunt_rocks', wedged_chest), ('hunt_raft', raft))
        for open_ in (True, False)
    },
    **{
        name + ('' if open_ else '_closed'): (lambda name=name, open_=open_: find(name, open_), 512, 512, 26, False)
        for name in ('hunt_washed', 'hunt_locked', 'hunt_royal')
        for open_ in (True, False)
    },
}

# skeletons.py makes these open; so much they are enlarged to look as big as the other chests.
OPENING = {'hunt_washed': 2, 'hunt_locked': 2, 'hunt_royal': 2, 'hunt_rocks': 1.15}

# Heights as shares of the picture with their colours, and clouds: x, y, width as shares.
BACKDROPS = {
    'hunt_embark': (
        ((0, '#7fd6c8'), (0.5, '#2f9fae'), (1, '#17688a')),
        ((0.05, 0.01, 0.7), (0.55, -0.02, 0.7), (1, 0.03, 0.6), (-0.1, 0.13, 0.55), (-0.1, 0.36, 0.45), (1.12, 0.58, 0.5), (0, 0.97, 0.7), (0.45, 1.03, 0.7), (1.05, 1.02, 0.6)),
    ),
    'hunt_shop': (
        ((0, '#9fd8ee'), (0.56, '#fdf1d6'), (0.565, '#7fd6c8'), (1, '#3aa9b4')),
        ((0.1, 0.13, 0.34), (0.86, 0.1, 0.28), (0.62, 0.3, 0.16)),
    ),
}


def on_backdrop(file, stops, clouds):
    """Puts water, sky and clouds behind a picture, and rounds its corners like those of a card."""
    front = Image.open(file)
    W, H = front.size
    heights, colours = zip(*stops)
    column = np.stack([np.interp(np.linspace(0, 1, H), heights, [hexc(c)[i] for c in colours]) for i in range(3)], 1)
    picture = Image.fromarray((np.repeat(column[:, None], W, 1) * 255).astype(np.uint8)).convert('RGBA')
    cloud = Image.open(f'{HERE}/../atlas/mapFog1/cloud_2.png').convert('RGBA')
    for x, y, w in clouds:
        size = int(w * W), int(w * W * cloud.height / cloud.width)
        layer = Image.new('RGBA', (W, H))
        layer.paste(cloud.resize(size, Image.LANCZOS), (int(x * W - size[0] / 2), int(y * H - size[1] / 2)))
        picture.alpha_composite(layer)
    shallows = Image.new('RGBA', (W, H), '#c9f3e6')
    shallows.putalpha(front.getchannel('A').transform((W, H), Image.AFFINE, (1, 0, 0, 0, 1, -8)).filter(ImageFilter.GaussianBlur(12)).point(lambda v: v * 0.6))
    picture.alpha_composite(shallows)
    picture.alpha_composite(front)
    corners = Image.new('L', (4 * W, 4 * H))
    ImageDraw.Draw(corners).rounded_rectangle((0, 0, 4 * W - 1, 4 * H - 1), 4 * 26, 255)
    picture.putalpha(corners.resize((W, H), Image.LANCZOS))
    picture.save(file)


if __name__ == '__main__':
    names, opt = stage.arguments('spp', 'out')
    out = opt.get('out', HERE + '/lagoon')
    for folder in ('models', 'ui'):
        os.makedirs(f'{out}/{folder}', exist_ok=True)
    for name in MODELS:
        export(name, out)
    for name in names or PICTURES:
        f, W, H, el, water = PICTURES[name]
        kit.clear(7)
        f()
        file = f'{out}/ui/{name}.png'
        stage.portrait(file, W, H, int(opt.get('spp', 96)), el, water, **({'margin': 44} if name == 'hunt_embark' else {}))
        if name in BACKDROPS:
            on_backdrop(file, *BACKDROPS[name])
