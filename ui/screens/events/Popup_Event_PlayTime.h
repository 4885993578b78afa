#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/BasePopup.h"

class GameEvent_Connect;
class GiftBox;
class Image;
class Text;

// The gifts that come while he plays today. A tap on any raises RewardGetPlayTimeEvent; its opener
// pays all that he has reached.
class Popup_Event_PlayTime : public PopupOf<Popup_Event_PlayTime> {
 public:
  // How long until there is more.
  Ref<Text> time;
  // How far he has come to the last gift.
  Ref<Image> gauge;
  std::vector<Ref<GiftBox>> items;
  FIELDS_OF(BasePopup, time, gauge, items)

  // While there is such an event.
  static bool Open();

  Popup_Event_PlayTime& Set(const std::string& event);
  // Null before it is set.
  GameEvent_Connect* Info() const;
  // The gift at that place is seen, while it is fetched.
  Popup_Event_PlayTime& Play(int index);
  BasePopup& _Set(const std::string& event) override { return Set(event); }
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void SetTime();

  std::string identifier;
};
