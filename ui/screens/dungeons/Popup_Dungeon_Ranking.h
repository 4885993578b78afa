#pragma once

#include <vector>

#include "ui/kit/popup/BasePopup.h"
#include "ui/kit/popup/BasePopupPanel.h"

class UI_RankingPanel;
namespace Tandrel {
class TabPanel;
}

// Who hit the world boss hardest this week, and what his place earns.
class Popup_Dungeon_Ranking : public PopupOf<Popup_Dungeon_Ranking> {
 public:
  enum class ePanelType { None = -1, Ranking, Reward };

  Ref<Tandrel::TabPanel> tabPanel;
  // By ePanelType.
  std::vector<Ref<BasePopupPanelDungeonRanking>> pages;
  FIELDS_OF(BasePopup, tabPanel, pages)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;
  Popup_Dungeon_Ranking& Select(int tab);

  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  ePanelType type = ePanelType::None;
};

// The ranking, or that there is none, with how the player has fared.
class UI_DuengeonRankingPanel : public BasePopupPanelDungeonRanking {
 public:
  Ref<UI_RankingPanel> ranking;
  Ref<SceneObject> nobody;
  FIELDS(ranking, nobody)

  UI_DuengeonRankingPanel& _Set() override;
  UI_DuengeonRankingPanel& _Refresh() override;
};
