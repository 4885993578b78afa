/*
 * Sends item icons flying across the screen to the counter that collects them. The public calls
 * choose a kind of icon and end in Fly, which finds the goal, draws a speed and a scattered start,
 * and leaves the rest to SpawnDropItem. Places travel as screen pixels in between, so the source
 * and the icon need not share a canvas. SpawnItem turns the pixels into a place on the icon's own
 * canvas and arranges its return to the pool.
 */
#include "battle/spawners/UI_EffectSpawner.h"

#include <algorithm>

#include "battle/drops/DropActionInfo.h"
#include "battle/drops/UI_DropItem.h"
#include "battle/pools/PoolSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/field/Camera.h"
#include "engine/system/Random.h"
#include "engine/ui/Canvas.h"
#include "game/fronts/DropGoal.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"

COMPONENT(UI_EffectSpawner)

using Tandrel::GameManager;

namespace {

// Icons that come together arrive one after the other.
constexpr float slowest = 0.8f;
constexpr float fastest = 1.2f;

// Where a thing of the field, or of a screen canvas, is seen.
Vec2 PixelsOf(const SceneObject& object) {
  Vec2 place = object.Position().Flat();
  const auto canvas = object.FindAbove<Canvas>();
  // A place on a screen canvas is first brought into field units, so that one camera conversion
  // serves both cases.
  if (canvas && !canvas->IsOnField()) place = canvas->ToField(place);
  const auto camera = Camera::Main();
  return camera ? camera->WorldToScreen(place) : place;
}

}  // namespace

Ref<SceneObject> UI_EffectSpawner::GetGoalTransformByName(const std::string& dropItemName) const {
  for (const auto& counter : Scenes::FindAllActive<DropGoal>())
    if (counter->Counts(dropItemName)) return &counter->Owner();
  // When no active counter takes this item, the icon heads for a fixed object of the scene, which
  // may be missing too.
  return Scenes::Find(GameManager::isBattleScene() ? "QuitBtn" : "MenuPanel");
}

void UI_EffectSpawner::SpawnDropItemDefault(const std::string& dropItemName, SceneObject& from,
                                            Ref<SceneObject> goal, float haste) {
  Fly(GameManager::isBattleScene() ? "UIDropItem" : "TownUIDropItem", dropItemName, from, goal,
      haste);
}

void UI_EffectSpawner::SpawnDropItemPopup(const std::string& dropItemName, SceneObject& from,
                                          Ref<SceneObject> goal) {
  Fly("PopupUIDropItem", dropItemName, from, goal, 1);
}

// Shows one icon per piece up to uiDropCountMax: if that is 20, a price of 500 shows 20 icons and
// a price of 3 shows 3. Nothing is deducted here.
void UI_EffectSpawner::ShowPayment(const OrderedMap<int64_t>& items, const Ref<SceneObject>& from) {
  const auto icons = GameManager::Instance().UiEffectSpawner();
  if (!icons || !from) return;
  const int64_t most = GameConfig::Instance()->uiDropCountMax;
  // The null goal makes Fly look up the counter for each item by name.
  for (const auto& [item, count] : items)
    for (int64_t i = 0; i < std::min<int64_t>(count, most); ++i)
      icons->SpawnDropItemPopup(item, *from, nullptr);
}

void UI_EffectSpawner::Fly(const char* itemName, const std::string& dropItemName,
                           const SceneObject& from, Ref<SceneObject> goal, float haste) {
  const auto& config = *GameConfig::Instance();
  if (!goal) goal = GetGoalTransformByName(dropItemName);
  // With nowhere to fly to, no icon is taken from the pool.
  if (!goal) return;
  const auto info = std::make_shared<DropActionInfo>();
  info->dropItemName = dropItemName;
  info->goalTransform = goal;
  // With haste 1 and uiDropSpeed 2 the speed lies between 1.6 and 2.4, so flights last from about
  // 0.63 down to 0.42 seconds.
  info->dropMoveSpeedForUI = haste * config.uiDropSpeed * Random::Float(slowest, fastest);
  SpawnDropItem(itemName, PixelsOf(from) + Random::InDisc() * config.uiDropSpawnRandomRadius, info);
}

void UI_EffectSpawner::SpawnDropItem(const std::string& itemName, Vec2 screenPosition,
                                     std::shared_ptr<DropActionInfo> info) {
  const auto icon = SpawnItem(itemName, screenPosition).As<UI_DropItem>();
  if (!icon) return;
  // The speed is in flights per second, so it must be above 0; a speed of 2 gives half a second.
  // Distance plays no part, and far icons simply move faster.
  const float duration = 1 / info->dropMoveSpeedForUI;
  icon->Set(info, info->goalTransform->Position().Flat(), duration);
}

Ref<EffectBase> UI_EffectSpawner::SpawnItem(const std::string& itemName, Vec2 screenPosition) {
  const auto item = Ref<PoolableItem>(pool->Get(itemName)).As<EffectBase>();
  if (!item) return nullptr;
  SceneObject& object = item->Owner();
  // A reused icon may still have the scale of its last flight.
  object.SetLocalScale({1, 1, 1});
  const auto camera = Camera::Main();
  const auto canvas = object.FindAbove<Canvas>();
  // Placed before it is activated, so it does not show up where its last use ended. The icon must
  // hang below a Canvas, which is used unchecked.
  item->Spawn(canvas->FromField(camera ? camera->ScreenToWorld(screenPosition) : screenPosition));
  object.SetActive(true);
  item->SetDestroyAction({this, [](UI_EffectSpawner& self, PoolableItem& gone) {
                            // Switching it off also cancels its duration timer, which must not run
                            // on into the next loan.
                            gone.Owner().SetActive(false);
                            self.pool->Release(gone);
                          }});
  return item;
}
