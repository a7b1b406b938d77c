"""Lays out the sea map: scales the islands for it, plots the routes of all places round the land, strews reefs and shallows.
/usr/bin/python3 chart.py [folder with the pictures of `islands.py --zoom 1.6`] [--show FILE]
Run it without a folder whenever a place is added or moved. It rewrites "points" and "controls" in the definitions, and the ground of the theme."""
import sys, os, glob, json, re, random, subprocess
import numpy as np, cv2
from PIL import Image
from scipy import ndimage, sparse
from scipy.sparse.csgraph import dijkstra
from colour import hexc

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
CONTENT = os.path.dirname(ART)
PLACES, SNOWY, SEA = (f'{ART}/atlas/{atlas}' for atlas in ('mapGround1Default', 'mapGround1Winter', 'mapSea'))
SCENERY = ('highland', 'pines', 'palms', 'crescent', 'skerry', 'sandbank')
SCALES = {'home': 0.64, 'highland': 0.66, **dict.fromkeys(SCENERY[1:], 0.6)}
SHOWN = 0.9  # the game draws a place a little smaller than its picture
LEFT, TOP, WIDTH, HEIGHT = -1024, -512, 4736, 3328  # all that the camera can see
CELL = 8
NEAR_HOME = (('palms', 500, 1290), ('pines', 450, 1050), ('crescent', 1190, 1640))  # so that the first view is not empty
PORT = (1125, 1405)  # between the jetties of the home island
LEAVING = ('contractor', 'crossroad', 'global_contractor', 'outpost', 'treasure')


def save(image, path):
    image.save(path)
    subprocess.run(['pngquant', '--force', '--skip-if-larger', '--strip', '--speed', '1', '--quality', '75-95', '--ext', '.png', path])


