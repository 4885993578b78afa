#pragma once

#include <vector>

#include "ui/screens/events/MissionEventPopup.h"

struct EventMissionShopScrollData : EventScrollData {
  MissionEvent::Mission mission;
  RecordPtr<QuestInfo> quest;
};

// What a mission asks and pays, how far the player has come, and the button that claims it.
class UI_EventMissionListItem : public EventRowOf<EventMissionShopScrollData> {
 public:
  Ref<Text> info;
  // It begins anew tomorrow.
  Ref<SceneObject> daily;
  std::vector<Ref<Tandrel::ItemBox>> boxes;
  Ref<Image> gauge;
  Ref<Text> progress;
  Ref<ButtonSet> button;
  Ref<SceneObject> alarm;
  // In place of the button, once it is claimed.
  Ref<SceneObject> received;
  FIELDS(info, daily, boxes, gauge, progress, button, alarm, received)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnChanged(QuestInfo& quest);
};
