#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "framework/saved/RecordPtr.h"
#include "tables/layer/RowPtr.h"

class DB_StoreStagePass;
class UserInfoPass;

// What has become of a step's reward: it is not his yet, waits for him, or is taken.
enum class PassReward { Closed, Waiting, Taken };

// Each chapter has a pass: steps that pay when a stage is cleared, more to whoever has bought it.
class StagePassModel {
 public:
  using Items = OrderedMap<int64_t>;

  static RowPtr<DB_StoreStagePass> Get(std::string_view step);
  // What he has taken of a step.
  static RecordPtr<UserInfoPass> GetInfo(std::string_view step);
  // The pass itself, then its steps; empty for a chapter without one.
  static std::vector<RowPtr<DB_StoreStagePass>> GetList(std::string_view chapter);
  // How many chapters are released, and the one that he is in, from 0.
  static int GetChapterCount();
  static int GetNowChapter();
  // The number of the chapter whose pass that is, from 1; 0 for another product.
  static int GetChapterOf(std::string_view product);

  static bool IsReached(const DB_StoreStagePass& step);
  static bool IsBought(const DB_StoreStagePass& step);
  // Whether he has come to its chapter; nobody buys the pass of another.
  static bool IsOpen(const DB_StoreStagePass& step);

  static PassReward GetFreeState(const DB_StoreStagePass& step);
  static PassReward GetPremiumState(const DB_StoreStagePass& step);

  // Empty for what is not reached, not his or taken.
  static Items GetRewardFree(std::string_view step);
  static Items GetRewardPremium(std::string_view step);
  // Everything that waits in the chapter of that step.
  static Items GetRewardAll(std::string_view step);

  static bool CheckRewardGetEnableInStage(std::string_view step);
  static bool CheckRewardGetEnableInChapter(int chapter);
  static bool CheckRewardGetEnableInAllChapter();
};
