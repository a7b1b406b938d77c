"""Small moving pictures: the pointing hand, the glow behind a reward, the treasure chest. python3 skeletons.py CONTENT"""
import sys, os, json, subprocess, numpy as np
from PIL import Image

content = sys.argv[1]
here = os.path.dirname(os.path.abspath(__file__))
EASE = [0.35, 0, 0.65, 1]


def load(name):
    return Image.open(name).convert('RGBA')


def keys(*frames, names=('x', 'y')):
    return [
        dict(time=f[0], **dict(zip(names, f[1:])), **({'curve': EASE} if i < len(frames) - 1 else {}))
        for i, f in enumerate(frames)
    ]


def write(name, pictures, bones, slots, animations, events=()):
    """Pictures side by side on one page; a slot is (name, bone, attachment shown at first, {attachment: (x, y, scale)})."""
    w, h = sum(p.width + 4 for p in pictures.values()), max(p.height for p in pictures.values()) + 4
    page, x, text = (
        Image.new('RGBA', (w, h)), 2,
        f'{name}.png\nsize: {w}, {h}\nformat: RGBA8888\nfilter: Linear, Linear\nrepeat: none\n',
    )
    for k, p in pictures.items():
        page.paste(p, (x, 2))
        text += f'{k}\n  rotate: false\n  xy: {x}, 2\n  size: {p.width}, {p.height}\n  orig: {p.width}, {p.height}\n  offset: 0, 0\n  index: -1\n'
        x += p.width + 4
    skin = {
        s: {
            a: dict(
                path=a, x=q[0], y=q[1], scaleX=q[2], scaleY=q[2], width=pictures[a].width,
                height=pictures[a].height,
            )
            for a, q in at.items()
        }
        for s, _, _, at in slots
    }
    data = {
        'skeleton': {'width': 200, 'height': 200},
        'bones': bones,
        'slots': [dict(name=s, bone=b, **({'attachment': a} if a else {})) for s, b, a, _ in slots],
        'skins': {'default': skin},
        'events': {e: {} for e in events},
        'animations': animations,
    }
    d = f'{content}/spine/{name}'
    os.makedirs(d, exist_ok=True)
    page.save(f'{d}/{name}.png')
    if page.width > 1024:
        subprocess.run(['pngquant', '--force', '--strip', '--ext', '.png', f'{d}/{name}.png'])
    open(f'{d}/{name}.txt', 'w').write(text)
    json.dump(data, open(f'{d}/{name}.json', 'w'), indent=1)


def bone(name, parent='root', **k):
    return dict(name=name, parent=parent, **k)


# the tip of the finger lies on the root and points down; each animation turns it towards the button
def point(angle):
    return {
        'bones': {
            'aim': {'rotate': [dict(time=0, angle=angle), dict(time=0.8, angle=angle)]},
            'tap': {'translate': keys((0, 0, 14), (0.3, 0, 0), (0.8, 0, 14))},
        }
    }


write(
    'hand',
    {'hand_point': load(f'{here}/parts/hand_point.png'), 'hand_sleeve': load(f'{here}/parts/forearm.png')},
    [dict(name='root'), bone('aim'), bone('tap', 'aim')],
    [
        ('sleeve', 'tap', 'hand_sleeve', {'hand_sleeve': (9, 92, 0.6)}),
        ('hand', 'tap', 'hand_point', {'hand_point': (8.4, 33.6, 0.6)}),
    ],
    {'a_hand_left': point(-150), 'a_hand_right': point(150)},
)


def glow(size, beams):
    Y, X = np.mgrid[0:size, 0:size].astype(np.float32) - (size - 1) / 2
    r = np.hypot(X, Y) / (size / 2)
    a = (
        np.clip(1 - r, 0, 1) ** 1.3 * (0.5 + 0.5 * np.cos(np.arctan2(Y, X) * beams)) ** 1.5
        if beams
        else np.clip(1 - r, 0, 1) ** 2.2
    )
    return Image.fromarray(
        (np.dstack([np.full_like(a, 255), 226 - 40 * r.clip(0, 1), 122 - 60 * r.clip(0, 1), a * 235]) + 0.5)
        .clip(0, 255)
        .astype(np.uint8)
    )


def turn(s, way):
    return [dict(time=s * i / 4, angle=way * 90 * i % 360) for i in range(5)]


write(
    'S_material_glow',
    {'glow_rays': glow(256, 12), 'glow_soft': glow(192, 0)},
    [dict(name='root'), bone('rays'), bone('back'), bone('soft')],
    [
        ('soft', 'soft', 'glow_soft', {'glow_soft': (0, 0, 1)}),
        ('back', 'back', 'glow_rays', {'glow_rays': (0, 0, 0.65)}),
        ('rays', 'rays', 'glow_rays', {'glow_rays': (0, 0, 0.75)}),
    ],
    {
        'material_glow': {
            'bones': {
                'rays': {'rotate': turn(12, 1)},
                'back': {'rotate': turn(12, -1)},
                'soft': {'scale': keys((0, 1, 1), (3, 1.15, 1.15), (6, 1, 1), (9, 1.15, 1.15), (12, 1, 1))},
            }
        }
    },
)
shake = [
    dict(time=t, angle=a)
    for t, a in ((0, 0), (0.08, 5), (0.18, -5), (0.28, 6), (0.38, -6), (0.48, 4), (0.56, 0))
]
PICTURES = f'{content}/art/texture/ui/mobile'
PLACES = json.load(open(f'{here}/parts/chests.json'))


def standing(picture):
    """Each picture is as large as its frame allows; here all come to one scale, with the chest's foot in one place."""
    (own, x, y), size = PLACES[picture], load(f'{PICTURES}/{picture}.png').width
    scale = 6.3 / own
    return round((size / 2 - x) * scale, 1), round(50 + (y - size / 2) * scale, 1), round(scale, 4)


for name in [name for name in PLACES if not name.endswith('_closed')]:
    write(
        'opening_' + name.removeprefix('chest_'),
        {'chest_closed': load(f'{PICTURES}/{name}_closed.png'), 'chest_open': load(f'{PICTURES}/{name}.png')},
        [dict(name='root'), bone('chest')],
        [('chest', 'chest', 'chest_closed', {'chest_closed': standing(name + '_closed'), 'chest_open': standing(name)})],
        {
            'open': {
                'bones': {
                    'chest': {
                        'rotate': shake,
                        'scale': keys(
                            (0, 1, 1), (0.56, 1.1, 0.86), (0.7, 0.92, 1.16), (0.95, 1.04, 0.97), (1.2, 1, 1)
                        ),
                    }
                },
                'slots': {
                    'chest': {
                        'attachment': [dict(time=0, name='chest_closed'), dict(time=0.62, name='chest_open')]
                    }
                },
                'events': [dict(time=0.62, name='chest_open'), dict(time=1.2, name='chest_open_end')],
            },
            'loop': {
                'bones': {'chest': {'scale': keys((0, 1, 1), (1, 1.015, 0.985), (2, 1, 1))}},
                'slots': {'chest': {'attachment': [dict(time=0, name='chest_open')]}},
            },
        },
        ('chest_open', 'chest_open_end'),
    )
