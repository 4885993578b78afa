/*
 * Turns a catalogue row into a working stat, holds its value under a cap and words it for the
 * screens. Set copies what the row says; after that each calculation ends in Cap, which stores the
 * value and passes an excess on to exchangeStatus. The texts are made from the value and
 * exchangeValue that the last calculation left.
 */
#include "game/stats/StatusInfo.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/common/DB_DataStatus.h"

DATA_ASSET(Tandrel::StatusInfo)

namespace Tandrel {

void StatusInfo::Set(RowPtr<DB_DataStatus> row) {
  data = row;
  maxValue = row->maxValue();
  statusFinal = DB_DataStatusFinal::GetEntity(row->statusFinal());
  calculationType = row->calculationType();
  calculationPriority = row->calculationPriority();
  defaultValue = row->defaultValue();
  RemoveAll();
  if (calculationType != Orvik::StatusCalculationType::multiplier) {
    value = defaultValue;
  } else if (defaultValue == 0) {
    // A product that starts at 0 stays 0 whatever multiplies it, so 1 takes its place.
    Log::Error(row->name() + " multiplies by 0 from the start");
    defaultValue = 1;
  }
  // Without a cap there is no excess, and Cap has no use for the ratio.
  if (maxValue > 0) exchangeRatio = row->maxValueExchangeRatio();
}

// A value equal to the cap is not over it. Cap has to ask before it cuts the value: asked again
// afterwards, this would set the flag back to false.
bool StatusInfo::IsOverMaxValue() { return isOverMaxValue = maxValue > 0 && value > maxValue; }

// With a cap of 100, a ratio of 0.5 and 130 calculated, value becomes 100 and exchangeStatus gets
// 15 under this stat's name. A cheat value is capped in the same way.
void StatusInfo::Cap(double calculated) {
  const double previous = value;
  value = isCheat ? cheatValue : calculated;
  exchangeValue = 0;
  if (IsOverMaxValue()) {
    const double excess = value - maxValue;
    // Stored first: the stat that gets the excess may lead back to this one.
    value = maxValue;
    if (exchangeStatus) {
      exchangeValue = excess * exchangeRatio;
      exchangeStatus->SetStatusItem(Name(), exchangeValue);
    }
  }
  // Compares what is left after the cap: when the calculated value goes from 130 to 150 over a cap
  // of 100, no change is reported.
  if (value != previous) OnValueChanged();
}

std::string StatusInfo::GetTitleString() const {
  return StringUtil::GetString(statusFinal->titleLocalizationKey());
}

std::string StatusInfo::GetValueString() const {
  const std::string& shown = statusFinal->name();
  double sum = value + statusFinal->displayInterpolation();
  // FireElementAttackDamage splits into Fire and ElementAttackDamage, so the gain of all elements
  // is added. FireElementAttackDamageMultiplier leaves a longer rest that matches neither case.
  for (const std::string_view element : {"Fire", "Water", "Wind", "Electric"}) {
    if (!shown.starts_with(element)) continue;
    const std::string_view rest = std::string_view(shown).substr(element.size());
    if (rest == "ElementAttackDamage")
      sum += StatusConnector::GetValue(FinalStatusType::AllElementAttackDamage);
    if (rest == "ElementResistance")
      sum += StatusConnector::GetValue(FinalStatusType::AllElementResistance);
  }
  return NumberDisplay::GetStatusValueString(sum, statusFinal->displayType(),
                                             statusFinal->displayPrefixSymbol());
}

// Needs an exchangeStatus; both callers test for it. The amount is written in the format of the
// stat that receives it.
std::string StatusInfo::ExchangeText() const {
  const auto& shown = exchangeStatus->statusFinal;
  return "<color=#50f767>" +
         NumberDisplay::GetStatusValueString(exchangeValue, shown->displayType(),
                                             shown->displayPrefixSymbol()) +
         "</color>";
}

std::string StatusInfo::GetOverValueString() const {
  if (!exchangeStatus) return StringUtil::GetString("status_at_most");
  return exchangeStatus->GetTitleString() + " " + ExchangeText();
}

std::string StatusInfo::GetOverValueStringLine() const {
  return exchangeStatus ? ExchangeText() : "";
}

}  // namespace Tandrel
