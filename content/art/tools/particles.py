"""Pictures of the particles: smoke, steam, foam, rings, sparks, a snowflake. python3 particles.py ART_FOLDER"""
import sys, os, numpy as np, cv2
from PIL import Image

F = np.float32
out = sys.argv[1]
atlas = out + '/atlas/particles_new'
os.makedirs(atlas, exist_ok=True)


def save(name, alpha, rgb=(255, 255, 255)):
    a = np.clip(alpha, 0, 1)
    c = np.ones((*a.shape, 3), F) * np.asarray(rgb, F)
    Image.fromarray((np.dstack([c, a * 255]) + 0.5).clip(0, 255).astype(np.uint8)).save(name)


def noise(w, h, s, seed):
    n = cv2.GaussianBlur(np.random.RandomState(seed).randn(h, w).astype(F), (0, 0), s)
    return n / n.std()


def puff(size, seed, balls=16):
    """A round cloud of soft balls, darker below."""
    k = size / 128
    Y, X = np.mgrid[0:size, 0:size].astype(F) - (size - 1) / 2
    a = np.zeros((size, size), F)
    r = np.random.RandomState(seed)
    for i in range(balls):
        t = r.uniform(0, 6.28)
        q = r.uniform(0, 30) * k if i else 0
        s = (r.uniform(16, 26) if i else 34) * k
        a = 1 - (1 - a) * (
            1 - 0.75 * np.clip(1.15 - np.hypot(X - q * np.cos(t), Y - q * np.sin(t)) / s, 0, 1) ** 1.3
        )
    return cv2.GaussianBlur(a, (0, 0), 2.5 * k), (
        np.linspace(1, 0.84, size)[:, None, None] * np.ones((size, size, 1), F)
    )


for name, size, seed, col in (('smoke', 128, 5, (238, 234, 238)), ('steam', 96, 9, (255, 255, 255))):
    a, l = puff(size, seed)
    save(f'{atlas}/{name}.png', a * 0.85, l * np.array(col, F))


def trail(w, h, spread, core, seed, flare=0.62):
    """White water behind a bow at the right edge: two arms and broken foam between them."""
    Y, X = np.mgrid[0:h, 0:w].astype(F)
    u, v = (w - 8 - X) / w, (Y - (h - 1) / 2) / (h / 2)
    n, fine = noise(w, h, 7, seed), noise(w, h, 2.6, seed + 1)
    arm = spread * np.clip(u, 0, 1) ** flare
    line = np.exp(-(((np.abs(v) - arm - 0.05 * n) / (0.05 + 0.09 * np.clip(u, 0, 1))) ** 2))
    foam = core * np.exp(-((v / (0.12 + 0.5 * np.clip(u, 0, 1))) ** 4)) * np.clip(0.35 + 0.6 * fine, 0, 1)
    return (
        (line * (0.65 + 0.4 * fine.clip(-1, 1)) + foam)
        * np.clip(u * 12, 0, 1)
        * np.clip(1 - u, 0, 1) ** 1.1
        * np.clip(1.02 - np.abs(v), 0, 0.2)
        * 5
    )


# Wider than a hull, or the ship would hide its own bow wave.
save(f'{atlas}/ship_trail.png', trail(300, 200, 0.8, 0.3, 3, flare=0.42) * 1.25)
save(f'{atlas}/wheel_trail.png', trail(230, 90, 0.5, 0.9, 7))
save(f'{atlas}/foam.png', trail(96, 56, 0.7, 0.5, 11))


def ring(w, h, width):
    """A flat ripple, seen from the side as everything on the water."""
    Y, X = np.mgrid[0:h, 0:w].astype(F)
    d = np.hypot((X - (w - 1) / 2) / (w / 2), (Y - (h - 1) / 2) / (h / 2))
    return np.exp(-(((d - 0.82) / width) ** 2)) * 0.95 + 0.35 * np.exp(-(((d - 0.5) / width) ** 2))


save(f'{atlas}/wave.png', ring(96, 48, 0.07))
# The treasure hunt shows its foam and rings so small that those of the harbour would stay under hull and chest.
save(f'{atlas}/hunt_foam.png', trail(240, 150, 0.75, 0.6, 11, flare=0.5) * 1.3)
save(f'{atlas}/hunt_wave.png', ring(190, 95, 0.055))
save(f'{atlas}/splash.png', ring(40, 20, 0.12))
# Sparks are drawn at 0.4 of their length and 0.2 of their width, in front of a sunny town: they need full colours and a dark rim.
for i, col in enumerate(((255, 196, 20), (255, 56, 48), (30, 150, 255), (255, 128, 16), (226, 48, 236))):
    Y, X = np.mgrid[0:54, 0:112].astype(F)
    along = np.clip(X / 90, 0, 1)
    # 1 on the outline of a drop that flies to the right.
    d = np.where(X > 90, np.hypot((X - 90) / 13, (Y - 26.5) / 22), np.abs(Y - 26.5) / (1 + 21 * along**2.2))
    colour = np.asarray(col, F) * (1 - 0.35 * np.clip((d - 0.7) / 0.3, 0, 1))[..., None]
    glow = np.exp(-((np.hypot((X - 87) / 13, (Y - 26.5) / 15)) ** 2) * 1.2)
    save(
        f'{atlas}/spark_{i + 1}.png', np.clip((1.1 - d) * 5, 0, 1) * np.clip(along * 1.8, 0, 1),
        colour + (255 - colour) * glow[..., None],
    )
Y, X = np.mgrid[0:48, 0:48].astype(F) - 23.5
save(f'{out}/texture/snowflake_ball.png', np.clip((23 - np.hypot(X, Y)) / 9, 0, 1) ** 1.3)
