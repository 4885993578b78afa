#include "liveops/store/StagePassModel.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPurchase.h"
#include "game/save/records/UserInfoPass.h"
#include "liveops/store/StoreModel.h"
#include "tables/stages/DB_StageChapter.h"
#include "tables/store/DB_StoreStagePass.h"

namespace {

// Without saving: what belongs together is saved together.
StagePassModel::Items Pay(const StagePassModel::Items& reward, std::string_view reason) {
  InventoryModel::AddInventoryItem(reward, reason);
  SavedPart::SaveToServer(SaveType::Purchase, SavePriority::Middle);
  return reward;
}

// Nothing is made here: screens ask for every step.
PassReward StateOf(const DB_StoreStagePass& step, bool UserInfoPass::*isReceived) {
  if (step.stage() < 1 || !StagePassModel::IsReached(step)) return PassReward::Closed;
  const auto record = FindRecord(SavedPurchase::Instance().passInfos, step.name());
  return record && (*record).*isReceived ? PassReward::Taken : PassReward::Waiting;
}

}  // namespace

RowPtr<DB_StoreStagePass> StagePassModel::Get(std::string_view step) {
  return DB_StoreStagePass::GetEntity(step);
}

RecordPtr<UserInfoPass> StagePassModel::GetInfo(std::string_view step) {
  return FindOrAddRecord(SavedPurchase::Instance().passInfos, step);
}

std::vector<RowPtr<DB_StoreStagePass>> StagePassModel::GetList(std::string_view chapter) {
  if (chapter.empty()) return {};
  return DB_StoreStagePass::FindEntities(
      [=](const auto& row) { return row.chapterName() == chapter; },
      [](const auto& a, const auto& b) { return a.stage() < b.stage(); });
}

int StagePassModel::GetChapterCount() {
  int count = 0;
  while (count < DB_StageChapter::CountEntities() && StageModel::IsValidChapter(count + 1) &&
         !GetList(DB_StageChapter::GetEntity(count)->name()).empty())
    ++count;
  return count;
}

int StagePassModel::GetNowChapter() {
  const int last = GetChapterCount() - 1;
  for (int chapter = 0; chapter < last; ++chapter) {
    const auto steps = GetList(DB_StageChapter::GetEntity(chapter)->name());
    if (!IsReached(*steps.back())) return chapter;
  }
  return std::max(last, 0);
}

int StagePassModel::GetChapterOf(std::string_view product) {
  for (const auto& row : DB_StoreStagePass::FindEntities(
           [=](const auto& step) { return step.storeName() == product; }))
    return StageModel::GetChapterData(row->chapterName())->order();
  return 0;
}

bool StagePassModel::IsReached(const DB_StoreStagePass& step) {
  return StageModel::GetHighestStageLevel() >= step.requirementValue();
}
bool StagePassModel::IsBought(const DB_StoreStagePass& step) {
  return StoreModel::IsPurchased(step.storeName());
}
bool StagePassModel::IsOpen(const DB_StoreStagePass& step) {
  return StageModel::GetChapterData(step.chapterName())->order() <= GetNowChapter() + 1;
}

PassReward StagePassModel::GetFreeState(const DB_StoreStagePass& step) {
  return StateOf(step, &UserInfoPass::isFreeReceived);
}
PassReward StagePassModel::GetPremiumState(const DB_StoreStagePass& step) {
  return IsBought(step) ? StateOf(step, &UserInfoPass::isPassReceived) : PassReward::Closed;
}

StagePassModel::Items StagePassModel::GetRewardFree(std::string_view step) {
  const auto row = Get(step);
  if (!row || row->stage() < 1 || !IsReached(*row) || !GetInfo(step)->GetFreeReward()) return {};
  return Pay(row->freeProduction(), "Store_StagePass_Free");
}

StagePassModel::Items StagePassModel::GetRewardPremium(std::string_view step) {
  const auto row = Get(step);
  if (!row || row->stage() < 1 || !IsReached(*row) || !IsBought(*row) ||
      !GetInfo(step)->GetPremiumReward())
    return {};
  return Pay(row->premiumProduction(), "Store_StagePass_Premium");
}

StagePassModel::Items StagePassModel::GetRewardAll(std::string_view step) {
  Items total;
  const auto row = Get(step);
  if (!row) return total;
  for (const auto& one : GetList(row->chapterName()))
    for (const Items& reward : {GetRewardFree(one->name()), GetRewardPremium(one->name())})
      for (const auto& [item, amount] : reward)
        InventoryModel::AddItemInResult(total, item, amount);
  return total;
}

bool StagePassModel::CheckRewardGetEnableInStage(std::string_view step) {
  const auto row = Get(step);
  return row && (GetFreeState(*row) == PassReward::Waiting ||
                 GetPremiumState(*row) == PassReward::Waiting);
}

bool StagePassModel::CheckRewardGetEnableInChapter(int chapter) {
  if (chapter < 0 || chapter >= DB_StageChapter::CountEntities()) return false;
  return std::ranges::any_of(
      GetList(DB_StageChapter::GetEntity(chapter)->name()),
      [](const auto& step) { return CheckRewardGetEnableInStage(step->name()); });
}

bool StagePassModel::CheckRewardGetEnableInAllChapter() {
  for (int chapter = 0; chapter < DB_StageChapter::CountEntities(); ++chapter)
    if (CheckRewardGetEnableInChapter(chapter)) return true;
  return false;
}
