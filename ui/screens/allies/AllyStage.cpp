#include "ui/screens/allies/AllyStage.h"

#include <utility>

#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/ui/Image.h"
#include "tables/allies/DB_Colleague.h"

COMPONENT(AllyStage)

namespace {

constexpr const char* joy = "Joy";
// Of the town and the chapters, each with a picture.
constexpr int places = 9;

}  // namespace

void AllyStage::Show(const std::string& ally) {
  if (std::exchange(shown, ally) == ally) return;
  const auto row = DB_Colleague::GetEntity(ally);
  Wardrobe::DressAsAlly(*colleagueSpine, ally);
  const float size = CharacterSpineLoaderSO::GetSpine(row->spine())->uiScale;
  colleagueSpine->Owner().SetLocalScale({size, size, 1});
  if (ground) ground->SetSprite("Field" + std::to_string((row->order() - 1) % places + 1));
}

void AllyStage::Enter(const std::string& ally) {
  if (shown == ally) return;
  Show(ally);
  colleagueSpine->SetAnimation(0, "Enter", false);
  colleagueSpine->AddAnimation(0, "Idle", true);
}

void AllyStage::Rejoice() {
  if (ani) ani->SetTrigger("levelup");
  // A held button asks fifty times a second: each leap is seen to its end.
  const SkeletonPlay* play = colleagueSpine->Current();
  if (play && play->animation->name == joy && !play->IsOver()) return;
  colleagueSpine->SetAnimation(0, joy, false);
  colleagueSpine->AddAnimation(0, "Idle", true);
}

void AllyStage::Celebrate() { colleagueSpine->SetAnimation(0, joy, true); }
