"""What all items with levels have in common: a level costs copies of the item."""
import sheet


def copies(first, more, most, last):
    """A level costs so many copies, each further one more, up to the most; the last level."""
    return {
        "levelupCostMin": first,
        "levelupCostIncrease": more,
        "levelupCostMax": most,
        "levelMax": last,
    }


def whole(value):
    """For what is counted: a level is never felt as nothing."""
    return max(1, sheet.nice(value))


def share(value):
    """For what is shown in percent."""
    return float(f"{value:.2g}")


def owned(value, last, nice=whole):
    """What owning an item gives: half of the value at first, twice as much and more at the end."""
    return {
        "statusValueOwnMin": nice(value / 2),
        "statusValueOwnIncrease": nice(value / last),
        "statusBonusMaxLevel": nice(value / 2),
    }


def worn(value, last, nice=whole):
    """What wearing it gives: twice as much at the last level as at the first."""
    return {
        "statusValueEquipMin": nice(value),
        "statusValueEquipIncrease": nice(value / (last - 1)),
    }
