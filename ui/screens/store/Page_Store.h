#pragma once

#include "ui/kit/pages/TabPage.h"

// The store: draws, goods for money, what is free every day, rights for good, and thanks to those
// who buy.
class Page_Store : public TabPage {
 public:
  enum class ePageType { None = -1, Gacha, Package, Daily, Special, Premium, End };
  FIELDS_OF(TabPage)

 protected:
  bool IsCalling(const std::string& page) const override;
};
