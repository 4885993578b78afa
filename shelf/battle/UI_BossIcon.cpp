/*
 * Turns its object into a button, adding one if there is none, whose click sets the boss mode of
 * the battle.
 */
#include "shelf/battle/UI_BossIcon.h"

#include "engine/content/ContentType.h"
#include "engine/ui/Button.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"

COMPONENT(UI_BossIcon)

void UI_BossIcon::OnCreate() {
  auto button = Owner().Find<Button>();
  if (!button) button = &Owner().Add<Button>();
  button->onClick.Clear();
  button->onClick +=
      {this, [](UI_BossIcon&) {
         // Looked up at the click, so it is the battle of that moment.
         if (const auto battle = Tandrel::GameManager::Instance().nowBattle.As<IBossBattle>())
           battle->SetBossMode();
       }};
}
