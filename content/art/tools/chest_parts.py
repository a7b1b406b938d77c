"""The chest that opens in its window, shut and open at one size and place, for skeletons.py. blender -b -P chest_parts.py -- [--spp N]"""
import sys, os

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import kit, stage, props

_, opt = stage.arguments('spp')
frame = []
for name, open_ in (('chest_open', True), ('chest_closed', False)):
    kit.clear(7)
    props.chest(open_, 2)
    frame += [v.copy() for part in kit.PARTS.values() for v in part.points]
    stage.portrait(f'{HERE}/parts/{name}.png', 512, 512, int(opt.get('spp', 96)), 26, frame=frame)
