#include "ui/screens/ads/AdCast.h"

#include <algorithm>
#include <vector>

#include "characters/animation/CharacterSpineLoaderSO.h"
#include "engine/core/PerRun.h"
#include "engine/system/Random.h"
#include "game/items/InventoryModel.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/skills/SkillModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/skills/DB_Skill.h"

namespace {

constexpr size_t fewest = 8;

// Those who still have their turn, the next one last.
PerRun<std::vector<std::string>> waiting;
PerRun<std::string> latest;

bool IsLacking(const std::string& star) {
  return ColleagueModel::Get(star) ? ColleagueModel::IsLock(star) : !InventoryModel::isOwn(star);
}

std::vector<std::string> Gather() {
  std::vector<std::string> stars;
  for (const auto& ally : ColleagueModel::GetList()) stars.emplace_back(ally->name());
  for (const auto& skill : SkillModel::GetList())
    if (skill->type() != SkillType::Summon) stars.emplace_back(skill->name());
  for (size_t i = stars.size(); i > 1; --i)
    std::swap(stars[i - 1], stars[static_cast<size_t>(Random::Int(static_cast<int>(i)))]);
  const auto others = std::stable_partition(stars.begin(), stars.end(), IsLacking);
  stars.resize(std::max(static_cast<size_t>(others - stars.begin()), fewest));
  // Nobody comes twice in a row.
  if (stars.back() == *latest) std::swap(stars.front(), stars.back());
  return stars;
}

}  // namespace

AdStar AdCast::Next() {
  if (waiting->empty()) *waiting = Gather();
  const std::string star = *latest = waiting->back();
  waiting->pop_back();
  const auto ally = ColleagueModel::Get(star);
  const std::string info =
      ally ? ColleagueModel::GetSkillInfo(star) : SkillModel::GetSkillInfo(star);
  return {InventoryModel::GetLocalText(star), info.substr(0, info.find("<br>")),
          CharacterSpineLoaderSO::GetSpine(ally ? std::string(ally->spine()) : star)};
}
