#pragma once

#include "ui/kit/pages/TabPage.h"

// What takes its time: promotions, research, treasures.
class Page_Inventory : public TabPage {
 public:
  enum class ePageType { None = -1, TierUp, Study, Treasure, End };
  FIELDS_OF(TabPage)

 protected:
  bool IsCalling(const std::string& page) const override;
  void OnLeave(int tab) override;
};
