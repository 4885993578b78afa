#include "ui/kit/items/UIGradeTag.h"

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/items/GradeModel.h"
#include "progression/gear/EquipmentModel.h"

COMPONENT(UIGradeTag)

UIGradeTag& UIGradeTag::Set(const std::string& item) {
  identifier = Format("Grade{0}", EquipmentModel::GetGrade(item));
  frame->color = GradeModel::GetTagColor(identifier);
  grade->SetText(GradeModel::GetLabel(identifier));
  return *this;
}
