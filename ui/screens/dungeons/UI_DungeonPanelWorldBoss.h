#pragma once

#include <optional>

#include "engine/core/Cancel.h"
#include "framework/time/TimeUtil.h"
#include "ui/kit/popup/BasePopupPanel.h"

class Text;

// The world boss: how the player has fared this week, and how long that lasts.
class UI_DungeonPanelWorldBoss : public BasePopupPanelDungeon {
 public:
  Ref<Text> remainTime;
  // His best damage.
  Ref<Text> ranking;
  // His place and what it earns, once he has one.
  Ref<Text> standing;
  Ref<SceneObject> newIcon;
  FIELDS(remainTime, ranking, standing, newIcon)
  METHODS(OnClickRanking, OnClickEnter, OnClickHelp)

  UI_DungeonPanelWorldBoss& _Set() override;
  UI_DungeonPanelWorldBoss& _Refresh() override;
  UI_DungeonPanelWorldBoss& _SetEvent(PopupCallback value) override;
  void SetNew(bool isActive) { newIcon->SetActive(isActive); }

 protected:
  void OnDisable() override { token.Cancel(); }

 private:
  void SetTime();
  void ShowStanding();
  void OnClickRanking() { onEvent(nullptr, PopupEventType::WorldBossRanking); }
  void OnClickEnter() { onEvent(nullptr, PopupEventType::WorldBossEnter); }
  void OnClickHelp() { onEvent(nullptr, PopupEventType::Help); }

  CancelSource token;
  std::optional<Tandrel::TimeUtil> timeUtil;
  PopupCallback onEvent;
};
