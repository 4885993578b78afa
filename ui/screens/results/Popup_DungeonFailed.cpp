#include "ui/screens/results/Popup_DungeonFailed.h"

#include "characters/animation/CharacterSpineLoaderSO.h"
#include "engine/content/ContentType.h"
#include "engine/motion/Skeleton.h"
#include "framework/sound/SoundManager.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/hero/DB_UserCostume.h"

COMPONENT(Popup_DungeonFailed)

BasePopup& Popup_DungeonFailed::_Show() {
  const auto costume =
      DB_UserCostume::GetEntity(EquipmentModel::GetEquipName(EquippedType::CharacterCostume));
  CharacterSpineLoaderSO::GetSpine(costume ? costume->spine() : "")->Dress(*character);
  character->SetAnimation(0, "Dead", false);
  SoundManager::Instance().PlaySfx("Sfx_Defeat");
  return BasePopup::_Show();
}

void Popup_DungeonFailed::OnClick(int num) {
  constexpr PopupEventType choices[] = {PopupEventType::MoveShop, PopupEventType::Close,
                                        PopupEventType::MoveColleague};
  if (num < 0 || num >= static_cast<int>(std::size(choices))) {
    BasePopup::_Hide();
    return;
  }
  RaiseAndHide(choices[num]);
}
