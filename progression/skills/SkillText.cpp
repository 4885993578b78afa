/*
 * Fills the numbered places of a localized skill text with formatted numbers. The constructor
 * loads the text, PutHits offers a value for each place that a skill can have, and Put does the
 * replacing. Values come as functions that run only when their place occurs, so a text without a
 * place needs no data for it.
 */
#include "progression/skills/SkillText.h"

#include <numeric>

#include "engine/core/TextValue.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/skills/DB_SkillModeChange.h"

using Tandrel::NumberDisplay;

SkillText::SkillText(std::string_view localizationKey)
    : text(Tandrel::StringUtil::GetString(localizationKey)) {}

SkillText& SkillText::PutHits(std::string_view skill, double coefficient,
                              const std::vector<float>& damageDelay,
                              const std::vector<float>& damageRatio) {
  // Place 11 belongs to ratio 0 and place 20 to ratio 9.
  constexpr int firstHit = 11, lastHit = 20;
  const auto damage = [=](double share) {
    return NumberDisplay::GetString(share * coefficient, E_DisplayType::SecondPercentage);
  };
  Put(0, [&] {
    // Without ratios, or with ratios that add up to zero, the whole coefficient is shown. With
    // coefficient 2 and ratios 0.5 and 0.25, {0} shows 1.5 as a percentage, {11} shows 1 and {12}
    // shows 0.5.
    const double sum = std::accumulate(damageRatio.begin(), damageRatio.end(), 0.0);
    return damage(sum == 0 ? 1 : sum);
  });
  Put(1, [&] { return std::to_string(damageRatio.size()); });
  // The row is looked up and dereferenced only for a text with {3}, so such a skill must have one.
  Put(3, [&] { return ToText(DB_SkillModeChange::GetEntity(skill)->duration()); });
  // A text with {21} needs at least two delays, else at() throws.
  Put(21, [&] {
    return NumberDisplay::GetString(damageDelay.at(1) - damageDelay.at(0),
                                    E_DisplayType::SecondFloat);
  });
  // A text may name only hits that have a ratio. A place beyond them makes at() throw.
  for (int place = firstHit; place <= lastHit; ++place)
    Put(place, [&] { return damage(damageRatio.at(place - firstHit)); });
  return *this;
}

SkillText& SkillText::Put(int place, const std::function<std::string()>& value) {
  const std::string mark = "{" + std::to_string(place) + "}";
  // The search goes on from where the value was put in, so a value must not contain its own mark
  // or the loop would not end.
  for (size_t at = text.find(mark); at != std::string::npos; at = text.find(mark, at))
    text.replace(at, mark.size(), value());
  return *this;
}
