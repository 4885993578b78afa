#include "ui/screens/quests/Popup_RoadsEnd.h"

#include "battle/stages/StageModel.h"
#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/counters/E_Requirement.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(Popup_RoadsEnd)
COMPONENT(UI_LaterGoalItem)

using Tandrel::StringUtil;

namespace {

bool ShowRoadsEnd(const MainQuestsDone&) {
  return static_cast<bool>(PopupConnector::Show<Popup_RoadsEnd>());
}

}  // namespace

ANSWERS(MainQuestsDone, ShowRoadsEnd)

void Popup_RoadsEnd::OnCreate() {
  list->onSelect += [](const std::shared_ptr<ScrollRecord>& record) {
    ShortcutModel::Move(std::static_pointer_cast<LaterGoalData>(record)->goal.place);
  };
}

BasePopup& Popup_RoadsEnd::_Show() {
  Wardrobe::DressAsHero(*character);
  _Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_RoadsEnd::_Refresh() {
  const auto foes = RequirementItemSO::Get(E_Requirement::MonsterKill)->accumulateValue();
  deeds->SetText(StringUtil::GetString("roadsend_deeds", StageModel::GetHighestStageLevel(),
                                       Tandrel::NumberDisplay::Divided(foes)));
  std::vector<std::shared_ptr<LaterGoalData>> rows;
  for (LaterGoal& goal : LaterGoal::GetList()) {
    rows.push_back(std::make_shared<LaterGoalData>());
    rows.back()->goal = std::move(goal);
  }
  list->Replace(rows);
  return *this;
}

void UI_LaterGoalItem::Show() {
  const LaterGoal& goal = record->goal;
  icon->SetSprite(SpriteResourceModel::GetSprite(goal.icon));
  title->SetText(goal.title);
  progress->SetActive(goal.all > 0);
  endless->Owner().SetActive(goal.all == 0);
  endless->SetKey(goal.place == ShortcutType::WorldBoss ? "roadsend_weekly" : "roadsend_events");
  if (goal.all == 0) return;
  gauge->fill = static_cast<float>(goal.reached) / static_cast<float>(goal.all);
  const std::string amount = Format("{0}/{1}", goal.reached, goal.all);
  count->SetText(goal.countsLevels ? StringUtil::GetString("common_desc_level", amount) : amount);
}
