#pragma once

#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventorySystemSO.h"
#include "game/stats/StatusConnector.h"
#include "tests/game/SavedGame.h"

class HubGame : public SavedGame {
 public:
  HubGame() { SetUp(); }
  void Restart() {
    SavedGame::Restart();
    SetUp();
  }
  void SetUp() {
    InventorySystemSO::Instance()->Set();
    StatusConnector::Instance()->Set();
    InventorySystemSO::Instance()->SetAfterUserInfo();
    RequirementSystemSO::Instance()->Set();
    StatusConnector::Instance()->Calculate();
  }
};
