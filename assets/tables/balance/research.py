"""Research: flasks and time for strength that stays."""
import curves
import sheet

# Attack, health and defence each have a study for every quarter of the road, in which it gives what
# research shall give there.
QUARTERS = 4
LEVELS = 20
STATS = {"Attack": "AttackDamageMultiplier", "Health": "HealthPowerMultiplier",
         "Defence": "DefenceMultiplier"}
# Of all flasks that come in, these studies take this share each.
SHARE = 0.25
# How many seconds the first level takes, and how much longer each further one.
TIMES = [(60, 600), (3600, 1800), (5400, 1800), (7200, 1800)]

# The others: the stat, what each level gives, and the flasks for the first level.
OTHERS = {"AttackSpeed": ("AttackSpeedMultiplier", 0.01, 20),
          "CriticalDamage": ("CriticalDamageMultiplier", 0.03, 15),
          "HpRegen": ("HpRegenMultiplier", 0.05, 10),
          "Monster": ("NormalEnemyAttackDamageMultiplier", 0.05, 15),
          "Boss": ("BossEnemyAttackDamageMultiplier", 0.05, 20),
          "Summon": ("SummonDamageMultiplier", 0.05, 20),
          "Transition": ("TransitionDamageMultiplier", 0.05, 20),
          "CoolTime": ("SkillCoolTimeMultiplier", 0.005, 40),
          "MoveSpeed": ("MoveSpeedMultiplier", 0.02, 10)}
OTHERS_TIME = (600, 900)

# The stage that opens the second study, rubies a second for finishing at once, and the longest level.
CONSTANTS = {"SlotOpenStage": 50, "ResearchFastCompleteCostPerSecond": 1, "ResearchTimeMax": 43200}


def flasks(first, last):
    """All flasks that come in from one stage to a later one."""
    return sum(curves.flasks(stage) * curves.minutes(stage) / curves.MINUTES_A_DAY for stage in range(first, last))


def study(title, stat, value, price, time):
    return {
        "titleLocalizationKey": f"research_title_{title}",
        "levelupStatus": stat,
        "baseValue": 0,
        "levelupValueIncrease": value,
        "requirement": "",
        "requirementValue": "",
        "levelMax": LEVELS,
        "levelupCurrency": "Flask",
        "levelupBasicCost": price,
        # The last level costs three times as much as the first.
        "levelupCostIncrease": max(1, round(2 * price / (LEVELS - 1))),
        "basicTime": time[0],
        "leveluptimeIncrease": time[1],
        "icon": f"Research_{title.rstrip('1234')}",
    }


def build():
    rows = []
    for quarter in range(QUARTERS):
        first, last = (round(curves.stage_at(q / QUARTERS)) for q in (quarter, quarter + 1))
        gain = curves.percent("research", last) - curves.percent("research", first)
        price = max(1, sheet.nice(flasks(first, last) * SHARE / (2 * LEVELS)))
        rows += [study(f"{kind}{quarter + 1}", stat, round(gain / LEVELS, 3), price, TIMES[quarter])
                 for kind, stat in STATS.items()]
        if quarter == 0:
            rows += [study(kind, *about, OTHERS_TIME) for kind, about in OTHERS.items()]
    sheet.write("Research", [{"name": f"Research{n}", **row} for n, row in enumerate(rows, 1)])
    sheet.write("ResearchCommon", [{"name": name, "value": value} for name, value in CONSTANTS.items()])
