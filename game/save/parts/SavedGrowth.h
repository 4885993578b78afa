#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoGacha;
class UserInfoLong;
class UserInfoResearch;

// What makes the hero stronger.
struct SavedGrowth : SavedPart {
  static constexpr SaveType saveType = SaveType::Growth;
  static SavedGrowth& Instance();
  SavedGrowth();

  RecordPtr<UserInfoLong> characterTier;
  RecordPtr<UserInfoLong> characterGrowthTier;
  RecordList<UserInfoResearch> researches;
  RecordList<UserInfoGacha> gachaLevels;
  RecordList<UserInfoLong> trainings;

  // A training that the player never did starts at level 0.
  RecordPtr<UserInfoLong> GetTraining(std::string_view identifier);
  int64_t GetTrainingLevel(std::string_view identifier);

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
