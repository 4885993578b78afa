#pragma once

#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "engine/input/PointerListener.h"
#include "ui/kit/lists/ScrollData.h"

// How a held button goes on: after each wait, in milliseconds, so many at a time. The last row
// repeats.
class LongPressButtonSo : public DataAsset {
 public:
  struct pair {
    int wait = 0;
    int count = 1;
    FIELDS(wait, count)
  };
  std::vector<pair> values;
  FIELDS(values)
};

// What such a button in a row hands upwards: through its list, and on in a popup's event. Whoever
// cannot go on stops it.
struct LongPressScrollData : ScrollData {
  int count = 0;
  Callback<void()> onStop;
  Callback<void()> onSelect;
};
struct LongPressPopupEventData : PopupEventData {
  Callback<void()> onSelect;
  Callback<void()> onStop;
};

namespace Tandrel {

// Makes the button beside it one to hold: it selects at once, and again, faster and faster, until
// the finger lifts, wherever it has drifted by then. The list that it stands in keeps still
// meanwhile. In real time.
//
//   <ButtonSet type="Green" key="property_btn_levelup">
//     <add><LongPressButton id="levelUp" onSelect="OnSelect"/></add>
//   </ButtonSet>
class LongPressButton : public Component, public PointerListener {
 public:
  // The usual one when not set.
  Maybe<LongPressButtonSo> model;
  // Gets the count of the row.
  Event<int> onSelect;
  FIELDS(model, onSelect)

  LongPressButton& Set();
  LongPressButton& SetSelect(const Callback<void(int)>& listener);
  void OnPointerDown();
  void OnPointerUp() { Stop(); }
  void Stop();

  void OnPress(const PointerEvent&) override { OnPointerDown(); }
  void OnRelease(const PointerEvent&) override { OnPointerUp(); }
  bool TakesManyTaps() const override { return true; }
  bool TakesDrag(Vec2) override { return isPress; }
  bool OnWheel(const PointerEvent&) override { return isPress; }

 protected:
  void OnCreate() override;
  void OnDisable() override { Stop(); }

 private:
  Task<> Repeat(CancelSource press);
  void OnSelect() { onSelect(model->values.at(pos).count); }

  int pos = 0;
  bool isPress = false;
  // Of this press alone.
  CancelSource disableCancellation;
};

}  // namespace Tandrel
