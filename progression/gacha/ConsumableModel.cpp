#include "progression/gacha/ConsumableModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/system/Numbers.h"
#include "engine/system/Random.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/items/NewMarks.h"
#include "game/items/RandomUtil.h"
#include "game/save/parts/SavedInventory.h"
#include "progression/gacha/GachaModel.h"
#include "progression/offline/AfkModel.h"
#include "tables/items/CurrencyType.h"
#include "tables/items/DB_InventoryConsumable.h"
#include "tables/items/DB_InventoryConsumableGroup.h"
#include "tables/town/DB_FieldWorldTree.h"

namespace {

using Content = DB_InventoryConsumableGroup;
using Result = ConsumableModel::Result;

constexpr std::string_view reason = "Consumable";

// All of the first rows instead of one that is drawn.
bool IsFixed(const DB_InventoryConsumable& box) { return box.rewardCount() > 1; }

std::vector<RowPtr<Content>> ContentsOf(const DB_InventoryConsumable& box) {
  return Content::FindEntities(
      [&](const Content& row) { return row.itemGroup() == box.itemGroup(); });
}

// Whether there is something in it, and all that it promises.
bool IsWhole(const DB_InventoryConsumable& box, const std::vector<RowPtr<Content>>& contents) {
  if (IsFixed(box)) return std::ssize(contents) >= box.rewardCount();
  return std::any_of(contents.begin(), contents.end(),
                     [](const auto& row) { return row->rewardWeight() > 0; });
}

int64_t DrawAmount(const Content& row) {
  return Random::Int64(row.minValue(), int64_t{row.maxValue()} + 1) * row.countMultiplier();
}

void AddItem(Result& result, const std::string& reward, int64_t amount) {
  if (reward == "Gold")
    result.gold += amount;
  else
    InventoryModel::AddItemInResult(result.rewards, reward, amount);
}

void AddDraws(Result& result, const std::string& gacha, int64_t count) {
  const auto type = EnumParse<GachaType>(gacha);
  if (!type) return Log::Error("a box draws from \"" + gacha + "\", which does not exist");
  for (const std::string& item :
       GachaModel::GetGachaItems(*type, ToInt32(static_cast<double>(count))))
    result.rewards[item] += 1;
}

void AddMinutes(Result& result, const std::string& reward, int64_t minutes) {
  constexpr int64_t perMinute = 60;
  if (reward == "GoldPerMinute") {
    result.gold += AfkModel::Instance()->GetMinuteGold(minutes);
  } else if (reward == "DicePerMinute") {
    const auto earned =
        AfkModel::Instance()->GetNowStageAfk(static_cast<double>(minutes * perMinute));
    if (const int64_t* dice = earned.rewards.Find("Dice")) result.rewards["Dice"] += *dice;
  } else if (reward == "FlaskPerMinute") {
    result.rewards["Flask"] += AfkModel::Instance()->GetMinuteItem("Flask", minutes);
  } else if (reward == "SeedPerMinute") {
    const int64_t perSecond = ToInt64(ItemGrant::WorldTree()->productionValue());
    result.rewards["Seed"] += perSecond * perMinute * minutes;
  }
}

void AddDrawn(Result& result, const Content& row) {
  const std::string& reward = row.reward();
  const int64_t amount = DrawAmount(row);
  if (reward.find("Gacha") != std::string::npos)
    AddDraws(result, reward, amount);
  else if (reward.find("PerMinute") != std::string::npos)
    AddMinutes(result, reward, amount);
  else
    AddItem(result, reward, amount);
}

Result Open(const DB_InventoryConsumable& box, const std::vector<RowPtr<Content>>& contents,
            int64_t count) {
  Result result;
  for (int64_t i = 0; i < count; ++i) {
    if (IsFixed(box)) {
      for (int place = 0; place < box.rewardCount(); ++place)
        AddItem(result, contents[place]->reward(), DrawAmount(*contents[place]));
    } else {
      AddDrawn(result,
               *Content::GetEntity(Tandrel::RandomUtil::GetRandomResult<Content>(box.itemGroup())));
    }
  }
  return result;
}

}  // namespace

RowPtr<DB_InventoryConsumable> ConsumableModel::Get(std::string_view identifier) {
  return DB_InventoryConsumable::GetEntity(identifier);
}
RowPtr<DB_InventoryConsumable> ConsumableModel::Get(int num) {
  return DB_InventoryConsumable::GetEntity(num);
}

std::vector<RowPtr<DB_InventoryConsumable>> ConsumableModel::GetList() {
  return DB_InventoryConsumable::FindEntities(
      nullptr, [](const auto& a, const auto& b) { return a.order() < b.order(); });
}

ConsumableModel::Result ConsumableModel::GetConsumableResult(std::string_view consumableIdentifier,
                                                             int64_t count, bool isPaid) {
  const std::string identifier(consumableIdentifier);
  const auto box = Get(identifier);
  const auto contents = box ? ContentsOf(*box) : std::vector<RowPtr<Content>>();
  if (!box || !IsWhole(*box, contents)) {
    Log::Error(box ? identifier + " holds nothing whole: group " + box->itemGroup()
                   : "there is no box \"" + identifier + "\"");
    return {};
  }
  if (count < 0 || (!isPaid && InventoryModel::GetMyItemCount(identifier) < count)) {
    Log::Error("the player does not have " + std::to_string(count) + " " + identifier);
    return {};
  }

  // All is drawn before anything is taken: whatever goes wrong until then has cost nothing.
  Result result = Open(*box, contents, count);
  if (!isPaid) InventoryModel::AddInventoryItem(identifier, -count, reason);
  RequirementItemSO::Get(E_Requirement::UseComsumableCountAnyone)->LogValue(count);
  for (const auto& [item, amount] : result.rewards) {
    const bool isMoney = InventoryModel::GetInventoryItemType(item) == InventoryType::Currency;
    if (!isMoney && !InventoryModel::isOwn(item)) result.newItems.push_back(item);
    InventoryModel::AddInventoryItem(item, amount, reason);
  }
  if (result.gold > 0) CurrencyModel::Add(CurrencyType::Gold, result.gold, reason);
  return result;
}

// --- "New" marks ---

bool ConsumableModel::GetNew(std::string_view identifier) {
  return InventoryModel::GetMyEtcItem(identifier).second->isNewItem;
}

bool ConsumableModel::CheckNew() {
  const auto list = GetList();
  // What he has used up meanwhile can no longer be seen.
  return std::any_of(list.begin(), list.end(), [](const auto& row) {
    return GetNew(row->name()) && InventoryModel::GetMyItemCount(row->name()) > 0;
  });
}

void ConsumableModel::SetNew(std::string_view identifier, bool isNew) {
  InventoryModel::GetMyEtcItem(identifier).second->SetNewItem(isNew);
}

void ConsumableModel::SetNewReal(std::string_view identifier, bool isNew) {
  InventoryModel::GetMyEtcItem(identifier).second->SetNewItemReal(isNew);
  auto& userInfo = SavedInventory::Instance();
  if (!isNew) userInfo.RemoveNew(identifier);
  userInfo.SaveToServer(SaveType::Inventory, SavePriority::Middle);
}

void ConsumableModel::TurnOffNew() { NewMarks::TurnOff(GetList()); }
