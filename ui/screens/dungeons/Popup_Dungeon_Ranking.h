#pragma once

#include <vector>

#include "ui/kit/popup/BasePopup.h"
#include "ui/kit/popup/BasePopupPanel.h"

class Text;
namespace Tandrel {
class TabPanel;
}

// Who hit the world boss hardest, and what his place earns. Nobody ranks or pays the players yet:
// until then the rewards stay behind their lock.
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
  void OnClickTab(int tab);

  ePanelType type = ePanelType::None;
};

// The ranking, or that there is none, with how the player has fared.
class UI_DuengeonRankingPanel : public BasePopupPanelDungeonRanking {
 public:
  Ref<Text> bestDamage;
  FIELDS(bestDamage)

  UI_DuengeonRankingPanel& _Set() override;
};
