#pragma once

#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/motion/Tween.h"
#include "ui/kit/popup/BasePopup.h"

class TileReveal;

// Reveals what a draw of treasures gave. It stays until all have been seen.
class Popup_TreasureGacha : public PopupOf<Popup_TreasureGacha> {
 public:
  Ref<TileReveal> reveal;
  Ref<SceneObject> button;
  FIELDS_OF(BasePopup, reveal, button)

  // Copies by treasure; those in the list are new to the player.
  Popup_TreasureGacha& StartGacha(const OrderedMap<int64_t>& results,
                                  const std::vector<std::string>& newList);
  BasePopup& _Hide() override;

 private:
  void OnRevealed();

  bool isPlay = false;
  Tween hold;
};
