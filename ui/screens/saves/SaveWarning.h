#pragma once

#include "engine/core/Component.h"

// Stands on the screen, in every scene, for as long as the player's progress cannot be saved.
class SaveWarning : public Component {
 public:
  Ref<SceneObject> note;
  FIELDS(note)

 protected:
  void OnUpdate() override;
};
