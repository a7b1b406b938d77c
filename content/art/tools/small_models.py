"""Small scenes of the water: a net of fish in three sizes and the surface that ships are mirrored in. blender -b -P small_models.py -- OUT"""
import sys, os, math

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import numpy as np, kit, props, model
from kit import *

out = sys.argv[sys.argv.index('--') + 1]
kit.clear(7)
r = np.random.RandomState(7)
for g, n, w in (('upgrade1', 3, 9), ('upgrade2', 7, 12), ('upgrade3', 12, 15)):
    with group(g):
        corks = w + 1
        rim = [(1.2 * w * math.cos(math.tau * i / corks), 1.2 * w * math.sin(math.tau * i / corks), 1) for i in range(corks)]
        for i, p in enumerate(rim):  # the net's line, with floats in two colours
            rod(p, rim[i - 1], 0.55, 'rope', 0.75)
            ball(*p, 1.8, ('crimson', 'white')[i % 2], 0.75)
        ball(0, 0, -0.5, 1.05 * w, 'navy', 0.6, 0.4, n=10)
        for i in range(n):
            q = math.sqrt((i + 0.3) / n)
            t = i * 2.4
            with at(
                0.8 * w * q * math.cos(t), 0.8 * w * q * math.sin(t), 1.5 + 0.42 * w * math.sqrt(1 - 0.7 * q * q),
                math.degrees(t) + 90 + float(r.uniform(-35, 35)), 7, rx=65,
            ):
                props.fish(1.6, ('glass', 'sky', 'copper')[i % 3], 0.9)
model.bake()
print('MODEL fish', model.write_g3d(out + '/fish.g3d'))
kit.clear(7)
s = 1000 / kit.PX
kit.emit([(-s, -s, 0), (s, -s, 0), (s, s, 0), (-s, s, 0)], [(0, 1, 2, 3)], 'glass', 0.6)
print('MODEL waterModel', model.write_g3d(out + '/waterModel.g3d', {'': 'Model::water'}))
