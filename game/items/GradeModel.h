#pragma once

#include <concepts>
#include <string>
#include <string_view>

#include "engine/core/Math.h"
#include "tables/layer/RowPtr.h"

class DB_DataGradeInfo;

// How grades are called and coloured. A grade is its number, from 1, or its row's name:
//
//   GradeModel::GetNameColor(3)        GradeModel::GetNameColor("Grade3")
//
// One that there is not looks like the nearest, or like the first.
class GradeModel {
 public:
  class Grade {
   public:
    Grade(int number);
    template <std::convertible_to<std::string_view> Text>
    Grade(const Text& name) : Grade(std::string_view(name)) {}
    Grade(std::string_view name);

    const DB_DataGradeInfo* operator->() const { return row.Get(); }
    RowPtr<DB_DataGradeInfo> row;
  };

  static int count();
  static RowPtr<DB_DataGradeInfo> Get(Grade grade) { return grade.row; }

  static std::string GetLabel(Grade grade);
  // The key of the text, and the text.
  static std::string GetOption(Grade grade);
  static std::string GetOptionName(Grade grade);
  static Color GetNameColor(Grade grade);
  static Color GetTagColor(Grade grade);
  static std::string GetFrame(Grade grade);
  static Color GetAttributeFrameColor01(Grade grade);
  static Color GetAttributeFrameColor02(Grade grade);
};
