"""How the buildings of the town grow. Each level brings one thing that is seen across the whole square."""
import buildings as plain, ships, works
from buildings import *
from decor import mayor
from homes import boarded, facade, mill_sails, round_wall, vane
from works import banners, corner_towers, embers, gear, townhall_small


def derrick(x, y, h, reach, rot, z=0, load='crate', col='yellow'):
    """A crane in bright paint, heavier than those of wood."""
    with paint(oak=col), at(x, y, z, rot, 1.4):
        crane(0, 0, h / 1.4, reach / 1.4, load=load)


def golden(thing, *place, **k):
    """What a master sets on his roof when there is nothing left to build."""
    with paint(**dict.fromkeys(('white', 'slate', 'navy', 'yellow', 'iron', 'teal', 'stone'), 'gold')), at(*place):
        thing(**k)


def saw_blade(r=2.6):
    rod((0, 0, 0), (0, 0, r), 0.2, 'oak')
    cyl_y(0, 0, r + 0.8, r, 0.25, 'gold', 0.6, n=16, surf='metal')
    for i in range(16):
        a = i * math.pi / 8
        p, q, s = ((c * math.cos(a + b), 0, r + 0.8 + c * math.sin(a + b)) for b, c in ((0, r * 0.95), (0.3, r * 1.25), (0.42, r * 0.95)))
        emit([p, q, s], [(0, 1, 2), (2, 1, 0)], 'gold', 0.7, 'metal')
    cyl_y(0, -0.2, r + 0.8, r * 0.3, 0.3, 'crimson', 0.6)


def cask_tower(x, y, h, roof='navy'):
    """Water on stilts, against the sparks."""
    for u in (-1.3, 1.3):
        for v in (-1.3, 1.3):
            beam((x + u * 1.3, y + v * 1.3, 0), (x + u, y + v, h), 0.34, 'oak', 0.6)
    for z in (h * 0.35, h * 0.7):
        beam((x - 1.6, y - 1.6, z), (x + 1.6, y - 1.6, z), 0.25, 'oak', 0.6)
        beam((x + 1.6, y - 1.6, z), (x + 1.6, y + 1.6, z), 0.25, 'oak', 0.6)
    cyl(x, y, h, 2.4, 3.4, 'pale', 0.55, 16, jit=0.1)
    for z in (0.4, 2.6):
        cyl(x, y, h + z, 2.46, 0.25, 'iron', 0.6, 16)
    spire(x, y, h + 3.4, 2.8, 2.2, roof, 10, 'slate', 0.1)


def lamp_room(x, y, z, floor, roof):
    cyl(x, y, z, 2.2, 0.4, floor, 0.6, 12)
    cyl(x, y, z + 0.4, 1.2, 1.8, 'lit', 0.75, 10, surf='glow')
    spire(x, y, z + 2.2, 2, 2, roof, 10, 'slate', 0.1)


@grows(8, 3, 3)
def sawmill(level):
    roof = 'coral' if level > 4 else 'shingle'
    plain.sawmill(roof, None if level < 2 else 'slate' if level > 4 else 'coral', 2 if level > 4 else 1)
    if level > 2:  # steam comes to the mill
        stack(-9.6, 2.2, 0, 1, 15, 'brick')
        k = walls(-9, -1.4, 0, 4.2, 4.6, 3.2, 'brick')
        with left(k):
            gate(0, 0, 1.7, 2.2, 'teal', 'sand')
        with right(k):
            window(0, 1.1, 1.2, 1.3, 'sand', arch=True, lit=True)
        gable(k, 2, 'slate', 'slate', wall='brick', wood='sand', posts=False)
    if level > 3:
        derrick(3, -5.4, 10, 7, 200, load=None)
        rod((-5.6, -7.9, 5.4), (-1.6, -7.6, 5.4), 0.55, 'plank', 0.6, 10)
    if level > 5:
        cask_tower(9, 9, 8)
    if level > 6:
        stack(2.6, 10, 0, 1.2, 21, 'brick')
    if level > 7:
        golden(saw_blade, -4.2, 3.6, 11.4)
        flag(0.4, 3.6, 11.2, 4, 'crimson', 2.6, 1.6)


