#include "ui/screens/results/Popup_DungeonFailed.h"

#include "battle/stages/BaseBattle.h"
#include "battle/stages/BattleHappenings.h"
#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/motion/Skeleton.h"
#include "framework/sound/SoundManager.h"
#include "game/fronts/PopupConnector.h"
#include "tables/items/ShortcutType.h"
#include "ui/screens/results/LastingResult.h"

COMPONENT(Popup_DungeonFailed)

namespace {

Ref<BasePopup> OpenDefeat(BaseBattle& lost) {
  const auto popup = PopupConnector::Show<Popup_DungeonFailed>();
  if (!popup) return nullptr;
  popup->SetEvent({&lost, [](BaseBattle& battle, const auto&, PopupEventType choice) {
                     if (choice == PopupEventType::Restart) battle.RestartBattle();
                     if (choice == PopupEventType::Close) battle.GoHome();
                     if (choice == PopupEventType::MoveColleague)
                       battle.GoHome(ShortcutType::Colleague);
                     if (choice == PopupEventType::MoveShop) battle.GoHome(ShortcutType::Gacha);
                   }});
  return popup;
}

bool ShowDefeat(const BattleLost& lost) {
  return LastingResult::Show(lost.battle, [&battle = lost.battle] { return OpenDefeat(battle); });
}

}  // namespace

ANSWERS(BattleLost, ShowDefeat)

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
