#pragma once

#include "engine/core/Component.h"

namespace Orvik {

// A root for services that shall stand together in the scene's tree and outlive scenes.
class GameManager : public Component {
 public:
  // Made when no scene brought one.
  static GameManager& Instance();
  static void SetInstance(Ref<GameManager> manager) { instance = std::move(manager); }

  // Puts the component's object under the root's.
  void SetManager(Component& manager);

 protected:
  void OnCreate() override;

 private:
  static inline Ref<GameManager> instance;
};

}  // namespace Orvik
