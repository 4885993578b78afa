#pragma once

class ButtonSet;

// How a button looks that puts something on.
struct EquipButton {
  // Grey where he wears it already, and where he does not have it: a tap then tells how to get it.
  static void Show(ButtonSet& button, bool isOwned, bool isWorn, const char* howToGet);
};
