/*
 * Checks what stages and dungeon levels share: levels without gaps, foes that exist, waves that
 * use up exactly those foes, and a difficulty.
 */
#include "tables/dungeons/DB_DungeonView.h"

#include <numeric>

#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageEnemy.h"

void DB_DungeonView::CheckLevels(TableCheck& check) {
  for (const TableRow* row : check.GetTable().Rows()) {
    // A cast to a reference throws when it fails, so only tables whose rows are a DB_DungeonView
    // may be checked here.
    const auto& battle = dynamic_cast<const DB_DungeonView&>(*row);
    // The row at position 4 must be level 5.
    if (battle.level() != row->Position() + 1)
      check.Fault(*row, "level", "level " + std::to_string(row->Position() + 1) + " stands here");
    const auto& foes = battle.enemyDatas();
    for (const int foe : foes)
      if (!DB_StageEnemy::GetEntity("Enemy" + std::to_string(foe)))
        check.Fault(*row, "enemyDatas", "there is no foe " + std::to_string(foe));
    const auto& waves = battle.waveEnemyCount();
    // Waves of 3, 3 and 1 need seven foes. Sizes below 1 are refused separately, since 4 and 0
    // would still add up to four foes.
    const size_t total = std::accumulate(waves.begin(), waves.end(), size_t{0});
    if (foes.empty() || total != foes.size() ||
        std::any_of(waves.begin(), waves.end(), [](int size) { return size < 1; }))
      check.Fault(*row, "waveEnemyCount",
                  "the waves are not the " + std::to_string(foes.size()) + " foes of enemyDatas");
    if (battle.difficultyData().empty())
      check.Fault(*row, "difficultyData", "nothing tells how strong its foes are");
  }
}
