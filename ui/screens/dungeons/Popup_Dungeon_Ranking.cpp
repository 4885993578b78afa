#include "ui/screens/dungeons/Popup_Dungeon_Ranking.h"

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/WorldBossModel.h"
#include "engine/content/ContentType.h"
#include "game/save/records/WorldBossInfo.h"
#include "ui/kit/tabs/TabPanel.h"
#include "ui/screens/stage/UI_RankingListItem.h"
#include "ui/screens/stage/UI_RankingPanel.h"

COMPONENT(Popup_Dungeon_Ranking)
COMPONENT(UI_DuengeonRankingPanel)

BasePopup& Popup_Dungeon_Ranking::_Show() {
  type = ePanelType::None;
  for (const auto& page : pages) page->_Hide();
  tabPanel->Set().SetClick({this, &Popup_Dungeon_Ranking::Select});
  Select(static_cast<int>(ePanelType::Ranking));
  WorldBossModel::Follow({this, &Popup_Dungeon_Ranking::_Refresh});
  return BasePopup::_Show();
}

BasePopup& Popup_Dungeon_Ranking::_Refresh() {
  pages[static_cast<size_t>(type)]->_Refresh();
  return *this;
}

Popup_Dungeon_Ranking& Popup_Dungeon_Ranking::Select(int tab) {
  if (type != ePanelType::None) pages[static_cast<size_t>(type)]->_Hide();
  type = static_cast<ePanelType>(tab);
  tabPanel->Select(tab);
  pages.at(tab)->_Set();
  return *this;
}

UI_DuengeonRankingPanel& UI_DuengeonRankingPanel::_Set() {
  BasePopupPanel::_Set();
  return _Refresh();
}

UI_DuengeonRankingPanel& UI_DuengeonRankingPanel::_Refresh() {
  const WorldBossInfo& mine = DungeonModel::GetMyWorldBossInfo();
  ranking->Set(WorldBossModel::GetRanking()).SetMyRank(mine.ranking);
  ranking->item->SetDamage(mine.damageScore);
  nobody->SetActive(WorldBossModel::GetRanking().empty());
  return *this;
}
