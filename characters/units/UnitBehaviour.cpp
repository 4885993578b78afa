#include "characters/units/UnitBehaviour.h"

#include "battle/field/BackgroundBehaviour.h"
#include "characters/animation/SpineController.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "game/root/GameManager.h"

namespace {

// Nobody's flow: the sound comes even when the unit that called it is gone by then.
Task<> PlayLater(Ref<SpineController> spine, float delay, std::vector<CharacterSoundType> sounds) {
  if (delay > 0) co_await Delay(delay);
  if (!spine) co_return;
  for (const auto sound : sounds) spine->PlaySound(sound, nullptr);
}

}  // namespace

void UnitBehaviour::SetPosition(Vec3 position) { Owner().SetPosition(position); }

void UnitBehaviour::SetBackground() {
  if (const auto ground = Tandrel::GameManager::Instance().Background()) ground->AddExtra(Owner());
}

void UnitBehaviour::DamageSignal(Ref<SpineController> spineController, float delay) {
  PlayLater(std::move(spineController), delay, {CharacterSoundType::Damaged}).Forget();
}

void UnitBehaviour::AttackSignal(Ref<SpineController> spineController, int attackNum, float delay) {
  if (UnitType() == CharacterType::SpiritStone) return;
  std::vector<CharacterSoundType> sounds{CharacterSoundType::Hit};
  if (attackNum == 0) sounds.insert(sounds.begin(), CharacterSoundType::StartHit);
  PlayLater(std::move(spineController), delay, std::move(sounds)).Forget();
}
