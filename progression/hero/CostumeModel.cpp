/*
 * Tells what costumes there are, from DB_UserCostume, and which one is worn, from the saved
 * equipment, and has the screen or the hero follow a change. It keeps no state: wearing, owning
 * and marks are passed on to EquipmentModel, InventoryModel and NewMarks. The costume worn also
 * stands in for a profile picture or frame that the player has not chosen, which is why profiles
 * are looked up here too.
 */
#include "progression/hero/CostumeModel.h"

#include <algorithm>

#include "characters/animation/ResourceManager.h"
#include "characters/hero/McBehaviour.h"
#include "game/fronts/NavigationConnector.h"
#include "game/items/InventoryModel.h"
#include "game/items/NewMarks.h"
#include "game/items/ProfileModel.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserEquipItem.h"
#include "game/text/StringUtil.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/hero/DB_UserCostume.h"

namespace {

constexpr auto slot = EquippedType::CharacterCostume;

}  // namespace

int CostumeModel::count() { return DB_UserCostume::CountEntities(); }
RowPtr<DB_UserCostume> CostumeModel::Get(std::string_view identifier) {
  return DB_UserCostume::GetEntity(identifier);
}
RowPtr<DB_UserCostume> CostumeModel::Get(int num) { return DB_UserCostume::GetEntity(num); }
std::string CostumeModel::GetID(int num) { return Get(num)->name(); }
// No filter, so costumes that the player lacks are listed too, sorted by the row's order.
std::vector<RowPtr<DB_UserCostume>> CostumeModel::GetList() {
  return DB_UserCostume::FindEntities(
      nullptr, [](const auto& a, const auto& b) { return a.order() < b.order(); });
}

// The identifier must name a costume, here and in the getters below, which read through the row at
// once. GetEquipName can be empty, so check GetEquipData before passing it on.
std::string CostumeModel::GetTitle(std::string_view identifier) {
  return Tandrel::StringUtil::GetString(Get(identifier)->titleLocalizationKey());
}
std::string CostumeModel::GetSpine(std::string_view identifier) { return Get(identifier)->spine(); }
Ref<CharacterSpineSO> CostumeModel::GetCharacter(std::string_view identifier) {
  return ResourceManager::GetCharacter(GetSpine(identifier));
}
SpritePtr CostumeModel::GetBackground(std::string_view identifier) {
  return SpriteResourceModel::GetSprite(Get(identifier)->background());
}
std::string CostumeModel::GetShortcut(std::string_view identifier) {
  return Get(identifier)->shortCutLink();
}
std::string CostumeModel::GetUnlockType(std::string_view identifier) {
  return Get(identifier)->unlockMethod();
}
AttributeType CostumeModel::GetAttributeType(std::string_view identifier) {
  return Get(identifier)->attributeType();
}

// --- What the hero wears ---

RecordPtr<UserEquipItem> CostumeModel::GetEquip() { return InventoryModel::GetEquipItem(slot); }
std::string CostumeModel::GetEquipName() { return EquipmentModel::GetNowEquip(slot); }
RowPtr<DB_UserCostume> CostumeModel::GetEquipData() { return Get(GetEquipName()); }
bool CostumeModel::isEquip(std::string_view identifier) { return GetEquipName() == identifier; }
// Asked of the saved inventory, not of the costume's row; BattlePowerSum::CharacterPower takes the
// hero's element from the same place.
AttributeType CostumeModel::GetUserAttribute() {
  return SavedInventory::Instance().attributeType();
}

void CostumeModel::SetCostume(std::string_view identifier) {
  // When the change is refused, nothing is redrawn.
  if (!EquipmentModel::SetEquip(slot, identifier)) return;
  // Outside battle the profile panel shows the costume, in battle the hero himself. There may be
  // no hero at that moment; the change is then made without redrawing anything.
  if (!Tandrel::GameManager::isBattleScene())
    NavigationConnector::Refresh(NavigationPanel::Profile);
  else if (McBehaviour::mc)
    McBehaviour::mc->SetNowCostume();
}

