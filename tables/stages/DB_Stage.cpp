#include "tables/stages/DB_Stage.h"

#include <set>

#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageCombatEffectTarget.h"
#include "tables/stages/DB_StageEnemy.h"

namespace {

// As screens tell it: that of the last boss.
AttributeType ElementOfBoss(const DB_Stage& stage) {
  AttributeType element = AttributeType::None;
  for (const int number : stage.enemyDatas())
    if (const auto foe = DB_StageEnemy::GetEntity("Enemy" + std::to_string(number)))
      if (foe->enemyType() == EnemyType::Boss || foe->enemyType() == EnemyType::WorldBoss)
        element = foe->attributeType();
  return element;
}

}  // namespace

void DB_Stage::CheckRows(TableCheck& check) {
  CheckLevels(check);
  // Where the first lessons are held.
  check.Needs({"Chapter1Stage1", "Chapter2Stage1"});
  check.AboveZero({"intervalMultiplier"});

  std::set<std::string> groups;
  DB_StageCombatEffectTarget::ForEachEntity(
      [&](const auto& target) { groups.insert(target.combatEffectGroup()); });
  std::string chapter;
  int chapterOrder = 0;
  int expected = 1;
  ForEachEntity([&](const DB_Stage& row) {
    if (row.chapterName() != chapter) {
      chapter = row.chapterName();
      expected = 1;
      const auto next = DB_StageChapter::GetEntity(chapter);
      if (!next || next->order() <= chapterOrder)
        check.Fault(row, "chapterName", "chapters are in order, and each stands together");
      if (next) chapterOrder = next->order();
    }
    if (row.orderInChapter() != expected)
      check.Fault(row, "orderInChapter", "is " + std::to_string(expected) + " here");
    expected = row.orderInChapter() + 1;
    if (!row.dropData())
      check.Fault(row, "dropData", "nothing tells what falls there");
    else if (row.dropData()->stageName() != row.name())
      check.Fault(row, "dropData", "belongs to " + row.dropData()->stageName());
    if (!groups.contains(row.combatEffectGroup()))
      check.Fault(row, "combatEffectGroup", "StageCombatEffectTarget has none of this group");
    if (row.attributeType() != ElementOfBoss(row))
      check.Fault(row, "attributeType", "its boss has " + EnumName(ElementOfBoss(row)));
  });
}
