#include "ui/hud/battle/Page_DungeonBase.h"

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/text/StringUtil.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "ui/kit/buttons/ButtonSet.h"

COMPONENT(Page_DungeonBase)

using Tandrel::StringUtil;

Page_DungeonBase& Page_DungeonBase::Set(bool isTime) {
  textTime->Owner().SetActive(isTime);
  textProcessing->Owner().SetActive(!isTime);
  if (!isTime)
    textProcessing->SetText(StringUtil::GetString(
        "dungeon_playing_desc",
        StringUtil::GetString(StageModel::GetNowDungeonTypeData()->titleLocalizationKey())));
  return *this;
}

Page_DungeonBase& Page_DungeonBase::SetTime(int left) {
  textTime->SetText(StringUtil::GetTimeString(left));
  return *this;
}

Page_DungeonBase& Page_DungeonBase::SetExit(Callback<void()> onExit) {
  exitBtn->onClick += std::move(onExit);
  return *this;
}
