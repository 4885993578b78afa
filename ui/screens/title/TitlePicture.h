#pragma once

#include "engine/core/Component.h"
#include "engine/core/Task.h"

class TitleGauge;

// The valley behind the title. It stays before the player until the scene that follows stands, and
// then opens onto it, so that he never looks at a loading page in between.
class TitlePicture : public Component {
 public:
  // Goes once the next scene has come, and fills the bar on it.
  Task<> OpenOntoNextScene(Ref<TitleGauge> gauge);
};
