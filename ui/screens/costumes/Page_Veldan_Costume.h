#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/pages/PageOf.h"

class ButtonSet;
class Image;
class ScrollList;
class ScrollRecord;
class Skeleton;
class Text;

// All costumes, each on the hero.
class Page_Veldan_Costume : public PageOf<Page_Veldan_Costume, BaseMenuPageVeldan> {
 public:
  // What they give against the elements, for as long as any does.
  Ref<SceneObject> infoButton;
  Ref<SceneObject> tooltip;
  std::vector<Ref<Text>> infos;
  Ref<ScrollList> scroll;
  FIELDS(infoButton, tooltip, infos, scroll)
  METHODS(OnClickOwnStatus, OnClickInfo, OnClickInfoClose)

  BaseMenuPageVeldan& _Show() override;
  BaseMenuPageVeldan& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void ShowResistances();
  void OnClickOwnStatus() { Raise(BottomEventType::CostumeOwnStatus); }
  void OnClickInfo() { tooltip->SetActive(true); }
  void OnClickInfoClose() { tooltip->SetActive(false); }
};

class UI_CostumeItem : public RowOf<ScrollData> {
 public:
  Ref<Text> title;
  Ref<Skeleton> character;
  Ref<Image> attributeIcon;
  // Fire, water, wind, electric, neutral.
  std::vector<SpritePtr> attributes;
  // What owning and what wearing it gives.
  std::vector<Ref<SceneObject>> goStat;
  std::vector<Ref<Text>> statValues;
  // It is won by a promotion.
  Ref<SceneObject> tireUpReward;
  Ref<SceneObject> selectFrame;
  Ref<ButtonSet> onButton;
  Ref<SceneObject> alarm;
  FIELDS(title, character, attributeIcon, attributes, goStat, statValues, tireUpReward, selectFrame,
         onButton, alarm)
  METHODS(OnClick)

 private:
  void Show() override;
  void ShowButton(bool isOwn, bool isWorn);
  // Its trials are still closed.
  bool IsBeyondReach() const;
  void OnClick();
};
