#pragma once

#include "progression/gacha/GachaModel.h"
#include "ui/kit/popup/BasePopup.h"

// Reveals what a draw gave, and offers the next ones.
class Popup_GachaResult : public PopupOf<Popup_GachaResult> {
 public:
  Popup_GachaResult& SetType(GachaType type);
  // Draws on by itself until it cannot, or the player stops it.
  Popup_GachaResult& SetAuto(bool isAuto);
  Popup_GachaResult& SetSkip(bool isSkip);
  // What has paid for the draw.
  Popup_GachaResult& SetCurrency(CurrencyType currencyType);
  Popup_GachaResult& SetGacha(const std::vector<GachaModel::Drawn>& results);
  // No more draws by itself.
  void SetEnd();
  bool isTicket() const;
};
