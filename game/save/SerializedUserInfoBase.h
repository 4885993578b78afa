#pragma once

#include "game/save/SerializedData.h"
#include "game/save/UserInfoModel.h"

// A part of the save. SerializeInfo fills it from the player's state before it is written, and
// Overwrite puts into the state what was read. Each part names its SaveType as `saveType`.
class SerializedUserInfoBase : public OpenRecord {
 public:
  virtual ~SerializedUserInfoBase() = default;
  virtual void SerializeInfo(const UserInfoModel& state) = 0;
  virtual void Overwrite(UserInfoModel& state) = 0;
};
