"""Puts the loading picture together: painted sky and sea, the rendered town and ships between them. python3 start.py PARTS FILE"""
import sys, numpy as np, cv2
from PIL import Image, ImageFilter, ImageDraw

W, H, HOR = 2048, 1536, 640
F = np.float32
rs = np.random.RandomState(4)


def hexc(s):
    return np.array([int(s[i : i + 2], 16) for i in (0, 2, 4)], F)


def ramp(stops, t):
    xs = [s[0] for s in stops]
    cs = np.array([hexc(s[1]) for s in stops])
    return np.dstack([np.interp(t, xs, cs[:, i]) for i in range(3)]).astype(F)


Y, X = np.mgrid[0:H, 0:W].astype(F)
# sky, with light coming from the upper left
im = ramp([(0, '2D93DC'), (0.45, '6FC3EE'), (0.8, 'C3E9F2'), (1, 'FFF1D2')], Y / HOR)
sun = np.exp(-(((X - 330) / 760) ** 2 + ((Y - 250) / 520) ** 2))
im += (np.array([255, 236, 190], F) - im) * (sun * 0.55)[..., None]
ang = np.arctan2(Y - 40, X - 200)
rays = (
    (0.5 + 0.5 * np.sin(ang * 46)) ** 3
    * np.clip(1 - np.hypot(X - 200, Y - 40) / 1700, 0, 1)
    * np.clip(np.hypot(X - 200, Y - 40) / 700, 0, 1)
    * np.clip((HOR - Y) / 200, 0, 1)
)
im += (rays * 14)[..., None]


def over(c, a):  # c: colour array or triple, a: coverage 0 to 1
    global im
    im = im * (1 - a[..., None]) + np.asarray(c, F) * a[..., None]


def cloud(cx, cy, w, h, n, seed, alpha=1.0):
    """A heap of balls with a flat foot; lit from the upper left."""
    r = np.random.RandomState(seed)
    z = np.zeros((H, W), F)
    for i in range(n):
        t = r.uniform(-1, 1)
        q = h * (0.34 + 0.42 * (1 - t * t)) * r.uniform(0.75, 1.15)
        x, y = cx + t * w * 0.5, cy - q * 0.62 - r.uniform(0, 0.35) * h * (1 - abs(t))
        x0, x1, y0, y1 = (
            int(max(0, x - q)), int(min(W, x + q + 1)), int(max(0, y - q)), int(min(H, y + q + 1)),
        )
        if x0 >= x1 or y0 >= y1:
            continue
        d = q * q - (X[y0:y1, x0:x1] - x) ** 2 - (Y[y0:y1, x0:x1] - y) ** 2
        z[y0:y1, x0:x1] = np.maximum(z[y0:y1, x0:x1], np.sqrt(np.maximum(d, 0)))
    z *= np.clip((cy + h * 0.06 - Y) / (h * 0.12), 0, 1)
    m = cv2.GaussianBlur((z > 1).astype(F), (0, 0), 1.6)
    s = cv2.GaussianBlur(z, (0, 0), max(2, h * 0.035))
    gx, gy = cv2.Sobel(s, cv2.CV_32F, 1, 0, ksize=3) / 8, cv2.Sobel(s, cv2.CV_32F, 0, 1, ksize=3) / 8
    l = np.clip(0.62 + 0.42 * (gx * 0.75 + gy * 0.9) - 0.42 * np.clip((Y - (cy - h * 0.75)) / h, 0, 1), 0, 1)
    over(ramp([(0, '9FBEDD'), (0.4, 'D8E6F0'), (0.75, 'FFFAEE'), (1, 'FFFFFF')], l), m * alpha)


