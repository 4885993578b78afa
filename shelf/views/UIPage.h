#pragma once

#include "engine/core/Component.h"
#include "shelf/views/IUIBaseView.h"

namespace Orvik {

// A page shows itself whenever it is switched on, and makes itself ready the first time.
class UIPage : public Component, public IUIBaseView {
 public:
  bool isInited = false;

  virtual void Init() = 0;

 protected:
  void OnEnable() override {
    if (!isInited) Init();
    isInited = true;
    Show();
  }
};

}  // namespace Orvik
