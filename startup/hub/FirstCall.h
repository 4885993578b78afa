#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"

// The short way into the game, for a scene without all that FieldSceneFlowManager has to tell: the
// story, for whoever is still at his first quest, and today's gift.
class FirstCall : public Component {
 public:
  FIELDS()

  // Runs when he has seen both.
  Callback<void()> onComplete;
  FirstCall& SetComplete(Callback<void()> value);

 protected:
  void OnStart() override;
  void OnDestroy() override { cts.Cancel(); }

 private:
  Task<> Execute();
  Task<> TellOpening();

  CancelSource cts;
  // He has skipped the story, or it has ended.
  bool isTold = false;
};
