#pragma once

#include <memory>

class HealthInfo;

// Gives the hero back a share of his full health, again and again.
class HealthPowerRegenerator {
 public:
  // In seconds of game time.
  void Set(std::shared_ptr<HealthInfo> healthInfo, float interval);
  // Every frame while the battle is on.
  void OnUpdate();

 private:
  std::shared_ptr<HealthInfo> healthInfo;
  float interval = 1;
  double lastHpTime = 0;
};
