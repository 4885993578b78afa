#include "tables/common/SpriteResourceModel.h"

#include "tables/common/DB_DataResource.h"

SpritePtr SpriteResourceModel::GetSprite(std::string_view identifier) {
  const auto row = DB_DataResource::GetEntity(identifier);
  return row ? row->sprite() : nullptr;
}
