#include "ui/hud/BattleBuffConnector.h"

#include "ui/hud/buffs/BattleBuff.h"

bool BattleBuffConnector::IsEmpty() { return IsMissing("BattleBuff is Empty"); }

Ref<BattleBuff> BattleBuffConnector::Show() {
  return Forward(IsEmpty(), [](BattleBuff& panel) { panel.Set(); });
}

Ref<BattleBuff> BattleBuffConnector::Refresh() {
  return Forward(IsEmpty(), [](BattleBuff& panel) { panel.Refresh(); });
}

Ref<BattleBuff> BattleBuffConnector::Select(int page) {
  return Forward(IsEmpty(), [=](BattleBuff& panel) { panel.Select(page); });
}

Ref<BattleBuff> BattleBuffConnector::Auto() {
  return Forward(IsEmpty(), [](BattleBuff& panel) { panel.Auto(); });
}

Ref<BattleBuff> BattleBuffConnector::SetEvent(BattleBuffCallback onEvent) {
  return Forward(IsEmpty(), [&](BattleBuff& panel) { panel.SetEvent(std::move(onEvent)); });
}

bool BattleBuffConnector::IsOpen() { return controller && controller->IsOpen(); }
