#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"

// Tells when the scene that it stands in comes and goes.
class SceneBase : public Component {
 public:
  Event<> onLoaded;
  Event<> onUnloaded;
  FIELDS(onLoaded, onUnloaded)

 protected:
  void OnEnable() override { onLoaded(); }
  void OnDisable() override { onUnloaded(); }
};
