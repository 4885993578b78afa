#pragma once

#include "engine/core/Enum.h"

// The currencies and tickets; each is named like its item. Currency_MAX and End are bounds.
ENUM(CurrencyType, NONE = 0, Gold = 1, Ruby = 2, EquipmentStone = 3, PetFeed = 4, Dice = 5,
     Pickax = 6, Magnifier = 7, StatPoint = 8, TreasureCoin = 9, Ad = 10, Seed = 11, Branch = 12,
     Flask = 13, Currency_MAX = 14, Mileage = 15, Snack = 16, Meat = 17, RubyDungeonTicket = 18,
     EquipmentDungeonTicket = 19, TreasureDungeonTicket = 20, ColleagueDungeonTicket = 21,
     SpiritStoneDungeonTicket = 22, EquipmentGachaTicket = 23, AccessoryGachaTicket = 24,
     SkillGachaTicket = 25, SpiritStoneGachaTicket = 26, WisdomStone = 27, MissionShopCoin = 28,
     End)