cloud(1560, 560, 760, 190, 26, 3, 0.75)
cloud(1010, 600, 620, 110, 22, 5, 0.6)
cloud(1880, 330, 620, 200, 24, 8, 0.95)
cloud(120, 300, 520, 170, 20, 11, 0.9)
cloud(1420, 190, 300, 80, 14, 14, 0.85)
cloud(640, 130, 360, 80, 14, 17, 0.7)
# far islands in the haze
for seed, y, a, col in ((1, 34, 70, '9CC7D6'), (7, 20, 46, '74B0B4')):
    r = np.random.RandomState(seed)
    x = np.arange(W, dtype=F)
    h = sum(
        a * r.uniform(0.2, 1) * np.exp(-(((x - r.uniform(1000, 2100)) / r.uniform(60, 190)) ** 2))
        for _ in range(7)
    )
    over(hexc(col), cv2.GaussianBlur(((HOR - Y) < h[None, :]).astype(F) * (Y < HOR), (0, 0), 1.2))
# sea
t = np.clip((Y - HOR) / (H - HOR), 0, 1)
sea = ramp([(0, '8EDDE0'), (0.06, '55C3D2'), (0.3, '2FA0C4'), (0.65, '2080B0'), (1, '175F93')], t)
n = sum(
    cv2.resize(
        rs.randn(int(H / k) + 2, int(W / (k * 5)) + 2).astype(F), (W, H), interpolation=cv2.INTER_CUBIC
    )
    * k**0.3
    for k in (6, 12, 26)
)
n /= n.std()
sea += (n * (5 + 7 * t))[..., None]
a = np.clip(Y - HOR, 0, 1)
im = im * (1 - a[..., None]) + sea * a[..., None]
gl = np.exp(-(((X - 620) / 420) ** 2)) * np.exp(-(((Y - HOR) / 170) ** 2)) * (Y > HOR)
over((255, 250, 225), np.clip(gl * 0.55 + gl * np.clip(n - 0.6, 0, 1) * 0.8, 0, 1))


def crests(count, seed):
    """Drawn wave lines: small and dense far away, long and curved near the viewer."""
    k = 2
    pic = Image.new('L', (W * k, H * k))
    d = ImageDraw.Draw(pic)
    r = np.random.RandomState(seed)
    for _ in range(count):
        q = r.uniform(0, 1) ** 1.7
        y = HOR + 14 + q * (H - HOR)
        s = 0.16 + 1.25 * q
        x = r.uniform(-60, W + 60)
        L = s * r.uniform(60, 150)
        b = s * r.uniform(7, 14)
        u = np.linspace(-1, 1, 25)
        top = [(x + v * L / 2, y - b * (1 - v * v) + 3 * s * np.sin(v * 6 + x)) for v in u]
        low = [(px, py + s * 4.6 * (1 - v * v)) for (px, py), v in zip(top, u)]
        d.polygon([(px * k, py * k) for px, py in top + low[::-1]], fill=int(r.uniform(70, 190)))
    return np.asarray(pic.resize((W, H), Image.LANCZOS)).astype(F) / 255


over((190, 240, 244), crests(430, 2) * 0.62)
over((20, 92, 138), np.pad(crests(260, 9), ((6, 0), (0, 0)))[:H] * 0.38)


def paste(p, x, y, mirror, fade, foam_high, squash=0.55):
    """A rendered part standing in the water at (x, y) of its anchor, with its mirror image below and foam along its waterline."""
    p = f'{sys.argv[1]}/{p}'
    a = np.asarray(Image.open(p + '.png').convert('RGBA')).astype(F)
    ax, ay = map(int, open(p + '.txt').read().split())
    # Seen from above, the far end of a hull meets the water higher up than the near one.
    solid = a[..., 3] > 200
    foot = (len(a) - solid[::-1].argmax(0)) * solid.any(0)
    wet = np.where((foot > len(a) * 0.88) & (np.abs(np.roll(foot, 5) - np.roll(foot, -5)) < 8))[0]  # not up the stem
    line = np.interp(np.arange(a.shape[1]), wet, foot[wet]).astype(F)
    line = cv2.GaussianBlur(line[None], (0, 0), 6)[0]
    yy, xx = np.mgrid[0 : len(a) + 2 * fade, 0 : a.shape[1]].astype(F)
    deep = yy - line
    m = cv2.remap(a, xx + (2 + deep * 0.035) * np.sin(deep * 0.33 + 0.8 * np.sin(deep * 0.07)), line - deep / squash, cv2.INTER_LINEAR)
    m = cv2.GaussianBlur(m, (0, 0), 2.2)
    layer(
        m[..., :3] * 0.72 + hexc('124A70') * 0.28,
        m[..., 3] / 255 * mirror * np.clip(1 - deep / (fade * 1.6), 0, 1) * (deep > -4), x - ax, y - ay,
    )
    layer(a[..., :3], a[..., 3] / 255, x - ax, y - ay)
    foam([(x - ax + u, y - ay + line[u]) for u in wet], foam_high)


