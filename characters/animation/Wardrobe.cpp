#include "characters/animation/Wardrobe.h"

#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/animation/SpineController.h"
#include "progression/hero/CostumeModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/hero/DB_UserCostume.h"

namespace {

Ref<CharacterSpineSO> Hero() {
  const auto costume = CostumeModel::GetEquipData();
  return CharacterSpineLoaderSO::GetSpine(costume ? costume->spine() : "");
}

}  // namespace

void Wardrobe::DressAsHero(Skeleton& figure) { Hero()->Dress(figure); }
void Wardrobe::DressAsHero(SpineController& body) { body.SetAsset(Hero()); }

void Wardrobe::DressInCostume(Skeleton& figure, std::string_view costume) {
  CostumeModel::GetCharacter(costume)->Dress(figure);
}

void Wardrobe::DressAsAlly(Skeleton& figure, std::string_view name) {
  const auto ally = DB_Colleague::GetEntity(name);
  CharacterSpineLoaderSO::GetSpine(ally ? ally->spine() : "")->Dress(figure);
}
