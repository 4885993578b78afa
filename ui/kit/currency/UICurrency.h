#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "engine/motion/Tween.h"
#include "engine/system/BigInteger.h"
#include "game/fronts/DropGoal.h"
#include "tables/items/CurrencyType.h"

class Animator;
class Image;
class Text;

namespace Tandrel {

// How much the player has of one currency, kept up to date while it can be seen: what he gets is
// counted up. What he collects flies to its icon.
class UICurrency : public DropGoal {
 public:
  Ref<Text> text;
  Ref<Image> imgCurrency;
  CurrencyType type = CurrencyType::NONE;
  // Pulses when something arrives; the first below it when not set.
  Maybe<Animator> ani;
  FIELDS(text, imgCurrency, type, ani)
  METHODS(OnClick)

  void Show();
  void SetCurrency(CurrencyType value);
  void SetUI();
  void Refresh() { SetUI(); }
  UICurrency& SetEvent(Callback<void()> value);
  // Tells of the currency where nobody has set an event.
  void OnClick();

  bool Counts(std::string_view item) const override { return EnumName(type) == item; }
  Ref<Box> rtIcon() const override;
  void DropGet() override;

  // Adds up to 99 to what it shows.
  void RandomPlusText();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowIcon();
  void Subscribe();
  void UnSubscribe();
  void OnChangeGold(const BigInteger& amount, const BigInteger& added, std::string_view eventName);
  void OnChange(int64_t amount, int64_t added, std::string_view eventName);
  void CountTo(const BigInteger& amount, bool isGain);
  void Write(const BigInteger& amount);

  bool isShown = false;
  // What the label says, between the last amount and the new one.
  BigInteger counted;
  Tween counting;
  Callback<void()> onClick;
};

}  // namespace Tandrel
