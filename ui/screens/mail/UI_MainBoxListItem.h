#pragma once

#include "ui/kit/lists/ScrollData.h"

class Text;
namespace Tandrel {
class ItemBox;
}

// A letter: what it brings, what it says and until when it can be opened.
class UI_MainBoxListItem : public RowOf<ScrollData> {
 public:
  Ref<Tandrel::ItemBox> icon;
  Ref<Text> info;
  Ref<Text> remainTime;
  FIELDS(icon, info, remainTime)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};
