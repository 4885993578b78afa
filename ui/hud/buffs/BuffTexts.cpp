#include "ui/hud/buffs/BuffTexts.h"

#include "engine/text/Text.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "tables/stages/DB_StageCombatEffect.h"

using Tandrel::NumberDisplay;

namespace {

constexpr double longShare = 10;

}  // namespace

std::string BuffTexts::ValueOf(const DB_StageCombatEffect& row) {
  if (row.type() == CombatEffectType::Currency) return NumberDisplay::Divided(row.value());
  const std::string text = NumberDisplay::GetString(
      row.value(), StatusConnector::GetStatusDisplayType(row.effectTarget()));
  // "38.1K%"
  const bool isLong = text.ends_with('%') && row.value() >= longShare;
  return isLong ? NumberDisplay::Divided(row.value() * 100) + '%' : text;
}

void BuffTexts::SetAll(const std::vector<Ref<Text>>& labels, const std::string& text) {
  for (const auto& label : labels) label->SetText(text);
}
