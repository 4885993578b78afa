#pragma once

#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "ui/kit/popup/BasePopup.h"
#include "ui/kit/popup/BasePopupPanel.h"

// A dungeon before the fight. The world boss has a panel of its own.
class Popup_Dungeon : public PopupOf<Popup_Dungeon> {
 public:
  enum class ePanelType { None = -1, Dungeon, WorldBoss };

  // By ePanelType.
  std::vector<Ref<BasePopupPanelDungeon>> panels;
  // Offers a game without ads.
  Ref<SceneObject> advertisement;
  FIELDS_OF(BasePopup, panels, advertisement)
  METHODS_OF(BasePopup, OnClickAdvertisement)

  // The name of its DungeonType.
  Popup_Dungeon& Set(const std::string& identifier);
  BasePopup& _Set(const std::string& identifier) override { return Set(identifier); }
  BasePopup& _Refresh() override;
  void SetWorldBossNewIcon(bool isActive);

  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  void OnPanel(PopupEventDataPtr data, PopupEventType type) { Raise(type, std::move(data)); }
  void OnClickAdvertisement() { Raise(PopupEventType::FocusSpecialShop); }

  ePanelType nowPanel = ePanelType::None;
  DungeonType type{};
};
