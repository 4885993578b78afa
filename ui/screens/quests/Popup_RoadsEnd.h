#pragma once

#include "liveops/quests/LaterGoal.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class Image;
class ScrollList;
class Skeleton;
class Text;

// For who has done the last main quest: how far he has come, and what is left, each with the way
// there.
class Popup_RoadsEnd : public PopupOf<Popup_RoadsEnd> {
 public:
  // As he is dressed.
  Ref<Skeleton> character;
  Ref<Text> deeds;
  Ref<ScrollList> list;
  FIELDS_OF(BasePopup, character, deeds, list)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;
};

struct LaterGoalData : ScrollData {
  LaterGoal goal;
};

class UI_LaterGoalItem : public RowOf<LaterGoalData> {
 public:
  Ref<Image> icon;
  Ref<Text> title;
  // Of what has an end, and what is said of the others.
  Ref<SceneObject> progress;
  Ref<Image> gauge;
  Ref<Text> count;
  Ref<Text> endless;
  FIELDS(icon, title, progress, gauge, count, endless)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};
