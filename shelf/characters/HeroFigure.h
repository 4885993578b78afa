#pragma once

#include "engine/core/Component.h"

// The hero where he does not fight, in the costume that he wears.
class HeroFigure : public Component {
 public:
  FIELDS()

 protected:
  void OnStart() override;
};
