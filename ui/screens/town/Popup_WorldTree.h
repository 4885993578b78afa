#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Image;
class PriceText;
class Text;
namespace Tandrel {
class ItemBox;
}

// The world tree, and what each of its levels brings. It opens at the next one.
class Popup_WorldTree : public PopupOf<Popup_WorldTree> {
 public:
  Ref<Text> title;
  Ref<Image> icon;
  // By the looks that it takes on.
  std::vector<SpritePtr> icons;
  Ref<Text> worldTreeLevel;
  Ref<Text> levelUpInfo;
  Ref<SceneObject> beforeArrow;
  Ref<SceneObject> afterArrow;
  std::vector<Ref<Tandrel::ItemBox>> rewardItems;
  Ref<ButtonSet> button;
  Ref<PriceText> cost;
  Ref<Text> maxLevelInfo;
  // While a level takes its time.
  Ref<SceneObject> playing;
  Ref<Text> remainTime;
  Ref<PriceText> finishCost;
  Ref<ButtonSet> adButton;
  FIELDS_OF(BasePopup, title, icon, icons, worldTreeLevel, levelUpInfo, beforeArrow, afterArrow,
            rewardItems, button, cost, maxLevelInfo, playing, remainTime, finishCost, adButton)
  METHODS_OF(BasePopup, OnClickNextLevel, OnClickBeforeLevel, OnClickLevelUp,
             OnClickImmediatelyComplete, OnClickAd, OnClickToolTip)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  // Also a level that has come by itself.
  void OnLevelUp(const std::string& building);
  void Turn(int page);
  std::string WhatOpens() const;
  void OnClickNextLevel() { Turn(nowPageLevel + 1); }
  void OnClickBeforeLevel() { Turn(nowPageLevel - 1); }
  void OnClickLevelUp() { Raise(PopupEventType::WorldTreeLevelUp); }

  void OnClickImmediatelyComplete() { Raise(PopupEventType::ImmediatelyComplete); }
  void OnClickToolTip();
  void OnClickAd() { Raise(PopupEventType::AdView); }

  int nowPageLevel = 1;
};
