#pragma once

#include <stdexcept>

#include "battle/stages/StageModel.h"
#include "engine/driver/Driver.h"
#include "game/fronts/PopupConnector.h"
#include "tables/dungeons/DungeonType.h"
#include "tests/TryTap.h"

// What a test does with a player who has just begun, and whom the hub tells its opening.
class NewPlayer {
 public:
  // Past the opening and the way to the gate: he is on the road at once.
  static void GoToBattle() { StageModel::GoDungeon(DungeonType::Normal, -1); }

  // Listens to nothing and closes whatever the hub has to say, until it is quiet.
  static void SkipNews(Driver& screen) {
    screen.Run(0.5);
    for (int tries = 0; PopupConnector::IsOpen(); ++tries) {
      if (tries == 100) throw std::runtime_error("the hub does not stop talking");
      SkipOne(screen);
      screen.Run(0.5);
    }
  }
  // False when there is nothing to skip, or something lies over it yet.
  static bool SkipOne(Driver& screen) {
    const char* news = News(screen);
    return news && TryTap(screen, news);
  }
  // What ends the first thing that he is told now; null when nobody speaks.
  static const char* News(Driver& screen) {
    for (const char* way :
         {"Popup_CharacterDialogue/screen", "Popup_ContentUnlock_MessageBox/close",
          "Popup_Alarm/confirm", "Popup_Opening/skipButton"})
      if (screen.IsShown(way)) return way;
    return nullptr;
  }
};
