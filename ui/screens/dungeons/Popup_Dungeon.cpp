#include "ui/screens/dungeons/Popup_Dungeon.h"

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/SweepModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/scenes/SceneLoader.h"
#include "liveops/ads/AdModel.h"
#include "liveops/store/StoreModel.h"
#include "tables/dungeons/DungeonType.h"
#include "ui/screens/dungeons/UI_DungeonPanelWorldBoss.h"

COMPONENT(Popup_Dungeon)

Popup_Dungeon& Popup_Dungeon::Set(const std::string& identifier) {
  const auto found = EnumParse<DungeonType>(identifier);
  if (!found || !DungeonModel::Get(*found)) {
    Log::Error("there is no dungeon \"" + identifier + "\"");
    return Hide();
  }
  type = *found;
  frame->SetTitle(DungeonModel::GetTitleText(type));
  for (const auto& panel : panels) panel->_Hide();
  nowPanel = type == DungeonType::WorldBoss ? ePanelType::WorldBoss : ePanelType::Dungeon;
  panels[static_cast<size_t>(nowPanel)]
      ->_Set(identifier)
      ._SetEvent({this, &Popup_Dungeon::OnPanel});
  _Refresh();
  // The tower stays shut until the fight is over, and says so itself.
  if (SceneLoader::IsBattle() && type != DungeonType::InfiniteTower)
    ToastMessageConnector::Tell("toast_dungeon_no_entry");
  return *this;
}

BasePopup& Popup_Dungeon::_Refresh() {
  // Beside the ad that it would spare him.
  advertisement->SetActive(SweepModel::IsTicketAdOffered(type) && !StoreModel::IsAdRemoved());
  if (nowPanel != ePanelType::None) panels[static_cast<size_t>(nowPanel)]->_Refresh();
  return *this;
}

void Popup_Dungeon::SetWorldBossNewIcon(bool isActive) {
  panels[static_cast<size_t>(ePanelType::WorldBoss)].As<UI_DungeonPanelWorldBoss>()->SetNew(
      isActive);
}
