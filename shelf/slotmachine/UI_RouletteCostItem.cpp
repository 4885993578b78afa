/*
 * Shows and hides one coin through the object of its animation, and reports when the coin has
 * come. Set comes first, for it drops the listener.
 */
#include "shelf/slotmachine/UI_RouletteCostItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(UI_RouletteCostItem)

UI_RouletteCostItem& UI_RouletteCostItem::Set(int number) {
  onEvent = nullptr;
  // Counted from 1 for the player: number 0 reads "1".
  num->SetText(std::to_string(number + 1));
  return Refresh();
}

UI_RouletteCostItem& UI_RouletteCostItem::SetEvent(Callback<void()> value) {
  onEvent = std::move(value);
  return *this;
}

UI_RouletteCostItem& UI_RouletteCostItem::PlayShow() {
  // Off and on again, so that a coin already showing starts anew.
  anim->Owner().SetActive(false);
  anim->Owner().SetActive(true);
  anim->Delay("SkillCostShow", {this, [](UI_RouletteCostItem& self) { self.onEvent(); }});
  return *this;
}

UI_RouletteCostItem& UI_RouletteCostItem::PlayHide() {
  // The listener is not told of hiding.
  anim->PlayTrigger("hide");
  return *this;
}

UI_RouletteCostItem& UI_RouletteCostItem::Refresh() {
  anim->Owner().SetActive(false);
  return *this;
}
