#pragma once

#include "engine/text/Text.h"

// The words on a button, for those that the code changes: they fill it, in the style "button".
//
//   <Button sprite="button_blue" onClick="OnClickDice"><ButtonText id="price"/></Button>
class ButtonText : public Text {
 protected:
  void OnAttach() override;
};
