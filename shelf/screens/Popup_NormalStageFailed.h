#pragma once

#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "ui/kit/popup/BasePopup.h"

class Text;

// A lost battle, for whoever wants no more than another try: left alone, the hero soon goes home.
// Only its own buttons close it. It acts on the battle itself.
class Popup_NormalStageFailed : public BasePopup {
 public:
  // How long he still waits.
  Ref<Text> textReturn;
  FIELDS_OF(BasePopup, textReturn)
  METHODS_OF(BasePopup, OnClickRetry)

  BasePopup& _Show() override;
  BasePopup& _Hide() override { return *this; }
  // Home.
  void OnClickClose() override;

 protected:
  void OnDisable() override { cts.Cancel(); }

 private:
  Task<> Return(CancelSource cancel);
  void OnClickRetry();

  CancelSource cts;
};
