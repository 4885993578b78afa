#pragma once

#include <optional>

#include "game/save/parts/SavedPart.h"

class UserInfoDateTimeOffset;

// When the state was saved, and by which app.
struct SavedCore : SavedPart {
  static constexpr SaveType saveType = SaveType::Core;
  static SavedCore& Instance();
  SavedCore();

  RecordPtr<UserInfoDateTimeOffset> dailyRefreshDate;
  std::optional<std::string> dbVersion;
  std::string originalDataVersion;  // of the app that wrote the save

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
