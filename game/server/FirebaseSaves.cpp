// The player's save, and what the service has to tell him at once.
#include "engine/Engine.h"
#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "engine/core/Wait.h"
#include "engine/system/Storage.h"
#include "game/fronts/NavigationConnector.h"
#include "game/root/GameManager.h"
#include "game/save/SaveFile.h"
#include "game/save/UserInfoModel.h"
#include "game/scenes/SceneLoader.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SaveSender.h"
#include "server/ServiceLink.h"

namespace {

constexpr double secondsBetweenLooks = 5;

}  // namespace

std::string FirebaseManager::NowServerName() const {
  return "db" + std::to_string(nowServerIdx == 0 ? maxServerCount : nowServerIdx);
}

Task<DatabaseFetchResult> FirebaseManager::GetUserDatabaseAsync(int serverIdx) {
  if (GetUserId().empty()) {
    Log::Warning("아이디 없음");
    co_return DatabaseFetchResult::Failed;
  }
  const JsonValue asked =
      JsonValue::Object({{"server", serverIdx}, {"device", deviceId()}, {"writer", writer}});
  const ServerAnswer answer = co_await Ask("readSave", asked);
  if (answer.outcome != Outcome::Done) co_return DatabaseFetchResult::Failed;
  const JsonValue found = JsonValue::Parse(answer.text);
  writer = found["writer"].ToInt64();
  if (found["save"].IsNull()) {
    const std::optional<bool> isUnknown = co_await IsCopyUnknown();
    // He would begin anew, and his copy would be written over.
    if (!isUnknown) co_return DatabaseFetchResult::Failed;
    canUseCopy = *isUnknown;
    co_return DatabaseFetchResult::DataNotFound;
  }
  canUseCopy = false;
  userInfoStr = found["save"].ToText();
  co_return DatabaseFetchResult::Success;
}

// The copy of somebody whom the service knows is his, and he may still come back for it.
Task<std::optional<bool>> FirebaseManager::IsCopyUnknown() {
  if (!IsLocal()) co_return false;
  const std::string owner = SaveFile::OwnerOf(StorageFolder() + "/userInfo.json");
  if (owner.empty()) co_return true;
  const JsonValue asked = JsonValue::Object({{"userID", owner}});
  const ServerAnswer answer = co_await Ask("isPlayer", asked);
  if (answer.outcome != Outcome::Done) co_return std::nullopt;
  co_return !JsonValue::Parse(answer.text)["isPlayer"].ToBool();
}

void FirebaseManager::SetMyDatabase(int serverIdx) {
  nowServerIdx = serverIdx;
  saves =
      std::make_unique<SaveSender>(*link, SaveSender::Writer{session.session, serverIdx, writer});
  watching.Cancel();
  watching.Renew();
  WatchAccount().Forget();
}

void FirebaseManager::SaveUserInfo(const SaveStore::Parts& parts) {
  if (!saves) return Log::Warning("저장안함.");
  saves->Send(parts);
}

void FirebaseManager::SaveUserData(const std::string& userStr, Callback<void()> onSuccess,
                                   Callback<void()> onFailed) {
  if (!isAuthInited) return Log::Warning("오스 널");
  if (GetUserId().empty()) {
    Log::Warning("유저 아이디없음.");
    return onFailed();
  }
  JsonValue arguments =
      JsonValue::Object({{"server", nowServerIdx}, {"writer", writer}, {"isWhole", true}});
  try {
    arguments.Set("parts", JsonValue::Parse(userStr));
  } catch (const JsonError& error) {
    Log::Error("that is no save: " + std::string(error.what()));
    return onFailed();
  }
  Send("writeSave", arguments, [onSuccess, onFailed](const ServerAnswer& answer) {
    answer.outcome == Outcome::Done ? onSuccess() : onFailed();
  });
}

Task<> FirebaseManager::GetUserDatabase() {
  const int64_t before = writer;
  if (co_await GetUserDatabaseAsync(nowServerIdx) == DatabaseFetchResult::Failed)
    Log::Warning("실패.");
  // Another device had been the writer since.
  if (saves && writer != before) saves->Change({session.session, nowServerIdx, writer});
}

std::vector<SaveType> FirebaseManager::TakeRefusedParts() {
  return saves ? saves->TakeRefused() : std::vector<SaveType>();
}

bool FirebaseManager::IsSaveFailing() const { return saves && saves->IsFailing(); }

bool FirebaseManager::IsSaved() const { return saves && saves->IsIdle() && !saves->IsFailing(); }

void FirebaseManager::SetNicknameInServer(const std::string& nickname) {
  if (!GetUserId().empty()) Send("takeName", JsonValue::Object({{"userName", nickname}}));
}

// One small question for everything that cannot wait.
Task<> FirebaseManager::WatchAccount() {
  const CancelSource cancel = watching;
  while (!end) {
    const JsonValue asked = JsonValue::Object({{"writer", writer}});
    const std::string asker = session.session;
    ServerAnswer answer = co_await Ask("watch", asked);
    if (cancel.IsCancelled()) co_return;
    // What it says of the guest whom he has been until now is no news.
    if (asker != session.session) answer = {};
    if (answer.outcome == Outcome::SignedOut) EndGame(GameEnd::SignedOut);
    if (answer.outcome == Outcome::Done) {
      const JsonValue news = JsonValue::Parse(answer.text);
      if (news["isOtherDevice"].ToBool()) EndGame(GameEnd::OtherDevice);
      if (news["isBlocked"].ToBool()) EndGame(GameEnd::Blocked);
      if (news["emergency"].ToBool()) EndGame(GameEnd::Emergency);
      if (news["isMailAlarm"].ToBool() != isMailAlarm) {
        isMailAlarm = !isMailAlarm;
        NavigationConnector::Refresh();
        onMailChanged(isMailAlarm);
      }
    }
    hasLooked = true;
    co_await DelayReal(secondsBetweenLooks, cancel);
  }
}

void FirebaseManager::EndGame(GameEnd reason) {
  if (end) return;
  end = reason;
  watching.Cancel();
  const bool isLost = reason == GameEnd::OtherDevice || reason == GameEnd::SignedOut;
  if (isLost && Tandrel::GameManager::Exists()) UserInfoModel::Instance().stopSave = true;
  if (reason == GameEnd::OtherDevice && SceneLoader::NowScene() == SceneType::Intro)
    return Engine::Quit();
  Answers<GameEnds>::Ask({reason});
}
