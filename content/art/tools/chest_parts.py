"""Where each chest stands in its two pictures, so that skeletons.py can open it without a jump. blender -b -P chest_parts.py"""
import sys, os, json

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import kit, stage, things

places = {}
for path, (build, W, H, el, water) in things.THINGS.items():
    if path in things.CHEST_PICTURES:
        kit.clear(7)
        build()
        places[os.path.basename(path)] = [round(v, 3) for v in stage.fit(W, H, el)]
json.dump(places, open(f'{HERE}/parts/chests.json', 'w'))
