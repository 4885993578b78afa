#pragma once

#include "engine/core/Component.h"

// A button in a scene that leads to the party's page.
class Consumables : public Component {
 public:
  FIELDS()
  METHODS(OnClick)

 private:
  void OnClick();
};
