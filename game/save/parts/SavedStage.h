#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoStage;
struct WorldBossInfo;

// How far the player has come in battle.
struct SavedStage : SavedPart {
  static constexpr SaveType saveType = SaveType::Stage;
  static SavedStage& Instance();
  SavedStage();

  static constexpr const char* mainStages = "Normal";
  // Of the main stages.
  int64_t GetHighestStage() const;

  // Those, and one more for each kind of dungeon.
  RecordList<UserInfoStage> stages;
  RecordPtr<WorldBossInfo> worldBoss;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
