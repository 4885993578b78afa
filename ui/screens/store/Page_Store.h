#pragma once

#include "ui/kit/pages/TabPage.h"

// The store, which begins with the draws.
class Page_Store : public TabPage {
 public:
  enum class ePageType { None = -1, Gacha, Package, Daily, Special, Premium, End };
  FIELDS_OF(TabPage)

 protected:
  bool IsCalling(const std::string& page) const override;
};
