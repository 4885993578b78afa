#pragma once

#include "progression/gacha/ConsumableModel.h"
#include "ui/kit/popup/BasePopup.h"

class TileReveal;

// What was in the boxes that the player opened. It stays until all of it has been seen. Its opener
// hears Close or Confirm, whichever button the player leaves it by.
class Popup_ConsumableResult : public PopupOf<Popup_ConsumableResult> {
 public:
  Ref<TileReveal> reveal;
  Ref<SceneObject> close;
  FIELDS_OF(BasePopup, reveal, close)
  METHODS_OF(BasePopup, OnClickConfirm)

  Popup_ConsumableResult& SetGacha(const ConsumableModel::Result& result);
  BasePopup& _Hide() override;
  void OnClickClose() override { Leave(PopupEventType::Close); }

 private:
  void OnClickConfirm() { Leave(PopupEventType::Confirm); }
  void Leave(PopupEventType by);

  bool isPlay = false;
};
