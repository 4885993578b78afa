#pragma once

#include "engine/core/Component.h"

class Text;

// Stands on the screen, in every scene, for as long as the player's progress cannot be saved.
class SaveWarning : public Component {
 public:
  Ref<SceneObject> note;
  Ref<Text> text;
  FIELDS(note, text)

 protected:
  void OnUpdate() override;
};
