#pragma once

#include <string>
#include <vector>

#include "engine/system/OpenRecord.h"
#include "framework/saved/RecordPtr.h"
#include "game/save/SaveType.h"

class UserInfoModel;

// A part of the player's state. Whoever changes something in it asks for it to be saved:
//
//   SavedGrowth::Instance().GetTraining("Attack")->Add(1, "Train");
//   SavedPart::SaveToServer(SaveType::Growth, SavePriority::Middle);
//
// What the save holds of it stands in SavedState.cpp.
struct SavedPart : OpenRecord {
  // The whole state, for those who only hand it on.
  static UserInfoModel& Whole();
  // See UserInfoModel.
  static void SaveToServer(SaveType type, SavePriority priority);
};
