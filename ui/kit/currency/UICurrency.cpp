#include "ui/kit/currency/UICurrency.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/motion/Animator.h"
#include "engine/system/Format.h"
#include "engine/system/Random.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/text/NumberDisplay.h"
#include "tables/common/SpriteResourceModel.h"
#include "ui/kit/events/NavigationEvent.h"

namespace Tandrel {

COMPONENT(UICurrency)

namespace {

constexpr double countingSeconds = 0.4;

std::string InGroups(int64_t amount) { return FormatNumber(amount, "#,##0"); }

}  // namespace

void UICurrency::OnCreate() {
  if (type != CurrencyType::NONE && imgCurrency && !imgCurrency->sprite) ShowIcon();
}

void UICurrency::ShowIcon() {
  imgCurrency->SetSprite(SpriteResourceModel::GetSprite(InventoryModel::GetIcon(EnumName(type))));
}

void UICurrency::OnEnable() {
  if (std::exchange(isShown, true)) return;
  Show();
}

void UICurrency::OnDisable() {
  if (Scenes::IsQuitting()) return;
  UnSubscribe();
  counting.Kill();
  isShown = false;
}

void UICurrency::Show() {
  if (type == CurrencyType::NONE || !GameManager::Exists()) return;
  Subscribe();
}

void UICurrency::SetCurrency(CurrencyType value) {
  UnSubscribe();
  type = value;
  ShowIcon();
  Show();
}

void UICurrency::SetUI() {
  if (type == CurrencyType::Gold)
    OnChangeGold(CurrencyModel::GetGold()->value, 0, "");
  else
    OnChange(CurrencyModel::GetCount(type), 0, "");
}

// Who listens is told at once how much there is.
void UICurrency::Subscribe() {
  UnSubscribe();
  if (type == CurrencyType::Gold)
    CurrencyModel::GetGold()->SubscribeChangeAction({this, &UICurrency::OnChangeGold});
  else
    CurrencyModel::Subscribe(type, {this, &UICurrency::OnChange});
}

void UICurrency::UnSubscribe() {
  if (type == CurrencyType::NONE || !GameManager::Exists()) return;
  if (type == CurrencyType::Gold)
    CurrencyModel::GetGold()->UnsubscribeChangeAction({this, &UICurrency::OnChangeGold});
  else
    CurrencyModel::UnSubscribe(type, {this, &UICurrency::OnChange});
}

void UICurrency::OnChangeGold(const BigInteger& amount, const BigInteger& added, std::string_view) {
  CountTo(amount, added > 0);
}

void UICurrency::OnChange(int64_t amount, int64_t added, std::string_view) {
  CountTo(amount, added > 0);
}

void UICurrency::CountTo(const BigInteger& amount, bool isGain) {
  counting.Kill();
  if (!isGain) return Write(amount);
  const auto show = [amount, gain = amount - counted](UICurrency& counter, double share) {
    counter.Write(amount - NumberDisplay::MultiplyWithDouble(gain, 1 - share));
  };
  counting = Tween::Value(0, 1, countingSeconds, {this, show}).RealTime();
}

void UICurrency::Write(const BigInteger& amount) {
  counted = amount;
  text->SetText(type == CurrencyType::Ruby ? NumberDisplay::Counted(amount)
                                           : NumberDisplay::Divided(amount));
}

UICurrency& UICurrency::SetEvent(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}

void UICurrency::OnClick() {
  if (onClick) return onClick();
  const auto data = std::make_shared<NavigationEventData>();
  data->value = EnumName(type);
  NavigationEvent(data, NavigationEventType::CurrencyInfoPopupOpen, {});
}

void UICurrency::DropGet() {
  if (!ani) ani = Owner().FindBelow<Animator>();
  if (ani) ani->SetTrigger("show");
}

Ref<Box> UICurrency::rtIcon() const {
  return imgCurrency ? Ref<Box>(&Box::Of(imgCurrency->Owner())) : nullptr;
}

void UICurrency::RandomPlusText() {
  std::string shown = text->GetText();
  std::erase(shown, ',');
  int64_t amount = 0;
  FromText(shown, amount);
  text->SetText(InGroups(amount + Random::Int(1, 100)));
}

}  // namespace Tandrel
