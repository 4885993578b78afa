#include "ui/hud/home/BattleGatePanel.h"

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/text/StringUtil.h"
#include "ui/kit/buttons/ContentGate.h"

COMPONENT(BattleGatePanel)

void BattleGatePanel::OnStart() {
  RequirementSystemSO::Instance()->limitationMap.at(limitType)->AddListener(
      {this, &BattleGatePanel::Subscribe});
}

void BattleGatePanel::ShowFace() {
  const bool isOpen = ContentGate::IsOpen(limitType);
  buttons[0]->SetActive(isOpen);
  buttons[1]->SetActive(!isOpen);
}

BaseNavigationPanel& BattleGatePanel::_Refresh() {
  ShowFace();
  stages[ContentGate::IsOpen(limitType) ? 0 : 1]->SetText(
      Tandrel::StringUtil::GetString("Chapter") + " " + StageModel::GetStageTitle().second);
  return *this;
}

void BattleGatePanel::OnClick() {
  if (ContentGate::IsOpen(limitType))
    Raise(NavigationEventType::GoDungeon);
  else
    ContentGate::TellWhyClosed(limitType);
}
