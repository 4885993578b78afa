#include "ui/screens/afk/RestWatch.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/input/Input.h"
#include "framework/time/ScheduleSystem.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "game/scenes/FieldSceneFlowState.h"
#include "game/settings/GameSetting.h"
#include "ui/kit/events/NavigationEvent.h"

COMPONENT(RestWatch)

void RestWatch::OnCreate() {
  auto& clock = Orvik::ScheduleSystem::Instance();
  clock.AddUpdateAction({this, &RestWatch::Look});
  clock.AddScheduleForSecond({this, &RestWatch::OnSecond});
}

// A mouse stays where it was left; a tap can be over before the next second.
void RestWatch::Look() {
  const bool isTouched = std::ranges::any_of(Input::Pointers(), [](const Pointer& pointer) {
    return pointer.isDown || pointer.wasPressed || pointer.wasReleased;
  });
  const Vec2 place = Input::MainPointer().position;
  if (std::exchange(lastPlace, place) != place || isTouched) untouched = 0;
}

// Counted one by one: a device that slept comes back to where it was.
void RestWatch::OnSecond() {
  const auto& root = Tandrel::GameManager::Instance();
  if (!root.gameSetting->canSleepMode || root.startRunStep != FieldSceneFlowState::End ||
      PopupConnector::IsOpen() || BottomConnector::IsOpen())
    untouched = 0;
  if (++untouched < secondsUntilRest) return;
  untouched = 0;
  NavigationEvent(nullptr, NavigationEventType::OfflinePopupOpen, nullptr);
}
