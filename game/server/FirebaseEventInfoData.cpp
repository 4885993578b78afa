#include "game/server/FirebaseEventInfoData.h"

#include "framework/time/DateTimeUtil.h"
#include "game/server/FirebaseManager.h"

std::optional<Date> FResult_EventItem::startDate() const {
  return DateTimeUtil::TryConvertTime(e_start);
}
std::optional<Date> FResult_EventItem::endDate() const {
  return DateTimeUtil::TryConvertTime(e_etime);
}

FirebaseEventInfoData::FirebaseEventInfoData(E_Function type, const IFresult& result) {
  if (type == E_Function::fun_getEventList)
    Set(static_cast<const FReuslt_GetEventList&>(result).result.at(0).eventlist);
  else if (type == E_Function::fun_startCheck)
    Set(static_cast<const FResult_StartCheck&>(result).result.at(0).eventlist);
}

void FirebaseEventInfoData::Set(std::vector<FResult_EventItem> events) {
  eventlist = std::move(events);
  lastUpdateDate = DateTimeUtil::Now();
}

bool FirebaseEventInfoData::isRefreshOn() {
  const auto& told = FirebaseManager::Instance().eventInfo;
  return !told || !DateTimeUtil::IsSameHour(told->lastUpdateDate, DateTimeUtil::Now());
}