def pictures(folder):
    for file in glob.glob(f'{folder}/*.png'):
        name = os.path.basename(file)[:-4]
        name, snowy = name.removesuffix('_winter'), name.endswith('_winter')
        image = Image.open(file).convert('RGBA')
        # The game centres a picture on its place, so the haze of a long shadow must go; the wide glow is a picture of its own.
        image.putalpha(image.getchannel('A').point(lambda v: max(0, v - 48) * 255 // 207))
        image = image.crop(image.getchannel('A').getbbox())
        k = SCALES.get(name, 0.7)
        image = image.resize((round(image.width * k), round(image.height * k)), Image.LANCZOS)
        for atlas in [SNOWY] if snowy else [SEA] * (name in SCENERY) + [PLACES] * (name not in SCENERY or name == 'skerry'):
            save(image, f'{atlas}/{name}.png')


def noise(shape, size, seed):
    n = cv2.GaussianBlur(np.random.RandomState(seed).randn(*shape).astype(np.float32), (0, 0), size, sigmaY=size / 2)
    return n / n.std()


def shallows():
    """Soft patches of light water. They keep all their shades: fewer would show as rings."""
    for path, w, h, seed in ((f'{PLACES}/shallows', 200, 116, 1), (f'{SEA}/shallows_wide', 600, 340, 2), (f'{SEA}/shallows', 340, 196, 3)):
        y, x = np.mgrid[-1 : 1 : h * 1j, -1 : 1 : w * 1j]
        r = np.hypot(x, y)
        d = np.clip(1 - r * (1 + 0.1 * noise((h, w), w / 14, seed)), 0, 1) * np.clip((1 - r) * 6, 0, 1)
        t = np.clip(d / 0.66, 0, 1)
        t = (t * t * (3 - 2 * t))[..., None]
        rgb = hexc('#3cb4c0') * (1 - t) + hexc('#86dfcc') * t
        Image.fromarray((np.dstack([rgb, 0.74 * t]) * 255 + 0.5).astype(np.uint8)).save(f'{path}.png', optimize=True)


def read_places():
    """Centre, picture and the texts of the route of everything that the definitions put on the map."""
    found = []
    for file in sorted(glob.glob(f'{CONTENT}/definitions/*.json')):
        for record in json.load(open(file)).get('items', {}).get('item', []):
            if not os.path.exists(f"{PLACES}/{record.get('texture')}.png") or 'map_editor' in file:
                continue
            for spot in record['spots']['spot'] if 'spots' in record else [record] * ('map_x' in record):
                centre = (spot['map_x'] + record['iso_width'] / 2, spot['map_y'] + record['iso_height'] / 2)
                found.append(dict(file=file, name=record['name'], spot=spot, centre=centre, picture=record['texture'], guest='event_id' in record))
    return found


def stamp(path, centre, scale):
    """The cells that a picture covers with land or with what stands on it."""
    alpha = np.array(Image.open(path).convert('RGBA'))[..., 3]
    rows, columns = np.nonzero(alpha > 235)
    mask = np.zeros((HEIGHT // CELL, WIDTH // CELL), bool)
    x = ((columns - alpha.shape[1] / 2) * scale + centre[0] - LEFT) // CELL
    y = ((rows - alpha.shape[0] / 2) * scale + centre[1] - TOP) // CELL
    mask[y.astype(int).clip(0, len(mask) - 1), x.astype(int).clip(0, mask.shape[1] - 1)] = True
    return mask


def clearance(land):
    """How far the nearest land is, on the water: up and down the picture is shortened by half."""
    return ndimage.distance_transform_edt(~land, sampling=(2 * CELL, CELL))


def fog():
    """What it costs to sail under clouds: the later an outpost clears them, the more."""
    outposts = sorted(json.load(open(f'{CONTENT}/definitions/outpost.json'))['items']['item'], key=lambda o: (bool(o.get('event_id')), o.get('req_level', 0)))
    rank = {key: n for n, outpost in reversed(list(enumerate(outposts))) for key in outpost.get('unlocked_fog', '').split(',')}
    y, x = np.mgrid[TOP : TOP + HEIGHT : CELL, LEFT : LEFT + WIDTH : CELL]
    cost = np.zeros(x.shape)
    for row in range(27):
        for column in range(row % 2 - 4, 16, 2):
            under = np.hypot((x - 256 * column + 128) / 380, (y - 128 * row + 480) / 210) < 1
            cost = np.maximum(cost, under * 1.5 * rank.get(f'{column}_{row // 2 - 1}', len(outposts) + 4))
    return cv2.GaussianBlur(cost, (0, 0), 3)


def plot(places, land):
    """The cheapest way from the port to each shore, where water near land is dear, as curves of equal length."""
    cost = 1 + 60 * land + 40 * np.clip(1 - clearance(land) / 100, 0, 1) ** 2 + fog()
    h, w = cost.shape
    for x, y in (place['centre'] for place in places):  # behind a sign a ship is not seen
        cost[int(y - 160 - TOP) // CELL : int(y - TOP) // CELL, int(x - 60 - LEFT) // CELL : int(x + 60 - LEFT) // CELL] += 2
    index = np.arange(h * w).reshape(h, w)
    starts, ends, weights = [], [], []
    for dy, dx in ((0, 1), (1, 0), (1, 1), (1, -1), (1, 2), (1, -2), (2, 1), (2, -1), (1, 4), (1, -4)):
        a, b = np.s_[: h - dy, max(0, -dx) : w - max(0, dx)], np.s_[dy:, max(0, dx) : w - max(0, -dx)]
        starts.append(index[a].ravel())
        ends.append(index[b].ravel())
        weights.append(((cost[a] + cost[b]) / 2 * np.hypot(dx, 1.5 * dy)).ravel())
    graph = sparse.coo_matrix((np.concatenate(weights), (np.concatenate(starts), np.concatenate(ends))), (h * w, h * w))
    port = index[(PORT[1] - TOP) // CELL, (PORT[0] - LEFT) // CELL]
    way, before = dijkstra(graph, directed=False, indices=port, return_predecessors=True)
    for place in places:
        if 'points' not in place['spot']:
            continue
        off = clearance(place['land'])
        # Ships moor in front of a place or beside it, never behind its roofs.
        shore = (off > 44) & (off < 60) & (index // w * CELL + TOP > place['centre'][1] + 10)
        # Even the nearest place is a voyage away.
        shore &= np.hypot(index % w * CELL + LEFT - PORT[0], index // w * CELL + TOP - PORT[1]) > 290
        cells = [index[shore][np.argmin(way[index[shore]])]]
        while cells[-1] != port:
            cells.append(before[cells[-1]])
        line = np.array([(c % w * CELL + LEFT + CELL / 2, c // w * CELL + TOP + CELL / 2) for c in cells[::-1]], float)
        line = evenly(line, 8)
        margin = len(line) - 1
        line = ndimage.gaussian_filter1d(np.pad(line, ((margin, margin), (0, 0)), 'reflect', reflect_type='odd'), 6, axis=0)[margin:-margin]
        place['route'] = line
        # A spline of parabolas: each runs from the middle between two controls to the next middle, so no corner shows.
        controls = evenly(line, 100)
        points = np.vstack([PORT, (controls[1:-2] + controls[2:-1]) / 2, line[-1]])
        rewrite(place, points, controls[1:-1])


def evenly(line, step):
    along = np.concatenate([[0], np.cumsum(np.hypot(*np.diff(line, axis=0).T))])
    at = np.linspace(0, along[-1], max(3, round(along[-1] / step) + 1))
    return np.column_stack([np.interp(at, along, line[:, i]) for i in (0, 1)])


def rewrite(place, points, controls):
    text, spot = open(place['file']).read(), place['spot']
    # Guests of different events share a spot, so the record is found by its name first.
    start = re.compile(rf'"map_x": {spot["map_x"]},\s+"map_y": {spot["map_y"]}\b').search(text, text.index(f'"name": "{place["name"]}"')).end()
    rest = text[start:]
    for key, values in (('points', points), ('controls', controls)):
        numbers = ','.join(str(round(v)) for v in values.ravel())
        rest = re.sub(rf'"{key}": "[^"]*"', f'"{key}": "{numbers}"', rest, count=1)
    open(place['file'], 'w').write(text[:start] + rest)


def stay(places):
    """An islet wherever an island is still to come or goes with its treasure: the island hides it, and the sea is never empty there."""
    islets = []
    for place in places:
        if os.path.basename(place['file'])[:-5] not in LEAVING or place['guest']:
            continue
        x, y = place['centre']
        image = Image.open(f"{PLACES}/{place['picture']}.png").convert('RGBA')
        image = image.resize((round(image.width * SHOWN), round(image.height * SHOWN)))
        cover = np.array(image)[..., 3] > 235
        # The picture that is farthest from its like, so that no two neighbours are twins.
        for name in sorted(SCENERY[1:], key=lambda n: -min([np.hypot(x - u, 2 * (y - v)) for m, u, v in islets if m == n], default=1e9)):
            small = np.array(Image.open(f'{SEA}/{name}.png').convert('RGBA'))[..., 3] > 40
            h, w = small.shape
            tops, lefts = cover.shape[0] - h + 1, cover.shape[1] - w + 1
            if tops < 1 or lefts < 1:
                continue
            bare = [((small & ~cover[top : top + h, left : left + w]).sum(), top, left) for top in range(0, tops, 3) for left in range(0, lefts, 6)]
            pixels, top, left = min(bare)
            if pixels < 0.01 * small.sum():
                islets.append((name, round(x - cover.shape[1] / 2 + left + w / 2), round(y - cover.shape[0] / 2 + top + h / 2)))
                break
    return islets


def strew(places, land):
    """Islets in their shallows, wherever neither a place, its sign nor a route is near."""
    chance, taken, islets = random.Random(4), land.copy(), [*NEAR_HOME, *stay(places)]
    for place in places:
        x, y = place['centre']
        for u, v in [(x, y - 110), *place.get('route', [])]:
            taken[int(v - TOP) // CELL, int(u - LEFT) // CELL] = True
    clouds = fog()
    ever_seen = clouds < 0.9 * clouds.max()
    for name, count, room in (('highland', 3, 300), ('pines', 4, 220), ('palms', 5, 210), ('crescent', 4, 220), ('sandbank', 4, 200), ('skerry', 8, 170)):
        own = np.zeros_like(taken)
        for n in range(count):
            free = clearance(taken)
            rows, columns = np.nonzero((free > room) & ever_seen & (free < room + 110) & (clearance(own) > 700 if n else True))
            if not len(rows):
                break
            # Nearer to the port the player sees them sooner.
            far = np.hypot(columns * CELL + LEFT - PORT[0], (rows * CELL + TOP - PORT[1]) * 1.5)
            k = np.argsort(far)[int(chance.random() ** 3 * len(far) * min(1, n / 4))]
            x, y = columns[k] * CELL + LEFT, rows[k] * CELL + TOP
            cover = stamp(f'{SEA}/{name}.png', (x, y), 1)
            taken |= cover
            own |= cover
            islets.append((name, x, y))
    under = [('shallows_wide' if name == 'highland' else 'shallows', x, y + 14) for name, x, y in islets]
    pieces = []
    for name, x, y in under + sorted(islets, key=lambda islet: islet[2]):
        w, h = Image.open(f'{SEA}/{name}.png').size
        pieces.append((name, round(x - w / 2), round(y - h / 2)))
    for theme in glob.glob(f'{CONTENT}/render/mapRender*.json'):
        text = re.sub(r'"pieces":"[^"]*"', '"pieces":"' + ','.join(f'{n},{x},{y}' for n, x, y in pieces) + '"', open(theme).read())
        open(theme, 'w').write(text)
    return pieces


def show(file, places, pieces):
    sea = Image.new('RGBA', (WIDTH, HEIGHT), '#2b83a0')
    for name, x, y in pieces:
        sea.alpha_composite(Image.open(f'{SEA}/{name}.png').convert('RGBA'), (max(0, x - LEFT), max(0, y - TOP)))
    for place in places:
        image = Image.open(f"{PLACES}/{place['picture']}.png").convert('RGBA')
        image = image.resize((round(image.width * SHOWN), round(image.height * SHOWN)))
        sea.alpha_composite(image, (round(place['centre'][0] - LEFT - image.width / 2), round(place['centre'][1] - TOP - image.height / 2)))
    pixels = np.array(sea.convert('RGB'))
    cv2.polylines(pixels, [(place['route'] - (LEFT, TOP)).astype(np.int32) for place in places if 'route' in place], False, (255, 255, 255), 3)
    Image.fromarray(pixels).save(file)


if __name__ == '__main__':
    words = sys.argv[1:]
    os.makedirs(SEA, exist_ok=True)
    if words and words[0] != '--show':
        pictures(words[0])
    shallows()
    places = read_places()
    for place in places:
        place['land'] = stamp(f"{PLACES}/{place['picture']}.png", place['centre'], SHOWN)
    land = np.any([place['land'] for place in places] + [stamp(f'{SEA}/{name}.png', at, 1) for name, *at in NEAR_HOME], axis=0)
    plot(places, land)
    pieces = strew(places, land)
    if '--show' in words:
        show(words[-1], places, pieces)
