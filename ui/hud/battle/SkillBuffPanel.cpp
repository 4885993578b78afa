/*
 * Keeps the buffs by slot and shows them packed together. Select writes one slot and hands all of
 * them out again. An item plays its trigger only for a buff it did not just have.
 */
#include "ui/hud/battle/SkillBuffPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/SkillBuffConnector.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "ui/kit/items/Icon.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(UI_SkillBuffItem)
COMPONENT(SkillBuffPanel)

UI_SkillBuffItem& UI_SkillBuffItem::Set(const RowPtr<DB_StageCombatEffect>& value) {
  // Compared before data is replaced. None is never new, so the lines below do not read an empty
  // row.
  const bool isNew = value && value != data;
  data = value;
  Owner().SetActive(static_cast<bool>(data));
  // What only moves up does not celebrate again.
  if (!isNew) return *this;
  // Ranks count from 1 and backgrounds from 0: rank 3 has background 2 and trigger "3".
  icon->SetIcon(data->spriteIcon()).SetBackground(data->rank() - 1);
  anim->PlayTrigger(std::to_string(data->rank()));
  return *this;
}

void SkillBuffPanel::OnCreate() {
  SkillBuffConnector::controller = this;
  Refresh();
}

SkillBuffPanel& SkillBuffPanel::Set() {
  Owner().SetActive(true);
  return *this;
}

SkillBuffPanel& SkillBuffPanel::Select(int num, RowPtr<DB_StageCombatEffect> data) {
  datas.at(num) = std::move(data);
  // Slots 0 and 2 fill items 0 and 1; the items after them are emptied.
  auto item = items.begin();
  for (const auto& buff : datas)
    if (buff && item != items.end()) (*item++)->Set(buff);
  while (item != items.end()) (*item++)->Set();
  return *this;
}

SkillBuffPanel& SkillBuffPanel::Refresh() {
  datas.fill(nullptr);
  for (const auto& item : items) item->Set();
  return *this;
}
