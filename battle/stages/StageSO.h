#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Math.h"

// How battles of a kind are staged: where the party stands, how long its pauses are, and how much a
// foe drops.
class StageSO : public DataAsset {
 public:
  std::string music;
  // Of each chapter on the road; those beyond have the other.
  std::vector<std::string> chapterMusic;

  Vec3 mcCharacterPosition{-6.1f, 1.4f};
  Vec3 colleguePosition{-6, 1.8f};
  // From how far to the left the party walks in.
  float myCharactersDistanceInStart = 5;

  // Before the fight, after a defeat, and while the hero walks out after a victory.
  int stageWaitForReadyMilliseconds = 1000;
  int stageWaitForLoseMilliseconds = 3000;
  int stageWaitForWinMilliseconds = 2000;

  // What a boss drops is a ruby as often as this, from 0 to 1.
  float dropRubyRateInBoss = 0.3f;
  int dropCountForNormal = 0;
  int dropCountForBoss = 0;
  // Between the things that one boss drops; in seconds, as all times below.
  float dropInterval = 0;
  // How far from the fallen they land, and how high they pop.
  Vec2 dropMaxDistance;
  float dropPopHeight = 0;
  float dropDuration = 0;
  // Until they fly to the purse; the flight takes 1 / speed.
  float dropMoveDelay = 0;
  float dropMoveSpeedForUI = 0;
  FIELDS(music, chapterMusic, mcCharacterPosition, colleguePosition, myCharactersDistanceInStart,
         stageWaitForReadyMilliseconds, stageWaitForLoseMilliseconds, stageWaitForWinMilliseconds,
         dropRubyRateInBoss, dropCountForNormal, dropCountForBoss, dropInterval, dropMaxDistance,
         dropPopHeight, dropDuration, dropMoveDelay, dropMoveSpeedForUI)
};
