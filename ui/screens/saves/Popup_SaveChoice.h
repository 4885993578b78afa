#pragma once

#include "ui/kit/popup/BasePopup.h"

class JsonValue;
class Text;
struct SavesDiffer;

// How far a save has come, and when.
class UI_SavedGame : public Component {
 public:
  Ref<Text> stage;
  Ref<Text> gold;
  Ref<Text> rubies;
  Ref<Text> date;
  FIELDS(stage, gold, rubies, date)

  void Show(const JsonValue& save);
};

// The server has another game than this device: the player says with which of both he goes on.
// Nothing else closes it.
class Popup_SaveChoice : public PopupOf<Popup_SaveChoice> {
 public:
  Ref<UI_SavedGame> here;
  Ref<UI_SavedGame> there;
  FIELDS_OF(BasePopup, here, there)
  METHODS_OF(BasePopup, OnHere, OnThere)

  void Set(const SavesDiffer& saves);

  BasePopup& _Hide() override { return *this; }

 private:
  void OnHere() { Choose(true); }
  void OnThere() { Choose(false); }
  void Choose(bool isHere);

  Callback<void(bool)> onChoice;
};
