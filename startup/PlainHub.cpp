#include "startup/PlainHub.h"

#include <algorithm>

#include "battle/stages/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/NumberDisplay.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"

COMPONENT(PlainHub)

void PlainHub::OnStart() {
  const UserInfoModel& state = UserInfoModel::Instance();
  userName->SetText(state.userName->Value());
  state.gold->SubscribeChangeAction({this, &PlainHub::ShowGold});
  nextStage->SetText(StageModel::GetStageTitle().second);
  // A new player fights first and looks around later. Whoever comes home from his first battle, or
  // has to decide about a damaged save, stays.
  const bool hasFought = Tandrel::GameManager::Instance().nowDungeonLevel != 0;
  if (StageModel::GetHighestStageLevel() == 0 && !hasFought &&
      state.Found() != SaveStore::Found::Unreadable)
    OnClickGate();
}

void PlainHub::OnClickGate() {
  StageModel::GoDungeon(DungeonType::Normal,
                        std::min(StageModel::GetHighestStageLevel() + 1,
                                 DungeonModel::GetLastValidStageLevel(DungeonType::Normal)));
}

void PlainHub::ShowGold(const BigInteger& amount, const BigInteger&, std::string_view) {
  gold->SetText(Tandrel::NumberDisplay::Divided(amount));
}
