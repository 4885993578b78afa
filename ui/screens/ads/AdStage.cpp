#include "ui/screens/ads/AdStage.h"

#include <algorithm>
#include <array>

#include "characters/animation/CharacterSpineLoaderSO.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/system/Random.h"
#include "ui/screens/ads/AdActor.h"

COMPONENT(AdStage)

namespace {

constexpr float wing = 3.4f;
// Beasts fight with their claws, allies from a little further off.
constexpr float closeBy = -1.15f, apart = -1.5f;
constexpr float firstFoe = 0.7f, foeGap = 0.65f;
constexpr double walkSeconds = 0.55;
constexpr double breath = 0.35;
// Who can do but one thing does it with so many blows.
constexpr int blows = 3;
constexpr double blowSeconds = 0.22;

using Troop = std::vector<const char*>;
const std::array<Troop, 8> troops{
    Troop{"Slime_Neutral", "Slime_Fire", "Slime_Neutral"},
    Troop{"Goblin_Fire", "Goblin_Neutral"},
    Troop{"Golem_Neutral"},
    Troop{"Mushroom_Neutral", "Beetle_Fire", "Mushroom_Fire"},
    Troop{"Boar_Neutral", "Boar_Fire"},
    Troop{"Crab_Fire", "Crab_Neutral"},
    Troop{"Lizard_Neutral", "Turtle_Fire"},
    Troop{"Wolf_Neutral", "Wolf_Fire"},
};

}  // namespace

void AdStage::OnDestroy() {
  cancel.Cancel();
  FieldWindow::OnDestroy();
}

void AdStage::Play(const Ref<CharacterSpineSO>& who) {
  troop = static_cast<size_t>(Random::Int(static_cast<int>(troops.size())));
  star = &Cast(who, -wing, false);
  cancel.Renew();
  Perform().Forget();
}

AdActor& AdStage::Cast(const Ref<CharacterSpineSO>& body, float x, bool isFoe) {
  auto& actor = Template("AdActor").Make<AdActor>(&Stage());
  actor.Owner().SetLocalPosition({x, 0, 0});
  actor.Dress(body, isFoe);
  return actor;
}

Task<> AdStage::Perform() {
  SendFoes();
  co_await Enter();
  while (true) {
    co_await Fight();
    co_await DelayReal(breath, cancel);
    SendFoes();
    co_await DelayReal(walkSeconds, cancel);
  }
}

Task<> AdStage::Enter() {
  if (!star->Body().FindAction("Enter")) {
    star->WalkTo(apart, walkSeconds);
    co_await DelayReal(walkSeconds + breath, cancel);
    co_return;
  }
  star->Owner().SetLocalPosition({closeBy, 0, 0});
  const ActionOrder* entrance = star->Act("Enter");
  co_await DelayReal(entrance ? entrance->Duration() + breath : breath, cancel);
}

Task<> AdStage::Fight() {
  const std::vector<std::string>& actions = star->Body().actionList;
  for (const std::string& name : actions) {
    const ActionOrder* action = star->Act(name);
    if (!action) continue;
    const std::string hit = action->hitEffectName;
    const int count = actions.size() > 1 ? 1 : blows;
    const double rest = action->Duration() - action->HitTime() - (count - 1) * blowSeconds;
    co_await DelayReal(action->HitTime(), cancel);
    for (int blow = 1; blow < count; ++blow) {
      Strike(hit, false);
      co_await DelayReal(blowSeconds, cancel);
    }
    Strike(hit, name == actions.back());
    co_await DelayReal(std::max(rest, 0.0), cancel);
  }
}

void AdStage::Strike(const std::string& hit, bool isLast) {
  for (const auto& foe : foes) isLast ? foe->Fall(hit) : foe->Suffer(hit);
}

void AdStage::SendFoes() {
  for (const auto& foe : foes) foe->Owner().Destroy();
  foes.clear();
  float x = firstFoe;
  for (const char* name : troops[troop++ % troops.size()]) {
    AdActor& foe = Cast(CharacterSpineLoaderSO::GetSpine(name), x + wing, true);
    foe.WalkTo(x, walkSeconds);
    foes.push_back(&foe);
    x += foeGap;
  }
}
