#include "game/server/AccountWatch.h"

#include <algorithm>
#include <utility>

#include "engine/Engine.h"
#include "engine/core/Answers.h"
#include "engine/core/Wait.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "game/save/parts/SavedPurchase.h"
#include "game/scenes/SceneLoader.h"
#include "game/server/FirebaseManager.h"

namespace {

constexpr double secondsBetweenLooks = 5;

}  // namespace

void AccountWatch::Watch(FirebaseManager& server) {
  watching.Cancel();
  watching.Renew();
  Look(server).Forget();
}

// One small question for everything that cannot wait.
Task<> AccountWatch::Look(FirebaseManager& server) {
  AccountWatch& self = server;
  const CancelSource cancel = self.watching;
  while (!self.end) {
    const JsonValue asked = JsonValue::Object({{"writer", server.GetWriter()}});
    const std::string asker = server.GetUserId();
    ServerAnswer answer = co_await server.Ask("watch", asked);
    if (cancel.IsCancelled()) co_return;
    // What it says of the guest whom he has been until now is no news.
    if (asker != server.GetUserId()) answer = {};
    if (answer.outcome == Outcome::SignedOut) self.EndGame(GameEnd::SignedOut);
    if (answer.outcome == Outcome::Done) {
      const JsonValue news = JsonValue::Parse(answer.text);
      if (news["hasGoneBack"].ToBool()) self.EndGame(GameEnd::GoneBack);
      if (news["isOtherDevice"].ToBool()) self.EndGame(GameEnd::OtherDevice);
      if (news["isBlocked"].ToBool()) self.EndGame(GameEnd::Blocked);
      if (news["emergency"].ToBool()) self.EndGame(GameEnd::Emergency);
      self.mails.clear();
      for (const JsonValue& mail : news["mails"]) self.mails.push_back(mail.ToString());
      // An older service names none and tells only that there are some.
      if (self.mails.empty() && news["isMailAlarm"].ToBool()) self.mails.emplace_back();
      self.CheckMails();
    }
    self.hasLooked = true;
    co_await DelayReal(secondsBetweenLooks, cancel);
  }
}

void AccountWatch::CheckMails() {
  const auto isTaken = [](const std::string& mail) {
    return Tandrel::GameManager::Exists() && SavedPurchase::Instance().HasReceivedMail(mail);
  };
  const bool isAny = !std::ranges::all_of(mails, isTaken);
  if (std::exchange(isMailAlarm, isAny) != isAny) onMailChanged(isAny);
}

void AccountWatch::EndGame(GameEnd reason) {
  if (end) return;
  end = reason;
  StopWatching();
  // Nothing is stored any more. An emergency may pass.
  if (reason != GameEnd::Emergency && Tandrel::GameManager::Exists()) {
    auto& player = UserInfoModel::Instance();
    // For the day on which the service takes his saves again, or for him to choose at the next
    // start.
    if (reason != GameEnd::OtherDevice) player.SaveAll();
    player.stopSave = true;
  }
  if (reason == GameEnd::OtherDevice && SceneLoader::NowScene() == SceneType::Intro)
    return Engine::Quit();
  Answers<GameEnds>::Ask({reason});
}
