/*
 * Equips a player with allies and spirit stones by way of the game's own models, and gives a party
 * the assets to show them. Prepare comes before the party is set up for battle.
 */
#pragma once

#include <string>

#include "battle/spawners/CharacterSpawner.h"
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "engine/content/Template.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoColleague.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"

// Whom the player takes along.
struct Companions {
  // Lets a party have them.
  static void Prepare(CharacterSpawner& party) {
    party.characterSpineLoaderSO = DataAsset::Load<CharacterSpineLoaderSO>("CharacterSpineLoader");
    party.colleaguePrefab = Template("Ally");
  }
  static void TakeAlly(const std::string& name, bool hasSkill = true) {
    ColleagueModel::AddNewColleague(name);
    const auto ally = ColleagueModel::GetInfo(name);
    const std::string tree = ally->techTreeGroup();
    if (hasSkill && !ally->isSkillOpen) {
      // Points enough to raise the first node until it refuses, and then the fourth, which opens
      // the skill.
      ally->colleagueUserInfo->treePoint = 100;
      while (ally->TechTreeLevelUp(tree + "_1")) continue;
      ally->TechTreeLevelUp(tree + "_4");
    }
    InventoryModel::SetEquipItem(name, EquippedType::Colleague);
  }
  // Slots count from 0 and are added to SpiritStone1, so slot 2 is the third stone. This needs the
  // stone slots to follow one another in EquippedType.
  static void TakeStone(int slot, const std::string& name) {
    InventoryModel::AddInventoryItem(name, int64_t{1}, "test");
    InventoryModel::SetEquipItem(
        name, static_cast<EquippedType>(static_cast<int>(EquippedType::SpiritStone1) + slot));
  }
};
