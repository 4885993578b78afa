#include "startup/hub/FirstCall.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/server/FirebaseManager.h"
#include "liveops/quests/QuestModel.h"
#include "ui/screens/story/Popup_Opening.h"

COMPONENT(FirstCall)

FirstCall& FirstCall::SetComplete(Callback<void()> value) {
  onComplete = std::move(value);
  return *this;
}

void FirstCall::OnStart() {
  cts.Renew();
  Execute().Forget();
}

Task<> FirstCall::Execute() {
  if (QuestModel::GetMainQuestLevel() <= 1) co_await TellOpening();
  const Completion<> isFetched;
  ShortcutModel::Move(ShortcutType::Attendance, [isFetched] { isFetched.Set(true); });
  co_await isFetched.Wait(cts);
  onComplete();
}

Task<> FirstCall::TellOpening() {
  const auto opening = PopupConnector::Show<Popup_Opening>();
  if (!opening) co_return;
  opening->SetEvent({this, [](FirstCall& self, const PopupEventDataPtr&, PopupEventType type) {
                       self.isTold |= type == PopupEventType::Close;
                     }});
  co_await WaitUntil([&] { return isTold || !opening; }, cts);
  // One that has ended by itself is gone by then.
  co_await NextFrame(cts);
  if (opening) opening->Hide();
  FirebaseManager::Instance().LogNewUserEvent(FirebaseManager::openingSeen);
}
