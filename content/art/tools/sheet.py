"""
Contact sheet of pictures, each with its name and size, to find the weakest.
/usr/bin/python3 sheet.py OUT.jpg [folders below art/; none = buildings, sites, decorations, ships]
/usr/bin/python3 sheet.py OUT.jpg levels [winter]: a row for each building, a column for each level, all in one scale
"""
import sys, os, glob, json, re
from PIL import Image, ImageDraw

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
STOCK = ['atlas/building', 'atlas/construction_sites', 'atlas/decoration', 'texture/ship', 'texture/boat']
WIDTH, HEIGHT, COLUMNS, TEXT = 330, 300, 8, 16
GRASS = '#7E965A'


def contact_sheet(folders):
    files = [f for folder in folders for f in sorted(glob.glob(f'{ART}/{folder}/*.png'))]
    sheet = Image.new('RGB', (WIDTH * COLUMNS, HEIGHT * -(-len(files) // COLUMNS)), GRASS)
    draw = ImageDraw.Draw(sheet)
    for i, file in enumerate(files):
        picture = Image.open(file).convert('RGBA')
        size = picture.size
        picture.thumbnail((WIDTH - 8, HEIGHT - TEXT - 4), Image.LANCZOS)
        x, bottom = i % COLUMNS * WIDTH, (i // COLUMNS + 1) * HEIGHT - TEXT
        sheet.paste(picture, (x + (WIDTH - picture.width) // 2, bottom - picture.height), picture)
        draw.text((x + 6, bottom + 2), f'{os.path.basename(file)[:-4]}  {size[0]} x {size[1]}', 'white')
    return sheet


def levels(season, scale=0.5):
    """As large as the town shows them to a player who sees all of it."""
    rows = {}
    for file in glob.glob(f'{ART}/atlas/building/*.json'):
        if found := re.fullmatch(rf'(\w+?)_(\d+){season}', os.path.basename(file)[:-5]):
            rows.setdefault(found[1], {})[int(found[2])] = file
    strips = []
    for name, looks in sorted(rows.items(), key=lambda row: (-len(row[1]), row[0])):
        stand = {level: json.load(open(file)) for level, file in looks.items()}
        wide = sum(next(iter(stand.values()))['tiles']) * 64 + 20
        above, below = (max(f(s) for s in stand.values()) for f in (lambda s: s['anchor'][1], lambda s: s['size'][1] - s['anchor'][1]))
        strip = Image.new('RGB', (wide * max(looks), above + below + 40), GRASS)
        for level, place in stand.items():
            picture = Image.open(looks[level][:-5] + '.png').convert('RGBA')
            corner = (level - 1) * wide + 10 + place['tiles'][0] * 64
            strip.paste(picture, (corner - place['anchor'][0], above + 40 - place['anchor'][1]), picture)
        strip = strip.resize((round(strip.width * scale), round(strip.height * scale)), Image.LANCZOS)
        ImageDraw.Draw(strip).text((6, 2), name, 'white')
        strips.append(strip)
    sheet = Image.new('RGB', (max(s.width for s in strips), sum(s.height for s in strips)), GRASS)
    y = 0
    for strip in strips:
        sheet.paste(strip, (0, y))
        y += strip.height
    return sheet


_, out, *words = sys.argv
(levels('_winter' if 'winter' in words else '') if words[:1] == ['levels'] else contact_sheet(words or STOCK)).save(out, quality=92)
