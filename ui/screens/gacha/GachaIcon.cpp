#include "ui/screens/gacha/GachaIcon.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "game/items/GradeModel.h"
#include "game/items/InventoryModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/treasures/DB_Treasure.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(GachaIcon)

namespace {

// The three grandest are worth a pause.
const char* TriggerOf(const std::string& item, int grade, bool isNew, bool isLucky) {
  // Treasures have a show for each of their categories.
  constexpr const char* ofTreasures[] = {"normal", "Rare", "Epic", "Legend", "Mystic", "Relic"};
  if (TreasureModel::Get(item)) return ofTreasures[std::clamp(grade, 1, 6) - 1];
  if (isLucky) return grade >= 5 ? "Relic" : grade >= 3 ? "Mystic" : "Legend";
  if (isNew) return "Epic";
  return grade >= 3 ? "Rare" : "normal";
}

}  // namespace

GachaIcon& GachaIcon::SetActive(bool isOn) {
  Owner().SetActive(isOn);
  return *this;
}

GachaIcon& GachaIcon::SetItem(const std::string& identifier, bool isNew, bool isLucky) {
  const int grade = InventoryModel::GetGrade(identifier);
  box->Set().SetIcon(InventoryModel::GetIcon(identifier)).SetGrade(grade).SetNewFlag(isNew);
  flash->color = rays->color = GradeModel::GetNameColor(grade);
  trigger = TriggerOf(identifier, grade, isNew, isLucky);
  anim->Play("wait");
  anim->SetTrigger(trigger);
  return *this;
}

GachaIcon& GachaIcon::SetCount(const std::string& count) {
  box->SetCount(count);
  return *this;
}

GachaIcon& GachaIcon::SetClick(Callback<void()> value) {
  box->SetEvent(std::move(value));
  return *this;
}

double GachaIcon::ShowTime() const {
  const bool isGrand = trigger == "Legend" || trigger == "Mystic" || trigger == "Relic";
  return isGrand ? anim->LengthOf("itembox_" + trigger + "Show") : 0;
}
