/*
 * Takes payment for random draws, gives the items to the player and lets the draws raise the level
 * that picks the next pool. GoGacha leads the way: it checks the pool, settles the payment,
 * spends, and then has GetGachaResult draw, give, count, add experience and save. Only afterwards
 * does it log and ask for the results to be shown. The level and experience live in one saved
 * record per kind, which GetGachaLevel finds or adds, so the order of reading and adding matters
 * throughout.
 */
#include "progression/gacha/GachaModel.h"

#include <algorithm>
#include <set>

#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "engine/system/Format.h"
#include "framework/time/Renewal.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/InventorySystemSO.h"
#include "game/items/RandomUtil.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/server/FirebaseManager.h"
#include "game/server/RubyLogType.h"
#include "tables/gacha/DB_GachaLevel.h"
#include "tables/items/CurrencyType.h"
#include "tables/layer/DB_RandomView.h"

using Tandrel::RandomUtil;

namespace {

constexpr int few = 10, many = 35;

struct Counters {
  GachaType type;
  E_Requirement counters[2];
};
// Kinds that are not listed, such as GachaRing, feed only the counter for draws of any kind.
constexpr Counters drawCounters[] = {
    {GachaType::GachaEquipment,
     {E_Requirement::GachaCountEquipment, E_Requirement::GachaEquipmentCount}},
    {GachaType::GachaAccessory,
     {E_Requirement::GachaCountAccessory, E_Requirement::GachaAccessoryCount}},
    {GachaType::GachaSpiritStone,
     {E_Requirement::GachaCountSpiritStone, E_Requirement::GachaSpiritStoneCount}},
    {GachaType::GachaSkill, {E_Requirement::GachaCountSkill, E_Requirement::GachaSkillCount}},
};

// Whose level counts for draws of one kind of item.
GachaType OwnerOf(GachaType type) {
  if (type == GachaType::GachaWeapon || type == GachaType::GachaArmor)
    return GachaType::GachaEquipment;
  if (type == GachaType::GachaRing || type == GachaType::GachaNecklace)
    return GachaType::GachaAccessory;
  return type;
}

// "Ring" for GachaRing: such items only. Empty for a whole pool.
std::string FilterOf(GachaType type) {
  return OwnerOf(type) == type ? "" : EnumName(type).substr(std::string_view("Gacha").size());
}

std::string ReasonOf(GachaType type) { return "Gacha_" + EnumName(type); }

// Asked before payment, so that nobody pays for a pool that is missing or whose weights add up to
// nothing.
bool CanDraw(GachaType type) {
  const Table* pool = GachaModel::GetTypeForGacha(type);
  return pool &&
         RandomUtil::GetRandomViewList(*pool, GachaModel::GetNowRandomGroup(type), FilterOf(type))
                 .second > 0;
}

// What a pool hardly ever gives.
std::set<std::string> LuckyOnes(GachaType type, const std::string& group) {
  // Multiplied rather than divided, so nothing is lost to rounding: of a total of 5000, a weight
  // of 50 is lucky (5000 <= 5000) and 51 is not. The caller must have made sure that the kind has
  // a pool.
  constexpr int64_t oneIn = 100;
  const auto [rows, total] =
      RandomUtil::GetRandomViewList(*GachaModel::GetTypeForGacha(type), group, FilterOf(type));
  std::set<std::string> lucky;
  for (const auto& row : rows)
    if (row->weight() * oneIn <= total) lucky.insert(row->resultKey());
  return lucky;
}

void WriteDown(GachaType type, const std::vector<GachaModel::Drawn>& results, CurrencyType currency,
               int64_t levelBefore) {
  std::string items;
  for (const auto& drawn : results) items.append(items.empty() ? "" : ",").append(drawn.identifier);
  // The level is the one from before the draws, but the experience is read here, after they were
  // added.
  FirebaseManager::Instance().LogGachaData(items, type, currency, static_cast<int>(results.size()),
                                           levelBefore, GachaModel::GetUserExp(type));
}

}  // namespace

// --- How far the player has come with a kind ---

RecordPtr<UserInfoGacha> GachaModel::GetGachaLevel(GachaType type) {
  auto& inventory = *InventorySystemSO::Instance();
  inventory.CheckMaps();
  const std::string name = EnumName(type);
  // The map is a shortcut to the saved records; a kind that is not in it yet is looked up in the
  // save, or added there, and then remembered.
  if (const auto* known = inventory.dicGachaLevel.Find(name)) return *known;
  return inventory.dicGachaLevel[name] = FindOrAddRecord(SavedGrowth::Instance().gachaLevels, name);
}

RecordPtr<UserInfoGacha> GachaModel::GetInfo(GachaType type) { return GetGachaLevel(type); }
int64_t GachaModel::GetUserLevel(GachaType type) {
  // Who came further than draws go at present draws from the best pool there is.
  return std::min(GetInfo(type)->level, GetMaxLevel());
}
int64_t GachaModel::GetUserExp(GachaType type) { return GetInfo(type)->nowExp; }
int64_t GachaModel::GetPlayAdCount(GachaType type) {
  const auto info = GetInfo(type);
  // The stored count is not reset here; it just reads as 0 once a new day is due.
  return Renewal::IsDue(Period::Day, info->lastAdDate()) ? 0 : info->todayAdCount;
}

void GachaModel::AddExp(GachaType type, int64_t exp) {
  const auto info = GetInfo(type);
  info->AddExp(exp, "Gacha");
  // One gain can pass several levels, so the row is looked up anew each time. With 95 of 100, ten
  // draws make 105 and AddLevel is called with 100. It ends where the level has no row, costs less
  // than 1 or is not paid for yet.
  while (const auto level = GetLevel(type, info->level)) {
    if (level->expRequired() < 1 || info->nowExp < level->expRequired()) return;
    info->AddLevel(level->expRequired(), "Gacha");
  }
}

