#pragma once

#include <optional>
#include <string_view>

// What the game counts for quests. A counter that does not stand here never moves while a quest
// waits for it: whoever makes something count adds it. Those of the dungeons follow from their
// names.
struct QuestCounter {
  std::string_view name;
  // What has to be open first, by its row in DataContentOpen.csv; empty when nothing has to.
  std::string_view opensWith;
  // The table whose rows are as many as there is to reach, for counters that tell how far somebody
  // has come; "1" for those that only tell whether something is so.
  std::string_view steps;

  // None when there is none of that name, which must outlive it.
  static std::optional<QuestCounter> Find(std::string_view name);
  // The most that it ever shows; none when there is no end.
  std::optional<int64_t> Most() const;
};