@grows(6, 3, 3)
def steelworks(level):
    plain.steelworks(min(level, 2), level > 1, 'teal' if level > 5 else 'slate')
    if level > 2:
        cyl(9.2, 6.6, 0, 2.5, 0.5, 'stone', 0.55, 18, smooth=False)
        cyl(9.2, 6.6, 0.5, 2.3, 9, 'copper', 0.5, 20, surf='metal')
        ball(9.2, 6.6, 9.5, 2.3, 'copper', 0.6, 0.4, n=16, surf='metal')
        for z in (2.6, 5.4, 8.2):
            cyl(9.2, 6.6, z, 2.4, 0.3, 'iron', 0.6, 20, surf='metal')
    if level > 3:
        stack(3.4, 10.2, 0, 1.4, 23, 'brick')
    if level > 4:  # a furnace in the yard
        cyl(-8, -5, 0, 3, 1.2, 'stone', 0.5, 16, smooth=False)
        cyl(-8, -5, 1.2, 2.5, 8, 'iron', 0.55, 18, 1.7, surf='metal')
        for z in (2.6, 5, 7.4):
            cyl(-8, -5, z, 2.75 - 0.1 * z, 0.35, 'copper', 0.65, 18, surf='metal')
        cyl(-8, -5, 9.2, 2, 0.5, 'iron', 0.6, 16, surf='metal')
        embers(-8, -5, 9.7)
        with at(-8, -7.4):
            cyl_y(0, 0, 1.6, 0.9, 0.5, 'fire', 0.6, True, surf='glow')
    if level > 5:
        with at(7, -4.6, 5.6, 45):  # the anvil
            box(0, 0, 0, 1.8, 1.4, 0.6, 'gold', 0.55, surf='metal')
            box(0, 0, 0.6, 1, 0.9, 0.9, 'gold', 0.5, surf='metal')
            box(0.2, 0, 1.5, 3.2, 1.4, 0.9, 'gold', 0.62, surf='metal')
            rod((-1.3, 0, 2), (-2.7, 0, 2.2), 0.5, 'gold', 0.6, 8, 0.08, 'metal')


@grows(7, 3, 3)
def quarry(level):
    plain.quarry(2 if level > 4 else 1, 'slate' if level > 4 else 'shingle', False)
    if level > 1:
        derrick(-0.6, -1.4, 9.4, 7, 32, load=None)
        box(5.3, 2.3, 4.4, 2.4, 1.9, 1.5, 'white', 0.6, 0.08)
    if level > 2:  # steam winch
        k = walls(8.4, -7.8, 0, 4.8, 4.6, 3.4, 'brick')
        with left(k):
            gate(0, 0, 1.8, 2.1, 'teal', 'sand')
        with right(k):
            window(0, 1.1, 1.2, 1.2, 'sand', arch=True, lit=True)
        hip(k, 2.2, 'coral', 'tile', 1)
        stack(9.8, -6, 2, 0.6, 8, 'brick', 'stone', 10)
    if level > 3:
        derrick(-1.6, 10, 7, 6, 215, 8, col='crimson')
    if level > 5:  # buckets on a rope, from the top to the carts
        rod((8.6, 9.4, 4), (8.6, 9.4, 14), 0.3, 'teal', 0.6)
        rod((-10, -9.4, 0), (-10, -9.4, 9), 0.3, 'teal', 0.6)
        rod((8.6, 9.4, 13.8), (-10, -9.4, 8.8), 0.09, 'iron')
        for t in (0.2, 0.45, 0.7, 0.92):
            x, y, z = 8.6 - 18.6 * t, 9.4 - 18.8 * t, 13.8 - 5 * t
            rod((x, y, z), (x, y, z - 1.2), 0.1, 'iron')
            box(x, y, z - 2.4, 1.7, 1.7, 1.2, 'crimson', 0.55, taper=-0.15)
            ball(x, y, z - 1.2, 0.75, 'white', 0.6, 0.5, 0.3)
    if level > 6:  # what the masons do after work
        cyl(5.2, 8.6, 6.4, 2.4, 1.4, 'white', 0.6, 8, smooth=False)
        with paint(slate='white', yellow='gold'):
            with at(5.2, 8.6, 7.6, 20, 1):
                gull(0, 0, 0, 4.4)


