#pragma once

// How a unit walks. Times are game time.
class MoveInfo {
 public:
  virtual ~MoveInfo() = default;

  // Until then it may not walk.
  double resumeMoveTime = 0;
  // World units per second.
  float moveSpeed = 0;
  float moveSpeedInFront = 0;

  // As a multiple of the hero's own speed.
  virtual void SetSpeed(float multiplier);
};

// The hero's: he gathers speed at the start of each run.
class McMoveInfo : public MoveInfo {
 public:
  double moveStartTime = 0;
  double lastMoveTime = 0;
  float minMoveSpeed = 0;
  float maxMoveChargeTime = 0;
  // A longer pause than this begins a new run.
  float resetSpeedTime = 0;

  void SetSpeed(float multiplier) override;
  // The speed for this frame; asking for it counts as running.
  float NowMoveSpeed();
};
