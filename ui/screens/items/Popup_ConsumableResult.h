#pragma once

#include "progression/gacha/ConsumableModel.h"
#include "ui/kit/popup/BasePopup.h"

class TileReveal;

// What was in the boxes that the player opened. It stays until all of it has been seen.
class Popup_ConsumableResult : public PopupOf<Popup_ConsumableResult> {
 public:
  Ref<TileReveal> reveal;
  Ref<SceneObject> close;
  FIELDS_OF(BasePopup, reveal, close)

  Popup_ConsumableResult& SetGacha(const ConsumableModel::Result& result);
  BasePopup& _Hide() override;

 private:
  bool isPlay = false;
};
