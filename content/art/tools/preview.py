"""The harbour as a new player's buildings, or those of a later level, would show it: drawn from the packed stock and the definitions, without the game.
/usr/bin/python3 preview.py OUT.jpg [share of the levels reached, 0 to 1; 0 = ruins] [site] [theme=Harvest] [fleet=FOLDER that models.py harbour made]"""
import sys, json, os
from PIL import Image

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
CONTENT = os.path.dirname(ART)
out, share, site = sys.argv[1], float(sys.argv[2]) if len(sys.argv) > 2 else 1, 'site' in sys.argv
W, H = 3944, 2038
world = Image.new('RGBA', (W, H))


def records(name):
    return json.load(open(f'{CONTENT}/definitions/{name}.json'))['items']['item']


theme = next((a[6:] for a in sys.argv if a.startswith('theme=')), 'Default')
layers = {l['type']: l for l in json.load(open(f'{CONTENT}/render/cityRender{theme}.json'))['xml']['layer']}


def put(name, x, y, sx=1.0, sy=1.0):
    p = Image.open(f'{ART}/atlas/{name}.png').convert('RGBA')
    if (sx, sy) != (1, 1):
        p = p.resize((round(p.width * sx), round(p.height * sy)), Image.LANCZOS)
    x, y = round(x), round(y)
    cut = max(0, -x), max(0, -y)
    if x < W and y < H and x + p.width > 0 and y + p.height > 0:
        world.alpha_composite(p, (max(0, x), max(0, y)), cut)


def pieces(text, atlas):
    t = text.split(',')
    for i in range(0, len(t), 5):
        put(f'{atlas}/{t[i]}', float(t[i + 1]), float(t[i + 2]), float(t[i + 3]), float(t[i + 4]))


def standing(folder, name):
    j = json.load(open(f'{ART}/atlas/{folder}/{name}.json'))
    return j['anchor'], j['tiles']


def tile(c, r):
    return 64 * (c - r) + 1972, 32 * (c + r) - 1541


for batch in [layers['water']['batch'], *layers['ground']['batch']]:
    pieces(batch['pieces'], batch['atlas'])
spots = {p.split(',')[0]: [float(v) for v in p.split(',')[1:]] for p in layers['decorations']['points']}
for d in records('decoration'):  # a decoration stands in the middle of its spot
    skins = d['skins']['skin']
    name = (
        skins[min(len(skins) - 1, round(share * (len(skins) - 1)))]['texture']
        if share
        else skins[0]['texture']
    )
    (ax, ay), (w, h) = standing('decoration', name)
    x, y, sw, sh = spots[d['key']]
    put(f'decoration/{name}', x + sw / 2 - ax - (h - w) * 32, y + sh / 2 - ay + (w + h) * 16)
if not share:  # wild plots that nobody has bought lie under the buildings
    for item in layers['buildings']['buildarea']['item']:
        name, x, y = item.split(',')[:3]
        put(f'buildArea/{name}', int(x), int(y))


def looks(building, nth):
    """Folder and name of the picture. Of several equal houses some are a little ahead, as in any real town."""
    if site:
        return 'construction_sites', building['construction_visuals']['construction_visual'][0]['texture']
    levels = building['levels']['level']
    level = round(share * len(levels)) + (0, 1, -1)[nth % 3] if share else 0
    number = levels[min(len(levels), max(1, level)) - 1]['visual_numero'] if share else 0
    visuals = [v for v in building['visuals']['visual'] if v['type'] == 'default']
    row = nth * 100 if visuals[-1]['numero'] >= nth * 100 else 0
    return 'building', [v for v in visuals if v['numero'] <= row + number][-1]['texture']


town = []
for b in records('building'):
    w, h = b['tile_width'], b['tile_height']
    for nth, p in enumerate(b.get('default_pos', {}).get('pos', [])):
        c, r = p['tile_x'], p['tile_y']
        town.append((0, c - w / 2 + r - h / 2, tile(c, r), *looks(b, nth), (w, h)))
    if not b['on_grid']:
        place = b['visuals']['visual'][0]
        town.append((1, 0, (place.get('iso_x', 0), place.get('iso_y', 0)), *looks(b, 0), (w, h)))
for _, _, (x, y), folder, name, size in sorted(town, key=lambda t: t[:2]):
    (ax, ay), tiles = standing(folder, name)
    put(f'{folder}/{name}', x - ax, y - ay)
    if tuple(tiles) != size:
        print('wrong footprint:', name, tiles, 'for', size)

fleet = next((a[6:] for a in sys.argv if a.startswith('fleet=')), None)
if fleet:
    files = sorted(os.listdir(fleet))
    boats = [f for f in files if f.startswith('boat')]
    lanes = [('ship_path', 2, [f for f in files if f not in boats]), ('boat_path', 0, boats)]
    for lane, dock, ships in lanes:
        for path, file in zip(records(lane), ships):
            x, y = map(int, path['points'].split(',')[2 * dock : 2 * dock + 2])
            _, keel_x, keel_y = file[:-4].split(',')
            picture = Image.open(f'{fleet}/{file}')
            world.alpha_composite(picture, (x - int(keel_x), y - int(keel_y)))
world.convert('RGB').crop((730, 346, 3130, 1696)).resize((1920, 1080), Image.LANCZOS).save(out, quality=92)
