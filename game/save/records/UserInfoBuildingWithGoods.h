#pragma once

#include "framework/saved/RecordPtr.h"
#include "framework/time/Date.h"
#include "game/save/records/UserInfoBuilding.h"
#include "game/save/records/UserInfoProduction.h"

// A building that holds goods and counts the ads watched for it.
template <class Self>
class UserInfoBuildingWithGoods : public UserInfoBuildingWithEvent<Self> {
 public:
  using UserInfoBuildingWithEvent<Self>::UserInfoBuildingWithEvent;

  void SetAd(int count, Date date, std::string_view eventName) {
    lastAdDate = date.UtcTicks();
    adCount = count;
    this->Raise(eventName);
  }
  // Tells that the goods have changed.
  void SaveProductionInfo(std::string_view eventName) { this->Raise(eventName); }

  RecordList<UserInfoProduction> productions;
  int adCount = 0;         // on the day of the last ad
  int64_t lastAdDate = 0;  // UTC ticks
};
