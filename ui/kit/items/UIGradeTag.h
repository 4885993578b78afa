#pragma once

#include <string>

#include "engine/core/Component.h"

class Image;
class Text;

// The grade of an item, in words on its colour.
class UIGradeTag : public Component {
 public:
  Ref<Image> frame;
  Ref<Text> grade;
  FIELDS(frame, grade)

  // Of a levelled item.
  UIGradeTag& Set(const std::string& item);

 private:
  // The grade's row that it shows.
  std::string identifier;
};
