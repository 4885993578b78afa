#include "battle/dungeons/LocalTextWithDungeon.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"

COMPONENT(LocalTextWithDungeon)

using Tandrel::StringUtil;

void LocalTextWithDungeon::OnEnable() {
  if (!label) label = Owner().Find<Text>();
  const std::string key = FindIdentifier();
  label->SetText(StringUtil::IsNullOrEmpty(key, true) ? "" : StringUtil::ToLocalString(key));
}

std::string LocalTextWithDungeon::FindIdentifier() const {
  const DungeonType type = StageModel::GetNowDungeonBattleBaseInfo().first;
  const auto found = std::ranges::find(array, type, &DungeonTypeAndKey::dungeonType);
  return found == array.end() ? Format(defaultIdentifier, EnumName(type)) : found->identifier;
}
