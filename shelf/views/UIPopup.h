#pragma once

#include "engine/core/Component.h"
#include "shelf/views/IUIBaseView.h"

namespace Orvik {

class UIPopup : public Component, public IUIBaseView {
 public:
  // Lets the back key close it.
  virtual void AddEsc() = 0;
  virtual void Init() = 0;
};

}  // namespace Orvik
