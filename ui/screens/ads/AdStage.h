#pragma once

#include <string>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "engine/field/FieldWindow.h"

class AdActor;
class CharacterSpineSO;

// A little theatre: somebody comes and shows a few foes what he can do, one troop after the other,
// for as long as anybody watches.
class AdStage : public FieldWindow {
 public:
  void Play(const Ref<CharacterSpineSO>& star);

 protected:
  void OnDestroy() override;

 private:
  Task<> Perform();
  Task<> Enter();
  // All that he can do, the last blow throws them.
  Task<> Fight();
  void SendFoes();
  void Strike(const std::string& hit, bool isLast);
  AdActor& Cast(const Ref<CharacterSpineSO>& body, float x, bool isFoe);

  Ref<AdActor> star;
  std::vector<Ref<AdActor>> foes;
  size_t troop = 0;
  CancelSource cancel;
};
