/*
 * Keeps every foe in two lists: one in the order of coming, which all searches for targets walk,
 * and one by distance, which serves only to spread the crowd out. SpawnEnemy is the one way in and
 * OnEnemyDestroy the one way out, and both keep the lists in step. A wave picks its start, its
 * heights and its pool items, then goes through SpawnEnemy foe by foe. On each update SpreadOut
 * sorts the second list again and tells each foe how far to stand back. The searches filter
 * through Counts and compare x themselves.
 */
#include "battle/foes/EnemySpawner.h"

#include <algorithm>

#include "battle/field/BackgroundBehaviour.h"
#include "battle/foes/EnemyBehaviour.h"
#include "battle/pools/PoolSO.h"
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/system/Random.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "tables/stages/DB_StageEnemy.h"

COMPONENT(EnemySpawner)

namespace {

// A wave never begins farther ahead than this; one that would is set down at the second.
constexpr float farthestStart = 30;
constexpr float startInstead = 20;
constexpr float leastRadius = 0.01f;
// Heights of figures count from here on.
constexpr float leastHeight = 0.1f;

// Who stands side by side in a wave stands in different rows: middle, back, front.
constexpr int rows = 3;
constexpr int rowOrder[rows] = {1, 2, 0};

// How a crowd spreads out before the hero, up to where the view ends.
constexpr float usualGap = 0.75f;
constexpr float farthestSeen = 2.3f;
// A beast is bigger than he is, and moves the view to the left.
constexpr float roomForBeast = 0.5f;
constexpr float farthestSeenByBeast = 1.7f;
// Whoever is nearer by less than this does not push past another.
constexpr float sameX = 0.2f;

bool Counts(const EnemyBehaviour& enemy, bool doContainDelayedDead) {
  return doContainDelayedDead ? enemy.IsDelayedDead() : !enemy.IsDead();
}

// Where a foe with that figure stands.
float HeightOf(const CharacterSpineSO& asset, const EnemyInfo& info, float usual) {
  // Without a fixed height only a plain boss leaves its row.
  if (!asset.hasFixedY)
    return info.enemyType == EnemyType::Boss ? GameConfig::Instance()->enemyBossYpos : usual;
  // The range goes before the single height, and its lower end alone decides: a range from 0.05 to
  // 2 is passed over. When neither is above 0.1 the row height stands, for a boss too.
  if (asset.randomFixedY.x > leastHeight)
    return Random::Float(asset.randomFixedY.x, asset.randomFixedY.y);
  return asset.fixedYPosition > leastHeight ? asset.fixedYPosition : usual;
}

}  // namespace

// --- Who comes and goes ---

void EnemySpawner::SpawnEnemies(const std::vector<EnemyInfo>& enemyInfos,
                                const Callback<void(EnemyBehaviour&)>& onEnemyDead) {
  if (enemyInfos.empty()) return Log::Error("a group of foes is empty");
  const auto& config = *GameConfig::Instance();
  const float interval = config.enemyGroupXIntervalOfUnit;
  // Behind those who are still falling.
  float lastX = 0;
  // With the flag true only the delayed dead are looked at, so living foes do not move the start.
  for (const auto& enemy : enemyInBattle)
    if (Counts(*enemy, true)) lastX = std::max(lastX, enemy->XPos());
  float x = std::max(config.enemyGroupXInterval, lastX + interval);
  // The limit is tested before the hero's x is added. A start of 31 becomes 20, and with the hero
  // at 5 the first foe stands at 25.
  if (x > farthestStart) x = startInstead;
  x += std::max(McBehaviour::mcForTarget->XPos(), 0.f);

  const Vec2 band = config.enemyYPositionRandomRange;
  const float rowHeight = (band.y - band.x) / rows;
  int order = 0;
  for (const EnemyInfo& info : enemyInfos) {
    // With a band from 0 to 3 the first foe gets a height between 1 and 2, the second 2 to 3, the
    // third 0 to 1, and the fourth begins again at 1 to 2.
    const float row = band.x + rowHeight * static_cast<float>(rowOrder[order++ % rows]);
    const auto asset = GetSpineSO(info.Data()->spineSO());
    asset->Set();
    const float y = HeightOf(*asset, info, Random::Float(row, row + rowHeight));
    // Only a boss whose figure has an item of its own in the pool gets it; the others share the
    // "Normal" one and differ by figure and info. The callback is attached after SpawnEnemy
    // returns, so it is not there yet while the foe's Set runs.
    const bool hasOwnBody = info.enemyType == EnemyType::Boss && pool->Has(asset->Name());
    SpawnEnemy(hasOwnBody ? asset->Name() : "Normal", {x, y}, asset, info)->onDead = onEnemyDead;
    x += interval;
  }
}

