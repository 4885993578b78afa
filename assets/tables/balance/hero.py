"""The hero's promotions and the costumes that come with them."""
import curves
import levels
import sheet

PROMOTIONS = 11
FIRST_STAGE = 60
LAST_STAGE = 380
STAGES = [1] + curves.due(PROMOTIONS, FIRST_STAGE, LAST_STAGE)
COSTUMES_PER_GRADE = 2

# A promotion is open from this level of the world tree on, the next one from so many levels more.
FIRST_TREE_LEVEL = 1
MORE_TREE_LEVELS = 3

# What a costume gives to whoever owns it, in turn, and what to whoever wears it: a share of what
# equipment gives, in its element.
OWNED = [
    ("AttackDamageMultiplier", curves.ATTACK),
    ("HealthPowerMultiplier", curves.GUARD),
    ("DefenceMultiplier", curves.GUARD),
]
WORN_SHARE = 0.5


def costumes():
    for tier, row in enumerate(sheet.read("UserCostume").values()):
        stat, side = OWNED[tier % len(OWNED)]
        # All that give the same stat count together.
        stages = STAGES[tier % len(OWNED) :: len(OWNED)]
        owned = curves.percents("costume", stages, side)[tier // len(OWNED)]
        element = row["attributeType"]
        worn = f"{element}ElementAttackDamage" if element != "Neutral" else "AttackDamageIncrease"
        value = WORN_SHARE * curves.given("equipment", STAGES[tier], curves.HERO_ATTACK)
        yield {
            "name": f"TierCostume{tier:03}",
            "titleLocalizationKey": f"item_TierCostume{tier:03}",
            "spriteIcon": f"TierCostume{tier:03}",
            "inventoryType": "CharacterCostume",
            "order": tier + 1,
            "rank": tier + 1,
            "grade": tier // COSTUMES_PER_GRADE + 1,
            "profileIcon": f"ProfileIcon{tier + 1}",
            "profileFrame": f"itembox_{tier // COSTUMES_PER_GRADE + 1}",
            "levelMax": 1,
            "statusOwn": stat,
            "statusValueOwnMin": levels.share(max(0.02, owned)),
            "statusEquip": worn,
            "statusValueEquipMin": levels.whole(value),
        }


def tiers():
    for tier, stage in enumerate(STAGES):
        attack = levels.share(curves.percent("tier", stage))
        guard = levels.share(curves.percent("tier", stage, curves.GUARD))
        yield {
            "name": f"Tier{tier}",
            "titleLocalizationKey": f"tier_title_{tier}",
            "tier": tier,
            "worldTreeLevel": FIRST_TREE_LEVEL + MORE_TREE_LEVELS * (tier - 1) if tier else 0,
            "reward": f"TierCostume{tier:03}",
            "statusValue": {
                "AttackDamageMultiplier": attack,
                "HealthPowerMultiplier": guard,
                "DefenceMultiplier": guard,
            },
        }


def build():
    sheet.write("UserCostume", list(costumes()))
    sheet.write("UserTier", list(tiers()))
