"""The buffs among which the player chooses in battle. Each chapter has them in values of its own,
for what is a tenth more at first is nothing later on."""
import curves
import sheet

RANKS = 7

# The stat and the picture, what each rank gives, how often it is offered, and whether its value is a
# share of all that the stat's multipliers come to by then.
BUFFS = {
    "AttackDamageMultiplier": ("Buff_Claws", 0.12, 10, True),
    "SkillAttackDamageMultiplier": ("Buff_Book", 0.18, 8, True),
    "SummonDamageMultiplier": ("Buff_Pack", 0.18, 6, True),
    "TransitionDamageMultiplier": ("Buff_BeastHeart", 0.14, 6, True),
    "NormalEnemyAttackDamageMultiplier": ("Buff_Broom", 0.15, 8, True),
    "BossEnemyAttackDamageMultiplier": ("Buff_Lasso", 0.20, 8, True),
    "HealthPowerMultiplier": ("Buff_Fur", 0.15, 8, True),
    "DefenceMultiplier": ("Buff_Shell", 0.15, 6, True),
    "HpRegenMultiplier": ("Buff_Soup", 0.25, 6, False),
    "AttackSpeedMultiplier": ("Buff_Paw", 0.06, 10, False),
    "CriticalRateIncrease": ("Buff_Clover", 0.04, 10, False),
    "CriticalDamageMultiplier": ("Buff_Eye", 0.10, 8, False),
    "SkillCoolTimeMultiplier": ("Buff_Breath", 0.03, 6, False),
    "MoveSpeedMultiplier": ("Buff_Wing", 0.08, 5, False),
}

# How often a buff that is offered again rises by one, two or three ranks.
RISES = [55, 30, 15]


def build():
    effects, targets = [], []
    for chapter, count in enumerate(curves.CHAPTERS, 1):
        group = f"Chapter{chapter}"
        middle = sum(curves.CHAPTERS[:chapter - 1]) + count // 2
        for stat, (icon, value, weight, is_share) in BUFFS.items():
            step = value * (curves.multiplier(middle) if is_share else 1)
            targets.append({
                "name": f"{group}_{stat}",
                "effectTarget": stat,
                "weight": weight,
                "combatEffectGroup": group,
            })
            effects += [{
                "name": f"{group}_{stat}_{rank}",
                "combatEffectGroup": group,
                "type": "Buff",
                "effectTarget": stat,
                "rank": rank,
                "value": round(step * rank, 2),
                "titleLocalizationKey": f"stage_buff_{stat}",
                "explainLocalizationKey": f"status_{stat}",
                "weight": weight * (RANKS + 1 - rank),
                "spriteIcon": icon,
            } for rank in range(1, RANKS + 1)]
    sheet.write("StageCombatEffect", effects)
    sheet.write("StageCombatEffectTarget", targets)
    sheet.write("StageCombatEffectRankUp", [{
        "name": f"Rank{rank}",
        "rank": rank,
        **{f"rankupWeight{rise}": weight if rank + rise <= RANKS else 0
           for rise, weight in enumerate(RISES, 1)},
    } for rank in range(1, RANKS)])
