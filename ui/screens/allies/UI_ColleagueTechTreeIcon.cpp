#include "ui/screens/allies/UI_ColleagueTechTreeIcon.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "tables/allies/DB_ColleagueTechTree.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(UI_ColleagueTechTreeIcon)

namespace {

enum Sprite { gauge, fullGauge, ground, fullGround };

// What the hero gains, what the ally gains, and its skill.
Color ColorOf(TechTreeType type) {
  switch (type) {
    case TechTreeType::Status:
      return Color::Hex(0x6fb7ff);
    case TechTreeType::Individual:
      return Color::Hex(0xffa877);
    default:
      return Color::Hex(0xc79bff);
  }
}

}  // namespace

void UI_ColleagueTechTreeIcon::Set(const std::string& ally, const std::string& talent) {
  colleagueId = ally;
  techTreeId = talent;
  const auto row = DB_ColleagueTechTree::GetEntity(talent);
  imgIcon->SetSprite(SpriteResourceModel::GetSprite(
      row->type() == TechTreeType::Skill ? "Status_SkillAttackDamage"
                                         : StatusConnector::GetIcon(row->techTreeAbility())));
  Refresh();
}

void UI_ColleagueTechTreeIcon::Refresh() {
  const auto ally = ColleagueModel::GetInfo(colleagueId);
  const auto talent = ColleagueModel::GetTechTreeData(techTreeId);
  const auto learned = ally ? ally->GetTechTreeInfo(techTreeId) : nullptr;
  const bool isMax = learned && learned->IsMaxLevel();
  const int64_t level = learned ? learned->level : 0;
  goBlack->SetActive(!learned && !(ally && ally->CanTechTreeLevelUp(techTreeId, true)));
  imgBackground->SetSprite(sprites.at(isMax ? fullGround : ground));
  imgBackground->color = isMax ? Color() : ColorOf(talent->type());
  imgGauge->SetSprite(sprites.at(isMax ? fullGauge : gauge));
  imgGauge->fill = static_cast<float>(level) / static_cast<float>(talent->levelMax);
  textCount->SetText(isMax ? "MAX" : Format("{0}/{1}", level, talent->levelMax));
}
