#include "progression/allies/ColleagueTechTreeData.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/text/VeldanUtil.h"
#include "game/stats/StatusConnector.h"
#include "tables/allies/DB_ColleagueTechTree.h"

ColleagueTechTreeData::ColleagueTechTreeData(std::string nodeName) : name(std::move(nodeName)) {
  const auto row = Data();
  techTreeGroup = row->techTreeGroup();
  tier = row->tier();
  levelMax = row->levelMax();
  cost = row->cost();
  isSkill = row->type() == TechTreeType::Skill;
  if (!isSkill) status = StatusConnector::Instance()->statusMap.Get(row->techTreeAbility());
}

RowPtr<DB_ColleagueTechTree> ColleagueTechTreeData::Data() const {
  return DB_ColleagueTechTree::GetEntity(name);
}

TechTreeType ColleagueTechTreeData::type() const { return Data()->type(); }

void ColleagueTechTreeData::SetPrevious(const RecordList<ColleagueTechTreeData>& datas) {
  for (const std::string& previous : Tandrel::VeldanUtil::GetSplit(Data()->previousTech(), '|')) {
    // Designers write "0" for none.
    if (previous.size() <= 1) continue;
    const auto found =
        std::ranges::find(datas, previous, [](const auto& one) { return one->name; });
    if (found == datas.end())
      Log::Error(name + " comes after a talent that does not exist: " + previous);
    else
      previousTechTreeDatas.push_back(found->Get());
  }
}

void ColleagueTechTreeData::SetNext(const RecordList<ColleagueTechTreeData>& datas) {
  for (const auto& data : datas)
    if (std::ranges::count(data->previousTechTreeDatas, Ref(this)) > 0)
      nextTechTreeDatas.push_back(data.Get());
}

void ColleagueTechTreeData::SetColOrder(const RecordList<ColleagueTechTreeData>& datas) {
  rowOrder = tier - 1;
  for (const auto& data : datas) {
    if (data->tier != tier || data->techTreeGroup != techTreeGroup) continue;
    ++colSiblingCount;
    if (data->name < name) ++colOrder;
  }
}

double ColleagueTechTreeInfo::Value() const {
  return static_cast<double>(data->Data()->levelupStatusValue()) * static_cast<double>(level);
}
