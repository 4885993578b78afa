#pragma once

#include "framework/stats/StatusInfo.h"
#include "tables/layer/RowPtr.h"

class DB_DataStatus;
class DB_DataStatusFinal;

namespace Tandrel {

// A stat of the game: set up from its row of the catalogue, capped, and what goes beyond the cap
// becomes something in another stat.
class StatusInfo : public Orvik::StatusInfo {
 public:
  Ref<StatusInfo> exchangeStatus;
  double exchangeRatio = 0;
  // 0 or less is no cap.
  double maxValue = 0;
  RowPtr<DB_DataStatus> data;
  RowPtr<DB_DataStatusFinal> statusFinal;
  // What the last calculation handed on.
  double exchangeValue = 0;
  bool isOverMaxValue = false;
  // The developers' own value in place of all that.
  bool isCheat = false;
  double cheatValue = 0;
  FIELDS_OF(Orvik::StatusInfo, isCheat, cheatValue)

  void Set(RowPtr<DB_DataStatus> row);
  void Calculate() override { Cap(GetCalculateValue()); }
  // For one attack of that attribute.
  void CalculateAttack(std::string_view attributeType, bool isBoss) {
    Cap(GetCalculateAttackValue(attributeType, isBoss));
  }
  bool IsOverMaxValue();
  // As battles and screens count it, worked out anew.
  double Read() {
    Calculate();
    return isCheat ? cheatValue : value;
  }

  std::string GetTitleString() const;
  // As the hero's page lists it: what an element gains includes what all elements do.
  std::string GetValueString() const;
  // The title of the stat that gets the excess, with what it gets. Where none does, that this one
  // rises no more.
  std::string GetOverValueString() const;
  std::string GetOverValueStringLine() const;

 private:
  void Cap(double calculated);
  std::string ExchangeText() const;
};

}  // namespace Tandrel
