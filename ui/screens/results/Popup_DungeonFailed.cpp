#include "ui/screens/results/Popup_DungeonFailed.h"

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/motion/Skeleton.h"
#include "framework/sound/SoundManager.h"

COMPONENT(Popup_DungeonFailed)

BasePopup& Popup_DungeonFailed::_Show() {
  Wardrobe::DressAsHero(*character);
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
