#pragma once

#include <vector>

#include "ui/kit/popup/FoldingPopup.h"

class Text;
class UI_BuffADItem;

// What ads make stronger for a while. It raises BuffAD with the buff's name, and MoveShop, where
// all of them can be had for good.
class Popup_BuffAD : public FoldingPopupOf<Popup_BuffAD> {
 public:
  // In the order of their names.
  std::vector<Ref<UI_BuffADItem>> items;
  // What comes on top while all of them run, and its mark.
  Ref<Text> together;
  Ref<SceneObject> allOn;
  Ref<SceneObject> package;
  FIELDS_OF(FoldingPopupOf, items, together, allOn, package)
  METHODS_OF(BasePopup, OnClickPackage)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnClickPackage() { Raise(PopupEventType::MoveShop); }
};
