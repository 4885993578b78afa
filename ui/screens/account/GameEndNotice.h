#pragma once

#include "engine/core/Component.h"
#include "game/server/FirebaseManager.h"

class PopupFrame;
class Text;

// Says why the game has ended. Nothing gets past it any more: it lies above all scenes, and
// whatever they show stands still.
class GameEndNotice : public Component {
 public:
  Ref<PopupFrame> frame;
  Ref<Text> text;
  // What the player can do now.
  Ref<Text> next;
  Ref<SceneObject> contact;
  FIELDS(frame, text, next, contact)
  METHODS(OnContact, OnQuitGame)

  void Show(GameEnd reason);

 protected:
  void OnCreate() override;

 private:
  void OnContact();
  void OnQuitGame();
};
