/*
 * Works out a stat from its default, its contributions by origin id and its timed buffs. A changed
 * contribution leads to Calculate, and if the result differs, listeners are told and the value is
 * handed to affectingStatus as a contribution under this stat's name, which may set off the same
 * there. Both lists stay sorted by origin id, while place remembers the order in which entries
 * came. Expired buffs are dropped when a value is worked out. GetCalculateAttackValue reads the
 * same lists for a single attack and leaves the stored value alone.
 */
#include "framework/stats/StatusInfo.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "framework/time/DateTimeUtil.h"
#include "framework/time/ScheduleSystem.h"

DATA_ASSET(Orvik::StatusInfo)

namespace Orvik {

namespace {

// An element that attacks and enemies can have.
bool IsElement(std::string_view attribute) {
  return attribute == "Fire" || attribute == "Water" || attribute == "Wind" ||
         attribute == "Electric";
}

// "Fire" + suffix, for an attack of fire.
bool IsOfAttribute(std::string_view originId, std::string_view attribute, std::string_view suffix) {
  // The lengths must add up, so nothing can stand between the two parts: "FireElementAttackDamage"
  // has 4 + 19 = 23 letters.
  return IsElement(attribute) && originId.size() == attribute.size() + suffix.size() &&
         originId.starts_with(attribute) && originId.ends_with(suffix);
}

// Decides by origin id whether a contribution counts for this attack. In AttackDamageIncrease only
// three ids depend on the target or element, and the rest count; in ElementAttackDamageIncrease an
// id that does not match is left out. Other stats take everything.
bool IsAddedToAttack(std::string_view stat, std::string_view originId, std::string_view attribute,
                     bool isBoss) {
  if (stat == "AttackDamageIncrease") {
    if (originId == "ElementAttackDamage") return IsElement(attribute);
    if (originId == "NormalMonsterAttackDamage") return !isBoss;
    if (originId == "BossMonsterAttackDamage") return isBoss;
    return true;
  }
  if (stat == "ElementAttackDamageIncrease") {
    if (originId == "AllElementAttackDamage") return IsElement(attribute);
    return IsOfAttribute(originId, attribute, "ElementAttackDamage");
  }
  return true;
}

bool IsMultipliedIntoElementAttack(std::string_view originId, std::string_view attribute) {
  if (originId == "ElementAttackDamageIncrease") return IsElement(attribute);
  return IsOfAttribute(originId, attribute, "ElementAttackDamageMultiplier");
}

}  // namespace

// --- Contributions ---

void StatusItemDouble::SetValue(double newValue) {
  // An unchanged value raises no event, which spares the stat a recalculation.
  if (value == newValue) return;
  value = newValue;
  onValueChanged();
}

StatusTimeBuff::StatusTimeBuff(std::string originId, double value, int64_t endTime,
                               Callback<void()> onTimeEnd)
    : StatusItemDouble(std::move(originId), value), endTime(endTime), onTimeEnd(onTimeEnd) {
  // Here the name means the parameter. The member already holds its own copy, which
  // DropExpiredBuffs calls, so this one can be moved away.
  if (onTimeEnd)
    ScheduleSystem::Instance().AddSchedule(DateTimeUtil::ToDateTime(endTime), std::move(onTimeEnd));
}

StatusConditional::StatusConditional(std::string originId, double value,
                                     Callback<bool()> conditionFunc)
    : StatusItemDouble(std::move(originId), value),
      conditionFunc(std::move(conditionFunc)),
      activeValue(value) {}

void StatusConditional::RefreshCondition() {
  isActivated = conditionFunc();
  // Switching off sets value to 0, so only a non-zero value is remembered. With 5, a failed
  // condition gives 0 and keeps 5 in activeValue; when the condition holds again, 5 comes back.
  if (value != 0) activeValue = value;
  SetValue(isActivated ? activeValue : 0);
}

// --- The stat ---

template <class List>
static auto PlaceOf(List& list, std::string_view originId) {
  // Gives the first entry whose id is not smaller, which is also where a new one belongs. It
  // relies on the list being sorted, and the caller must still compare the id and check for the
  // end.
  return std::lower_bound(
      list.begin(), list.end(), originId,
      [](const auto& item, std::string_view id) { return item->originId < id; });
}

StatusItemDouble* StatusInfo::FindItem(std::string_view originId) const {
  const auto found = PlaceOf(items, originId);
  return found != items.end() && (*found)->originId == originId ? found->get() : nullptr;
}

template <class Item>
void StatusInfo::Insert(std::vector<std::shared_ptr<Item>>& list, std::shared_ptr<Item> item) {
  // Sorting by id loses the order of arrival, which First needs. An item whose value is merely set
  // keeps its place; a buff given again gets a new one.
  item->place = itemsGiven++;
  item->onValueChanged += {this, &StatusInfo::Calculate};
  // The move only casts here, so originId can still be read for the position.
  list.insert(PlaceOf(list, item->originId), std::move(item));
  Calculate();
}

void StatusInfo::SetStatusItem(std::string_view originId, double itemValue) {
  // An existing item recalculates the stat through its own event.
  if (StatusItemDouble* item = FindItem(originId)) return item->SetValue(itemValue);
  Insert(items, std::make_shared<StatusItemDouble>(std::string(originId), itemValue));
}

// Leaves value as it was; RemoveStatusItem calls Calculate afterwards for that reason.
void StatusInfo::DeleteId(std::string_view originId) {
  const auto found = PlaceOf(items, originId);
  if (found != items.end() && (*found)->originId == originId) items.erase(found);
}

void StatusInfo::RemoveAll() {
  items.clear();
  timeBuffs.clear();
  affectedStatus.clear();
}

bool StatusInfo::RemoveStatusItem(std::string_view originId) {
  if (!HasStatusItem(originId)) return false;
  DeleteId(originId);
  Calculate();
  return true;
}

void StatusInfo::SetStatusOriginDefault(std::string_view originId) {
  StatusItemDouble* item = FindItem(originId);
  if (!item) return;
  Log::Debug(std::string(originId) + " : " + ToText(value));
  // The item stays in the list with a value that changes no sum or product. An average still
  // counts it: 4 and 0 make 2.
  item->SetValue(calculationType == StatusCalculationType::multiplier ? 1 : 0);
}

void StatusInfo::SetStatusTimeBuff(std::string_view originId, double buffValue, int64_t endTime,
                                   Callback<void()> onTimeEnd) {
  auto buff = std::make_shared<StatusTimeBuff>(std::string(originId), buffValue, endTime,
                                               std::move(onTimeEnd));
  std::erase_if(timeBuffs, [&](const auto& one) { return one->originId == buff->originId; });
  Insert(timeBuffs, std::move(buff));
}

void StatusInfo::AddAffectedStatus(const Ref<StatusInfo>& status) {
  if (std::find(affectedStatus.begin(), affectedStatus.end(), status) == affectedStatus.end())
    affectedStatus.push_back(status);
}

void StatusInfo::SetAffectingItemCalculate() {
  if (affectingStatus) affectingStatus->SetStatusItem(Name(), value);
}

void StatusInfo::Calculate() {
  const double previous = value;
  value = GetCalculateValue();
  // The chain of stats ends at the first one whose value stays the same.
  if (value != previous) OnValueChanged();
}

void StatusInfo::OnValueChanged() {
  onValueChanged();
  SetAffectingItemCalculate();
}

void StatusInfo::DropExpiredBuffs() {
  if (timeBuffs.empty()) return;
  const int64_t now = DateTimeUtil::NowTicks();
  std::vector<std::shared_ptr<StatusTimeBuff>> expired;
  // Runs backwards, so that erasing an entry does not shift those still to be looked at. A buff
  // whose end is exactly now still counts.
  for (size_t i = timeBuffs.size(); i-- > 0;) {
    if (timeBuffs[i]->endTime >= now) continue;
    expired.push_back(timeBuffs[i]);
    timeBuffs.erase(timeBuffs.begin() + i);
  }
  // They may work this very stat out again, and by now it knows nothing of the old buffs.
  for (const auto& buff : expired)
    Guard([&] { buff->onTimeEnd(); }, [&] { return "end of buff " + buff->originId; });
}

double StatusInfo::GetCalculateValue() {
  const auto fold = [this](auto&& combine) {
    // Comes before the lists are walked, because the callbacks of expired buffs may change them.
    DropExpiredBuffs();
    double result = defaultValue;
    for (const auto& buff : timeBuffs) combine(result, buff->value);
    for (const auto& item : items) combine(result, item->value);
    return result;
  };
  switch (calculationType) {
    case StatusCalculationType::adder:
      return fold([](double& result, double one) { result += one; });
    case StatusCalculationType::subtractor:
      return fold([](double& result, double one) { result -= one; });
    case StatusCalculationType::multiplier:
      // A zero is left out and does not wipe out the product: 2, 0 and 3 on a default of 1 give 6.
      return fold([](double& result, double one) { result *= one != 0 ? one : 1; });
    case StatusCalculationType::divider:
      // Leaving out zeros also avoids dividing by them.
      return fold([](double& result, double one) { result /= one != 0 ? one : 1; });
    case StatusCalculationType::set:
      DropExpiredBuffs();
      return First();
    case StatusCalculationType::average:
      return Average();
    case StatusCalculationType::custom:
      return Custom();
    case StatusCalculationType::None:
      break;
  }
  return defaultValue;
}

double StatusInfo::First() const {
  const auto oldest = [](const auto& list) {
    // The result is dereferenced at once, so the list must not be empty; both calls below see to
    // that.
    return (*std::min_element(list.begin(), list.end(),
                              [](const auto& a, const auto& b) { return a->place < b->place; }))
        ->value;
  };
  // A buff goes before items even if it came later.
  if (!timeBuffs.empty()) return oldest(timeBuffs);
  return items.empty() ? defaultValue : oldest(items);
}

double StatusInfo::Average() {
  DropExpiredBuffs();
  const size_t count = timeBuffs.size() + items.size();
  if (count == 0) return defaultValue;
  double sum = 0;
  for (const auto& buff : timeBuffs) sum += buff->value;
  for (const auto& item : items) sum += item->value;
  // The default takes no part once there is an entry: 2 and 4 give 3 whatever it is.
  return sum / static_cast<double>(count);
}

double StatusInfo::Custom() const {
  if (Name() == "TotalDamage") {
    const auto input = [this](std::string_view stat) {
      for (const auto& status : affectedStatus)
        if (status && status->Name() == stat) return status->value;
      // A stat that is not in the list counts as 1, so a missing CriticalRate doubles the result
      // through the + 1 below.
      return 1.0;
    };
    // With damage 100, speed 2, rate 0.5 and critical damage 1.5 this is 100 * 2 * (1.5 * 1.5) =
    // 450.
    return input("AttackDamage") * input("AttackSpeed") *
           ((input("CriticalRate") + 1) * input("CriticalDamage"));
  }
  if (Name() == "HpRegen" || Name() == "Defence") {
    double result = defaultValue;
    // Unlike in the multiplier type, a zero counts here and makes the result 0.
    for (const auto& buff : timeBuffs) result *= buff->value;
    for (const auto& item : items) result *= item->value;
    return result;
  }
  return 0;
}

double StatusInfo::GetCalculateAttackValue(std::string_view attributeType, bool isBoss) {
  if (calculationType == StatusCalculationType::adder) {
    DropExpiredBuffs();
    double result = defaultValue;
    // Buffs are added whatever the element or target; only items are picked by id. For a Fire
    // attack on a boss, AttackDamageIncrease takes BossMonsterAttackDamage and ElementAttackDamage
    // but not NormalMonsterAttackDamage.
    for (const auto& buff : timeBuffs) result += buff->value;
    for (const auto& item : items)
      if (IsAddedToAttack(Name(), item->originId, attributeType, isBoss)) result += item->value;
    return result;
  }
  if (calculationType == StatusCalculationType::multiplier) {
    DropExpiredBuffs();
    double result = defaultValue;
    for (const auto& buff : timeBuffs) result *= buff->value != 0 ? buff->value : 1;
    const bool isElementAttack = Name() == "ElementAttackDamage";
    for (const auto& item : items) {
      // For ElementAttackDamage the id alone decides, so a matching zero makes the result 0; for
      // other stats zeros are skipped.
      const bool counts = isElementAttack
                              ? IsMultipliedIntoElementAttack(item->originId, attributeType)
                              : item->value != 0;
      if (counts) result *= item->value;
    }
    return result;
  }
  // The remaining types make no difference between attacks.
  return GetCalculateValue();
}

}  // namespace Orvik
