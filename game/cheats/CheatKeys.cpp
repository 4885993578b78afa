#include "game/cheats/CheatKeys.h"

#include "engine/content/ContentType.h"
#include "engine/input/Input.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameManager.h"
#include "tables/common/InventoryType.h"

COMPONENT(CheatKeys)

void CheatKeys::OnUpdate() {
  const auto& cheats = Tandrel::GameManager::Instance().cheat;
  if (Input::WasPressed(Key::F1))
    for (const auto& kind : EnumMembers<InventoryType>()) cheats->SetGetAll(kind.value);
  if (Input::WasPressed(Key::F2))
    for (const auto& cheat : EnumMembers<E_BattleCheat>()) cheats->Cheat(cheat.value);
}
