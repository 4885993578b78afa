#include "game/server/ServerResults.h"

#include "engine/system/Json.h"

void FromJson(const JsonSource& json, std::vector<FResult_TopRanklist>& list) {
  list.clear();
  for (size_t i = 0; i < json.CountList(); ++i) {
    FResult_TopRanklist player;
    try {
      FromJson(JsonSource(json, i), player);
    } catch (const JsonError&) {
      continue;
    }
    list.push_back(std::move(player));
  }
}
