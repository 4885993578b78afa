/*
 * Adds to a counter, stamps it with the device's local time and tells the subscribers.
 */
#include "shelf/systems/LogItem.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/system/Device.h"
#include "engine/system/Numbers.h"

void LogItem::AddCount(int64_t added) {
  if (added < 0) Log::Error("an event was counted less than 0 times: " + std::to_string(added));
  count = WrapAdd(count, added);
  const int64_t now = Time::Device();
  lastEventDate =
      (Date(1970, 1, 1) + Duration(now)).At(Device::UtcOffsetMinutes(now / Duration::perSecond));
  // Last, so that subscribers already find the new total and date.
  onEventAction(added);
}
