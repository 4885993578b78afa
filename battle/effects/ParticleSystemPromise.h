#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

class Particles;

// A setting that waits for an effect of some name to be shown.
struct ParticleSystemPromiseItem {
  std::string targetName;
  // "startSize", "startSpeed", "simulationSpeed" ... and what it becomes.
  std::string applyFunction;
  float applyValue = 0;
};

// Takes the settings that were promised to its name whenever it is shown. It stands before the
// particles that it changes.
class ParticleSystemPromise : public Component {
 public:
  std::string targetName;
  Ref<Particles> ps;
  FIELDS(targetName, ps)

  // Takes the place of an earlier one for the same setting.
  static void Promise(ParticleSystemPromiseItem item);
  static int CountPromises() { return static_cast<int>(promises->size()); }

 protected:
  void OnEnable() override;

 private:
  void Apply(const ParticleSystemPromiseItem& item);

  static inline PerRun<std::vector<ParticleSystemPromiseItem>> promises;
};
