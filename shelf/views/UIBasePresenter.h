#pragma once

#include "engine/core/Component.h"
#include "shelf/views/IUIBaseView.h"

namespace Orvik {

// Decides what a view shows.
class UIBasePresenter : public Component {
 public:
  Ref<IUIBaseView> view;

  void SetView(Ref<IUIBaseView> value) { view = std::move(value); }
};

class UIBasePresenterA : public UIBasePresenter {};

}  // namespace Orvik
