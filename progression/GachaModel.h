#pragma once

#include <string>
#include <vector>

#include "framework/saved/RecordPtr.h"
#include "tables/gacha/GachaType.h"

class UserInfoGacha;

// Draws of random items, from better pools the more the player draws.
class GachaModel {
 public:
  // How far the player has come with that kind.
  static RecordPtr<UserInfoGacha> GetGachaLevel(GachaType type);
  // So many items of that kind.
  static std::vector<std::string> GetGachaItems(GachaType type, int count);
};
