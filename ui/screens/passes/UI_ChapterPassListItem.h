#pragma once

#include <vector>

#include "ui/kit/lists/ScrollData.h"

class Image;
class SceneObject;
class Text;
enum class PassReward;
namespace Tandrel {
class ItemBox;
}

// A step of a chapter's pass, and the part of the road that leads to it.
struct PassStepData : ScrollData {
  // The stage where this part of the road begins.
  int from = 0;
};

class UI_ChapterPassListItem : public RowOf<PassStepData> {
 public:
  Ref<Text> title;
  std::vector<Ref<Tandrel::ItemBox>> boxes;
  // For whoever has bought the pass.
  std::vector<Ref<Tandrel::ItemBox>> premiumBox;
  Ref<SceneObject> check;
  // Over what he would have to buy.
  Ref<SceneObject> off;
  // As far as he has come.
  Ref<Image> road;
  // Around the step that comes next.
  Ref<SceneObject> next;
  FIELDS(title, boxes, premiumBox, check, off, road, next)

 private:
  void Show() override;
  void Mark(const std::vector<Ref<Tandrel::ItemBox>>& tiles, PassReward state,
            void (UI_ChapterPassListItem::*onTap)());
  void Raise(PopupEventType type);
  void OnEventFree() { Raise(PopupEventType::ChapterPassFreeRewardGet); }
  void OnEventPremium() { Raise(PopupEventType::ChapterPassPremiumRewardGet); }
};
