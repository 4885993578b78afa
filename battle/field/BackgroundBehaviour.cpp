/*
 * Moves the ground and the extra objects past the hero by one amount per step, and brings tiles
 * that have gone too far back to the other end of the row. TranslateX and KnockBackMc both work
 * through Step, but only TranslateX starts the party's walking animation. They share lastStep: the
 * first step that is not zero after a zero announces the start, and CheckStop announces the end
 * and sets it back.
 */
#include "battle/field/BackgroundBehaviour.h"

#include <algorithm>

#include "battle/hits/IDamageable.h"
#include "battle/spawners/CharacterSpawner.h"
#include "engine/content/ContentType.h"
#include "engine/draw/Renderer.h"
#include "engine/field/SpriteView.h"
#include "game/root/GameManager.h"

COMPONENT(BackgroundBehaviour)

namespace {

// Step keeps tiles between -1 and 2 widths, a span of three, so three tiles just fill it.
constexpr int tileCount = 3;
constexpr float skyHeight = 5;
constexpr float rowStart = -5;

void MoveX(SceneObject& object, float amount) {
  Vec3 position = object.LocalPosition();
  position.x += amount;
  object.SetLocalPosition(position);
}

void TellParty(bool isWalking) {
  if (!Tandrel::GameManager::Exists()) return;
  if (const auto party = Tandrel::GameManager::Instance().CharacterSpawner())
    party->SetMyCharacterMoveAnimation(isWalking);
}

}  // namespace

void BackgroundBehaviour::TranslateX(float amount, bool isExceptEnemy) {
  // Comes before Step, which overwrites lastStep and would hide that the party stood until now.
  if (amount != 0 && lastStep == 0) TellParty(true);
  Step(amount, isExceptEnemy);
}

void BackgroundBehaviour::KnockBackMc(float amount) { Step(amount, false); }

void BackgroundBehaviour::Step(float amount, bool isExceptEnemy) {
  if (amount != 0 && lastStep == 0) onEnterBackgroundMove();
  onBackgroundMove(amount);
  lastStep = amount;

  // With three tiles of width 10 a round is 30: a tile that reaches -10.5 on the way left goes on
  // at 19.5, right behind the last one.
  const float round = nowBackgroundInterval * static_cast<float>(backgrounds.size());
  for (const auto& tile : backgrounds) {
    MoveX(*tile, amount);
    const float x = tile->Position().x;
    if (amount > 0 && x > 2 * nowBackgroundInterval)
      MoveX(*tile, -round);
    else if (amount <= 0 && x < -nowBackgroundInterval)
      MoveX(*tile, round);
  }

  // Must come before the loop, which uses every reference without asking whether its object is
  // still there.
  std::erase_if(extraObjects, [](const Ref<SceneObject>& one) { return !one; });
  for (const auto& object : extraObjects)
    if (!isExceptEnemy || !object->Find<IDamageable>()) MoveX(*object, amount);
}

void BackgroundBehaviour::CheckStop() {
  if (lastStep == 0) return;
  onEnterBackgroundStop();
  TellParty(false);
  lastStep = 0;
}

void BackgroundBehaviour::AddExtra(SceneObject& object) {
  const Ref<SceneObject> extra = &object;
  // An object listed twice would move twice as far as the ground in each step.
  if (std::ranges::find(extraObjects, extra) == extraObjects.end()) extraObjects.push_back(extra);
}

void BackgroundBehaviour::RemoveExtra(SceneObject& object) {
  std::erase(extraObjects, Ref<SceneObject>(&object));
}

void BackgroundBehaviour::Set(SpritePtr picture, AlignmentType alignment, float scale) {
  if (scale <= 0) scale = 1;
  defaultSprite = picture;
  alignmentType = alignment;
  const Vec2 size = picture->Size() * (scale / Renderer::unitsPerWorldUnit);
  // Indexed by the value of AlignmentType, so both must keep the same order. A picture 3 units
  // high has its middle at 3.5 for Top and at 1.5 for Bottom.
  const float heights[] = {skyHeight / 2, skyHeight - size.y / 2, size.y / 2, alignmentCustomY};
  Owner().SetPosition({0, heights[static_cast<int>(alignment)]});
  nowBackgroundInterval = size.x;
  // The old tiles are destroyed before the list is cleared, since the list is how they are found.
  for (const auto& tile : backgrounds) tile->Destroy();
  backgrounds.clear();
  for (int i = 0; i < tileCount; ++i) {
    SceneObject& tile = SceneObject::Create("Background" + std::to_string(i), &Owner());
    tile.SetLocalScale({scale, scale, scale});
    tile.SetLocalPosition({size.x * static_cast<float>(i), 0});
    tile.Add<SpriteView>().sprite = picture;
    backgrounds.push_back(&tile);
  }
}

void BackgroundBehaviour::SetStageBackground() {
  float x = rowStart;
  for (const auto& tile : backgrounds) {
    tile->SetLocalScale({1, 1, 1});
    // World positions here, not local ones: with a width of 10 the tiles stand at -5, 5 and 15,
    // wherever the owner is.
    tile->SetPosition({x, 0});
    x += nowBackgroundInterval;
  }
}

Ref<SceneObject> BackgroundBehaviour::GetNowBackground() const {
  const auto last = std::ranges::max_element(
      backgrounds, {}, [](const Ref<SceneObject>& tile) { return tile->Position().x; });
  // Without tiles there is no farthest one, and the result is null.
  return last == backgrounds.end() ? nullptr : *last;
}
