#include "tools/film/StageFilm.h"

#include <cstdio>
#include <stdexcept>

#include "battle/stages/NormalStage.h"
#include "battle/stages/StageModel.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/driver/Driver.h"
#include "game/save/records/UserInfoStage.h"
#include "game/stats/StatusConnector.h"
#include "tables/stages/DB_Stage.h"

namespace {

// Of the foes' health and blows, what the hero needs to win with some to spare.
constexpr double strength = 1.5, endurance = 60;

void Strengthen(const DB_StageDifficulty& foes) {
  auto& stats = StatusConnector::Instance()->statusMap;
  stats.Get("AttackDamageIncrease")->SetStatusItem("film", strength * foes.baseHpNormal());
  stats.Get("HealthPowerIncrease")
      ->SetStatusItem("film", endurance * foes.baseAttackDamageNormal());
}

// With which some stages begin.
void PassLesson(Driver& game) {
  if (game.IsShown("Popup_CharacterDialogue"))
    game.Tap("Popup_CharacterDialogue/screen");
  else if (game.IsShown("Popup_AttributeInfo"))
    game.Tap("Popup_AttributeInfo/close");
  else if (game.IsShown("attributeIndi"))
    game.Tap("attribute");
}

}  // namespace

void FilmStage(const std::string& stage, double from, double step, const std::string& path) {
  Driver game({}, {360, 640});
  Template("GameManager").Make();
  const auto row = StageModel::Get(stage);
  if (!row) throw std::runtime_error("no stage " + stage);
  StageModel::GetNormalStageInfo()->highestStage = row->level() - 1;
  Strengthen(*DB_StageDifficulty::GetEntity(row->difficultyData()));
  Scenes::Load("NormalStage");
  const auto isOn = [] {
    const auto battle = Scenes::FindActive<NormalStage>();
    return battle && battle->isGameOn;
  };
  while (!game.RunUntil(isOn, 1)) PassLesson(game);
  game.Run(from);
  if (path.ends_with(".wav"))
    std::fputs(game.Listen(30, path).c_str(), stdout);
  else
    game.Film(12 * step, path);
}
