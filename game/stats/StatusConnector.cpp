/*
 * Brings the stats of the hero's side together from configured assets and catalogue rows, links
 * them to one another and answers questions about them. Set has to run first, since both forms of
 * Find read the statusMap and finals that it fills. Calculate then resets the values, lets the
 * sources push and works the stats out by priority. GetValue and GetStatus calculate a stat again
 * before they answer, while title, icon and display type come from its statusFinal row without a
 * calculation. Battle power is a separate sum over PowerSource::all.
 */
#include "game/stats/StatusConnector.h"

#include <algorithm>
#include <stdexcept>

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "game/save/parts/SavedPart.h"
#include "game/stats/StatusSource.h"
#include "tables/common/DB_DataStatus.h"

DATA_ASSET(StatusConnector)

namespace {

// One that fails leaves the stats of all others right.
void Push(const StatusSource& source, StatusConnector& statusConnector) {
  Guard([&] { source.push(SavedPart::Whole(), statusConnector); },
        [&] { return "stats of " + EnumName(source.origin); });
}

}  // namespace

// --- Set-up ---

void StatusConnector::Set() {
  // A row whose name no configured stat bears gets a stat made for it. ofCatalogue owns that stat
  // and infos gets only the plain pointer, so ofCatalogue must keep its entries as long as infos
  // is in use.
  for (const auto& row : DB_DataStatus::FindEntities()) {
    const auto isNamed = [&](const auto& info) { return info->Name() == row->name(); };
    if (std::any_of(infos.begin(), infos.end(), isNamed)) continue;
    ofCatalogue.push_back(Make<Tandrel::StatusInfo>());
    ofCatalogue.back()->SetName(row->name());
    infos.push_back(ofCatalogue.back().get());
  }
  // The priority that the sort below goes by comes out of the row, so this has to come first.
  for (const auto& info : infos) info->Set(DB_DataStatus::GetEntity(info->Name()));
  // Stable, so that stats of equal priority keep their order, configured ones before those added
  // from the catalogue.
  std::stable_sort(infos.begin(), infos.end(), [](const auto& a, const auto& b) {
    return a->calculationPriority < b->calculationPriority;
  });

  statusMap = {};
  for (const auto& info : infos) statusMap[info->Name()] = info;
  // Find uses the value of a FinalStatusType as the index into finals. That holds only while the
  // members other than None count up from 0 without a gap. A member that the catalogue lacks still
  // takes its place, as null.
  finals.clear();
  for (const auto& member : EnumMembers<FinalStatusType>())
    if (member.value != FinalStatusType::None) finals.push_back(statusMap.Get(member.name).Get());

  for (const auto& info : infos) {
    if (const auto* inputs = info->data->affectedStatus())
      for (const auto& input : *inputs) info->AddAffectedStatus(&Find(input->name()));
  }
  // The same kind of link told from the other end: a row may name the stat that it feeds, and that
  // stat then gets this one as an input.
  for (const auto& info : infos) {
    const std::string& fed = info->data->affetingStatus();
    if (fed.empty()) continue;
    info->affectingStatus = &Find(fed);
    info->affectingStatus->AddAffectedStatus(info);
  }
  for (const auto& info : infos) info->SetAffectingItemCalculate();
  // Only now: while the stats come up, some of them stand above their caps for a moment.
  for (const auto& info : infos)
    if (const auto exchange = info->data->maxValueExchangeStatus())
      info->exchangeStatus = &Find(exchange->name());
}

// The sources push before anything is worked out, or the values would rest on old contributions.
// infos is sorted, so a stat with a low priority number is calculated before one with a higher
// number.
void StatusConnector::Calculate() {
  SetDefault();
  RefreshAll();
  for (const auto& info : infos) info->Calculate();
}

// Puts back the values alone; what sources have pushed is not touched here.
void StatusConnector::SetDefault() {
  for (const auto& info : infos) info->value = info->defaultValue;
}

void StatusConnector::RefreshAll() {
  for (const StatusSource& source : StatusSource::all) Push(source, *this);
}

void StatusConnector::RefreshOrigin(StatusOriginType origin) {
  for (const StatusSource& source : StatusSource::all)
    if (source.origin == origin) Push(source, *this);
}

