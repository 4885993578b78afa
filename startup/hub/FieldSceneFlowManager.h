#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"
#include "game/scenes/FieldSceneFlowState.h"

// How the hub starts, each time the player comes home: what he has to see, one thing after the
// other, then the arrows that lead him on. It goes on whenever no popup is open any more, however
// that one was closed. GameManager::startRunStep tells others how far it is.
class FieldSceneFlowManager : public Component {
 public:
  FIELDS()

  // Runs once the hub has started.
  Callback<void()> onComplete;
  FieldSceneFlowManager& SetComplete(Callback<void()> value);
  // From its first step; the hub does so by itself.
  FieldSceneFlowManager& StartExecute();

 protected:
  void OnStart() override { StartExecute(); }
  // The device may sleep at any moment, and others wait until he has seen what that has earned.
  void OnUpdate() override { ShowEarnings(); }
  void OnDestroy() override { ctsForScene.Cancel(); }

 private:
  Task<> Execute();
  // Only the first start in a run counts from the beginning.
  static void SetStep(FieldSceneFlowState state);

  static void ShowEarnings();
  // Until no popup is open, in a scene that is all there.
  Task<> WaitUntilFree();
  Task<> TellOpening();
  // All that wait, one after the other.
  Task<> ShowNotices();

  CancelSource ctsForScene;
  // The opening's skip button was tapped, or it has closed.
  bool hasOpeningCalled = false;
};
