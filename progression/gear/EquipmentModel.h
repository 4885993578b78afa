#pragma once

#include "progression/gear/GearAlerts.h"
#include "progression/gear/GearChoice.h"
#include "progression/gear/GearItems.h"
#include "progression/gear/GearLevels.h"
#include "progression/gear/GearOptions.h"
#include "progression/gear/GearSlots.h"
#include "progression/gear/GearStats.h"
#include "progression/gear/WeaponStats.h"

// Gear: everything that the player owns as copies, raises in level and merges into the next rank.
// That is equipment, costumes, skills and spirit stones. All there is to ask and to do:
//
//   EquipmentModel::SetStrongestEquipmentAll("Equipment");
//   if (const auto result = EquipmentModel::LevelUp("Weapon3")) ...
//   if (!EquipmentModel::PlayDice("Ring2")) ...
class EquipmentModel : public GearItems,
                       public GearSlots,
                       public GearLevels,
                       public GearOptions,
                       public GearStats,
                       public WeaponStats,
                       public GearChoice,
                       public GearAlerts {};
