#pragma once

#include <string>

#include "ui/kit/items/ItemBox.h"

// A tile that has a listener of its own.
class UI_EquipItemBox : public Component {
 public:
  Ref<Tandrel::ItemBox> item;
  FIELDS(item)
  METHODS(OnClick)

  UI_EquipItemBox& Set() { return *this; }
  UI_EquipItemBox& SetIcon(const std::string& identifier);
  UI_EquipItemBox& SetLevel(int level);
  UI_EquipItemBox& SetClick(Callback<void()> value);
  void OnClick() { onClick(); }

 private:
  Callback<void()> onClick;
};