def layer(c, a, x, y):
    h, w = a.shape
    x0, y0, x1, y1 = max(0, x), max(0, y), min(W, x + w), min(H, y + h)
    if x0 >= x1 or y0 >= y1:
        return
    c, a = c[y0 - y : y1 - y, x0 - x : x1 - x], a[y0 - y : y1 - y, x0 - x : x1 - x, None]
    im[y0:y1, x0:x1] = im[y0:y1, x0:x1] * (1 - a) + c * a


def foam(line, h):
    """White water along a hull or a wall: a bright rim, and streaks that drift away from it."""
    r = np.random.RandomState(len(line))
    z = np.zeros((H, W), F)
    for x, y in line:
        away = r.exponential(0.8)
        long = int(h * r.uniform(0.5, 1.4) * (1 + away))
        if r.uniform() < 0.6 / (1 + away):
            place = int(x + away * h * 3), int(y + (away * 1.3 - 0.2) * h)
            cv2.ellipse(z, place, (long, max(1, int(h * 0.36 / (1 + away)))), -3, 0, 360, float(1 / (1 + 0.5 * away)), -1, cv2.LINE_AA)
    over((246, 253, 252), cv2.GaussianBlur(z, (0, 0), 1.1) * 0.9)


paste('town', 620, 815, 0.5, 150, 3)
paste('sloop', 330, 960, 0.45, 60, 3)
paste('galleon', 1606, 1056, 0.55, 190, 9)


def gull(x, y, s, flip=1):
    k = 4
    pic = Image.new('L', (int(s * 3 * k), int(s * 2 * k)))
    d = ImageDraw.Draw(pic)
    u = np.linspace(-1, 1, 41)

    def w(v):
        return s * (1 - 0.75 * abs(abs(v) - 0.45))

    top = [
        (
            (v * s * 1.25 + s * 1.5) * k,
            (s * 1.5 - 0.9 * s * np.sin(abs(v) ** 0.8 * 2.3) * (1 if v * flip > 0 else 0.82)) * k,
        )
        for v in u
    ]
    low = [(px, py + s * 0.17 * k * (1 - abs(v)) ** 0.5 + 0.6) for (px, py), v in zip(top, u)]
    d.polygon(top + low[::-1], fill=255)
    a = np.asarray(pic.resize((int(s * 3), int(s * 2)), Image.LANCZOS)).astype(F) / 255
    layer(np.ones((*a.shape, 3), F) * np.array([255, 255, 252], F), a, int(x), int(y))


for g in (
    (1180, 420, 26), (1260, 380, 18, -1), (1090, 470, 15), (830, 60, 20, -1), (1890, 210, 24), (420, 420, 0),
):
    g[2] and gull(*g)
# a little more depth: darker lower edge, warm upper left
im *= (1 - 0.22 * np.clip((Y - 1180) / 356, 0, 1))[..., None]
out = Image.fromarray(im.clip(0, 255).astype(np.uint8)).filter(ImageFilter.UnsharpMask(1.2, 40, 2))
out.save(sys.argv[2], quality=88, subsampling=0)
