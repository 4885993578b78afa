#include "ui/screens/skills/Page_Colleague.h"

#include "engine/content/ContentType.h"
#include "game/fronts/BottomConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "ui/hud/menu/MenuAlarms.h"

COMPONENT(Page_Colleague)

bool Page_Colleague::IsCalling(const std::string& page) const {
  return MenuAlarms::IsCalling(page);
}

// What was new there has been seen.
void Page_Colleague::OnLeave(int tab) {
  const auto left = static_cast<ePage>(tab);
  if (left == ePage::Summon) SkillModel::TurnOnNew(SkillType::Summon);
  if (left == ePage::Transition) SkillModel::TurnOnNew(SkillType::Transition);
  if (left == ePage::Colleague) ColleagueModel::TurnOnNew();
  if (left == ePage::Spirit) SpiritStoneModel::TurnOffNew();
  BottomConnector::RefreshAlarm();
}