@grows(8, 2, 2)
def pier(level):
    works.pier(2 if level > 3 else 1, 'red' if level > 5 else 'shingle', level > 1)
    if level > 1:  # smokehouse
        k = walls(-5.2, 1.2, 0, 2.8, 2.8, 5.4 if level < 4 else 8.6, 'brick')
        with left(k):
            door(0, w=1, h=1.9, arch=False, lamp=False)
            window(0, 3.2, 0.7, 0.8, 'sand')
        with right(k):
            window(0, 3.2, 0.7, 0.8, 'sand', lit=True)
        hip(k, 2.2, 'coral', 'tile', 0)
        chimney(-5.4, 1.8, k.h + 1, 2.4, pots=2, s=0.8)
    if level > 2:  # the catch of the day
        with at(5, -1.6, 0, 90):
            stall(0, 0, 0, 'crimson', 'sky')
    if level > 4:
        derrick(-5.6, -5, 7, 4.6, 24)
    if level > 6:  # who sees the shoal first
        round_wall(4.6, 4.8, 1.7, 10.5, 'white', 3, frame='navy')
        lamp_room(4.6, 4.8, 10.5, 'navy', 'crimson')
    if level > 7:
        with at(-1.4, 2.4, 12.2, 0):
            rod((0, 0, -2.6), (0, 0, 0), 0.2, 'gold')
            golden(fish, L=6.4, col='gold')


@grows(12, 4, 4)
def townhall(level):
    if level < 4:
        townhall_small(level > 1)
        if level > 2:  # room for the files
            k = walls(-11, 0.4, 0, 6.4, 9, 5.4, 'ochre', 'stone', 1)
            quoins(k, 'stone')
            facade(k, 1, h=2.4, w=1.3, frame='stone', arch=True)
            gable(k, 4, 'teal', 'slate', 'y', 0.6, 0.2, 'ochre', end=lambda: window(0, 1, 0.9, 1.1))
        return
    gilt = 'gold' if level > 10 else 'teal'
    plain.townhall(6 if level > 9 else 0)
    corner_towers(max(0, level - 5), gilt)
    if level > 4:
        for u in (-7.2, 7.2):
            with at(u, -2.1):
                awning(6.4, 2.8, 4, 'navy', 'white', 1)
    if level > 7:
        banners()
    if level > 8:
        with at(0, -11.4, 0.1, 0, 0.85):
            plain.fountain()
        with at(0, -11.4, 3.6, 0, 1.3):
            golden(mayor)
    if level > 11:  # a day of honour, for ever
        with at(0, -2.3, 32, 0, 3.4):
            vane(0, 0, 0)
        for (x, y), col in zip(((-10.5, -2.1), (10.5, -2.1), (10.5, 8.9)), ('crimson', 'navy', 'crimson')):
            flag(x, y, 16.6, 5, col, 4, 2.4, 20)


