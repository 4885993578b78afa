#pragma once

#include "ui/kit/panels/PanelOf.h"

class Image;

// What waits for the player from the time he was away. The button comes when there is something to
// fetch, and calls when the bag is full or an ad would add to it.
class AfkRewardPanel : public PanelOf<AfkRewardPanel> {
 public:
  // All that shows.
  Ref<SceneObject> look;
  Ref<SceneObject> alarm;
  FIELDS(look, alarm)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  BaseNavigationPanel& _Hide() override;

 private:
  void SetAlarm();
  void OnClick() { Raise(NavigationEventType::AfkRewardPopupOpen); }
};
