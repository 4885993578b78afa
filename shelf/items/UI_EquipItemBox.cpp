#include "shelf/items/UI_EquipItemBox.h"

#include <utility>

#include "engine/content/ContentType.h"

COMPONENT(UI_EquipItemBox)

UI_EquipItemBox& UI_EquipItemBox::SetIcon(const std::string& identifier) {
  item->SetIcon(identifier);
  return *this;
}

UI_EquipItemBox& UI_EquipItemBox::SetLevel(int level) {
  item->SetLevel(level);
  return *this;
}

UI_EquipItemBox& UI_EquipItemBox::SetClick(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}
