"""Where each chest stands in its two pictures, so that skeletons.py can open it without a jump. blender -b -P chest_parts.py"""
import sys, os, json

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import kit, lagoon_things, stage, things

pictures = {os.path.basename(path): things.THINGS[path] for path in things.CHEST_PICTURES}
pictures.update({name + end: lagoon_things.PICTURES[name + end] for name in lagoon_things.OPENING for end in ('', '_closed')})
places = {}
for name, (build, W, H, el, water) in pictures.items():
    kit.clear(7)
    build()
    scale, x, y = stage.fit(W, H, el, water)
    places[name] = [round(v, 3) for v in (scale / lagoon_things.OPENING.get(name.removesuffix('_closed'), 1), x, y)]
json.dump(places, open(f'{HERE}/parts/chests.json', 'w'))
