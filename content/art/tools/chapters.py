"""A small scene for each chapter of the story, laid together from the town, the islands, the ships and the people.
/usr/bin/python3 chapters.py   Run it after any of those has changed."""
import json, os, subprocess
import numpy as np
from PIL import Image, ImageDraw, ImageFilter

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
W, H, CORNER = 867, 324, 24  # one and a half times the place in the window


def load(path, scale=1.0, flip=False):
    picture = Image.open(f'{ART}/{path}.png').convert('RGBA')
    picture = picture.resize((round(picture.width * scale), round(picture.height * scale)), Image.LANCZOS)
    return picture.transpose(Image.FLIP_LEFT_RIGHT) if flip else picture


def lay(scene, picture, left, top):
    layer = Image.new('RGBA', scene.size)
    layer.paste(picture, (round(left), round(top)))
    scene.alpha_composite(layer)


def stand(scene, picture, x, foot):
    picture = picture.crop(picture.getbbox())
    lay(scene, picture, x - picture.width / 2, foot - picture.height)


def water(near, far):
    share = np.linspace(0, 1, H)[:, None, None]
    rows = np.array(far) * (1 - share) + np.array(near) * share
    scene = Image.fromarray(np.repeat(rows, W, 1).astype(np.uint8)).convert('RGBA')
    chance = np.random.RandomState(sum(near))
    crests = Image.new('RGBA', (W * 2, H * 2), (255, 255, 255, 0))
    draw = ImageDraw.Draw(crests)
    for x, y, wide in zip(chance.uniform(-40, W * 2, 90), chance.uniform(0, H * 2, 90), chance.uniform(24, 70, 90)):
        draw.arc((x, y, x + wide, y + wide / 4), 20, 160, (255, 255, 255, 60), 3)
    scene.alpha_composite(crests.resize((W, H), Image.LANCZOS))
    return scene


def sea(near=(33, 116, 152), far=(84, 176, 190)):
    return lambda: water(near, far)


