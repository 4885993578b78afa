/*
 * Shows the current main quest. Set takes the title from the quest system and the reward from the
 * quest's model, while the other setters write single parts for callers with values of their own.
 * A tap goes through Select to the listener that SetSelect stored.
 */
#include "shelf/hud/UI_QuestPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoLong.h"
#include "game/text/NumberDisplay.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/quests/DB_QuestMain.h"

COMPONENT(UI_QuestPanel)

UI_QuestPanel& UI_QuestPanel::Set() {
  const auto quests = Tandrel::QuestSystemSO::Instance();
  SetTitle(quests->GetQuestTitle());
  const auto quest = QuestModel::GetMain(quests->mainQuest()->identifier);
  // The title is already new at this point, but without a quest or a reward the amount keeps its
  // old text.
  if (!quest || quest->reward().begin() == quest->reward().end()) return *this;
  // Only the first reward is shown, even when the quest has several.
  const auto& [item, count] = *quest->reward().begin();
  // The item's identifier doubles as the sprite's name, so the text needs a sprite called the
  // same.
  rewardAmount->SetText("<sprite name=\"" + item + "\">" + Tandrel::NumberDisplay::Divided(count));
  return *this;
}

// The comma runs the call first and then yields the panel for chaining.
UI_QuestPanel& UI_QuestPanel::Select() { return onSelect(), *this; }
UI_QuestPanel& UI_QuestPanel::SetAlarm(bool isOn) { return Alarm->SetActive(isOn), *this; }
UI_QuestPanel& UI_QuestPanel::SetNumber(const std::string& text) {
  return number->SetText(text), *this;
}
UI_QuestPanel& UI_QuestPanel::SetTitle(const std::string& text) {
  return title->SetText(text), *this;
}
UI_QuestPanel& UI_QuestPanel::SetReward(const std::string&, int64_t count) {
  // The sprite is fixed here, so the identifier has no effect, unlike in Set.
  rewardAmount->SetText("<sprite name=\"StatPoint\">" + Tandrel::NumberDisplay::Divided(count));
  return *this;
}
UI_QuestPanel& UI_QuestPanel::SetSelect(Callback<void()> value) {
  return onSelect = std::move(value), *this;
}