@grows(13, 4, 4)
def big_workshop(level):
    ship = works.rigged if level > 8 else works.planked if level > 3 else None
    length, high = (14, 6.6) if level < 2 else (22, 7) if level < 7 else (22, 11)
    plain.big_workshop(ship, length, high, 'red' if level > 11 else 'slate')
    if level > 2:
        stack(12.4, 9.4, 0, 1.3, 19, 'brick')
    if level > 4:  # forge
        k = walls(11.2, 3.4, 0, 6.6, 6.4, 4.2, 'brick')
        with left(k):
            gate(0, 0, 2.6, 2.8, 'teal', 'sand', open_=True)
            box(0, -0.3, 0.3, 1.5, 0.1, 1.3, 'fire', 0.6, 0, surf='glow')
        with right(k):
            for u in (-1.7, 1.7):
                window(u, 1.3, 1.2, 1.6, 'sand', arch=True, lit=u > 0)
        hip(k, 2.6, 'coral', 'tile', 1.4)
    if level > 5:
        derrick(-8.4, -9.2, 14, 9, 28)
    if level > 7:  # where the plans are drawn
        t = boarded(-12, 8, 5.4, 5.4, 21.5, 'white')
        facade(t, 5, storey=3.9, every=2.6, frame='navy')
        hip(t, 5, 'teal', 'slate', 0)
    if level > 9:  # a bridge crane across the slip
        with paint(oak='teal'):
            for y in (-13.2, -5.4):
                for x in (-4.8, 5.6):
                    beam((x, y, 0), (x, y, 15), 0.7, 'oak', 0.6)
                beam((-5.6, y, 15), (6.4, y, 15), 0.8, 'oak', 0.6, 1.1)
            for x in (-4.8, 5.6):
                beam((x, -14, 15.6), (x, -4.6, 15.6), 0.5, 'oak', 0.6)
        box(0.4, -9.4, 15.6, 3, 9, 0.7, 'yellow', 0.6)
    if level > 10:
        stack(7, 13.6, 0, 1.4, 25, 'brick')
    if level > 12:
        with at(8, 7, 21.5, 45):
            helm(3.4)
        flag(-12, 8, 26, 5, 'crimson', 4, 2.4, 20)
        flag(1, 7, 17, 5, 'navy', 4, 2.4, 20)


def helm(r):
    """A ship's wheel, all gold."""
    cyl_y(0, 0, 0, r * 0.25, 0.6, 'gold', 0.7, surf='metal')
    rim = [(r * 0.78 * math.cos(i * math.pi / 8), 0, r * 0.78 * math.sin(i * math.pi / 8)) for i in range(17)]
    for p, q in zip(rim, rim[1:]):
        rod(p, q, 0.24, 'gold', 0.6, 8, surf='metal')
    for i in range(8):
        rod((0, 0, 0), (r * math.cos(i * math.pi / 4), 0, r * math.sin(i * math.pi / 4)), 0.16, 'gold', 0.65, 8, 0.22, 'metal')


@grows(4, 2, 2)
def lighthouse(level):
    """The higher the lamp, the further the harbour."""
    plain.lighthouse(*(('crimson', 5, 9.5), ('crimson', 7, 14.5), ('navy', 9, 18.5), ('navy', 9, 18.5))[level - 1])
    if level > 3:  # a second lamp, for those who missed the first
        round_wall(3.6, 3.2, 1.6, 12, 'white', 4, frame='crimson')
        lamp_room(3.6, 3.2, 12, 'crimson', 'gold')
        flag(-0.4, 0.6, 24, 3.4, 'crimson', 3, 1.8, 20)


@grows(5, 2, 3)
def machine_shop(level):
    with mirror():
        works.machine_hall('copper' if level > 4 else 'teal')
        if level > 1:
            stack(-3.4, 5.4, 4, 1, 15, 'brick')
        if level > 2:
            derrick(9.4, -5.8, 9.6, 7, 205, col='crimson')
        if level > 3:  # an office with a view of the noise
            k = walls(4.4, 1.4, 6.4, 6, 5, 5, 'white', plinth=0)
            facade(k, 1, every=2, sill=1.8, w=1.5, h=1.9, frame='navy')
            hip(k, 2.4, 'navy', 'slate', 1)
        if level > 4:
            with at(-4.4, 0.4, 12.2):
                rod((0, 0, -4), (0, 0, 0), 0.3, 'iron')
                gear(0, 0, 2.6)


