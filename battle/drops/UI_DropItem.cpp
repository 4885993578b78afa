#include "battle/drops/UI_DropItem.h"

#include <cmath>

#include "battle/drops/DropActionInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/system/Format.h"
#include "engine/system/Random.h"
#include "engine/ui/Image.h"
#include "game/fronts/DropGoal.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameConfig.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(UI_DropItem)

namespace {

// How far along the way it swings out most.
constexpr float bendPlace = 0.6f;

}  // namespace

void UI_DropItem::Set(const std::shared_ptr<DropActionInfo>& info, Vec2 goalPosition,
                      float duration) {
  const bool isGold = info->dropItemName == "Gold";
  ani->SetEnabled(isGold);
  if (isGold) ani->SetTrigger("show");
  // What is no item by itself comes in a chest.
  const std::string icon = InventoryModel::GetIcon(info->dropItemName);
  img->SetSprite(icon.empty() ? Sprites::Get("Icon_Chest") : SpriteResourceModel::GetSprite(icon));

  if (info->goalTransform) counter = info->goalTransform->Find<DropGoal>();
  if (info->goalTransform && !counter) board = info->goalTransform->Find<Animator>();
  if (board && !board->data->HasTrigger("show")) board = nullptr;
  if (counter)
    if (const auto icon = counter->rtIcon()) goalPosition = icon->Owner().Position().Flat();
  if (!(1 / duration > 0))
    Log::Error("\"" + Owner().Name() + "\" cannot fly for " + ToText(duration) + " s");

  const float bend = GameConfig::Instance()->uiDropCurveHeight;
  const Vec2 side{std::copysign(Random::Float(0, std::abs(bend)), bend), 0};
  const Vec2 start = Owner().Position().Flat();
  Tween::MoveAlong(this, {start, Lerp(start, goalPosition, bendPlace) + side, goalPosition},
                   duration)
      .Ease(Ease::OutQuart)
      .RealTime()
      .OnComplete({this, &UI_DropItem::Release});
}

// Whatever ends its flight, what it brings has arrived.
void UI_DropItem::OnDisable() {
  EffectBase::OnDisable();
  if (const auto reached = std::exchange(counter, nullptr)) reached->DropGet();
  if (const auto reached = std::exchange(board, nullptr)) reached->SetTrigger("show");
}
