/*
 * Notes the circumstances of a save on writing, and on reading gives back only the daily refresh
 * date and the version of the app that wrote it.
 */
#include "game/save/SerializedUserInfo_Core.h"

#include "engine/system/Device.h"
#include "framework/saved/UserInfoDateTimeOffset.h"
#include "game/server/CdnSystem.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"

void SerializedUserInfo_Core::SerializeInfo(const UserInfoModel& state) {
  lastSaveDate = DateTimeUtil::NowTicks();
  dailyRefreshDate = state.dailyRefreshDate->dateTicks;
  // Without a patch system, dbVersion keeps what was read before.
  if (SystemManager::Exists())
    if (const auto& patches = SystemManager::Instance().cdnSystem)
      dbVersion = patches->nowCdnVersion;
  appVersion = Device::AppVersion();
  platform = "a";
  language = EnumName(Device::Language());
  isGuest = FirebaseManager::Instance().isGuest;
}

void SerializedUserInfo_Core::Overwrite(UserInfoModel& state) {
  state.dailyRefreshDate->Set(dailyRefreshDate, "Json");
  state.originalDataVersion = appVersion;
}
