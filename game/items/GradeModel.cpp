#include "game/items/GradeModel.h"

#include <algorithm>

#include "game/text/StringUtil.h"
#include "tables/common/DB_DataGradeInfo.h"

GradeModel::Grade::Grade(int number)
    : row(DB_DataGradeInfo::GetEntity(std::clamp(number, 1, std::max(count(), 1)) - 1)) {}

GradeModel::Grade::Grade(std::string_view name) : row(DB_DataGradeInfo::GetEntity(name)) {
  if (!row) *this = Grade(1);
}

int GradeModel::count() { return DB_DataGradeInfo::CountEntities(); }

std::string GradeModel::GetLabel(Grade grade) {
  return Tandrel::StringUtil::GetString(grade->nameString());
}
std::string GradeModel::GetOption(Grade grade) { return grade->optionString(); }
std::string GradeModel::GetOptionName(Grade grade) {
  return Tandrel::StringUtil::GetString(grade->optionString());
}
Color GradeModel::GetNameColor(Grade grade) { return grade->nameColor(); }
Color GradeModel::GetTagColor(Grade grade) { return grade->tagColor(); }
std::string GradeModel::GetFrame(Grade grade) { return grade->itemFrame(); }
Color GradeModel::GetAttributeFrameColor01(Grade grade) { return grade->circle1Color(); }
Color GradeModel::GetAttributeFrameColor02(Grade grade) { return grade->circle2Color(); }
