#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Ref.h"
#include "framework/saved/RecordPtr.h"
#include "tables/allies/TechTreeType.h"
#include "tables/layer/RowPtr.h"

class DB_ColleagueTechTree;

namespace Tandrel {
class StatusInfo;
}

// A node of the allies' tech trees, linked to its neighbours. There is one for all allies.
class ColleagueTechTreeData : public Object {
 public:
  using Neighbours = std::vector<Ref<ColleagueTechTreeData>>;

  explicit ColleagueTechTreeData(std::string name);

  std::string name;
  std::string techTreeGroup;
  // That it raises; empty for a skill.
  Ref<Tandrel::StatusInfo> status;
  bool isSkill = false;
  int64_t levelMax = 0;
  // Points for each level.
  int64_t cost = 0;

  // Where it is drawn: in which row, and as which of how many that stand there.
  int64_t tier = 0;
  int64_t rowOrder = 0;
  int64_t colOrder = 0;
  int64_t colSiblingCount = 0;

  // What has to be learned to the full first, and what this one opens.
  Neighbours previousTechTreeDatas;
  Neighbours nextTechTreeDatas;

  RowPtr<DB_ColleagueTechTree> Data() const;
  TechTreeType type() const;

  // In this order, each for all nodes before the next.
  void SetPrevious(const RecordList<ColleagueTechTreeData>& datas);
  void SetNext(const RecordList<ColleagueTechTreeData>& datas);
  void SetColOrder(const RecordList<ColleagueTechTreeData>& datas);
};

// A node that an ally has learned.
struct ColleagueTechTreeInfo {
  std::string name;
  RecordPtr<ColleagueTechTreeData> data;
  int64_t level = 1;

  bool IsMaxLevel() const { return level >= data->levelMax; }
  // What it gives to its stat.
  double Value() const;
};
