#pragma once

#include "engine/core/Enum.h"

ENUM(ProductType, None = -1, AdRemove = 0, Month = 1, Pass = 2, Normal = 3, Surprise = 4, Step = 5,
     Market = 6, Ruby = 7, Day30 = 8, AdBuff = 9, Currency = 10, Rush = 11, GPP = 12, End = 13)

// What follows a purchase: surprises and passes show themselves what they gave, GPP has a notice of
// its own, all others the reward.
ENUM(StoreType, None = -1, Package = 0, Daily = 1, Special = 2, Premium = 3, Surprise = 4,
     LockStore = 5, Pass = 6, Currency = 7, Rush = 8, GPP = 9, End = 10)

// The shelf it stands on.
ENUM(CategoryType, None = -1, Limited = 0, Colleague = 1, Costume = 2, Monthly = 3, Weekly = 4,
     Daily = 5, Ruby = 6, Mileage = 7, Special = 8, Surprise = 9, End = 10)

ENUM(LayoutType, None = -1, Vertical = 0, Center = 1, End = 2)

ENUM(PriceType, None = -1, Cash = 0, Free = 1, Ad = 2, Ruby = 3, Mileage = 4, End = 5)

// When it can be bought again.
ENUM(ResetProductType, None = -1, Month = 0, Week = 1, Day = 2, Day30 = 3, Limited = 4, Forever = 5,
     End = 6)
