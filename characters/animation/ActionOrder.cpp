/*
 * Works out from an action's name what kind of action it is, whether it attacks, and its place in
 * the combo.
 */
#include "characters/animation/ActionOrder.h"

#include <algorithm>
#include <cctype>
#include <string_view>
#include <vector>

using enum CharacterStateType;

void ActionOrder::CheckData() {
  struct Kind {
    std::vector<std::string_view> words;
    CharacterStateType type;
    bool hasAttack;
  };
  // The first row that matches wins, so "MoveAttack" is found as an attack before "move" is tried.
  // The empty word in the last row is part of every name, so the search below always finds a row.
  static const std::vector<Kind> kinds{
      {{"attack"}, Attack, true},
      {{"enter"}, Enter, false},
      {{"exit", "victory"}, Exit, false},
      {{"skill", "summon", "transform", "transition"}, Skill, true},
      {{"idle"}, Idle, false},
      {{"move", "run"}, Move, false},
      {{"dead", "die"}, Dead, false},
      {{""}, Skill, true}};
  std::string lower = name;
  std::ranges::transform(lower, lower.begin(), [](unsigned char c) { return std::tolower(c); });
  const auto has = [&](std::string_view word) { return lower.find(word) != std::string::npos; };

  const auto kind = std::ranges::find_if(
      kinds, [&](const Kind& one) { return std::ranges::any_of(one.words, has); });
  characterStateType = kind->type == Attack && has("move") ? MoveAttack : kind->type;
  hasAttack = hasAttack || kind->hasAttack;
  // Duration() and HitTime() divide by it.
  if (defaultTimeScale == 0) defaultTimeScale = 1;
  if (!hasAttack) return;
  criticalType = name.find("Critical") != std::string::npos ? DamegeEffectType::Critical
                                                            : DamegeEffectType::Normal;
  const char last = name.empty() ? 0 : name.back();
  // "Attack3" gives 2; "Attack" has no digit at its end and gives 0.
  attackOrderNum = last >= '0' && last <= '9' ? last - '1' : 0;
}
