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
#include "tables/skills/DB_SpiritStone.h"
#include "tables/treasures/DB_Treasure.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(GachaIcon)

namespace {

const char* TriggerOf(int rank) {
  constexpr const char* byRank[] = {"normal", "Rare", "Epic", "Legend", "Mystic", "Relic"};
  return byRank[std::clamp(rank, 1, 6) - 1];
}

// The three grandest are worth a pause.
const char* TriggerOf(const std::string& item, int grade, bool isNew, bool isLucky) {
  // Treasures have a show for each of their categories.
  if (TreasureModel::Get(item)) return TriggerOf(grade);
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
  StepOut(identifier, isNew, TriggerOf(identifier, grade, isNew, isLucky));
  return *this;
}

GachaIcon& GachaIcon::Set(const DB_SpiritStone& stone) {
  sequence.Kill();
  onComplete = nullptr;
  SetActive(true);
  // The second grade of stones is still a common one.
  StepOut(stone.name(), false, TriggerOf(InventoryModel::GetGrade(stone.name()) - 1));
  sequence = Tween::Call(Length(), {this, &GachaIcon::OnStone}).RealTime();
  return *this;
}

GachaIcon& GachaIcon::SetComplete(Callback<void()> value) {
  onComplete = std::move(value);
  return *this;
}

void GachaIcon::StepOut(const std::string& item, bool isNew, const char* how) {
  const int grade = InventoryModel::GetGrade(item);
  box->Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(grade).SetNewFlag(isNew);
  ShowKind(item);
  flash->color = rays->color = GradeModel::GetNameColor(grade);
  trigger = how;
  anim->Play("wait");
  anim->SetTrigger(trigger);
}

void GachaIcon::ShowKind(const std::string& item) {
  constexpr InventoryType kinds[] = {InventoryType::Weapon, InventoryType::Armor,
                                     InventoryType::Necklace, InventoryType::Ring};
  const auto kind = std::ranges::find(kinds, InventoryModel::GetInventoryItemType(item));
  const bool isGear = kind != std::end(kinds);
  info->SetActive(isGear);
  if (isGear) imgInfo->SetSprite(infoSprites.at(kind - kinds));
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
  return isGrand ? Length() : 0;
}

double GachaIcon::Length() const {
  return anim->LengthOf("itembox_" + (trigger == "normal" ? "Normal" : trigger) + "Show");
}
