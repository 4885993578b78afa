#pragma once

#include <optional>

#include "engine/core/Cancel.h"
#include "framework/time/TimeUtil.h"
#include "ui/kit/lists/ScrollData.h"

class ButtonSet;
class ChangeText;
class Image;
class PriceText;
class Text;
namespace Tandrel {
class IndicatorNew;
}

// A research: what its next level gives, costs and takes.
class UI_ResearchItem : public RowOf<ScrollData> {
 public:
  Ref<Image> icon;
  Ref<Text> level;
  Ref<Text> title;
  Ref<ChangeText> value;
  Ref<ButtonSet> button;
  Ref<PriceText> price;
  // How long the level takes, or how long it still does.
  Ref<Text> time;
  // In place of both, once it is at its last level or under way.
  Ref<Text> state;
  Ref<Tandrel::IndicatorNew> marker;
  FIELDS(icon, level, title, value, button, price, time, state, marker)
  METHODS(OnClick)

 protected:
  void OnDisable() override { token.Cancel(); }

 private:
  void Show() override;
  void ShowButton();
  void ShowTime();
  void OnClick() { Select(record); }

  CancelSource token;
  std::optional<Tandrel::TimeUtil> timer;
};
