#include "startup/SmallScene.h"

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "tables/common/DB_Localization.h"

COMPONENT(SmallScene)

void SmallScene::OnStart() {
  const auto text = DB_Localization::GetEntity("small_scene_title");
  greeting->SetText(text->ko() + "<br>" + text->en());
}

void SmallScene::OnUpdate() {
  for (size_t i = 0; i < layers.size() && i < speeds.size(); ++i)
    layers[i]->offset.x =
        static_cast<float>(std::fmod(Time::Game() * speeds[i] / layers[i]->sprite->Size().x, 1));
}

void SmallScene::Open() {
  panel->SetActive(true);
  panelAnimator->SetTrigger("open");
}

void SmallScene::Close() { panelAnimator->SetTrigger("close"); }

void SmallScene::OnClosed() { panel->SetActive(false); }
