#pragma once

#include <string>

#include "framework/saved/RecordPtr.h"

// A node of the allies' tech trees, linked to its neighbours.
class ColleagueTechTreeData {
 public:
  explicit ColleagueTechTreeData(std::string name) : name(std::move(name)) {}

  std::string name;

  // In this order, each for all nodes before the next.
  void SetPrevious(const RecordList<ColleagueTechTreeData>& datas);
  void SetNext(const RecordList<ColleagueTechTreeData>& datas);
  void SetColOrder(const RecordList<ColleagueTechTreeData>& datas);
};
