#include "ui/kit/currency/PriceText.h"

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(PriceText)

namespace {

constexpr const char* lacking = "#ff8a8e";

}  // namespace

void PriceText::SetPrice(CurrencyType value, const BigInteger& howMuch) {
  OnDisable();
  type = value;
  amount = howMuch;
  Show();
  if (IsActive()) OnEnable();
}

void PriceText::SetWords(const std::string& words) {
  OnDisable();
  type = CurrencyType::NONE;
  SetText(words);
}

bool PriceText::CanPay() const { return CurrencyModel::IsPurchasable(type, amount); }

void PriceText::OnEnable() {
  ButtonText::OnEnable();
  if (type != CurrencyType::NONE) CurrencyModel::Subscribe(type, {this, &PriceText::Show});
}

void PriceText::OnDisable() {
  if (type != CurrencyType::NONE) CurrencyModel::UnSubscribe(type, {this, &PriceText::Show});
}

void PriceText::Show() {
  const SpritePtr icon = SpriteResourceModel::GetSprite(InventoryModel::GetIcon(EnumName(type)));
  const std::string price = Tandrel::NumberDisplay::Divided(amount);
  SetText(Format("<sprite name=\"{0}\"> {1}", icon ? icon->Name() : "",
                 CanPay() ? price : Format("<color={0}>{1}</color>", lacking, price)));
}
