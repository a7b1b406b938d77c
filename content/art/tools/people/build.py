"""Draws all people and puts them where the packer looks for them: python3 build.py   (needs rsvg-convert, pngquant, PIL)"""
import glob, math, os, shutil, subprocess, tempfile
from concurrent.futures import ThreadPoolExecutor
from PIL import Image, ImageOps
import cast, guide, play

CONTENT = os.path.abspath(os.path.dirname(__file__) + '/../../..')
TEXTURE = CONTENT + '/art/texture'


def png(svg, out, w):
    os.makedirs(os.path.dirname(out), exist_ok=True)
    subprocess.run(['rsvg-convert', '-w', str(w), '-o', out], input=svg.encode(), check=True)
    quant(out)


def quant(*files):
    subprocess.run(
        ['pngquant', '--force', '--strip', '--ext', '.png', '--speed', '1', '--quality', '70-98', *files],
        check=True,
    )


def main():
    jobs = [(svg, f'{CONTENT}/ui/skin/{name}.png', w) for name, (svg, w) in FRAMES.items()]
    for people, places in (
        (cast.CAPTAINS, (('captain/mobile', 256),)),
        (cast.TRADERS, (('contractor/head/mobile', 256), ('contractor', 512))),
    ):
        for name, record in people.items():
            svg = cast.make(record).svg(256, 256)
            jobs += [(svg, f'{TEXTURE}/{folder}/{name}.png', w) for folder, w in places]
    with ThreadPoolExecutor(3) as pool:
        list(pool.map(lambda job: png(*job), jobs))
    with tempfile.TemporaryDirectory() as parts:
        guide.build(parts)
        for f in glob.glob(parts + '/guide*.*'):
            shutil.copy(f, CONTENT + '/spine/Uncle_Ostrel_2_anim')
        stills(parts)
    quant(CONTENT + '/spine/Uncle_Ostrel_2_anim/guide_atlas.png')


def stills(folder):
    """The guide for the pages before the game, and his hand for whatever points."""
    figure = play.draw(folder, 'idle', 0)
    hand, sleeve = (Image.open(f'{folder}/parts/{name}.png') for name in ('hand_point', 'forearm'))
    for path, picture in (
        ('ui/picture/guide', figure.crop(figure.getbbox())), ('ui/skin/hand_up', ImageOps.flip(hand)),
        ('art/tools/parts/hand_point', hand), ('art/tools/parts/forearm', sleeve),
    ):
        picture.save(f'{CONTENT}/{path}.png')
        quant(f'{CONTENT}/{path}.png')


RAY = ''.join(
    '<path d="M128 150L%.0f %.0fL%.0f %.0fZ"/>'
    % (
        128 + 300 * math.cos(t), 150 + 300 * math.sin(t), 128 + 300 * math.cos(t + 0.2),
        150 + 300 * math.sin(t + 0.2),
    )
    for t in [i * 0.3927 for i in range(16)]
)
FRAMES = {
    # white and grey only: the game tints both
    'rarity_frame': (
        '''<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">
<path fill="#1B2B45" fill-rule="evenodd" d="M26 0H70A26 26 0 0 1 96 26V70A26 26 0 0 1 70 96H26A26 26 0 0 1 0 70V26A26 26 0 0 1 26 0ZM29 15A14 14 0 0 0 15 29V65A14 14 0 0 0 29 79H67A14 14 0 0 0 81 65V29A14 14 0 0 0 67 15Z"/>
<path fill="#A9A9A9" fill-rule="evenodd" d="M26 3H70A23 23 0 0 1 93 26V70A23 23 0 0 1 70 93H26A23 23 0 0 1 3 70V26A23 23 0 0 1 26 3ZM29 12A17 17 0 0 0 12 29V65A17 17 0 0 0 29 82H67A17 17 0 0 0 84 65V29A17 17 0 0 0 67 12Z"/>
<path fill="#F4F4F4" fill-rule="evenodd" d="M26 3H70A23 23 0 0 1 93 26V65A23 23 0 0 1 70 88H26A23 23 0 0 1 3 65V26A23 23 0 0 1 26 3ZM29 12A17 17 0 0 0 12 29V65A17 17 0 0 0 29 82H67A17 17 0 0 0 84 65V29A17 17 0 0 0 67 12Z"/>
<path fill="none" stroke="#FFFFFF" stroke-width="2.5" stroke-linecap="round" d="M6 60V27A21 21 0 0 1 27 6H68"/></svg>''',
        96,
    ),
    'rarity_ground': (
        '''<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256"><defs><radialGradient id="g" cx=".5" cy=".5" r=".72"><stop offset="0" stop-color="#FFFFFF"/><stop offset="1" stop-color="#A8A8A8"/></radialGradient></defs>
<rect width="256" height="256" rx="24" fill="url(#g)"/><g fill="#FFFFFF" opacity=".28">%s</g></svg>'''
        % RAY,
        256,
    ),
}

if __name__ == '__main__':
    main()
