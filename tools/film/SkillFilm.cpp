#include "tools/film/SkillFilm.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "battle/foes/EnemyBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/stages/NormalStage.h"
#include "battle/stages/StageModel.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/driver/Driver.h"
#include "engine/system/Preferences.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoStage.h"

namespace {

constexpr int columns = 6, rows = 4;
constexpr int width = 400;
// The part of each picture in which they fight.
constexpr int top = 100, height = 400;

void PutFoes(EnemySpawner& foes) {
  foes.RemoveAllEnimies();
  EnemyInfo info;
  info.enemyName = "Enemy31";
  info.hp = 1e12;
  info.attackSpeed = 2;
  info.moveSpeed = 2.8f;
  info.attributeType = AttributeType::Neutral;
  const char* looks[] = {"Wolf_Neutral", "Goblin_Fire", "Boar_Wind", "Slime_Water"};
  // In a row, as they come.
  info.attackRange = 0.9f;
  for (const char* look : looks) {
    const float y = info.attackRange * 0.2f - 0.4f;
    foes.SpawnEnemy("Normal", {info.attackRange, y}, EnemySpawner::GetSpineSO(look), info);
    info.attackRange += 0.75f;
  }
}

}  // namespace

void FilmSkill(const std::string& skill, double from, double step, const std::string& path) {
  Driver game({}, {static_cast<float>(width), static_cast<float>(width) * 16 / 9});
  Preferences::SetInt("IsAutoSkill", 0);
  Template("GameManager").Make();
  InventoryModel::AddInventoryItem(skill, int64_t{1}, "");
  InventoryModel::SetEquipItem(skill, EquippedType::Skill1);
  // Beyond the first lessons.
  StageModel::GetNormalStageInfo()->highestStage = 8;
  Scenes::Load("NormalStage");
  Ref<NormalStage> battle;
  const auto isOn = [&] {
    battle = Scenes::FindActive<NormalStage>();
    return battle && battle->isGameOn;
  };
  if (!game.RunUntil(isOn)) throw std::runtime_error("the battle does not begin");
  PutFoes(*battle->EnemySpawner());
  game.Run(1.5);
  McBehaviour::mc->UseSkill(skill);
  game.Run(from);

  std::vector<uint32_t> sheet(static_cast<size_t>(width) * columns * height * rows);
  for (int i = 0; i < columns * rows; ++i) {
    game.Run(step);
    const TexturePtr picture = game.Picture();
    for (int y = 0; y < height; ++y)
      std::copy_n(picture->Pixels().begin() + static_cast<ptrdiff_t>(top + y) * width, width,
                  sheet.begin() + ((i / columns * height + y) * columns + i % columns) * width);
  }
  if (!Texture(width * columns, height * rows, std::move(sheet)).SavePng(path))
    throw std::runtime_error("cannot write " + path);
}
