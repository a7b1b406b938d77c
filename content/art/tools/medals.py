"""The eleven medals of the ranks: metal, shape, ribbon and sign all grow with the rank. python3 medals.py"""
import math, os

SKINS = os.path.dirname(os.path.abspath(__file__)) + '/../../ui/skin'
INK = '#2B2B45'
BRONZE, SILVER, GOLD = ('#E39A5C', '#B9692F', '#FFE0BD'), ('#DDE6EE', '#93A6BA', '#FFFFFF'), ('#FFC93C', '#E8950F', '#FFF4C9')
BLUE, RED, GREEN, VIOLET, NAVY, WHITE = '#2F8FD0', '#EF5B45', '#4DB04A', '#A855D8', '#24487A', '#FFF8E6'
STROKE = 'fill="none" stroke="{0}" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"'


def star(points, outer, inner, x=0, y=0):
    corners = [((inner, outer)[i % 2 == 0], i * math.pi / points) for i in range(2 * points)]
    return 'M' + 'L'.join(f'{x + r * math.sin(a):.1f} {y - r * math.cos(a):.1f}' for r, a in corners) + 'Z'


def drawn(path):
    return f'<path {STROKE} d="{path}"/>'


def filled(path):
    return f'<path fill="{{0}}" d="{path}"/>'


def chevrons(n):
    return drawn(''.join(f'M-11 {y + 4}L0 {y - 4}L11 {y + 4}' for y in [(i + 0.5 - n / 2) * 9 for i in range(n)]))


DISC, SHIELD = 'M-31 0a31 31 0 1 0 62 0a31 31 0 1 0-62 0Z', 'M0-33L30-24V4Q28 26 0 36Q-28 26-30 4V-24Z'
KNOT = drawn('M-14 10Q10 6 8-7Q0-17-8-7Q-10 6 14 10')
ANCHOR = drawn('M0-13V14M-7-6H7M-13 4Q-10 14 0 14Q10 14 13 4')
WHEEL = drawn('M-10 0a10 10 0 1 0 20 0a10 10 0 1 0-20 0M0-16V16M-14-8L14 8M-14 8L14-8')
SAIL = filled('M2-17L15 5H2ZM-2-12V5H-13ZM-15 8H16L10 15H-10Z')
CROWN = filled('M-15 11L-17-10L-8-2L0-15L8-2L17-10L15 11Z')

RANKS = {  # metal, shape, enamel, stripes of the ribbon, sign
    'seamen': (BRONZE, DISC, None, (GREEN,), KNOT),
    'cadet': (BRONZE, DISC, None, (GREEN, WHITE, GREEN), chevrons(1)),
    'third_officer': (BRONZE, star(14, 35, 30), None, (GREEN, GOLD[0], GREEN), chevrons(2)),
    'second_officer': (SILVER, DISC, None, (BLUE,), chevrons(3)),
    'commander': (SILVER, SHIELD, BLUE, (BLUE, WHITE, BLUE), ANCHOR),
    'captain': (SILVER, star(8, 38, 29), NAVY, (WHITE, BLUE, WHITE), WHEEL),
    'commodore': (GOLD, DISC, None, (RED,), SAIL),
    'rear_admiral': (GOLD, SHIELD, RED, (RED, WHITE, RED), filled(star(5, 17, 7.5))),
    'vice_admiral': (GOLD, star(6, 39, 28), RED, (RED, GOLD[0], RED), filled(star(5, 11, 5, -9) + star(5, 11, 5, 9))),
    'admiral': (GOLD, star(10, 39, 28), NAVY, (NAVY, RED, NAVY), filled(star(5, 10, 4.5, 0, -9) + star(5, 10, 4.5, -9, 6) + star(5, 10, 4.5, 9, 6))),
    'admiral_of_the_fleet': (GOLD, star(16, 40, 29), VIOLET, (VIOLET, GOLD[0], VIOLET), CROWN),
}

for name, ((metal, shade, light), shape, enamel, stripes, sign) in RANKS.items():
    top, foot = ([left + wide * i / len(stripes) for i in range(len(stripes) + 1)] for left, wide in ((24, 56), (37, 30)))
    ribbon = ''.join(f'<path fill="{col}" d="M{top[i]:.1f} 4H{top[i + 1]:.1f}L{foot[i + 1]:.1f} 46H{foot[i]:.1f}Z"/>' for i, col in enumerate(stripes))
    open(f'{SKINS}/medal_{name}.svg', 'w').write(f'''<svg xmlns="http://www.w3.org/2000/svg" width="104" height="112" viewBox="0 0 104 112">
  <path stroke="{INK}" stroke-width="6" stroke-linejoin="round" d="M24 4H80L67 46H37Z"/>
  {ribbon}
  <g transform="translate(52 68)">
    <path stroke="{INK}" stroke-width="6" stroke-linejoin="round" d="{shape}"/>
    <path fill="{metal}" d="{shape}"/>
    <circle r="23" fill="{enamel or shade}" stroke="{light}" stroke-width="2"/>
    {sign.format(light)}
  </g>
</svg>
''')
