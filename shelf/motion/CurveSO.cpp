#include "shelf/motion/CurveSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"

DATA_ASSET(CurveSO)

CurveData CurveSO::Find(std::string_view name) const {
  const auto found = std::ranges::find(references, name, &CurveData::name);
  if (found != references.end()) return *found;
  CurveData plain;
  plain.name = "null";
  plain.directionType = eDirection::NonStatic;
  return plain;
}
