#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "shelf/views/IUIBaseView.h"
#include "shelf/views/UIBasePresenter.h"

namespace Orvik {

// A piece of a screen. What happens when it is made ready, shown and hidden is content.
class UIBaseView : public Component, public IUIBaseView {
 public:
  bool isInited = false;
  Event<> OnUIInit;
  Event<> OnUIShow;
  Event<> OnUIHide;
  FIELDS(OnUIInit, OnUIShow, OnUIHide)

  void Show() override { OnUIShow(); }
  // For views that can show one of several things.
  virtual void Show(int) { OnUIShow(); }
  void Hide() override { OnUIHide(); }
  virtual void Init() {
    OnUIInit();
    isInited = true;
  }

  void SetPresenter(UIBasePresenter& presenter) { presenter.SetView(this); }
};

}  // namespace Orvik
