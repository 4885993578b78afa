#pragma once

#include "engine/content/DataAsset.h"
#include "tables/dungeons/DungeonType.h"

// How a battle slot machine is set up.
class BattleSlotMachineSO : public DataAsset {
 public:
  DungeonType dungeonType = DungeonType::Normal;
  int slotCount = 3;
  // In seconds: until the first coin comes in, and between the others.
  float startDelayCoinAction = 0.5f;
  float delayCoinAction = 0.15f;
  // What its battle may do as long as the developers allow it too.
  bool isActive = false;
  bool active_KnockBack = false;
  bool active_Slow = false;
  bool active_Avoidance = false;
  FIELDS(dungeonType, slotCount, startDelayCoinAction, delayCoinAction, isActive, active_KnockBack,
         active_Slow, active_Avoidance)
};
