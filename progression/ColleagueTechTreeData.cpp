#include "progression/ColleagueTechTreeData.h"

#include "engine/core/Log.h"

void ColleagueTechTreeData::SetPrevious(const RecordList<ColleagueTechTreeData>&) {
  NotBuiltYet("ColleagueTechTreeData");
}
void ColleagueTechTreeData::SetNext(const RecordList<ColleagueTechTreeData>&) {}
void ColleagueTechTreeData::SetColOrder(const RecordList<ColleagueTechTreeData>&) {}
