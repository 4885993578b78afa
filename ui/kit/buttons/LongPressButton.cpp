#include "ui/kit/buttons/LongPressButton.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"

DATA_ASSET(LongPressButtonSo)

namespace Tandrel {

COMPONENT(LongPressButton)

void LongPressButton::OnCreate() {
  if (!model) model = DataAsset::Load<LongPressButtonSo>("LongPressButton");
}

LongPressButton& LongPressButton::Set() {
  Stop();
  return *this;
}

LongPressButton& LongPressButton::SetSelect(const Callback<void(int)>& listener) {
  onSelect.Rebind(listener);
  return *this;
}

void LongPressButton::OnPointerDown() {
  if (isPress) return;
  isPress = true;
  pos = 0;
  Repeat(disableCancellation.Renew()).Forget();
}

void LongPressButton::Stop() {
  isPress = false;
  disableCancellation.Cancel();
}

Task<> LongPressButton::Repeat(CancelSource press) {
  for (;;) {
    OnSelect();
    // Whoever heard of it may have stopped it, or be pressed anew.
    if (press.IsCancelled()) co_return;
    co_await DelayReal(model->values.at(pos).wait / 1000.0, press);
    pos = std::min(pos + 1, static_cast<int>(model->values.size()) - 1);
  }
}

}  // namespace Tandrel
