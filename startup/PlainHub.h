#pragma once

#include "engine/core/Component.h"

// The hub while its town is being built.
class PlainHub : public Component {
 public:
  FIELDS()

 protected:
  void OnStart() override;
};