// Clears first, so a second call replaces the action instead of adding to it. Other listeners of
// that stat are dropped as well.
void StatusConnector::SetBattlePowerAction(const Callback<void()>& action) {
  auto& changed = Find(FinalStatusType::BattlePower).onValueChanged;
  changed.Clear();
  changed += action;
}

// --- Stats and values ---

Tandrel::StatusInfo& StatusConnector::Find(FinalStatusType status) const {
  // A negative value turns into a huge index and fails the bounds test, so it ends in the
  // exception too.
  const auto index = static_cast<size_t>(status);
  if (index < finals.size() && finals[index]) return *finals[index];
  throw std::out_of_range("there is no stat " + EnumName(status));
}

Tandrel::StatusInfo& StatusConnector::Find(std::string_view name) const {
  if (const auto* info = statusMap.Find(name)) return **info;
  throw std::out_of_range("there is no stat " + std::string(name));
}

Ref<Tandrel::StatusInfo> StatusConnector::GetStatus(FinalStatusType status) {
  Find(status).Calculate();
  return &Find(status);
}

Ref<Tandrel::StatusInfo> StatusConnector::GetStatus(std::string_view name) {
  Find(name).Calculate();
  return &Find(name);
}

// Buffs multiply one another: 1.5 and 2 give 3. With none the factor is 1.
double StatusConnector::GetAttackBuff() {
  double factor = 1;
  for (const auto& buff : Instance()->Find(FinalStatusType::AttackDamage).TimeBuffs())
    factor *= buff->value;
  return factor;
}

double StatusConnector::GetValue(FinalStatusType status) { return Instance()->Find(status).Read(); }
double StatusConnector::GetValue(std::string_view name) { return Instance()->Find(name).Read(); }

double StatusConnector::GetEnemyTypeAttackPower(bool isBoss) {
  return GetValue(isBoss ? FinalStatusType::BossMonsterAttackDamage
                         : FinalStatusType::NormalMonsterAttackDamage);
}

// The gain of all elements and that of this one are added before the multiplier applies: 0.2 and
// 0.3 with a multiplier of 1.5 give 0.75. For an attribute that is no element the multiplier is 0,
// and so is the product.
double StatusConnector::GetElementAttackPower(AttributeType attribute) {
  return (GetValue(FinalStatusType::AllElementAttackDamage) +
          GetElementValue(FinalStatusType::FireElementAttackDamage, attribute)) *
         GetElementValue(FinalStatusType::FireElementAttackDamageMultiplier, attribute);
}

double StatusConnector::GetElementValue(FinalStatusType ofFire, AttributeType element,
                                        double ifNone) {
  // As FinalStatusType lists them, wherever elements have stats of their own.
  constexpr AttributeType elements[] = {AttributeType::Fire, AttributeType::Water,
                                        AttributeType::Wind, AttributeType::Electric};
  // The place in the list is the distance from the stat of fire: Wind stands at 2, so its stat is
  // two further on. A new member put between the four in FinalStatusType would break this.
  const auto found = std::find(std::begin(elements), std::end(elements), element);
  if (found == std::end(elements)) return ifNone;
  return GetValue(static_cast<FinalStatusType>(static_cast<int>(ofFire) +
                                               static_cast<int>(found - std::begin(elements))));
}

// Adds up anew on each call and leaves battlePower alone, which is what lets Lend compare the two.
BigInteger StatusConnector::GetBattlePower() {
  BigInteger sum;
  for (const PowerSource& source : PowerSource::all) sum += source.power();
  return sum;
}

// --- How stats are shown ---

RowPtr<DB_DataStatusFinal> StatusConnector::GetfinalData(FinalStatusType status) {
  return Find(status).statusFinal;
}

RowPtr<DB_DataStatusFinal> StatusConnector::GetfinalData(std::string_view name) {
  return Find(name).statusFinal;
}

std::string StatusConnector::GetStatusLocalName(std::string_view name) {
  return Instance()->Find(name).GetTitleString();
}

E_DisplayType StatusConnector::GetStatusDisplayType(std::string_view name) {
  return Instance()->GetfinalData(name)->displayType();
}

std::string StatusConnector::GetIcon(std::string_view name) {
  return Instance()->GetfinalData(name)->spriteIcon();
}

// Reads the table directly, so it needs neither the instance nor Set.
RowPtr<DB_DataStatus> StatusConnector::GetStatusData(std::string_view name) {
  return DB_DataStatus::GetEntity(name);
}
