#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Fields.h"

// A place in a ranking, as the server tells it.
struct FResult_TopRanklist {
  std::string userID;
  // The highest that the player has cleared.
  int stage = 0;
  std::string userName;
  // The costume that he wears.
  std::string profileImage;
  // As text, "12.3M".
  std::string power;
  std::string info;
  int64_t rank = 0;
  FIELDS(userID, stage, userName, profileImage, power, info, rank)
};

// A whole ranking, with the place of whoever asked.
struct FResult_StageRanking {
  int64_t myRanking = 0;
  std::vector<FResult_TopRanklist> topRanklist;
  FIELDS(myRanking, topRanklist)
};
