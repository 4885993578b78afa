#include "ui/screens/skills/Page_Colleague.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/BottomConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "services/quests/IndicatorNew.h"
#include "ui/hud/menu/MenuAlarms.h"
#include "ui/kit/buttons/BaseButton.h"

COMPONENT(Page_Colleague)

bool Page_Colleague::IsCalling(const std::string& page) const {
  return MenuAlarms::IsCalling(page);
}

void Page_Colleague::SetPointer(int tab, bool isOn) {
  if (const auto pointer = panel->tabs[tab]->Owner().FindBelow<Tandrel::IndicatorNew>())
    pointer->Owner().SetActive(isOn);
}

// Skills stand on two of the tabs. Whoever finds none to use on one is led to the other.
void Page_Colleague::OnOpen(int tab) { SetPointer(tab, false); }

// What was new there has been seen.
void Page_Colleague::OnLeave(int tab) {
  SetPointer(tab, true);
  const auto left = static_cast<ePage>(tab);
  if (left == ePage::Summon) SkillModel::TurnOnNew(SkillType::Summon);
  if (left == ePage::Transition) SkillModel::TurnOnNew(SkillType::Transition);
  if (left == ePage::Colleague) ColleagueModel::TurnOnNew();
  if (left == ePage::Spirit) SpiritStoneModel::TurnOffNew();
  BottomConnector::RefreshAlarm();
}
