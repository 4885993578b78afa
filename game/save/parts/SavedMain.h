/*
 * Holds the player's id, name, number of name changes and registration date, each in its own
 * record, so each can be changed alone.
 */
#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoDateTimeOffset;
class UserInfoInt;
class UserInfoString;

// Who the player is.
struct SavedMain : SavedPart {
  static constexpr SaveType saveType = SaveType::Main;
  static SavedMain& Instance();
  SavedMain();

  RecordPtr<UserInfoString> userId;
  RecordPtr<UserInfoString> userName;
  RecordPtr<UserInfoInt> userNameChangeCount;
  RecordPtr<UserInfoDateTimeOffset> regDate;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
