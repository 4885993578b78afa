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
  // What it takes, on the button: an ad of so many a day, or nothing from who may skip it.
  Ref<Text> confirm;
  Ref<SceneObject> alarm;
  // Leads to where ads can be removed, until they are.
  Ref<SceneObject> advertisement;
  FIELDS(textGold, items, confirm, alarm, advertisement)
  METHODS(OnClickConfirm, OnClickCancel, OnClickAdvertisement)

  // As the model has drawn it.
  void Set(Callback<void()> value);
  // How many ads are left today.
  void ShowAds();

 private:
  void OnClickConfirm();
  void OnClickCancel();
  void OnClickAdvertisement();

  Callback<void()> onConfirm;
};
