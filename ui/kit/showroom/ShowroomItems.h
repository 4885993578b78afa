#pragma once

#include <vector>

#include "engine/core/Component.h"

class UIGradeTag;
namespace Tandrel {
class ItemBox;
class UI_UserInfoItem;
}  // namespace Tandrel

// Item boxes of every grade and in every state, and slots.
class ShowroomItems : public Component {
 public:
  std::vector<Ref<Tandrel::ItemBox>> grades;
  std::vector<Ref<UIGradeTag>> tags;
  std::vector<Ref<Tandrel::ItemBox>> states;
  std::vector<Ref<Tandrel::UI_UserInfoItem>> slots;
  FIELDS(grades, tags, states, slots)

 protected:
  void OnStart() override;

 private:
  void FillGrades();
  void FillStates();
  void FillSlots();
};
