#pragma once

#include "tables/common/AttributeType.h"

// The costumes that the hero wears.
class CostumeModel {
 public:
  // That of the worn costume; Neutral without one.
  static AttributeType GetUserAttribute();
};
