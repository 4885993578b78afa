#pragma once

#include <string>
#include <vector>

#include "ui/kit/pages/BaseMenuPage.h"

class UI_RouletteCostItem;

// The coins of the battle slot machine as a page of a menu. It only holds them: whoever gives and
// takes coins shows and hides them.
class RouletteCostPanel : public BaseMenuPage {
 public:
  std::vector<Ref<UI_RouletteCostItem>> icons;
  FIELDS(icons)

  // As new: no coins, of nothing, and nobody listens.
  RouletteCostPanel& _Show() override;
  RouletteCostPanel& _SetEvent(BottomCallback value) override;

  std::string identifier;
  BottomCallback onEvent;
};
