#pragma once

#include "engine/core/Component.h"

class PopupFrame;
class Text;

// Tells the player that his save was damaged. When no part of it could be read, he decides whether
// to begin anew.
class SaveNotice : public Component {
 public:
  Ref<PopupFrame> frame;
  Ref<Text> text;
  // One button for the older save; a choice for none at all.
  Ref<SceneObject> older;
  Ref<SceneObject> unreadable;
  FIELDS(frame, text, older, unreadable)
  METHODS(OnOk, OnAnew, OnQuitGame)

 protected:
  void OnCreate() override;

 private:
  void OnOk();
  void OnAnew();
  void OnQuitGame();
};
