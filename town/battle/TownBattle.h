#pragma once

#include <vector>

#include "battle/units/CharacterType.h"
#include "engine/content/Template.h"
#include "engine/core/Component.h"
#include "engine/core/Math.h"

class CharacterSpineSO;
class SpriteView;
class TownFighter;

// The hero fights on at the foot of the valley while the player is at home: nobody gains anything
// by it, and it never ends. Its strip keeps its place on the screen wherever the camera looks.
class TownBattle : public Component {
 public:
  // The scenery of the next stage.
  Ref<SpriteView> background;
  // Woods and sky, which stand above the strip while a page of the menu is open: buildings would be
  // cut there.
  Ref<SceneObject> cover;
  Template fighter;
  // Where foes come from.
  Rect spawnRange{-0.2F, -0.25F, 1.6F, 0.5F};
  Vec2 mcPosition{-3, 0};
  Vec2 colleaguePosition{-4, 0.1F};
  float mcAttackRange = 1.9F;
  // He does not hide the hero.
  float colleagueAttackRange = 2.9F;
  // They come close enough for both.
  float enemyAttackRange = 1.4F;
  // How far the hero advances: foes come from beyond.
  float front = -1.7F;
  // On the screen, in its units: where they stand, from below, and how large a unit of theirs is.
  float viewHeight = 442;
  float viewScale = 80;
  FIELDS(background, cover, fighter, spawnRange, mcPosition, colleaguePosition, mcAttackRange,
         colleagueAttackRange, enemyAttackRange, front, viewHeight, viewScale)

  // The place, which is seen behind what greets the player.
  void InitPosition();
  // Its fighters come.
  void Set();
  // When the player leaves the hub.
  void StopBattle();

  // The nearest for the hero, anybody for his ally; foes take who is nearer. Empty when there is
  // nobody.
  Ref<TownFighter> SearchTarget(const TownFighter& seeker) const;
  void OnEnemyDead(TownFighter& enemy);
  void DropCoins(Vec3 position);
  // Whether that point of the land lies behind the strip or the cover.
  bool Covers(Vec2 world) const;

 protected:
  void OnCreate() override;
  void OnLateUpdate() override { SetPosition(); }

 private:
  void SetPosition();
  TownFighter& Make(CharacterType type, Vec2 position, const Ref<CharacterSpineSO>& looks);
  void MakeHero();
  void MakeColleague();
  void SpawnEnemies();
  void OnEquip();

  Ref<TownFighter> mc;
  Ref<TownFighter> colleague;
  std::vector<Ref<TownFighter>> goEnemies;
  // As the hero and his ally were last dressed.
  std::string costume;
  std::string ally;
  bool isOn = false;
};
