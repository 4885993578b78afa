#pragma once

#include <string>

#include "ui/kit/popup/BasePopup.h"

class Animator;
class ButtonSet;
class ChangeText;
class Image;
class PriceText;
class Text;
namespace Tandrel {
class IndicatorNew;
class LongPressButton;
}  // namespace Tandrel

// A building of the town: what its next level gives and costs, on a button to hold. The arrows go
// on to other farms.
class Popup_FacilityUpgrade : public PopupOf<Popup_FacilityUpgrade> {
 public:
  Ref<Text> title;
  Ref<Image> icon;
  Ref<Text> label;
  Ref<SceneObject> prevButton;
  Ref<SceneObject> nextButton;
  Ref<ChangeText> level;
  Ref<Image> valueIcon;
  Ref<ChangeText> value;
  // Why it can go no further.
  Ref<Text> maxPanel;
  Ref<ButtonSet> levelUp;
  Ref<PriceText> cost;
  // What he has of them, where they are part of the price.
  Ref<SceneObject> seeds;
  Ref<Tandrel::LongPressButton> longPressButton;
  Ref<Tandrel::IndicatorNew> btnIndicator;
  FIELDS_OF(BasePopup, title, icon, label, prevButton, nextButton, level, valueIcon, value,
            maxPanel, levelUp, cost, seeds, longPressButton, btnIndicator)
  METHODS_OF(BasePopup, OnClickPrev, OnClickNext, OnClickLevelUp)

  Popup_FacilityUpgrade& Set(const std::string& building);
  BasePopup& _Set(const std::string& building) override { return Set(building); }
  BasePopup& _Refresh() override;
  void Play();
  // The held button lets go.
  void Stop();

 private:
  std::string ValueAt(int atLevel) const;
  void OnClickPrev();
  void OnClickNext();
  void OnClickLevelUp();

  std::string identifier;
};
