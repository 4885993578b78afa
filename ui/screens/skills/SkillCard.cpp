#include "ui/screens/skills/SkillCard.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "game/text/StringUtil.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/UIGradeTag.h"
#include "ui/screens/gear/GearTile.h"

COMPONENT(SkillCard)

void SkillCard::Show(const std::string& item) {
  GearTile::Draw(*box, item);
  grade->Set(item);
  const int64_t level = std::max<int64_t>(InventoryModel::GetMyItemLevel(item), 1);
  // The two have models of their own that say the same things.
  const auto tell = [&]<class Model>(Model) {
    info->SetText(Model::GetSkillInfo(item));
    cooltime->SetText(
        Tandrel::StringUtil::GetString("common_desc_time_second", Model::GetCoolTime(item)));
    ownStatus->SetText(Model::GetOwnStatusInfo(item, level));
    ShowTags(Model::GetTagList(item));
  };
  if (InventoryModel::GetInventoryItemType(item) == InventoryType::Skill)
    tell(SkillModel());
  else
    tell(SpiritStoneModel());
}

void SkillCard::ShowTags(const std::vector<std::string>& tags) {
  for (size_t i = 0; i < petTags.size(); ++i) {
    petTags[i]->SetActive(i < tags.size());
    if (i < tags.size()) petTagLabels[i]->SetText(tags[i]);
  }
}
