#include "ui/hud/buffs/UI_BattleBuffSelectItem.h"

#include "battle/buffs/BattleBuffModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/text/StringUtil.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "ui/hud/buffs/BuffTexts.h"
#include "ui/kit/items/Icon.h"

COMPONENT(UI_BattleBuffSelectItem)

using Tandrel::StringUtil;

UI_BattleBuffSelectItem& UI_BattleBuffSelectItem::Set(int beforeLevel,
                                                      RowPtr<DB_StageCombatEffect> row,
                                                      bool isFull) {
  data = row;
  BuffTexts::SetAll(titles, StringUtil::GetString(data->titleLocalizationKey()));
  icon->SetIcon(data->spriteIcon()).SetBackground(data->rank() - 1);
  info->SetText(StringUtil::Format("{0} {1}", StringUtil::GetString(data->explainLocalizationKey()),
                                   BuffTexts::ValueOf(*data)));
  SetLevels(beforeLevel);
  SetButton(isFull);
  return SetIndi(false).SetChosen(false);
}

void UI_BattleBuffSelectItem::SetLevels(int beforeLevel) {
  const int rank = data->rank();
  const bool isHeld = beforeLevel != 0;
  const bool isMax = rank >= BattleBuffModel::GetBattleBuffMaxLevel();
  levelLabel->SetActive(isHeld);
  BuffTexts::SetAll(levels, isHeld ? "" : StringUtil::GetString("common_desc_level", rank));
  BuffTexts::SetAll(beforeLevels, StringUtil::GetString("common_desc_level", beforeLevel));
  BuffTexts::SetAll(afterLevels, StringUtil::GetString(
                                     isMax ? "common_desc_max_level" : "common_desc_level", rank));
}

void UI_BattleBuffSelectItem::SetButton(bool isFull) {
  enum Kind { added, replacing, better };
  constexpr const char* keys[] = {"stage_combat_select_tag_new", "stage_combat_select_tag_change",
                                  "stage_combat_select_tag_upgrade"};
  const Kind kind = data->rank() > 1 ? better : isFull ? replacing : added;
  button->SetSprite(buttonFrames.at(kind));
  label->SetText(StringUtil::GetString(keys[kind]));
}

UI_BattleBuffSelectItem& UI_BattleBuffSelectItem::SetEvent(BattleBuffCallback value) {
  onEvent = std::move(value);
  return *this;
}

UI_BattleBuffSelectItem& UI_BattleBuffSelectItem::SetIndi(bool isOn) {
  indicator->SetActive(isOn);
  return *this;
}

UI_BattleBuffSelectItem& UI_BattleBuffSelectItem::SetChosen(bool isOn) {
  if (chosen) chosen->SetActive(isOn);
  return *this;
}

void UI_BattleBuffSelectItem::OnClick() {
  const auto battle = Tandrel::GameManager::Instance().nowBattle;
  if (!battle || !battle->IsAutoBuff()) OnSelect();
}

void UI_BattleBuffSelectItem::OnSelect() {
  const auto event = std::make_shared<BattleBuffEventData>();
  event->identifier = data->name();
  onEvent(event, BattleBuffEventType::Select);
}
