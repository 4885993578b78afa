/*
 * Plays one short text at a time: SetText starts it, and the end of the animation leads to
 * Complete, which hides the object and tells the listener.
 */
#include "shelf/slotmachine/UI_BattleBuffCostItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(UI_BattleBuffCostItem)

UI_BattleBuffCostItem& UI_BattleBuffCostItem::SetText(const std::string& text) {
  // Drops the old listener too, so SetEvent must follow SetText.
  Stop();
  Owner().SetActive(true);
  label01->SetText(text);
  label02->SetText(text);
  animPlayer->Delay("CostTextShow", {this, &UI_BattleBuffCostItem::Complete});
  return *this;
}

UI_BattleBuffCostItem& UI_BattleBuffCostItem::SetEvent(Callback<void()> value) {
  onEvent = std::move(value);
  return *this;
}

void UI_BattleBuffCostItem::Stop() {
  onEvent = nullptr;
  animPlayer->Stop();
  Owner().SetActive(false);
}

void UI_BattleBuffCostItem::Complete() {
  Owner().SetActive(false);
  // Emptied before the call, so a listener that starts the next text keeps the listener it sets.
  std::exchange(onEvent, nullptr)();
}