RowPtr<DB_UserProfile> CostumeModel::GetProfile(std::string_view identifier) {
  return ProfileModel::Get(identifier);
}
RowPtr<DB_UserProfile> CostumeModel::GetProfile(int num) { return ProfileModel::Get(num); }
std::string CostumeModel::GetProfileIcon(std::string_view identifier) {
  return ProfileModel::GetIcon(identifier);
}
std::string CostumeModel::GetProfileIcon() {
  const std::string chosen = EquipmentModel::GetNowEquip(EquippedType::ProfileIcon);
  // The player's own choice goes first. Without it the worn costume's profile is looked up, and
  // without a costume the answer is empty.
  if (!chosen.empty()) return GetProfileIcon(chosen);
  const auto worn = GetEquipData();
  return worn ? GetProfileIcon(worn->profileIcon()) : "";
}
std::string CostumeModel::GetProfileFrame() {
  const std::string chosen = EquipmentModel::GetNowEquip(EquippedType::ProfileFrame);
  if (!chosen.empty()) return GetProfileIcon(chosen);
  const auto worn = GetEquipData();
  // A costume's row names the frame's picture directly, while a chosen frame is an identifier that
  // must first be looked up. Passing this one through GetProfileIcon would look up a picture's
  // name as if it were a profile.
  return worn ? std::string(worn->profileFrame()) : "";
}
// Three ways to have a profile: owning it outright, through an ally, or through an owned costume.
// Allies without a row are passed over.
bool CostumeModel::OwnsProfile(std::string_view identifier) {
  if (InventoryModel::isOwn(identifier)) return true;
  for (const auto& ally : ColleagueModel::colleagues())
    if (ally->Data() && ally->Data()->profileIcon() == identifier) return true;
  return std::ranges::any_of(GetList(), [&](const auto& costume) {
    return InventoryModel::isOwn(costume->name()) && BringsProfile(*costume, identifier);
  });
}
// Whether the costume is owned is left to the caller. The picture is compared by identifier, but
// the frame by the profile's icon, since the row holds a frame's picture and not its identifier.
bool CostumeModel::BringsProfile(const DB_UserCostume& costume, std::string_view identifier) {
  return costume.profileIcon() == identifier ||
         costume.profileFrame() == GetProfileIcon(identifier);
}

// --- The "new" marks ---

bool CostumeModel::GetNew(std::string_view identifier) {
  return EquipmentModel::GetNew(identifier);
}
bool CostumeModel::GetNewReal(std::string_view identifier) {
  return EquipmentModel::GetNewReal(identifier);
}
void CostumeModel::SetNew(std::string_view identifier, bool isNew) {
  EquipmentModel::SetNew(identifier, isNew);
}
void CostumeModel::SetNewReal(std::string_view identifier, bool isNew) {
  EquipmentModel::SetNewReal(identifier, isNew);
}
// Looks at the marks that GetNew reads, not at those of GetNewReal, and at all costumes, owned or
// not.
bool CostumeModel::CheckNew() {
  return std::ranges::any_of(GetList(), [](const auto& row) { return GetNew(row->name()); });
}
// Hands the whole list to NewMarks::TurnOff, not just the costumes that are owned.
void CostumeModel::TurnOnNew() { NewMarks::TurnOff(GetList()); }

OrderedMap<double> CostumeModel::GetOwnStatusTotal() {
  OrderedMap<double> totals;
  for (const auto& costume : GetList()) {
    const std::string stat = EquipmentModel::GetOwnStatus(costume->name());
    // Costumes that are not owned or have no such stat leave no entry, so the result may be empty.
    // Two owned ones that give 5 and 3 of the same stat make one entry of 8.
    if (!stat.empty() && InventoryModel::isOwn(costume->name()))
      totals[stat] += EquipmentModel::CalcOwnStatusValue(costume->name());
  }
  return totals;
}
