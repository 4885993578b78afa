#pragma once

#include <cstdint>
#include <map>

#include "engine/driver/Driver.h"
#include "framework/time/DateTimeUtil.h"
#include "tables/dungeons/DungeonType.h"
#include "tests/play/Diary.h"

// Plays the game as an impatient person does, in real battles: fights until he loses, grows
// stronger at home, tries again, and leaves when nothing helps any more.
class Player {
 public:
  // The same seed plays the same game. It begins on a Monday morning unless told.
  explicit Player(uint64_t seed, bool isAloud = false,
                  Date start = Date(2026, 1, 5, 8, 0, 0, DateTimeUtil::koreanOffset));

  // At most so long.
  void Visit(double minutes);
  // The game is closed meanwhile.
  void Leave(double hours);
  // Three visits, the first at the time of day at which he began, the last over within 13 hours.
  void PlayDay(int number);
  // All that there is this month, as well as he can.
  void SpendPocketMoney();

  static bool HasFinished();

  Driver game;
  Diary diary;

 private:
  void Run(double seconds);
  template <class Condition>
  bool RunUntil(const Condition& condition, double atMost);
  void GoHome();
  // False when it is not to be had, or his money does not reach.
  bool Buy(const std::string& product);

  // Fights a stage of the road and, while he wins and nothing waits for him at home, the next ones.
  // False when he lost.
  bool FightOn();
  // False where the game leads him home.
  bool TapNext();
  // One battle, to its result. True when it was won. Level -1 is the next one, 0 the one that has
  // begun already.
  bool Fight(DungeonType type, int64_t level);
  bool HasLevelToTry(DungeonType type) const;
  // Since he last lost there.
  bool HasGrown(DungeonType type, double factor) const;
  void VisitDungeons();
  // What his place against the world boss earns: no server sends it.
  void TakePrizes(int64_t today);

  double end = 0;
  // The stage that holds him up, and since when.
  int64_t wall = 0;
  double wallSince = 0;
  // How strong he was when he last lost there.
  std::map<DungeonType, double> lostWith;
  int64_t bossDay = 0;
};
