#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/content/DataAsset.h"
#include "framework/motion/CurveFlight.h"

// A named way to fly.
struct CurveData : CurveShape {
  std::string name;
  float hMultiple = 10;
  // Per second, along the ground.
  float moveSpeed = 10;
  FIELDS_OF(CurveShape, name, hMultiple, moveSpeed)
};

class CurveSO : public DataAsset {
 public:
  std::vector<CurveData> references;
  FIELDS(references)

  // For an unknown name an even arch, facing ahead.
  CurveData Find(std::string_view name) const;
};
