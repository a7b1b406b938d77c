"""Autumn for the harvest market: the same land with golden grass and leaves in all colours. /usr/bin/python3 season.py"""
import os, glob, cv2, numpy as np, subprocess

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
for f in sorted(glob.glob(f'{ART}/atlas/cityGround?/g*.png')):
    p = cv2.imread(f, cv2.IMREAD_UNCHANGED)
    hsv = cv2.cvtColor(p[..., :3].astype(np.float32) / 255, cv2.COLOR_BGR2HSV)
    h, s, v = hsv[..., 0], hsv[..., 1], hsv[..., 2]
    x0 = int(os.path.basename(f)[1]) * 986
    Y, X = np.mgrid[0 : p.shape[0], 0 : p.shape[1]]
    r = np.random.RandomState(3)
    n = cv2.resize(r.randn(24, 44).astype(np.float32), (4000, 2100), interpolation=cv2.INTER_CUBIC)
    n = n[Y + int(os.path.basename(f)[2]) * 1019, np.minimum(X + x0, 3999)]
    grass = np.clip((h - 52) / 14, 0, 1) * np.clip((112 - h) / 14, 0, 1) * np.clip((s - 0.2) / 0.15, 0, 1)
    leaf = grass * np.clip((s - 0.52) / 0.12, 0, 1) * np.clip((0.74 - v) / 0.14, 0, 1)
    meadow = h - 17 * grass
    tree = 34 + 13 * np.clip(n, -1.6, 1.2) + (h - 92) * 0.25  # each group of trees has its own colour
    hsv[..., 0] = np.clip(meadow * (1 - leaf) + tree * leaf, 0, 359)
    hsv[..., 1] = np.clip(s * (1 - 0.04 * grass + 0.12 * leaf), 0, 1)
    hsv[..., 2] = np.clip(v * (1 + 0.03 * grass + 0.22 * leaf), 0, 1)
    p[..., :3] = (cv2.cvtColor(hsv, cv2.COLOR_HSV2BGR) * 255 + 0.5).astype(np.uint8)
    d = f.replace('cityGround', 'cityHarvest')
    os.makedirs(os.path.dirname(d), exist_ok=True)
    cv2.imwrite(d, p)
    subprocess.run(
        [
            'pngquant', '--force', '--skip-if-larger', '--strip', '--speed', '1', '--quality', '60-90',
            '--ext', '.png', d,
        ]
    )
