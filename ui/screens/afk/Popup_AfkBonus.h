#pragma once

#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class Text;
namespace Tandrel {
class ItemBox;
}

// What an ad adds to the idle rewards, over their popup.
class Popup_AfkBonus : public Component {
 public:
  Ref<Text> textGold;
  std::vector<Ref<Tandrel::ItemBox>> items;
  FIELDS(textGold, items)
  METHODS(OnClickConfirm, OnClickCancel)

  // As the model has drawn it.
  void Set(Callback<void()> value);

 private:
  void OnClickConfirm();
  void OnClickCancel();

  Callback<void()> onConfirm;
};