// --- Draws ---

std::string GachaModel::GetNowRandomGroup(GachaType type) {
  const GachaType owner = OwnerOf(type);
  // This rests on the order of GachaType: kinds after GachaSkill have the single group "1". The
  // owner is compared, not the type itself.
  if (owner > GachaType::GachaSkill) return "1";
  const auto info = GetInfo(owner);
  // Written back to the record, since groups are named by level and start at 1. A level of 12,
  // where the top is 10, gives "10".
  info->level = std::max<int64_t>(info->level, 1);
  return std::to_string(GetUserLevel(owner));
}

std::vector<std::string> GachaModel::GetGachaItems(GachaType type, int count) {
  const Table* pool = GetTypeForGacha(type);
  if (!pool) return {};
  return RandomUtil::GetRandomList(*pool, GetNowRandomGroup(type), count, FilterOf(type));
}

std::vector<GachaModel::Drawn> GachaModel::GetGachaResult(GachaType type, int count) {
  std::vector<Drawn> results;
  if (!GetTypeForGacha(type)) return results;
  // Worked out before the draws, because the experience they bring may move the player to another
  // group with other odds.
  const auto lucky = LuckyOnes(type, GetNowRandomGroup(type));
  for (std::string& item : GetGachaItems(type, count)) {
    // Asked before the item is added, or nothing would be new. Of two equal items in one batch,
    // only the first can be.
    const bool isNew = !InventoryModel::isOwn(item), isLucky = lucky.contains(item);
    InventoryModel::AddInventoryItem(item, 1, ReasonOf(type));
    results.push_back({std::move(item), isNew, isLucky});
  }
  const auto drawn = static_cast<int64_t>(results.size());
  RequirementItemSO::Get(E_Requirement::GachaCountAnyone)->LogValue(drawn);
  for (const auto& [kind, counters] : drawCounters)
    if (kind == type)
      for (const auto counter : counters) RequirementItemSO::Get(counter)->LogValue(drawn);
  // Each item drawn is worth one point.
  AddExp(type, drawn);
  // Saved last, when items and experience are both in place: the items belong to one part, the
  // gacha levels to the other.
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::High);
  SavedPart::SaveToServer(SaveType::Growth, SavePriority::High);
  return results;
}

GachaModel::Payment GachaModel::GetPayment(GachaType type, int count) {
  const CurrencyType ticket = GetTicketByGachaType(type);
  const int64_t owned = CurrencyModel::GetCount(ticket);
  // Ten draws shrink to the tickets at hand: with 4 tickets, 4 are paid and 4 drawn. Thirty-five
  // need all 35, so 34 tickets lead on to rubies, as does any other count.
  const int64_t tickets = count == few ? std::min<int64_t>(owned, few) : count == many ? many : 0;
  if (tickets >= 1 && owned >= tickets) return {ticket, tickets, static_cast<int>(tickets)};
  const int price = GetGachaPrice(type, count);
  if (CurrencyModel::IsPurchasable(CurrencyType::Ruby, price))
    return {CurrencyType::Ruby, price, count};
  return {CurrencyType::NONE, 0, 0};
}

bool GachaModel::IsPurchasable(GachaType type, GachaCountType countType) {
  if (countType != GachaCountType::ten && countType != GachaCountType::ThirtyFive) return false;
  const int count = countType == GachaCountType::ten ? few : many;
  return GetPayment(type, count).currency != CurrencyType::NONE;
}

bool GachaModel::GoGacha(GachaType type, bool isPaid, int count, bool isAuto, bool isSkip,
                         Callback<void()> callback) {
  if (!CanDraw(type)) {
    Log::Error("there is nothing to draw from " + EnumName(type));
    return false;
  }
  // An ad has paid already, so the count is taken as asked and nothing is spent below.
  const Payment payment = isPaid ? Payment{CurrencyType::Ad, 0, count} : GetPayment(type, count);
  if (payment.currency == CurrencyType::NONE) {
    CurrencyModel::ToastForCurrencyLack();
    return false;
  }
  if (!isPaid && !CurrencyModel::Spend(payment.currency, payment.price, ReasonOf(type), false))
    return false;
  // A kind sold for rubies needs a RubyLogType of the same name, as the parsed value is used
  // unasked.
  if (payment.currency == CurrencyType::Ruby)
    FirebaseManager::Instance().LogRubyData(payment.price, *EnumParse<RubyLogType>(EnumName(type)));

  const int64_t levelBefore = GetUserLevel(type);
  const auto results = GetGachaResult(type, payment.draws);
  WriteDown(type, results, payment.currency, levelBefore);
  RequirementSystemSO::Instance()->ForgetNotice(GateName(EnumName(type)));

  // When nobody answers, nobody will close a view either, so the callback runs at once. The
  // results are passed by reference and end with this call: who shows them later must copy them.
  if (!Answers<GachaDrawn>::Ask({type, results, payment.currency, isAuto, isSkip, callback}))
    callback();
  return true;
}

bool GachaModel::GoAutoGacha(GachaType type, bool isTicket, bool isSkip,
                             Callback<void()> callback) {
  // Without this, GetPayment would turn to rubies as soon as the tickets fall short of a full
  // draw.
  if (isTicket &&
      !CurrencyModel::IsPurchasable(GetTicketByGachaType(type), GetGachaPriceTicket(type, many))) {
    CurrencyModel::ToastForCurrencyLack();
    return false;
  }
  return GoGacha(type, false, many, true, isSkip, std::move(callback));
}
