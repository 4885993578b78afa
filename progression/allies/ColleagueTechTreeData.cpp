#include "progression/allies/ColleagueTechTreeData.h"

#include "engine/core/Log.h"

ColleagueTechTreeData::ColleagueTechTreeData(std::string name) : name(std::move(name)) {}

void ColleagueTechTreeData::SetPrevious(const RecordList<ColleagueTechTreeData>&) {
  NotBuiltYet("ColleagueTechTreeData");
}
void ColleagueTechTreeData::SetNext(const RecordList<ColleagueTechTreeData>&) {}
void ColleagueTechTreeData::SetColOrder(const RecordList<ColleagueTechTreeData>&) {}
