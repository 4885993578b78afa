/*
 * Shows a power value and its change, and plays one animation for a rise and another for a fall,
 * whose callback tells the onComplete listener.
 */
#include "ui/hud/battle/AttackPowerMessageItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "framework/text/VeldanUtil.h"
#include "ui/kit/motion/AnimatorUtil.h"

COMPONENT(AttackPowerMessageItem)

AttackPowerMessageItem& AttackPowerMessageItem::Set() {
  onComplete = nullptr;
  Owner().SetActive(false);
  return *this;
}

AttackPowerMessageItem& AttackPowerMessageItem::UpdatePower(int64_t value, int64_t change) {
  // Zero counts as a rise: a change of 0 is green and plays AttackPowerShow, -1 is red.
  const bool isFall = change < 0;
  power->SetText(Tandrel::VeldanUtil::CurrencyString(BigInteger(value)));
  changeValue->SetText(Tandrel::VeldanUtil::CurrencyString(BigInteger(change)));
  changeValue->color = isFall ? Color::Hex(0xff5050) : Color::Hex(0x24e715);
  AnimatorUtil::PlayAnimation(anim, isFall ? "AttackPowerDowngrade" : "AttackPowerShow",
                              {this, [](AttackPowerMessageItem& item) { item.onComplete(); }});
  return *this;
}