@grows(5, 3, 3)
def museum(level):
    plain.museum('gold' if level > 3 else 'teal', level > 1)
    if level > 2:  # what did not fit through the door
        with at(-9, -2.4, 0.4):
            for x, y in ((0, -2), (0, 2)):
                box(x, y, 0, 2.2, 1, 1.2, 'sand', 0.6)
            with at(0, 0, 1.2, 90, 0.95):
                ships.Hull(9, 3.4, 1.9, 0.6, 0.7, 0.5, 0.8, 0.6, 10).build(((0, 0.4, 'crimson', 2), (0.4, 1, 'navy', 3)), decks=((0, 1, 1),), rail='gold')
                ships.mast(0, 1, 9, 0.22)
                for z in (4.4, 7.2):
                    rod((0, -2.6, z), (0, 2.6, z), 0.14, 'pale')
                box(0.2, 0, 4.5, 0.2, 4.6, 2.7, 'sail', 0.7, 0, surf='cloth')
    if level > 4:
        for x, y in ((-6.6, -1.4), (6, -1.4), (6, 5.6)):
            cyl(x, y, 6.8, 1.7, 2, 'white', 0.62, 12)
            ball(x, y, 8.8, 1.75, 'gold', 0.55, n=14)
            flag(x, y, 10.4, 3.4, 'crimson', 2.6, 1.6, 20)


@grows(3, 3, 3)
def grand_sawmill(level):
    works.grand_sawmill()
    if level > 1:
        cask_tower(-9, -1, 10, 'teal')
    if level > 2:
        golden(saw_blade, -2, 4, 12.4)
        derrick(8.8, -8.8, 12, 8, 200)


@grows(3, 3, 3)
def grand_quarry(level):
    works.grand_quarry()
    if level > 1:  # the masons' arch
        for x in (-9.6, -3.6):
            box(x, -9.4, 0, 1.8, 1.8, 7, 'white', 0.62, 0.1)
        box(-6.6, -9.4, 7, 9, 2.2, 1.4, 'white', 0.66, 0.1)
        cyl_y(-6.6, -10.6, 7.7, 0.9, 0.2, 'gold', 0.65, surf='metal')
    if level > 2:
        with at(-3, 8.6, 7.6, 0, 2.6), paint(teal='white', gold='gold'):
            mayor()


@grows(3, 3, 3)
def grand_steelworks(level):
    works.grand_steelworks()
    if level > 1:
        derrick(4.6, -8.6, 13, 9, 205)
    if level > 2:
        cyl(-8.4, -3.4, 0, 3, 1, 'stone', 0.5, 16, smooth=False)
        cyl(-8.4, -3.4, 1, 2.6, 11, 'copper', 0.55, 18, surf='metal')
        ball(-8.4, -3.4, 12, 2.6, 'gold', 0.6, 0.5, n=16, surf='metal')


@grows(4, 2, 2)
def bakery(level):
    works.bakery(2 if level > 2 else 1)
    if level > 1:  # flour from the roof
        with at(0.6, 1.4, 7.4 if level < 3 else 10.1):
            cyl(0, 0, 0, 1.5, 3.4, 'white', 0.6, 12, 1.2)
            spire(0, 0, 3.4, 1.6, 1.5, 'crimson', 10, 'slate', 0.1)
            with at(0.9, -0.9, 2.8, 45):
                mill_sails(3.6)
    if level > 3:
        with at(-4, 1.4, 12.6, 45, 3.4):
            rod((0, 0, -0.9), (0, 0, -0.3), 0.06, 'gold')
            works.bread(0, 0)


@grows(4, 2, 2)
def cookhouse(level):
    """The pot did not fit through the door."""
    works.cookhouse(2 if level > 2 else 1)
    if level > 1:  # soup in the open air
        for x, y, col in ((-4.6, -2.8, 'yellow'), (-1, -6, 'crimson')):
            parasol(x, y, col, 2.2)
            cyl(x, y, 0.8, 0.9, 0.12, 'plank', 0.6)
    if level > 3:
        with at(-1.8, 2.6, 9.2):  # the cook's hat
            cyl(0, 0, -0.6, 1.9, 2.6, 'white', 0.62, 16)
            for i in range(7):
                ball(1.4 * math.cos(i * 0.9), 1.4 * math.sin(i * 0.9), 2.6, 1.3, 'white', 0.66, n=10)
            ball(0, 0, 3.2, 1.7, 'white', 0.7, n=12)
