#include "ui/screens/events/UI_EventMissionListItem.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/counters/QuestInfo.h"
#include "game/text/StringUtil.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/screens/events/EventTiles.h"

COMPONENT(UI_EventMissionListItem)

using Orvik::QuestState;
using Tandrel::StringUtil;

void UI_EventMissionListItem::Show() {
  info->SetText(StringUtil::GetString(record->mission.titleKey));
  daily->SetActive(record->mission.isDaily);
  EventTiles::Show(boxes, record->mission.reward);
  record->quest->SubscribeChangeAction({this, &UI_EventMissionListItem::OnChanged});
  OnChanged(*record->quest);
}

void UI_EventMissionListItem::OnChanged(QuestInfo& quest) {
  const int64_t now = std::min(quest.value(), quest.goal);
  gauge->fill = static_cast<float>(now) / static_cast<float>(std::max<int64_t>(quest.goal, 1));
  progress->SetText(Format("{0}/{1}", now, quest.goal));
  const bool isDone = quest.state == QuestState::completed;
  const bool isClaimed = quest.state == QuestState::rewardTaken;
  button->Owner().SetActive(!isClaimed);
  button->SetButton(isDone ? ButtonType::Green : ButtonType::Gray);
  button->SetLabel(
      StringUtil::GetString(isDone ? "quest_daily_popup_btn_reward" : "event_rush_progress"));
  alarm->SetActive(isDone);
  received->SetActive(isClaimed);
}
