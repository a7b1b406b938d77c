"""
Contact sheet of pictures, each with its name and size, to find the weakest.
/usr/bin/python3 sheet.py OUT.jpg [folders below art/; none = buildings, sites, decorations, ships]
"""
import sys, os, glob
from PIL import Image, ImageDraw

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
STOCK = ['atlas/building', 'atlas/construction_sites', 'atlas/decoration', 'texture/ship', 'texture/boat']
WIDTH, HEIGHT, COLUMNS, TEXT = 330, 300, 8, 16

files = [f for folder in sys.argv[2:] or STOCK for f in sorted(glob.glob(f'{ART}/{folder}/*.png'))]
sheet = Image.new('RGB', (WIDTH * COLUMNS, HEIGHT * -(-len(files) // COLUMNS)), '#7E965A')
draw = ImageDraw.Draw(sheet)
for i, file in enumerate(files):
    picture = Image.open(file).convert('RGBA')
    size = picture.size
    picture.thumbnail((WIDTH - 8, HEIGHT - TEXT - 4), Image.LANCZOS)
    x, bottom = i % COLUMNS * WIDTH, (i // COLUMNS + 1) * HEIGHT - TEXT
    sheet.paste(picture, (x + (WIDTH - picture.width) // 2, bottom - picture.height), picture)
    draw.text((x + 6, bottom + 2), f'{os.path.basename(file)[:-4]}  {size[0]} x {size[1]}', 'white')
sheet.save(sys.argv[1], quality=92)
