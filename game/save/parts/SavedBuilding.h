/*
 * Groups the town's records into one part of the state, with lists for farms and factories and a
 * single record each for storage, world tree and market. The record classes are only declared
 * here, so code that reaches into one needs its header.
 */
#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoBuilding;
class UserInfoBuildingFarm;
class UserInfoBuildingMarket;
class UserInfoBuildingStorage;
class UserInfoBuildingWorldTree;

// The player's town.
struct SavedBuilding : SavedPart {
  static constexpr SaveType saveType = SaveType::Building;
  static SavedBuilding& Instance();
  SavedBuilding();

  RecordList<UserInfoBuildingFarm> farms;
  RecordPtr<UserInfoBuildingStorage> storage;
  RecordPtr<UserInfoBuildingWorldTree> worldTree;
  RecordPtr<UserInfoBuildingMarket> market;
  RecordList<UserInfoBuilding> factories;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
