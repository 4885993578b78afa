#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Text;
class UIGradeTag;
namespace Tandrel {
class ItemBox;
}

// What a skill of the hero or a stone of his pet does, in whatever popup tells of it.
class SkillCard : public Component {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<UIGradeTag> grade;
  Ref<Text> cooltime;
  // Its elements and ways.
  std::vector<Ref<SceneObject>> petTags;
  std::vector<Ref<Text>> petTagLabels;
  Ref<Text> info;
  // What owning it gives.
  Ref<Text> ownStatus;
  FIELDS(box, grade, cooltime, petTags, petTagLabels, info, ownStatus)

  void Show(const std::string& item);

 private:
  void ShowTags(const std::vector<std::string>& tags);
};