def town(x, y):
    """The ground round a point of the city, without its buildings."""

    def crop():
        world = Image.new('RGBA', (3944, 2038))
        layers = {layer['type']: layer for layer in json.load(open(f'{ART}/../render/cityRenderDefault.json'))['xml']['layer']}
        for batch in (layers['water']['batch'], *layers['ground']['batch']):
            words = batch['pieces'].split(',')
            for name, left, top, scale, _ in zip(*[iter(words)] * 5):
                world.alpha_composite(load(f"atlas/{batch['atlas']}/{name}", int(scale)), (int(left), int(top)))
        return world.crop((x - W // 2, y - H // 2, x - W // 2 + W, y + H // 2))

    return crop


def built(name, x, foot, scale=1.0, folder='building'):
    def put(scene):
        anchor = json.load(open(f'{ART}/atlas/{folder}/{name}.json'))['anchor']
        lay(scene, load(f'atlas/{folder}/{name}', scale), x - anchor[0] * scale, foot - anchor[1] * scale)

    return put


def decor(name, x, foot):
    return built(name, x, foot, folder='decoration')


def isle(name, x, foot, scale=0.9):
    return lambda scene: stand(scene, load(f'texture/mapLocation/mobile/{name}', scale), x, foot)


def afloat(path, x, foot, scale, flip=False):
    def put(scene):
        picture = load(f'texture/{path}', scale, flip)
        picture = picture.crop(picture.getbbox())
        foam = Image.new('RGBA', scene.size, (255, 255, 255, 0))
        wide = picture.width * 0.42
        ImageDraw.Draw(foam).ellipse((x - wide, foot - wide * 0.42, x + wide, foot + 4), (235, 250, 250, 70))
        scene.alpha_composite(foam.filter(ImageFilter.GaussianBlur(7)))
        stand(scene, picture, x, foot)

    return put


def ship(name, x, foot, scale=0.42, flip=False):
    return afloat(f'ship/{name}_SHOP', x, foot, scale, flip)


def barrel(x, foot):
    return afloat('barrel/mobile/barrel', x, foot, 0.17)


def person(name, x=735, folder='contractor'):
    """Stands on the lower edge, before a soft shadow that lifts him from what is behind."""

    def put(scene):
        bust = load(f'texture/{folder}/{name}')
        bust = bust.resize((330, round(330 * bust.height / bust.width)), Image.LANCZOS)
        shadow = Image.new('RGBA', scene.size, (26, 23, 56, 0))
        shape = Image.new('L', scene.size)
        shape.paste(bust.getchannel('A').point(lambda a: a * 0.55), (x - 165, H + 4 - bust.height))
        shadow.putalpha(shape.filter(ImageFilter.GaussianBlur(12)))
        scene.alpha_composite(shadow)
        lay(scene, bust, x - 165, H + 4 - bust.height)

    return put


HILLS, FIELDS, MEADOW, SQUARE = town(1900, 470), town(2450, 560), town(1250, 800), town(1760, 960)
QUAY, MOLE, BEACH = town(2300, 1190), town(1330, 1500), town(960, 1130)
HOME, NORTH, WEST, SOUTH = sea(), sea((44, 104, 146), (140, 186, 206)), sea((30, 126, 150), (110, 200, 190)), sea((20, 54, 98), (48, 104, 138))
LEFT = 132

CHAPTERS = {
    'lunch': (HILLS, built('ruin_villa', 130, 250), built('sawmill_2', 410, 300), person('olu')),
    'neighbours': (HOME, isle('crumb_isle', 640, 300), ship('cutter', 380, 290, 0.36, True), barrel(500, 310), barrel(290, 110), person('hanne', LEFT)),
    'fleet': (HOME, isle('penny_cay', 130, 170, 0.6), ship('felucca', 500, 190, 0.33), ship('yawl', 330, 250, 0.36), ship('cutter', 500, 312, 0.33), person('ingrid')),
    'tavern': (SQUARE, built('house_timbered_2', 110, 220), built('inn', 350, 290, 1.2), decor('soup_garden', 540, 330), person('rosa')),
    'stone': (HILLS, built('quarry_2', 520, 310, 1.1), built('house_turret_1', 790, 270), person('eleni', LEFT)),
    'market': (HOME, isle('saturday_market', 230, 300), ship('galley', 510, 290, 0.4), person('nils')),
    'pepper': (HOME, isle('shipwreck', 380, 180, 0.6), isle('pepper_point', 670, 310), ship('lugger', 400, 316, 0.3, True), person('karim', LEFT)),
    'stamps': (SQUARE, built('townhall_4', 330, 390, 0.95), person('viktor')),
    'lights': (MOLE, built('lighthouse_2', 372, 300), ship('brig', 135, 300, 0.4, True), person('angus')),
    'attic': (NORTH, isle('attic_hatch', 240, 300), ship('junk', 510, 300, 0.38), person('killa')),
    'irons': (FIELDS, built('steelworks_2', 520, 350), built('store_wharf_4', 780, 330), person('gunda', LEFT)),
    'museum': (MEADOW, built('museum_2', 340, 310, 1.15), person('hawthorn')),
    'mitten': (NORTH, isle('mitten_island', 680, 290), ship('brig', 400, 300, 0.42, True), person('aput', LEFT)),
    'pigeon': (HOME, barrel(120, 270), barrel(70, 190), ship('cog', 350, 308, 0.63), barrel(170, 310), person('pippa', folder='captain/mobile')),
    'bear': (NORTH, isle('toolbox', 380, 190, 0.55), isle('north_lantern', 660, 310), person('juno', LEFT, 'captain/mobile')),
    'glass': (WEST, isle('glass_bay', 220, 300), ship('tern', 500, 290, 0.38), person('lorenzo')),
    'saucers': (SQUARE, built('house_gabled_4', 390, 240), built('house_terraced_4', 760, 250), built('house_skipper_4', 570, 320), person('wen', LEFT)),
    'size_up': (MEADOW, built('house_miller_4', 110, 250), built('grand_sawmill_1', 400, 345), person('fern')),
    'form_seven': (WEST, isle('customs_rock', 680, 305), ship('frigate', 410, 300, 0.44, True), person('piet', LEFT)),
    'cellar': (SOUTH, isle('cellar_door', 220, 295), ship('barque', 500, 300, 0.42), person('yusuf')),
    'hole': (HILLS, built('grand_quarry_1', 540, 320, 1.1), person('adaeze', LEFT)),
    'kettle': (SOUTH, isle('dusty_key', 130, 180, 0.6), ship('tug', 400, 300, 0.6), person('olu')),
    'steam': (FIELDS, built('machine_shop_1', 760, 280), built('grand_steelworks_1', 480, 370), person('silas', LEFT)),
    'grandma': (WEST, isle('governors_island', 130, 180, 0.55), ship('freighter', 390, 305, 0.66), person('beatriz')),
    'harbour': (QUAY, built('house_gabled_6', 330, 190), built('townhall_8', 110, 330, 0.75), ship('flagship', 690, 318, 0.52)),
}

if __name__ == '__main__':
    corners = Image.new('L', (W * 4, H * 4))
    ImageDraw.Draw(corners).rounded_rectangle((0, 0, W * 4 - 1, H * 4 - 1), CORNER * 4, 255)
    for name, (ground, *things) in CHAPTERS.items():
        scene = ground()
        for put in things:
            put(scene)
        scene.putalpha(corners.resize((W, H), Image.LANCZOS))
        path = f'{ART}/texture/quests/mobile/story_{name}.png'
        scene.save(path)
        subprocess.run(['pngquant', '--force', '--strip', '--speed', '2', '--quality', '0-95', '--ext', '.png', path])
