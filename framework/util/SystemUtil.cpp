#include "framework/util/SystemUtil.h"

#include "engine/system/Device.h"
#include "engine/system/Numbers.h"

namespace Orvik {

void SystemUtil::AddItemInResult(OrderedMap<int64_t>& result, std::string_view itemName,
                                 int64_t value) {
  int64_t& sum = result[itemName];
  sum = WrapAdd(sum, value);
}

void SystemUtil::AddItemInResult(RecordList<UserInfoLong>& result, std::string_view itemName,
                                 int64_t value) {
  int64_t& sum = FindOrAddRecord(result, itemName)->value;
  sum = WrapAdd(sum, value);
}

std::string SystemUtil::GetLanagugeCode() {
  switch (Device::Language()) {
    case SystemLanguage::Korean:
      return "ko";
    case SystemLanguage::Japanese:
      return "ja";
    default:
      return "en";
  }
}

}  // namespace Orvik
