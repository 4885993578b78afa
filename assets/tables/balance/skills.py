"""The hero's skills and the pet's spirit stones. What each does stands in the tables by hand; here is
how strong it is, by its rank."""
import curves
import levels
import sheet

FIRST_STAGE = 5
LAST_STAGE = 390
LEVELS = 20
COPIES = levels.copies(2, 1, 6, LEVELS)

RANKS_PER_GRADE = 2
RANKS = 12

# A use of the first and of the last skill strikes like so many plain attacks for each second that it
# takes until the next; forms multiply the hero's own attacks by this. Each level adds a share.
USE = (0.25, 0.5)
FORM = (1.5, 3.5)
LEVEL_SHARE = 0.05
# Owning the first ones gives at least this much attack.
SMALLEST = 0.02

STONE_FIRST_STAGE = 50
# They are spread over the road. Further rows go on from there, in the last grade, and change no other.
STONE_RANKS = 24
STONE_RANKS_PER_GRADE = 4
STONE_LEVELS = 10
STONE_COPIES = levels.copies(2, 1, 5, STONE_LEVELS)
# What owning all stones makes of the pet's damage, against the hero's; the coefficient of the stone
# that it throws multiplies it.
PET_SHARE = 0.12
STONE_COEFFICIENT = (1.2, 2.4)


def tidy(value):
    """A coefficient in steps of 5 %."""
    return round(value * 20) / 20


def skills():
    rows = sheet.read("Skill").values()
    # Both chains go up together; a new skill of either helps as much as the one before.
    stages = curves.due(RANKS, FIRST_STAGE, LAST_STAGE)
    owned = [max(SMALLEST, value / 2) for value in curves.percents("skill", stages)]
    use = curves.steps(RANKS, *USE)
    form = curves.steps(RANKS, *FORM)
    for row in rows:
        step = row.among(RANKS, "RANKS", row.number("rank"),
                         "choose one of these, for others would change what players own") - 1
        _, _, creature = row["name"].partition("_")
        if not creature:
            raise row.fault("a skill is called Summon_... or Transition_...")
        if row["type"] == "TransitionModeChange":
            coefficient = form[step]
        else:
            coefficient = use[step] * row.number("coolTime") / sum(row.numbers("damageRatio"))
        yield {
            "name": row["name"],
            "titleLocalizationKey": f"item_{row['name']}",
            "explainLocalizationKey": f"item_desc_{row['name']}",
            "spriteIcon": f"Skill_{creature}",
            "inventoryType": "Skill",
            "grade": step // RANKS_PER_GRADE + 1,
            **COPIES,
            "statusOwn": "AttackDamageMultiplier",
            **levels.owned(owned[step], LEVELS, levels.share),
            "baseCoefficient": tidy(coefficient),
            "levelupCoefficientIncrease": levels.share(coefficient * LEVEL_SHARE),
        }


def stones():
    rows = sheet.read("SpiritStone").values()
    more = max(0, len(rows) - STONE_RANKS)
    stages = curves.due(STONE_RANKS, STONE_FIRST_STAGE, LAST_STAGE, more)
    coefficients = curves.steps(STONE_RANKS, *STONE_COEFFICIENT, more)
    for step, row in enumerate(rows):
        row.expect(f"SpiritStone{step + 1}")
        # Nothing multiplies the pet's damage, so the stones must keep up with the hero by themselves.
        power = PET_SHARE * curves.HERO_ATTACK * curves.strength(stages[step])
        hits = sum(row.numbers("damageRatio"))
        yield {
            "name": f"SpiritStone{step + 1}",
            "titleLocalizationKey": f"item_SpiritStone{step + 1}",
            "explainLocalizationKey": f"item_desc_SpiritStone_{row['attributeType']}",
            "spriteIcon": f"SpiritStone{step + 1}",
            "inventoryType": "SpiritStone",
            "grade": min(step, STONE_RANKS - 1) // STONE_RANKS_PER_GRADE + 1,
            "rank": step + 1,
            **STONE_COPIES,
            "statusOwn": "SpiritStoneAttackDamage",
            **levels.owned(power / 2, STONE_LEVELS),
            "attackDamageBase": tidy(coefficients[step] / hits),
            "attackDamageIncrease": levels.share(coefficients[step] / hits * LEVEL_SHARE),
        }


def build():
    sheet.write("Skill", list(skills()))
    sheet.write("SpiritStone", list(stones()))
