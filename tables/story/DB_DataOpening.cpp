/*
 * Checks that the opening story can be played from its first step to its last. CheckRows walks the
 * orders from 1 up, finds the row of each and asks WhereItStops which field, if there is one,
 * would halt it. It also holds the script to ending with its one FadeIn.
 */
#include "tables/story/DB_DataOpening.h"

#include <set>

#include "tables/layer/Tables.h"

namespace {

using Words = std::set<std::string_view>;

// What stops the story at this step; nothing when it goes on.
const char* WhereItStops(const DB_DataOpening& row) {
  static const Words scenes = {"Scene1", "Scene2", "Scene3"};
  static const Words pauses = {"FadeIn", "FadeOut", "Empty", "ScreenDelay"};
  // Words are compared letter by letter, so "Chracter" here is a different word from the
  // "Character1" of the animations.
  static const Words animated = {"Opening01", "Opening02", "Chracter"};
  static const Words animations = {"Opening01",  "Opening02",  "Character1",
                                   "Character2", "Character3", "Change"};
  if (!scenes.contains(row.scene())) return "scene";
  switch (row.openingType()) {
    case OpeningType::Effect:
      // Pauses move no figure, so their animation is not looked at.
      if (pauses.contains(row.openingTypeName())) return nullptr;
      if (!animated.contains(row.openingTypeName())) return "openingTypeName";
      return animations.contains(row.animation()) ? nullptr : "animation";
    case OpeningType::Text:
    case OpeningType::Dialog:
      return row.textLocalizaitonKey().empty() ? "textLocalizaitonKey" : nullptr;
    default:
      return "openingType";
  }
}

}  // namespace

void DB_DataOpening::CheckRows(TableCheck& check) {
  // There are as many orders as rows, so a doubled order shows up as a missing one: of three rows
  // with orders 1, 2 and 2, step 3 is not found.
  for (int order = 1; order <= CountEntities(); ++order) {
    const auto row = FindEntity([=](const auto& step) { return step.order() == order; });
    if (!row) {
      check.faults.push_back("DataOpening.csv: there is no step of order " + std::to_string(order));
      continue;
    }
    if (const char* field = WhereItStops(*row)) check.Fault(*row, field, "the story stops here");
    const bool isEnd =
        row->openingType() == OpeningType::Effect && row->openingTypeName() == "FadeIn";
    // Fails both ways: for a FadeIn before the end, and for a last step that is something else.
    if (isEnd != (order == CountEntities()))
      check.Fault(*row, "openingTypeName", "the last step, and no other, is the effect FadeIn");
  }
}
