#pragma once

#include "engine/core/Component.h"
#include "shelf/views/IUIBaseView.h"

namespace Orvik {

// Takes a view's place where none is written yet: every call fails.
class UISpriteImageSet : public Component, public IUIBaseView {
 public:
  void Show() override;
  void Hide() override;
  void Init();
};

}  // namespace Orvik
