#include "ui/hud/buffs/UI_RouletteItem.h"

#include <iterator>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "ui/hud/buffs/BuffTexts.h"
#include "ui/kit/items/Icon.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(UI_RouletteItem)

using Tandrel::StringUtil;

namespace {

// By rank; the last says that there is no more.
constexpr uint32_t levelColors[] = {0xFFFFFF, 0xE9D4B4, 0x66FF00, 0x4DB7FF,
                                    0xC274FF, 0xFF7B47, 0xFFF600, 0xFF4646};
constexpr int maxLevel = std::size(levelColors) - 1;

}  // namespace

UI_RouletteItem& UI_RouletteItem::Set() {
  data = nullptr;
  onEvent = nullptr;
  return Refresh();
}

UI_RouletteItem& UI_RouletteItem::Refresh() {
  title->SetText(StringUtil::GetString("stage_slot_buff"));
  info->SetText(StringUtil::GetString("stage_combat_effect_empty_desc"));
  plate->SetActive(false);
  SetLevel(0);
  effect->Owner().SetActive(false);
  anim->PlayAnimation("SkillBuff_default");
  for (const auto& icon : icons) icon->SetIcon("").SetBackground(0);
  return SetIndicator(false);
}

UI_RouletteItem& UI_RouletteItem::Set(RowPtr<DB_StageCombatEffect> row) {
  SetIcon();
  SetInfo();
  data = row;
  return SetIndicator(false);
}

UI_RouletteItem& UI_RouletteItem::SetEvent(Callback<void(RouletteEventType)> value) {
  onEvent = std::move(value);
  return *this;
}

UI_RouletteItem& UI_RouletteItem::SetIndicator(bool isOn) {
  inidcator->SetActive(isOn);
  return *this;
}

void UI_RouletteItem::SetIcon() {
  if (!data) return;
  for (const auto& icon : icons) icon->SetIcon(data->spriteIcon()).SetBackground(data->rank());
  SetLevel(data->rank());
}

void UI_RouletteItem::SetInfo() {
  plate->SetActive(static_cast<bool>(data));
  info->SetText(data ? StringUtil::Format("{0}\n<color=#17803f>+{1}</color>",
                                          StringUtil::GetString(data->explainLocalizationKey()),
                                          BuffTexts::ValueOf(*data))
                     : StringUtil::GetString("stage_combat_effect_empty_desc"));
}

void UI_RouletteItem::SetLevel(int level) {
  if (level > maxLevel) return;
  for (const auto& label : levels) {
    label->SetText(level == maxLevel ? "MAX" : StringUtil::GetString("common_desc_level", level));
    label->color = Color::Hex(levelColors[level]);
    // The plus of an empty slot says it all.
    label->Owner().SetActive(level > 0);
  }
}

void UI_RouletteItem::Shine() {
  effect->Owner().SetActive(true);
  effect->PlayTrigger(std::to_string(data->rank()));
}

UI_RouletteItem& UI_RouletteItem::Idle() {
  anim->PlayAnimation("active");
  if (data) Shine();
  return *this;
}

UI_RouletteItem& UI_RouletteItem::Select() {
  if (!data) return *this;
  effect->Owner().SetActive(false);
  for (const auto& label : levels) label->Owner().SetActive(false);
  anim->SetBool("skill", true)
      .SetEvent({this, &UI_RouletteItem::Reveal})
      .PlayTrigger("shuffle", {this, &UI_RouletteItem::Complete});
  return *this;
}

void UI_RouletteItem::Reveal() {
  if (!data) return;
  title->SetText(StringUtil::GetString(data->titleLocalizationKey()));
  SetIcon();
  SetInfo();
  Shine();
}
