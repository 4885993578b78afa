/*
 * Builds an ally's record, replaces its tech tree and turns it into JSON and back.
 */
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
  // The old nodes are set aside, so those not in nodeLevels drop out: with A at 1 and B at 2,
  // saving only A at 3 leaves just A at 3.
  auto before = std::exchange(trees, {});
  for (const auto& [node, nodeLevel] : nodeLevels)
    trees.emplace_back(FindOrAddRecord(before, node))->value = nodeLevel;
}

void UserInfoColleague::SetByJson(std::string_view json) { ReadRecord(json, *this); }

std::string UserInfoColleague::ToJson() const { return WriteRecord(*this); }
