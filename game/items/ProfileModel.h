#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tables/common/InventoryType.h"
#include "tables/layer/RowPtr.h"

class DB_UserProfile;

// The pictures and frames that players choose for their profile.
class ProfileModel {
 public:
  static RowPtr<DB_UserProfile> Get(std::string_view identifier);
  static RowPtr<DB_UserProfile> Get(int num);
  // By name.
  static std::vector<RowPtr<DB_UserProfile>> GetIconList();
  static std::vector<RowPtr<DB_UserProfile>> GetFrameList();
  // Of an unknown one: the kind NONE, and no sprite.
  static InventoryType GetType(std::string_view identifier);
  static std::string GetIcon(std::string_view identifier);
};
