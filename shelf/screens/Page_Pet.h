#pragma once

#include <string>
#include <vector>

#include "ui/kit/pages/TabPage.h"

class Text;

// A main page for the allies and the spirit stones alone.
class Page_Pet : public TabPage {
 public:
  // Says which of the two is open, in the words of these keys.
  Ref<Text> title;
  std::vector<std::string> titleKeys;
  FIELDS_OF(TabPage, title, titleKeys)

 protected:
  bool IsCalling(const std::string&) const override { return false; }
  void OnOpen(int tab) override;
};
