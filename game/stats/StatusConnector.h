#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/IndexedMap.h"
#include "engine/system/BigInteger.h"
#include "framework/base/SingletonScriptableObject.h"
#include "framework/text/E_DisplayType.h"
#include "game/stats/FinalStatusType.h"
#include "game/stats/StatusInfo.h"
#include "game/stats/StatusOriginType.h"
#include "tables/common/AttributeType.h"

// The stat hub: all stats of the hero's side, and what each source gives to them. Battles and
// screens ask it for values:
//
//   const double speed = StatusConnector::GetValue(FinalStatusType::AttackSpeed);
//
// and sources push theirs under a name of their own, which no other source uses:
//
//   hub.statusMap.Get("AttackDamageMultiplier")->SetStatusItem("Weapon3", 0.25);
class StatusConnector : public SingletonScriptableObject<StatusConnector> {
 public:
  // The stats that content configures. The catalogue's others join them in Set.
  std::vector<Maybe<Tandrel::StatusInfo>> infos;
  FIELDS(infos)

  IndexedMap<Ref<Tandrel::StatusInfo>> statusMap;
  // As last shown to the player.
  BigInteger battlePower;

  // Links the stats as the catalogue says. Once, when the player's state is there.
  void Set();
  // Every stat from nothing: all sources, then all values.
  void Calculate();
  void RefreshAll();
  // Has one source push its contributions again.
  void RefreshOrigin(StatusOriginType origin);
  void SetDefault();

  // Worked out anew, as are values. Asking for a stat that does not exist ends the callback that
  // asks.
  Ref<Tandrel::StatusInfo> GetStatus(FinalStatusType status);
  Ref<Tandrel::StatusInfo> GetStatus(std::string_view name);
  static double GetValue(FinalStatusType status);
  static double GetValue(std::string_view name);
  // What multiplies all that the hero strikes with, for a while.
  static double GetAttackBuff();

  RowPtr<DB_DataStatusFinal> GetfinalData(FinalStatusType status);
  RowPtr<DB_DataStatusFinal> GetfinalData(std::string_view name);
  static std::string GetStatusLocalName(std::string_view name);
  static E_DisplayType GetStatusDisplayType(std::string_view name);
  static std::string GetIcon(std::string_view name);
  static RowPtr<DB_DataStatus> GetStatusData(std::string_view name);

  // What the hero's attacks gain against bosses, or against all others.
  static double GetEnemyTypeAttackPower(bool isBoss);
  // What attacks of an element gain; 0 for attributes that are none.
  static double GetElementAttackPower(AttributeType attribute);
  // The stat of an element, found from that of fire: GetElementValue(FireElementResistance, Wind).
  static double GetElementValue(FinalStatusType ofFire, AttributeType element, double ifNone = 0);

  void SetBattlePowerAction(const Callback<void()>& action);
  void SetBeforeStage() {}

  // The strength of the hero's side in one number, worked out when asked for.
  static BigInteger GetBattlePower();
  void SetBattlePower() { battlePower = GetBattlePower(); }
  // Changes what the hero has only while he fights: the player is told of no rise or fall by it.
  template <class Change>
  void Lend(Change change) {
    const BigInteger untold = GetBattlePower() - battlePower;
    change();
    battlePower = GetBattlePower() - untold;
  }

 private:
  Tandrel::StatusInfo& Find(FinalStatusType status) const;
  Tandrel::StatusInfo& Find(std::string_view name) const;

  // Those that no asset configures.
  std::vector<std::shared_ptr<Tandrel::StatusInfo>> ofCatalogue;
  // By the value of their member of FinalStatusType; null where the catalogue has none.
  std::vector<Tandrel::StatusInfo*> finals;
};
