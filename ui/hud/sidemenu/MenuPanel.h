#pragma once

#include <vector>

#include "engine/core/Maybe.h"
#include "ui/kit/panels/PanelOf.h"

// The side menu of the hub: a button that unfolds a list of what is seldom needed.
class MenuPanel : public PanelOf<MenuPanel> {
 public:
  Ref<BaseNavigationPanelItemMenu> menuButton;
  std::vector<Ref<BaseNavigationPanelItemMenu>> Items;
  // What shows while it is unfolded: the list, with what the scene adds below it, and what closes
  // it.
  Ref<SceneObject> list;
  Maybe<SceneObject> below;
  Ref<SceneObject> beside;
  FIELDS(menuButton, Items, list, below, beside)
  METHODS(OnClickClose)

  BaseNavigationPanel& _Set() override;
  // The red dots.
  BaseNavigationPanel& _Refresh() override;
  BaseNavigationPanel& _Select() override;
  BaseNavigationPanel& _Hide() override;
  bool _IsOpen() override { return isOpen; }

 protected:
  void OnStart() override;

 private:
  void OnClickClose() { _Hide(); }
  void Toggle() { SetOpen(!isOpen); }
  void SetOpen(bool value);
  // To the quests of the day.
  void Listen();
  void OnQuestChanged() { _Refresh(); }

  bool isOpen = false;
};
