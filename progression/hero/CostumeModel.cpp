#include "progression/hero/CostumeModel.h"

#include "engine/core/Log.h"

AttributeType CostumeModel::GetUserAttribute() {
  NotBuiltYet("CostumeModel::GetUserAttribute");
  return AttributeType::Neutral;
}
