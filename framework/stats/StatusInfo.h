#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Event.h"
#include "framework/stats/StatusCalculationType.h"

namespace Orvik {

// What one source gives to a stat.
class StatusItemDouble {
 public:
  StatusItemDouble(std::string originId, double value)
      : originId(std::move(originId)), value(value) {}
  virtual ~StatusItemDouble() = default;

  // Only a change is told.
  void SetValue(double newValue);

  std::string originId;
  double value;
  Event<> onValueChanged;

 private:
  friend class StatusInfo;
  // How many its stat was given before it.
  int64_t place = 0;
};

// A contribution that ends at an instant, in UTC ticks.
class StatusTimeBuff : public StatusItemDouble {
 public:
  // The end action is also run by the clock at that instant, whether anybody asks for the stat or
  // not; so it may run twice and must not mind.
  StatusTimeBuff(std::string originId, double value, int64_t endTime, Callback<void()> onTimeEnd);

  int64_t endTime;
  Callback<void()> onTimeEnd;
};

// A contribution that counts only while its condition holds.
class StatusConditional : public StatusItemDouble {
 public:
  StatusConditional(std::string originId, double value, Callback<bool()> conditionFunc);

  void RefreshCondition();

  bool isActivated = false;
  Callback<bool()> conditionFunc;

 private:
  double activeValue;
};

// A stat: a number worked out of what its sources give, which it hands on to the stat that it
// feeds. Its name is its identity. A change runs on along the fed stats within the same call.
class StatusInfo : public DataAsset {
 public:
  int calculationPriority = 0;
  StatusCalculationType calculationType = StatusCalculationType::None;
  double defaultValue = 0;
  double value = 0;
  // Told after the value has changed.
  Event<> onValueChanged;
  // The stat that this one feeds, and those that feed this one.
  Ref<StatusInfo> affectingStatus;
  std::vector<Ref<StatusInfo>> affectedStatus;
  FIELDS(calculationPriority, calculationType, defaultValue)

  void SetStatusItem(std::string_view originId, double itemValue);
  bool RemoveStatusItem(std::string_view originId);
  bool HasStatusItem(std::string_view originId) const { return FindItem(originId); }
  // Without working the stat out anew, as are RemoveItems.
  void DeleteId(std::string_view originId);
  void RemoveItems() { items.clear(); }
  // Contributions, buffs and inputs: as if nobody had given anything yet.
  void RemoveAll();
  // Back to what changes nothing: 1 for a product, else 0.
  void SetStatusOriginDefault(std::string_view originId);
  // Replaces the origin's buff; the earlier one's end action still runs at its instant.
  void SetStatusTimeBuff(std::string_view originId, double buffValue, int64_t endTime,
                         Callback<void()> onTimeEnd = nullptr);

  void AddAffectedStatus(const Ref<StatusInfo>& status);
  void SetAffectingItemCalculate();
  void SetAffecting() { SetAffectingItemCalculate(); }

  virtual void Calculate();
  void RefreshValue() { Calculate(); }
  void OnRefreshByAffectingStatus() { Calculate(); }
  // Tells the listeners and the fed stat, changed or not.
  void OnValueChanged();

  // Drops buffs whose time is over and runs their end actions; stores nothing.
  double GetCalculateValue();
  // For one attack: some contributions count only for its attribute or against bosses.
  double GetCalculateAttackValue(std::string_view attributeType, bool isBoss);

  const std::vector<std::shared_ptr<StatusItemDouble>>& Items() const { return items; }
  const std::vector<std::shared_ptr<StatusTimeBuff>>& TimeBuffs() const { return timeBuffs; }

 private:
  StatusItemDouble* FindItem(std::string_view originId) const;
  template <class Item>
  void Insert(std::vector<std::shared_ptr<Item>>& list, std::shared_ptr<Item> item);
  void DropExpiredBuffs();
  double First() const;
  double Average();
  double Custom() const;

  // By origin, not by age: sums of fractions depend on their order, and the player who comes back
  // shall find the same numbers to the last digit.
  std::vector<std::shared_ptr<StatusItemDouble>> items;
  std::vector<std::shared_ptr<StatusTimeBuff>> timeBuffs;
  int64_t itemsGiven = 0;
};

}  // namespace Orvik
