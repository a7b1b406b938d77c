"""
Wild plots that a player buys and clears, grown from the definitions: thick green, and nothing tall before or on the
places of buildings, which are drawn over it. blender -b -P plots.py -- [numbers ...] [--spp N] [--out DIR]
"""
import sys, os, json

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import kit, stage
from kit import *
from props import *

DEFINITIONS = os.path.dirname(os.path.dirname(HERE)) + '/definitions'
MARGIN = 130  # pixels round a plot for treetops and shadows


def records(name):
    return json.load(open(f'{DEFINITIONS}/{name}.json'))['items']['item']


def span(text):
    first, _, last = text.partition('-')
    return int(first), int(last or first)


def ranges(plot):
    """Its rectangles as columns and rows, first and last: "36-40,29-34;42,30"."""
    return [tuple(map(span, part.split(','))) for part in plot['blocked_tiles'].split(';')]


def ground_of(columns, rows):
    """Metres of the kit: left, right, front, rear. A tile ends at its number."""
    return (columns[0] - 1) * T, columns[1] * T, -rows[1] * T, -(rows[0] - 1) * T


def buildings():
    """Where buildings and their ruins stand before the player moves them."""
    for b in records('building'):
        for p in b.get('default_pos', {}).get('pos', []):
            c, r = p['tile_x'], p['tile_y']
            yield ground_of((c - b['tile_width'] + 1, c), (r - b['tile_height'] + 1, r))


BUILT = list(buildings())


def is_built(x, y, room=0.5):
    return any(a - room < x < b + room and c - room < y < d + room for a, b, c, d in BUILT)


def hides_a_building(x, y, height):
    """Whether something so high would stand before a building: seen from the camera it covers 1.7 times its height."""
    back = [k * 0.7 for k in range(1, int(height * 1.73) + 1)]
    return any(is_built(x - k, y + k, 0) for k in back)


def grow(left, right, front, rear):
    """One rectangle of a plot."""
    wide, deep = right - left, rear - front
    yard(
        wide - 0.8, deep - 0.8, 'olive', x=(left + right) / 2, y=(front + rear) / 2, edge=0.07, tone=0.36,
        soft=2.6,
    )
    taken = []

    def spot(room):
        for _ in range(40):
            x, y = R.uniform(left + 1.4, right - 1.4), R.uniform(front + 1.4, rear - 1.4)
            if not is_built(x, y) and all((x - a) ** 2 + (y - b) ** 2 > (room + r) ** 2 for a, b, r in taken):
                taken.append((x, y, room))
                return x, y
        return None

    tiles = wide * deep / T / T
    for _ in range(round(tiles * 1.4)):
        at_ = spot(1.5)
        if not at_:
            break
        x, y = at_
        height = R.uniform(5, 7.5)
        if hides_a_building(x, y, height):
            bush(
                x, y, R.uniform(0.8, 1.3), R.choice(('leaf', 'olive')),
                flower=R.choice((None, 'white', 'blossom')),
            )
        elif R.random() < 0.3:
            pine(x, y, height * 1.15)
        else:
            tree(x, y, height, R.choice(('leaf', 'leaf', 'olive')))
    for room, n, plant in (
        (
            0.6,
            3.2,
            lambda x, y: bush(
                x, y, R.uniform(0.5, 1), R.choice(('leaf', 'olive')), flower=R.choice((None, None, 'white'))
            ),
        ),
        (0.5, 0.5, lambda x, y: rock(x, y, R.uniform(0.4, 0.9))),
        (0.15, 10, lambda x, y: grass(x, y, 9, 0.6, R.choice(('grass', 'olive')), 0.75)),
    ):
        for _ in range(round(tiles * n)):
            found = spot(room)
            if found:
                plant(*found)


def for_sale(x, y):
    with at(x, y, 0, 12):
        box(0, 0, 0, 0.2, 0.2, 1.7, 'oak')
        box(0, -0.12, 1.1, 1.9, 0.14, 0.9, 'pale', 0.6, 0.04)
        for z in (1.3, 1.6):
            box(0, -0.2, z, 1.3, 0.05, 0.12, 'crimson', 0.5, 0)


def render(plot, out, spp):
    """Writes the picture and a text with its place in the world."""
    number = plot['texture']
    kit.clear(int(number))
    rectangles = [ground_of(*r) for r in ranges(plot)]
    for rectangle in rectangles:
        grow(*rectangle)
    lowest = max(rectangles, key=lambda r: r[1] - r[2])
    for_sale(lowest[1] - 3.4, lowest[2] + 2.6)
    corners = [stage.to_px((x, y, 0)) for a, b, c, d in rectangles for x in (a, b) for y in (c, d)]
    x0, x1 = min(p[0] for p in corners), max(p[0] for p in corners)
    y0, y1 = min(p[1] for p in corners), max(p[1] for p in corners)
    W, H = round(x1 - x0) + 2 * MARGIN, round(y1 - y0) + 2 * MARGIN
    origin_x, origin_y = MARGIN - round(x0), MARGIN - round(y0)  # of the whole grid, in this picture
    stage.reset()
    objects = stage.place(0.05)
    stage.camera(W, H, origin_x, origin_y)
    image, x, y = stage.with_shadow(objects, spp, origin_x, origin_y, ground=2000)
    image.save(f'{out}/{number}.png')
    grid = records('grid_settings')[0]  # tile 0, 0 lies there in the world
    place = [round(grid['offset_x']) - x, round(grid['offset_y']) - y, *image.size]
    json.dump(place, open(f'{out}/{number}.json', 'w'))
    print('PLOT', number, place, flush=True)


if __name__ == '__main__':
    numbers, options = stage.arguments('spp', 'out', 'season')
    kit.SEASON['winter'] = options.get('season') == 'winter'
    out = options.get('out', HERE + '/plots')
    os.makedirs(out, exist_ok=True)
    plots = [p for p in records('buildarea')[1:] if p.get('texture')]  # the first is the player's from the start
    for plot in [p for p in plots if p['texture'] in numbers] or plots:
        render(plot, out, int(options.get('spp', 96)))
