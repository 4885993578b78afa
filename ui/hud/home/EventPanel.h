#pragma once

#include "tables/events/EventType.h"
#include "ui/kit/panels/PanelOf.h"

class GameEventInfo;
class Image;
class Text;

// Leads to an event of one kind. It is there while one runs, and says how long, or how
// soon it brings more.
//
//   <Use template="EventPanel" id="Event_MissionShop" type="MissionShop"/>
class EventPanel : public PanelOf<EventPanel> {
 public:
  EventType type = EventType::None;
  Ref<Image> icon;
  Maybe<Text> remainTime;
  Maybe<SceneObject> alarm;
  FIELDS(type, icon, remainTime, alarm)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  bool ShowsItself() const override { return true; }

 protected:
  void OnCreate() override;

 private:
  GameEventInfo* Info() const;
  void OnClick();
};
