#pragma once

#include "tables/common/AttributeType.h"
#include "tables/equipment/WornItem.h"
#include "tables/hero/DB_UserProfile.h"

// The hero's costumes.
class DB_UserCostume : public WornItem<DB_UserCostume> {
  TABLE(UserCostume, 0x4d1e383eba2881a2, 0xfad70510b7f8268f)
  // Its place in lists, and in which they come into the game; those above 1000 are always there.
  FIELD(int64_t, order)
  // The hero's element while he wears it.
  FIELD(AttributeType, attributeType)
  // The hero's set of animations in it.
  FIELD(std::string, spine)
  FIELD(std::string, background)
  // "Tier" for the reward of a promotion.
  FIELD(std::string, unlockMethod)
  // A ShortcutType: where those who don't own it are led.
  FIELD(std::string, shortCutLink)
  FIELD(NameOf<DB_UserProfile>, profileIcon)
  // itembox_1 to itembox_7.
  FIELD(std::string, profileFrame)
  FIELD(StatValues, statusOwnValue)
  FIELD(StatValues, statusValue)
  FIELD(std::string, statusDiplayValue)

  static void CheckRows(TableCheck& check);
};