Ref<EnemyBehaviour> EnemySpawner::SpawnEnemy(std::string_view itemName, Vec3 position,
                                             const Ref<CharacterSpineSO>& asset,
                                             const EnemyInfo& enemyInfo) {
  const auto enemy = Ref<PoolableItem>(pool->Get(itemName)).As<EnemyBehaviour>();
  // Placed before it is switched on, so that whatever runs on activation finds it at its new place
  // and not where it last stood.
  enemy->Owner().SetPosition(position);
  enemy->Owner().SetActive(true);
  if (const auto background = Background()) background->AddExtra(enemy->Owner());
  enemy->SetDestroyAction({this, &EnemySpawner::OnEnemyDestroy});
  enemyInBattle.push_back(enemy);
  // Added at the end whatever its x; the next SpreadOut moves it to its place.
  line.push_back(enemy);
  enemy->Set(asset, enemyInfo);
  return enemy;
}

void EnemySpawner::OnEnemyDestroy(PoolableItem& item) {
  item.Owner().SetActive(false);
  const auto isGone = [&](const auto& enemy) { return !enemy || enemy.Get() == &item; };
  std::erase_if(enemyInBattle, isGone);
  std::erase_if(line, isGone);
  // Released last, when neither list holds it any more. Otherwise the pool could hand it out again
  // while it is still listed, and it would be there twice.
  pool->Release(item);
}

Ref<EnemyBehaviour> EnemySpawner::SpawnWorldBoss() {
  EnemyInfo info;
  info.enemyName = "Enemy1018";
  info.enemyType = EnemyType::WorldBoss;
  // Needs no wave: the place comes from the config, and no onDead is attached.
  return SpawnEnemy("WorldBoss", GameConfig::Instance()->worldBossPosition,
                    GetSpineSO(info.Data()->spineSO()), info);
}

void EnemySpawner::RemoveAllEnimies() {
  // Walks a copy, because a release can come back through OnEnemyDestroy, which erases from the
  // list itself.
  for (const auto& enemy : std::vector(enemyInBattle)) enemy->Release();
}

int EnemySpawner::CalculateEnemyCount() const {
  return static_cast<int>(
      std::ranges::count_if(enemyInBattle, [](const auto& enemy) { return !enemy->IsDead(); }));
}

Ref<CharacterSpineSO> EnemySpawner::GetSpineSO(std::string_view name) {
  return CharacterSpineLoaderSO::GetSpine(name);
}

// --- Where they stand ---

void EnemySpawner::OnUpdate() {
  // SpreadOut reads the hero's x without asking, so this test has to come first.
  if (!line.empty() && McBehaviour::mcForTarget && Tandrel::GameManager::Instance().CanUpdate())
    SpreadOut();
}

// Sorts by insertion, then walks from the nearest foe and hands out growing distances. With the
// hero at 0 and three foes of range 1, the room is 2.3 - 1 = 1.3 and the step 1.3 / 2 = 0.65, so
// they stand back 0, 0.65 and 1.3. For a beast the room is 0.7 and they get 0.5, 0.6 and 0.7.
void EnemySpawner::SpreadOut() {
  // Almost in order since the last frame.
  for (size_t i = 1; i < line.size(); ++i)
    for (size_t j = i; j > 0 && line[j]->XPos() + sameX < line[j - 1]->XPos(); --j)
      std::swap(line[j], line[j - 1]);

  const auto& hero = McBehaviour::mc;
  const bool isBeast = hero && !hero->isHuman();
  const float nearest = isBeast ? roomForBeast : 0;
  // Becomes -1 when nobody lives; the division below therefore uses at least 1.
  const int others = CalculateEnemyCount() - 1;
  float way = nearest;
  for (const auto& enemy : line) {
    // These take no place, so the next foe gets the distance they would have had.
    if (enemy->IsDead() || enemy->enemyInfo.enemyType == EnemyType::WorldBoss) continue;
    // The x from which its attack just reaches the hero. Long reach leaves little room, and none
    // at all once this lies beyond the view.
    const float stop = McBehaviour::mcForTarget->XPos() + enemy->attackInfo.attackRange;
    const float room = std::max(0.f, (isBeast ? farthestSeenByBeast : farthestSeen) - stop);
    enemy->StandBack(std::min(way, room), others > 0);
    // The step is reckoned from this foe's own room, so mixed ranges give uneven gaps. A negative
    // step counts as 0, which keeps the distances from shrinking along the line.
    way += std::clamp((room - nearest) / static_cast<float>(std::max(others, 1)), 0.f, usualGap);
  }
}

