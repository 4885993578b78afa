#pragma once

#include <string_view>
#include <vector>

#include "engine/content/DataAsset.h"

class BackgroundSO;

// Places that belong together.
class BackgroundSetSo : public DataAsset {
 public:
  std::vector<Ref<BackgroundSO>> models;
  FIELDS(models)

  // By its identifier; none for an unknown one.
  Ref<BackgroundSO> Get(std::string_view identifier) const;
};
