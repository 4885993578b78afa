#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Image;
class ScrollList;
class Text;
namespace Tandrel {
class ItemBox;
}

// Behind the gate: the stage that comes next, large, with the button that leads there, and the
// others of its chapter with what they bring.
class Popup_Stage : public PopupOf<Popup_Stage> {
 public:
  Ref<Text> chapter;
  Ref<Text> stage;
  Ref<Image> background;
  // The chapter's pass has something to claim.
  Ref<SceneObject> alarm;
  // To go on from stage to stage by himself, with its tick.
  Ref<SceneObject> checkBox;
  Ref<SceneObject> check;
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, chapter, stage, background, alarm, checkBox, check, scroll)
  METHODS_OF(BasePopup, OnClickGo, OnClickPass, OnClickRanking, OnClickAuto)

  // The next one. Who has won them all fights the last once more.
  static int64_t StageToFight();

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 private:
  void SetUI();
  void OnClickGo() { Raise(PopupEventType::GoStage, std::make_shared<PopupEventData>()); }
  void OnClickPass() { Raise(PopupEventType::ChapterPass); }
  void OnClickRanking() { Raise(PopupEventType::StageRanking); }
  void OnClickAuto();
};

// One stage of the list: won, the next, or still to come.
class UI_StageItem : public RowOf<ScrollData> {
 public:
  Ref<Text> title;
  std::vector<Ref<Tandrel::ItemBox>> boxes;
  Ref<SceneObject> bossIcon;
  Ref<Image> attributeIcon;
  Ref<SceneObject> nowPanel;
  Ref<SceneObject> offPanel;
  Ref<SceneObject> clear;
  FIELDS(title, boxes, bossIcon, attributeIcon, nowPanel, offPanel, clear)

 private:
  void Show() override;
};