// --- Whom to hit ---

template <class Visit>
void EnemySpawner::ForEach(bool doContainDelayedDead, Visit visit) const {
  // Goes in the order of coming, so among foes at the same x the searches below keep the one who
  // came first.
  for (const auto& enemy : enemyInBattle)
    if (Counts(*enemy, doContainDelayedDead)) visit(enemy, enemy->XPos());
}

Ref<IDamageable> EnemySpawner::GetFirstEnemy(float maxX, bool doContainDelayedDead) const {
  Ref<IDamageable> first;
  float firstX = 0;
  ForEach(doContainDelayedDead, [&](const auto& enemy, float x) {
    // The first who counts is taken whatever its x; firstX means nothing before that.
    if (x > maxX || (first && x >= firstX)) return;
    first = enemy;
    firstX = x;
  });
  return first;
}

Ref<IDamageable> EnemySpawner::GetLastEnemy(float maxX, bool doContainDelayedDead) const {
  Ref<IDamageable> last;
  float lastX = 0;
  ForEach(doContainDelayedDead, [&](const auto& enemy, float x) {
    if (x > maxX || (last && x <= lastX)) return;
    last = enemy;
    lastX = x;
  });
  return last;
}

Ref<IDamageable> EnemySpawner::GetEnemy(float xPos, RangePointType type,
                                        bool doContainDelayedDead) const {
  if (type == RangePointType::Far) return GetLastEnemy(xPos, doContainDelayedDead);
  // All is treated like Near here, since a single target is asked for.
  if (type != RangePointType::Random) return GetFirstEnemy(xPos, doContainDelayedDead);
  Targets inRange;
  GetEnemiesInRange(xPos, doContainDelayedDead, inRange);
  // Drawing an index needs at least one to choose from.
  if (inRange.empty()) return nullptr;
  return inRange[Random::Int(static_cast<int>(inRange.size()))];
}

bool EnemySpawner::IsExistEnemy(float xPos, bool doContainDelayedDead) const {
  return std::ranges::any_of(enemyInBattle, [&](const auto& enemy) {
    return Counts(*enemy, doContainDelayedDead) && enemy->XPos() <= xPos;
  });
}

void EnemySpawner::GetEnemiesInRange(float xPos, bool doContainDelayedDead, Targets& result) const {
  ForEach(doContainDelayedDead, [&](const auto& enemy, float x) {
    // There is no lower limit: a foe behind the hero is in range as well.
    if (x <= xPos) result.push_back(enemy);
  });
}

void EnemySpawner::GetEnemiesInPositionRange(float xPos, float radius, bool doContainDelayedDead,
                                             Targets& result) const {
  if (radius <= 0) radius = leastRadius;
  ForEach(doContainDelayedDead, [&](const auto& enemy, float x) {
    // Both ends belong to the range. At 5 with radius 1, foes at 4 and 6 are taken; with radius 0
    // it runs from 4.99 to 5.01.
    if (xPos - radius <= x && x <= xPos + radius) result.push_back(enemy);
  });
}

void EnemySpawner::GetEnemiesInSmallRange(const Ref<IDamageable>& mainTarget, float radius,
                                          bool doContainDelayedDead, Targets& result) const {
  // The target goes in first and without a filter, so it is kept even if the flag would leave it
  // out. The search may add it again; the test below drops that, and also whoever the result
  // already held.
  Targets around{mainTarget};
  GetEnemiesInPositionRange(mainTarget->XPos(), radius, doContainDelayedDead, around);
  for (const auto& enemy : around)
    if (std::ranges::find(result, enemy) == result.end()) result.push_back(enemy);
}

void EnemySpawner::GetCountByRangePoint(int count, RangePointType type, Targets& targets) {
  const auto size = static_cast<int>(targets.size());
  // Returns with the order untouched; only a list that is really cut for Near or Far comes back
  // sorted.
  if (count <= 0 || count >= size || type == RangePointType::All) return;
  if (type == RangePointType::Random) {
    // Takes out one at a time, so those who stay keep their order.
    while (static_cast<int>(targets.size()) > count)
      targets.erase(targets.begin() + Random::Int(static_cast<int>(targets.size())));
    return;
  }
  // Turning the sign lets one ascending sort serve both ends. For Far, foes at 1, 4 and 2 sort as
  // -4, -2, -1, and a count of 2 leaves those at 4 and 2.
  const float side = type == RangePointType::Far ? -1 : 1;
  std::ranges::stable_sort(targets, {}, [&](const auto& target) { return side * target->XPos(); });
  targets.resize(count);
}
