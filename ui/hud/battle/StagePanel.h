#pragma once

#include <string>

#include "ui/kit/panels/BaseNavigationPanel.h"

class Animator;
class Image;
class StageBaseInfo;
class Text;
namespace Tandrel {
class IndicatorNew;
}

// The bar that names the stage and shows how the battle stands: the time left, the foes beaten. It
// has the buttons for the pause menu and for the elements. The battles drive it through the
// StagePanelConnector.
class StagePanel : public BaseNavigationPanel {
 public:
  enum class eState { None = -1, Mob = 0, GaugeFull = 1, Boss = 2, End = 3 };

  Ref<Text> stage;
  Ref<Text> killCount;
  Ref<Image> imgKillIcon;
  // The time left.
  Ref<Image> gaugeBoss;
  // Shakes while little is left.
  Ref<Animator> clock;
  // Can point at the pause menu.
  Ref<Tandrel::IndicatorNew> quitIndicator;
  // Asks the player to look at the elements.
  Ref<SceneObject> attributeIndi;
  FIELDS(stage, killCount, imgKillIcon, gaugeBoss, clock, quitIndicator, attributeIndi)
  METHODS(OnClickMenu, OnClickAttribute)

  StagePanel& Set();
  // The bar of that battle, with all the time ahead.
  StagePanel& Set(StageBaseInfo& stageInfo);
  // Also empties the gauge.
  StagePanel& SetState(int value);
  StagePanel& SetTitle(const std::string& text);
  StagePanel& SetKillText(const std::string& text);
  // From 0 to 1.
  StagePanel& SetGauge(float gauge);
  StagePanel& SetIndicator(bool isOn);
  // Points at the elements, unless the player has been there.
  StagePanel& Select();
  StagePanel& SetEvent(NavigationCallback value);

  StagePanel& _Set() override { return Set(); }
  StagePanel& _Select() override { return Select(); }
  StagePanel& _SetEvent(NavigationCallback value) override { return SetEvent(std::move(value)); }

 protected:
  void OnCreate() override;

 private:
  void OnClickMenu();
  void OnClickAttribute();

  eState state = eState::None;
  NavigationCallback onEvent;
};
