#include "ui/screens/growth/UI_GrowthReward.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/sound/SoundManager.h"
#include "game/fronts/ShortcutModel.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(UI_GrowthReward)

void UI_GrowthReward::Set(const OrderedMap<int64_t>& reward, int64_t atPoint, bool isReached) {
  for (const auto& [item, count] : reward) {
    identifier = item;
    icon->SetSprite(SpriteResourceModel::GetSprite(InventoryModel::GetIcon(item)));
    amount->SetText(Tandrel::NumberDisplay::Divided(count));
  }
  point->SetText(std::to_string(atPoint));
  check->SetActive(isReached);
}

void UI_GrowthReward::OnClick() { ShortcutModel::Move(ShortcutType::InventoryInfo, identifier); }

void UI_GrowthReward::Get() {
  check->SetActive(true);
  anim->SetTrigger("get");
  SoundManager::Instance().PlaySfx("Sfx_Fast_Reward");
}
