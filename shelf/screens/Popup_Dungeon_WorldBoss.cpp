/*
 * Writes both texts before the base shows the popup; nothing here renews them while it stays open.
 */
#include "shelf/screens/Popup_Dungeon_WorldBoss.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "ui/screens/dungeons/DungeonText.h"

COMPONENT(Popup_Dungeon_WorldBoss)

BasePopup& Popup_Dungeon_WorldBoss::_Show() {
  remainTime->SetText(DungeonText::TimeOfWorldBoss());
  highestDamage->SetText(DungeonText::BestDamage());
  return BasePopup::_Show();
}
