#pragma once

#include "engine/text/Text.h"

// The words on a button, for those that the code changes: they fill it, and become smaller where
// they would not fit.
//
//   <Button sprite="button_blue" onClick="OnClickDice"><ButtonText id="price"/></Button>
class ButtonText : public Text {
 public:
  ButtonText();

 protected:
  void OnAttach() override;
};
