#include "startup/PlainHub.h"

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"

COMPONENT(PlainHub)

void PlainHub::OnStart() {
  // A new player fights first and looks around later. Whoever comes home from his first battle, or
  // has to decide about a damaged save, stays.
  const bool hasFought = Tandrel::GameManager::Instance().nowDungeonLevel != 0;
  if (StageModel::GetHighestStageLevel() == 0 && !hasFought &&
      UserInfoModel::Instance().Found() != SaveStore::Found::Unreadable)
    StageModel::GoDungeon(DungeonType::Normal, -1);
  else
    // Nothing here comes before the quests' arrows.
    Tandrel::GameManager::Instance().startRunStep = FieldSceneFlowState::IndiCatorStart;
}
