#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class GameEvent_Attendance;
class GiftBox;
class Icon;
class Image;
class Text;

// The page of a board that the player has come to: what he has fetched, what today brings and what
// tomorrow. A tap on a day raises RewardGetPlayTimeEvent; its opener pays.
//
//   popup->Set("Event2").SetEvent({popup.Get(), Claim});
class Popup_Event_Attendance : public PopupOf<Popup_Event_Attendance> {
 public:
  // Each bears the name of its event.
  std::vector<Ref<Image>> banners;
  Ref<Text> description;
  std::vector<Ref<GiftBox>> items;
  // While today's gift waits.
  Ref<ButtonSet> claim;
  // How long until there is more, and what it will be.
  Ref<SceneObject> next;
  Ref<Text> time;
  Ref<Icon> nextGift;
  FIELDS_OF(BasePopup, banners, description, items, claim, next, time, nextGift)
  METHODS_OF(BasePopup, OnClickClaim)

  Popup_Event_Attendance& Set(const std::string& event);
  // Null before it is set.
  GameEvent_Attendance* Info() const;
  // What was fetched last is seen.
  Popup_Event_Attendance& Play();
  BasePopup& _Set(const std::string& event) override { return Set(event); }
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnClickClaim() { Raise(PopupEventType::RewardGetPlayTimeEvent); }
  void SetTime();

  std::string identifier;
  // Its place on the page.
  size_t today = 0;
};
