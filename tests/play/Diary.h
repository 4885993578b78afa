#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "framework/time/Date.h"

// What happened on a journey: everything that was new to the player, what held him up, and what lay
// around unused.
class Diary {
 public:
  struct Line {
    // Since the journey began, and of that the time that he played.
    double seconds;
    double played;
    std::string text;
  };

  explicit Diary(bool isAloud) : isAloud(isAloud) {}

  void Begin();
  void Note(const std::string& text);
  // Looks what the player has that he did not have before.
  void LookAround();
  void CountFight(bool isWon, bool isOnRoad);
  // The day is over: tells how it went, and which currencies pile up.
  void EndDay();

  double Seconds() const;
  // The first is 1.
  int Day() const;
  // Told by whoever plays.
  double played = 0;
  // Every new thing, for the first quarter of an hour is to be full of them.
  std::vector<Line> news;
  std::vector<Line> lines;
  // The chapters and the content that have opened, and the day of each.
  OrderedMap<int> openings;

  std::string Text() const;

 private:
  void Write(std::vector<Line>& list, const std::string& text);
  bool IsNew(const std::string& thing) { return seen.insert(thing).second; }

  const bool isAloud;
  Date start;
  std::set<std::string> seen;
  // Of the day: all battles, the stages won, and the longest row of losses on one stage. A row goes
  // on over night.
  int fights = 0, losses = 0, gained = 0, lossesInARow = 0, longestRow = 0;
  struct Purse {
    int64_t amount = 0;
    // What today has brought, and on how many evenings in a row there was more left than that.
    int64_t earned = 0;
    int idleDays = 0;
  };
  std::map<std::string, Purse> purses;
};
