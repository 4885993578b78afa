#pragma once

#include "ui/kit/pages/TabPage.h"

// Who and what fights at the hero's side: his skills, his allies, and the stones of his pet.
class Page_Colleague : public TabPage {
 public:
  enum class ePage { None = -1, Summon, Transition, Colleague, Spirit, End };
  FIELDS_OF(TabPage)

 protected:
  bool IsCalling(const std::string& page) const override;
  void OnLeave(int tab) override;
};
