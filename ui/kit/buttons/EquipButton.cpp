#include "ui/kit/buttons/EquipButton.h"

#include "game/text/StringUtil.h"
#include "ui/kit/buttons/ButtonSet.h"

void EquipButton::Show(ButtonSet& button, bool isOwned, bool isWorn, const char* howToGet) {
  button.SetButton(isOwned && !isWorn ? ButtonType::Green : ButtonType::Gray);
  button.whyNot = isOwned ? "" : howToGet;
  button.SetLabel(
      Tandrel::StringUtil::GetString(isWorn ? "costume_btn_equip_in" : "common_btn_equip"));
}
