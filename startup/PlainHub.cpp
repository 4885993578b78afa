#include "startup/PlainHub.h"

#include <algorithm>

#include "battle/stages/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "ui/hud/NavigationEvent.h"

COMPONENT(PlainHub)

namespace {

// To the next stage, or where the road ends at present once more to the last.
void GoDungeon(const NavigationEvent&) {
  StageModel::GoDungeon(DungeonType::Normal,
                        std::min(StageModel::GetHighestStageLevel() + 1,
                                 DungeonModel::GetLastValidStageLevel(DungeonType::Normal)));
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::GoDungeon, GoDungeon)

void PlainHub::OnStart() {
  // A new player fights first and looks around later. Whoever comes home from his first battle, or
  // has to decide about a damaged save, stays.
  const bool hasFought = Tandrel::GameManager::Instance().nowDungeonLevel != 0;
  if (StageModel::GetHighestStageLevel() == 0 && !hasFought &&
      UserInfoModel::Instance().Found() != SaveStore::Found::Unreadable)
    NavigationEvent(nullptr, NavigationEventType::GoDungeon, nullptr);
}
