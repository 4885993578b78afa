#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class AnimPlayer;
class Text;

// What the gauge of battle buffs gains or pays, in a word that rises from it and is gone:
//
//   cost->SetText("+12").SetEvent({this, &Gauge::OnTold});
class UI_BattleBuffCostItem : public Component {
 public:
  Ref<Text> label01;
  Ref<Text> label02;
  // Has the state "CostTextShow", which it begins with.
  Ref<AnimPlayer> animPlayer;
  FIELDS(label01, label02, animPlayer)

  // Anew, with nobody listening, also while it still shows another.
  UI_BattleBuffCostItem& SetText(const std::string& text);
  // Called when it is gone.
  UI_BattleBuffCostItem& SetEvent(Callback<void()> value);
  // Gone at once; nobody hears of it.
  void Stop();

 private:
  void Complete();

  Callback<void()> onEvent;
};
