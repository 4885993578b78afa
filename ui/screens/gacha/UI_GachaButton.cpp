#include "ui/screens/gacha/UI_GachaButton.h"

#include "engine/content/ContentType.h"
#include "game/text/StringUtil.h"
#include "progression/gacha/GachaModel.h"
#include "tables/items/CurrencyType.h"
#include "ui/kit/currency/PriceText.h"

COMPONENT(UI_GachaButton)

void UI_GachaButton::Set(GachaType type) {
  auto payment = GachaModel::GetPayment(type, count);
  if (payment.currency == CurrencyType::NONE)
    payment = {CurrencyType::Ruby, GachaModel::GetGachaPrice(type, count), count};
  label->SetText(Tandrel::StringUtil::GetString("store_gacha_btn_count", payment.draws));
  price->SetPrice(payment.currency, payment.price);
}
