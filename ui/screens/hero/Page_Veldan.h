#pragma once

#include "ui/kit/pages/TabPage.h"

// The hero's page: what he wears, how he grows, his costumes, and what he can use up.
class Page_Veldan : public TabPage {
 public:
  // Growth stands where skills once did.
  enum class ePageType { None = -1, Info, Skill, Costume, Consumable, End };

 protected:
  bool IsCalling(const std::string& page) const override;
  // Marks as "new" last until the player has looked at them.
  void OnLeave(int tab) override;
};
