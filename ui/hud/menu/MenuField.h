#pragma once

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"

// Moves the field up where the menu covers its lower part: a little for the bar, for the battles'
// own panels stand above it, and more while a page is open, so that whoever reads it still sees his
// hero.
class MenuField : public Component {
 public:
  // In units of the screen: in battles, and how much more with a page.
  float rest = 0;
  float lift = 0;
  // With a page in town, where the hero stands lower.
  float townLift = 0;
  // How much more for each unit that the screen is taller than the least: the page grows faster
  // there than the hero's place rises.
  float townRise = 0;
  FIELDS(rest, lift, townLift, townRise)

  void SetUp(bool value);

 protected:
  void OnStart() override { Show(Height(false)); }
  // The window may be given another shape.
  void OnUpdate() override;

 private:
  // Of the screen's height.
  double Height(bool isUp) const;
  void Show(double height);
  float ScreenHeight() const;

  bool isUp = false;
  double shown = 0;
  // Of the screen as it was when that was shown.
  float shownOn = 0;
  Tween glide;
};
