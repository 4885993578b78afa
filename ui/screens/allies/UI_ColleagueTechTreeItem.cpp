#include "ui/screens/allies/UI_ColleagueTechTreeItem.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Box.h"
#include "engine/ui/Image.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "ui/screens/allies/UI_ColleagueTechTreeIcon.h"

COMPONENT(UI_ColleagueTechTreeItem)

void UI_ColleagueTechTreeItem::Set(const std::string& ally, const std::string& talent, Vec2 place,
                                   Callback<void(const std::string&)> onSelect) {
  colleagueId = ally;
  techTreeId = talent;
  onClick = std::move(onSelect);
  Box& box = Box::Of(Owner());
  box.x = place.x;
  box.y = place.y;
  box.Changed();
  icon->Set(ally, talent);
}

void UI_ColleagueTechTreeItem::SetLine(const std::vector<Ref<UI_ColleagueTechTreeItem>>& items) {
  const Box& here = Box::Of(Owner());
  for (const auto& next : ColleagueModel::GetTechTreeData(techTreeId)->nextTechTreeDatas) {
    const auto item =
        std::ranges::find(items, next->name, [](const auto& one) { return one->techTreeId; });
    if (item == items.end()) continue;
    const Box& there = Box::Of((*item)->Owner());
    const Vec2 way{there.x - here.x, there.y - here.y};
    Image& line = linePrefab.Make<Image>(lineParent.Get());
    Box& box = Box::Of(line.Owner());
    box.x = way.x / 2;
    box.y = way.y / 2;
    box.SetSize({box.Size().x, std::hypot(way.x, way.y)});
    const double upright = 90, degrees = 180 / std::numbers::pi;
    line.Owner().SetLocalRotation(
        {0, 0, static_cast<float>(std::atan2(way.y, way.x) * degrees - upright)});
    imgLines.push_back(&line);
  }
}

void UI_ColleagueTechTreeItem::Refresh() {
  icon->Refresh();
  for (const auto& line : imgLines) line->SetSprite(lineSprites.at(IsMaxLevel() ? 1 : 0));
}

void UI_ColleagueTechTreeItem::Select(bool isSelected) {
  for (const auto& mark : goOnSelected) mark->SetActive(isSelected);
}

bool UI_ColleagueTechTreeItem::IsMaxLevel() const {
  const auto ally = ColleagueModel::GetInfo(colleagueId);
  const auto learned = ally ? ally->GetTechTreeInfo(techTreeId) : nullptr;
  return learned && learned->IsMaxLevel();
}
