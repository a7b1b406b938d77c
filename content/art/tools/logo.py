"""The game's name as a drawing: the letters of the display face as paths, with a lifebuoy for the O. python3 logo.py FONT > FILE"""
import sys, math
from fontTools.ttLib import TTFont
from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen

font = TTFont(sys.argv[1])
gs = font.getGlyphSet()
cmap = font.getBestCmap()
upem = font['head'].unitsPerEm
S = 330 / upem


def glyph(ch, x, y, rot, sy=1.0):
    a = math.radians(rot)
    c, s = math.cos(a) * S, math.sin(a) * S
    pen = SVGPathPen(gs, ntos=lambda v: f'{v:.1f}'.rstrip('0').rstrip('.'))
    gs[cmap[ord(ch)]].draw(TransformPen(pen, (c, s, s * sy, -c * sy, x, y)))
    return pen.getCommands()


letters, x = [], 318
adv = {c: gs[cmap[ord(c)]].width * S for c in 'strel'}
total = sum(adv.values())
for ch in 'strel':
    mid = x + adv[ch] / 2
    t = (mid - 600) / 470  # an arch: the outer letters hang lower and lean out
    letters.append(glyph(ch, x, 306 + 26 * t * t, 5 * t, 1.04))
    x += adv[ch] - 9
d = ' '.join(letters)
W = int(x + 70)
O = (186, 214, 118, 52)  # centre, outer and inner radius of the lifebuoy


def ring(cx, cy, R, r):
    return f'M{cx-R} {cy}A{R} {R} 0 1 1 {cx+R} {cy}A{R} {R} 0 1 1 {cx-R} {cy}ZM{cx-r} {cy}A{r} {r} 0 1 0 {cx+r} {cy}A{r} {r} 0 1 0 {cx-r} {cy}Z'


def sector(cx, cy, R, r, a0, a1):
    def p(q, a):
        return f'{cx + q * math.cos(math.radians(a)):.1f} {cy + q * math.sin(math.radians(a)):.1f}'

    return f'M{p(R, a0)}A{R} {R} 0 0 1 {p(R, a1)}L{p(r, a1)}A{r} {r} 0 0 0 {p(r, a0)}Z'


cx, cy, R, r = O
red = ''.join(sector(cx, cy, R, r, a - 24, a + 24) for a in (45, 135, 225, 315))
print(
    f'''<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="412" viewBox="0 0 {W} 412">
  <defs>
    <linearGradient id="f" x1="0" y1="90" x2="0" y2="320" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#FFFDF3"/><stop offset="0.46" stop-color="#FFF0C4"/><stop offset="0.52" stop-color="#FFD868"/><stop offset="1" stop-color="#F59E1B"/></linearGradient>
    <linearGradient id="b" x1="0" y1="40" x2="0" y2="360" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#56B4EA"/><stop offset="1" stop-color="#1F5F97"/></linearGradient>
    <linearGradient id="w" x1="0" y1="90" x2="0" y2="330" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#FFFFFF"/><stop offset="1" stop-color="#E9DBC0"/></linearGradient>
    <linearGradient id="r" x1="0" y1="90" x2="0" y2="330" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#FF7A5F"/><stop offset="1" stop-color="#CF3A2C"/></linearGradient>
    <path id="t" d="{d}"/>
    <path id="o" fill-rule="evenodd" d="{ring(*O)}"/>
    <g id="all"><use href="#t"/><circle cx="{cx}" cy="{cy}" r="{R + 3}"/><rect x="{cx}" y="200" width="{W - cx - 150}" height="38"/></g>
  </defs>
  <g stroke-linejoin="round" stroke-linecap="round">
    <use href="#all" transform="translate(0 14)" fill="#0E2036" stroke="#0E2036" stroke-width="82" opacity=".35"/>
    <use href="#all" transform="translate(0 5)" fill="#1B2B45" stroke="#1B2B45" stroke-width="78"/>
    <use href="#all" fill="url(#b)" stroke="url(#b)" stroke-width="64"/>
    <use href="#t" transform="translate(0 7)" fill="#1B2B45" stroke="#1B2B45" stroke-width="26"/>
    <use href="#t" fill="#1B2B45" stroke="#1B2B45" stroke-width="26"/>
    <circle cx="{cx}" cy="{cy + 4}" r="{R}" fill="#1B2B45" stroke="#1B2B45" stroke-width="24"/>
  </g>
  <circle cx="{cx}" cy="{cy}" r="{r - 7}" fill="#8FDCF5"/>
  <path fill="#2F8FC9" d="M{cx - 44} {cy + 13}Q{cx - 22} {cy + 5} {cx} {cy + 13}T{cx + 44} {cy + 13}A{r - 7} {r - 7} 0 0 1 {cx - 44} {cy + 13}Z"/>
  <path fill="#FFFFFF" stroke="#1B2B45" stroke-width="4" stroke-linejoin="round" d="M{cx + 2} {cy - 34}V{cy + 6}H{cx - 24}Q{cx - 4} {cy - 12} {cx + 2} {cy - 34}ZM{cx + 8} {cy - 20}Q{cx + 14} {cy - 6} {cx + 24} {cy + 6}H{cx + 8}Z"/>
  <path fill="#E9543E" stroke="#1B2B45" stroke-width="4" stroke-linejoin="round" d="M{cx - 28} {cy + 11}H{cx + 28}L{cx + 18} {cy + 25}H{cx - 18}Z"/>
  <use href="#t" fill="url(#f)"/>
  <use href="#o" fill="url(#w)"/>
  <path fill="url(#r)" d="{red}"/>
  <path fill="none" stroke="#FFFFFF" stroke-opacity=".6" stroke-width="9" stroke-linecap="round" d="M{cx - 92} {cy - 34}A98 98 0 0 1 {cx - 20} {cy - 96}M{cx + 2} {cy - 98}A98 98 0 0 1 {cx + 10} {cy - 97}"/>
  <path fill="none" stroke="#000000" stroke-opacity=".10" stroke-width="16" d="M{cx - 108} {cy + 16}A109 109 0 0 0 {cx + 108} {cy + 16}"/>
</svg>'''
)
