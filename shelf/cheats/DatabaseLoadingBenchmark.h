#pragma once

#include "engine/core/Component.h"

namespace Tandrel {

// Tells in the log how long the content tables take to load.
class DatabaseLoadingBenchmark : public Component {
 protected:
  void OnStart() override;
};

}  // namespace Tandrel
