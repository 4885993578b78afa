#include "battle/spawners/UI_EffectSpawner.h"

#include "engine/core/Log.h"

void UI_EffectSpawner::SpawnDropItemDefault(const std::string&, SceneObject&, Ref<SceneObject>) {
  NotBuiltYet("icons that fly to their counters");
}
void UI_EffectSpawner::SpawnDropItemPopup(const std::string&, SceneObject&, Ref<SceneObject>) {
  NotBuiltYet("icons that fly to their counters");
}
void UI_EffectSpawner::SpawnDropItem(const std::string&, Vec2, std::shared_ptr<DropActionInfo>) {
  NotBuiltYet("icons that fly to their counters");
}
Ref<EffectBase> UI_EffectSpawner::SpawnItem(const std::string&, Vec2) {
  NotBuiltYet("icons that fly to their counters");
  return nullptr;
}
