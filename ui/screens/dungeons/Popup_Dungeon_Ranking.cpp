#include "ui/screens/dungeons/Popup_Dungeon_Ranking.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/fronts/ToastMessageConnector.h"
#include "ui/kit/tabs/TabPanel.h"
#include "ui/screens/dungeons/DungeonText.h"

COMPONENT(Popup_Dungeon_Ranking)
COMPONENT(UI_DuengeonRankingPanel)

BasePopup& Popup_Dungeon_Ranking::_Show() {
  type = ePanelType::None;
  for (const auto& page : pages) page->_Hide();
  tabPanel->Set().SetClick({this, &Popup_Dungeon_Ranking::OnClickTab});
  tabPanel->SetLock(static_cast<int>(ePanelType::Reward), true);
  Select(static_cast<int>(ePanelType::Ranking));
  return BasePopup::_Show();
}

BasePopup& Popup_Dungeon_Ranking::_Refresh() {
  pages[static_cast<size_t>(type)]->_Refresh();
  return *this;
}

void Popup_Dungeon_Ranking::OnClickTab(int tab) {
  if (tab == static_cast<int>(ePanelType::Reward))
    ToastMessageConnector::Tell("dungeon_ranking_none");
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
  bestDamage->SetText(DungeonText::BestDamage());
  return *this;
}
