#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Cancel.h"
#include "framework/time/TimeUtil.h"
#include "ui/kit/lists/ScrollData.h"

class Animator;
class ButtonSet;
class ChangeText;
class Image;
class PriceText;
class Text;
namespace Tandrel {
class IndicatorNew;
}

// A research: what its next level gives, costs and takes. Its board refreshes it when a level is
// done.
class UI_ResearchItem : public RowOf<ScrollData> {
 public:
  // Has the trigger "show", for a level gained before the player's eyes.
  Ref<Animator> anim;
  Ref<Image> icon;
  Ref<Text> level;
  Ref<Text> title;
  Ref<ChangeText> value;
  Ref<ButtonSet> button;
  // Before it begins, and then.
  Ref<PriceText> price;
  // It could begin now.
  Ref<SceneObject> alarm;
  Ref<SceneObject> running;
  // How long the level takes, or how long it still does.
  Ref<Text> time;
  // There is no next level.
  Ref<SceneObject> max;
  Ref<Tandrel::IndicatorNew> marker;
  FIELDS(anim, icon, level, title, value, button, price, alarm, running, time, max, marker)
  METHODS(OnClick)

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Show() override;
  void ShowButton();
  void ShowAlarm();
  void ShowTime();
  void OnClick() { Select(record); }

  std::string shown;
  int64_t shownLevel = 0;
  CancelSource token;
  std::optional<Tandrel::TimeUtil> timer;
};
