#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/PerRun.h"

struct FResult_TopRanklist;

// Who hits the world boss hardest this week. The service ranks the players and sends letters for
// their places; whoever is alone there competes with the allies and his own best weeks.
class WorldBossModel {
 public:
  // Keeps what a fight was worth.
  static void SetDamage(double damage);
  // Tells the service how the player has fared and asks how the others have.
  static void AskRanking();
  // Does so, and calls whoever shows it with this answer and all others.
  static void Follow(const Callback<void()>& onAnswer);
  static inline PerRun<Event<>> onRanking;
  // The first hundred, as it told them last, with the allies where there is nobody else.
  static const std::vector<FResult_TopRanklist>& GetRanking();
  // How many allies hit it harder than that.
  static int CountAlliesAhead(double damage);
  // What such a letter brings for that place; nothing for all other letters.
  static OrderedMap<int64_t> RewardOf(std::string_view letter, int64_t place);
};
