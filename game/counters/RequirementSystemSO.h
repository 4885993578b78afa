#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "engine/core/IndexedMap.h"
#include "framework/base/SingletonScriptableObject.h"
#include "framework/saved/RecordPtr.h"
#include "game/counters/E_Requirement.h"
#include "tables/common/GateName.h"

class Component;
class LimitationInfo;
class QuestInfo;
class RequirementItemSO;
enum class DungeonType : int;
enum class InventoryType : int;

// A gate has opened, and the player is to hear of it.
struct ContentOpened {
  // Of its row in DB_DataContentOpen.
  const std::string& name;
  // For whoever shows it: until this is gone, no other notice comes.
  Ref<Component>& notice;
  // The player has seen it.
  Callback<void()> onClosed;
};

// All counters, the gates that wait for them, and how far each kind of content goes at present.
class RequirementSystemSO : public SingletonScriptableObject<RequirementSystemSO> {
 public:
  // Those that content configures; every other counter of the table joins them in Set.
  std::vector<Maybe<RequirementItemSO>> items;
  FIELDS(items)

  IndexedMap<Ref<RequirementItemSO>> itemMap;
  // The highest rank, or number, that is released.
  std::map<InventoryType, int64_t> levelMaxMap;
  std::map<DungeonType, int64_t> levelMaxDungeonMap;
  // "Tier", "WorldTreeLevel", "LastChapter", "ColleagueUpgrade".
  std::map<std::string, int64_t, std::less<>> levelMaxEtcMap;
  std::map<GateName, RecordPtr<LimitationInfo>> limitationMap;

  // Before any counter takes a report: it may be the first of a new day, and whatever begins anew
  // with the day has to do so before it counts.
  Event<> beforeReport;
  // Whenever the counter of the main quest has a report. The quest system sets it.
  Callback<void()> refreshMainQuest;

  // Gates that have opened and whose notices the player has yet to see.
  std::vector<std::string> waitingList;

  // Once, when the player's state is there; nothing happens after that.
  void Set();
  void SetLevelMax();
  void SetLimitation();

  Ref<RequirementItemSO> Get(E_Requirement requirement) const;
  Ref<RequirementItemSO> Get(std::string_view name) const;
  // Hands the current main quest to the counter that it follows.
  void SetMainQuest(std::string_view requirementName, const RecordPtr<QuestInfo>& quest);
  // Whether the player has gone beyond that value.
  bool IsAchieve(E_Requirement requirement, int value) const;

  // As the player stands now. Asking changes and saves nothing, so red dots and redraws may.
  bool IsOpen(const GateName& limitation);
  // Why the player cannot have it yet.
  std::string GetLimitMessage(const GateName& limitation) const;
  // Has the player told of what is open though he never heard of it, such as what is open from the
  // start.
  void FindNotices();
  // Shows the notices that wait, one after the other.
  void OpenContent();
  // The player uses it already, or looks at it: it is no news to him.
  void ForgetNotice(const GateName& limitation);
  // For a save of a time without notices, once it is loaded with its quests: all that is open by
  // then is no news to its player.
  void SkipOldNotices();
  bool isContentPopupShowing() const { return static_cast<bool>(notice); }

 private:
  // Unless there is one of that name.
  void AddCounter(const std::string& name);
  void OnGateOpen(LimitationInfo& gate);
  void ShowNextNotice();
  void OnNoticeClosed();

  // Those that no asset configures.
  std::vector<std::shared_ptr<RequirementItemSO>> ofTable;
  // By the value of their member of E_Requirement.
  std::vector<Ref<RequirementItemSO>> byType;
  // On screen; a scene that goes takes it along.
  Ref<Component> notice;
};
