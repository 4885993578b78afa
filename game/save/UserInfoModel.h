#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Task.h"
#include "framework/base/ModelBaseSO.h"
#include "framework/saved/RecordPtr.h"
#include "game/save/SaveStore.h"
#include "tables/common/AttributeType.h"

struct SerializedUserInfo;
class UserEquipItem;
class UserInfoAfk;
class UserInfoBigInteger;
class UserInfoBuilding;
class UserInfoBuildingFarm;
class UserInfoBuildingMarket;
class UserInfoBuildingStorage;
class UserInfoBuildingWorldTree;
class UserInfoColleague;
class UserInfoDailyQuest;
class UserInfoDateTimeOffset;
class UserInfoGacha;
class UserInfoInt;
class UserInfoInventoryItem;
class UserInfoLong;
class UserInfoPass;
class UserInfoResearch;
class UserInfoStage;
class UserInfoString;
class UserInfoValueWithDate;

// Told when the game begins: how the player's save was found.
struct SaveFound {
  SaveStore::Found type;
};

// Everything the player has achieved. Whoever changes something here asks for its part to be saved:
//
//   state.gold->Add(250, "Stage_Win");
//   state.SaveToServer(SaveType::Currency, SavePriority::Middle);
//
// None of its records is ever missing. Loading replaces most of them: listeners come after it.
class UserInfoModel : public Orvik::ModelBaseSO {
 public:
  // How many skills and spirit stones can be worn.
  static constexpr int SKILL_LENGTH = 6;
  static constexpr int SPIRITSTONE_LENGTH = 6;

  UserInfoModel();
  ~UserInfoModel() override;

  // The root's; asking before there is a root ends the callback that asks.
  static UserInfoModel& Instance();

  // Loads the state, or makes a new player's, and keeps it saved from then on. For the root, once.
  void Init();
  // How the load went. Unreadable: the player is shown a new state, of which nothing is saved until
  // he decides to begin anew.
  SaveStore::Found Found() const { return found; }
  // Puts the unreadable save aside. False when it cannot be, and then all stays as it is.
  bool BeginAnew();

  // Asks for the part to be saved soon. That only ever pulls the next save forward, and all parts
  // that wait are saved together: a price never without what it paid for.
  void SaveToServer(SaveType type, SavePriority priority);
  // Saves everything now.
  void SaveAll();
  // Whether the player would lose what he has done since: the last save could not be written. It is
  // tried again and again.
  bool IsSaveFailing() const { return GetSaveFault() != SaveFault::None; }
  SaveFault GetSaveFault() const;
  // Whether all that was saved is safe, in every place.
  bool IsSaved() const;
  // Once it is; false when that is not to be had now.
  Task<bool> WhenSaved();
  // Nothing is saved any more, and nothing of it is left on this device.
  void Erase();
  // While it is set, nothing is saved; requests wait.
  bool stopSave = true;

  // Marks an identifier as new; false when it is already.
  bool AddNew(std::string_view identifier);
  bool IsNew(std::string_view identifier) const;
  bool RemoveNew(std::string_view identifier);

  // Of the main stages.
  int64_t GetHighestStage() const;

  // A training that the player never did starts at level 0.
  RecordPtr<UserInfoLong> GetTraining(std::string_view identifier);
  int64_t GetTrainingLevel(std::string_view identifier);

  // Whether the daily refresh has run on this Korean day.
  static bool isToday();
  // That of the costume the hero wears; neutral without one.
  AttributeType attributeType() const;

  // --- Main ---
  RecordPtr<UserInfoString> userId;
  RecordPtr<UserInfoString> userName;
  RecordPtr<UserInfoInt> userNameChangeCount;
  RecordPtr<UserInfoDateTimeOffset> regDate;

  // --- Stage: "Normal" for the main stages, one more for each kind of dungeon ---
  RecordList<UserInfoStage> stages;

  // --- Currency ---
  RecordPtr<UserInfoBigInteger> gold;
  RecordList<UserInfoLong> currencies;

  // --- Building ---
  RecordList<UserInfoBuildingFarm> farms;
  RecordPtr<UserInfoBuildingStorage> storage;
  RecordPtr<UserInfoBuildingWorldTree> worldTree;
  RecordPtr<UserInfoBuildingMarket> market;
  RecordList<UserInfoBuilding> factories;

  // --- Inventory ---
  RecordList<UserInfoColleague> colleagues;
  RecordList<UserInfoInventoryItem> inventoryItems;
  RecordList<UserInfoLong> inventoryEtc;
  std::vector<std::string> newItemList;
  RecordList<UserEquipItem> equippedItems;
  RecordPtr<UserInfoAfk> afk;
  RecordPtr<UserInfoAfk> afkBonus;

  // --- Growth ---
  RecordPtr<UserInfoLong> characterTier;
  RecordPtr<UserInfoLong> characterGrowthTier;
  RecordList<UserInfoResearch> researches;
  RecordList<UserInfoGacha> gachaLevels;
  RecordList<UserInfoLong> trainings;

  // --- Quest ---
  RecordPtr<UserInfoLong> mainQuest;  // the quest's row name and its progress
  RecordList<UserInfoLong> requirements;
  RecordList<UserInfoDailyQuest> dailyQuests;
  RecordPtr<UserInfoDateTimeOffset> lastDailyQuestDate;
  std::vector<std::string> contentOpens;

  // --- Purchase ---
  RecordList<UserInfoValueWithDate> purchaseInfos;
  RecordList<UserInfoValueWithDate> advertisementInfos;
  RecordList<UserInfoValueWithDate> surpriseInfos;
  RecordList<UserInfoValueWithDate> firstPurchaseInfos;
  RecordList<UserInfoDateTimeOffset> subscriptionInfos;
  RecordList<UserInfoPass> passInfos;
  // Orders and letters that this save holds what they brought of.
  std::vector<std::string> receivedOrders;
  std::vector<std::string> receivedMails;

  // --- Core ---
  RecordPtr<UserInfoDateTimeOffset> dailyRefreshDate;
  std::string originalDataVersion;  // of the app that wrote the save

  // --- GameEvent ---
  RecordList<UserInfoLong> gameEventInfos;
  RecordList<UserInfoDailyQuest> eventQuestInfos;
  RecordList<UserInfoValueWithDate> eventPurchaseInfos;

 protected:
  // Where the state is kept: it is loaded from the first of these and saved to all. None for a
  // prepared state, which is only played with.
  virtual std::vector<std::unique_ptr<SaveStore>> MakeStores() const;

 private:
  void LoadData();
  bool LoadPrepared();
  // All of the document or, when anything in it cannot be read, nothing.
  bool OverwriteJson(const JsonValue& document);
  void Clear();
  void CreateInfo();
  void SaveNewPlayer();
  // What every player has, whatever his save says.
  void CheckUserInfo();

  void OnUpdate();
  void SaveParts(const std::function<bool(SaveType)>& isWanted);

  SaveStore::Found found = SaveStore::Found::Nothing;
  std::vector<std::unique_ptr<SaveStore>> stores;
  std::unique_ptr<SerializedUserInfo> sUserInfo;
  std::map<SaveType, SavePriority> dicSaves;  // the parts that wait
  double saveEstimatedTime = 0;               // of the next save, in real time
};
