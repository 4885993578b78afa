#pragma once

// The lessons of the first battles: what is said there, by its row in QuestIndicator.csv, and what
// the player does himself.
struct BattleLesson {
  // The first stage of all: before the fight, when buffs are offered, and after the pick.
  static constexpr const char* fight = "Indicator258";
  static constexpr const char* buffOffer = "Indicator259";
  static constexpr const char* buffPicked = "Indicator260";

  // The first stage of the second chapter: before the elements are looked at, the look itself, of
  // which nobody speaks, and after it.
  static constexpr const char* elements = "Indicator261";
  static constexpr const char* elementsSeen = "Indicator262";
  static constexpr const char* elementsLearnt = "Indicator263";
};
