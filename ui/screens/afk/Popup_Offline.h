#pragma once

#include "engine/core/Math.h"
#include "framework/time/Date.h"
#include "ui/kit/popup/BasePopup.h"

class Image;
class Slider;
class Text;

// The game at rest: the clock and the battery on a dark screen, which darkens further until
// somebody touches it, moves the mouse or comes back to its window. A slide wakes the game.
class Popup_Offline : public PopupOf<Popup_Offline> {
 public:
  // All of what follows about it, hidden on a device that has none.
  Ref<SceneObject> battery;
  Ref<Text> bettery;
  Ref<Image> betteryGauge;
  Ref<SceneObject> charge;
  Ref<Text> am_pm;
  Ref<Text> time;
  // How full the town is: of seeds, and of what its farms have grown.
  Ref<Text> remainSeed;
  Ref<Text> remainStorage;
  Ref<Slider> slider;
  Ref<SceneObject> screenSaver;
  FIELDS_OF(BasePopup, battery, bettery, betteryGauge, charge, am_pm, time, remainSeed,
            remainStorage, slider, screenSaver)
  METHODS_OF(BasePopup, OnSlide, OnRelease, OnClickScreenSavetClose)

  BasePopup& _Show() override;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnFocus(bool hasFocus) override;

 private:
  void SetTime();
  void OnSlide(float value);
  void OnRelease(float value);
  void OnClickScreenSavetClose();

  // When it was last touched.
  Date startTime;
  Vec2 lastPlace{};
};
