"""The road: its places, its stages, how strong their foes are, and what they leave behind."""
import curves
import sheet

FIELDS_FOE = ["Slime", "Mushroom", "Boar"]


def stages():
    """Every stage as its level, its chapter and its number in it, all from 1."""
    level = 0
    for chapter, count in enumerate(curves.CHAPTERS, 1):
        for number in range(1, count + 1):
            level += 1
            yield level, chapter, number


def difficulty(name, stage, title):
    """How strong foes are against whom a hero fit for that stage of the road is an even match."""
    defence = curves.HERO_ATTACK * curves.strength(stage) / 4
    return {
        "name": name,
        "stageName": title,
        "baseHpNormal": curves.foe_health(stage),
        "baseAttackDamageNormal": curves.foe_attack(stage),
        "baseHpBoss": curves.boss_health(stage),
        "baseAttackDamageBoss": 2 * curves.foe_attack(stage),
        "baseDefence": defence,
        "baseAccuracy": 100,
        "baseEvasion": 0,
        "baseFireElementResistance": defence,
        "baseWaterElementResistance": defence,
        "baseWindElementResistance": defence,
        "baseElectricElementResistance": defence,
    }


def build():
    rows, drops, special, difficulties = [], [], [], []
    for level, chapter, number in stages():
        name = f"Chapter{chapter}Stage{number}"
        boss = number % (5 if chapter == 1 else 10) == 0
        foes = [11, 12, 13, 11, 12, 13, 14, 15, 11, 1000 + chapter if boss else 11]
        rows.append({
            "name": name,
            "level": level,
            "chapterName": f"Chapter{chapter}",
            "stageType": "Boss" if boss else "Normal",
            "enemyDatas": foes,
            "dropData": name,
            "clearReward": {"Ruby": 10},
            "difficultyData": name,
            "intervalMultiplier": 1,
            "waveEnemyCount": [3, 3, 4],
            "orderInChapter": number,
            "combatEffectGroup": "Stage",
            "attributeType": "Fire" if boss else "None",
        })
        drops.append({
            "name": name,
            "stageName": name,
            "goldDrop": int(curves.gold(level) * curves.OFFLINE_SHARE),
            "normalDropInventoryItem": ["Ruby"],
            "normalDropAmountMin": [1],
            "normalDropAmountMax": [1],
            "normalDropRate": [0.02],
        })
        special.append({
            "name": f"{name}Weapon",
            "StageDrop": name,
            "inventoryType": "Weapon",
            "rankStart": 1,
            "dropRate": 0.01,
            "weight": [3, 1],
        })
        difficulties.append(difficulty(name, level, f"Chapter {chapter}-{number}"))
    sheet.write("Stage", rows)
    sheet.write("StageDrop", drops)
    sheet.write("StageSpecialDrop", special)
    for kind in ["Ruby", "Equipment", "Colleague", "SpiritStone", "Treasure", "InfiniteTower", "Tier"]:
        levels = []
        for level in range(1, 21):
            name = f"Dungeon{kind}{level}"
            stage = 20 + level * 15
            levels.append({
                "name": name,
                "level": level,
                "clearReward": {"Ruby": 100 * level},
                "enemyDatas": [11, 12, 13, 1001],
                "difficultyData": name,
                "waveEnemyCount": [3, 1],
                "combatEffectGroup": "Stage",
            })
            difficulties.append(difficulty(name, stage, f"{kind} dungeon {level}"))
        sheet.write(f"Dungeon{kind}", levels)
    sheet.write("StageDifficulty", difficulties)
