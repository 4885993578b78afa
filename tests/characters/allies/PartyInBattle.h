#pragma once

#include <string>
#include <vector>

#include "characters/allies/ColleagueBehaviour.h"
#include "characters/allies/PetBehaviour.h"
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "engine/core/Time.h"
#include "framework/saved/UserInfoColleague.h"
#include "game/items/InventoryModel.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "tests/characters/hero/HeroInBattle.h"

// The hero with an ally and a pet; what they do to the foes is written down.
class PartyInBattle : public HeroInBattle {
 protected:
  struct Hit {
    double time;
    std::shared_ptr<ActionInfo> info;
    Ref<EnemyBehaviour> foe;
    float delay;
  };

  PartyInBattle() {
    party.characterSpineLoaderSO = DataAsset::Load<CharacterSpineLoaderSO>("CharacterSpineLoader");
    party.colleaguePrefab = Template("Ally");
    Give("Accuracy", 1e9);
  }

  // Takes it along, with its skill if it is to have one.
  static void TakeAlly(const std::string& name, bool hasSkill = true) {
    ColleagueModel::AddNewColleague(name);
    const auto ally = ColleagueModel::GetInfo(name);
    ally->colleagueUserInfo->treePoint = 100;
    const std::string tree = ally->techTreeGroup();
    if (hasSkill) {
      while (ally->TechTreeLevelUp(tree + "_1")) continue;
      ASSERT_TRUE(ally->TechTreeLevelUp(tree + "_4"));
      ASSERT_TRUE(ally->isSkillOpen);
    }
    InventoryModel::SetEquipItem(name, EquippedType::Colleague);
  }
  static void TakeStone(int slot, const std::string& name) {
    InventoryModel::AddInventoryItem(name, 1, "test");
    InventoryModel::SetEquipItem(
        name, static_cast<EquippedType>(static_cast<int>(EquippedType::SpiritStone1) + slot));
  }

  // One who notes what strikes him.
  Ref<EnemyBehaviour> Watch(float x, double health = 1e15) {
    const auto foe = Put(x, health);
    foe->HealthInfo().onNowHealthPowerChanged +=
        [this, foe](const std::shared_ptr<ActionInfo>& info, double, double, float delay) {
          hits.push_back({Time::Game(), info, foe, delay});
        };
    return foe;
  }
  std::vector<Hit> HitsOf(CharacterType type, bool isSkill = false) const {
    std::vector<Hit> found;
    for (const Hit& hit : hits)
      if (hit.info->Attacker && hit.info->Attacker->CharacterType() == type &&
          hit.info->IsSkill == isSkill)
        found.push_back(hit);
    return found;
  }

  ColleagueBehaviour& ally() { return *party.colleague; }
  PetBehaviour& pet() { return *party.pet; }

  std::vector<Hit> hits;
};
