#pragma once

#include "engine/core/Maybe.h"
#include "ui/kit/panels/PanelOf.h"

class Animator;
class Image;
class Text;

// The line of the main quest: what to do next, how far the player is, and what it brings. A tap
// claims a quest that is done, or leads to where it is done. QuestPanelConnector is how others
// reach it.
class QuestPanel : public PanelOf<QuestPanel> {
 public:
  // In battles the reward's picture stands within the text.
  bool isBattlePanel = false;
  // What shows when the quest is done.
  Ref<SceneObject> Alarm;
  Maybe<Animator> baseAni;
  Ref<Text> title;
  Maybe<Image> imgIcon;
  Ref<Text> rewardAmount;
  FIELDS(isBattlePanel, Alarm, baseAni, title, imgIcon, rewardAmount)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  BaseNavigationPanel& _Hide() override;

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  void ShowReward();
  // There is no quest any more: at home it leads to what else there is to do.
  void ShowLaterGoals();
  void OnClick();
  void OnQuestChanged() { _Refresh(); }

  // Another one slides in; 0 before the first.
  int shownOrder = 0;
};
