#include "game/save/records/UserInfoColleague.h"

#include "framework/saved/RecordJson.h"

UserInfoColleague::UserInfoColleague(std::string identifier, int64_t level, int64_t treePoint,
                                     int64_t tier, RecordList<UserInfoLong> trees)
    : identifier(std::move(identifier)),
      level(level),
      treePoint(treePoint),
      upgrade(tier),
      trees(std::move(trees)) {}

void UserInfoColleague::Save(const OrderedMap<int64_t>& nodeLevels) {
  trees.clear();
  for (const auto& [node, nodeLevel] : nodeLevels)
    trees.push_back(MakeRecord<UserInfoLong>(node, nodeLevel));
}

void UserInfoColleague::SetByJson(std::string_view json) { ReadRecord(json, *this); }

std::string UserInfoColleague::ToJson() const { return WriteJson(*this); }
