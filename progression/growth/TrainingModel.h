#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/BigInteger.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/saved/RecordPtr.h"
#include "framework/text/E_DisplayType.h"
#include "tables/growth/TrainingType.h"
#include "tables/layer/RowPtr.h"

class DB_FieldTrainning;
class DB_TrainingView;
class StatusConnector;
class UserInfoLong;
class UserInfoModel;
enum class CurrencyType : int;

// Stats that money raises, level by level: those of the hero's growth and those of the town.
class TrainingModel {
 public:
  // Stands for the level that the player has.
  static constexpr int64_t nowLevel = -1;

  static RowPtr<DB_TrainingView> Get(std::string_view identifier);
  // By its place among all trainings, and among those of a kind.
  static RowPtr<DB_TrainingView> Get(int num);
  static RowPtr<DB_TrainingView> Get(TrainingType type, int num);
  static std::vector<RowPtr<DB_TrainingView>> GetDataList(TrainingType type);
  static int GetCount(TrainingType type);
  // The town's training that opens at that value, or none.
  static RowPtr<DB_FieldTrainning> GetRequirementValueEqualData(int value);

  static std::string GetTitle(std::string_view identifier);
  static std::string GetIcon(std::string_view identifier);
  static std::string GetStatus(std::string_view identifier);
  static E_DisplayType GetStatusDisplayType(std::string_view identifier);
  static std::string GetCurrencyIcon(std::string_view identifier);
  static CurrencyType GetCurrencyType(std::string_view identifier);

  static RecordPtr<UserInfoLong> GetInfo(std::string_view identifier);
  static RecordPtr<UserInfoLong> GetTraining(std::string_view identifier);
  static int64_t GetLevel(std::string_view identifier);
  static int64_t GetTrainingLevel(std::string_view identifier);
  static bool IsMaxLevel(std::string_view identifier, int64_t level = nowLevel);
  static double GetStatusValue(std::string_view identifier, int64_t level = nowLevel);

  // Of so many levels from that one on.
  static BigInteger CalcRequirePrice(std::string_view identifier, int64_t level = nowLevel,
                                     int count = 1);
  static bool IsLevelUpCurrencyCheck(std::string_view identifier, const BigInteger& price);
  // How many of so many levels the player can have and pay now. The toast is for one who lacks the
  // money for a single one.
  static int CalcLevelUpAvailableCount(std::string_view identifier, int count, bool isToast);
  static bool IsLevelUpCheck(std::string_view identifier, int count = 1);
  static bool IsLevelUpCheckListType(TrainingType type);
  // Whether there is nothing more to learn.
  static bool IsFinished(TrainingType type);

  // Buys as many of so many levels as the player can pay. False, and nothing paid, when that is
  // none. Levels of growth are bought with GrowthModel::LevelUp, which also pays what they lead to.
  static bool LevelUp(std::string_view identifier, int count);

  // Pushes all that it gives to the hero's stats, or what one training gives.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  static void SetStatus(std::string_view identifier);

  // Has the listener hear of the trainings' money for as long as all that are open wait for it.
  static void SetSubscribeAlarmTrainingType(
      TrainingType type, const IUserInfoInventory::LongChanged::Listener& action);
};
