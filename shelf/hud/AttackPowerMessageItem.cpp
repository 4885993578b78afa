/*
 * Writes the new power and its change, then plays the state for a rise or a fall and calls
 * onComplete at its end. Set comes first, because it clears onComplete: a listener given earlier
 * would be lost.
 */
#include "shelf/hud/AttackPowerMessageItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "game/text/NumberDisplay.h"
#include "shelf/motion/AnimatorUtil.h"

COMPONENT(AttackPowerMessageItem)

using Tandrel::NumberDisplay;

AttackPowerMessageItem& AttackPowerMessageItem::Set() {
  onComplete = nullptr;
  Owner().SetActive(false);
  return *this;
}

AttackPowerMessageItem& AttackPowerMessageItem::UpdatePower(int64_t value, int64_t change) {
  // A change of 0 counts as a rise.
  const bool isFall = change < 0;
  power->SetText(NumberDisplay::Divided(value));
  // The sign is written separately, so -1500 becomes a minus and the text for 1500. Negating as a
  // BigInteger also works for the lowest int64_t, which has no positive counterpart in its own
  // type.
  changeValue->SetText(isFall ? "-" + NumberDisplay::Divided(-BigInteger(change))
                              : NumberDisplay::Divided(change));
  changeValue->color = isFall ? Color::Hex(0xff5050) : Color::Hex(0x24e715);
  // The listener is read when the animation reports its end, so it may still be set after this
  // call.
  AnimatorUtil::PlayAnimation(anim, isFall ? "AttackPowerDowngrade" : "AttackPowerShow",
                              {this, [](AttackPowerMessageItem& item) { item.onComplete(); }});
  return *this;
}
