#include "battle/stages/LocalTextWithDungeon.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"

COMPONENT(LocalTextWithDungeon)

using Tandrel::StringUtil;

void LocalTextWithDungeon::OnEnable() {
  if (!label) label = Owner().Find<Text>();
  const std::string& key = FindIdentifier();
  label->SetText(StringUtil::IsNullOrEmpty(key, true) ? "" : StringUtil::ToLocalString(key));
}

const std::string& LocalTextWithDungeon::FindIdentifier() const {
  const auto found = std::ranges::find(array, StageModel::GetNowDungeonBattleBaseInfo().first,
                                       &DungeonTypeAndKey::dungeonType);
  return found == array.end() ? defaultIdentifier : found->identifier;
}
