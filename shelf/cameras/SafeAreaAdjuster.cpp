/*
 * Waits until the game's configuration exists, then lowers the top anchor of its box, on Apple
 * devices whose screen is narrower than the target ratio. On those devices the log tells whether
 * the box was adjusted or skipped.
 */
#include "shelf/cameras/SafeAreaAdjuster.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Wait.h"
#include "engine/draw/Screen.h"
#include "engine/system/Format.h"
#include "engine/ui/Box.h"
#include "game/root/GameConfig.h"

COMPONENT(SafeAreaAdjuster)

namespace {

// Of the screen's height, beyond a quarter of what the safe area leaves out.
constexpr float reserve = 0.016f;

}  // namespace

Task<> SafeAreaAdjuster::AdjustOnApple() {
  if (!GameConfig::Instance()) co_await WaitUntil([] { return bool(GameConfig::Instance()); });
  // The component may have been destroyed during the wait, so this is asked before any member is
  // touched.
  if (!IsGone() && GameConfig::Instance()->isApple) Adjust();
}

void SafeAreaAdjuster::Adjust() {
  const Vec2 screen = Screen::Size();
  const float aspectRatio = screen.x / screen.y;
  const char* place = adjustForBottom ? "Bottom" : "Top";
  if (aspectRatio >= targetAspectRatio)
    return Log::Info(Format("[SafeAreaAdjuster-{0}] Skipped - AspectRatio {1:F3} >= {2:F3}", place,
                            aspectRatio, targetAspectRatio));

  Box& box = Box::Of(Owner());
  Anchor& anchor = box.anchor;
  // On a screen 2000 high with a safe height of 1800 this is 200 / 4 / 2000 + 0.016 = 0.041.
  const float notch = (screen.y - Screen::SafeArea().height) / 4 / screen.y + reserve;
  const Anchor before = anchor;
  // The bottom box loses half the notch from its present height, so a second call would shorten it
  // again. The lower limit is the old minimum, which is why that is set to 0 only afterwards.
  anchor.max.y = adjustForBottom ? std::max(anchor.min.y, anchor.max.y - notch / 2) : 1 - notch;
  anchor.min.y = 0;
  box.Changed();
  if (adjustForBottom)
    Log::Info(
        Format("[SafeAreaAdjuster-Bottom] Original: MinY={0:F3}, MaxY={1:F3}, "
               "NotchOffset={2:F3}, Adjusted: MinY={3:F3}, MaxY={4:F3}",
               before.min.y, before.max.y, notch / 2, anchor.min.y, anchor.max.y));
  else
    Log::Info(
        Format("[SafeAreaAdjuster-Top] Screen: {0}x{1}, AspectRatio: {2:F3}, "
               "AnchorMaxY: {3:F3}",
               screen.x, screen.y, aspectRatio, anchor.max.y));
}
