#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Fields.h"
#include "framework/base/ModelBaseSO.h"

namespace Orvik {

struct UI_TabPageSet {
  std::string tabName;
  Template tabPagePrefab;
  Template tabButtonPrefab;
  FIELDS(tabName, tabPagePrefab, tabButtonPrefab)
};

// The pages of a tab control and their buttons.
class UI_TabPageModel : public ModelBaseSO {
 public:
  std::vector<UI_TabPageSet> tabPageSets;
  FIELDS(tabPageSets)
};

}  // namespace Orvik
