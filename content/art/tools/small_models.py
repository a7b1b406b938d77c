"""Small scenes of the water: a heap of fish in three sizes and the surface that ships are mirrored in. blender -b -P small_models.py -- OUT"""
import sys, os, math

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import numpy as np, kit, props, model
from kit import *

out = sys.argv[sys.argv.index('--') + 1]
kit.clear(7)
r = np.random.RandomState(7)
for g, n, w in (('upgrade1', 5, 7), ('upgrade2', 11, 10), ('upgrade3', 20, 13)):
    with group(g):
        for i in range(n):
            q = math.sqrt(i / n)
            t = i * 2.4
            with at(
                w * q * math.cos(t), w * 0.8 * q * math.sin(t), 1.2 + 5 * (1 - q) * w / 13,
                float(r.uniform(0, 360)), 5.2,
            ):
                props.fish(1.6, ('navy', 'teal', 'sky')[i % 3])
model.bake()
print('MODEL fish', model.write_g3d(out + '/fish.g3d'))
kit.clear(7)
s = 1000 / kit.PX
kit.emit([(-s, -s, 0), (s, -s, 0), (s, s, 0), (-s, s, 0)], [(0, 1, 2, 3)], 'glass', 0.6)
print('MODEL waterModel', model.write_g3d(out + '/waterModel.g3d', {'': 'Model::water'}))
