#pragma once

#include <string>
#include <string_view>

#include "engine/core/Math.h"
#include "tables/layer/RowPtr.h"

class DB_DataGradeInfo;

// How grades are called and coloured: by the row's name, "Grade3", or by the number, from 1.
class GradeModel {
 public:
  static int count();
  static RowPtr<DB_DataGradeInfo> Get(std::string_view name);
  static RowPtr<DB_DataGradeInfo> Get(int grade);

  static std::string GetLabel(std::string_view name);
  // The key of the text, and the text.
  static std::string GetOption(std::string_view name);
  static std::string GetOption(int grade);
  static std::string GetOptionName(std::string_view name);
  static std::string GetOptionName(int grade);
  static Color GetNameColor(std::string_view name);
  static Color GetNameColor(int grade);
  static Color GetTagColor(std::string_view name);
  static std::string GetFrame(std::string_view name);
  static std::string GetFrame(int grade);
  static Color GetAttributeFrameColor01(std::string_view name);
  static Color GetAttributeFrameColor01(int grade);
  static Color GetAttributeFrameColor02(std::string_view name);
  static Color GetAttributeFrameColor02(int grade);
};
