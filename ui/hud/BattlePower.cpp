#include "ui/hud/BattlePower.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"

COMPONENT(BattlePower)

namespace {

// In canvas units.
constexpr float belowHud = 330;
constexpr float aboveFoot = 0;

void ShowBattlePower(const Tandrel::BattlePowerReady&) { BattlePower::Show(); }

}  // namespace

ANSWERS(Tandrel::BattlePowerReady, ShowBattlePower)

void BattlePower::OnStart() { inner->SetActive(false); }

void BattlePower::Show() {
  if (Instance) Instance->ShowChange();
}

// Popups leave only the screen's foot, where the menu cannot be read while one is open.
void BattlePower::OnLateUpdate() {
  const bool isAtFoot = PopupConnector::IsOpen();
  const Vec2 edge{0.5f, isAtFoot ? 0.f : 1.f};
  Box& box = Box::Of(Owner());
  if (box.pivot == edge) return;
  box.anchor = {edge, edge};
  box.pivot = edge;
  box.y = isAtFoot ? aboveFoot : -belowHud;
  box.Changed();
}

void BattlePower::ShowChange() {
  BigInteger& last = Tandrel::GameManager::Instance().statusConnector->battlePower;
  const BigInteger before = std::exchange(last, StatusConnector::GetBattlePower());
  if (last == before) return;
  // What is added while it can still be read belongs to the same rise; who has put back what he had
  // reads of the last step.
  if (ani->CurrentState() == "gone" || before != shown || last == from) from = before;
  shown = last;
  const bool isRise = shown > from;
  inner->SetActive(true);
  power->SetText(Tandrel::NumberDisplay::Divided(shown));
  change->SetText(isRise ? "▲" + Tandrel::NumberDisplay::Divided(shown - from)
                         : "▼-" + Tandrel::NumberDisplay::Divided(from - shown));
  change->SetStyle(isRise ? "good" : "bad");
  ani->SetTrigger(isRise ? "upgrade" : "downgrade");
  NavigationConnector::Refresh(NavigationPanel::Profile);
}
