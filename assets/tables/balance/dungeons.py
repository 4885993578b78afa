"""The dungeons: how far each goes, who waits there, and what a level pays. A level is as strong as
the stage of the road that its difficulty names."""
import random

import curves
import foes
import sheet
import stages


class Dungeon:
    """Levels, the stages of the road that the first and the last are as strong as, the bodies and
    their elements, the sizes of the waves, and whether a boss comes last."""

    def __init__(self, levels, first, last, bodies, elements, waves, boss=False):
        self.levels, self.first, self.last = levels, first, last
        self.bodies, self.elements, self.waves, self.boss = bodies, elements, waves, boss


ALL = list(foes.ELEMENTS)

# Each asks for something else: the cave for sweeping blows, the armoury for heavy ones, the training
# ground for staying power, the shrine for the right element, the vault for haste.
DUNGEONS = {
    "Ruby": Dungeon(50, 12, 380, ["Slime", "Bat", "Crab"], ALL, [6, 6, 8]),
    "Equipment": Dungeon(50, 40, 385, ["Beetle", "Goblin", "Golem"], ["Neutral"], [3, 3, 4]),
    "Colleague": Dungeon(50, 15, 380, ["Wolf", "Boar"], ["Neutral", "Wind"], [4, 4, 5]),
    "SpiritStone": Dungeon(50, 25, 385, ["Wisp", "Lizard"], ALL[1:], [4, 4, 4]),
    "Treasure": Dungeon(50, 60, 388, ["Turtle", "Golem"], ["Neutral", "Water"], [2, 2, 3]),
    "InfiniteTower": Dungeon(200, 70, curves.STAGES, list(foes.BODIES), ALL, [4, 4]),
    "Tier": Dungeon(11, 30, 370, [], [], [1], boss=True),
}

RANKS_OF_STONES = 24

# The world boss: how long its first bar lasts for a hero as strong as the road was when it opened,
# and how many of its strikes he takes.
WORLD_BOSS_STAGE = 230
WORLD_BOSS_SECONDS = 1
WORLD_BOSS_STRIKES = 40


def reward(kind, level, progress):
    """What one victory pays; progress runs from 0 at the first level to 1 at the last."""
    if kind == "Ruby":
        return {"Ruby": sheet.nice(200 + 500 * progress)}
    if kind == "Equipment":
        return {"Dice": sheet.nice(50 + 450 * progress), "EquipmentGachaTicket": 2 + level // 5}
    if kind == "Colleague":
        return {"Snack": sheet.nice(30 * 40**progress), "Meat": 2 + level // 5}
    if kind == "SpiritStone":
        rank = 1 + round(progress * (RANKS_OF_STONES - 4))
        return {f"SpiritStone{rank}": 6, f"SpiritStone{rank + 1}": 2}
    if kind == "Treasure":
        return {"TreasureCoin": sheet.nice(200 + 800 * progress)}
    if kind == "InfiniteTower":
        return {"Ruby": 300 if level % 10 == 0 else 50}
    costume = sheet.read("UserTier").get(f"Tier{level}", {}).get("reward")
    return {**({costume: 1} if costume else {}), "Ruby": 500}


def foes_of(kind, dungeon, level):
    chance = random.Random(f"{kind}-{level}")
    if kind == "Tier":
        return [foes.boss((level - 1) % len(foes.BOSSES) + 1)], [1]
    found = []
    for size in dungeon.waves:
        body = chance.choice(dungeon.bodies)
        element = chance.choice(dungeon.elements)
        found += [foes.number(body, element)] * size
    if kind == "InfiniteTower" and level % 10 == 0:
        return found + [foes.boss(chance.randint(1, len(foes.BOSSES)))], dungeon.waves + [1]
    return found, dungeon.waves


def build():
    for kind, dungeon in DUNGEONS.items():
        rows = []
        for level in range(1, dungeon.levels + 1):
            progress = (level - 1) / (dungeon.levels - 1)
            found, sizes = foes_of(kind, dungeon, level)
            rows.append({
                "name": f"Dungeon{kind}{level}",
                "level": level,
                "clearReward": reward(kind, level, progress),
                "enemyDatas": found,
                "difficultyData": stages.name_at(
                    round(curves.stage_at(progress, dungeon.first, dungeon.last))),
                "waveEnemyCount": sizes,
                "combatEffectGroup": "",
            })
        sheet.write(f"Dungeon{kind}", rows)
    strength = curves.strength(WORLD_BOSS_STAGE)
    sheet.write("DungeonCommon", [
        {"name": "worldBossHpMin",
         "value": sheet.nice(curves.HERO_ATTACK * strength * WORLD_BOSS_SECONDS)},
        {"name": "worldBossHpMutiplier", "value": 2},
        {"name": "worldBossDamageMin",
         "value": sheet.nice(curves.HERO_HEALTH * strength / WORLD_BOSS_STRIKES)},
        {"name": "worldBossDamageMultiplier", "value": 1},
    ])
