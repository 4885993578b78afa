#pragma once

#include "engine/core/OrderedMap.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoLong.h"

// An ally that the player owns.
class UserInfoColleague : public IUserInfoData {
 public:
  UserInfoColleague() = default;
  UserInfoColleague(std::string identifier, int64_t level, int64_t treePoint, int64_t tier,
                    RecordList<UserInfoLong> trees);

  const std::string& Identifier() const override { return identifier; }

  // Replaces the nodes of the tech tree by these: the level of each.
  void Save(const OrderedMap<int64_t>& nodeLevels);

  void SetByJson(std::string_view json);
  std::string ToJson() const;

  std::string identifier;
  int64_t level = 0;
  int64_t treePoint = 0;
  int64_t upgrade = 0;  // the tier
  RecordList<UserInfoLong> trees;
  bool isNewItemReal = false;
  bool isNewItem = false;
  // Raised by whoever changes the ally.
  Event<UserInfoColleague&, std::string_view> onValueChanged;
  SAVED(level, treePoint, (upgrade, "tier"), trees, identifier)
};
